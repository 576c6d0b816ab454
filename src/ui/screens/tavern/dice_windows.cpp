// The game of dice against the bar girl, for silver or sailor coins. Both throw two dice, and the higher
// throw takes the stake.
#include "data/models/gamble.h"
#include "data/models/hero.h"
#include "data/static/records/tavern.h"
#include "engine/core/random.h"
#include "net/requests/tavern.h"
#include "ui/framework/numbers.h"
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/tavern/visit.h"
#include "ui/screens/tavern/windows.h"
#include "wire/tavern.h"

namespace {

constexpr _E_WINDOWS _UI_TARVEN_GAMBLE_START{128}, _UI_TARVEN_GAMBLE_RULES{129},
    _UI_TAVEN_GAMBLE_RESULT_1{130}, _UI_TAVEN_GAMBLE_RESULT_2{131};

// One throw takes two requests: throwDice() sends the stake, thrown() shows the faces and asks for
// the result, and settled() tells the outcome. The currency and the stake are the only state, and
// purse() and limits() both follow the currency.
class UIPubDice : public IUIBase {
    static constexpr int DICE = 2;
    static constexpr const char* READING = "reading";
    static const ButtonTable<UIPubDice> buttons;
    static const ReplyTable<UIPubDice> replies;

    Stake currency = Stake::coins;
    int64_t stake = 0;

    // The limits are stored in one row per currency, under the number of its Stake value.
    const SDGameble& limits() const { return SDGameble::row(int(currency)); }

    int64_t purse() const { return currency == Stake::coins ? hero().coins() : hero().sailorCoins(); }

    void OnShow() override {
        use(buttons, replies);
        ui::setIcon(m_mainWidget, "image_bargirl", tavern::barGirlPicture(hero().lastCityId));
        // The currency starts as coins, so the purse and limits compared here are those of coins.
        // The purse must exceed the smallest bet: with a minimum of 100, exactly 100 coins leads
        // to sailor coins.
        playFor(purse() > limits().MinBetNum ? Stake::coins : Stake::sailorCoins);
        request::GetDiceWinsResult(this);
    }

    // The currency has to be set first, since the default stake and its bounds are read through
    // it. A change of currency thus drops the former stake.
    void playFor(Stake chosen) {
        currency = chosen;
        const bool isSilver = currency == Stake::coins;
        ui::setIcon(m_mainWidget, "image_currency",
            ui::scenePath(std::string("login_ui/common/") + (isSilver ? "silver.png" : "sailor_coin.png")));
        choose(limits().DefaultBetNum);
    }

    void changeCurrency() { playFor(currency == Stake::coins ? Stake::sailorCoins : Stake::coins); }

    // With limits of 10 and 1000 and a purse of 300, asking for 500 gives 300. With a purse of 5
    // the stake becomes 10, and the throw button is disabled because the purse cannot cover it.
    void choose(int64_t amount) {
        const int64_t least = limits().MinBetNum, most = std::min<int64_t>(limits().MaxBetNum, purse());
        // The lower limit is applied last because a poor purse can put most below least, a case in
        // which std::clamp would be undefined.
        stake = std::max(std::min(amount, most), least);
        ui::setMoney(m_mainWidget, "label_bet_num", stake);
        ui::setMoney(m_mainWidget, "label_purse_num", purse());
        ui::setActive(m_mainWidget, "button_minus", stake > least);
        ui::setActive(m_mainWidget, "button_plus", stake < most);
        ui::setActive(m_mainWidget, "button_throw", stake <= purse() && !hasTimer(READING));
    }

    void throwDice() { request::GetPlayDiceDetail(int(currency), stake, DICE, this); }

    // The faces are read from the shared gamble data, not from the reply, so that data must be up
    // to date by the time this runs.
    void thrown() {
        const DiceGameState& game = GambleDetailData::getInstance().gameState;
        showDice("image_girl_", game.girlDice);
        showDice("image_player_", game.playerDice);
        request::GetDiceResult(this);
    }

