// The panel that tells what an automatic trade is doing. The fleet sails on once a stop has been shown.
#include "core/app_helper.h"
#include "core/doors/auto_trade.h"
#include "core/doors/sea.h"
#include "core/events.h"
#include "engine/core/random.h"
#include "game/sea/auto_trade.h"
#include "ui/framework/clocks.h"
#include "ui/framework/numbers.h"
#include "ui/framework/open_views.h"
#include "ui/framework/tables.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"

namespace {

// showStop handles every state but sailing. Of those, passing hides TRADE_PANEL and keeps only the
// coins.
constexpr const char *TRADE_PANEL = "panel_aut_1", *COINS_PANEL = "panel_icon",
                     *SAILING_PANEL = "panel_trading";
constexpr int FIRST_STEP_ANIMATION = 1020, SECOND_STEP_ANIMATION = 1021, PASS_ANIMATION = 1023;
constexpr int TIPS = 10;
constexpr double DOT_SECONDS = 0.7;

// Views are held in the way unless they set letsTradeGoOn. Entries that are no ShownView come out
// of the cast as null and do not count.
bool mustWait() {
    return doors::isVoyageHeld() || std::ranges::any_of(ui::viewsAndWindows(), [](const WeakPtr<Node>& open) {
        const auto* view = as<ShownView>(open.get());
        return view && !view->letsTradeGoOn;
    });
}

class UISailAutoTradeReport : public IUIBase {
    static const EventTable<UISailAutoTradeReport> events;

    // OnSetState and showStop only write requested. It becomes current in enter, which OnUpdate
    // calls, so a change that comes while the panel is hidden waits there.
    TradeState current = TradeState::waiting, requested = TradeState::waiting;
    RefPtr<IUIBaseCCSTimeline> animation;
    double dotSeconds = 0;
    size_t dots = 0;

    void OnShow() override { use(events); }

    void OnSetState(TradeState state) { requested = state; }

    void OnUpdate() override {
        // Comes before the state change, so neither a new animation nor a new leg begins under
        // another view.
        if (mustWait()) return hide();
        if (requested != current) return enter(requested);

        const bool isSailing = current == TradeState::sailing;
        ui::show(m_mainWidget, SAILING_PANEL, isSailing);
        ui::show(m_mainWidget, TRADE_PANEL, !isSailing && current != TradeState::passing);
        ui::show(m_mainWidget, COINS_PANEL);
        isSailing ? showVoyage() : showStop();
    }

    void enter(TradeState state) {
        // Current changes first, or the next update would enter the same state again. The old one
        // picks the animation for loading: 1021 after unloading, 1020 when the stop began with
        // loading.
        const TradeState before = std::exchange(current, state);
        const NRAutoTradeMgr::LastStop& stop = autoTrade().lastStop();
        switch (state) {
            case TradeState::unloading:
                return showStep("IDS_PORT_UNLOADING_TIP_", stop.fetchCoins, FIRST_STEP_ANIMATION);
            case TradeState::loading:
                return showStep("IDS_PORT_LOADING_TIP_", stop.payCoins,
                    before == TradeState::unloading ? SECOND_STEP_ANIMATION : FIRST_STEP_ANIMATION);
            case TradeState::passing:
            case TradeState::arriving: animation = PlayAnimWithID(PASS_ANIMATION); return;
            // UISailManage answers this event by starting the voyage's next trade leg.
            case TradeState::sailing: return NREventManager::PushEvent(EVT_AUTO_TRADE_LEG_START);
            default: return;
        }
    }

    void showStep(const std::string& tips, int64_t coins, int animationId) {
        // A draw of 7 while loading gives the key "IDS_PORT_LOADING_TIP_7". Each step needs
        // phrases for the numbers up to TIPS.
        ui::setPhrase(m_mainWidget, "panel_aut_1/text_content", tips + std::to_string(randomInt(1, TIPS)));
        ui::setNumber(m_mainWidget, "panel_icon/label_silver_num", coins);
        animation = PlayAnimWithID(animationId);
    }

    void showStop() {
        // A step lasts as long as its animation. Without one it is over at once.
        if (animation && !animation->IsTimelineFinished()) return;
        // Both lines look at current, so unloading asks for loading and no further, and loading
        // gets its own animation before the fleet sails. Arriving and waiting ask for nothing and
        // stay until an event brings another state.
        if (current == TradeState::unloading) requested = TradeState::loading;
        if (current == TradeState::loading || current == TradeState::passing) requested = TradeState::sailing;
    }

    void showVoyage() {
        dotSeconds += AppHelper::frameTime();
        if (dotSeconds > DOT_SECONDS) {
            dotSeconds = 0;
            // The count runs 0, 1, 2, 3 and back to 0. With more than 0.7 seconds to a step, a
            // round takes at least 2.8 seconds.
            dots = (dots + 1) % 4;
        }
        const NRAutoTradeMgr::Totals& totals = autoTrade().totals();
        Widget* panel = ui::find(m_mainWidget, SAILING_PANEL);
        ui::setText(panel, "text_trading", ui::phrase("IDS_AUTO_TRADING_IN_SEA") + std::string(dots, '.'));
        ui::setText(panel, "time", "(" + ui::days(totals.finishedDays + totals.legDays) + ")");
        ui::setText(panel, "Panel_profit/title_0",
            ui::GetBigMoneyString(autoTrade().lastStop().coins) + " (" + ui::withSign(totals.coins) + ")");
    }

    void hide() { ui::hide(m_mainWidget, {TRADE_PANEL, SAILING_PANEL, COINS_PANEL}); }
};

const EventTable<UISailAutoTradeReport> UISailAutoTradeReport::events = {
    {EVT_AUTO_TRADE_STATE, &UISailAutoTradeReport::OnSetState},
    {EVT_AUTO_TRADE_FINISHED, &UISailAutoTradeReport::CloseNow},
};

const Window<UISailAutoTradeReport> window(_UI_SAIL_AUTOTRADE_REPORT);

}  // namespace
