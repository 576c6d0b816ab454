/*
 * Runs a naval battle on the screen: it builds the sea and the controls around one NavalBattle,
 * plays the opening and then starts the fight. Each frame advances the battle, passes what
 * happened to both layers, and then lets them follow the new state. Touches go to the camera, to a
 * waiting order or to the flagship, depending on the state of the battle and the controls. Other
 * parts of the program reach the running battle through the doors hung at the end.
 */
#include "ui/screens/battle/battle_manager.h"

#include "core/doors/battle.h"
#include "core/doors/novice_story.h"
#include "core/doors/session.h"
#include "core/scene_tags.h"
#include "data/models/hero.h"
#include "engine/core/app.h"
#include "ui/framework/views.h"
#include "ui/framework/window_manager.h"
#include "ui/scenes/enter_battle.h"
#include "ui/scenes/places.h"

namespace {

constexpr const char* AUTOMATIC_TIP = "IDS_AUTO_BATTLE_START_CLIP_TIP";

// The duel of two captains. Their numbers decide it, and the battle goes on in the next frame.
class UISolo : public Layer {
public:
    UISolo(NavalBattle& battle, const happened::Duel& duel) {
        // The delay keeps soloResult out of the loop in update that adds this layer. The duel is
        // held by value, because the happening it came from is gone by then.
        after("end", 0, [this, &battle, duel] {
            audio().vplayMusicByType(Music::battle);
            battle.closeFights.soloResult(*duel.a, *duel.b, CloseFights::decideDuel(*duel.a, *duel.b));
            remove();
        });
    }
};

// Null unless a battle is on the screen, so each door below tests it first.
NRBattleManager* current() {
    return as<NRBattleManager>(screenOf(SCENE_TAG::battle));
}

}  // namespace

RefPtr<NRBattleManager> NRBattleManager::createBattle(const wire::EngageInFightResult* fight, Point shipPos) {
    return fight ? make<NRBattleManager>(*fight, shipPos) : nullptr;
}

NRBattleManager::NRBattleManager(const wire::EngageInFightResult& fight, Point shipPos)
    : battle(fight, SavedFight::of(fight)), shipPos(shipPos) {}

bool NRBattleManager::init() {
    setName("BattleManage");
    add(ui::hudCamera());

    const auto tapped = [this](const NRBasicShip& enemy) { enemyTapped(enemy); };
    sea = make<BattleSea>(battle, tapped);
    sea->setScale(1 / 3.f);
    add(sea);
    hud = make<UIBattleHUD>(battle, shipPos, tapped);
    add(hud, Level::bar);
    ui::setCameraMask(*hud, HUD_CAMERA);
    return true;
}

// It opens on the whole field, and closes in on the flagship.
void NRBattleManager::onEnter() {
    UIBasicLayer::onEnter();
    listen(*this,
        {.moved = [this](const Touch& touch) { touchMoved(touch); },
            .ended = [this](const Touch& touch) { touchEnded(touch); }},
        Swallow::yes);
    // The sea starts at a third of its size and reaches full size while it moves by SEA_IN_SCENE.
    // BattleCamera adds the same offset to its positions, so the two must agree.
    const act::Ptr zoom = act::together(act::moveBy(BattleCamera::SEA_IN_SCENE, 2), act::scaleTo(1, 2));
    sea->run(act::sequence(
        act::wait(0.5), act::ease(act::Curve::quarticInOut, zoom), act::call([this] { scaleEnd(); })));
    // Frames are counted from here on, so update already runs during the zoom, before startBattle
    // is called.
    startUpdate();
    // Behind the notice of a lost link nobody could steer. The next login takes the fight up as it stands.
    NREventManager::RegEvent0(
        EVT_NET_ERROR, [this] { stopUpdate(); }, this);
}

void NRBattleManager::scaleEnd() {
    // If the guides have something to introduce, the battle is not started here, and
    // doors::startBattle can do it. Otherwise it starts 0.5 + 2 + 1.5 = 4 seconds after the screen
    // is entered.
    if (!hud->guides.introduce()) after("start", 1.5, [this] { battle.startBattle(); });
}

void NRBattleManager::update(double frameTime) {
    for (const Happening& happening : battle.advance(frameTime)) {
        sea->show(happening);
        hud->show(happening);
        if (std::holds_alternative<happened::EnemyInReach>(happening))
            NREventManager::PushEvent(EVT_GUIDE_ENEMY_SHIP_HINT);
        if (const auto* duel = std::get_if<happened::Duel>(&happening)) hud->add(make<UISolo>(battle, *duel));
    }
    // Following comes after all happenings of the frame have been shown, so both layers end on the
    // latest state.
    sea->follow();
    hud->follow(frameTime);
}

// The player looks around only where the view has no flagship to follow.
void NRBattleManager::touchMoved(const Touch& touch) {
    // Placing an order frees the view even with a flagship. With no ship in myShips, dragging does
    // nothing.
    if (!battle.share.myShips.empty() && (!battle.flagship() || hud->orders.isPlacing()))
        hud->camera.drag(touch.point - touch.previous);
}

void NRBattleManager::touchEnded(const Touch& touch) {
    if (!battle.hasStarted() || battle.end()) return;
    const Point place = hud->camera.toSea(touch.point);
    if (hud->orders.isPlacing()) {
        // While an order waits for its place, a moving touch drags the view, so only one that ends
        // exactly where it began sets the place.
        if (touch.point == touch.start) hud->orders.SetMovePos(place);
    } else if (hud->orders.selected() == 0 && battle.flagship()) {
        // In automatic mode the touch gives only the tip, and the flagship keeps its course.
        if (battle.isAutomatic()) return UIManager::ShowTips(AUTOMATIC_TIP);
        battle.flagship()->touchForTarget(place);
        sea->markTouch(place);
    }
}

void NRBattleManager::enemyTapped(const NRBasicShip& enemy) {
    // A refused lock ends the matter. In automatic mode the tip appears, but the lock stands and
    // the tutorial still hears of it.
    if (!battle.lockShip(enemy)) return;
    if (battle.isAutomatic()) UIManager::ShowTips(AUTOMATIC_TIP);
    // In the tutorial each enemy counts once: a second tap on the same ship pushes no event.
    if (!battle.isTutorial() || std::ranges::count(lockedByNovice, &enemy) > 0) return;
    lockedByNovice.push_back(&enemy);
    NREventManager::PushEvent(EVT_GUIDE_ENEMY_SHIP_CLICKED);
}

// The hero is read when the screen is made, not when this object is built, so the fight must be
// stored before the scene is entered.
static const Place place(SCENE_TAG::battle,
    [] { return NRBattleManager::createBattle(hero().lastFightResult.get(), hero().seaPosition); });

static const Hang hangs[] = {
    {doors::holdBattle, [] { return current() ? current()->battle.hold() : nullptr; }},
    {doors::startBattle,
        [] {
            if (current()) current()->battle.startBattle();
        }},
    {doors::fightAgain,
        [] {
            // The new battle gets the same fight and the same place on the sea map as the current
            // one.
            if (current()) enterBattle(current()->battle.fight, current()->getShipPos());
        }},
};
