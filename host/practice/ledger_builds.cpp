// The ledger's page for what shipyards build.
#include <algorithm>
#include <functional>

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
        const int planId =
            getInt(rowWith(thingsInBag(memory, ThingKind::drawing), "uniqueId", drawingId), "iid");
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
        copy(memory, "built", job);

        const bool isShip = craftOf(job) == shipbuilding;
        add(memory, "coins", -getInt64(job, "coins"));
        add(memory, "lastBuildId", 1);
        add(at(memory, "practice"), practiceIn(craftOf(job)).c_str(), PRACTICE);
        Value& begun = append(memory, isShip ? "shipBuilds" : "gearBuilds");
        set(begun, {{"shipManafactureId", getInt(memory, "lastBuildId")},
                       {"endTime", getInt64(job, "minutes") * 60}, {"buildCost", getInt64(job, "coins")},
                       {isShip ? "cityId" : "cicyId", getInt(memory, "cityId")}});
        if (isShip)
            set(at(begun, "ship"), {{"sid", getInt(job, "shipClass")}});
        else
            set(begun, {{"equipmentId", getInt(job, "equipmentId")}});
    }

    void passTime() {
        for (const char* yard : YARDS)
            for (Value& build : list(memory, yard)) add(build, "currentTime", getInt64(memory, "passed"));
        deliver(
            [](const Value& build) { return getInt64(build, "currentTime") >= getInt64(build, "endTime"); });
    }

    // An hour costs a gold, also one that has only begun.
    void finish() {
        const auto isIt = isAsked();
        int64_t hours = 0;
        for (const char* yard : YARDS)
            for (const Value& build : getArray(memory, yard))
                if (isIt(build))
                    hours += (getInt64(build, "endTime") - getInt64(build, "currentTime") + HOUR - 1) / HOUR;
        pay(hours, "golds");
        deliver(isIt);
    }

    // Half of its price comes back.
    void cancel() {
        for (const char* yard : YARDS)
            for (const Value& build : takeOut(memory, yard, isAsked()))
                add(memory, "coins", getInt64(build, "buildCost") / 2);
    }

private:
    static constexpr const char* YARDS[] = {"shipBuilds", "gearBuilds"};

    std::function<bool(const Value& build)> isAsked() const {
        return [id = getInt(request, "shipManufactureId")](
                   const Value& build) { return getInt(build, "shipManafactureId") == id; };
    }

    template <class Test>
    void deliver(Test isDue) {
        for (const char* yard : YARDS)
            for (const Value& build : takeOut(memory, yard, isDue)) {
                const int shipClass = getInt(json::member(build, "ship"), "sid");
                if (shipClass > 0) receive(ThingKind::ship, shipClass, 1);
                if (shipClass == 0) receive(ThingKind::shipEquipment, getInt(build, "equipmentId"), 1);
            }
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
