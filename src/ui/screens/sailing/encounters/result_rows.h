// The list that tells what an event at sea has cost or brought, row by row. Making one opens it, empty; it is
// needed only while the rows are added.
#pragma once
#include <functional>
#include <string>

namespace wire {
struct SeaEventShipStatus;
}

class UIBasicLayer;
class Widget;

class ResultRows {
public:
    ResultRows(UIBasicLayer& owner, const std::string& title, std::function<void()> closed);

    void lossProps(int itemId);  // one was used up
    void lossCrewNum(int lost);
    void lossSupply(int lost);
    void lossDurable(const wire::SeaEventShipStatus& ship, int shipCount);
    void lossMaxDurable(int shipClassId, int lost, const std::string& name);
    void addOrLossItem(int itemId, int count);
    void addOrLossCoin(int amount);
    void addExperience(int gain);
    void addFame(int gain);

    static constexpr int NO_POSITION = -10;  // of a ship without a place in the fleet

private:
    UIBasicLayer& owner;
    Widget* view;

    Widget* append(const char* pattern);
    Widget* appendDivided(const char* pattern);
    Widget* appendShip(int shipClassId, const std::string& name);
    Widget* appendLoss(int lost);
};
