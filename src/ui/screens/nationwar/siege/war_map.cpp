/*
 * Draws the besieged city and the balls that fly between it and the fleets. A ship's volley comes
 * in through shootAtCity, while the city's answer is scheduled by updateBySecond: fireVolley
 * shoots at each listed ship, and one flight later volleyLands deals out the results and lets the
 * HUD check the wall. The balls themselves change no numbers.
 */
#include "ui/screens/nationwar/siege/war_map.h"

#include <algorithm>
#include <cmath>

#include "data/legacy/shop_data.h"
#include "engine/core/random.h"
#include "ui/common/voyages/cell_map.h"
#include "ui/framework/widgets.h"
#include "ui/screens/nationwar/siege/war_manage.h"

RefPtr<UINationWarMap> UINationWarMap::createWarMapLayer(
    WarManage& battle, const CITY_WAR_POSITION& anchorage) {
    return make<UINationWarMap>(battle, anchorage);
}

// The view lies halfway between the city and the middle of the fleets.
UINationWarMap::UINationWarMap(WarManage& battle, const CITY_WAR_POSITION& anchorage) : battle(battle) {
    const CITYINFO& row = tables().m_cities[anchorage.id];
    const Point city(row.x, row.y);
    Point fleets;
    // Adds up to the mean of the slots, as positions holds MOST_FLEETS of them.
    for (const POSITION_EXAMPLE& slot : anchorage.positions)
        fleets += Point(slot.x, slot.y) / nationwar::MOST_FLEETS;
    // With the city at (1000, 400) and the fleets' mean at (1200, 600), the point (1100, 500)
    // comes to the middle of the screen; the layer moves the opposite way.
    const Point corner = (city + fleets) / 2 - DESIGN_SIZE.centre();
    setPosition(-Point(std::round(corner.x), std::round(corner.y)));
    add(make<CellMap>());

    const auto picture = make<Image>();
    picture->setName("image_city");
    picture->setPosition(city);
    add(picture);
    m_city = picture;
}

void UINationWarMap::updateCityButton(int64_t durability, int64_t maximum) {
    const int stage = nationwar::ruinStage(durability, maximum);
    m_city->setPicture("res/city_icon/nation_war_" + std::to_string(stage) + ".png");
}

void UINationWarMap::shootAtCity(Point from) {
    constexpr int SCATTER = 30;
    shoot(
        from, getCityImage()->position() + Point(randomInt(-SCATTER, SCATTER), randomInt(-SCATTER, SCATTER)));
}

void UINationWarMap::shoot(Point from, Point to) {
    const auto place = [this](const RefPtr<Sprite>& sprite, Point point) {
        sprite->setPosition(point);
        add(sprite, EFFECT_Z);
    };
    const auto ball = make<Sprite>("ship/bullet2.png");
    ball->setScale(0.6f);
    ball->run(act::sequence(act::moveTo(to, FLIGHT_SECONDS), act::removeSelf()));
    place(ball, from);
    place(battle.getEffectManage().once(BattleEffect::gunSmoke), from);
    place(battle.getEffectManage().once(BattleEffect::explosion, 1, FLIGHT_SECONDS), to);
}

void UINationWarMap::updateBySecond(double delay, std::vector<nationwar::SiegeFleet> fleets) {
    // Both steps are actions of the map, so countryWarStop can still call off a volley that has
    // not been fired or has not landed.
    run(act::sequence(act::wait(delay), act::call([this] { fireVolley(); }), act::wait(FLIGHT_SECONDS),
        act::call([this, fleets = std::move(fleets)] { volleyLands(fleets); })));
}

void UINationWarMap::fireVolley() {
    for (const RefPtr<UINationWarShip>& ship : battle.getWarShips())
        shoot(m_city->position(), ship->position());
}

void UINationWarMap::volleyLands(const std::vector<nationwar::SiegeFleet>& fleets) {
    // A copy, because takeHit may sink a ship and so shorten the battle's list.
    for (const RefPtr<UINationWarShip>& ship : battle.getWarShips()) {
        const auto hit = std::ranges::find(fleets, ship->getShipFleetInfo().cid, &nationwar::SiegeFleet::cid);
        if (hit != fleets.end()) ship->takeHit(*hit);
    }
    battle.getWarUI()->breachIfWallFell();
}

void UINationWarMap::countryWarStop() {
    stopActions();
}
