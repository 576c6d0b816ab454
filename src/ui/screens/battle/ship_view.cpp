/*
 * Shows one ship by comparing her state with what is on show. follow() is the heart: called in
 * every frame, it moves the view and touches a bar, picture or label only if its value has
 * changed. Events such as salvos, hits and sinking come in through their own methods and add
 * effects on top. Effects on the hull turn with it, while the bars, badge and crew hang on a node
 * that stays upright. The view keeps references to the ship and the effects, which must both
 * outlive it.
 */
#include "ui/screens/battle/ship_view.h"

#include "data/picture_paths.h"
#include "engine/actions/actions.h"
#include "engine/ui/widget.h"
#include "ui/framework/audio.h"
#include "ui/framework/widgets.h"
#include "ui/screens/battle/floating_texts.h"

namespace {

constexpr int WAKE_Z = 2, HULL_Z = 2, FITTINGS_Z = 3, EFFECT_Z = 1000, NORTH_Z = 5000;
constexpr int MOST_FLASHES = 16;
constexpr float HURT_BELOW = 50;  // percent of her strength

template <class T = Sprite>
RefPtr<T> addPicture(Node& parent, const std::string& path, Point place) {
    const auto sprite = make<T>(path);
    sprite->setPosition(place);
    parent.add(sprite);
    return sprite;
}

// A glide under way is stopped first, or it would go on overwriting the new value.
void glide(ProgressSprite& bar, float percent, double seconds) {
    bar.stopActions();
    if (seconds > 0)
        bar.run(act::percentTo(percent, seconds));
    else
        bar.setPercent(percent);
}

}  // namespace

ShipView::ShipView(const NRBasicShip& ship, const EffectManage& effects)
    : ship(ship),
      effects(effects),
      m_pHull(make<Sprite>(getShipTopIconPath(ship.info._sid, ship.info._is_mine, false))) {
    // Index 0 becomes ship_1 or enemy_1, so that ships of both sides with the same index have
    // different names.
    setName((ship.info._is_mine ? "ship_" : "enemy_") + std::to_string(ship.info._index + 1));
    m_pHull->setScale(ship.hullScale);
    m_pWave->setMotion(Particles::Motion::relative);
    fittings->setName("fittings");
    m_pBufferList->setY(1.5f * ship.hullPicture.height * ship.hullScale);
    fittings->add(m_pBufferList);
    add(m_pHull, HULL_Z);
    add(fittings, FITTINGS_Z);
    addBars();
    addCrew();
}

// The wake stays behind on the water, so it is a child of the sea.
void ShipView::added() {
    parent()->add(m_pWave, WAKE_Z);
}

void ShipView::addBars() {
    const bool isFlagship = ship.m_nShipRole == ShipRole::flagship;
    const Point middle = {0, -ship.hullPicture.height * ship.hullScale};
    const auto frame = addPicture(*fittings, "ship/ship_state_2.png", middle);
    m_pHpBar = addPicture<ProgressSprite>(*fittings, "ship/hp.png", middle);
    m_pHpBar->setTextureRect({44, 2.5, 88, 5});

    const auto badge = addPicture(*fittings, getPositionIconPath(ship.info._tag), {});
    badge->setSize({28, 28});
    // The badge stands left of the bar with a gap of 4: for a bar 88 wide that is 44 + 14 + 4 = 62
    // from the middle. Its size has to be set before, as the sum uses it.
    badge->setPosition(middle - Point{m_pHpBar->size().width / 2 + badge->size().width / 2 + 4, 2});

    // Enemies and ships without cannons get no gun bar. m_pGunBar then stays empty, which follow()
    // checks before using it.
    if (!ship.info._is_mine || ship.guns.cannons.empty()) return;
    const Point below = middle - Point{0, frame->size().height / 2 + (isFlagship ? 4 : 2)};
    addPicture(*fittings, isFlagship ? "ship/ship_state_2.png" : "ship/ship_state_4.png", below);
    m_pGunBar = addPicture<ProgressSprite>(*fittings, "ship/gun_progress_1.png", below);
    m_pGunBar->setTextureRect(isFlagship ? Rect{44, 2.5, 88, 5} : Rect{44.5, 1, 89, 2});
}

void ShipView::addCrew() {
    const auto icon = addPicture(*crew, "ship/sailor.png", {});
    const float height = (ship.hullPicture.height + icon->size().height) / 2 + 5;
    icon->setPosition({-icon->size().width / 2, height});
    m_pSailorLabel->setOutline({0, 0, 0}, 4);
    m_pSailorLabel->setAnchor({0, 0.5});
    m_pSailorLabel->setY(height);
    crew->add(m_pSailorLabel);
    fittings->add(crew);
}

