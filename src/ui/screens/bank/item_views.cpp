/*
 * Turns a thing of the box into what the widgets draw, opens its details, and asks for a quantity.
 * Ship equipment takes a path of its own, because its pop-up needs the figures of the single
 * piece, while the other kinds need only a kind and an id. The quantity dialog ties these
 * together: it shows the thing, opens the details from its picture, and hands on a copy with the
 * chosen number.
 */
#include "ui/screens/bank/item_views.h"

#include "ui/common/details/equipment.h"
#include "ui/common/details/good_info.h"
#include "ui/common/ships/broken_equipment.h"
#include "ui/framework/quantity_slider.h"
#include "wire/items.h"

namespace bank {

ui::ShownThing shownAs(const BankItem& item) {
    const bool isGear = item.itemType == ThingKind::shipEquipment;
    return {item.itemType, item.iid, item.num, isGear && item.optional_item >= 1,
        isGear && Durability{item.durability, item.max_durability}.isBroken()};
}

void showDetails(Node& owner, const BankItem& item) {
    if (item.itemType != ThingKind::shipEquipment) return showDetails(owner, item.itemType, item.iid);
    // The message keeps a bare pointer into this copy, so the string must stay alive and unchanged
    // until flushEquipsDetail returns.
    std::string enhancement = item.optional_value;
    auto piece = wire::fresh<wire::EquipmentDefine>();
    piece.equipmentId = item.iid;
    piece.attack = item.attack;
    piece.defense = item.defense;
    piece.durable = item.durability;
    piece.maxDurable = item.max_durability;
    piece.speed = item.speed;
    piece.steer_speed = item.steer_speed;
    piece.optionalNum = item.optional_num;
    piece.optionalId = item.optional_item;
    piece.optionalvalue = enhancement.data();
    ui::flushEquipsDetail(owner, &piece, item.iid);
}

// Clothes and arms are shown like any other item here.
void showDetails(Node& owner, ThingKind kind, int id) {
    ui::openGoodInfo(owner, kind == ThingKind::characterEquipment ? ThingKind::item : kind, id);
}

void updateItemSelect(
    Node& owner, const char* title, const BankItem& item, std::function<void(const BankItem&)> chosen) {
    // The lambdas hold the item by value, as a tap can come long after the caller's reference has
    // gone.
    Widget* dialog = ui::askQuantity(owner, {title, shownAs(item)}, [item, chosen](int count) {
        BankItem part = item;
        part.num = count;
        chosen(part);
    });
    ui::onTap(dialog, "image_item_bg", [dialog, item] { showDetails(*dialog->parent(), item); });
}

}  // namespace bank
