/*
 * Draws a naval battle as a tree of nodes and keeps it in step with the battle, which it only
 * reads. The constructor lays the water, adds one view for each ship and the marks, then calls
 * follow() once so that nothing starts out of place. After that follow() copies the lasting state,
 * such as positions, marks and orders, while show() turns single happenings into effects. Both
 * reach ships through viewOf(), which gives null once a view has left the tree, so a late
 * happening for a vanished ship does nothing.
 */
#include "ui/screens/battle/battle_sea.h"

#include "core/doors/particles.h"
#include "core/util/visitor.h"
#include "data/legacy/thing_names.h"
#include "engine/actions/actions.h"
#include "engine/core/random.h"
#include "engine/graphics/sheets.h"
#include "ui/framework/widgets.h"
#include "ui/screens/battle/battle_camera.h"
#include "ui/screens/battle/floating_texts.h"
#include "ui/screens/battle/particle_manager.h"

namespace {

// Drawing order among the sea's own children. Smoke lies one below the balls, so that a ball is
// seen over its trail, and a melee covers both.
constexpr int WATER_Z = 1, TARGET_Z = 2, MARK_Z = 3, SMOKE_Z = 5001, BALL_Z = 5002, MELEE_Z = 10000;
// Counts among the children of a ShipView, not of the sea, so it needn't fit in with the values
// above.
constexpr int ON_THE_SHIP_Z = 100;
// Given both to the melee's labels and to holdSailorCount() of the ships, so that the two tell the
// losses together.
constexpr double MELEE_TELLS_AFTER = 2;

// On her ship's side it shows the crew before the fight, and then after it.
RefPtr<Label> crewCount(int before, int lost, bool isLeft) {
    const auto label = make<Label>(ui::numSegment(before), "", 25);
    label->setOutline({0, 0, 0}, 3);
    label->setX(isLeft ? -65 : 70);
    // The count left is worked out now and kept in the callback: 40 before and 12 lost show 28
    // after the delay. The label is captured by plain reference, since a RefPtr held by the
    // label's own timer would keep the label alive.
    label->after("outcome", MELEE_TELLS_AFTER,
        [&label = *label, left = before - lost] { label.setString(ui::numSegment(left)); });
    return label;
}

RefPtr<Node> createfont1(const happened::Boarding& boarding) {
    const auto counts = make<Node>();
    // show() finds this node by its name, to hide the counts at BoardingCounted.
    counts->setName("counts");
    // At equal x this is false, so A goes to the right and B to the left. The two labels get
    // opposite sides in either case.
    const bool isALeft = boarding.a->position().x < boarding.b->position().x;
    counts->add(crewCount(boarding.sailorsA, boarding.lostA, isALeft));
    counts->add(crewCount(boarding.sailorsB, boarding.lostB, !isALeft));
    return counts;
}

RefPtr<Sprite> createsp_bg_red() {
    const auto glow = make<Sprite>("res/melee/red.png");
    glow->setScale(0.6f);
    // The glow is only hidden at the end; it leaves the tree together with the melee node.
    glow->run(act::sequence(act::blink(15, 3), act::hide()));
    return glow;
}

}  // namespace

BattleSea::BattleSea(const NavalBattle& battle, std::function<void(const NRBasicShip&)> enemyTapped)
    : battle(battle) {
    setName("sea");
    setSize(BATTLE_FIELD);
    loadBackGround();
    for (const auto& ship : battle.ships()) {
        const auto view = make<ShipView>(*ship, effects);
        // Own ships get no handler. The callback refers to the ship itself, so the battle has to
        // keep the ship for as long as its view can be touched.
        if (!ship->info._is_mine) view->addTouchEvent([enemyTapped, &enemy = *ship] { enemyTapped(enemy); });
        add(view);
        // The tree owns the view and the map holds it weakly, so the map doesn't keep a removed
        // view alive.
        views[ship.get()] = view;
    }
    add(m_pLockMark, TARGET_Z);
    add(m_pAttackMark, TARGET_Z);
    // Without a flagship there is no aura and the range icon is never added; follow() and its
    // helpers allow for both.
    if (battle.flagship()) addFlagshipMarks(*battle.flagship());
    follow();
}

