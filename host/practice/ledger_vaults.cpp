// The ledger's page for the bank, the warehouse and the bag's size.
#include <cmath>

#include "engine/core/wall_clock.h"
#include "host/practice/pages.h"
#include "host/practice/reckoning.h"

namespace practice {

namespace {

const char* accountName(const Value& request) {
    return getInt(request, "isPersonal") ? "bank" : "guildBank";
}

struct Teller : Entry {
    enum LogType { silverOut = 1, itemOut = 2, silverIn = 3, itemIn = 4 };

    // Looked up anew on each call, since adding members to the memory can move those already
    // there.
    Value& account() { return at(memory, accountName(request)); }

    bool isGift() const { return getInt(request, "target_cid") != 0; }

    void depositMoney() {
        // Capped by the coins at hand: 500 asked with 300 in the purse moves 300.
        const int64_t amount = std::min(amountOf("money"), getInt64(memory, "coins"));
        add(memory, "coins", -amount);
        add(account(), "coin", amount);
        note(silverIn, amount);
    }

    // The bank's fee comes on top, and a coin that is begun counts in full.
    void withdrawMoney() {
        // With 150 asked and a tax of 3, the fee is (450 + 99) / 100 = 5, so the account pays 155.
        const int64_t amount = amountOf("money"),
                      cost = amount + (amount * getInt(account(), "tax") + 99) / 100;
        // Must come before the subtraction: the account's coin is no purse, so add() would stop at
        // 0 and let an uncovered withdrawal through.
        if (cost > getInt64(account(), "coin")) return;
        add(account(), "coin", -cost);
        if (!isGift()) add(memory, "coins", amount);
        note(silverOut, amount);
    }

    void depositItem() {
        const auto kind = ThingKind(getInt(request, "type"));
        carry(pocket(kind), account(), "things", itemIn);
    }

    void withdrawItem() {
        // Takes the place of the bag for a gift: the things are carried into it and vanish with it
        // when the call ends.
        Value receivers;
        carry(list(account(), "things"), isGift() ? receivers : at(memory, "bag"),
            std::to_string(getInt(request, "type")).c_str(), itemOut);
    }

    // The box holds rows of the bag, with their kind.
    void carry(Value::Array from, Value& to, const char* name, LogType type) {
        const int id = getInt(request, "id"), kind = getInt(request, "type");
        // Copied before useUp(), which erases a row that it empties. An unknown id gives an empty
        // row here and a count of 0 below, which ends the call.
        Value thing(rowWith({from.Begin(), from.Size()}, "uniqueId", id), allocator);
        const int64_t count = useUp(from, "uniqueId", id, amountOf("num"));
        if (count == 0) return;
        set(thing, {{"amount", count}, {"kind", kind}});
        if (type == itemOut) thing.RemoveMember("kind");
        const int itemId = getInt(thing, tableIdOf(ThingKind(kind)));
        // Part of a stack may lie there already. Then the amounts are merged, so that the id keeps
        // a single row.
        if (Value* same = rowToChange(to, name, "uniqueId", id))
            add(*same, "amount", count);
        else
            append(to, name, thing);
        note(type, count, itemId);
    }

    // Each ten slots cost more than those before them. Some are there from the beginning.
    void expand() {
        constexpr int STEP = 5, SLOTS_AT_ONE_PRICE = 10;
        // The slots of the beginning don't raise the price. A personal account with 12 has bought
        // 10, so the next costs 5 * (1 + 10 / 10) = 10 golds; with 11 it costs 5.
        const int bought = getInt(account(), "slots") - (getInt(request, "isPersonal") ? 2 : 1);
        add(memory, "golds", -STEP * (1 + bought / SLOTS_AT_ONE_PRICE));
        add(account(), "slots", 1);
    }

    void enlargeBag() { enlarge("bag_expand_fee", "bagRoom", "coins"); }

    void enlargeWarehouse() { enlarge("SDWarehouseExpandFee", "warehouseRoom", "golds"); }

    // To the next size of its table, if there is one.
    void enlarge(const char* sizes, const char* room, const char* purse) {
        const Rows all = ledger.table(sizes);
        // The present size is found by its capacity, the next by the id after it. Past the last
        // size the row is empty, so the fee is 0 and max() leaves the room as it is.
        const Value& next =
            rowWith(all, "id", getInt(rowWith(all, "capacity", getInt(memory, room)), "id") + 1);
        pay(getInt(next, "fee"), purse);
        add(memory, room, std::max(getInt(next, "capacity") - getInt(memory, room), 0));
    }

    void note(LogType type, int64_t count, int itemId = 0) {
        Value entry;
        copy(entry, "time", std::to_string(wallClock::seconds()));
        set(at(entry, "log"), {{"type", type}, {"count", count}, {"itemid", itemId}});
        copy(entry["log"], "name", json::member(memory, "heroName"));
        // The entry is stored as one string of json, not as an object.
        prepend(account(), "log", Value(json::write(entry).c_str(), allocator));
    }