void ShipView::addTouchEvent(std::function<void()> tapped) {
    const auto area = make<Widget>();
    area->setName("hull");
    area->setAnchor({0.5, 0.5});
    // A square on the longer side covers the hull at every angle: 200 by 60 at scale 0.5 gives 100
    // - 10 = 90.
    const float length = std::max(ship.hullPicture.width, ship.hullPicture.height) * ship.hullScale - 10;
    area->setSize({length, length});  // the hull turns within it
    area->setTouchable(true);
    area->onTouch([tapped = std::move(tapped)](Widget&, TouchPhase phase) {
        // Only the end of a touch counts as a tap.
        if (phase == TouchPhase::ended) tapped();
    });
    add(area);
}

void ShipView::follow() {
    setPosition(ship.position());
    m_pHull->setRotation(-ship.helm.hullDirect());
    correctWave();
    // Ships further south get a higher order and are drawn in front: y 1200 gives 3800, y 1000
    // gives 4000. The order is set only when it changes.
    if (const int depth = NORTH_Z - int(ship.position().y); depth != z()) setZ(depth);

    // exchange() stores the new value and returns the old one for the comparison. As hp starts at
    // -1, the first frame always fills the bar.
    if (std::exchange(hp, ship.hpPercent()) != ship.hpPercent()) glide(*m_pHpBar, hp, 0);
    // Exactly 50 percent still counts as whole. The picture is swapped only on crossing the limit,
    // in either direction.
    if (const bool isHurt = hp < HURT_BELOW; std::exchange(looksHurt, isHurt) != isHurt)
        m_pHull->setPicture(getShipTopIconPath(ship.info._sid, ship.info._is_mine, isHurt));
    // A drop to 0 is given 0.3 seconds to run down, while any other value is set at once, since
    // loading already changes it in small steps.
    if (const float now = ship.guns.loadedPercent(); m_pGunBar && std::exchange(loaded, now) != now)
        glide(*m_pGunBar, now, now == 0 ? 0.3 : 0);
    // During a hold the old count stays, and the first frame after it brings the label up to date.
    if (!holdsSailors && sailors != ship.info._sailors) updataSailorLabel();
    if (ailments != ship.m_vBuffers) showAilments();
}

void ShipView::moveFittings(float aside) {
    constexpr float SHARE_OF_A_FRAME = 0.1f;
    // Each call covers a tenth of what is left: on the way from 0 to 100 the fittings stand at 10,
    // then at 19. The speed therefore depends on the calls, not on the time.
    fittings->setX(fittings->position().x + (aside - fittings->position().x) * SHARE_OF_A_FRAME);
}

void ShipView::correctWave() {
    m_pWave->setPosition(ship.position());
    // The wake is not a child of the view, so its place and angle have to be set by hand. A
    // direction of 30 gives 60 for both values.
    m_pWave->setSpin(90 - ship.helm.m_fDirect, 90 - ship.helm.m_fDirect);
}

void ShipView::updataSailorLabel() {
    sailors = ship.info._sailors;
    m_pSailorLabel->setString(ui::numSegment(sailors));
}

void ShipView::holdSailorCount(double seconds) {
    holdsSailors = true;
    crew->setVisible(false);
    after("sailors", seconds, [this] {
        holdsSailors = false;
        crew->setVisible(true);
    });
}

void ShipView::fireState_Buffer() {
    if (!ship.has(Buffer::fire) && m_pBurnSprite) m_pBurnSprite->remove();
    // The second test prevents a further cloud of smoke each time some other ailment changes. The
    // pointer is weak: the view owns the smoke as its child.
    if (!ship.has(Buffer::fire) || m_pBurnSprite) return;
    const auto smoke = effects.looping(BattleEffect::smoke);
    add(smoke, EFFECT_Z);
    m_pBurnSprite = smoke;
}

void ShipView::slowSpeedState_Buffer() {
    if (!ship.has(Buffer::slowness) && m_pSlowSprite) m_pSlowSprite->remove();
    if (!ship.has(Buffer::slowness) || m_pSlowSprite) return;
    const auto drag = effects.looping(BattleEffect::speedDown, 3);
    // Unlike the smoke, this effect hangs on the hull and turns with it.
    addToHull(drag, -1);
    m_pSlowSprite = drag;
}

void ShipView::showAilments() {
    // The copy is what follow() compares against; without it the icons would be rebuilt in every
    // frame.
    ailments = ship.m_vBuffers;
    fireState_Buffer();
    slowSpeedState_Buffer();
    m_pBufferList->removeAll();
    for (const NRBasicShip::Ailment& ailment : ailments) {
        if (!ailment.hasIcon) continue;
        // Counting the icons already there, not the ailments, leaves no gap for one without an
        // icon. With icons 20 wide the third stands at 2.5 * 20 = 50.
        const float place = float(m_pBufferList->childCount());
        const auto icon =
            addPicture(*m_pBufferList, "ship/buffer/buff_" + std::to_string(int(ailment.id)) + ".png", {});
        icon->setX((place + 0.5f) * icon->size().width);
    }
}