void BattleSea::loadBackGround() {
    constexpr float TILE = 200, ROUND = BattleCamera::WATER_ROUND_FIELD;
    const Animation& waves = effects.getAnimation(BattleEffect::water);
    const auto water = make<Node>();
    // Tiles are anchored at their corner, so the last column starts at or before the far edge and
    // covers it. With a width of 2000 and a margin of 400, x runs from -400 to 2400 in 15 columns.
    for (float x = -ROUND; x <= size().width + ROUND; x += TILE) {
        for (float y = -ROUND; y <= size().height + ROUND; y += TILE) {
            // Random first frames keep the tiles from moving in step, which would show the grid.
            const auto tile = make<LoopingSprite>(waves.startingAt(randomInt(0, waves.frameCount() - 1)));
            tile->setAnchor({0, 0});
            tile->setPosition({x, y});
            water->add(tile);
        }
    }
    add(water, WATER_Z);
}

void BattleSea::addFlagshipMarks(const NRBasicShip& flagship) {
    for (const int range : {Guns::LONG, Guns::MIDDLE, Guns::SHORT})
        if (flagship.guns.has(range))
            m_pRangeIcon->add(make<Sprite>("ship/range_" + std::to_string(range) + ".png"));
    const auto ring = make<Sprite>();
    ring->setScale(2);
    ring->run(act::play(
        Animation(sheets().numberedFrames("selectedgreen/eff_selectedgreen_", 32), 0.05).endless()));
    m_pRangeIcon->add(ring);
    add(m_pRangeIcon, MARK_Z);

    aura = effects.looping(BattleEffect::aura, 2);
    // The aura hangs on the ship's view and so moves with it. This needs the flagship's view to be
    // in the tree already, which is why the constructor adds the views first.
    viewOf(&flagship)->add(aura, ON_THE_SHIP_Z);
}

ShipView* BattleSea::viewOf(const NRBasicShip* ship) {
    // An unknown or null ship gets an empty entry here and yields null, so callers may pass
    // either. A view that still exists but has no parent counts as gone too.
    ShipView* view = views[ship];
    return view && view->parent() ? view : nullptr;
}

void BattleSea::follow() {
    for (const auto& ship : battle.ships()) {
        ShipView* view = viewOf(ship.get());
        if (!view) continue;
        view->follow();
        // roomBeside() takes positions from the battle and not from the views, so the result
        // doesn't depend on which ship is followed first.
        view->moveFittings(roomBeside(*ship));
    }
    checkAttackDistanceIcon();
    checkSelected();
    showOrderMarks();
    if (aura) aura->setVisible(battle.flagship() && battle.skills.isShotPending);
}

// How far a ship's bars and crew stand aside, so that those of two ships that meet can both be read.
float BattleSea::roomBeside(const NRBasicShip& ship) {
    constexpr Size FITTINGS = {124, 150};
    float aside = 0;
    for (const auto& other : battle.ships()) {
        const Point off = ship.position() - other->position();
        if (other.get() == &ship || !viewOf(other.get()) || std::abs(off.x) >= FITTINGS.width ||
            std::abs(off.y) >= FITTINGS.height)
            continue;
        // Each ship of a pair works this out for itself, so the two answers must be opposite. At
        // equal x the tags decide: the higher one goes right.
        const bool toTheRight = off.x != 0 ? off.x > 0 : ship.info._tag > other->info._tag;
        // Each ship gives way by half of the overlap. At 24 apart the overlap is 100, so one moves
        // by 50 and the other by -50, which puts their fittings 124 apart. Shifts from several
        // neighbours add up and may cancel out.
        aside += (FITTINGS.width - std::abs(off.x)) / 2 * (toTheRight ? 1.f : -1.f);
    }
    return aside;
}

void BattleSea::checkAttackDistanceIcon() {
    const NRBasicShip* flagship = battle.flagship();
    m_pRangeIcon->setVisible(flagship);
    if (!flagship) return;
    m_pRangeIcon->setPosition(flagship->position());
    m_pRangeIcon->setRotation(-flagship->helm.hullDirect());
}

