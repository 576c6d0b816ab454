/*
 * Asks for a rating of one to five stars once the screen is calm, then thanks the player and leads
 * on by the number chosen. askIfDue checks level and flag and waits; the rating view hands the
 * stars to the thanks view, and from there the player confirms, closes or goes back to choose
 * again. The chosen number is kept in m_evaluationStars, which both the confirmation and a
 * reopened rating view read. The player's settings remember that the question was put.
 */
#include "ui/screens/city/rating.h"

#include "core/deployment.h"
#include "core/platform/utils.h"
#include "data/data_utils.h"
#include "data/models/hero.h"
#include "engine/device/device.h"
#include "net/account_helper.h"
#include "net/analytics.h"
#include "ui/framework/open_views.h"
#include "ui/framework/rich_wrap.h"
#include "ui/framework/screen.h"
#include "ui/framework/widgets.h"
#include "ui/screens/city/guard.h"

namespace {

constexpr const char* RATING_VIEW = "common/navrelUI_common_guide_evaluation.csb";
constexpr const char* THANKS_VIEW = "common/navrelUI_common_guide_thanks.csb";
constexpr const char* IS_DUE = "evaluation_key";
constexpr int LOWEST_LEVEL = 4;
constexpr int STARS = 5, GOOD_STARS = 4;
// RATED is a base to which the stars are added, giving 101 to 105, so the other actions start at
// 106. More stars would run into them.
constexpr int RATED = 100, WENT_TO_STORE = 106, WENT_BACK = 107, WENT_TO_SERVICE = 108;  // guide actions

std::string title() {
    constexpr int DARK_BROWN = 1, FONT_SIZE = 32;
    const std::string question =
        ui::phrase("IDS_EVALUATION_TITLE") + " " + ui::phrase("IDS_THE_NAVREL") + "?";
    return ui::wrapRichText(
        ui::wrapRichText(question, ui::RichTag::font, DARK_BROWN, FONT_SIZE), ui::RichTag::html);
}

}  // namespace

// The same arrival may bring a dialogue, rewards or the news of an unlocked button, with pauses in between.
void RatingPrompt::askIfDue() {
    constexpr int CALM_LOOKS = 4;
    // A player without the key yet counts as due, since the default is true.
    if (hero().expLevel() < LOWEST_LEVEL || !DataUtils::GetBoolForKey(IS_DUE, true, Scope::player)) return;
    // If the guard is talking when the way is clear, the whole wait starts over, with level and
    // flag checked again.
    const auto ask = [this] { guard.isSpeaking() ? askIfDue() : openEvaluationView(); };
    ui::whenWayIsClear(screen, "rating", {}, ask, CALM_LOOKS);
}

void RatingPrompt::openEvaluationView() {
    DataUtils::SetIntForKey("evaluation_key_time", int(Utils::gettime() / 1000), Scope::player);
    // Cleared when the view opens and not when stars are given, so closing it without an answer
    // also uses up the question.
    DataUtils::SetBoolForKey(IS_DUE, false, Scope::player);

    Widget* view = screen.openView(RATING_VIEW);
    ui::setText(view, "label_title", title());
    ui::onTap(view, "button_close", [this] { screen.closeView(RATING_VIEW); });
    for (int stars = 1; stars <= STARS; ++stars) {
        const std::string star = "button_star_" + std::to_string(stars);
        // After a choice of 3, stars 1 to 3 are not bright and show as filled, while 4 and 5 stay
        // bright. At 0, as on the first opening, none is filled.
        ui::setBright(view, star, stars > m_evaluationStars);  // the other picture is the filled star
        ui::onTap(view, star, [this, stars] { openEvaluationThankView(stars); });
    }
}

void RatingPrompt::openEvaluationThankView(int stars) {
    // Kept for confirm, which chooses the way by it, and for goBack, which shows it again.
    m_evaluationStars = stars;
    NRAnalyster::SendAnalyster(RATED + stars);
    screen.closeView(RATING_VIEW);

    Widget* view = screen.openView(THANKS_VIEW);
    ui::setPhrase(view, "label_content",
        stars >= GOOD_STARS ? "IDS_EVALUATION_THANK_CONTENT1" : "IDS_EVALUATION_THANK_CONTENT2");
    ui::onTap(view, "button_close", [this] { screen.closeView(THANKS_VIEW); });
    ui::onTap(view, "button_confirm", [this] { confirm(); });
    ui::onTap(view, "button_back", [this] { goBack(); });
}

void RatingPrompt::confirm() {
    screen.closeView(THANKS_VIEW);
    DataUtils::SetIntForKey("evaluation_key_finish", 1, Scope::player);
    // 4 or 5 stars lead to the store page, 1 to 3 to the customer service.
    if (m_evaluationStars >= GOOD_STARS) {
        NRAnalyster::SendAnalyster(WENT_TO_STORE);
        device::openAddress(deployment::value(deployment::STORE_PAGE));
    } else {
        NRAnalyster::SendAnalyster(WENT_TO_SERVICE);
        Utils::showCustomerService(AccountHelper::GetEmail(), hero().heroName);
    }
}

void RatingPrompt::goBack() {
    NRAnalyster::SendAnalyster(WENT_BACK);
    screen.closeView(THANKS_VIEW);
    // Opened directly and not through askIfDue, because the flag is already cleared and would stop
    // it.
    openEvaluationView();
}
