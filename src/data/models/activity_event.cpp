/*
 * Stores the replies about calendar events and the sail race, and answers which events to show and
 * which reward row applies. The status list serves every event, while the race also has its own
 * fields, kept apart for the announced course and for the player's run. The reward searches read
 * the static table alone and need no reply first.
 */
#include "data/models/activity_event.h"

#include <algorithm>

#include "data/models/reading.h"
#include "data/picture_paths.h"
#include "data/static/records/activities.h"
#include "wire/racing.h"
#include "wire/rewards.h"

namespace {

// Of the rows that fit, the last one of the highest list type. The types count from 1 without gaps.
template <class Test>
int findReward(Test fits) {
    // Row 1 is the answer when nothing fits. The map is walked by ascending type and each hit
    // replaces the one before, so a fit in list 2 beats one in list 1.
    int found = 1;
    const std::map<int, std::vector<int>> lists = ActivityEventData::GetAllSailRacingRewardTypes();
    for (const auto& [listType, ids] : lists) {
        // With types 1, 2 and 4 there are three lists, so type 4 would be passed over.
        if (listType < 1 || listType > std::ssize(lists)) continue;
        for (int id : ids) {
            if (fits(SDSailRacingReward::row(id))) found = id;
        }
    }
    return found;
}

}  // namespace

void ActivityEventData::ParseActivityEventDataByGetEventStatusResult(
    const wire::GetEventStatusResult& reply) {
    if (reply.failed) return;
    eventStatuses = collect(reply.events, reply.n_events, [](const wire::EventStatus& event) {
        return ActivityEventStatus{
            event.event_id, event.event_status, event.time_to_open, event.preview_time, event.extend_time};
    });
    // When the race is missing from the list, the wait from an earlier reply stays.
    if (const ActivityEventStatus* race = statusOf(SAIL_RACE)) racingTimeToOpen = race->timeToOpen;
}

void ActivityEventData::ParseActivityEventDataByStartRacingEventResult(const wire::StartRacingEventResult&) {
    // Only the clock restarts here. The course and isInEvent come with the racing status reply.
    racingUseTime = 0;
}

void ActivityEventData::ParseActivityEventDataByEndRacingEventResult(const wire::EndRacingEventResult&) {
    isInEvent = false;
}

void ActivityEventData::ParseActivityEventDataByGetRacingStatusResult(
    const wire::GetRacingStatusResult& reply) {
    isInEvent = reply.in_event;
    startCity = reply.start_city;
    endCity = reply.end_city;
    racingUseTime = reply.use_time;
    racingBestTime = reply.best_time;
}

void ActivityEventData::ParseActivityEventDataByGetRacingEventDetailsResult(
    const wire::GetRacingEventDetailResult& reply) {
    if (reply.failed) return;
    // Written apart from startCity and endCity, so that looking at the announced race leaves the
    // course of the player's run alone.
    racingStatusStartCity = reply.start_city;
    racingStatusEndCity = reply.end_city;
    racingLeftTime = reply.left_time;
}

const ActivityEventStatus* ActivityEventData::statusOf(int eventId) const {
    const auto found = std::ranges::find(eventStatuses, eventId, &ActivityEventStatus::eventId);
    // Points into eventStatuses, so it must not be kept across the next status reply, which
    // replaces the list.
    return found == eventStatuses.end() ? nullptr : &*found;
}

bool ActivityEventData::GetIsHavingEvent(int eventId) const {
    const ActivityEventStatus* event = statusOf(eventId);
    return event && event->status > 0;
}

bool ActivityEventData::GetIsShowEvent(int eventId) const {
    const ActivityEventStatus* event = statusOf(eventId);
    // From here on only a listed event with status 0 is left, and its wait decides.
    if (!event || event->status != 0) return true;
    const int64_t cycle = SDActivityAll::row(SAIL_RACE).event_loop;
    const int64_t wait = racingTimeToOpen != 0 ? racingTimeToOpen : event->timeToOpen;
    // The wait counts down to the next start, so a value near the full cycle means that the last
    // round has just ended. With a cycle of 1000, a preview of 100 and an extension of 50, waits
    // up to 100 and from 950 on are shown.
    return wait <= event->previewTime || wait >= cycle - event->extendTime;
}

std::map<int, std::vector<int>> ActivityEventData::GetAllSailRacingRewardTypes() {
    std::map<int, std::vector<int>> lists;
    for (const SDSailRacingReward& reward : SDSailRacingReward::GetIntTable()) {
        lists[reward.list_type].push_back(reward.id);
    }
    return lists;
}

int ActivityEventData::GetRacingRewardIdByLevel(int level, int ranking) {
    return findReward([=](const SDSailRacingReward& reward) {
        // Both ends of the level range belong to it.
        return reward.ranking == ranking && reward.level_start <= level && level <= reward.level_end;
    });
}

int ActivityEventData::GetRacingRewardIdByRankLevelType(int listType, int ranking) {
    return findReward([=](const SDSailRacingReward& reward) {
        return reward.ranking == ranking && reward.list_type == listType;
    });
}

std::string ActivityEventData::GetRewardImagePath(int coins, int sailorCoins, int golds) {
    // Silver also stands in for a reward with no currency at all. The order of the tests must
    // match GetRewardNum, or picture and number would part: for 0, 5 and 3 both pick the sailor
    // coins, with the number 5.
    if (coins > 0 || (sailorCoins <= 0 && golds <= 0)) return "uiscenes/login_ui/common/silver.png";
    const CurrencyItem currency = sailorCoins > 0 ? CurrencyItem::sailorCoins : CurrencyItem::premiumPicture;
    return getItemIconPath(int(currency), IMAGE_ICON_BIG);
}

int ActivityEventData::GetRewardNum(int coins, int sailorCoins, int golds) {
    for (int amount : {coins, sailorCoins, golds}) {
        if (amount > 0) return amount;
    }
    return 0;
}
