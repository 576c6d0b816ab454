// The ends of a voyage: the arrival in a city, and the loss of the crew.
#pragma once
#include "core/hold.h"
#include "net/proto/message.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"

namespace wire {
struct CompleteMainTaskResult;
struct ReachCityResult;
}  // namespace wire

class UISailManage;

class VoyageEnd : public ScreenPart {
public:
    explicit VoyageEnd(UISailManage& sea);

    void fail();  // the crew is lost; only the first call counts

    void skipSummary() { m_returnToCityOnArrival = true; }

private:
    static const ReplyTable<VoyageEnd> replies;

    UISailManage& sea;
    Hold held;
    bool m_tripEnding = false, m_returnToCityOnArrival = false;
    wire::Owned<wire::ReachCityResult> m_reachCityResult;

    void arrived(const wire::ReachCityResult& arrival);
    void arrivalRefused(const Reply& refusal);
    void mainTaskCompleted(const wire::CompleteMainTaskResult& result);
    void landAnywhere();
    void showNewLevels();
};
