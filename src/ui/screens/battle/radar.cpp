/*
 * Draws each ship of a battle as a numbered mark on a dial. The marks are made once, at
 * construction, and updateMapPosition() then moves them around whatever centre it is given. They
 * hold bare pointers to the ships, so the battle must keep these alive as long as the radar is in
 * use. If the view has no dial, no marks are made and the updates do nothing.
 */
#include "ui/screens/battle/radar.h"

#include "ui/framework/widgets.h"

namespace {

constexpr float RANGE = DESIGN_SIZE.height, RIM = 0.4f;  // the second as a part of the dial's width

// By ShipRole. A mark that is not bright shows its arrow.
constexpr struct {
    const char *near, *arrow;
    Colour outline;
} LOOKS[] = {
    {"ship/radar_mainship.png", "ship/radar_mainship.png", {0, 0, 0}},
    {"ship/radar_allied.png", "ship/radar_a_allied.png", {0, 0, 0}},
    {"ship/radar_enemy.png", "ship/radar_a_enemy.png", {157, 0, 0}},
};

}  // namespace

Radar::Radar(Widget* view, const NavalBattle& battle) : dial(ui::find(view, "panel_radar/image_radar")) {
    if (dial) onMainUI(battle);
}

void Radar::onMainUI(const NavalBattle& battle) {
    for (const auto& ship : battle.ships()) {
        // The role is the index, so LOOKS must keep the order of ShipRole and have a row for each
        // role in use.
        const auto& look = LOOKS[int(ship->m_nShipRole)];
        const auto sign = make<Button>(look.near, look.arrow, look.arrow);
        // Tags count on from one side to the other, and the remainder starts the second side at 1
        // again: tag MOST_SHIPS_A_SIDE + 1 gives 0 + 1.
        const auto number = make<Text>(std::to_string((ship->info._tag - 1) % MOST_SHIPS_A_SIDE + 1), "", 18);
        sign->setName("mark_" + std::to_string(ship->info._tag));
        sign->setTouchable(false);
        number->setName("lable_flag");
        number->setOutline(look.outline, 2);
        number->setAnchor({0.5, 0.5});
        number->setPosition(sign->size().centre());
        sign->add(number);
        dial->add(sign);
        marks.push_back({ship.get(), sign, number});
    }
}

void Radar::updateMapPosition(Point centre) {
    for (const auto& [ship, sign, number] : marks) {
        // Distance is measured in ranges. A ship at 0.5 is divided by 1 and lands 0.2 of the
        // dial's width from the centre; one at 3 is divided by 3 and stays on the rim at 0.4.
        const Point way = (ship->position() - centre) / RANGE;
        const bool isNear = way.length() <= 1;
        sign->setVisible(!ship->m_bDead);
        sign->setBright(isNear);
        sign->setPosition(
            dial->size().centre() + way / std::max(way.length(), 1.f) * RIM * dial->size().width);
        if (isNear) continue;
        sign->setRotation(-headingOf(way) - 90);
        // The number is a child of the mark, so the opposite turn keeps it upright.
        number->setRotation(-sign->rotation());
    }
}
