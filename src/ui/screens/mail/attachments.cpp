/*
 * Fetches what is attached to letters and tells the player what came of it. take and takeAll first
 * see whether the player's whereabouts allow it, then note in the member taking what was asked and
 * send the request. The reply ends in taken or bagWasFull, which read that note to choose between
 * one letter's rewards and a plain notice. So the note has to be written before the request goes
 * out.
 */
#include "ui/screens/mail/attachments.h"

#include "core/doors/main_city.h"
#include "core/scene_tags.h"
#include "data/legacy/city_kinds.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "engine/core/cause.h"
#include "engine/files/json.h"
#include "net/requests/city.h"
#include "net/requests/mail.h"
#include "ui/common/details/good_info.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/mail/email.h"
#include "wire/mail.h"
#include "wire/shared.h"

namespace {

// The order matters: lastCityId is consulted only in the city scene, and hostility only once a
// village is ruled out.
Whereabouts whereabouts() {
    if (currentPlace() == SCENE_TAG::sea) return Whereabouts::sea;
    if (currentPlace() != SCENE_TAG::city) return Whereabouts::elsewhere;
    if (isVillage(hero().lastCityId)) return Whereabouts::village;
    return doors::isCityHostile() ? Whereabouts::enemyCity : Whereabouts::city;
}

// What is said where no ship is handed over.
struct NoShipsHere {
    Whereabouts place;
    // In this order: for a single letter, for taking all when there is nothing to take, and for
    // taking all when the rest could be taken.
    const char *ofOne, *nothingElse, *allButShips;
};

constexpr NoShipsHere NO_SHIPS[] = {
    {Whereabouts::village, "TIP_EAMIL_TAKE_SHIP_FAILED_AT_VILLAGE",
        "TIP_EAMIL_TAKEALL_ITEM_FAILED_WITHOUT_SHIP_AT_VILLAGE",
        "TIP_EAMIL_TAKEALL_ITEM_SUCCESS_WITHOUT_SHIP_AT_VILLAGE"},
    {Whereabouts::enemyCity, "TIP_EAMIL_TAKE_SHIP_FAILED_AT_ENEMY_CITY",
        "TIP_EAMIL_TAKEALL_ITEM_FAILED_WITHOUT_SHIP_AT_ENEMY_CITY",
        "TIP_EAMIL_TAKEALL_ITEM_SUCCESS_WITHOUT_SHIP_AT_ENEMY_CITY"},
    {Whereabouts::sea, "TIP_EAMIL_TAKE_SHIP_FAILED_AT_SEA",
        "TIP_EAMIL_TAKEALL_ITEM_FAILED_WITHOUT_SHIP_AT_SEA",
        "TIP_EAMIL_TAKEALL_ITEM_SUCCESS_WITHOUT_SHIP_AT_SEA"},
};

// A friendly city and elsewhere have no row and give null, which the callers take as nothing to
// say.
const NoShipsHere* noShipsAt(Whereabouts place) {
    const auto* found = std::ranges::find(NO_SHIPS, place, &NoShipsHere::place);
    return found == std::end(NO_SHIPS) ? nullptr : found;
}

MAIL_ITEM_INFO heapOf(CurrencyItem currency, int64_t amount) {
    return {ThingKind::special, int(currency), amount};
}

}  // namespace

std::vector<MAIL_ITEM_INFO> contentOfGift(const Letter& gift, const wire::MarkMailStatusResult& result) {
    if (gift.giftKind() == GiftKind::none) return {};
    if (gift.giftKind() == GiftKind::prize) {
        // A prize's amounts stand in the letter itself, not in the reply. All three heaps are
        // returned, even those of 0.
        const json::Document body = json::parse(gift.message);
        return {heapOf(CurrencyItem::sailorCoins, json::getInt64(body, "sailor_coins")),
            heapOf(CurrencyItem::premium, json::getInt64(body, "golds")),
            heapOf(CurrencyItem::silver, json::getInt64(body, "coins"))};
    }
    // Other gifts are read from the reply: sailor coins always, then silver or a friend's item,
    // but not both. If both came, the silver would be listed.
    std::vector content = {heapOf(CurrencyItem::sailorCoins, result.addSailorCoins)};
    if (result.giftAddCoins > 0) {
        content.push_back(heapOf(CurrencyItem::silver, result.giftAddCoins));
    } else if (result.item && gift.giftKind() == GiftKind::fromFriend) {
        const int id = result.item->itemId, kind = tables().m_items[id].type;
        // An item whose type in the table is 0 counts as a plain item.
        content.push_back({kind ? ThingKind(kind) : ThingKind::item, id, result.item->itemCount});
    }
    return content;
}

