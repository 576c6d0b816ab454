// The ledger's page for the bank and the warehouse. Fees and prices are those that the client shows.
#include "engine/core/wall_clock.h"
#include "host/practice/pages.h"
#include "host/practice/reckoning.h"
#include "net/requests/warehouse.h"
#include "ui/screens/bank/account.h"
#include "ui/screens/bank/insurance_rules.h"
#include "ui/screens/bank/log_entry.h"

namespace practice {

namespace {

const char* accountName(const Value& request) {
    return getInt(request, "isPersonal") ? "bank" : "guildBank";
}

struct Teller : Entry {
    Value& account() { return at(memory, accountName(request)); }

    bool isGift() const { return getInt(request, "target_cid") != 0; }

    void depositMoney() {
        const int64_t amount = std::min(amountOf("money"), getInt64(memory, "coins"));
        add(memory, "coins", -amount);
        add(account(), "coin", amount);
        note(BankLogEntry::silverIn, amount);
    }

    void withdrawMoney() {
        const int64_t amount = amountOf("money");
        const int64_t cost = amount + BankAccount{.taxPercent = float(getInt(account(), "tax"))}.fee(amount);
        if (cost > getInt64(account(), "coin")) return;
        add(account(), "coin", -cost);
        if (!isGift()) add(memory, "coins", amount);
        note(BankLogEntry::silverOut, amount);
    }

    // A thing in the box is its kind, its id and its row of the bag.
    void depositItem() {
        const int id = getInt(request, "id");
        const auto kind = ThingKind(getInt(request, "type"));
        Value thing;
        set(thing, {{"kind", getInt(request, "type")}, {"id", getInt(request, "iid")}});
        copy(thing, "piece", rowWith(thingsInBag(memory, kind), "uniqueId", id));
        set(thing["piece"], {{"amount", 0}});
        const int64_t count = useUp(pocket(kind), "uniqueId", id, amountOf("num"));
        if (count == 0) return;
        Value* stored = storedThing();
        add(at(stored ? *stored : append(account(), "things", thing), "piece"), "amount", count);
        at(memory, "deposited") = thing;
        note(BankLogEntry::itemIn, count, getInt(request, "iid"));
    }

    void withdrawItem() {
        Value* stored = storedThing();
        if (!stored) return;
        const int itemId = getInt(*stored, "id");
        Value piece(at(*stored, "piece"), allocator);
        const int64_t count = std::min(amountOf("num"), getInt64(piece, "amount"));
        add(at(*stored, "piece"), "amount", -count);
        if (getInt64(piece, "amount") == count) list(account(), "things").Erase(stored);
        note(BankLogEntry::itemOut, count, itemId);
        if (isGift()) return;
        const auto kind = ThingKind(getInt(request, "type"));
        if (Value* carried = thingInBag(kind, getInt(request, "id"))) return add(*carried, "amount", count);
        set(piece, {{"amount", count}});
        pocket(kind).PushBack(piece, allocator);
    }

    Value* storedThing() {
        for (Value& thing : list(account(), "things"))
            if (getInt(json::member(thing, "piece"), "uniqueId") == getInt(request, "id")) return &thing;
        return nullptr;
    }

    void expand() {
        const SafeItems box = {.maxItemNum = getInt(account(), "slots")};
        add(memory, "golds", -box.expansionPrice(getInt(request, "isPersonal")));
        add(account(), "slots", 1);
    }

    // The newest stands first.
    void note(BankLogEntry::Type type, int64_t count, int itemId = 0) {
        Value entry;
        copy(entry, "time", std::to_string(wallClock::seconds()));
        set(at(entry, "log"), {{"type", type}, {"count", count}, {"itemid", itemId}});
        copy(entry["log"], "name", json::member(memory, "heroName"));
        append(account(), "log", Value(json::write(entry).c_str(), allocator));
        const auto log = list(account(), "log");
        std::rotate(log.Begin(), log.End() - 1, log.End());
    }

    void insure() {
        const int percent = getInt(request, "percent"), delegation = getInt(request, "protectDelegate");
        const Value& plan = rowWith(getArray(memory, "insurancePlans"), "insurePercent", percent);
        const InsuranceOrder order = {
            {percent, float(json::getReal(plan, "feeFactor")), getInt(plan, "useNTicket") != 0,
                getInt(plan, "protectDelegatePrice")},
            amountOf("count"), int(amountOf("days")), delegation != 0};
        add(memory, "coins", -order.premium().coins);
        add(memory, "golds", -order.premium().golds);
        set(at(memory, "insurance"),
            {{"percent", percent}, {"protectDelegate", delegation}, {"totalAmount", order.amount},
                {"leftAmount", order.amount}, {"leftTimeInSeconds", order.days * DAY}});
    }

    // Each deposit is an entry of its own.
    void store() {
        const int goodsId = getInt(request, "item_id");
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
        const auto action = WarehouseAction(getInt(request, "actionCode"));
        const bool takesAll = action == WarehouseAction::fetchAll;
        const Value entries(at(memory, "warehouse"), allocator);
        set(memory, {{"taken", 0}});
        for (const Value& entry : json::elements(entries)) {
            const bool isHere = getInt(entry, "cityId") == getInt(memory, "cityId");
            if (takesAll ? !isHere : getInt(entry, "id") != getInt(request, "id")) continue;
            const int64_t asked = getInt64(request, "count"), held = getInt64(entry, "amount");
            const int64_t count = asked > 0 ? std::min(asked, held) : held;
            useUp(list(memory, "warehouse"), "id", getInt(entry, "id"), count);
            add(memory, "taken", count);
            if (action != WarehouseAction::discard)
                stow(flagship(), getInt(entry, "itemId"), count, json::getReal(entry, "price"));
        }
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
        {"BuyInsurance", &Teller::insure},
        {"SaveItemsToWarehouse", &Teller::store},
        {"WarehouseOpration", &Teller::unstore},
    };
    enterOn(Teller{entry}, HANDLERS, asked);
}

void addVaultSums(const Summary& summary) {
    VaultSums{summary}.add();
}

}  // namespace practice
