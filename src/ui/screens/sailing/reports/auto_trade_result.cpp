// What an automatic trade has made, in how long and at how many stops. The sea stands still under it.
#include "core/doors/auto_trade.h"
#include "core/doors/sea.h"
#include "game/sea/auto_trade.h"
#include "ui/framework/clocks.h"
#include "ui/framework/layout.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"

namespace {

constexpr const char* SKILL_ICON = "image_skill_bg_2_2";

class UISailingAutoTradeResult : public IUIBase {
    static const EventTable<UISailingAutoTradeResult> events;

    // Held as a member, so it lasts as long as the window and no way of closing has to let it go.
    const Hold voyage = doors::holdVoyage();
    // The copies now in the row, kept so that the next showCoins can take them out again.
    std::vector<RefPtr<Widget>> skillIcons;

    void OnShow() override {
        use(events);
        showCoins();
        const NRAutoTradeMgr::Totals& totals = autoTrade().totals();
        ui::setText(m_mainWidget, "panel_time/label_hosted_num",
            ui::formatHourMinuteSecond(int64_t(totals.stopTime - totals.startTime)));
        ui::setText(m_mainWidget, "panel_tradingtime/label_time",
            ui::numSegment(totals.stops) + " " + ui::phrase("IDS_COMMON_TIMES"));
    }

    // Behind the sum stand the skills that helped.
    void showCoins() {
        Widget* row = ui::find(m_mainWidget, "panel_coins");
        ui::setNumber(row, "label_hosted_num", autoTrade().totals().coins);
        ui::placeAfter(row, "label_hosted_num", "image_silver_4");
        const Widget* pattern = ui::find(row, SKILL_ICON);
        // A layout without the pattern still shows the sum, only without icons.
        if (!pattern) return;
        // EVT_AUTO_TRADE_STATE can bring us here again. The old icons go first, and with the list
        // empty the names start again at image_skill_1.
        for (const auto& icon : std::exchange(skillIcons, {})) icon->remove();
        std::string previous = "label_hosted_num";
        for (const int skillId : autoTrade().lastStop().tradeSkillIds) {
            const RefPtr<Widget> icon = skillIcons.emplace_back(pattern->clone());
            icon->setName("image_skill_" + std::to_string(skillIcons.size()));
            icon->setVisible(true);
            row->add(icon);
            ui::setIcon(icon, "", getSkillIconPath(skillId, SkillKind::specialty));
            // Each icon stands after the one before it: image_skill_1 after the sum, image_skill_2
            // after image_skill_1. The exchange hands over the old name and keeps the new one for
            // the next round.
            ui::placeAfter(row, icon->name(), std::exchange(previous, icon->name()));
        }
    }

    // Whichever widget is reported, the window closes.
    void OnMenuCallback(Widget&) override { CloseMe(); }
};

// The last stop may be answered when it is open already.
const EventTable<UISailingAutoTradeResult> UISailingAutoTradeResult::events = {
    {EVT_AUTO_TRADE_STATE, &UISailingAutoTradeResult::showCoins},
};

const Window<UISailingAutoTradeResult> window(_UI_SAIL_AUTOTRADE_RESULT);

}  // namespace
