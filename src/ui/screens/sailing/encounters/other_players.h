// Other players at sea: the card of one whose ship was touched, and the lookout for a fleet to rob. The sea
// is held for both.
#pragma once
#include "ui/screens/sailing/hud/hud_part.h"

namespace wire {
struct EngageInFightResult;
struct FindLootPlayerResult;
struct GetUserInfoByIdResult;
}  // namespace wire

class OtherPlayers : public HudPart {
public:
    explicit OtherPlayers(UISailHUD& hud);

    void askForCard(int cid, Hold hold);

private:
    static const ButtonTable<OtherPlayers> buttons;
    static const ReplyTable<OtherPlayers> replies;

    wire::Owned<wire::EngageInFightResult> m_engageResult;  // against the one on show
    bool m_lootBlocked = false;                             // the server protects him

    void cardTold(const wire::GetUserInfoByIdResult& player);
    void cardRefused(int code);

    void lookOut();
    void openLootView(const wire::FindLootPlayerResult& target);
    void nobodyFound(int code);
    void rob();
    void robberyBegins();
    void robberyRefused(int code);
    void quit();
    void explain();
};
