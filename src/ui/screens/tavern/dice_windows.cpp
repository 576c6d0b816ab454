// The windows of the game of dice. They show how the games with the bar girl stand; the client plays none.
#include "data/models/gamble.h"
#include "data/models/hero.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/screens/tavern/visit.h"
#include "ui/screens/tavern/windows.h"

namespace {

constexpr _E_WINDOWS _UI_TAVEN_GAMBLE_RESULT_2{131};

// Any button closes it.
class DiceWindow : public IUIBase {
    void OnShow() override {
        const DiceGameState& game = GambleDetailData::getInstance().gameState;
        ui::setIcon(m_mainWidget, "image_bargirl", tavern::barGirlPicture(hero().lastCityId));
        ui::setMoney(m_mainWidget, "label_bet_num", game.betAmount);
        ui::setNumber(m_mainWidget, "label_girl_num", game.girlPoints);
        ui::setNumber(m_mainWidget, "label_player_num", game.playerPoints);
        ui::setNumber(m_mainWidget, "label_wins_num", game.wins);
    }

    void OnMenuCallback(Widget&) override { CloseMe(); }
};

class UIPubDice : public DiceWindow {};

class UIPubDiceStart : public DiceWindow {};

class UIGambleRules : public DiceWindow {};

constexpr _E_WINDOWS _UI_TAVEN_GAMBLE_RESULT_1{130};
const Window<UIPubDice> table(_UI_TARVEN_GAMBLE), firstResult(_UI_TAVEN_GAMBLE_RESULT_1),
    secondResult(_UI_TAVEN_GAMBLE_RESULT_2);
constexpr _E_WINDOWS _UI_TARVEN_GAMBLE_START{128};
const Window<UIPubDiceStart> start(_UI_TARVEN_GAMBLE_START);
constexpr _E_WINDOWS _UI_TARVEN_GAMBLE_RULES{129};
const Window<UIGambleRules> rules(_UI_TARVEN_GAMBLE_RULES);

}  // namespace
