/*
 * Decides from the stage and the mark of this login what the city does on arrival and which
 * amounts it starts with. Nothing is stored here. In checkCurStage() the order of the tests
 * matters, because one mark can stand for different tasks at different stages.
 */
#include "ui/screens/tutorial/city/resuming.h"

#include "data/sums.h"

namespace tutorial {

// Ids start at 1 and run in blocks of six: nation 2 with Task::purchase, which is 2, gives 6 * 1 +
// 1 + 2 = 9. The 1.0 makes the sum a double, so it cannot overflow an int on the way.
int taskId(Task task, int nation) {
    constexpr int TASKS_A_NATION = 6;
    return limitedInt(TASKS_A_NATION * (nation - 1.0) + 1 + int(task));
}

CityStart checkCurStage(Stage stage, Mark mark) {
    const bool isFreshLogin = mark == Mark::none;
    if (stage < Stage::landed) {
        if (isFreshLogin && stage == Stage::shipyardRewarded) return {CityStart::readTask, Task::tavern};
        if (isFreshLogin && stage == Stage::tavernRewarded) return {CityStart::readTask, Task::purchase};
        // Also for one whose departure has failed: the purchase has had its reward.
        if (stage == Stage::marketRewarded && (isFreshLogin || mark == Mark::purchaseOrVoyage))
            return {CityStart::readTask, Task::voyage};
        if (mark == Mark::shipyard) return {CityStart::claimReward, Task::shipyard};
        if (mark == Mark::tavern) return {CityStart::claimReward, Task::tavern};
        // The same mark at Stage::marketRewarded has already returned the voyage above, so here
        // the purchase still awaits its reward.
        if (mark == Mark::purchaseOrVoyage) return {CityStart::claimReward, Task::purchase};
        return {CityStart::readTask, Task::shipyard};
    }
    if (isFreshLogin && stage == Stage::voyageRewarded) return {CityStart::readTask, Task::palace};
    if (isFreshLogin && stage == Stage::palaceRewarded) return {CityStart::readTask, Task::sale};
    if (isFreshLogin && stage == Stage::saleRewarded) return {CityStart::lastLessons, Task::sale};
    if (mark == Mark::palace) return {CityStart::claimReward, Task::palace};
    if (mark == Mark::sale) return {CityStart::claimReward, Task::sale};
    // Reached, for one, at Stage::landed with Mark::purchaseOrVoyage, when the newcomer is back
    // from the voyage.
    return {CityStart::claimReward, Task::voyage};
}

std::optional<Amounts> amountsAtArrival(Stage stage, Mark mark) {
    if (stage == Stage::landed && mark == Mark::purchaseOrVoyage)
        return Amounts{.exp = 790, .fame = 109, .silver = 104450};  // with what the raider had aboard
    if (mark == Mark::start) return Amounts{.silver = 50000};
    // A fresh login takes up the saved amounts; the marks left over below keep what this login has
    // earned and spent.
    if (mark == Mark::none) return savedAmounts();
    return std::nullopt;
}

}  // namespace tutorial
