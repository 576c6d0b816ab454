// The mail screen: letters of other players, the game's own notices and the log of raids. It lies over the
// place where the player is, which owns it; every opening makes a new one. Main thread only.
//
// It keeps the mail box and draws the tabs and the two lists of mail. Its parts do the rest, and a letter is
// written in a layer of its own (composer.h). Everything is done by a mail's id, whatever the lists hold by
// then.
#pragma once
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/mail/attachments.h"
#include "ui/screens/mail/battle_log.h"
#include "ui/screens/mail/gift_returns.h"
#include "ui/screens/mail/reader.h"

namespace wire {
struct GetMailListResult;
struct MarkMailStatus;
struct MarkMailStatusResult;
}  // namespace wire

class UIEmail : public UIBasicLayer {
public:
    static constexpr const char* NAME = "email";

    static void openEmailView();                                 // in the place of one that is open
    static void sendEmailToPlayer(const std::string& receiver);  // the composer alone

    MailBox box;
    MailAttachments attachments{*this};
    GiftReturns gifts{*this};
    MailReader reader{*this};

    Widget* listView() const;
    void showPage(EMAIL_PAGE page, bool isEmpty);  // all but its rows
    void refresh();                                // after a change in the box; the list stays where it is
    void askToDelete(int mailId);
    void openComposeView(const std::string& answered = "");  // the sender of the letter to answer

private:
    static const ButtonTable<UIEmail> buttons;
    static const ReplyTable<UIEmail> replies;
    static const EventTable<UIEmail> events;

    BattleLog battleLog{*this};
    EMAIL_PAGE m_curPage = EMAIL_PAGE_SYSTEM;

    void onEnter() override;
    void onServerEvent(const Reply& reply) override;
    void leave();
    void CloseUIEmail();

    void openInboxView() { showMails(EMAIL_PAGE_INBOX); }

    void openSystemView() { showMails(EMAIL_PAGE_SYSTEM); }

    void showMails(EMAIL_PAGE page);
    void flushLeftButtonNum();
    void askToDeleteAll();

    void listed(const wire::GetMailListResult& list);
    void listRefused();
    void statusChanged(const wire::MarkMailStatusResult& result, const wire::MarkMailStatus& asked);
    void deleted(std::span<const int> mailIds);
};
