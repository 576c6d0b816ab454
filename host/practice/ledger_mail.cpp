// The ledger's page for letters and notices, and for what is enclosed in them.
#include "host/practice/belongings.h"
#include "host/practice/pages.h"

namespace practice {

namespace {

// Takes what the player encloses in a letter out of his belongings, and marks, erases or empties
// the mail he has received. enterMail chooses between post and sortMail; sortMail goes through
// letters and notices alike and leaves the enclosures to takeAttached.
struct Mail : Belongings {
    void post() {
        add(memory, "coins", -amountOf("coinNum"));
        useUp(pocket(ThingKind(getInt(request, "attachType"))), "uniqueId", getInt(request, "attachId"),
            amountOf("attachAmount"));
    }

    void sortMail() {
        constexpr int ERASE = 3, FETCH_ATTACHMENTS = 5;
        const int action = getInt(request, "action");
        const auto isMeant = [this](const Value& mail) {
            return holds(getArray(request, "mailIds"), getInt(mail, "mailId"));
        };
        for (const char* pile : {"letters", "notices"}) {
            // Erased mail is gone before the loop below, so what was still enclosed is lost with
            // it.
            if (action == ERASE) takeOut(memory, pile, isMeant);
            for (Value& mail : list(memory, pile)) {
                if (!isMeant(mail)) continue;
                // Whatever the action, the named mail that remains gets status 1.
                if (action == FETCH_ATTACHMENTS) takeAttached(mail);
                set(mail, {{"status", 1}});
            }
        }
    }

    void takeAttached(Value& mail) {
        // The flag is cleared before anything is given, so fetching twice pays once.
        if (getInt(mail, "canTakeAttachment") == 0) return;
        set(mail, {{"canTakeAttachment", 0}});
        constexpr std::pair<const char*, const char*> SUMS[] = {
            {"coins", "coinNum"}, {"golds", "goldNum"}, {"fame", "fame"}, {"sailorCoins", "sailor_coin"}};
        // The first name is the sum in memory, the second the mail's column.
        for (const auto& [sum, column] : SUMS) add(memory, sum, getInt64(mail, column));
        give(ThingKind(getInt(mail, "attachType")), getInt(mail, "attachId"), getInt64(mail, "attachAmount"));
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
