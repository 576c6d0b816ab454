// The hall of one union. Its guard greets the player, and its buttons open the titles, the shop and the
// exchange over it, one at a time.
#include "core/doors/details.h"
#include "core/doors/session.h"
#include "core/doors/store.h"
#include "data/models/hero.h"
#include "data/models/hero_events.h"
#include "data/models/union.h"
#include "engine/actions/actions.h"
#include "net/requests/hero.h"
#include "ui/common/details/sources.h"
#include "ui/framework/numbers.h"
#include "ui/framework/sliding_buttons.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/union/rules.h"
#include "ui/screens/union/windows.h"

// Has two states. At first m_subView is empty, the guard speaks and the large buttons are offered.
// The first call of open sends the guard away, swaps the large buttons for tabs and records the
// view on show; later calls close that view and open another. The views are windows of their own,
// so the hall has to close the last one when it is left.
class UIUnion : public IUIBase {
public:
    explicit UIUnion(TITLE_TYPE kind = TITLE_TYPE::battle) : m_unionKind(kind) {}

private:
    // The values index TABS, so the two must keep the same order.
    enum class BUTTON_TYPE { titles, shop, exchange };

    static constexpr const char* TABS[] = {"button_city_info", "button_hall_of_honor", "button_sailor"};
    // The parts of the guard's speech, which fade in and out together.
    static constexpr const char* SPEECH[] = {"image_dialog_bg", "label_guard", "label_content"};
    static constexpr const char *GUARD = "image_soldier", *LARGE_BUTTONS = "panel_two_butter",
                                *TAB_BAR = "panel_two_butter_2";
    static constexpr double WALK_SECONDS = 0.5;
    static const ButtonTable<UIUnion> buttons;
    static const EventTable<UIUnion> events;

    const TITLE_TYPE m_unionKind;
    // Empty until a view is first opened. After that it holds the latest one, as closing a view
    // does not clear it.
    std::optional<BUTTON_TYPE> m_subView;

    const SDUnion& unionRow() const { return unions::rowOf(m_unionKind); }

    bool isTrade() const { return m_unionKind == TITLE_TYPE::trade; }

    void OnShow() override {
        use(buttons, events);
        // The bar is drawn below with the amounts at hand, and EVT_MONEY_CHANGED draws it again
        // when they change.
        request::SendGetMyMoney();
        ui::setIcon(m_mainWidget, "image_bg", unionRow().union_bg);
        writeCaptions();
        ChangeNpcPoinsition();
        greet();
        ShowPlayerTitle();
        ShowCoinAndNtiket();
        ButtonAction();
    }

    // A view's name is written twice, on its large button and on the tab that later replaces it.
    void writeCaptions() {
        for (const char* label : {"button_title/label_title", "label_city_info"})
            ui::setPhrase(m_mainWidget, label, unionRow().union_hall_name);
        for (const char* label : {"label_shop", "label_hall_of_honor"})
            ui::setPhrase(m_mainWidget, label, unionRow().union_shop_name);
        for (const char* label : {"button_exchage/label_exchage", "button_sailor/label_exchage"})
            ui::setPhrase(m_mainWidget, label, "IDS_SAILOR_EXCHANGE");
    }

    // The guard walks in from the left.
    void ChangeNpcPoinsition() {
        ui::setIcon(m_mainWidget, GUARD, unionRow().union_npc);
        ui::setPosition(m_mainWidget, GUARD, {-531, 0});
        ui::run(m_mainWidget, GUARD, act::moveTo({0, 0}, WALK_SECONDS));
    }

    void greet() {
        const bool isMember = unions::standingIn(m_unionKind).topHadTitle >= 1;
        // A player with a title is addressed by the union's name and a comma; for others the
        // placeholder is replaced by nothing. The placeholder itself differs between the two
        // unions' texts.
        const std::string address = isMember ? ui::phrase(unionRow().union_name) + "," : "";
        ui::setPhrase(m_mainWidget, "label_guard", unionRow().union_npc_name);
        ui::setPhrase(m_mainWidget, "label_content", unionRow().union_npc_dialog,
            {{isTrade() ? "[trade_title]" : "[battle_title]", address}});
        for (const char* name : SPEECH) {
            if (Widget* part = ui::find(m_mainWidget, name)) part->setOpacity(0);
            // The speech waits out the guard's walk of 0.5 seconds and then fades in for another
            // 0.5, so it is complete after one second. That is the delay ButtonAction gives the
            // large buttons.
            ui::run(m_mainWidget, name, act::sequence(act::wait(WALK_SECONDS), act::fadeIn(0.5)));
        }
    }

    void ButtonAction() {
        constexpr double AFTER_THE_GREETING = 1;
        const ui::SlidingButtons large = {{{"button_title"}, {"button_shop", 0.05}, {"button_exchage", 0.1}}};
        large.slideIn(m_mainWidget, AFTER_THE_GREETING);
    }

    // Called on show and again after a rank upgrade, so title and points are both read afresh from
    // the standing.
    void ShowPlayerTitle() {
        Widget* panel = ui::find(m_mainWidget, "panel_points");
        ui::setIcon(panel, "image_points_merchant", unionRow().union_points_icon);
        ui::setText(panel, "label_title", unions::topTitleName(m_unionKind));
        ui::setPhrase(panel, "label_trading_points", unionRow().union_points);
        ui::setNumber(panel, "label_trading_points_0", unions::standingIn(m_unionKind).titlePoint);
    }

