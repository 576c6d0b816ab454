// Events, and the sailing races among them.
#include "data/models/activity_event.h"
#include "net/receivers/receiver.h"
#include "wire/racing.h"
#include "wire/rewards.h"

// The first two rows hand refused replies to the model as well, which has to test `failed` itself.
// The start, end and status of a race come through onAgreed, so a refusal changes nothing by these
// rows.
NRNetRecver receivers::NRActivityEventRecver() {
    using Data = ActivityEventData;
    return {
        on<wire::GetEventStatusResult>(&Data::ParseActivityEventDataByGetEventStatusResult),
        on<wire::GetRacingEventDetailResult>(&Data::ParseActivityEventDataByGetRacingEventDetailsResult),
        onAgreed<wire::StartRacingEventResult>(&Data::ParseActivityEventDataByStartRacingEventResult),
        onAgreed<wire::EndRacingEventResult>(&Data::ParseActivityEventDataByEndRacingEventResult),
        onAgreed<wire::GetRacingStatusResult>(&Data::ParseActivityEventDataByGetRacingStatusResult),
    };
}