// The locked enemy has another mark while the flagship's guns reach it.
void BattleSea::checkSelected() {
    const NRBasicShip* flagship = battle.flagship();
    // Without a flagship the target counts as null, which hides both marks even if a tag is still
    // locked.
    const NRBasicShip* target = flagship ? battle.shipOfTag(battle.share.lockedTargetTag) : nullptr;
    // A target exactly at the attack range is still out of reach. With a target just one of the
    // two marks is visible, and only that one is moved.
    const bool isInRange = target && flagship->distanceTo(*target) < float(flagship->guns.attackRange());
    m_pAttackMark->setVisible(isInRange);
    m_pLockMark->setVisible(target && !isInRange);
    if (target) (isInRange ? m_pAttackMark : m_pLockMark)->setPosition(target->position());
}

void BattleSea::showOrderMarks() {
    // Starts at 1, so orderMarks[0] stays empty.
    for (int index = 1; index < MOST_SHIPS_A_SIDE; ++index) {
        const NRBattleShip* ship = battle.fleetShip(index);
        RefPtr<Node>& mark = orderMarks[index];
        if (!ship || !ship->order.isUnderWay()) {
            // The slot is emptied as the mark goes, since an empty slot is what makes the next
            // order create a new one.
            if (mark) std::exchange(mark, nullptr)->remove();
            continue;
        }
        if (!mark) {
            mark = effects.looping(BattleEffect::moveMarker, 2);
            mark->setName("order_mark");
            add(mark, MARK_Z);
        }
        mark->setPosition(ship->order.place);
    }
}

void BattleSea::markTouch(Point place) {
    // One touch mark at a time. The pointer is weak, so a mark that is already gone reads as null.
    if (m_pTouchMe) m_pTouchMe->remove();
    const auto mark = effects.once(BattleEffect::moveMarker, 2);
    mark->setPosition(place);
    add(mark, MARK_Z);
    m_pTouchMe = mark;
}

void BattleSea::show(const Happening& happening) {
    using namespace happened;
    // std::invoke lets the same helper call members of ShipView and free functions that take the
    // view first.
    const auto on = [this](const NRBasicShip* ship, auto what, auto... arguments) {
        if (ShipView* view = viewOf(ship)) std::invoke(what, *view, arguments...);
    };
    // The generic last case is chosen only for types without a case of their own, so a new kind of
    // happening compiles and shows nothing until it gets one.
    const Visitor cases = {
        [&](const Salvo& salvo) { on(salvo.ship, &ShipView::fireeffective, salvo); },
        [&](const BallFlies& ball) { showBall(ball); },
        [&](const Splash& splash) { showSplash(splash.place); },
        [&](const Hit& hit) { on(hit.ship, &ShipView::showHit, hit); },
        [&](const Repair& repair) { on(repair.ship, floating::repairShipEffice, repair.amount); },
        [&](const Sinking& sinking) {
            on(sinking.ship, &ShipView::shipDieAnimation, battle.end().has_value());
        },
        [&](const Skill& skill) { showSkill(skill); },
        [&](const Boarding& boarding) { createclosefightflash(boarding); },
        [&](const BoardingCounted& counted) { melees[counted.a]->child("counts")->setVisible(false); },
        [&](const BoardingOver& over) { melees[over.a]->remove(); },
        [&](const CrewCaptured& crew) { on(crew.by, floating::playCaptureEffect, crew.sailors); },
        [&](const Plunder& plunder) { on(plunder.by, floating::plunder, plunder.food); },
        [&](const ShipCaptured& prize) { on(prize.by, floating::prize, prize.wasPlundered ? 3 : 4); },
        [&](const TargetInCloseFight&) { on(battle.flagship(), floating::holdingFire); },
        [](const auto&) {},
    };
    std::visit(cases, happening);
}

