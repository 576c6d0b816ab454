// Taking what is attached to one mail or to all of a page, and telling what came of it.
#pragma once
#include "ui/screens/mail/mail_box.h"

namespace wire {
struct MarkMailStatusResult;
}

class UIEmail;

class MailAttachments {
public:
    explicit MailAttachments(UIEmail& mail) : mail(mail) {}

    void take(int mailId, EMAIL_PAGE page);
    void takeAll(EMAIL_PAGE page);

    // The server's answers, with the mails that were asked for.
    void taken(const wire::MarkMailStatusResult& result, std::span<const int> mailIds);
    void bagWasFull(const wire::MarkMailStatusResult& result, std::span<const int> mailIds);

private:
    // The request that is under way.
    struct Taking {
        EMAIL_PAGE page = EMAIL_PAGE_SYSTEM;
        bool isAll = false;
        const char* success = "TIP_EAMIL_TAKEALL_ITEM_SUCCESS";
    };

    UIEmail& mail;
    Taking taking;

    void showRewards(const std::vector<MAIL_ITEM_INFO>& rewards);
};

// What a gift turned out to hold. Empty for any other mail.
std::vector<MAIL_ITEM_INFO> contentOfGift(const Letter& gift, const wire::MarkMailStatusResult& result);
