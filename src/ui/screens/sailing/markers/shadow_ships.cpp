/*
 * Shows other players' ships sailing the lines that the server reports. UIShadowShipManage
 * compares each report with the one before, hands new lines to the ships it has and queues the
 * other players, for whom update makes ships one at a time. A ship works through its queue of
 * lines by itself: start takes a line, shipMove sails it, and the end of that movement calls start
 * again. Once the queue is empty the ship waits for resetRoad.
 */
#include "ui/screens/sailing/markers/shadow_ships.h"

#include <algorithm>

#include "data/picture_paths.h"
#include "data/static/records/ships.h"
#include "engine/core/space.h"
#include "engine/files/files.h"
#include "engine/graphics/sprite.h"
#include "engine/ui/theme.h"
#include "game/sea/coordinates.h"
#include "game/sea/sailing.h"
#include "net/requests/ships.h"
#include "ui/common/models/ship_model.h"
#include "ui/framework/numbers.h"
#include "ui/framework/texts.h"
#include "ui/screens/sailing/layers.h"
#include "ui/screens/sailing/ship/figure.h"
#include "wire/sailing.h"
#include "wire/ships.h"

namespace {

constexpr Size SIZE_WITHOUT_PICTURE = {120, 140};
constexpr float SHORTEST_MOVE = 0.01;
constexpr int WAY = 1;  // the tag of its movement
constexpr double SHORTEST_SECONDS = 0.1, FADE_SECONDS = 0.5;

// A model is a tree of its own.
void letFadeAsOne(Node& node) {
    // Each node has to pass its opacity on, or the fade of the ship would stop at the first level
    // of children.
    node.setCascade(true);
    for (Node* child : node.childrenInPlace()) letFadeAsOne(*child);
}

}  // namespace

UIShadowShip::UIShadowShip(const NearByPlayerItem& player)
    : m_cid(player.cid),
      m_shipId(player.ship_id),
      m_shipType(player.sid),
      m_startTime(player.startTime),
      m_roadQueue(player.roads.begin(), player.roads.end()) {
    setName("UIShadowShip");
    // The order matters: loadShip shows the flat picture only if there is no model yet, the fading
    // has to reach all the parts and so comes after them, and start turns and moves the finished
    // ship.
    add3DModel();
    loadShip(player);
    setMask(HUD_CAMERA);
    letFadeAsOne(*this);
    start();
}

UIShadowShip::~UIShadowShip() = default;

// Flag, name and level stand in a row above the ship.
void UIShadowShip::loadShip(const NearByPlayerItem& player) {
    m_shipSprite = make<Sprite>();
    // This size stands in until a picture is found, so that the flag has a place and covers has an
    // area. With 120 by 140 the flag stands at -42, 70.
    m_shipSprite->setSize(SIZE_WITHOUT_PICTURE);
    m_shipSprite->setVisible(false);
    changeDirection(SHIP_DIRECTION::east);
    add(m_shipSprite);

    const auto flag = make<Image>(getCountryIconPath(player.nation));
    flag->setScale(0.5);
    flag->setPosition({-0.35f * m_shipSprite->size().width, 0.5f * m_shipSprite->size().height});
    add(flag);

    const Node* previous = flag;
    for (const auto& [name, text] : {std::pair("label_player_name", ui::literally(player.name)),
             std::pair("label_player_lv", ui::LvFormat(player.lv))}) {
        const auto label = make<Text>(text);
        label->setName(name);
        label->setColour(theme::PARCHMENT);
        label->setOutline(theme::DEEP, 3);
        // Each label begins 10 after the one before: if that ends at 50, a label 40 wide has its
        // middle at 80.
        label->setPosition({previous->bounds().right() + 10 + label->size().width / 2, flag->position().y});
        add(label);
        previous = label;
    }
}

// The flat camera draws it, so it is tilted as the player's own ship is seen.
void UIShadowShip::add3DModel() {
    m_shipModel = Ship3DModel::create(m_shipType, SHIP_MODEL_LOW);
    m_modelRoot = carryAtSea(m_shipModel);
    // Without a model the root stays null, and the ship is shown by its flat pictures instead.
    if (!m_modelRoot) return;
    m_modelRoot->redrawEvery(8);
    m_modelRoot->setScale(SDShipModel::row(m_shipModel->modelId()).scale_rate_shadowship);

    const auto container = make<Node>();
    container->setRotation3(ShipFigure::cameraRotation() * -1);
    container->add(m_modelRoot);
    add(container);
}

bool UIShadowShip::covers(Point place) const {
    // The sprite's bounds count from the ship's position, hence the subtraction. They serve for
    // the model too, behind which the sprite is hidden.
    return m_shipSprite->bounds().contains(place - position());
}

void UIShadowShip::changeShipSkin(const wire::GetShipModResult& decorations) {
    if (m_shipModel) m_shipModel->changeSkin(decorations);
}

// It fades in at the start of a line that does not begin where the last one ended.
void UIShadowShip::start() {
    // With no line left the ship stays idle, which lets resetRoad set it going again.
    m_idle = true;
    if (m_roadQueue.empty()) return;
    const ShipRoadLines line = m_roadQueue.front();
    m_roadQueue.pop_front();
    if (position() != line.start) {
        setPosition(line.start);
        setOpacity(0);
        run(act::fadeIn(FADE_SECONDS));
    }
    shipMove(line.end, line.seconds);
}

