/*
 * Turns a reply into a flat sequence of titles and rows, which the list can draw without knowing
 * the categories. The reply's itemType decides which array is read; ships and equipment are first
 * sorted into groups, while the other categories keep the reply's order. Each thing keeps its
 * index in the reply's array, because grouping loses that position and the details need it to find
 * the full record.
 */
#include "ui/screens/character/bag/contents.h"

#include <map>

#include "data/legacy/shop_data.h"
#include "ui/common/ships/broken_equipment.h"
#include "wire/items.h"
#include "wire/shared.h"

namespace {

using Kind = BagLine::Kind;
using Icon = BagLine::Icon;
using Things = std::vector<BagThing>;

struct Lines : std::vector<BagLine> {
    void title(const char* key, Icon icon = Icon::none) { push_back({Kind::title, ui::phrase(key), icon}); }

    void rows(const Things& things, Kind kind = Kind::slots) {
        const size_t width = kind == Kind::berths ? BagLine::BERTHS : BagLine::SLOTS;
        for (size_t index = 0; index < things.size(); ++index) {
            // Starts a new line whenever the last one is full: ten things in slots make a line of
            // eight and one of two. With no things no line is added, so a row is never empty.
            if (index % width == 0) push_back({kind});
            back().things.push_back(things[index]);
        }
    }
};

Things thingsOf(auto** records, size_t count, auto describe) {
    Things things;
    for (const auto& record : wire::list(records, count)) {
        things.push_back(describe(record));
        // Set here for every record, so the describing function needn't fill it in.
        things.back().index = int(things.size()) - 1;
    }
    return things;
}

void addShips(Lines& lines, const wire::GetPersonalItemResult& bag) {
    constexpr int CAPTURED = -10, DOCKED = -1;  // positions
    Things fleet, prizes;
    // The map sorts the docks by city id, so their order doesn't depend on that of the ships in
    // the reply.
    std::map<int, Things> docks;  // by city
    int index = 0;
    for (const wire::ShipDefine& ship : wire::list(bag.ships, bag.n_ships)) {
        // Any position other than these two puts the ship in the fleet.
        Things& group = ship.position == CAPTURED ? prizes
                        : ship.position == DOCKED ? docks[ship.city_id]
                                                  : fleet;
        // The index counts through all the ships and not within the group. If the third ship of
        // the reply is the first prize, its index is 2.
        group.push_back(
            {{ThingKind::ship, ship.sid, 1, ship.optionId1 > 0 || ship.optionId2 > 0}, ship.id, index++});
    }
    const auto addAfloat = [&](const char* key, const Things& ships) {
        if (!ships.empty()) lines.title(key);
        lines.rows(ships, Kind::berths);
    };
    // The general title appears once either way: at the top when there is no fleet, and otherwise
    // below the fleet and the prizes, just before the docks.
    if (fleet.empty()) lines.title("TIP_CENTER_ITEM_SHIP");
    addAfloat("TIP_CENTER_ITEM_FLEET_SHIP_TITLE", fleet);
    addAfloat("TIP_CENTER_ITEM_CATCH_SHIP_TITLE", prizes);
    if (!fleet.empty()) lines.title("TIP_CENTER_ITEM_SHIP");
    for (const auto& [cityId, ships] : docks) {
        lines.push_back({Kind::dockTitle, ui::fill(ui::phrase("TIP_CENTER_ITEM_DCOK_SHIP_TITLE"),
                                              {{"[city]", tables().m_cities[cityId].name}})});
        // Docked ships use the default rows of eight, unlike those afloat, which stand five to a
        // line.
        lines.rows(ships);
    }
}

Things piecesOf(const wire::GetPersonalItemResult& bag) {
    const auto kind = ThingKind(bag.itemType);
    // Plain items come in the same array as equipment, but for them wear and an amount of 0 mean
    // nothing.
    const bool isEquipment = kind != ThingKind::item;
    return thingsOf(bag.equipments, bag.n_equipments, [=](const wire::EquipmentDefine& piece) {
        const bool isBroken = isEquipment && Durability{piece.durable, piece.maxDurable}.isBroken();
        return BagThing{.thing = {kind, piece.equipmentId, piece.amount, piece.optionalId > 0, isBroken},
            .uniqueId = piece.uniqueId,
            .isWorn = isEquipment && piece.amount == 0};
    });
}

void addEquipment(Lines& lines, const wire::GetPersonalItemResult& bag) {
    Things worn, spare;
    for (const BagThing& piece : piecesOf(bag)) (piece.isWorn ? worn : spare).push_back(piece);
    if (!worn.empty()) lines.title("TIP_PLAYERCENTER_EQUIP_HAVE_ON");
    lines.rows(worn);
    // Left out only if every piece is worn. With no pieces at all this title stands alone, so the
    // list isn't blank.
    if (!spare.empty() || worn.empty()) lines.title("TIP_BAG", Icon::bag);
    lines.rows(spare);
}

}  // namespace

std::vector<BagLine> bagLines(const wire::GetPersonalItemResult& bag) {
    const auto kind = ThingKind(bag.itemType);
    Lines lines;
    switch (kind) {
        case ThingKind::goods:
            lines.title("TIP_CABIN", Icon::hold);
            lines.rows(thingsOf(bag.goods, bag.n_goods, [=](const wire::HatchItemsDefine& goods) {
                // Goods have no separate unique id here, so the goods id serves as both.
                return BagThing{{kind, goods.goodsId, goods.amount}, goods.goodsId};
            }));
            break;
        case ThingKind::ship: addShips(lines, bag); break;
        case ThingKind::shipEquipment:
        case ThingKind::characterEquipment: addEquipment(lines, bag); break;
        case ThingKind::item:
            lines.title("TIP_BAG", Icon::bag);
            lines.rows(piecesOf(bag));
            break;
        case ThingKind::drawing:
            lines.title("TIP_BAG", Icon::bag);
            lines.rows(thingsOf(bag.drawings, bag.n_drawings, [=](const wire::DrawingItemsDefine& plan) {
                return BagThing{{kind, plan.iid, plan.amount}, plan.uniqueId};
            }));
            break;
        case ThingKind::special:
            lines.rows(thingsOf(bag.specials, bag.n_specials, [=](const wire::SpecialItemsDefine& special) {
                // The unique id stays 0; this category offers no dropping or dismantling that
                // would need it.
                return BagThing{{kind, special.itemId, special.amount}};
            }));
            break;
    }
    return lines;
}
