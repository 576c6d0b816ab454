// The page "panel_rechargereward" of the bonus centre, while it shows one of the two lists of recharge
// rewards. A change of tab makes a new one, which hears only of its own list.
#pragma once
#include "ui/framework/tables.h"
#include "ui/framework/window.h"
#include "ui/screens/rewards/reward_row.h"

class RechargePage : public WindowPart {
public:
    enum class Kind { allTime, event };

    RechargePage(IUIBase& window, Kind kind, ExplainThing explain);  // and asks for the list
    ~RechargePage() override;

private:
    static const EventTable<RechargePage> allTimeEvents, eventEvents;

    const bool isEvent;
    const ExplainThing explain;
    int rechargeClaimRow = -1;  // from 0: that of the last claim that was sent

    Widget* rechargePanel() const;
    std::vector<RechargeRewardInfo>& tiers() const;
    int total() const;

    void OpenALLRechargereward();
    void OpenEventRechargereward();
    void UpdateEventRechargeTime(int64_t eventSecondsLeft) const;
    void showTiers(bool keepsPlace);
    void fillRow(Widget* row, const RechargeRewardInfo& tier);
    void showThings(Widget* row, const std::vector<ThingAmount>& things) const;
    void claim(int number);
    void flushRechargeRewardCell();
};
