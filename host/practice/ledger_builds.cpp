// The ledger's page for what shipyards build.
#include <algorithm>

#include "host/practice/belongings.h"
#include "host/practice/pages.h"
#include "host/practice/reckoning.h"

namespace practice {

namespace {

// Works out what a plan costs, and moves the builds in the memory on until they are delivered or
// called off. Times are in seconds, except for the required time of a design.
struct Builds : Belongings {
    // What the asked plans take: more silver and material in a city that makes too little, less material and
    // time for those who have practice, and less time for a shipwright.
    void plan() {
        // Two percentages are multiplied for the material, hence the division by PARTS, which is
        // 100 * 100.
        constexpr int64_t WHOLE = 100, IN_A_WEAK_CITY = 110, PARTS = WHOLE * WHOLE;
        const Value& drawing =
            rowWith(things(memory, ThingKind::drawing), "uniqueId", getInt(request, "drawingId"));
        // A plan named in the request goes before the one that the drawing is for.
        const int planId = getInt(request, "item_id", getInt(drawing, "iid"));
        const Value& design = rowWith(ledger.table("drawings_design"), "iid", planId);
        const bool isWeakCity = getInt(townIn(memory), "manufacture") < getInt(design, "manufacture_req");
        const int64_t percent = isWeakCity ? IN_A_WEAK_CITY : WHOLE;
        const Craft craft = getInt(design, "type") ? gunfounding : shipbuilding;
        const Value& level = levelIn(memory, ledger, craft);
        // Practice and the skill add up: an effect of 10 and a shipwright of level 2 leave 100 -
        // 10 - 6 = 84 percent, so 50 minutes become 42.
        const int64_t material = WHOLE - getInt(level, "SkillMaterialEffect"),
                      time = WHOLE - getInt(level, "SkillTimeEffect") -
                             3 * skillLevel(memory, skill::SHIPWRIGHT),
                      minutes = getInt64(design, "required_time") * time / WHOLE;
        // The job starts empty each time, or the materials of the last plan would still be in its
        // list.
        Value& job = at(memory, "job").SetObject();
        set(job, {{craft == shipbuilding ? "shipClass" : "equipmentId", getInt(design, "define_id")},
                     {"planId", planId}, {"craft", craft}, {"minutes", minutes}, {"endTime", minutes * 60},
                     {"coins", getInt64(design, "coin") * percent / WHOLE}});
        // Rounded up, and only at the end: 15 pieces at 110 percent with an effect of 5 make 15 *
        // 110 * 95 = 156750 parts, which is 16 pieces. A material with an amount of 0 is left out.
        for (const auto& [item, amount] : MATERIALS)
            if (const int64_t parts = getInt64(design, amount) * percent * material)
                set(append(job, "materials"),
                    {{"item_id", getInt(design, item)}, {"item_amount", (parts + PARTS - 1) / PARTS}});
    }

    void passTime() {
        for (Value& build : list(memory, "builds")) add(build, "currentTime", getInt64(memory, "passed"));
        deliver();
    }

    // Done builds leave the list as they are handed over, so none is delivered twice.
    void deliver() {
        const auto isDone = [](const Value& build) {
            return getInt64(build, "currentTime") >= getInt64(build, "endTime");
        };
        for (const Value& build : takeOut(memory, "builds", isDone)) {
            // A build has either a shipClass or an equipmentId, the same names that plan() gives a
            // job.
            if (build.HasMember("shipClass"))
                set(launch(getInt(build, "shipClass"), "dockShips", getInt64(build, "coins")),
                    {{"city_id", getInt(build, "cityId")}});
            // The last argument is 1 for equipment and 0 for a ship, which has been launched
            // above.
            receive(ThingKind::shipEquipment, getInt(build, "equipmentId"), build.HasMember("equipmentId"));
        }
    }

    // An hour costs a gold, also one that has only begun.
    void finish() {
        Value* build = rowToChange(memory, "builds", "id", getInt(request, "shipManufactureId"));
        if (!build) return;
        const int64_t end = getInt64(*build, "endTime");
        // Reckoned before currentTime is moved to the end, as nothing would be left to pay for
        // after that. With 3601 seconds left it costs 2 golds, with 3600 only 1.
        pay((end - getInt64(*build, "currentTime") + HOUR - 1) / HOUR, "golds");
        set(*build, {{"currentTime", end}});
        // The build now counts as done, and is handed over within the same request.
        deliver();
    }

    // Half of its price comes back.
    void cancel() {
        // An odd coin is lost in the halving: 101 bring back 50. An unknown id takes out nothing
        // and pays nothing.
        const int id = getInt(request, "shipManufactureId");
        for (const Value& build :
            takeOut(memory, "builds", [id](const Value& build) { return getInt(build, "id") == id; }))
            add(memory, "coins", getInt64(build, "coins") / 2);
    }
};

}  // namespace

void enterBuilds(std::string_view asked, const Entry& entry) {
    static const Handlers<Builds> HANDLERS = {
        {"BuildShip", &Builds::plan},
        {"GetBuildRequire", &Builds::plan},
        {"FinishBuilding", &Builds::finish},
        {"CancelBuild", &Builds::cancel},
    };
    Builds builds{{entry}};
    // Before the handler, so that finish() charges for the time that is left now, and a build
    // whose time is up is delivered and can no longer be cancelled.
    builds.passTime();
    enterOn(builds, HANDLERS, asked);
}

}  // namespace practice
