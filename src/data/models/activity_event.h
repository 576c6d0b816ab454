// The events that come round by the server's calendar, and all about one of them, the sail race: its course,
// the player's run and the rewards. Its receiver passes only accepted replies.
#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "data/models/global_data.h"

namespace wire {
struct EndRacingEventResult;
struct GetEventStatusResult;
struct GetRacingEventDetailResult;
struct GetRacingStatusResult;
struct StartRacingEventResult;
}  // namespace wire

struct ActivityEventStatus {
    int eventId = 0;
    int status = 0;          // above 0 while it runs
    int64_t timeToOpen = 0;  // seconds, like the next two
    int previewTime = 0;     // it is shown so long before its start
    int extendTime = 0;      // and so long after its end
};

class ActivityEventData : public PlayerData<ActivityEventData> {
public:
    static constexpr int SAIL_RACE = 1;  // its event id

    std::vector<ActivityEventStatus> eventStatuses;

    // The race that is announced.
    int64_t racingTimeToOpen = 0;
    int racingStatusStartCity = 0, racingStatusEndCity = 0;
    int racingLeftTime = 0;

    // The player's run.
    bool isInEvent = false;
    int startCity = 0, endCity = 0;
    int racingUseTime = 0, racingBestTime = 0;

    // Kept by the screens.
    int pirateEventId = 0;                                            // of the pirates' boss, in his sea
    bool isRaceOverTold = false;                                      // the sea does so once
    bool pirates = false, siegeBase = false, nationWarStart = false;  // these events are on

    void ParseActivityEventDataByGetEventStatusResult(const wire::GetEventStatusResult& reply);
    void ParseActivityEventDataByStartRacingEventResult(const wire::StartRacingEventResult& reply);
    void ParseActivityEventDataByEndRacingEventResult(const wire::EndRacingEventResult& reply);
    void ParseActivityEventDataByGetRacingStatusResult(const wire::GetRacingStatusResult& reply);
    void ParseActivityEventDataByGetRacingEventDetailsResult(const wire::GetRacingEventDetailResult& reply);

    bool GetIsHavingEvent(int eventId) const;
    // Running, about to start or just over. One that the server has not listed is shown too.
    bool GetIsShowEvent(int eventId) const;

    // Ids of SDSailRacingReward. The two searches give the last row that fits, else row 1.
    static std::map<int, std::vector<int>> GetAllSailRacingRewardTypes();  // by list type
    static int GetRacingRewardIdByLevel(int level, int ranking);
    static int GetRacingRewardIdByRankLevelType(int listType, int ranking);

    // A reward is shown as the first of its three currencies that it holds.
    static std::string GetRewardImagePath(int coins, int sailorCoins, int golds);
    static int GetRewardNum(int coins, int sailorCoins, int golds);

private:
    const ActivityEventStatus* statusOf(int eventId) const;
};
