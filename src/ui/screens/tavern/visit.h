// What the pages of the tavern share while the player is in it, and the house's small rules.
#pragma once
#include <cstdint>
#include <string>

#include "net/proto/message.h"
#include "ui/screens/tavern/task_board.h"

namespace wire {
struct GetBarInfoResult;
}

namespace tavern {

inline constexpr int MOST_FAVOUR = 300;
inline constexpr int FRIENDLY_FAVOUR = 50;  // from here on she has stars, and other gossip

enum class Service { none, barGirl, food, sailors, captains, tasks, dice };

struct Visit {
    wire::Owned<wire::GetBarInfoResult> barInfo;  // there before any page opens
    bool isVillage = false;
    bool servesPlayer = false;  // sailors are for hire even where it does not
    Service openService = Service::none;
    int favour = 0;  // of the bar girl
    int drinkTimes = 0;
    int64_t crew = 0;
    TaskBoard board;

    void begin(const wire::GetBarInfoResult& info);
    void setFavour(int64_t told);
    bool mayCollectReward() const;  // of the held task, here
    bool heldTaskCalls() const;     // see callsPlayer
};

// The seconds until an offer is renewed for nothing.
class Renewal {
public:
    void start(int64_t seconds);  // negative for never

    int64_t seconds() const { return left; }

    bool tick();  // true when it is time to ask; not again before the answer
    void refused(int code);

private:
    int64_t left = -1;
    int pause = 0;
    bool isAsking = false;
};

std::string timeOfDayText(int64_t seconds);  // 01:02:03, without the whole days

bool isVillageCity(int cityId);
int GetShowBarGirlIndex(int cityId);  // the row of SDFestivalSwitch whose bar girl stands there, 0 for none
std::string barGirlPicture(int cityId);
std::string barGirlName(int cityId);
bool mayPlayDice(int64_t coins, int64_t sailorCoins);

}  // namespace tavern
