// The ledger's page for saves of earlier releases. Whoever logs in finds everything as it is kept today.
#include <set>

#include "core/util/joined.h"
#include "core/util/strings.h"
#include "host/practice/belongings.h"
#include "host/practice/pages.h"
#include "host/practice/reckoning.h"

namespace practice {

namespace {

struct Saves : Belongings {
    std::set<int> inUse;  // ids of pieces that are fitted or worn

    void renew() {
        separateGear();
        keepBids();
        renameSkills();
        renumberCaptains();
        keepGoodsAboard();
    }

    // Pieces that were bought together had one row. Each gets its own, be it on a ship, worn or in the bag.
    void separateGear() {
        for (const char* place : SHIP_LISTS)
            for (Value& ship : list(memory, place))
                for (const char* slot : SLOTS)
                    if (ship.HasMember(slot)) separateFitted(ship[slot]);
        separateWorn(memory);
        for (Value& officer : list(memory, "officers")) separateWorn(officer);

        for (const ThingKind kind : {ThingKind::shipEquipment, ThingKind::characterEquipment}) {
            const auto rows = pocket(kind);
            for (rapidjson::SizeType place = 0, end = rows.Size(); place < end; ++place) {
                const int64_t amount = getInt64(rows[place], "amount");
                const int64_t kept = inUse.contains(getInt(rows[place], "uniqueId")) ? 0 : 1;
                for (int64_t spare = kept; spare < amount; ++spare) addLike(kind, rows[place], 1);
                set(rows[place], {{"amount", std::min(amount, kept)}});
            }
        }
    }

    // A slot has one id, or several in a text.
    void separateFitted(Value& slot) {
        if (slot.IsInt()) slot = ownId(ThingKind::shipEquipment, slot.GetInt());
        if (!slot.IsString()) return;
        const auto ownIdOf = [this](int id) { return std::to_string(ownId(ThingKind::shipEquipment, id)); };
        slot.SetString(joined(StrUtils::SplitStringToInt(slot.GetString()), ownIdOf, ",").c_str(), allocator);
    }

    void separateWorn(Value& wearer) {
        for (const char* slot : GARMENTS)
            for (Value& worn : list(at(wearer, "worn"), slot))
                set(worn, {{"uniqueId", ownId(ThingKind::characterEquipment, getInt(worn, "uniqueId"))}});
    }

    // The first user keeps the id.
    int ownId(ThingKind kind, int id) {
        const Value* piece = thingInBag(kind, id);
        return !piece || inUse.insert(id).second ? id : addLike(kind, *piece, 0);
    }

    int addLike(ThingKind kind, const Value& piece, int amount) {
        const int id = nextId();
        Value copy(piece, allocator);
        set(copy, {{"uniqueId", id}, {"amount", amount}});
        pocket(kind).PushBack(copy, allocator);
        return id;
    }

    // What a buyer has paid lies with the order.
    void keepBids() {
        for (const Value& order : getArray(memory, "buyOrders")) {
            Value& paid = at(at(memory, "offered"), json::getText(order, "orderId").c_str());
            if (paid.IsNull()) paid = withTax(memory, getInt64(order, "price") * getInt64(order, "number"));
        }
    }

    // Once they had the numbers of mates.
    void renumberCaptains() {
        constexpr int FIRST = 100;
        const auto renumber = [this](Value& captain, const char* id) {
            if (getInt(captain, "isCaptain") && getInt(captain, id) > 0 && getInt(captain, id) < FIRST)
                add(captain, id, FIRST);
        };
        for (Value& officer : list(memory, "officers")) renumber(officer, "id");
        for (Value& ship : list(memory, "ships"))
            if (ship.HasMember("captain_id")) renumber(ship["captain_id"], "captainId");
    }

    // What mates knew as Navigation is Sail Handling now, and their Lookout a Keen Eye.
    void renameSkills() {
        constexpr std::pair<int, int> RENAMED[] = {{5, 14}, {6, 13}};
        for (const char* place : {"officers", "handbook"})
            for (Value& mate : list(memory, place))
                for (const auto& [former, present] : RENAMED)
                    if (Value* known = rowToChange(mate, "normalSkill", "id", former))
                        set(*known, {{"id", present}});
    }
};

}  // namespace

void enterSaves(std::string_view asked, const Entry& entry) {
    static const Handlers<Saves> HANDLERS = {{"EmailLogin", &Saves::renew}, {"TokenLogin", &Saves::renew}};
    enterOn(Saves{{entry}}, HANDLERS, asked);
}

}  // namespace practice
