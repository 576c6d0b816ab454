// What the quest book shows when the server has granted a reward: the hero's gains, the present, the
// captains' gains and new levels, one after the other.
#pragma once
#include <functional>
#include <span>
#include <vector>

#include "ui/common/story/present.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

class BookRewards : public ScreenPart {
public:
    // The function runs whenever the last of these has closed.
    BookRewards(UIBasicLayer& book, std::function<void()> allShown);

    void openGetRewardDialog(const wire::HandleTaskResult& reply);
    void openMianTaskGetRewardDialog(const wire::GetMainTaskRewardResult& reply, int taskId);
    void openNomalGetRewardDialog(const wire::GetDailyActivitiesRewardResult& reply);
    void openSecondaryTaskRewardDialog(const wire::GetSecondaryTaskRewardResult& reply);
    void openPrayDialog(const wire::GetPrayResult& reply);

    // What a task begins with, as a list in place of the present's window.
    void getNpcPresentItem(const wire::GetPretaskItemsResult& reply);

    std::function<void()> goesOn();  // for a present's end: what follows, while the book is open

private:
    static const EventTable<BookRewards> events;

    std::function<void()> allShown;
    bool isLevelUpPending = false, isFameLevelUpPending = false;
    std::vector<const char*> unionGains;  // not yet shown, as parameters of their window

    template <class Reply>
    void showGains(const Reply& reply);
    void present(const Present& present);
    void openGteReward();
    void showNextLevel();
    void openTradeOrBattleView();
    void goodCall_func(Widget* cell, const ThingAmount& thing);
};
