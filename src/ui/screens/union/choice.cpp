// The way into the unions: both side by side, each with the player's points and title in it.
#include "core/doors/union.h"
#include "data/models/union.h"
#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/union/rules.h"
#include "ui/screens/union/windows.h"

// Fills both cards from the player's standing and leaves the rest to unions::openHall, which gets
// the union's kind from the button that was tapped.
class UIUnionSelect : public IUIBase {
    struct Card {
        TITLE_TYPE kind;
        const char *panel, *points;
    };

    // Ties a union to its widgets, so that both loops below treat the two cards alike.
    static constexpr Card CARDS[] = {
        {TITLE_TYPE::trade, "button_union_1", "label_trading_points_0"},
        {TITLE_TYPE::battle, "button_union_2", "label_battle_points_0"},
    };
    static const ButtonTable<UIUnionSelect> buttons;
    static const EventTable<UIUnionSelect> events;

    void OnShow() override {
        use(buttons, events);
        for (const Card& card : CARDS) {
            // The card itself takes no taps; the way in is the enter button of its union.
            ui::setTouchable(m_mainWidget, card.panel, false);
            ui::setNumber(m_mainWidget, card.points, unions::standingIn(card.kind).titlePoint);
        }
        FlushUnionTitle();
    }

    // Runs on show and again when a rank is upgraded. The label is looked up inside its own card
    // because both cards use the name label_title. A topHadTitle of 0 gives the pale 150 of 255,
    // and 1 or more gives full opacity.
    void FlushUnionTitle() {
        constexpr int PALE = 150, OPAQUE = 255;
        for (const Card& card : CARDS) {
            Widget* label = ui::find(ui::find(m_mainWidget, card.panel), "label_title");
            ui::setText(label, "", unions::topTitleName(card.kind));
            if (label) label->setOpacity(unions::standingIn(card.kind).topHadTitle >= 1 ? OPAQUE : PALE);
        }
    }
};

const ButtonTable<UIUnionSelect> UIUnionSelect::buttons = {
    {"button_trade_enter", [](UIUnionSelect&) { unions::openHall(TITLE_TYPE::trade); }},
    {"button_battle_enter", [](UIUnionSelect&) { unions::openHall(TITLE_TYPE::battle); }},
    {"button_map_close", &UIUnionSelect::CloseMe},
};

const EventTable<UIUnionSelect> UIUnionSelect::events = {
    {EVT_UNION_RANK_UPGRADED, &UIUnionSelect::FlushUnionTitle},
};

// The window is tied to its id by this static object, which no other line here uses.
static const Window<UIUnionSelect> choiceWindow(_UI_UNION_SELECT);
