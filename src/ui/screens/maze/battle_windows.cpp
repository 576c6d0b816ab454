// What is shown over a battle in a maze: both sides' hit points, the figure of each blow, and the outcome.
#include "core/doors/maze_battle.h"
#include "game/maze/events.h"
#include "game/maze/scene_mgr.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/maze/maze_window.h"
#include "ui/screens/maze/windows.h"

namespace {

constexpr _E_WINDOWS _UI_LANDWARRIOR_OUTCOME{150};

// Gives each fighter a panel copied from its side's pattern. The panels are built once from the
// round's roles; after that only the bars change, read from the characters in the maze, until the
// battle is won or lost.
class UILWRoundHUD : public MazeWindow {
    static const ButtonTable<UILWRoundHUD> buttons;
    static const EventTable<UILWRoundHUD> events;

    std::map<int, WeakPtr<Widget>> panels;  // by the instance id of their character

    void OnShow() override {
        constexpr int APPEARS = 2111;
        if (!maze().roundRunner().isRunning()) return CloseNow();  // the battle has been broken off meanwhile
        use(buttons, events);
        showSide(
            maze().roundRunner().GetRoundHeroRoles(), ui::find(m_mainWidget, "node_player/image_player_bg"));
        showSide(maze().roundRunner().GetRoundEnemies(), ui::find(m_mainWidget, "node_e/panel_e"));
        PlayAnimWithID(APPEARS);
    }

    void showSide(const std::vector<LWRoundRole*>& side, const Widget* pattern) {
        // Without a pattern the side is simply not shown.
        for (int index = 0; pattern && index < std::ssize(side); ++index) {
            const RefPtr<Widget> panel = pattern->clone();
            panel->setVisible(true);
            pattern->parent()->add(panel);
            // The copy still stands where the pattern does, and UpdateRole moves it from there to
            // its place in the column.
            UpdateRole(placeInColumn(index, int(side.size())), panel, *side[index]);
            panels.emplace(side[index]->charInsId, panel);
        }
    }

    // Adds to the present height, so it may run only once for a panel. From 200, a height of 60
    // leads to 200 + 60 + 35 = 295.
    static void UpdateRole(float height, Widget* panel, const LWRoundRole& role) {
        constexpr float RAISED = 35;
        UpdateProp(panel, role);
        panel->setY(panel->position().y + height + RAISED);
    }

    static void UpdateProp(Widget* panel, const LWRoundRole& role) {
        ui::setText(panel, "label_ship_sailor_num_1", ui::literally(role.roleName));
        // Has to follow setText, as the width depends on the name.
        ui::shrinkToWidth(panel, "label_ship_sailor_num_1");
        ui::setIcon(panel, "image_player_1", role.roundHeadPic);
        UpdateHp(panel, role.hpPercent());
    }

    static void UpdateHp(Widget* panel, int percent) {
        ui::setPercent(panel, "progressbar_durable", float(percent));
    }

    // A bar moves when the blow lands.
    void OnUpdate() override {
        for (const auto& [id, panel] : panels) {
            const auto* character = as<LWEntityCharacter>(maze().GetEntityByInsID(id));
            // A character that has left the maze is null here, and its bar keeps the last value.
            if (character && character->state() == E_CHARACTER_STATE::hit)
                UpdateHp(panel, character->hpPercent());
        }
    }

    void OnBattleFinished() { CloseMe(); }
};

const ButtonTable<UILWRoundHUD> UILWRoundHUD::buttons = {
    {"button_skip", [](UILWRoundHUD&) { maze().roundRunner().SkipRound(); }}};

const EventTable<UILWRoundHUD> UILWRoundHUD::events = {
    {EVT_MAZE_BATTLE_WON, &UILWRoundHUD::OnBattleFinished},
    {EVT_MAZE_BATTLE_LOST, &UILWRoundHUD::OnBattleFinished},
};

// There is one such window at a time, so its animation must be shorter than a blow.
class UILWBattleBleed : public MazeWindow {
public:
    explicit UILWBattleBleed(int struckId = 0, int damage = 0) : struckId(struckId), damage(damage) {}

private:
    const int struckId, damage;

