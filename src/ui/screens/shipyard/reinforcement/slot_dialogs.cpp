/*
 * Leads from a tapped slot to a request to the server. An empty slot goes straight to the chooser
 * of materials. A full one first gets a dialog that offers a replacement, which continues in the
 * same chooser, or a new roll, which continues with the question of payment. Each step hands the
 * same ChosenSlot to the next, so the prices and materials are those that `openSlot` was given.
 * The answer is not awaited here, since the requests only name the screen that is to hear it.
 */
#include "ui/screens/shipyard/reinforcement/slot_dialogs.h"

#include "net/requests/shipyard.h"
#include "ui/common/details/good_info.h"
#include "ui/common/dialogs/help_button.h"
#include "ui/common/money/gold_payment.h"
#include "ui/common/notices/costs.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/inform.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/shipyard/reinforcement/rows.h"

namespace shipyard {

namespace {

// The file name is also the key by which a view is found and closed, so opening and closing must
// use the same constant.
constexpr const char* CHOOSER = "shipyard/navrelUI_shipyard_workshop_enhance_choose.csb";
constexpr const char* FULL_SLOT = "shipyard/navrelUI_shipyard_workshop_enhance_slot.csb";
constexpr int ONE_MATERIAL = 1, HALF_OPACITY = 127, FULL_OPACITY = 255;

// It has no text for a replacement, because ships and equipment share the one that is named in
// `confirm`.
struct Wording {
    const char *fillTitle, *fill, *replaceTitle, *rerollTitle, *reroll;
};

constexpr Wording OF_SHIPS = {"TIP_DOCK_SHIP_REINFORCE_COST_TITLE", "TIP_DOCK_SHIP_REINFORCE_COST_CONTENT",
    "TIP_DOCK_SHIP_REINFORCE_CHANGE_TITLE", "TIP_DOCK_SHIP_REINFORCE_RESET_TITLE",
    "TIP_DOCK_SHIP_REINFORCE_RESET_CONTENT"};
constexpr Wording OF_EQUIPMENT = {"TIP_DOCK_EQUIP_REINFORCE_COST_TITLE",
    "TIP_DOCK_EQUIP_REINFORCE_COST_CONTENT", "TIP_DOCK_EQUIP_REINFORCE_CHANGE_TITLE",
    "TIP_DOCK_EQUIP_REINFORCE_RESET_TITLE", "TIP_DOCK_EQUIP_REINFORCE_RESET_CONTENT"};

const Wording& wordingOf(const ChosenSlot& chosen) {
    return chosen.thing.kind == ThingKind::ship ? OF_SHIPS : OF_EQUIPMENT;
}

// A ship's slots are counted from 1 by the server, so index 0 is sent as 1. A piece sends no slot
// number; it is named together with its carrier and its place there.
void sendReinforce(UIBasicLayer& screen, const ChosenSlot& chosen, int materialId) {
    const Reinforceable& thing = chosen.thing;
    if (thing.kind == ThingKind::ship)
        request::reinforceShip(thing.id, materialId, chosen.index + 1, ONE_MATERIAL, &screen);
    else
        request::reinforceEquip(
            thing.id, materialId, ONE_MATERIAL, thing.carrierId, thing.placeOnCarrier, &screen);
}

// A ship names the slot by the position of the item id and sends 0 for the other one. With item
// 501 in the first slot the pair is 501, 0; in the second it is 0, 501.
void sendReroll(UIBasicLayer& screen, const ChosenSlot& chosen) {
    const Reinforceable& thing = chosen.thing;
    const int fitted = chosen.slot().itemId;
    if (thing.kind == ThingKind::ship)
        request::rerollShip(
            thing.id, chosen.index == 0 ? fitted : 0, chosen.index == 0 ? 0 : fitted, ONE_MATERIAL, &screen);
    else
        request::rerollEquip(thing.id, fitted, ONE_MATERIAL, thing.carrierId, thing.placeOnCarrier, &screen);
}

// The two lines come from `linesOf`, so a lone loss leaves the first pair of widgets hidden.
void showBonuses(Widget* row, int materialId) {
    constexpr const char* ICONS[] = {"image_weight", "image_sailor"};
    constexpr const char* LABELS[] = {"label_weight_num", "label_sailor_num"};
    const auto lines = linesOf(bonusesOfMaterial(materialId));
    for (size_t i = 0; i < lines.size(); ++i) {
        const std::optional<Bonus>& bonus = lines[i];
        ui::show(row, {ICONS[i], LABELS[i]}, bonus.has_value());
        if (!bonus) continue;
        ui::setIcon(row, ICONS[i], iconOf(bonus->attribute));
        // A gain is put in brackets after a plus, so a text of 3 reads +(3). A loss is shown as
        // its text stands.
        ui::setText(row, LABELS[i], bonus->value < 0 ? bonus->text : "+(" + bonus->text + ")");
        if (bonus->value < 0) ui::setColour(row, LABELS[i], LOSS_COLOUR);
    }
}

// The materials that may go into the slot. It lives in its view.
class MaterialChooser : public Node {
public:
    MaterialChooser(UIBasicLayer& screen, Widget* view, ChosenSlot slot)
        : screen(screen), view(view), chosen(std::move(slot)) {
        // Filling an empty slot costs silver, while replacing what is in it costs gold, shown as a
        // ticket. Picture and price both follow `replaces`, so they cannot disagree.
        ui::setIcon(view, "image_silver",
            replaces() ? "res/Nticket_coin/n_ticket.png" : "res/Nticket_coin/silver.png");
        ui::setMoney(view, "label_silver_num", price());
        ui::show(view, {"label_no_enhance_1", "label_no_enhance_2"}, chosen.materials.empty());
        ui::onTap(view, "button_build", [this] { confirm(); });
        // Nothing is picked at first, so the button starts switched off until `pick` accepts a
        // material.
        offerButton(false);
        ui::fillTable(view, LIST, "panel_captain", chosen.materials,
            [this](Widget* row, const ThingAmount& material) { fillRow(row, material); }, {.gap = 6});
    }

private:
    static constexpr const char* LIST = "listview_captain";