    void ShowCoinAndNtiket() {
        Widget* bar = ui::find(m_mainWidget, "panel_actionbar");
        ui::setPhrase(bar, "label_title", unionRow().union_name);
        ui::setMoney(bar, "label_silver_num", hero().coins());
        // The gold label carries sailor coins here, and button_gold accordingly explains how to
        // earn them.
        ui::setMoney(bar, "label_gold_num", hero().sailorCoins());
    }

    // The exchange has a window for each union. The shop and the titles have one id for both, and
    // are told the kind when they are opened.
    _E_WINDOWS windowOf(BUTTON_TYPE view) const {
        if (view == BUTTON_TYPE::exchange) return isTrade() ? _UI_UNION_EXCHANGE : _UI_UNION_BATTLE_EXCHANGE;
        return view == BUTTON_TYPE::shop ? _UI_UNION_SHIP : _UI_UNION_TITLE;
    }

    // m_subView is left as it was, because open still needs it to put the old tab back.
    void closeSubView() {
        if (m_subView) UIManager::CloseCmd(windowOf(*m_subView));
    }

    // The view on show opens anew when it got no data.
    template <BUTTON_TYPE view>
    void open() {
        // Going from titles to shop closes the titles, moves their tab back by 20, moves the
        // shop's tab out by 20 and opens the shop. Choosing the view already on show takes the
        // same path: it is closed and opened again, and the two moves of its tab cancel out.
        if (m_subView) {
            closeSubView();
            ChangeMainButtonState(*m_subView, false);
        } else {
            UnionOutOfScreen();
            ButtonMoveRight();
        }
        ChangeMainButtonState(view, true);
        // Recorded before the view opens, so that a refusal of its requests finds the right tab in
        // allowSecondTry.
        m_subView = view;
        if constexpr (view == BUTTON_TYPE::titles)
            unions::openTitles(m_unionKind);
        else if constexpr (view == BUTTON_TYPE::shop)
            unions::openShop(m_unionKind);
        else
            UIManager::PushUI(windowOf(view));
    }

    void UnionOutOfScreen() {
        // The entrance may still be running when a button is tapped. Its actions are stopped
        // first, or the waiting fade-in could bring the speech back and the walk-in would pull
        // against the walk out.
        const auto instead = [this](const char* name, const act::Ptr& action) {
            if (Widget* part = ui::find(m_mainWidget, name)) part->stopActions();
            ui::run(m_mainWidget, name, action);
        };
        for (const char* name : SPEECH) instead(name, act::fadeOut(0.1));
        instead(GUARD, act::moveTo({-600, 0}, WALK_SECONDS));
    }

    // The large buttons give way to the tabs.
    void ButtonMoveRight() {
        ui::hide(m_mainWidget, LARGE_BUTTONS);
        ui::show(m_mainWidget, TAB_BAR);
    }

    // The selected tab stands out to the left.
    void ChangeMainButtonState(BUTTON_TYPE view, bool selected) {
        constexpr float STEP = 20;
        // The selected tab is made inactive, so a view is not opened again by a second tap unless
        // allowSecondTry permits it.
        ui::setActive(m_mainWidget, TABS[int(view)], !selected);
        // The move is relative, so a selection has to be matched by a later deselection, or the
        // tab drifts by 20 with each change. open keeps them paired.
        ui::run(m_mainWidget, TABS[int(view)], act::moveBy({selected ? -STEP : STEP, 0}, 0.2));
    }

    // After a refused request the tab of the view on show can be tapped again, which opens that
    // view anew. With no view open there is no tab to free.
    void allowSecondTry() {
        if (m_subView) ui::setTouchable(m_mainWidget, TABS[int(*m_subView)], true);
    }

    void explainSailorCoins() { ui::showWaysTo(EarnedCurrency::sailorCoins); }

    void leave() {
        // The view on show is a separate window and would stay open if the hall closed alone.
        closeSubView();
        CloseMe();
    }
};

// Each view is listed twice, for its large button and its tab. Having the view as a template
// argument lets both entries name a plain member function.
const ButtonTable<UIUnion> UIUnion::buttons = {
    {"button_backcity", &UIUnion::leave},
    {"button_silver", [](UIUnion&) { doors::store(StorePage::silver); }},
    {"button_gold", &UIUnion::explainSailorCoins},
    {"button_title", &UIUnion::open<BUTTON_TYPE::titles>},
    {"button_city_info", &UIUnion::open<BUTTON_TYPE::titles>},
    {"button_shop", &UIUnion::open<BUTTON_TYPE::shop>},
    {"button_hall_of_honor", &UIUnion::open<BUTTON_TYPE::shop>},
    {"button_exchage", &UIUnion::open<BUTTON_TYPE::exchange>},
    {"button_sailor", &UIUnion::open<BUTTON_TYPE::exchange>},
};

const EventTable<UIUnion> UIUnion::events = {
    {EVT_UNION_RANK_UPGRADED, &UIUnion::ShowPlayerTitle},
    {EVT_MONEY_CHANGED, &UIUnion::ShowCoinAndNtiket},
    {EVT_REQUEST_REFUSED, &UIUnion::allowSecondTry},
};

// The constant is local to this source file, so other code gets to the hall through
// unions::openHall.
constexpr _E_WINDOWS _UI_UNION{196};
static const Window<UIUnion> hallWindow(_UI_UNION);

void unions::openHall(TITLE_TYPE kind) {
    // The window is made here with its kind, which the id alone could not convey, as both unions
    // share one hall id.
    UIManager::OpenUI(_UI_UNION, make<UIUnion>(kind));
}
