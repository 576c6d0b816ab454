/*
 * Shows one fleet and acts out its part of a turn. Its volley at the city waits its time in
 * updateBySecond and then fires from the fleet data held at that moment, while takeHit uses the
 * data handed to it, since m_fleet may already belong to a newer turn. The captain's plate hangs
 * on the battle's overlay and not under the ship, so the ship places it and takes it away itself.
 */
#include "ui/screens/nationwar/siege/war_ship.h"

#include "engine/scenefile/scenefile.h"
#include "engine/ui/theme.h"
#include "ui/common/players/card.h"
#include "ui/framework/foreign_text.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "ui/screens/nationwar/siege/war_manage.h"

RefPtr<UINationWarShip> UINationWarShip::createWarShip(WarManage& battle, int slot, SHIP_FLEET_TYPE type) {
    return make<UINationWarShip>(battle, slot, type);
}

UINationWarShip::UINationWarShip(WarManage& battle, int slot, SHIP_FLEET_TYPE type)
    : battle(battle), m_slot(slot), m_type(type) {
    setName("war_ship_" + std::to_string(slot));
}

void UINationWarShip::setShipIcon(int shipType, int direction) {
    constexpr float SCALE = 0.5f, DEGREES_A_DIRECTION = 45;
    const auto icon = make<Image>(getShipTopIconPath(shipType));
    icon->setName("image_ship_icon");
    icon->setScale(SCALE);
    // Direction 1 is no turn, 3 is 90 degrees and 8 is 315.
    icon->setRotation(DEGREES_A_DIRECTION * (float(direction) - 1));
    ui::onTap(icon, "", [this] { ui::askForPlayerCard(*battle.getWarUI(), m_fleet.cid); });
    add(icon);
    m_icon = icon;

    const RefPtr<View> plate = SceneFile::load(ui::scenePath("war/fleet_plate.csb"));
    if (!plate || !plate->main()) return;
    m_plate = plate->main();
    m_plate->setPosition(position());
    battle.getLayer()->add(m_plate);
    ui::setOneLine(m_plate, "label_captain", m_fleet.captain);
    if (m_type == SHIP_FLEET_TYPE::own) ui::setColour(m_plate, "label_captain", theme::GOLD);
    ui::setPercent(m_plate, "progressbar_fleet", m_fleet.beforeTheTurn().percentLeft());
}

void UINationWarShip::setShipConnonCD(bool shown) {
    ui::show(m_plate, "image_cannon_cd", shown);
}

void UINationWarShip::updateBySecond(double delay) {
    run(act::sequence(act::wait(delay), act::call([this] { fireVolley(); })));
}

// The first ball carries the damage of all.
void UINationWarShip::fireVolley() {
    constexpr double BETWEEN_SHOTS = 0.7;
    int64_t damage = 0;
    int shots = 0;
    for (const nationwar::SiegeShip& ship : m_fleet.ships) {
        // A ship that cannot fire adds neither ball nor damage: with 100, 50 and one such ship,
        // two balls fly and 150 is reported.
        if (!ship.canFire()) continue;
        damage += ship.cityHurt;
        ++shots;
    }
    if (shots == 0) return;

    const act::Ptr shot = act::call([this] { battle.getWarMapLayer()->shootAtCity(position()); });
    setShipConnonCD(false);
    run(act::sequence(act::times(shots, act::sequence(shot, act::wait(BETWEEN_SHOTS))),
        act::call([this] { setShipConnonCD(true); })));
    // Runs beside the shots, so the whole damage counts when the first ball lands, one second on.
    run(act::sequence(act::wait(UINationWarMap::FLIGHT_SECONDS),
        act::call([this, damage] { battle.getWarUI()->shipAttackCity(damage); })));
}

void UINationWarShip::takeHit(const nationwar::SiegeFleet& turn) {
    ui::setPercent(m_plate, "progressbar_fleet", turn.percentLeft());
    if (m_type == SHIP_FLEET_TYPE::own) {
        for (size_t index = 0; index < turn.ships.size(); ++index)
            battle.getWarUI()->cityAttackShip(turn.ships[index].shipHurt, index);
    } else if (turn.isSunk()) {
        shipDied();
    }
}

void UINationWarShip::shipDied() {
    constexpr double BLINKING = 0.8, SINKING = 1.6;
    // Off the list first, so later turns and volleys pass it by and its slot is free.
    battle.forgetShip(*this);
    // Must precede the sinking below, which stopActions would otherwise cancel along with the
    // volleys.
    countryWarStop();
    if (m_plate) m_plate->remove();
    ui::setTouchable(m_icon, "", false);
    ui::run(m_icon, "", act::blink(2, BLINKING));
    run(act::sequence(act::wait(SINKING), act::removeSelf()));
}

void UINationWarShip::countryWarStop() {
    stopActions();
    setShipConnonCD(false);
}