void MailAttachments::take(int mailId, EMAIL_PAGE page) {
    const Letter* letter = mail.box.find(mailId);
    if (!letter) return;
    audio().vplayButtonEffect(letter->coinNum > 0 ? Sound::coins : Sound::click);
    // Only the system page depends on the place. A refusal sends nothing, and is silent where
    // noShipsAt has no text.
    if (const Whereabouts place = whereabouts(); page == EMAIL_PAGE_SYSTEM && !canTakeAt(place, *letter)) {
        if (const NoShipsHere* texts = noShipsAt(place)) UIInform::openViewAutoClose(mail, texts->ofOne);
        return;
    }
    // Assigned as a whole, so that nothing of an earlier takeAll, such as its success text,
    // carries over.
    taking = {page};
    request::markMailStatus({mailId}, MailAction::fetchAttachments, &mail);
}

void MailAttachments::takeAll(EMAIL_PAGE page) {
    const Whereabouts place = whereabouts();
    const Takings takings = mail.box.takingsOn(page, place);
    // At sea the texts are used even if nothing is left behind; elsewhere only if something is.
    const NoShipsHere* texts = takings.leavesSome || place == Whereabouts::sea ? noShipsAt(place) : nullptr;
    if (takings.mailIds.empty()) {
        if (texts) UIInform::openViewAutoClose(mail, texts->nothingElse);
        return;
    }
    taking = {.page = page, .isAll = true};
    if (texts) taking.success = texts->allButShips;
    request::markMailStatus(takings.mailIds, MailAction::fetchAttachments, &mail);
}

void MailAttachments::taken(const wire::MarkMailStatusResult& result, std::span<const int> mailIds) {
    std::vector<MAIL_ITEM_INFO> rewards;
    // Rewards are shown for one letter of the system page alone. Everything else ends in the
    // success text, as does a letter that holds no gift.
    const bool isOneNotice = !taking.isAll && taking.page == EMAIL_PAGE_SYSTEM && !mailIds.empty();
    if (const Letter* letter = isOneNotice ? mail.box.find(mailIds[0]) : nullptr) {
        if (!letter->isRead) request::markMailAsRead({letter->mailId}, silently(&mail));
        rewards = contentOfGift(*letter, result);
    }
    // The box changes only after the letter above has been read for its rewards, and the refresh
    // comes last so that it shows both marks.
    mail.box.markRead(mailIds);
    mail.box.markTaken(mailIds);
    mail.refresh();
    rewards.empty() ? UIInform::openViewAutoClose(mail, taking.success) : showRewards(rewards);
}

// For a single letter nothing is marked. After takeAll every letter asked for becomes read, but
// only those the reply lists become taken: of five with two received, three keep their
// attachments.
void MailAttachments::bagWasFull(const wire::MarkMailStatusResult& result, std::span<const int> mailIds) {
    if (!taking.isAll) return UIInform::openConfirmYes(mail, "TIP_EXCREATE_BAG_FULL");
    mail.box.markRead(mailIds);
    mail.box.markTaken({result.succRecvMailIds, result.n_succRecvMailIds});
    mail.refresh();
    UIInform::openConfirmYes(mail, "TIP_MAIL_DELETEALL_EXCREATE_BAG_FULL");
}

void MailAttachments::showRewards(const std::vector<MAIL_ITEM_INFO>& rewards) {
    constexpr const char* VIEW = "common/navrelUI_common_result_salvage.csb";
    constexpr int SLOTS = 3;
    constexpr float STEP = 140;
    Widget* view = mail.openView(VIEW);
    ui::setPhrase(view, "label_result", "TIP_EVNETS_FAITH_RESULT");
    for (int place = 0; place < SLOTS; ++place) {
        Widget* slot = ui::find(view, "image_items_bg_" + std::to_string(place + 1));
        ui::show(slot, "", place < std::ssize(rewards));
        if (!slot || place >= std::ssize(rewards)) continue;
        // A copy, because the tap handler below outlives the list it came from.
        const MAIL_ITEM_INFO reward = rewards[place];
        // Centres the row whatever its length: two rewards stand 70 left and right of the middle,
        // three at -140, 0 and 140.
        slot->setX(slot->parent()->size().width / 2 + STEP * (place - (rewards.size() - 1) / 2.f));
        ui::setThing(slot, {.icon = "image_item"}, {reward.kind, reward.id});
        ui::setTextSizeAndOutline(slot, "label_item_num", reward.amount);
        ui::onTap(slot, "", [this, reward] { ui::openGoodInfo(mail, reward.kind, reward.id); });
    }
    ui::onTap(view, "button_salvage_no", [this] {
        mail.closeView(VIEW);
        const Because now(Cause::game);  // it is taken: this only shows the change
        request::getCurrentCityData(&mail);
    });
}
