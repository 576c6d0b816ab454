// A battle that the last session lost and did not settle. The player pays to save his ships or gives them up,
// and is asked until the server has taken one of the two; then the fleet is brought home.
#pragma once
#include "ui/common/dialogs/impasse.h"
#include "ui/screens/sailing/hud/hud_part.h"

namespace wire {
struct EndFailedFightByNTicketResult;
struct GetSailInfoResult;
}  // namespace wire

class LostFight : public HudPart {
public:
    explicit LostFight(UISailHUD& hud);

    void settle(const wire::GetSailInfoResult& voyage);

private:
    static const ReplyTable<LostFight> replies;

    int m_saveShipCost = 0;
    Impasse impasse;

    void offer();
    void pay();
    void askAgain();
    void send(bool pays);
    void refused(const Reply& refusal);
    void settled(const wire::EndFailedFightByNTicketResult& result);
};