// The smoke outlives its ball by the life of its last puff.
void BattleSea::showBall(const happened::BallFlies& flight) {
    const auto ball = make<Sprite>("ship/bullet2.png");
    ball->setName("ball");
    ball->setScale(0.58f);
    ball->setPosition(flight.from);
    ball->run(act::sequence(act::moveTo(flight.to, flight.seconds), act::removeSelf()));
    add(ball, BALL_Z);

    // A recipe registered under this key is preferred; the plist file is the fallback.
    const ParticleRecipe* recipe = ParticleManager::getInstance().GetPlistData("bulletsmoke");
    const auto smoke = recipe ? make<Particles>(*recipe) : make<Particles>("bulletsmoke_1.plist");
    const double life = flight.seconds + 0.3;
    smoke->setLife(float(life));
    smoke->setDuration(float(flight.seconds));
    smoke->setPosition(flight.from);
    // For a flight of 1 second each puff lives 1.3 seconds. The last one leaves at 1 and ends at
    // 2.3, which is when the node is removed.
    smoke->run(act::sequence(act::moveTo(flight.to, flight.seconds), act::wait(life), act::removeSelf()));
    add(smoke, SMOKE_Z);
}

void BattleSea::showSplash(Point place) {
    const auto splash = effects.once(BattleEffect::splash, 0.4f);
    splash->setPosition(place);
    add(splash, BALL_Z);
}

void BattleSea::showSkill(const happened::Skill& skill) {
    using enum BattleEffect;
    const auto put = [this](const NRBasicShip* ship, Sprite* effect) {
        if (ShipView* view = viewOf(ship)) view->add(effect, ON_THE_SHIP_Z);
    };
    const NRBasicShip* flagship = battle.flagship();
    if (!flagship) return;
    const int shipClass = getBattleShipType(flagship->info._sid);
    // Only the recovery effect is fitted to the ship's class.
    const float repairScale = shipClass == 3 ? 1.15f : shipClass == 1 ? 0.86f : 1;

    switch (skill.id) {
        case HEAVY_SHOT:
        case BROADSIDE:
        case HEATED_SHOT:
        case CHAIN_SHOT: return put(flagship, effects.once(strongAttack, 2));
        case LINE_OF_BATTLE:
            for (const NRBasicShip* ship : battle.share.myShips) put(ship, effects.once(strongAttack, 2));
            return;
        case FULL_SAIL:
        case GENERAL_CHASE:
            // FULL_SAIL gives the cyclone to the flagship alone, GENERAL_CHASE to all the player's
            // ships. The speedUp effect goes to the flagship in both cases.
            for (const NRBasicShip* ship : battle.share.myShips)
                if (ship == flagship || skill.id == GENERAL_CHASE)
                    put(ship, effects.looping(cyclone, 2, skill.seconds));
            return put(flagship, effects.once(speedUp, 2));
        case BOARDING_PARTY:
            // Apart from the member of the same name: this one is given the skill's duration,
            // while the member's visibility follows isShotPending.
            put(flagship, effects.looping(BattleEffect::aura, 2, skill.seconds));
            return put(flagship, effects.once(attackUp, 2));
        case BRACE: return put(flagship, effects.once(defenceUp, 2));
        case DAMAGE_CONTROL:
            put(flagship, effects.looping(recovery, repairScale, skill.seconds));
            return put(flagship, effects.once(repair, 2));
        case JURY_RIG:
        case ALL_HANDS:
            put(flagship, effects.once(recovery, repairScale));
            return put(flagship, effects.once(repair, 2));
    }
}

void BattleSea::createclosefightflash(const happened::Boarding& boarding) {
    const auto melee = make<Node>();
    melee->setName("melee");
    // Set once, as follow() doesn't move the melee: it stays where the ships met.
    melee->setPosition((boarding.a->position() + boarding.b->position()) / 2);
    melee->add(createsp_bg_red());
    melee->add(effects.looping(BattleEffect::melee, 1.2f));
    melee->add(createfont1(boarding));
    add(melee, MELEE_Z);
    // Filed under the first ship, so the later BoardingCounted and BoardingOver must name the same
    // ship as their a, and must come after this.
    melees[boarding.a] = melee;

    for (const auto& [ship, lost] : {std::pair(boarding.a, boarding.lostA), {boarding.b, boarding.lostB}}) {
        ShipView* view = viewOf(ship);
        if (!view) continue;
        view->holdSailorCount(MELEE_TELLS_AFTER);
        floating::createFonts(*view, lost);
    }
}

// A static object, so the door is connected at program start, before there is any BattleSea. What
// comes through it is what showBall() looks up.
static const Hang hang(doors::AddPlistData, [](const std::string& file, const std::string& key) {
    ParticleManager::getInstance().AddPlistData(file, key);
});
