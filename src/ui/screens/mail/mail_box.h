// The player's mail as the server listed it, and the rules of taking what is attached. No widgets.
#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <vector>

#include "core/things.h"

namespace wire {
struct GetMailListResult;
struct MailDefine;
}  // namespace wire

enum EMAIL_PAGE { EMAIL_PAGE_INBOX = 1, EMAIL_PAGE_SYSTEM = 2, EMAIL_PAGE_BATTLELOG = 3 };

struct MAIL_ITEM_INFO {
    static constexpr int FAME = 10003;  // elsewhere this special is an escort, and its picture one of gold

    ThingKind kind;
    int id;
    int64_t amount;

    bool isFame() const { return kind == ThingKind::special && id == FAME; }

    bool operator==(const MAIL_ITEM_INFO&) const = default;
};

// The system mails whose content shows only when they are opened. The numbers are their templates.
enum class GiftKind { none = 0, fromFriend = 12, inReturn = 13, prize = 14 };

struct Letter {
    int mailId = 0;
    int peerId = 0, peerIcon = 0;
    std::string peerName;
    std::string title, message;  // of a system mail: the number of its template, and a json object
    int64_t sendTime = 0;
    MAIL_ITEM_INFO item = {ThingKind::item, 0, 0};
    bool isEnhanced = false;
    int64_t coinNum = 0, goldNum = 0, fame = 0, sailorCoins = 0;
    bool isRead = false, canTakeAttachment = false;

    static Letter of(const wire::MailDefine& mail);

    bool hasItem() const { return item.id >= 1; }

    bool holdsShip() const { return item.kind == ThingKind::ship; }

    // Of a system mail.
    std::vector<MAIL_ITEM_INFO> slots() const;  // all that is attached, but the silver
    GiftKind giftKind() const;
    int giftSender() const;  // 0 when the body names none
};

// Where the player reads his mail. A ship is handed over only in a city that is friendly and no village.
enum class Whereabouts { city, village, enemyCity, sea, elsewhere };

bool canTakeAt(Whereabouts place, const Letter& systemMail);

struct Takings {
    std::vector<int> mailIds;
    bool leavesSome = false;  // for another place
};

class MailBox {
public:
    void fill(const wire::GetMailListResult& list, std::span<const int> blockedIds);

    std::span<const Letter> on(EMAIL_PAGE page) const;  // the battle log has none
    const Letter* find(int mailId) const;
    std::vector<int> idsOn(EMAIL_PAGE page) const;
    int unreadOn(EMAIL_PAGE page) const;
    bool hasUntaken(EMAIL_PAGE page) const;
    Takings takingsOn(EMAIL_PAGE page, Whereabouts place) const;  // the place counts for system mail only

    void markRead(std::span<const int> mailIds);
    void markTaken(std::span<const int> mailIds);
    void erase(std::span<const int> mailIds);

private:
    std::vector<Letter> m_inboxMails, m_systemMails;

    void change(std::span<const int> mailIds, void (*how)(Letter&));
};