void UIShadowShip::shipMove(Point target, double seconds) {
    // A line without length still runs for its seconds and so acts as a pause, but the ship counts
    // as idle during it. It is not turned, since there is no direction to take.
    m_idle = (target - position()).length() <= SHORTEST_MOVE;
    if (!m_idle) setGoldPosition(target);
    // The old movement must end first, or two would pull at the ship and each would call start
    // when done.
    stopTag(WAY);
    run(act::sequence(act::moveTo(target, seconds), act::call([this] { start(); })), WAY);
}

void UIShadowShip::setGoldPosition(Point target) {
    const float heading = headingTo(position(), target);
    if (m_modelRoot)
        m_modelRoot->setRotation3(modelRotation(heading));
    else
        changeDirection(confirmShipDir(heading / RADIANS_PER_DEGREE));
}

void UIShadowShip::changeDirection(SHIP_DIRECTION direction) {
    const std::string picture = getShipSkewIconPath(m_shipType, int(direction));
    // If there is no picture for this direction, the last one stays.
    if (!files().exists(picture)) return;
    m_shipSprite->setPicture(picture);
    m_shipSprite->setVisible(!m_modelRoot);
}

void UIShadowShip::resetRoad(const NearByPlayerItem& player) {
    // The same start time means the same lines reported again, and adding them twice would make
    // the ship sail them twice. The exchange stores the new time along the way.
    if (player.startTime == std::exchange(m_startTime, player.startTime)) return;
    m_roadQueue.insert(m_roadQueue.end(), player.roads.begin(), player.roads.end());
    // There is always a front here, because reportShipPosition follows only players with at least
    // one line.
    const ShipRoadLines next = m_roadQueue.front();
    const double seconds = next.seconds > 0 ? next.seconds : SHORTEST_SECONDS;
    if (position() == next.start) {
        m_roadQueue.pop_front();
        shipMove(next.end, seconds);
    } else if (m_idle) {
        // An idle ship that stands elsewhere sails to the start of the line first. The line stays
        // in the queue, and start takes it on arrival. A ship under way is left alone, as it
        // reaches the new lines in its turn.
        shipMove(next.start, seconds);
    }
}

template <class Test>
void UIShadowShipManage::removeShipsIf(Test isGone) {
    std::erase_if(m_ships, [&](UIShadowShip* ship) {
        if (!isGone(*ship)) return false;
        ship->remove();
        return true;
    });
}

void UIShadowShipManage::reportShipPosition(std::span<wire::NearbyPlayer* const> players) {
    std::set<int> reported, followed;
    // Whoever still waits for a ship is queued again below, with the newer lines, if this report
    // allows it.
    m_arriving.clear();
    for (const wire::NearbyPlayer* record : players) {
        reported.insert(record->cid);
        // A player is followed only from the second report in a row: after 1 and 2, a report of 2
        // and 3 follows 2 alone, and 3 has to wait for the next.
        if (!m_lastReport.contains(record->cid)) continue;
        const NearByPlayerItem player = NearByPlayerItem::of(*record);
        // The insertion fails for a player listed twice, so only his first record with lines
        // counts.
        if (!player.roads.empty() && followed.insert(player.cid).second) follow(player);
    }
    // This takes away players who are missing from the report as well as those who have no lines
    // in it.
    removeShipsIf([&](const UIShadowShip& ship) { return !followed.contains(ship.cid()); });
    m_lastReport = std::move(reported);
}

void UIShadowShipManage::follow(const NearByPlayerItem& player) {
    const auto known = std::ranges::find(m_ships, player.cid, &UIShadowShip::cid);
    known != m_ships.end() ? (*known)->resetRoad(player) : m_arriving.push_back(player);
}

void UIShadowShipManage::update() {
    // One ship a call spreads out the work of loading models when many players arrive together.
    if (!m_arriving.empty()) {
        const NearByPlayerItem player = std::move(m_arriving.front());
        m_arriving.pop_front();
        m_ships.push_back(make<UIShadowShip>(player));
        world.add(m_ships.back(), sea_z::SHIPS, player.cid);
        request::getShipMode(player.ship_id, patiently(m_ships.back().get()));
    }
    // A ship taken away on land is no longer known to follow, so a later report with lines can
    // bring it back as a new one.
    removeShipsIf([this](const UIShadowShip& ship) { return touchesLand(m_landCheck, ship.position()); });
}

void UIShadowShipManage::changeShipSkin(const wire::GetShipModResult& decorations) const {
    const auto found = std::ranges::find(m_ships, decorations.ship_id, &UIShadowShip::shipId);
    // The ship may be gone by the time its decorations arrive, and then they are dropped.
    if (found != m_ships.end()) (*found)->changeShipSkin(decorations);
}

const UIShadowShip* UIShadowShipManage::shipAt(Point place) const {
    // Where ships overlap, the one made first is found.
    const auto found =
        std::ranges::find_if(m_ships, [&](const UIShadowShip* ship) { return ship->covers(place); });
    return found != m_ships.end() ? found->get() : nullptr;
}