    void showDice(const std::string& name, const std::vector<int>& faces) {
        for (int die = 0; die < DICE; ++die) {
            Widget* shown = ui::find(m_mainWidget, name + std::to_string(die + 1));
            // A missing face is drawn blank and one out of range is pulled in: for the faces {7}
            // the first die shows 6 and the second is blank.
            const int face = die < std::ssize(faces) ? std::clamp(faces[die], 0, 6) : 0;  // 0 is a blank one
            ui::setText(shown, "label_face", face ? ui::numSegment(face) : "");
            ui::setIcon(shown, "", "res/dice/die_" + std::to_string(face) + ".png");
        }
    }

    // The next throw waits until the outcome can have been read.
    void settled(const wire::ConfirmDiceResult& result) {
        constexpr double READING_SECONDS = 0.5;
        // The sign of the change tells the outcome: zero is a draw, above zero the player has won.
        if (result.bet_change == 0)
            ui::setPhrase(m_mainWidget, "label_words", "IDS_DICE_DRAW");
        else
            comment(result.bet_change > 0);
        ui::setNumber(m_mainWidget, "label_wins_num", result.wins);
        // The timer must start before choose() runs below, which then finds it and disables the
        // throw button. When the time is up, choose() runs again and can enable it.
        after(READING, READING_SECONDS, [this] { choose(stake); });
        // Choosing the same stake again also fits it to the present purse, so a stake of 200 falls
        // to 100 if only 100 is left and the limits allow it.
        choose(stake);
    }

    void comment(bool isWon) {
        constexpr int AFTER_A_LOSS = 1, AFTER_A_WIN = 2;  // WinStatus
        std::vector<const SDGamebleWords*> fitting;
        for (const SDGamebleWords& words : SDGamebleWords::GetIntTable())
            if (words.WinStatus == (isWon ? AFTER_A_WIN : AFTER_A_LOSS)) fitting.push_back(&words);
        // The result is a pointer to an element that is itself a pointer, hence the double
        // dereference. If no words fit the outcome, the former ones stay.
        const auto* words = randomElement(fitting);
        if (!words) return;
        ui::setPhrase(m_mainWidget, "label_words", (*words)->ContentIDS);
        PlayEffectWithID((*words)->PathSoundID);
    }

    void winsTold(const wire::GetDiceWinsResult& told) {
        ui::setNumber(m_mainWidget, "label_wins_num", told.wins);
    }
};

// Plus and minus pass on the plain sum and leave the bounds to choose(): from 50, a step of 100
// down asks for -50 and ends at the smallest bet.
const ButtonTable<UIPubDice> UIPubDice::buttons = {
    {"button_minus", [](UIPubDice& table) { table.choose(table.stake - table.limits().OneTimeReduceBet); }},
    {"button_plus", [](UIPubDice& table) { table.choose(table.stake + table.limits().OneTimeIncreaseBet); }},
    {"button_currency", &UIPubDice::changeCurrency},
    {"button_throw", &UIPubDice::throwDice},
    {"button_help", [](UIPubDice&) { UIManager::PushUI(_UI_TARVEN_GAMBLE_RULES); }},
    {"button_close", &UIPubDice::CloseMe},
};

const ReplyTable<UIPubDice> UIPubDice::replies = {
    on<wire::PlayDiceResult>(&UIPubDice::thrown),
    on<wire::ConfirmDiceResult>(&UIPubDice::settled),
    on<wire::GetDiceWinsResult>(&UIPubDice::winsTold),
};

// Out of reach: nobody opens windows 128, 130 and 131. The stake is chosen and the result told at the table
// itself, so their numbers lead there too.
class UIPubDiceStart : public UIPubDice {};

// Closes on whichever menu callback it receives, without asking which widget sent it.
class UIGambleRules : public IUIBase {
    void OnMenuCallback(Widget&) override { CloseMe(); }
};

const Window<UIPubDice> table(_UI_TARVEN_GAMBLE), firstResult(_UI_TAVEN_GAMBLE_RESULT_1),
    secondResult(_UI_TAVEN_GAMBLE_RESULT_2);
const Window<UIPubDiceStart> start(_UI_TARVEN_GAMBLE_START);
const Window<UIGambleRules> rules(_UI_TARVEN_GAMBLE_RULES);

}  // namespace
