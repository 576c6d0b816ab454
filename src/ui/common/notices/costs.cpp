// What something has cost in silver, and what an offer of the premium market will cost.
#include <cmath>

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/static/catalogue/pictures.h"
#include "data/static/localization.h"
#include "net/proto/wire.h"
#include "ui/common/common.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"

namespace {

std::string tipOr(const std::string& key, const char* placeholder) {
    const std::string text = ui::tip(key);
    return text.empty() ? placeholder : text;
}

CostQuestion escortQuestion(const char* title, const char* text, int cityId) {
    const std::string& city = tables().m_cities[cityId].name;
    return {title, ui::fill(Localization::GetLocalDesc(text), {{"[cityname]", city}})};
}

CostQuestion questionAbout(int itemId) {
    if (StoreService(itemId) == StoreService::primaryEscort)
        return escortQuestion("TIP_NTICKETSHOP_BUY_PRIMARY_ESCORT", "TIP_NTICKETSHOP_PRIMARY_ESCORT_CONTENT",
            hero().bornCityId);
    if (StoreService(itemId) == StoreService::seniorEscort)
        return escortQuestion(
            "TIP_NTICKETSHOP_BUY_SENIOR_ESCORT", "TIP_NTICKETSHOP_ESCORT_CONTENT", hero().escortCityId);
    return {ui::tip("TIP_NTICKETSHOP_BUY_N_OR_COIN"),
        ui::tip("TIP_NTICKET_SHOP_YOUWILL_BUY") + " " + tables().m_items[itemId].name + " x1"};
}

bool isEscort(int itemId) {
    return StoreService(itemId) == StoreService::primaryEscort ||
           StoreService(itemId) == StoreService::seniorEscort;
}

}  // namespace

void UICommon::flushCostOnlyCoin(int64_t cost, const std::string& title, const std::string& text,
    const std::string& costCaption, Answer then) {
    Widget* view = showView("common/navrelUI_common_result.csb");
    ui::setText(view, "label_result", tipOr(title, "infoTitleTest"));
    ui::setText(view, "label_content", tipOr(text, "infoContentText"));
    ui::setText(view, "label_salary", tipOr(costCaption, "infoCostFor"));
    ui::setMoney(view, "label_cost_num", cost);
    ui::placeBefore(view, "image_silver_1", "label_cost_num");
    onAnswer(view, "button_captain_yes", std::move(then));
}

void UICommon::showYourCost(const wire::NTicketMarketItemDefine* offer, Answer yes) {
    if (!offer) return;
    CostQuestion question = questionAbout(offer->itemId);
    question.cost = std::llrint(offer->member_price / 100.0);  // prices count in hundredths
    flushNConfirmView(question, std::move(yes));
    if (isEscort(offer->itemId))
        ui::setIcon(getViewRoot("common/navrelUI_common_confirmticket.csb"), "image_silver_1", ICON_SILVER);
}
