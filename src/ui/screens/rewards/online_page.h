// The page "panel_onlinereward" of the bonus centre and of the sign-in screen. Between the server's lists it
// keeps the time itself, and when a period ends it asks for the next one's. It is a member of its owner,
// which passes the server's answers on to it.
#pragma once
#include <map>

#include "engine/core/object.h"
#include "ui/screens/rewards/reward_row.h"

namespace wire {
struct GetOnlineRewardListResult;
}

class Node;

class OnlineRewardPage {
public:
    struct Setup {
        ExplainThing explain = nullptr;
        bool barsFollowClock = false;  // or else they move only with a list
        std::function<void(bool canClaim)> ticked = nullptr;
    };

    OnlineRewardPage(Node& owner, Widget* page, Setup setup);
    OnlineRewardPage(const OnlineRewardPage&) = delete;

    void open();  // asks for the list, and lets the clock run
    void stopClock();
    void show(const wire::GetOnlineRewardListResult& list);
    void ClaimOnlineReward();  // the server has granted one
    void ClaimOnlineRewardFail(int code);

private:
    Node& owner;
    Widget* const onlinePanel;
    const Setup setup;
    OnlineRewards rewards;
    int listedSeconds = 0;  // online, as the last list had it
    bool awaitsList = false;
    std::map<int, WeakPtr<Widget>> rowWidgets;  // by number, while they are in view

    void InitOnlineRewardUI();
    void fillRow(Widget* row, int number);
    void showProgress(Widget* row, int number) const;
    void showClocks() const;
    void UpdateEveryOnlineRewardTime();
    void claim(int number);
};