    // The rates count in hundred millionths. Three days cost little more than one, and seven half as much
    // again.
    void insure() {
        const int percent = getInt(request, "percent");
        const int64_t amount = amountOf("count"), days = amountOf("days");
        const Value& plan =
            rowWith(getArray(ledger.file("GetBankInfoResult"), "insurane"), "insurePercent", percent);
        // Any length but one or three days counts as seven. The float 1.2f is slightly above 1.2,
        // which rounding up can turn into a coin: 1000000 at a feeFactor of 500000 makes 5000, for
        // three days 6000.0002, so 6001.
        const double factor = days == 1 ? 1 : days == 3 ? 1.2f : 1.5;
        const int64_t premium = std::ceil(factor * (double(amount) * (getInt(plan, "feeFactor") / 1e8)));
        add(memory, getInt(plan, "useNTicket") ? "golds" : "coins", -premium);
        set(at(memory, "insurance"), {{"percent", percent}, {"totalAmount", amount}, {"leftAmount", amount},
                                         {"leftTimeInSeconds", days * DAY}});
    }

    // Each deposit is an entry of its own.
    void store() {
        const int goodsId = getInt(request, "item_id");
        // Read before spend(), which may erase the lot. The first lot's price stands for all the
        // pieces, even if they come from several lots.
        const double price = json::getReal(rowWith(getArray(memory, "cargo"), "goodsId", goodsId), "price");
        const int64_t amount = spend(ThingKind::goods, goodsId, amountOf("item_amount"));
        if (amount == 0) return;
        add(memory, "lastWarehouseId", 1);
        const int id = getInt(memory, "lastWarehouseId"), cityId = getInt(memory, "cityId");
        Value& entry = append(memory, "warehouse");
        set(entry, {{"id", id}, {"cityId", cityId}, {"itemId", goodsId}, {"amount", amount}});
        at(entry, "price") = price;
    }

    void unstore() {
        constexpr int DISCARD = 1, FETCH_ALL = 2;
        const int action = getInt(request, "actionCode");
        // The loop walks over a copy, because useUp() erases rows from the live list and would
        // shift those still to come.
        const Value entries(at(memory, "warehouse"), allocator);
        set(memory, {{"taken", 0}});
        for (const Value& entry : json::elements(entries)) {
            const bool isHere = getInt(entry, "cityId") == getInt(memory, "cityId");
            if (action == FETCH_ALL ? !isHere : getInt(entry, "id") != getInt(request, "id")) continue;
            const int64_t asked = getInt64(request, "count"), held = getInt64(entry, "amount");
            // A count of 0 means the whole entry. Of 40 held, 50 asked gives 40 and 15 asked gives
            // 15.
            const int64_t wanted = asked > 0 ? std::min(asked, held) : held;
            // What is discarded needs no room. Of what is fetched, only the pieces that found room
            // leave the warehouse.
            const int64_t count = action == DISCARD ? wanted : takeAboard(entry, wanted);
            useUp(list(memory, "warehouse"), "id", getInt(entry, "id"), count);
            add(memory, "taken", count);
        }
    }

    // Into each ship what she can carry. Returns how many found room.
    int64_t takeAboard(const Value& entry, int64_t amount) {
        // weightOf() drops fractions, so light goods can come out as 0, by which the loop below
        // couldn't divide.
        const int goodsId = getInt(entry, "itemId"), weight = std::max(weightOf(ledger, goodsId), 1);
        const Value sums = ledger.sums(request, memory, allocator);
        int64_t left = amount;
        for (const Value& ship : getArray(sums, "ships")) {
            // Room for 25 takes 2 pieces of weight 10, or 1 if only 1 is left. An overloaded ship
            // has negative room, which counts as 0.
            const int64_t room = getInt64(ship, "cargo_size") - getInt64(ship, "current_cargo_size"),
                          part = std::clamp<int64_t>(room / weight, 0, left);
            if (part > 0) stow(getInt(ship, "id"), goodsId, part, json::getReal(entry, "price"));
            left -= part;
        }
        return amount - left;
    }
};

// What the asked account holds, and the warehouse city by city.
struct VaultSums : Summary {
    void add() const {
        copy(sums, "account", json::member(memory, accountName(request)));
        const int here = getInt(memory, "cityId");
        set(at(sums, "storedHere"), {{"cityId", here}});
        for (const Value& entry : getArray(memory, "warehouse")) {
            const int cityId = getInt(entry, "cityId");
            // Looked up for each entry, since the first city elsewhere adds a member to the sums
            // and can move the others.
            Value& city =
                cityId == here ? sums["storedHere"] : rowOrNew(sums, "storedElsewhere", "cityId", cityId);
            set(append(city, "goods"), {{"id", getInt(entry, "id")}, {"itemId", getInt(entry, "itemId")},
                                           {"amount", getInt(entry, "amount")}});
        }
    }
};

}  // namespace

void enterVaults(std::string_view asked, const Entry& entry) {
    static const Handlers<Teller> HANDLERS = {
        {"DepositMoney", &Teller::depositMoney},
        {"WithdrawMoney", &Teller::withdrawMoney},
        {"DepositItem", &Teller::depositItem},
        {"WithdrawItem", &Teller::withdrawItem},
        {"ExpandBank", &Teller::expand},
        {"ExpandPackageSize", &Teller::enlargeBag},
        {"ExpandWarehouse", &Teller::enlargeWarehouse},
        {"BuyInsurance", &Teller::insure},
        {"SaveItemsToWarehouse", &Teller::store},
        {"WarehouseOpration", &Teller::unstore},
    };
    // The Teller is a copy, but it holds references, so its handlers write into the caller's
    // memory. A name that isn't in the map changes nothing.
    enterOn(Teller{entry}, HANDLERS, asked);
}

void addVaultSums(const Summary& summary) {
    VaultSums{summary}.add();
}

}  // namespace practice
