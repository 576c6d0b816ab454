/*
 * Sends the mail requests: polling, listing, writing and taking attachments. The calls that act on
 * a list of mails all run through markMailStatus and differ only in the action they name.
 */
#include "net/requests/mail.h"

#include "core/global_state.h"
#include "net/requests/send.h"
#include "wire/mail.h"

void request::checkMailBox(Asker asker) {
    // In the background nothing is sent, so the asker gets no reply from this call.
    if (!globalState().getAppBackGround()) send(wire::CheckMailBox{}, asker);
}

void request::getMailList(Asker asker) {
    send(wire::GetMailList{}, asker);
}

void request::sendMail(const Mail& mail, Asker asker) {
    // All fields are filled even without an attachment; the numbers are then the zeros that Mail
    // starts with.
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

void request::takeAllAttachment(int mailId, Asker asker) {
    send(wire::TakeAllAttachment{.mailId = mailId}, asker);
}

void request::markMailStatus(const Ids& mailIds, MailAction action, Asker asker) {
    // The enum's number is what goes out. Deleting mails {7, 9} sends n_mailIds 2 and action 3.
    send(wire::MarkMailStatus{.n_mailIds = mailIds.size(), .mailIds = field(mailIds), .action = int(action)},
        asker);
}

void request::markMailAsRead(const Ids& mailIds, Asker asker) {
    markMailStatus(mailIds, MailAction::read, asker);
}

void request::moveMailToDustbin(const Ids& mailIds, Asker asker) {
    markMailStatus(mailIds, MailAction::toDustbin, asker);
}

void request::deleteMail(const Ids& mailIds, Asker asker) {
    markMailStatus(mailIds, MailAction::erase, asker);
}

void request::restoreMailFromDustbin(const Ids& mailIds, Asker asker) {
    markMailStatus(mailIds, MailAction::restore, asker);
}

void request::fetchAttachmentFromMail(const Ids& mailIds, Asker asker) {
    markMailStatus(mailIds, MailAction::fetchAttachments, asker);
}
