/*
 * Turns the events of a sea block into markers on the layer and shows them as the ship comes near.
 * NPC fleets are first kept as plain records, and showNear gives them their widgets later; goods,
 * rocks and bosses get theirs at once in place. Since place only adds to the lists, clear has to
 * come before the next block's events if the old ones are to go. Taps are handed on to the HUD.
 */
#include "ui/screens/sailing/markers/event_markers.h"

#include "core/doors/story_at_sea.h"
#include "data/legacy/shop_data.h"
#include "data/models/activity_event.h"
#include "data/static/records/presentation.h"
#include "engine/actions/actions.h"
#include "engine/core/random.h"
#include "game/sea/coordinates.h"
#include "ui/framework/widgets.h"
#include "ui/screens/sailing/hud/sail_hud.h"
#include "ui/screens/sailing/layers.h"
#include "ui/screens/sailing/markers/name_plate.h"
#include "ui/screens/sailing/sail_manage.h"
#include "wire/sailing.h"
#include "wire/shared.h"

namespace {

constexpr int NPC_TAG = 100;
constexpr int FESTIVAL_FLOATS = 5;  // the row of SDFestivalSwitch
// Compared with a squared distance, which saves the root: the circle shows within about 224 units.
constexpr float SQUARED_GUARD_DISTANCE = 50000;

std::string floatPicture() {
    const SDFestivalSwitch& festival = SDFestivalSwitch::row(FESTIVAL_FLOATS);
    // A closed festival, or one without pictures, falls back to the plain float. The second test
    // also keeps the random range below from ending before 1.
    if (festival.IsOpen != 1 || festival.ResourceNumber < 1) return "res/event_float.png";
    return festival.ResourcePath + "/event_float" + std::to_string(randomInt(1, festival.ResourceNumber)) +
           ".png";
}

act::Ptr bob(float scaleY, float rise) {
    return act::ease(
        act::Curve::sineOut, act::together(act::scaleTo({1, scaleY}, 1.25), act::moveBy({0, rise}, 1.25)));
}

}  // namespace

EventMarkers::EventMarkers(UISailManage& sea, Node& layer) : ScreenPart(sea), sea(sea), layer(layer) {}

EventMarkers::~EventMarkers() = default;

void EventMarkers::clear() {
    m_npcShips.clear();
    m_floats.clear();
}

void EventMarkers::place(const wire::SeaBlockInfo& block, int taskNpcId) {
    for (const wire::SeaEventDefine& define : wire::list(block.events, block.n_events)) {
        using enum SEA_EVENT_TYPE;
        switch (SEA_EVENT_TYPE(define.type)) {
            case npc:
            case markedNpc: addNpc(define, taskNpcId); break;
            case floatingGoods: addFloat(define); break;
            case rocks: addSpot(*make<Widget>(), define); break;
            case pirateBoss: addBoss(define); break;
            default: break;
        }
    }
    // NPC fleets have no widgets yet at this point, so makeMarker sets the same mask on each of
    // them itself.
    layer.setMask(HUD_CAMERA);
}

void EventMarkers::addNpc(const wire::SeaEventDefine& define, int taskNpcId) {
    const wire::LeaveCityResult& departure = *sea.departure();
    UINPCShip::NPCShipInfo info = {.eventId = define.eventId,
        .npcId = define.npcId,
        .npcForceId = define.npcForceId,
        .npcLevel = define.npcLevel,
        .isFriendNPC = define.isFriendNPC != 0,
        .isTaskTarget = define.npcId == taskNpcId || doors::isCompanionTaskTarget(define.npcId),
        .isWanted = std::ranges::count(std::span(departure.wantedForceIds, departure.n_wantedForceIds),
                        define.npcForceId) > 0,
        .cityId = define.city_id};
    // Direction 3 gives ship/ship_pirate/d_3.png, while 0 keeps the default picture of
    // NPCShipInfo.
    if (define.direction != 0) info.image = "ship/ship_pirate/d_" + std::to_string(define.direction) + ".png";
    const Point place = fromServer(define.x, define.y);
    if (define.npcId < 0)
        logLine("genenrateEvent %d %d,%.0f %s task:%d", define.npcId, define.x, place.y,
            tables().m_battleNpc[define.npcId].name.c_str(), info.isTaskTarget);

    // The marker stays empty here, and showNear takes that as the sign that it is still to be
    // made.
    m_npcShips.push_back({std::move(info), place, NRSeaEvent::generateEvent(define)});
}

