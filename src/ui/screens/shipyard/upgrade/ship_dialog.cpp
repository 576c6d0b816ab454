// The upgrade of a ship: the card of the class that it becomes, with the reinforcements that it keeps.
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/number_lists.h"
#include "net/requests/shipyard.h"
#include "ui/common/details/detail_view.h"
#include "ui/common/ships/cabins.h"
#include "ui/common/ships/parts.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/shipyard/fleet/formation.h"
#include "ui/screens/shipyard/upgrade/upgrade_dialog.h"

namespace {

constexpr _E_WINDOWS _UI_SHIPYARD_SHIP_UPGRADE_DIALOG{241};

// Each of the two has a level of its own.
std::string proficienciesOf(const SHIP_RES& ship) {
    // A negative number in either column leaves the whole line empty, even when the other column
    // is filled.
    if (ship.proficiency_need < 0 || ship.extra_proficiency < 0) return "";
    // With no first proficiency the second stands alone and needs no bar before it: 0 and 12 give
    // just the text for 12, at extra_proficiency_lv.
    if (ship.proficiency_need == 0)
        return proficiencyText({ship.extra_proficiency}, ship.extra_proficiency_lv, ui::phrase);
    // Takes the place of ui::phrase in the second call. It ignores the key that it is asked for
    // and answers with the bar, which sets the second proficiency off from the first.
    const TextSource separator = [](std::string_view) { return std::string(" | "); };
    // The level that goes with proficiency_need is read from the rarity column; extra_proficiency
    // has a column of its own for it.
    return proficiencyText({ship.proficiency_need}, ship.rarity, ui::phrase) +
           proficiencyText({ship.extra_proficiency}, ship.extra_proficiency_lv, separator);
}

class UIShipyardShipUpgradeDialog : public UpgradeDialog {
public:
    explicit UIShipyardShipUpgradeDialog(const ShipDefineData& ship = {}, Ordered ordered = nullptr)
        : UpgradeDialog({"IDS_SHIP_UP", "image_ship_info_bg"}, std::move(ordered)), ship(ship) {}

private:
    static const ButtonTable<UIShipyardShipUpgradeDialog> buttons;

    const ShipDefineData ship;

    // Looks the row up on each call, because m_becomes changes from 0 to the new class when the
    // requirements come.
    const SHIP_RES& nextClass() const { return tables().m_ships[m_becomes]; }

    // The sid is the class of the ship, which is what the requirements depend on. The order that
    // the list sends later names the single ship by its id.
    void askForRequirements() override { request::SendGetShipUpgradeRequire(ship.sid, wished(this)); }

    // The base class registers the upgrade and close buttons and sends the request, so its
    // OnShow() must run too. In this class the name `buttons` means the table below, which hides
    // the base's private one.
    void OnShow() override {
        UpgradeDialog::OnShow();
        use(buttons);
    }

    bool showCard(Widget* card) override {
        const SHIP_RES& next = nextClass();
        ui::setThing(card, {.icon = "image_ship", .frame = "image_draw_bg_1", .name = "label_ship_name"},
            {ThingKind::ship, next.id});
        // The labels are shared with other cards and their names can mislead: label_sailors_num_0
        // holds hp_max and label_atk_num holds armor_num. The cargo is shown in hundreds and, as
        // the pair holds an int, without the rest: 12550 becomes 125.
        const std::pair<const char*, int> figures[] = {{"label_sailors_num_0", next.hp_max},
            {"label_sailors_num", next.crew_max}, {"label_ship_weight_num_1", next.cargo_size / 100},
            {"label_ship_supply_num_1", next.supply_max}, {"label_atk_num", next.armor_num},
            {"label_defnum", next.defense}, {"label_speed_num", next.speed},
            {"label_steering_num", next.steer_speed}};
        for (const auto& [label, value] : figures) ui::setNumber(card, label, value);
        showRequiredLevel(card, next.require_level);
        ui::setText(card, "label_require_bluep", proficienciesOf(next));

        // A ship keeps up to two enhancements in one string, each with an option id of its own.
        // They are shown in the slots of the next class, to let the player see what carries over.
        const auto [first, second] = get_ship_enhance_value_array_from_string(ship.optionalValue);
        DetailView(card).showEnhancements(
            next.enchant_slots, std::array{enhancementSlot(ship.optionId1, first, Attribute::defence),
                                    enhancementSlot(ship.optionId2, second, Attribute::defence)});
        return next.id != 0;
    }

    const char* warning() const override {
        // Proficiency goes first, so a hero who lacks both it and the level is asked about the
        // proficiency alone.
        if (!isProficientFor(nextClass())) return "IDS_CONFIRM_SHIP";
        return hero().expLevel() < nextClass().require_level ? "IDS_CONFIRM_SHIP_LEVEL" : nullptr;
    }

    void showParts() { ui::flushShipPartsView(*this, {nextClass().id}); }

    void showCabins() { ui::flushShipCabinsView(*this, nextClass().id); }
};

// As a static member the table may name the private methods, which a table at namespace scope
// could not.
const ButtonTable<UIShipyardShipUpgradeDialog> UIShipyardShipUpgradeDialog::buttons = {
    {"button_ship_parts", &UIShipyardShipUpgradeDialog::showParts},
    {"button_ship_Cabins", &UIShipyardShipUpgradeDialog::showCabins},
};

const Window<UIShipyardShipUpgradeDialog> window(_UI_SHIPYARD_SHIP_UPGRADE_DIALOG);

}  // namespace

void openShipUpgrade(const ShipDefineData& ship, UpgradeDialog::Ordered ordered) {
    UIManager::OpenUI(
        _UI_SHIPYARD_SHIP_UPGRADE_DIALOG, make<UIShipyardShipUpgradeDialog>(ship, std::move(ordered)));
}
