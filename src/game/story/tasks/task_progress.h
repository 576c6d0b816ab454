// What the main task and the companion's task have in common: which part is next, where the player is, and
// what he has done towards the part's condition. All of it is learnt from replies and from the sailing ship.
// Main thread only.
#pragma once
#include <cstdint>
#include <vector>

#include "core/events.h"
#include "data/legacy/task_records.h"
#include "engine/core/object.h"
#include "ui/framework/story_fades.h"

namespace wire {
struct GetCurrentCityDataResult;
struct GetFleetAndDockShipsResult;
struct LeaveCityResult;
}  // namespace wire

struct Reply;

enum class CityAreaType {
    none,
    exchange,
    shipyard,
    tavern,
    palace,
    bank,
    dock,
    shipyardEntrance,
    arrived = 255
};

enum class TaskCondition {
    none,
    buildShip,
    hireCaptain,
    arrangeFleet,
    reinforceShip,
    useBank,
    invest,
    buyGoods,
    ownShips,
    beatNpc = 11,
};

struct BoughtItem {
    int itemType = 0, itemId = 0;
    int64_t total = 0;
};

class TaskProgress : public NRBasicObject {
public:
    static constexpr int ALL_PARTS_DONE = -1;

    int taskId = 0, partId = 0;

    virtual const PARTSINFO* currentPart() const = 0;  // null without a task, and when all parts are done
    bool hasFight() const;                             // the current part has an NPC

    void reportSeaXY(int x, int y, int sailingDays);  // in every frame; one report in four seconds is taken
    void reportSeaXY(int x, int y);
    void reportCityArea(int city, CityAreaType area);

    bool matchTaskPosition() const;
    bool matchCityTaskPosition(int city, CityAreaType area) const;
    bool matchSeaTaskPosition(int x, int y) const;
    bool matchTaskConidition() const;

    virtual int checkTaskAction();  // the part's action when it is due, else 0
    bool startAction();             // true once for a part that is due: the sea asks in every frame
    void requestFight();            // with the part's NPC. After a refusal the screen goes on

protected:
    struct Place {
        int cityId = 0;  // 0 at sea
        CityAreaType area = CityAreaType::none;
        int seaX = 0, seaY = 0;
    };

    // What the replies have told about the part's condition.
    struct Deeds {
        int id = 0, cityId = 0;
        int64_t count = 0;
        std::vector<BoughtItem> bought;
    };

    Place place;
    Deeds deeds;
    bool actionStarted = false;
    bool isCompleting = false;  // the request is under way, so the part is not due again
    const RefPtr<Object> clock = make<Object>();

    explicit TaskProgress(JobIndex job);

    static const PARTSINFO* findPart(const std::vector<PARTSINFO>& parts, int partCount, int partId);

    TaskCondition condition() const;
    void hearDeeds(const Reply& reply);  // the replies that mean the same to both tasks
    void takeCity(const wire::GetCurrentCityDataResult& reply);
    void takeSeaPosition(const wire::LeaveCityResult* voyage);
    void enterArea(CityAreaType area);
    void countShips(const wire::GetFleetAndDockShipsResult& reply, bool withFleet);
    void goOnWithoutAction();          // in the next frame, when the screen has finished making way
    void leaveFinishedBattle() const;  // where a task's fight has left the player with nothing to tap
    static bool comeHome();            // the server has brought the fleet to port with the part's end

    virtual void forgetPlayer();
    virtual bool isInArea(const PARTSINFO& part, CityAreaType area) const = 0;
    virtual int radiusOf(const PARTSINFO& part) const = 0;

    virtual bool countsAtSea() const { return true; }

private:
    const JobIndex job;
    int64_t lastReportTime = 0;
    bool awaitsFight = false;
    bool hasJustFought = false;  // a battle that is on show is a task's, and over

    bool hasBought(const ITEMINFO& wanted) const;
    void hearShipyard(const Reply& reply);
    void hearMoney(const Reply& reply);
};
