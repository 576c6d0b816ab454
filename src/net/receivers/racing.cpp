// Events, and the sailing races among them.
#include "data/models/activity_event.h"
#include "net/receivers/receiver.h"

namespace {

// No window asks for a ranking, so it opens by itself.
void rankingTold(const wire::GetRacingRankingResult& reply) {
    // Stored before the window is pushed, so the ranking is there when it opens.
    ActivityEventData::getInstance().ParseActivityEventDataByGetRacingRankingResult(reply);
    // Type 0 opens the racing ranking, and any other value opens the last ranking.
    UIManager::PushUI(reply.type == 0 ? _UI_SAIL_RACING_RANKING : _UI_LAST_RANKING);
}

}  // namespace

NRNetRecver receivers::NRActivityEventRecver() {
    using Data = ActivityEventData;
    // The ranking row needs the server's consent, so a refusal opens no window. The first two rows
    // hand refusals to the model too.
    return {
        on<wire::GetEventStatusResult>(&Data::ParseActivityEventDataByGetEventStatusResult),
        on<wire::GetRacingEventDetailResult>(&Data::ParseActivityEventDataByGetRacingEventDetailsResult),
        onAgreed<wire::StartRacingEventResult>(&Data::ParseActivityEventDataByStartRacingEventResult),
        onAgreed<wire::EndRacingEventResult>(&Data::ParseActivityEventDataByEndRacingEventResult),
        onAgreed<wire::GetRacingStatusResult>(&Data::ParseActivityEventDataByGetRacingStatusResult),
        onAgreed<wire::GetRacingRankingResult>(rankingTold),
    };
}
