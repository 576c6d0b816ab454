// The page "panel_rechargereward" of the bonus centre, while it shows one of the two lists of recharge
// rewards. A change of tab makes a new one, which hears only of its own list.
#pragma once
#include "ui/framework/replies.h"
#include "ui/framework/window.h"
#include "ui/screens/rewards/reward_row.h"

class RechargePage : public WindowPart {
public:
    enum class Kind { allTime, event };

    RechargePage(IUIBase& window, Kind kind, ExplainThing explain);  // and asks for the list
    ~RechargePage() override;

private:
    static const ReplyTable<RechargePage> allTimeReplies, eventReplies;

    const bool isEvent;
    const ExplainThing explain;
    std::vector<RechargeRewardInfo> tiers;
    int total = 0;  // that was recharged, in whole units of money

    Widget* rechargePanel() const;

    template <class Reply>
    void listTold(const Reply& reply);
    void startEventClock();
    void UpdateEventRechargeTime(int64_t eventSecondsLeft) const;
    void showTiers();
    void fillRow(Widget* row, const RechargeRewardInfo& tier);
    void showThings(Widget* row, const std::vector<ThingAmount>& things) const;
    void claim(int number);
    template <class Reply, class Request>
    void claimed(const Reply&, const Request& asked);
    void claimRefused(int code);
};
