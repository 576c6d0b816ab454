// The upgrade of a piece of equipment: the card of the item that it becomes, with the enhancement it keeps.
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/number_lists.h"
#include "net/requests/shipyard.h"
#include "ui/common/details/detail_view.h"
#include "ui/common/details/equipment_facts.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/shipyard/upgrade/upgrade_dialog.h"

namespace {

// The order of the result is the order of the lines on the card: a sail shows speed on the first
// and steering on the second. A kind that the switch does not name gives an empty list, and
// showAttributes() then hides both lines.
std::vector<Attribute> attributesOf(EquipmentKind kind) {
    switch (kind) {
        case EquipmentKind::figurehead:
        case EquipmentKind::bowGun:
        case EquipmentKind::cannon: return {Attribute::attack};
        case EquipmentKind::sail: return {Attribute::speed, Attribute::steering};
        case EquipmentKind::armour: return {Attribute::defence};
    }
    return {};
}

// The places are counted among the values above 0, so an item's row has a 1 in those that it leaves unused
// before its own.
void showAttributes(Widget* card, const ITEM_RES& item) {
    // The widget names belong to the lines and not to what they show. Armour has its defence on
    // the first line, in label_atk_num, so the icon has to be set along with the number.
    constexpr struct {
        const char *row, *icon, *label;
    } LINES[] = {{"image_property_1", "image_atk", "label_atk_num"},
        {"image_property_2", "image_def", "label_defnum"}};

    const std::vector<Attribute> shown = attributesOf(EquipmentKind(item.sub_type));
    const std::vector<int> values = positiveNumbers(item.property2);
    for (size_t line = 0; line < std::size(LINES); ++line) {
        ui::show(card, LINES[line].row, line < shown.size());
        if (line >= shown.size()) continue;
        // The value of the Attribute is the index among the positive numbers of property2. An
        // attribute at index 3 needs at least four of them; a shorter row shows 0 and is not read
        // past its end.
        const auto place = size_t(shown[line]);
        ui::setIcon(card, LINES[line].icon, iconOf(shown[line]));
        ui::setNumber(card, LINES[line].label, place < values.size() ? values[place] : 0);
    }
}

class UIShipyardEquipUpgradeDalog : public UpgradeDialog {
public:
    explicit UIShipyardEquipUpgradeDalog(const OwnGear& piece = {}, Ordered ordered = nullptr)
        : UpgradeDialog({"IDS_SHIP_EQUIP_UP", "image_equip_info_bg"}, std::move(ordered)), piece(piece) {}

private:
    const OwnGear piece;

    // m_becomes is 0 until the requirements have come. The base class calls showCard() and
    // warning() after that, so both see the row of the new item.
    const ITEM_RES& nextItem() const { return tables().m_items[m_becomes]; }

    // Sends the item's table id. The uniqueId, which tells this piece from others of its sort, is
    // used by the list when it places the order.
    void askForRequirements() override {
        request::SendGetShipEquipUpgradeRequire(piece.itemId, wished(this));
    }

    bool showCard(Widget* card) override {
        const ITEM_RES& next = nextItem();
        ui::setThing(card, {.icon = "image_ship", .frame = "image_draw_bg_1", .name = "label_ship_name"},
            {ThingKind::shipEquipment, next.id});
        ui::setFraction(card, "label_sailors_num_0", next.max_durability, next.max_durability);
        showRequiredLevel(card, next.required_lv);
        showAttributes(card, next);
        // The enhancement comes from the piece as it is now, the slots from the item that it
        // becomes. A piece has one enhancement, so the first of the parsed values is enough.
        const auto values = get_ship_enhance_value_array_from_string(piece.enhancement);
        DetailView(card).showEnhancements(next.property3,
            std::array{enhancementSlot(piece.enhancementId, values.front(), Attribute::attack)});
        // A row with id 0 counts as unknown: the base class then hides the card and keeps the
        // button dim, whatever the player has.
        return next.id != 0;
    }

    // A warning does not forbid the upgrade, it becomes a question before the order. A hero of
    // level 30 gets none for an item that requires 30.
    const char* warning() const override {
        return hero().expLevel() < nextItem().required_lv ? "IDS_CONFIRM_EQUIPMENT_LEVEL" : nullptr;
    }
};

const Window<UIShipyardEquipUpgradeDalog> window(_UI_SHIPYARD_ENHANCE_UPGRADE_DIALOG);

}  // namespace

void openGearUpgrade(const OwnGear& piece, UpgradeDialog::Ordered ordered) {
    UIManager::OpenUI(
        _UI_SHIPYARD_ENHANCE_UPGRADE_DIALOG, make<UIShipyardEquipUpgradeDalog>(piece, std::move(ordered)));
}
