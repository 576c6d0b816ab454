/*
 * Sends mailbox requests: checking, listing, writing, changing status and taking attachments. The
 * status methods all funnel into markMailStatus, which sends one message with a list of ids and an
 * action code.
 */
#include "app/global_state.h"
#include "net/requests/builders/send.h"

using namespace builders;

void RequestBuilders::checkMailBox() {
    // Sends nothing while the app is in the background. No screen is passed in, so nullptr takes
    // the place of the asker.
    if (!globalState().getAppBackGround()) send(wire::CheckMailBox{}, nullptr);
}

void RequestBuilders::getMailList(Asker asker) {
    send(wire::GetMailList{}, asker);
}

void RequestBuilders::sendMail(const request::Mail& mail, Asker asker) {
    // The three strings are borrowed from mail, which must stay unchanged during the call.
    send(wire::SendMail{.receiverName = mail.receiverName.c_str(),
             .title = mail.title.c_str(),
             .message = mail.message.c_str(),
             .attachId = mail.attachId,
             .attachType = mail.attachType,
             .attachAmount = mail.attachAmount,
             .goldNum = mail.goldNum,
             .coinNum = mail.coinNum},
        asker);
}

void RequestBuilders::markMailStatus(const Ids& mailIds, MailAction action, Asker asker) {
    // The number behind MailAction goes on the wire, so its values must not be renumbered. Two ids
    // give n_mailIds = 2.
    send(wire::MarkMailStatus{.n_mailIds = mailIds.size(), .mailIds = field(mailIds), .action = int(action)},
        asker);
}

void RequestBuilders::markMailAsRead(const Ids& mailIds, Asker asker) {
    markMailStatus(mailIds, MailAction::read, asker);
}

void RequestBuilders::moveMailToDustbin(const Ids& mailIds, Asker asker) {
    markMailStatus(mailIds, MailAction::toDustbin, asker);
}

void RequestBuilders::deleteMail(const Ids& mailIds, Asker asker) {
    markMailStatus(mailIds, MailAction::erase, asker);
}

void RequestBuilders::restoreMailFromDustbin(const Ids& mailIds, Asker asker) {
    markMailStatus(mailIds, MailAction::restore, asker);
}

void RequestBuilders::fetchAttachmentFromMail(const Ids& mailIds, Asker asker) {
    markMailStatus(mailIds, MailAction::fetchAttachments, asker);
}

// Takes one mail id and its own message, whereas fetchAttachmentFromMail accepts a list and goes
// through markMailStatus.
void RequestBuilders::takeAllAttachment(int mailId, Asker asker) {
    send(wire::TakeAllAttachment{.mailId = mailId}, asker);
}
