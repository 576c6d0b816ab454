/*
 * Keeps the server's last word on the event and counts its time down between replies; the tick
 * that reaches 0 asks for the next one.
 */
#include "data/models/city_event.h"

#include "app/events.h"
#include "data/models/hero.h"
#include "net/proto/wire.h"
#include "net/requests/senders.h"

void CityEventData::ParseGetCityCurrentEventResult(const wire::GetCityCurrentEventResult& reply) {
    if (reply.failed) return;
    eventId = reply.event_id;
    eventType = reply.event_type;
    eventLevel = reply.event_level;
    needId = reply.need_id;
    needAmount = reply.need_amount;
    finishedAmount = reply.finished_amount;
    leftTime = reply.has_left_time ? reply.left_time : 0;
}

// One second a frame at most; the frames after a long one catch up.
void CityEventData::Tick(float frameTime) {
    if (leftTime <= 0) return;
    secondFraction += frameTime;
    if (secondFraction < 1) return;
    // Subtracting keeps the remainder: 0.75 plus a frame of 0.5 is 1.25, which counts one second
    // and leaves 0.25.
    secondFraction -= 1;
    --leftTime;
    NREventManager::PushEvent(EVT_CITY_EVENT_TICK);
    if (leftTime == 0) NRMsgFunc1::SendGetCityCurrentEvent(hero().lastCityId);
}