RefPtr<UINPCShip> EventMarkers::makeMarker(const Npc& npc) {
    const RefPtr<UINPCShip> marker = UINPCShip::create(npc.info);
    // The handler holds a plain pointer, because a counted one inside the marker's own handler
    // would keep the marker alive for good.
    ui::onTap(
        marker, "", [this, touched = marker.get()] { sea.hud()->onSeaEvent_npc(*touched); }, Sound::none);
    marker->setPosition(npc.place);
    marker->setMask(HUD_CAMERA);
    layer.add(marker, sea_z::MARKER, NPC_TAG);
    return marker;
}

void EventMarkers::addFloat(const wire::SeaEventDefine& define) {
    const auto goods = make<Button>(floatPicture());
    goods->setName("sail_Salvage_float");
    goods->setVisible(false);
    goods->setScale({1, 0.95});
    addSpot(*goods, define);
    // The two halves cancel out: up 5 with the height going to 1, then down 5 with it back at
    // 0.95, the scale set above. So each round starts where the last one ended, without a jump.
    goods->run(act::forever(act::sequence(bob(1, 5), bob(0.95, -5))));
    m_floats.push_back(goods);
}

// A tap goes through it to the sea: goods are salvaged with the HUD's button.
void EventMarkers::addSpot(Widget& spot, const wire::SeaEventDefine& define) {
    ui::onTap(
        &spot, "", [this, &spot] { sea.hud()->onSeaEvent_float(spot); }, Sound::none);
    spot.setTouchable(false);
    spot.setPosition(fromServer(define.x, define.y));
    // The event id serves as the tag, and removeFloat finds the goods by it.
    layer.add(&spot, sea_z::MARKER, define.eventId);
}

void EventMarkers::addBoss(const wire::SeaEventDefine& define) {
    const auto boss = make<Button>("res/city_icon/boss.png");
    boss->setName("button_boss");
    boss->setScale(0.5);
    boss->setPosition(fromServer(define.x, define.y));
    ui::onTap(boss, "", [this, npcId = define.npcId] { sea.hud()->openAttactPirate(npcId); });
    layer.add(boss, 0, define.npcId);
    // The plate is placed from the boss's position and drawn size, so both must be set before
    // this.
    layer.add(makeNamePlate(*boss, tables().m_battleNpc[define.npcId].name));
    ActivityEventData::getInstance().pirateEventId = define.eventId;
}

void EventMarkers::showNear(Point ship) {
    // Each call makes at most one marker. If three fleets come into sight together, they appear
    // over three calls, in the order of the list. A marker once made is kept and from then on only
    // shown or hidden.
    const auto next = std::ranges::find_if(
        m_npcShips, [ship](const Npc& npc) { return !npc.marker && isInSight(ship, npc.place); });
    if (next != m_npcShips.end()) next->marker = makeMarker(*next);
    for (const Npc& npc : m_npcShips)
        if (npc.marker) checkGuardShip(npc, ship);
    for (Widget* goods : m_floats) goods->setVisible(isInSight(ship, goods->position()));
}

void EventMarkers::checkGuardShip(const Npc& npc, Point ship) const {
    UINPCShip& marker = *npc.marker;
    marker.setVisible(isInSight(ship, npc.place));
    // This has to be called on every round, also with false: each call with true moves the pulse
    // on by one step, and one with false sets it back.
    marker.isShowGuardCircle(
        sea.voyage().attacks(npc.event) && squaredDistance(ship, marker.position()) < SQUARED_GUARD_DISTANCE);
}

void EventMarkers::removeFloat(int eventId) {
    // The test also takes the widget off the layer, which works because erase_if asks it once for
    // each element.
    std::erase_if(m_floats, [eventId](Widget* goods) {
        if (goods->tag() != eventId) return false;
        goods->remove();
        return true;
    });
}
