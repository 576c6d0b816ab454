/*
 * Draws the safe box as a grid and turns taps on it into transfers or the purchase of a slot. Each
 * slot widget is named after its state and tagged with its index: the name leads a tap to its
 * method through the button table, and the tag leads openSlot back to the thing. Taking, giving
 * and depositing are left to m_transfers, which gets a callback that redraws the grid. The account
 * is shared by reference, so each redraw reads its present state.
 */
#include "ui/screens/bank/safe_page.h"

#include "net/reply.h"
#include "net/requests/bank.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "ui/screens/bank/cost_question.h"
#include "ui/screens/bank/item_views.h"
#include "wire/bank.h"

namespace bank {

namespace {

constexpr const char* SAFE_VIEW = "bank/navrelUI_bank_safe.csb";
constexpr const char* SLOT_VIEW = "bank/navrelUI_bank_safe_slot.csb";

// By SafeItems::Slot. A slot takes the name of what it is, and so finds its row among the buttons.
constexpr struct {
    // The enum's number is the index, so both must keep the same order: Slot::empty is 1 and gives
    // button_item_nothing with image_add.
    const char *name, *picture;
} SLOT_LOOKS[] = {
    {"button_item_bg", "image_item_bg"},
    {"button_item_nothing", "image_add"},
    {"button_item_lock_light", "image_lock_light"},
    {"button_item_lock_un", "image_lock"},
};

constexpr ui::ThingCell STORED_THING = {.icon = "image_item",
    .frame = "image_item_bg",
    .name = "label_item_name",
    .count = "text_item_num",
    .lightName = true};

}  // namespace

// button_item_lock_un has no row here, so slots beyond the next one for sale lead to no method.
const ButtonTable<SafePage> SafePage::buttons = {
    {"button_item_bg", &SafePage::openSlot},
    {"button_item_nothing", &SafePage::pickDeposit},
    {"button_goodsafe_deposit", &SafePage::pickDeposit},
    {"button_item_lock_light", &SafePage::askToExpand},
    {"button_add_slot", &SafePage::askToExpand},
};

const ReplyTable<SafePage> SafePage::replies = {
    on<wire::ExpandBankResult>(&SafePage::expanded, &SafePage::expansionRefused),
};

SafePage::SafePage(UIBasicLayer& bank, BankAccount& account, MemberPicker& members)
    : ScreenPart(bank), account(account), m_transfers(bank, account, members, [this] { updateItemView(); }) {
    use(buttons, replies);
}

void SafePage::open() {
    // The view has to be open first, as updateItemView fetches its root to fill it.
    screen.openView(SAFE_VIEW);
    updateItemView();
}

void SafePage::close() {
    screen.closeView(SAFE_VIEW);
}

void SafePage::updateItemView() {
    Widget* view = screen.getViewRoot(SAFE_VIEW);
    ui::setFraction(view, "label_safe_slot_num", std::ssize(account.safe.items), account.safe.maxItemNum);
    ui::fillTable(view, "listview_house", "button_slot", account.safe.slotsShown(),
        [this](Widget* slot, int index) { itemInfoForItemView(slot, index); },
        {.columns = SafeItems::SLOTS_IN_ROW, .gap = 3, .bar = "image_pulldown_item"});
}

void SafePage::itemInfoForItemView(Widget* slot, int index) {
    const SafeItems::Slot kind = account.safe.slotAt(index);
    slot->setName(SLOT_LOOKS[int(kind)].name);
    slot->setTag(index);
    ui::show(slot, SLOT_LOOKS[int(kind)].picture);
    // Only this kind guarantees that the index lies within items; for the others the access would
    // run past the end.
    if (kind == SafeItems::Slot::item) ui::setThing(slot, STORED_THING, shownAs(account.safe.items[index]));
}

void SafePage::openSlot(Widget& slot) {
    // The shared box can have shrunk since the slot was drawn. A negative tag turns into a huge
    // size_t and is turned away as well.
    if (size_t(slot.tag()) >= account.safe.items.size()) return;
    // A copy, because the taps below run later, when the vector may have changed.
    const BankItem item = account.safe.items[slot.tag()];
    Widget* card = screen.openView(SLOT_VIEW);
    ui::setThing(card, STORED_THING, shownAs(item));
    ui::shrinkToWidth(card, STORED_THING.name);
    ui::onTap(card, STORED_THING.frame, [this, item] { showDetails(screen, item); });
    ui::onTap(card, "button_close", [this] { screen.closeView(SLOT_VIEW); });
    for (const auto& [button, transfer] :
        {std::pair{"button_take_0", &ItemTransfers::take}, {"button_give", &ItemTransfers::give}}) {
        // The init capture gives each button its own pointer to the method, as the loop's binding
        // is gone when the tap comes.
        ui::onTap(card, button, [this, item, transfer = transfer] {
            screen.closeView(SLOT_VIEW);
            (m_transfers.*transfer)(item);
        });
    }

    Widget* take = ui::find(card, "button_take_0");
    // Both buttons stay only in a guild's account whose items the player may take. Otherwise
    // giving is hidden and taking moves to the middle, dimmed if the right is lacking.
    if (!take || (!account.isPersonal && account.mayTakeItems)) return;
    ui::hide(card, "button_give");
    ui::setBright(take, "", account.mayTakeItems);
    take->setX(take->parent()->size().width / 2);
}

void SafePage::askToExpand() {
    // This holds for a personal account too, so isAdmin must be set there before a slot can be
    // bought.
    if (!account.isAdmin) return UIInform::openConfirmYes(screen, "TIP_GUILD_NOT_ACCESS");
    const CostQuestion question = {.title = "TIP_BANK_EXPAND_TITLE",
        .text = "TIP_BANK_EXPAND_DESC",
        .cost = account.safe.expansionPrice(account.isPersonal),
        .inPremiumCurrency = true};
    // The request says which account is meant but not the price that was shown.
    askAboutCost(
        screen, question, "button_yes", [this] { request::expandBank(account.isPersonal, &screen); });
}

void SafePage::expanded(const wire::ExpandBankResult& reply, const wire::ExpandBank& asked) {
    audio().vplayButtonEffect(Sound::coins);
    // The capacity is taken from the reply, not counted up by one. The account must recognise the
    // request as its own, or one box would get the size of another.
    if (account.isMeantBy(asked.isPersonal)) account.safe.maxItemNum = reply.bankCapacity;
    updateItemView();
}

void SafePage::expansionRefused(int code) {
    constexpr int TOO_LITTLE_GOLD = 4;
    if (!isRefusal(code)) return;
    // This code gets its own pop-up, so it is picked out before the general notice.
    if (code == TOO_LITTLE_GOLD)
        return UIInform::openSilverNotEnoughYesOrNo("TIP_BANK_INSURANCE_N_NOT_ENOUGH");
    audio().vplayButtonEffect(Sound::click);
    UIInform::openConfirmYes(screen, "TIP_BANK_EXPAND_BOX_FAIL");
}

}  // namespace bank