    void OnShow() override {
        constexpr Point OVERHEAD = {0, 125};
        constexpr int RISES = 2101;
        const LWEntity* struck = maze().GetEntityByInsID(struckId);
        // The struck character may be gone by now, and then there is no place to show the figure.
        if (!struck) return CloseNow();
        // The window's position counts from the middle of the design size, so a character in the
        // very middle gives (0, 125). It is read once: the figure doesn't follow a character that
        // moves on.
        setPosition(maze().GetMapPosToScreen(struck->position()) - DESIGN_SIZE.centre() + OVERHEAD);
        // The minus is put in front here, so damage is expected without a sign.
        ui::setText(m_mainWidget, "damage", "-" + ui::numSegment(damage));
        playThen(RISES, &UILWBattleBleed::ByeBye);
    }

    void ByeBye() { CloseNow(); }
};

// Out of reach: a battle is shown in the maze itself. It has no view, and so closes at once.
class UILandWarriorBattle : public IUIBase {};

// Shows the result until a tap anywhere on it, plays the closing animation and only then calls
// closed.
class UILandWarriorOutcome : public MazeWindow {
public:
    explicit UILandWarriorOutcome(bool isWon = false, std::function<void()> closed = nullptr)
        : isWon(isWon), closed(std::move(closed)) {}

private:
    const bool isWon;
    const std::function<void()> closed;
    bool isClosing = false;

    void OnShow() override {
        constexpr int VICTORY_EFFECT = 510, DEFEAT_EFFECT = 511;
        ui::setPhrase(m_mainWidget, "label_result",
            isWon ? "TIP_LANDWARRIOR_OUTCOME_WIN_TITLE" : "TIP_LANDWARRIOR_OUTCOME_DEFEATED_TITLE");
        ui::setPhrase(m_mainWidget, "text_1",
            isWon ? "TIP_LANDWARRIOR_OUTCOME_WIN_CONTENT" : "TIP_LANDWARRIOR_OUTCOME_DEFEATED_CONTENT");
        ui::setLook(m_mainWidget, "image_title", isWon ? Look::normal : Look::grey);
        ui::setBright(m_mainWidget, "button_content_bg", isWon);
        // The button is there for its look alone. Touches are taken by the main widget, registered
        // below.
        ui::setTouchable(m_mainWidget, "button_content_bg", false);
        PlayEffectWithID(isWon ? VICTORY_EFFECT : DEFEAT_EFFECT);
        SetCallbackForWidget(m_mainWidget);
    }

    void OnMenuCallback(Widget&) override {
        constexpr int CLOSES = 2051;
        // std::exchange returns the old value, so only the first tap starts the animation. Further
        // taps while it plays would otherwise start it again and lead to a second call of closed.
        if (!std::exchange(isClosing, true)) playThen(CLOSES, &UILandWarriorOutcome::EndCallBack);
    }

    void EndCallBack() {
        // Closing comes first, so that whatever closed opens is opened after this window has been
        // told to go.
        CloseMe();
        if (closed) closed();
    }
};

const Window<UILWRoundHUD> roundWindow(_UI_LANDWRRIROR_ROUND_HUD);
constexpr _E_WINDOWS _UI_LW_BATTLE_BLEED{171};
const Window<UILWBattleBleed> bleedWindow(_UI_LW_BATTLE_BLEED);
constexpr _E_WINDOWS _UI_LANDWARRIOR_BATTLE{151};
const Window<UILandWarriorBattle> battleWindow(_UI_LANDWARRIOR_BATTLE);
const Window<UILandWarriorOutcome> outcomeWindow(_UI_LANDWARRIOR_OUTCOME);

// Joins the door to this window: each call of showDamage opens a figure over the character with
// that instance id.
const Hang damage(doors::showDamage, [](int characterId, int damage) {
    UIManager::OpenUI(_UI_LW_BATTLE_BLEED, make<UILWBattleBleed>(characterId, damage));
});

}  // namespace

// The callback may be empty. It runs after the player's tap and the closing animation, not when
// this function returns.
void showBattleOutcome(bool isWon, std::function<void()> closed) {
    UIManager::OpenUI(_UI_LANDWARRIOR_OUTCOME, make<UILandWarriorOutcome>(isWon, std::move(closed)));
}