    UIBasicLayer& screen;
    Widget* const view;
    // The chooser's own copy, fixed for its lifetime; a newer list from the server does not change
    // what is offered here.
    const ChosenSlot chosen;
    // Stays 0 until a fitting material is picked, and names only fitting ones after that.
    int pickedId = 0;

    bool replaces() const { return chosen.slot().itemId != 0; }

    int64_t price() const { return replaces() ? chosen.goldsToReplace : chosen.coinsToFill; }

    void fillRow(Widget* row, const ThingAmount& material) {
        constexpr ui::ThingCell CELL = {.icon = "image_item",
            .frame = "button_captain_head",
            .name = "label_name",
            .count = "text_item_num"};
        const int id = material.id;
        ui::setThing(row, CELL, {material.kind, id, material.amount});
        ui::setText(row, CELL.name, nticItemName(getItemName(id)));
        ui::show(row, "image_press", id == pickedId);
        showBonuses(row, id);
        // Concerns ships only, as `isFitFor` holds for all equipment. The material is dimmed but
        // can still be tapped, and `pick` then tells the reason.
        if (!chosen.thing.isFitFor(id))
            for (const RefPtr<Node>& part : row->children()) part->setOpacity(HALF_OPACITY);
        // A tap on the row picks the material, while one on its frame opens the details and picks
        // nothing.
        ui::onTap(row, "", [this, id] { pick(id); });
        ui::onTap(row, CELL.frame, [this, id] { ui::openGoodInfo(screen, ThingKind::item, id); });
    }

    // The button is switched on only together with a fitting pick, so `confirm` finds a real
    // material in pickedId. After an unfit one it is switched off and pickedId is left alone.
    void pick(int materialId) {
        const bool fits = chosen.thing.isFitFor(materialId);
        offerButton(fits);
        if (!fits) return UIInform::openViewAutoClose(screen, "TIP_DOCK_SHIPENHANCE_LIMIT");
        pickedId = materialId;
        // Drawing the rows again moves the mark, because `fillRow` compares each id with pickedId.
        ui::refreshTable(view, LIST);
    }

    // The price picture is dimmed along with the button, but in two ways: the ticket turns grey,
    // while the silver coin becomes half transparent.
    void offerButton(bool isOffered) {
        ui::setActive(view, "button_build", isOffered);
        if (replaces())
            ui::setLook(view, "image_silver", isOffered ? Look::normal : Look::grey);
        else if (Widget* coin = ui::find(view, "image_silver"))
            coin->setOpacity(isOffered ? FULL_OPACITY : HALF_OPACITY);
    }

