// Mail.
#pragma once
#include <cstdint>
#include <string>

#include "net/requests/asker.h"
#include "net/requests/ids.h"

// These numbers are sent as they stand, so renumbering them would change what each request asks
// for.
enum class MailAction { read = 1, toDustbin = 2, erase = 3, restore = 4, fetchAttachments = 5 };

namespace request {

struct Mail {
    std::string receiverName, title, message;
    // The amount is declared before the type, so initializing by position must follow that order,
    // not the message's.
    int attachId = 0, attachAmount = 0, attachType = 0;
    int64_t goldNum = 0, coinNum = 0;
};

void checkMailBox(Asker asker = nullptr);  // the poll; rests while the app is in the background
void getMailList(Asker asker);
void sendMail(const Mail& mail, Asker asker);
void takeAllAttachment(int mailId, Asker asker);

// The calls below are shorthands for this one, each with a fixed action.
void markMailStatus(const Ids& mailIds, MailAction action, Asker asker);
void markMailAsRead(const Ids& mailIds, Asker asker);
void moveMailToDustbin(const Ids& mailIds, Asker asker);
void deleteMail(const Ids& mailIds, Asker asker);
void restoreMailFromDustbin(const Ids& mailIds, Asker asker);
void fetchAttachmentFromMail(const Ids& mailIds, Asker asker);

}  // namespace request
