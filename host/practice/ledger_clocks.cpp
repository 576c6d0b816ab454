// The ledger's page for the time between two requests, which other pages find as `passed`. A new day gives
// back what there is once a day.
#include "engine/core/wall_clock.h"
#include "host/practice/pages.h"
#include "host/practice/reckoning.h"

namespace practice {

namespace {

struct Clocks : Entry {
    void passTime(bool isLogin) {
        constexpr int64_t LONGEST_PRESENCE = 10 * 60;  // the player was away longer, or until a login
        const int64_t now = wallClock::seconds(), last = getInt64(memory, "lastHeard");
        const int64_t passed = last ? std::max<int64_t>(now - last, 0) : 0;
        set(memory, {{"lastHeard", now}, {"passed", passed}});
        passPlantationTime(passed);
        if (!last) dateMail(now);
        if (passed == 0) return;
        if (now / DAY != last / DAY) beginDay();
        set(memory, {{"shelves", (getInt(memory, "shelves") + now / HOUR - last / HOUR) % 2}});
        const int64_t present = passed < LONGEST_PRESENCE && !isLogin ? passed : 0;
        add(memory, "playedSeconds", present);
        add(today(), "onlineSeconds", present);
        for (const char* wait :
            {"giftPackSeconds", "boostLeft", "unionBoostLeft", "prayerWait", "escortCooling"})
            add(memory, wait, -passed);
        passInsuredTime(passed);
    }

    // The first letters were sent so long before the game began.
    void dateMail(int64_t now) {
        for (const char* pile : {"letters", "notices"})
            for (Value& mail : list(memory, pile)) add(mail, "sendTime", now);
    }

    // What is built there is finished, and each harvest is followed by the next.
    void passPlantationTime(int64_t passed) {
        constexpr int WORKING = 1, HALL_GROWS = 3, IN_BUILDING = 7;
        constexpr int64_t HARVEST = 40 * 60;
        add(memory, "plantationSeconds", -passed);
        if (getInt(memory, "plantationStatus") == HALL_GROWS && getInt64(memory, "plantationSeconds") == 0) {
            add(memory, "plantationLevel", 1);
            set(memory, {{"plantationStatus", WORKING}});
        }
        for (Value& building : list(memory, "plantationBuildings")) {
            const int status = getInt(building, "status");
            if (status != WORKING && status != IN_BUILDING) continue;
            add(building, "left_operation_time", -passed);
            if (getInt64(building, "left_operation_time") == 0)
                set(building, {{"status", WORKING}, {"working_labor", 4}, {"left_operation_time", HARVEST}});
        }
    }

    void beginDay() {
        today().SetNull();
        set(memory, {{"isFirstDay", wallClock::seconds() % WEEK < DAY}});  // when mayors choose a policy
        for (Value& town : list(memory, "towns")) set(town, {{"relief", 0}});
    }

    void passInsuredTime(int64_t passed) {
        Value& insurance = at(memory, "insurance");
        if (insurance.IsObject()) add(insurance, "leftTimeInSeconds", -passed);
        if (getInt64(insurance, "leftTimeInSeconds") == 0) insurance.SetNull();
    }
};

}  // namespace

void enterClocks(std::string_view asked, const Entry& entry) {
    Clocks{entry}.passTime(asked.ends_with("Login"));
}

}  // namespace practice
