// The ledger's page for what shipyards build.
#include <algorithm>

#include "host/practice/belongings.h"
#include "host/practice/pages.h"
#include "host/practice/reckoning.h"

namespace practice {

namespace {

Craft craftOf(const Value& job) {
    return getInt(job, "shipClass") ? shipbuilding : gunfounding;
}

// What a build from these plans takes: more silver and material in a city that makes too little, less
// material and time for those who have practice, and less time for a shipwright.
Value jobFor(const Pen& pen, Ledger& ledger, const Value& memory, int planId) {
    constexpr int64_t WHOLE = 100, IN_A_WEAK_CITY = 110, PARTS = WHOLE * WHOLE;
    const Value& design = rowWith(ledger.table("drawings_design"), "iid", planId);
    const bool isWeakCity = getInt(townIn(memory), "manufacture") < getInt(design, "manufacture_req");
    const int64_t percent = isWeakCity ? IN_A_WEAK_CITY : WHOLE;
    Value job;
    pen.set(job, {{getInt(design, "type") ? "equipmentId" : "shipClass", getInt(design, "define_id")},
                     {"coins", getInt64(design, "coin") * percent / WHOLE}});
    const Value& level = levelIn(memory, ledger, craftOf(job));
    const int64_t material = WHOLE - getInt(level, "SkillMaterialEffect"),
                  time = WHOLE - getInt(level, "SkillTimeEffect") - 3 * skillLevel(memory, skill::SHIPWRIGHT);
    pen.set(job, {{"minutes", getInt64(design, "required_time") * time / WHOLE}});
    for (const auto& [item, amount] : MATERIALS)
        if (const int64_t parts = getInt64(design, amount) * percent * material)
            pen.set(pen.append(job, "materials"),
                {{"item_id", getInt(design, item)}, {"item_amount", (parts + PARTS - 1) / PARTS}});
    return job;
}

struct Builds : Belongings {
    void build() {
        constexpr int PRACTICE = 20;
        const int drawingId = getInt(request, "drawingId");
        const int planId = getInt(rowWith(things(memory, ThingKind::drawing), "uniqueId", drawingId), "iid");
        const Value job = jobFor(*this, ledger, memory, planId);
        const Rows materials = getArray(job, "materials");
        const auto isHeld = [this](const Value& part) {
            return countOf(memory, ThingKind::item, getInt(part, "item_id")) >= getInt64(part, "item_amount");
        };
        at(memory, "built").SetNull();
        if (planId == 0 || !std::ranges::all_of(materials, isHeld)) return;
        useUp(pocket(ThingKind::drawing), "uniqueId", drawingId, 1);
        for (const Value& part : materials)
            spend(ThingKind::item, getInt(part, "item_id"), getInt64(part, "item_amount"));
        add(memory, "coins", -getInt64(job, "coins"));
        add(memory, "lastBuildId", 1);
        add(at(memory, "practice"), practiceIn(craftOf(job)).c_str(), PRACTICE);
        copy(memory, "built", job);
        set(append(memory, "builds", job),
            {{"id", getInt(memory, "lastBuildId")}, {"cityId", getInt(memory, "cityId")},
                {"endTime", getInt64(job, "minutes") * 60}});
    }

    void passTime() {
        for (Value& build : list(memory, "builds")) add(build, "currentTime", getInt64(memory, "passed"));
        deliver();
    }

    void deliver() {
        const auto isDone = [](const Value& build) {
            return getInt64(build, "currentTime") >= getInt64(build, "endTime");
        };
        for (const Value& build : takeOut(memory, "builds", isDone)) {
            receive(ThingKind::ship, getInt(build, "shipClass"), build.HasMember("shipClass"));
            receive(ThingKind::shipEquipment, getInt(build, "equipmentId"), build.HasMember("equipmentId"));
        }
    }

    // An hour costs a gold, also one that has only begun.
    void finish() {
        Value* build = rowToChange(memory, "builds", "id", getInt(request, "shipManufactureId"));
        if (!build) return;
        const int64_t end = getInt64(*build, "endTime");
        pay((end - getInt64(*build, "currentTime") + HOUR - 1) / HOUR, "golds");
        set(*build, {{"currentTime", end}});
        deliver();
    }

    // Half of its price comes back.
    void cancel() {
        const int id = getInt(request, "shipManufactureId");
        for (const Value& build :
            takeOut(memory, "builds", [id](const Value& build) { return getInt(build, "id") == id; }))
            add(memory, "coins", getInt64(build, "coins") / 2);
    }
};

}  // namespace

void enterBuilds(std::string_view asked, const Entry& entry) {
    static const Handlers<Builds> HANDLERS = {
        {"BuildShip", &Builds::build},
        {"FinishBuilding", &Builds::finish},
        {"CancelBuild", &Builds::cancel},
    };
    Builds builds{{entry}};
    builds.passTime();
    enterOn(builds, HANDLERS, asked);
}

void addBuildSums(const Summary& summary) {
    if (const int planId = getInt(summary.request, "item_id"))
        summary.at(summary.sums, "askedJob") = jobFor(summary, summary.ledger, summary.memory, planId);
}

}  // namespace practice
