// Asks the player for stars, once, and then leads to the app's store page or to the customer service.
#include "app/analytics.h"
#include "app/deployment.h"
#include "app/platform/utils.h"
#include "app/util/data_utils.h"
#include "data/models/account.h"
#include "data/models/account_helper.h"
#include "data/models/hero.h"
#include "data/static/catalogue/fonts.h"
#include "data/static/localization.h"
#include "engine/device/device.h"
#include "ui/framework/texts.h"
#include "ui/framework/widgets.h"
#include "ui/screens/city/main_city.h"
#include "ui/screens/city/view_files.h"

namespace {

constexpr int LOWEST_LEVEL = 4;
constexpr int STARS = 5, GOOD_STARS = 4;
constexpr int RATED = 100, WENT_TO_STORE = 106, WENT_BACK = 107, WENT_TO_SERVICE = 108;  // guide actions

std::string title() {
    const std::string question = Localization::GetLocalDict("IDS_EVALUATION_TITLE") + " " +
                                 Localization::GetLocalDict("IDS_THE_NAVREL") + " ?";
    return "<html><font size='32'>" + ui::coloured(question, TEXT_COLOR_CODES[1]) + "</font></html>";
}

}  // namespace

const ButtonTable<UIMain> UIMain::ratingButtons = {
    {"button_star_", &UIMain::openEvaluationThankView},
    {"button_confirm", &UIMain::confirmRating},
    {"button_back", &UIMain::backToRating},
};

void UIMain::openEvaluationView(bool mayShow) {
    if (!mayShow || hero().expLevel < LOWEST_LEVEL) return;
    DataUtils::SetIntForKey("evaluation_key_time", int(Utils::gettime() / 1000), Scope::player);
    DataUtils::SetBoolForKey("evaluation_key", false, Scope::player);

    Widget* view = openView(RATING_VIEW);
    ui::setText(view, "label_title", title());
    for (int stars = 1; stars <= STARS; ++stars) {
        const std::string star = "button_star_" + std::to_string(stars);
        ui::setTag(view, star, stars);
        ui::setBright(view, star, stars > m_evaluationStars);  // the other picture is the filled star
    }
}

void UIMain::openEvaluationThankView(Widget& star) {
    m_evaluationStars = star.tag();
    NRAnalyster::SendAnalyster(RATED + m_evaluationStars);
    closeView(RATING_VIEW);
    ui::setDict(openView(THANKS_VIEW), "label_content",
        m_evaluationStars >= GOOD_STARS ? "IDS_EVALUATION_THANK_CONTENT1" : "IDS_EVALUATION_THANK_CONTENT2");
}

void UIMain::confirmRating() {
    closeView(THANKS_VIEW);
    DataUtils::SetIntForKey("evaluation_key_finish", 1, Scope::player);
    if (m_evaluationStars >= GOOD_STARS) {
        NRAnalyster::SendAnalyster(WENT_TO_STORE);
        device::openAddress(deployment::value(deployment::STORE_PAGE));
    } else {
        NRAnalyster::SendAnalyster(WENT_TO_SERVICE);
        Utils::showCustomerService(AccountHelper::GetEmail(), AccountData::getInstance().heroName);
    }
}

void UIMain::backToRating() {
    NRAnalyster::SendAnalyster(WENT_BACK);
    closeView(THANKS_VIEW);
    openEvaluationView(true);
}
