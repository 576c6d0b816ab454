/*
 * Works out the state of each ship after a fight and fills the slots of the fleet page with it.
 * fleetAfter turns the server's two lists, survivors and lost ships, into one vector ordered by
 * position; showFleetAfterFight matches the page's slots against it, and showSlot draws one ship.
 * The end of the fight outweighs the ship's own state: after a defeat each ship is drawn as sunk,
 * with empty bars.
 */
#include "ui/common/fight/fleet_page.h"

#include <algorithm>

#include "data/legacy/shop_data.h"
#include "data/static/catalogue/language_pictures.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "wire/battle.h"

namespace {

constexpr int GOODS_LOST_IN_VICTORY = 5, GOODS_LOST_OTHERWISE = 10;  // percent

void showSlot(Widget* slot, int number, const ShipAfterFight& ship, FightEnd end) {
    const bool isLost = end == FightEnd::lost;
    ui::setThing(slot, {.icon = "image_ship", .frame = "image_ship_bg", .backing = "image_item_bg_lv"},
        {ThingKind::ship, ship.sid});
    ui::setIcon(slot, "image_num", getPositionIconPath(number));
    ui::setLook(slot, "image_ship", isLost ? Look::grey : Look::normal);
    ui::show(slot, "image_dead", isLost);
    ui::show(slot, {"image_durable", "image_div_4"}, ship.lostMaxHp != 0 && !isLost);
    ui::show(slot, "Image_17", ship.isWorn && !isLost);
    ui::setPercent(slot, "progressbar_durable", isLost ? 0 : ship.hpPercent);
    ui::setPercent(slot, "progressbar_sailor", isLost ? 0 : ship.sailorPercent);
    ui::setText(slot, "text_max", "MAX");
    // Widened first, so that the minus sign cannot overflow an int.
    ui::setNumber(slot, "label_ship_durable_num_2", -int64_t{ship.lostMaxHp});
    const char* fate = isLost           ? "TIP_FIGHT_SHIP_SINK"
                       : ship.lostGoods ? "TIP_FIGHT_LOST_GOODS"
                                        : "TIP_FIGHT_NOT_LOST_GOODS";
    // The number put into the phrase is 5 after a victory and 10 after any other end.
    ui::setPhrase(slot, "label_sailors_num", fate,
        {{"[num]", end == FightEnd::won ? GOODS_LOST_IN_VICTORY : GOODS_LOST_OTHERWISE}});
}

}  // namespace

std::vector<ShipAfterFight> ui::fleetAfter(const wire::EndFightResult& result) {
    std::vector<ShipAfterFight> fleet;
    // Positions count from 0, and one outside the side's limit is dropped. The vector grows only
    // as far as needed: ships at 0 and 2 give three entries, the middle one a gap with sid 0.
    const auto put = [&](int position, const ShipAfterFight& ship) {
        if (position < 0 || position >= MOST_SHIPS_A_SIDE) return;
        if (position >= std::ssize(fleet)) fleet.resize(position + 1);
        fleet[position] = ship;
    };
    for (const wire::SurvivedShipdetails& ship : wire::list(result.survivedShips, result.n_survivedShips))
        put(ship.position,
            {ship.sid, percentOf(ship.hp, ship.maxHp), percentOf(ship.sailorNum, ship.maxSailorNum)});
    // Lost ships come second, so one would replace a survivor at the same position. Their
    // percentages stay 0, which leaves both bars empty.
    for (const wire::SunkShipDetails& ship : wire::list(result.lostShips, result.n_lostShips))
        put(ship.position,
            {.sid = ship.sid, .lostMaxHp = ship.lostMaxHP, .isWorn = ship.lostMaxHP != 0, .lostGoods = true});
    return fleet;
}

std::string ui::fightTitlePicture(FightEnd end, bool isRobbery) {
    // This order must match the rows of both picture tables, since the place found here is used as
    // the row: fled gives 2.
    constexpr FightEnd ORDER[] = {FightEnd::won, FightEnd::timeUp, FightEnd::fled, FightEnd::lost};
    const FightEnd* found = std::ranges::find(ORDER, end);
    if (found == std::end(ORDER)) return "";
    return (isRobbery ? ROB_TITLES : RESULT_TITLES)[found - ORDER][tables().m_languageKind];
}

void ui::showFleetAfterFight(Widget* page, const std::vector<ShipAfterFight>& fleet, FightEnd end) {
    setIcon(page, "image_title_victory", fightTitlePicture(end));
    constexpr float GAP = 12;
    std::vector<Widget*> taken;
    for (int number = 1; number <= MOST_SHIPS_A_SIDE; ++number) {
        Widget* slot = find(page, "image_ship_bg_" + std::to_string(number));
        // Slots count from 1 and the fleet from 0. Gaps and slots past the fleet's end are hidden
        // and kept out of `taken`, so only ships that are shown get lined up.
        const bool isTaken = number <= std::ssize(fleet) && fleet[number - 1].sid != 0;
        show(slot, "", isTaken);
        if (!slot || !isTaken) continue;
        showSlot(slot, number, fleet[number - 1], end);
        taken.push_back(slot);
    }
    standInTheMiddle(taken, GAP);
}
