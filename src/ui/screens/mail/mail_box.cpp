/*
 * Turns the server's mail list into letters and answers what the screen asks about them: what is
 * unread, what is attached and what can be taken where. fill replaces the whole content;
 * afterwards the letters are changed or erased by id, in both lists alike. Spans and pointers
 * handed out refer to the stored letters, so they must not be kept across fill or erase.
 */
#include "ui/screens/mail/mail_box.h"

#include <algorithm>
#include <set>

#include "engine/files/json.h"
#include "wire/mail.h"

// Any status but 0 counts as read, while an attachment can be taken only at exactly 1.
Letter Letter::of(const wire::MailDefine& mail) {
    return {.mailId = mail.mailId,
        .peerId = mail.peerId,
        .peerIcon = mail.peerIcon,
        .peerName = mail.peerName,
        .title = mail.title,
        .message = mail.message,
        .sendTime = mail.sendTime,
        .item = {ThingKind(mail.attachType), mail.attachId, mail.attachAmount},
        .isEnhanced = mail.optionalItemNum >= 1,
        .coinNum = mail.coinNum,
        .goldNum = mail.goldNum,
        .fame = mail.fame,
        .sailorCoins = mail.sailor_coin,
        .isRead = mail.status != 0,
        .canTakeAttachment = mail.canTakeAttachment == 1};
}

// An item is listed by its id, whatever its amount; the others need an amount above 0. An item
// with 30 sailor coins, 10 gold and no fame gives three slots, in the order item, sailor coins,
// premium.
std::vector<MAIL_ITEM_INFO> Letter::slots() const {
    std::vector<MAIL_ITEM_INFO> all;
    if (hasItem()) all.push_back(item);
    for (const auto& [id, amount] : {std::pair(MAIL_ITEM_INFO::FAME, fame),
             {int(CurrencyItem::sailorCoins), sailorCoins}, {int(CurrencyItem::premium), goldNum}})
        if (amount > 0) all.push_back({ThingKind::special, id, amount});
    return all;
}

// The title must be the bare number: "12" gives fromFriend, "012" gives none. A player may title
// his letter "12" as well, so this is to be asked of system mail only.
GiftKind Letter::giftKind() const {
    for (const GiftKind kind : {GiftKind::fromFriend, GiftKind::inReturn, GiftKind::prize})
        if (title == std::to_string(int(kind))) return kind;
    return GiftKind::none;
}

int Letter::giftSender() const {
    return json::getInt(json::parse(message), "sender_cid");
}

// At sea a mail with a ship has to wait, while one with an ordinary item can be taken.
bool canTakeAt(Whereabouts place, const Letter& systemMail) {
    return systemMail.holdsShip() ? place == Whereabouts::city : place != Whereabouts::elsewhere;
}

void MailBox::fill(const wire::GetMailListResult& list, std::span<const int> blockedIds) {
    *this = {};
    // Letters from blocked players never enter the box, so they are missing from counts and ids
    // too. System mails are not filtered.
    for (const wire::MailDefine& mail : wire::list(list.inbox, list.n_inbox))
        if (std::ranges::count(blockedIds, mail.peerId) == 0) m_inboxMails.push_back(Letter::of(mail));
    for (const wire::MailDefine& mail : wire::list(list.system, list.n_system))
        m_systemMails.push_back(Letter::of(mail));
}

std::span<const Letter> MailBox::on(EMAIL_PAGE page) const {
    if (page == EMAIL_PAGE_BATTLELOG) return {};
    return page == EMAIL_PAGE_INBOX ? m_inboxMails : m_systemMails;
}

const Letter* MailBox::find(int mailId) const {
    for (const auto* letters : {&m_inboxMails, &m_systemMails})
        if (const auto found = std::ranges::find(*letters, mailId, &Letter::mailId); found != letters->end())
            return &*found;
    return nullptr;
}

std::vector<int> MailBox::idsOn(EMAIL_PAGE page) const {
    std::vector<int> ids;
    for (const Letter& letter : on(page)) ids.push_back(letter.mailId);
    return ids;
}

int MailBox::unreadOn(EMAIL_PAGE page) const {
    return int(std::ranges::count(on(page), false, &Letter::isRead));
}

// The place plays no part here: a ship mail read at sea counts as untaken, though takingsOn leaves
// it out.
bool MailBox::hasUntaken(EMAIL_PAGE page) const {
    return std::ranges::any_of(on(page), &Letter::canTakeAttachment);
}

// Take a system page read at sea with mail 1 holding a ship, mail 2 an item and mail 3 already
// taken: mailIds becomes {2} and leavesSome is true because of mail 1.
Takings MailBox::takingsOn(EMAIL_PAGE page, Whereabouts place) const {
    Takings takings;
    for (const Letter& letter : on(page)) {
        if (!letter.canTakeAttachment) continue;
        if (page == EMAIL_PAGE_INBOX || canTakeAt(place, letter))
            takings.mailIds.push_back(letter.mailId);
        else
            takings.leavesSome = true;
    }
    return takings;
}

// Ids that are not in the box are passed over. The change is a plain function pointer, so a lambda
// given here can't capture anything.
void MailBox::change(std::span<const int> mailIds, void (*how)(Letter&)) {
    const std::set<int> ids(mailIds.begin(), mailIds.end());
    for (auto* letters : {&m_inboxMails, &m_systemMails})
        for (Letter& letter : *letters)
            if (ids.contains(letter.mailId)) how(letter);
}

void MailBox::markRead(std::span<const int> mailIds) {
    change(mailIds, [](Letter& letter) { letter.isRead = true; });
}

void MailBox::markTaken(std::span<const int> mailIds) {
    change(mailIds, [](Letter& letter) { letter.canTakeAttachment = false; });
}

void MailBox::erase(std::span<const int> mailIds) {
    const std::set<int> ids(mailIds.begin(), mailIds.end());
    for (auto* letters : {&m_inboxMails, &m_systemMails})
        std::erase_if(*letters, [&](const Letter& letter) { return ids.contains(letter.mailId); });
}
