/*
 * Takes things into the account's safe box and out of it, to the player or to a guild member. Each
 * way runs through a chain of dialogs, from the choice of a thing to its number and a yes, and the
 * request is sent at the end of it. The box held by the shared BankAccount is changed only when
 * the reply arrives, and m_changed then tells the owner.
 */
#include "ui/screens/bank/item_transfers.h"

#include "net/reply.h"
#include "net/requests/bank.h"
#include "ui/screens/bank/item_views.h"
#include "wire/bank.h"

namespace bank {

const ReplyTable<ItemTransfers> ItemTransfers::replies = {
    onDone<wire::DepositItemResult>(&ItemTransfers::deposited, &ItemTransfers::depositRefused),
    on<wire::WithdrawItemResult>(&ItemTransfers::withdrawn, &ItemTransfers::withdrawalRefused),
};

ItemTransfers::ItemTransfers(
    UIBasicLayer& bank, BankAccount& account, MemberPicker& members, std::function<void()> changed)
    : ScreenPart(bank),
      account(account),
      members(members),
      m_changed(std::move(changed)),
      m_pSafeBox(bank, std::bind_front(&ItemTransfers::depositItem, this)) {
    use(replies);
}

void ItemTransfers::pickDeposit() {
    if (account.safe.isFull()) return UIInform::openConfirmYes(screen, "TIP_BANK_CAPTAIN_FULL");
    m_pSafeBox.getFirstResult(account.isAdmin);
}

void ItemTransfers::depositItem(const BankItem& carried) {
    // The item handed to the inner callback is the one from the number dialog, so its num is what
    // gets sent. It is captured by value, as the yes comes after this call has returned.
    updateItemSelect(screen, "TIP_BANK_DEPOSIT_TITLE", carried, [this](const BankItem& item) {
        UIInform::openConfirmYesOrNO(
            screen, {"TIP_BANK_SAFEINFO_TITLE", "TIP_BANK_DEPOSIT_ITEM_SURE"}, [this, item] {
                request::depositItem(item.characterItemId, item.iid, int(item.itemType), item.num,
                    account.isPersonal, &screen);
            });
    });
}

void ItemTransfers::askHowManyToTake(const BankItem& stored, std::function<void(const BankItem&)> chosen) {
    // Taking and giving share this check, so the right to take things out covers gifts too.
    if (!account.mayTakeItems) return UIInform::openConfirmYes(screen, "TIP_BANK_CANNOT_TAKE_GOODS");
    updateItemSelect(screen, "TIP_BANK_TAKE_TITLE", stored, std::move(chosen));
}

void ItemTransfers::take(const BankItem& stored) {
    askHowManyToTake(stored, [this](const BankItem& item) {
        UIInform::openConfirmYesOrNO(screen, {"TIP_TAKEITEM_BANK_TITLE", "TIP_TAKEITEM_BANK_DESC"},
            [this, item] { withdrawItem(item, {}); });
    });
}

void ItemTransfers::give(const BankItem& stored) {
    askHowManyToTake(stored, [this](const BankItem& item) {
        members.open(std::bind_front(&ItemTransfers::askAboutGift, this, item));
    });
}

void ItemTransfers::askAboutGift(const BankItem& item, const Member& receiver) {
    const Question question = {
        "TIP_GUILD_SEND_SURE_ITEM_TITLE", "TIP_GUILD_SEND_SURE_ITEM_CONTENT", receiver.name};
    UIInform::openConfirmYesOrNO(screen, question, [this, item, receiver] {
        // Nothing here closes the picker before the yes. The receiver is captured by value and so
        // does not depend on the picker that is closed here.
        members.close();
        withdrawItem(item, receiver);
    });
}

void ItemTransfers::withdrawItem(const BankItem& item, const Member& receiver) {
    // The thing and the name are kept before sending, because withdrawn needs them to update the
    // box and to name the receiver. They describe one withdrawal at a time.
    m_pItemChoice = item;
    m_sTargetName = receiver.name;
    request::withdrawItem(
        item.characterItemId, int(item.itemType), item.num, account.isPersonal, receiver.cid, &screen);
}

// A reply need not describe the thing. Then only the server knows what the box holds.
void ItemTransfers::deposited(const wire::DepositItemResult& reply, const wire::DepositItem& asked) {
    m_pSafeBox.close();
    if (!account.isMeantBy(asked.isPersonal)) return;
    // Without a description the whole account is requested again, and nothing is inserted here.
    if (!reply.depositItem) return request::getBankInfo(account.isPersonal, &screen);
    BankItem item = BankItem::of(*reply.depositItem);
    // The kind and the id come from the reply itself and overwrite what the conversion has set.
    // Both must be in place before the item is inserted.
    item.itemType = ThingKind(reply.type);
    item.characterItemId = reply.id;
    account.safe.inserItem_vector(item);
    m_changed();
}

void ItemTransfers::depositRefused(int code) {
    constexpr int GUILD_LIMIT = 1;
    if (!isRefusal(code)) return;
    UIInform::openConfirmYes(
        screen, code == GUILD_LIMIT ? "TIP_BANK_DEPOSIT_GUILD_LIMIT" : "TIP_BANK_DEPOSIT_ITEM_FAIL");
}

void ItemTransfers::withdrawn(const wire::WithdrawItemResult&, const wire::WithdrawItem& asked) {
    // The thing leaves the list only if the request was meant for the account held now.
    if (account.isMeantBy(asked.isPersonal)) account.safe.deleteItem_vector(m_pItemChoice);
    m_changed();
    if (asked.has_target_cid)
        UIInform::openViewAutoClose(screen, "TIP_GUILD_SEND_SUCCEED_ITEM", {.player = m_sTargetName});
}

void ItemTransfers::withdrawalRefused(int code, const wire::WithdrawItem& asked) {
    constexpr int BAG_FULL = 25;
    if (!isRefusal(code)) return;
    // A full bag has its own message, for gifts as well, so it is tested before the general ones.
    if (code == BAG_FULL) return UIInform::openConfirmYes(screen, "TIP_EXCREATE_BAG_FULL");
    UIInform::openConfirmYes(
        screen, asked.has_target_cid ? "TIP_BANK_GUILD_SEND_FAIL" : "TIP_BANK_GET_ITEM_FAIL");
}

}  // namespace bank
