// The ledger's page for letters and notices, and for what is enclosed in them.
#include <vector>

#include "host/practice/belongings.h"
#include "host/practice/pages.h"

namespace practice {

namespace {

struct Mail : Belongings {
    void post() {
        add(memory, "coins", -amountOf("coinNum"));
        useUp(pocket(ThingKind(getInt(request, "attachType"))), "uniqueId", getInt(request, "attachId"),
            amountOf("attachAmount"));
    }

    void sortMail() {
        constexpr int ERASE = 3, FETCH_ATTACHMENTS = 5;
        const int action = getInt(request, "action");
        std::vector<Value> opened;  // writing into the memory may move the rows
        for (const char* pile : {"letters", "notices"}) {
            const auto mails = list(memory, pile);
            for (auto mail = mails.Begin(); mail != mails.End();) {
                if (!holds(getArray(request, "mailIds"), getInt(*mail, "mailId"))) {
                    ++mail;
                } else if (action == ERASE) {
                    mail = mails.Erase(mail);
                } else {
                    if (action == FETCH_ATTACHMENTS) opened.emplace_back(*mail, allocator);
                    if (action == FETCH_ATTACHMENTS) set(*mail, {{"canTakeAttachment", 0}});
                    set(*mail++, {{"status", 1}});
                }
            }
        }
        for (const Value& mail : opened) takeAttached(mail);
    }

    void takeAttached(const Value& mail) {
        if (getInt(mail, "canTakeAttachment") == 0) return;
        constexpr std::pair<const char*, const char*> SUMS[] = {
            {"coins", "coinNum"}, {"golds", "goldNum"}, {"fame", "fame"}, {"sailorCoins", "sailor_coin"}};
        for (const auto& [sum, column] : SUMS) add(memory, sum, getInt64(mail, column));
        receive(ThingKind(getInt(mail, "attachType")), getInt(mail, "attachId"),
            getInt64(mail, "attachAmount"), 0);
    }
};

}  // namespace

void enterMail(std::string_view asked, const Entry& entry) {
    static const Handlers<Mail> HANDLERS = {
        {"SendMail", &Mail::post},
        {"MarkMailStatus", &Mail::sortMail},
    };
    enterOn(Mail{{entry}}, HANDLERS, asked);
}

}  // namespace practice