    void confirm() {
        // Holds copies and not `this`, because the chooser lives in the view that is closed here,
        // before the request is sent.
        const auto yes = [&screen = screen, chosen = chosen, materialId = pickedId] {
            closeIfOpen(screen, CHOOSER);
            sendReinforce(screen, chosen, materialId);
        };
        const Wording& wording = wordingOf(chosen);
        UICommon& popUps = UICommon::openCommonView(screen);
        // Both questions run the same `yes`. They differ in the currency, and the one for a
        // replacement also sets `givesUp`, as the material now in the slot is lost.
        if (replaces())
            ui::flushNConfirmView(popUps,
                {.title = wording.replaceTitle,
                    .text = "TIP_DOCK_REINFORCE_CHANGE_CONTENT",
                    .cost = price(),
                    .yesSound = WORKSHOP_SOUND,
                    .givesUp = true},
                yes);
        else
            ui::flushSilverConfirmView(
                popUps, {wording.fillTitle, wording.fill, price(), WORKSHOP_SOUND}, yes);
    }
};

// The chooser is added to the view as a child, so it lasts as long as the view whose widgets its
// taps use.
void flushSpecialMaterial(UIBasicLayer& screen, const ChosenSlot& chosen) {
    if (Widget* view = openDialog(screen, CHOOSER)) view->add(make<MaterialChooser>(screen, view, chosen));
}

// The icons explain themselves here even for a ship, unlike in a row, since this slot has no tap
// of its own for them to take.
void updateResetAndReplaceDialog(UIBasicLayer& screen, const ChosenSlot& chosen) {
    Widget* view = openDialog(screen, FULL_SLOT);
    showSlot(screen, ui::find(view, "image_enhance_bg"), chosen.slot(), true);
    ui::setText(view, "label_name", getItemName(chosen.slot().itemId));
    ui::onTap(view, "button_reinforce_slot",
        [&screen, id = chosen.slot().itemId] { ui::openGoodInfo(screen, ThingKind::item, id); });
    ui::offerHelp(screen, view, "button_change_info", "TIP_DOCK_CHANGE_REINFORCE_MARK_TITLE",
        "TIP_DOCK_CHANGE_REINFORCE_MARK_CONTENT");
    ui::offerHelp(screen, view, "button_redo_info", "TIP_DOCK_RESET_REINFORCE_MARK_TITLE",
        "TIP_DOCK_RESET_REINFORCE_MARK_CONTENT");
    // Whether the gold suffices is asked before the chooser opens, so that nobody picks a material
    // first and is turned away afterwards. `confirm` relies on this and only asks for consent.
    ui::onTap(view, "button_change", [&screen, chosen] {
        screen.closeView(FULL_SLOT);
        if (ui::canPayGold(screen, chosen.goldsToReplace)) flushSpecialMaterial(screen, chosen);
    });
    // A new roll keeps the same material and so skips the chooser. The request goes out from the
    // callback of the payment question, not from this tap.
    ui::onTap(view, "button_redo", [&screen, chosen] {
        const Wording& wording = wordingOf(chosen);
        screen.closeView(FULL_SLOT);
        ui::askToPayGold(screen, {wording.rerollTitle, wording.reroll, chosen.goldsToReroll, WORKSHOP_SOUND},
            [&screen, chosen] { sendReroll(screen, chosen); });
    });
}

}  // namespace

// Closes both dialogs first, so that a second tap does not stack another one on top. An item id of
// 0 means that the slot is empty.
void openSlot(UIBasicLayer& screen, const ChosenSlot& chosen) {
    closeSlotDialogs(screen);
    if (chosen.slot().itemId == 0)
        flushSpecialMaterial(screen, chosen);
    else
        updateResetAndReplaceDialog(screen, chosen);
}

// Either view may be absent, so this can be called at any time, as the page does when it hides.
void closeSlotDialogs(UIBasicLayer& screen) {
    closeIfOpen(screen, CHOOSER);
    closeIfOpen(screen, FULL_SLOT);
}

}  // namespace shipyard
