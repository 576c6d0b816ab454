/*
 * Builds the texts of the amount dialog from phrases and global settings, and does the arithmetic
 * and drawing for funds. A question is made complete by one of the three makers, and showIn then
 * writes it into a dialog. No state is kept between calls, and the two sums stop at the limits of
 * int64_t instead of overflowing.
 */
#include "ui/screens/nationwar/amounts.h"

#include "data/global_config.h"
#include "ui/common/money/purse_strip.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"

namespace nationwar {

namespace {

std::string rateText(const char* key, const char* setting) {
    return ui::fill(ui::phrase(key), {{"[num]", NRGlobalConfig::GetConfigValue(setting)}});
}

std::string silverTitle() {
    return ui::phrase("IDS_WAR_SUPERFIRE_TIP_MONEY_TITLE");
}

}  // namespace

std::string currencyPicture(Currency currency) {
    return currency == Currency::gold ? "res/Nticket_coin/n_ticket.png" : "res/Nticket_coin/silver.png";
}

AmountQuestion AmountQuestion::ofMercenaries() {
    // The fields left out keep their defaults: silver, and no further line.
    return {silverTitle(), rateText("IDS_EVERY_NAVY_COST", "mercenary_cost")};
}

AmountQuestion AmountQuestion::ofSuperFire() {
    return {silverTitle(), ui::phrase("IDS_WAR_SUPERFIRE_TIP_MONEY_CONTENT")};
}

AmountQuestion AmountQuestion::ofRepair(Currency currency) {
    const bool inGold = currency == Currency::gold;
    return {
        .title = inGold ? ui::phrase("TIP_COUNTRY_GENERAL_NORMAL_UPGRADE") : ui::phrase("IDS_RECOVERY_TITLE"),
        .rate = inGold ? rateText("TIP_COUNTRY_WAR_REPAIR", "nation_war_nticket_repair_factor")
                       : rateText("IDS_COIN_DEFENCE", "nation_war_prepair_hp_factor"),
        .currency = currency,
        .isRepair = true};
}

void AmountQuestion::showIn(Widget* dialog) const {
    ui::setText(dialog, "label_title_sailors", title);
    ui::setIcon(dialog, "image_n", currencyPicture(currency));
    ui::show(dialog, "labe_content", isRepair);
    ui::setText(dialog, "labe_firepower", rate);
}

// A cost of 500 with a limit of 40 mercenaries gives 20,000. If the product does not fit, the
// largest int64_t is returned, so the bar still has a positive end.
int64_t mercenaryFundFor(int64_t costOfOne) {
    const int most = NRGlobalConfig::GetConfigValue("max_nation_war_mercenary");
    int64_t fund = 0;
    return __builtin_mul_overflow(costOfOne, most, &fund) ? INT64_MAX : fund;
}

void showFund(Widget* view, const char* label, const char* bar, int64_t held, int64_t most) {
    ui::setFraction(view, label, held, most);
    ui::shrinkToWidth(view, label);
    ui::setProgress(view, bar, held, most);
}

int64_t sumOf(int64_t one, int64_t other) {
    int64_t sum = 0;
    // Two numbers overflow only when their signs agree, so the sign of one of them tells which
    // limit was passed.
    if (!__builtin_add_overflow(one, other, &sum)) return sum;
    return one < 0 ? INT64_MIN : INT64_MAX;
}

void showTyped(Widget* label, const std::string& text) {
    ui::setText(label, "", text);
    ui::shrinkToWidth(label, "");
}

void updateWarCoin(Widget* view) {
    ui::show(view, "panel_silver");
    ui::showPurse(view);
}

void putPadAway(NumberPad& pad, Widget* view) {
    // The check guards this call alone; pad.close is reached with a null view too.
    if (view) view->setEnabled(false);
    pad.close(view, PAD_SLIDE);
}

}  // namespace nationwar
