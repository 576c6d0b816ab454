// Who stops the player, what is said, and the two ways past: the landing fee and the disguise. How it is said
// is the GuardSpeech's matter.
#pragma once
#include <optional>

#include "ui/common/story/present.h"
#include "ui/screens/city/guard_speech.h"
#include "ui/screens/city/street.h"

namespace wire {
struct GetPretaskItemsResult;
struct QueryItem;
struct QueryItemResult;
}  // namespace wire

class CityGuard : public CityPart {
public:
    CityGuard(CityVisit& visit, Street& street);

    bool letsPass(GuardChat objection);  // else he steps forward

    bool isSpeaking() const { return speech.isOnStage(); }

    void openGuardChat(GuardChat from);  // the first that applies, from that one on
    void newbieGuideEnd();               // the aide sees the novice off
    void askForDisguises();              // how many the player carries
    void flushSudanMaskNum(int bought);

private:
    static const ReplyTable<CityGuard> replies;

    Street& street;
    GuardSpeech speech;
    GuardChat m_guardChatKind = GuardChat::none;
    int m_sudanMaskCount = 0;
    std::optional<Present> m_presents;  // not opened yet
    bool m_presentItemsAsked = false;   // they open when they come

    void say(GuardChat kind);
    void endGuardChat();
    void guardLineRead();

    void askForLandingFee();
    void landingFeePaid();
    void askForDisguise();
    void disguisesCounted(const wire::QueryItemResult& reply, const wire::QueryItem& asked);
    void disguiseWorn();

    void askForPresents();
    void handOverPresents();
    void presentsTold(const wire::GetPretaskItemsResult& reply);
    void presentsRefused(int code);
    void openPresents();
};
