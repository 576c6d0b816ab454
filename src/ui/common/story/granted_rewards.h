// What a screen shows when the server has granted a task's reward: the hero's gains, the present, the
// captains' gains and new levels, one after the other.
#pragma once
#include <functional>
#include <span>
#include <vector>

#include "ui/common/progress/union_points.h"
#include "ui/common/story/present.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

namespace wire {
struct CaptainInfo;
struct HandleTaskResult;
}  // namespace wire

class GrantedRewards : public ScreenPart {
public:
    // The function runs whenever the last of these has closed.
    explicit GrantedRewards(UIBasicLayer& screen, std::function<void()> allShown = nullptr);

    void openGetRewardDialog(const wire::HandleTaskResult& reply);

    std::function<void()> goesOn();  // for a present's end: what follows, while the screen is there

protected:
    struct Gains {
        int64_t exp, fame;
        bool isNewLevel, isNewFameLevel;
        std::span<wire::CaptainInfo* const> captains;

        static Gains of(const auto& reply) {
            return {reply.rewardExp, reply.rewardFame, reply.newLevel != 0, reply.new_fame_level != 0,
                {reply.captains, reply.n_captains}};
        }
    };

    void showGains(const Gains& gains);
    void present(const Present& present);
    void openGteReward();

    // The pages of these tasks show two items, and no more are presented.
    static std::vector<ThingAmount> firstTwo(std::vector<ThingAmount> items);

private:
    static const EventTable<GrantedRewards> events;

    std::function<void()> allShown;
    bool isLevelUpPending = false, isFameLevelUpPending = false;
    std::vector<UnionGain> unionGains;  // not yet shown

    void letGainsBeRead();
    void openTradeOrBattleView();
};
