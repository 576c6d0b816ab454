/*
 * Queues guide steps and sends them in the order they came, at most one per tick. Tick() leaves
 * the queue alone until there is a session and the worker is idle.
 */
#include "net/analytics.h"

#include "core/platform/utils.h"
#include "core/shared_context.h"
#include "data/data_utils.h"
#include "data/static/records/guides.h"
#include "net/requests/service.h"
#include "net/worker.h"

namespace {

constexpr const char* INVITE_SHOWN_KEY = "FIRST_TIME_SHOW_FACEBOOK_INVITE";

// An id that is not in the table gives an empty description, and the step is still reported.
std::string GetDescByAction(int action) {
    for (const SDNewGuideTrack& step : SDNewGuideTrack::GetIntTable())
        if (step.track_id == action) return step.track_name;
    return "";
}

}  // namespace

void NRAnalyster::SendAnalyster(int action) {
    getInstance().actions.push_back(action);
}

bool NRAnalyster::CheckIsFirstTimeShowFBInvite() {
    return DataUtils::GetBoolForKey(INVITE_SHOWN_KEY, false, Scope::player);
}

void NRAnalyster::ModifyIsFirstTimeShowFBInvite() {
    DataUtils::SetBoolForKey(INVITE_SHOWN_KEY, !CheckIsFirstTimeShowFBInvite(), Scope::player);
}

void NRAnalyster::Tick(float) {
    if (actions.empty() || !netContext().session || netWorker().isWaiting()) return;
    const int action = actions.front();
    // Taken out before sending, so a step is not repeated if its report fails.
    actions.pop_front();
    Utils::SubmitEvent(action);
    request::ReportNewPlayerAction(action, GetDescByAction(action));
}
