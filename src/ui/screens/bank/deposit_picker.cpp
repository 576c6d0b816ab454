/*
 * Shows the player's bag in an item chooser, one kind of thing per tab, and hands the picked thing
 * to the owner's callback. Opening the chooser or changing its tab sends a request, and the reply
 * fills the list. Nothing is deposited here.
 */
#include "ui/screens/bank/deposit_picker.h"

#include "data/models/reading.h"
#include "net/requests/market.h"
#include "ui/common/dialogs/item_chooser.h"
#include "ui/framework/texts.h"
#include "wire/market.h"

namespace {

// The bank's list has shorter names than others, and does not mark what needs mending.
std::vector<Choice> depositChoices(const wire::GetItemsToSellResult& bag) {
    constexpr int WIDE_CHARACTERS = 20, LETTERS = 37;
    std::vector<Choice> choices = choicesOf(bag);
    for (Choice& choice : choices) {
        choice.name =
            ui::apostrophe(getThingName(choice.thing.kind, choice.thing.id), WIDE_CHARACTERS, LETTERS);
        choice.isDamaged = false;
    }
    return choices;
}

}  // namespace

const ReplyTable<UIBankSafeBox> UIBankSafeBox::replies = {
    on<wire::GetItemsToSellResult>(&UIBankSafeBox::updateView, "TIP_BANK_SELECK_ITEM_FAIL"),
};

UIBankSafeBox::UIBankSafeBox(UIBasicLayer& bank, Picked picked)
    : ScreenPart(bank), m_fnPicked(std::move(picked)) {
    use(replies);
}

void UIBankSafeBox::getFirstResult(bool isAdmin) {
    const ItemChooser chooser = {.title = "TIP_BANK_DEPOSIT_GOODS",
        .warning = isAdmin ? "" : "TIP_BANK_NOT_GUILDADM_BECARE",
        .tabs = {{ThingKind::shipEquipment, "TIP_BANK_CSB_DEPOSIT_ITEM_SHIP_EQUIP_TITLE"},
            {ThingKind::characterEquipment, "TIP_BANK_CSB_DEPOSIT_ITEM_HUMAN_EQUIP_TITLE"},
            {ThingKind::drawing, "TIP_BANK_CSB_DEPOSIT_ITEM_DRAW_TITLE"},
            {ThingKind::item, "TIP_BANK_CSB_DEPOSIT_ITEM_MISC_TITLE"}},
        .tabChosen = [this](int kind) { askFor(kind); }};
    ui::openItemChooser(screen, chooser);
    // The first list is requested by the id of the front tab, so reordering the tabs also changes
    // what is asked for first.
    askFor(chooser.tabs.front().id);
}

void UIBankSafeBox::close() {
    ui::closeItemChooser(screen);
}

void UIBankSafeBox::askFor(int kind) {
    request::getItemsToSell(kind, false, &screen);
}

void UIBankSafeBox::updateView(const wire::GetItemsToSellResult& bag) {
    // The callback outlives this reply, so it shares ownership of converted copies. A choice
    // carries only its index, which must mean the same place in this list as in the bag: both are
    // built from the same reply, and leaving an entry out of one would hand over the wrong thing.
    const auto items = std::make_shared<std::vector<BankItem>>(
        collect(bag.items, bag.n_items, [&](const wire::ToSellItemsDefine& carried) {
            return BankItem::of(carried, ThingKind(bag.itemType));
        }));
    ui::fillItemChooser(screen, depositChoices(bag),
        [this, items](const Choice& picked) { m_fnPicked((*items)[picked.index]); });
}
