/*
 * Leads from the wish for a new build to the request that starts it. ask fetches the drawings,
 * drawingsCame lists them in a chooser, pick asks what the chosen one requires, and
 * requirementsCame opens the dialog whose callback sends the build. Replies can arrive late, so
 * isWanted and picked record what is still awaited, and close clears both.
 */
#include "ui/screens/shipyard/workshop/drawings.h"

#include "data/models/hero.h"
#include "net/requests/shipyard.h"
#include "ui/common/details/good_info.h"
#include "ui/common/dialogs/item_chooser.h"
#include "wire/shipyard.h"

namespace shipyard {

namespace {

enum Filter { AVAILABLE, ALL };

}  // namespace

const ReplyTable<Drawings> Drawings::replies = {
    on<wire::GetDrawingsResult>(&Drawings::drawingsCame, "TIP_DOCK_GET_DRAWING_FAIL"),
    on<wire::GetBuildRequireResult>(&Drawings::requirementsCame),
};

Drawings::Drawings(UIBasicLayer& yard) : ScreenPart(yard) {
    use(replies);
}

void Drawings::ask(ThingKind kind) {
    if (!hero().hasLicence) return UIInform::openConfirmYes(screen, "TIP_EXCHANGE_NOT_LICENSE");
    if (!hero().canUseLicence) return UIInform::openConfirmYes(screen, "TIP_PALACE_LICENSE_DO");
    isWanted = true;
    request::getDrawings(kind == ThingKind::ship ? OF_SHIPS : OF_EQUIPMENT, 0, &screen);
}

void Drawings::close() {
    isWanted = false;
    picked.reset();
    dialog.close();
    ui::closeItemChooser(screen);
}

void Drawings::drawingsCame(const wire::GetDrawingsResult& reply) {
    if (!isWanted) return;
    drawings = drawingsOf(reply);
    ui::closeItemChooser(screen);
    ui::openItemChooser(
        screen, {.title = reply.drawingtype == OF_SHIPS ? "TIP_DOCK_SHIP_DRAWING_TITLE"
                                                        : "TIP_DOCK_EQUIP_DRAWING_TITLE",
                    .subtitle = "TIP_DOCK_SHIP_DRAWING_SUBTITLE",
                    .tabs = {{AVAILABLE, "button_goods", "TIP_DOCK_SHIP_DRAWING_AVAILABLE"},
                        {ALL, "button_ships", "TIP_DOCK_SHIP_DRAWING_ALL"}},
                    .tabChosen = [this](int filter) { updateShipAndEquipDrawing(filter == ALL); },
                    .left = [this] { close(); }});
    updateShipAndEquipDrawing(false);
}

void Drawings::updateShipAndEquipDrawing(bool showsAll) {
    std::vector<Choice> choices;
    for (int i = 0; i < std::ssize(drawings); ++i) {
        const Drawing& drawing = drawings[i];
        if (!showsAll && !drawing.isUsableHere) continue;
        // The index is the place in drawings, not among the filtered choices, because pick looks
        // it up there.
        choices.push_back({.thing = {ThingKind::drawing, drawing.itemId, drawing.amount},
            .index = i,
            .isUnusable = !drawing.isUsableHere});
    }
    ui::fillItemChooser(
        screen, std::move(choices), [this](const Choice& choice) { pick(choice.index); },
        [this](const Choice& choice) { ui::openGoodInfo(screen, ThingKind::drawing, choice.thing.id); });
}

void Drawings::pick(int index) {
    if (index >= std::ssize(drawings)) return;
    // A copy, so that a new list of drawings cannot change the one whose requirements are being
    // asked for.
    picked = drawings[index];
    request::SendGetBuildRequire(int(picked->kind), picked->itemId, &screen);
}

void Drawings::requirementsCame(
    const wire::GetBuildRequireResult& reply, const wire::GetBuildRequire& asked) {
    // A reply to an earlier pick of another item is dropped, or its amounts would be joined to the
    // wrong drawing.
    if (!picked || picked->itemId != asked.item_id) return;
    // The id is copied into the callback because close resets picked before the build is
    // requested. Requirements are asked for by itemId, but the build goes by the player's own
    // drawing.
    dialog.updateShipAndEquipDialog(offerOf(*picked, reply), [this, id = picked->id] {
        close();
        request::buildShip(id, &screen);
    });
}

}  // namespace shipyard