void ShipView::addToHull(Node* effect, int z) {
    effect->setPosition(m_pHull->size().centre());
    m_pHull->add(effect, z);
}

// The guns stand along the middle third of the hull.
void ShipView::fireeffective(const happened::Salvo& salvo) {
    using Side = happened::Salvo::Side;
    const float length = m_pHull->size().width, keel = m_pHull->size().height / 2;
    if (salvo.side == Side::both) {
        // Four places on each side: a hull of 90 has them at 30, 40, 50 and 60. This case returns
        // before the sound of the guns.
        for (int gun = 3; gun <= 6; ++gun)
            for (const bool toPort : {true, false}) addGunFire({length * float(gun) / 9, keel}, toPort);
        return;
    }
    audio().vplayButtonEffect(salvo.guns == 1 ? Sound::cannon1 : Sound::cannon2);
    // The number of pictures is limited to 16 however many guns fire. They are spread evenly
    // within the middle third: on a hull of 90 one flash stands at 45, two at 40 and 50.
    const int flashes = std::min(salvo.guns, MOST_FLASHES);
    for (int gun = 1; gun <= flashes; ++gun)
        addGunFire({length / 3 * (1 + float(gun) / float(flashes + 1)), keel}, salvo.side == Side::port);
}

// Both pictures begin on the far side, and reach across the hull.
void ShipView::addGunFire(Point place, bool toPort) {
    constexpr float FLASH_BEHIND = 20, SMOKE_BEHIND = 117;
    const auto aim = [&](Sprite* sprite, float behind, int z) {
        sprite->setAnchor({0, 0.5});
        sprite->setRotation(toPort ? -90 : 90);
        sprite->setPosition(place + Point{0, toPort ? -behind : behind});
        m_pHull->add(sprite, z);
    };
    aim(effects.once(BattleEffect::gunFire, 0.8), FLASH_BEHIND, 100);
    // The smoke starts about 0.2 seconds after the flash and lies below it.
    aim(effects.once(BattleEffect::gunSmoke, 2, 5 / 24.0), SMOKE_BEHIND, 0);
}

void ShipView::showHit(const happened::Hit& hit) {
    using By = happened::Hit::By;
    if (hit.by == By::ball || hit.by == By::criticalBall) {
        audio().vplayButtonEffect(Sound::hit5);
        addToHull(effects.once(BattleEffect::fragments, 4), EFFECT_Z);
    }
    if (hit.by != By::ram) add(effects.once(BattleEffect::explosion, 2), HULL_Z);
    // Storing the value here keeps follow() from seeing a change in the next frame, which would
    // stop the glide and make the bar jump.
    hp = ship.hpPercent();
    glide(*m_pHpBar, hp, 0.2);
    floating::damage(*this, hit.damage, hit.by == By::criticalBall);
    if (hit.sailorsLost > 0) floating::DiedSailorExpress(*this, hit.sailorsLost);
}

// One of the fleet that has lost its crew drifts a while before it burns, but not when the battle ends with
// it: the result would cover the fire.
void ShipView::shipDieAnimation(bool isLast) {
    constexpr double ADRIFT = 4, UNTIL_HIDDEN = 0.55, UNTIL_SINKING = 1.3, UNTIL_GONE = 2.9;
    // The wake belongs to the sea and would stay there after the view is gone.
    m_pWave->remove();
    // A sinking ship can no longer be tapped. The area exists only if addTouchEvent() was called.
    if (Node* area = child("hull")) area->remove();
    const bool drifts = ship.info._sailors < 1 && ship.m_nShipRole != ShipRole::flagship && !isLast;
    // The drift shifts the whole sequence: hidden at 4.55 seconds instead of 0.55, whirl at 5.3,
    // gone at 6.9.
    const double delay = drifts ? ADRIFT : 0;
    // The effects grow with the ship: a hit size 150 wide gives a scale of 1.5.
    const float scale = ship.m_hitSize.width / 100;
    const auto fire = effects.once(BattleEffect::shipFire, scale, delay);
    const auto whirl = effects.once(BattleEffect::shipSink, scale, delay + UNTIL_SINKING);
    fire->setAnchor({0.5, 0.27});
    for (const auto& [sprite, z] : {std::pair(fire, EFFECT_Z + 1), {whirl, EFFECT_Z}}) {
        sprite->setRotation(m_pHull->rotation());
        add(sprite, z);
    }
    // Only the hull and the fittings are hidden, not the view itself, because the fire and the
    // whirl are its children and still have to play.
    after("hide", delay + UNTIL_HIDDEN, [this] { setShipAndBooldIconVisible(); });
    after("gone", delay + UNTIL_GONE, [this] { remove(); });
}

void ShipView::setShipAndBooldIconVisible() {
    m_pHull->setVisible(false);
    fittings->setVisible(false);
}
