/*
 * Joins the parts of the battle's display and drives them from one call per frame. That call moves
 * the camera first, then lets the displays read the battle, then saves what has changed, and at
 * last starts the ending once the fight is over. Happenings arrive separately through show and go
 * to the ship panels or the central tips. Once the ending has begun, nothing more is saved.
 */
#include "ui/screens/battle/hud.h"

#include "core/doors/handbook.h"
#include "core/doors/story.h"
#include "engine/files/settings.h"
#include "ui/common/base_replies.h"
#include "ui/framework/views.h"
#include "ui/screens/battle/field_view.h"
#include "wire/battle.h"

namespace {

// The last ship is seen to burn before the result covers the sea.
double secondsToWatch(FightEnd end) {
    return end == FightEnd::won || end == FightEnd::lost ? 2 : 0;
}

}  // namespace

const ButtonTable<UIBattleHUD> UIBattleHUD::buttons = {
    {"button_switch", &UIBattleHUD::switchHelpLabels},
    {"label_change_0", &UIBattleHUD::switchHelpLabels},
};

const EventTable<UIBattleHUD> UIBattleHUD::events = {
    {EVT_DRAMA_ENDED, [](UIBattleHUD&) { doors::completeCompanionTask(); }},
};

// The battle and the view are declared first in the class, so they are ready when the parts, which
// take both or one of them, are built.
UIBattleHUD::UIBattleHUD(NavalBattle& battle, Point shipPos, const EnemyTapped& enemyTapped)
    : battle(battle),
      m_pRootWidget(openView(BATTLEFIELD)),
      ending(*this, battle, shipPos),
      saved(battle.state()) {
    setName("UIBattleHUD");
    setUIType(UI_VIEW_TYPE::battle);
    use(buttons, ui::baseReplies, events);
    guides.lockControls(battle.isTutorial());
    saved.begin(battle.fight.npcId);
    listenTo(ui::find(m_pRootWidget, "label_change_0"));
    for (int i = 0; i < MOST_SHIPS_A_SIDE; ++i) {
        // The enemy is looked up at the moment of the tap, not now, so a slot without a ship does
        // nothing. The callback is copied, since the parameter ends with the constructor.
        const auto tapped = [&battle, enemyTapped, i] {
            if (const NRBasicShip* enemy = battle.enemyShip(i)) enemyTapped(*enemy);
        };
        ui::onTap(ui::find(m_pRootWidget, "panel_shipfleet_enemy"),
            nameOfSlot("panel_enemy_", i) + "/image_ship", tapped, Sound::none);
    }
    if (battle.isTutorial())
        ui::hide(m_pRootWidget, "button_switch");  // its bubbles explain the same buttons
    else if (m_pRootWidget)
        doors::initHelpTextContainerStatus(*m_pRootWidget, ui::scenePath(BATTLEFIELD));
}

void UIBattleHUD::onEnter() {
    UIBasicLayer::onEnter();
    playAudio();
    // Fills the displays before the first real frame, without letting time pass.
    follow(0);
}

void UIBattleHUD::show(const Happening& happening) {
    if (const auto* hit = std::get_if<happened::Hit>(&happening)) panels.heroAttacked(*hit->ship);
    if (const auto* sinking = std::get_if<happened::Sinking>(&happening)) panels.heroDie(*sinking->ship);
    if (const auto* notice = std::get_if<FIGHTING_CENTER_TIP_DATA>(&happening))
        tips.pushFightingCentralTips(*notice);
}

std::vector<Point> UIBattleHUD::shipsAfloat() const {
    std::vector<Point> places;
    for (const auto& ship : battle.ships())
        if (!ship->m_bDead) places.push_back(ship->position());
    return places;
}

void UIBattleHUD::follow(double frameTime) {
    const NRBasicShip* selected = battle.myShip(orders.selected());
    // The camera is moved before the parts that turn places at sea into places in the window, or
    // their marks would lag a frame behind.
    if (selected && battle.isRunning()) camera.lean(selected->position(), shipsAfloat());
    // While an order waits for its place, the camera is left where the player has moved it.
    if (battle.hasStarted() && selected && !orders.isPlacing()) camera.UpadteCamera(selected->position());
    radar.updateMapPosition(selected ? BattleCamera::withinField(selected->position()) : camera.centre());
    topBar.follow();
    panels.setBloodValue();
    orders.follow();
    skills.follow();
    if (battle.isRunning()) guides.CheckPlayFleeWarning();
    if (battle.isRunning() || battle.end()) tips.pass(frameTime);
    if (ending.hasBegun()) return;
    flushUserDefault();
    // The time is added only after the end. A victory is watched until the frames add up to 2
    // seconds; other endings have a limit of 0 and go on in the same frame.
    if (battle.end() && (sinceEnd += frameTime) >= secondsToWatch(*battle.end())) ending.sendDataToServer();
}

// The settings know of each change at once, so the app may go to the background at any time. They are written
// to the disk at most once a second.
void UIBattleHUD::flushUserDefault() {
    constexpr const char* TIMER = "save";
    SavedFight now = battle.state();
    if (now == saved) return;
    // The new state is stored against the last one, so saved may be replaced only afterwards.
    now.storeOver(saved);
    saved = std::move(now);
    // A waiting timer is not restarted, or steady changes would put off the writing for ever.
    // Changes at 0, 0.4 and 0.8 seconds are written together at 1.
    if (!hasTimer(TIMER)) after(TIMER, 1, [] { settings().flush(); });
}

void UIBattleHUD::switchHelpLabels() {
    doors::ChangeHelpTextContainerStatus(*m_pRootWidget, ui::scenePath(BATTLEFIELD));
}
