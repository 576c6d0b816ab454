/*
 * Checks the calculations behind the bank window without opening one: fees and balances, the order
 * and size of the safe box, insurance premiums, and the reading of log entries. Accounts, boxes
 * and orders are built in place and asked directly, so most cases need no game state; the rule on
 * who may use the safe box is the one that reads the tables. The numbers lie mostly at a limit,
 * where rounding or overflow would show.
 */
#include "data/legacy/shop_data.h"
#include "support/game_test.h"
#include "ui/screens/bank/account.h"
#include "ui/screens/bank/amounts.h"
#include "ui/screens/bank/insurance_rules.h"
#include "ui/screens/bank/log_entry.h"

namespace {

using BankRules = GameTest;

TEST_F(BankRules, AFeeIsRoundedUpAndComesOnTop) {
    BankAccount account = {.balance = 1000, .taxPercent = 5};
    // 1000 / 1.05 is 952.38. Taking 952 costs 48 more and uses up the 1000 exactly, while 953
    // would need 1001.
    EXPECT_EQ(account.largestWithdrawal(), 952);
    // The smallest amount already pays 1, as 0.05 is rounded up. The last pair does not fit into
    // 32 bits.
    for (const auto& [amount, fee] :
        {std::pair<int64_t, int64_t>{1000, 50}, {1, 1}, {952, 48}, {100LL << 32, 5LL << 32}})
        EXPECT_EQ(account.fee(amount), fee) << amount;

    // A personal balance may go below zero, here by the fee of 50. A guild's balance stops at
    // zero, because others draw on it at the same time.
    account.withdrawn(1000);
    EXPECT_EQ(account.balance, -50);
    account.isPersonal = false;
    account.withdrawn(1);
    EXPECT_EQ(account.balance, 0) << "another member was quicker";

    account = {.balance = bank::LARGEST_AMOUNT};
    account.deposited(1);
    EXPECT_EQ(account.largestWithdrawal(), bank::LARGEST_AMOUNT);
}

TEST_F(BankRules, TheSafeBoxKeepsItsOrderThroughDepositsAndWithdrawals) {
    const auto thing = [](int kind, int id, int num, int rarity = 0) {
        return BankItem{.itemType = ThingKind(kind), .characterItemId = id, .num = num, .rarity = rarity};
    };
    SafeItems safe;
    // Pushing sorts by kind, so id 4 of kind 1 comes first. Inserting an item that is there adds
    // to its number, 5 + 3 = 8, and a new one goes to the end whatever its kind.
    safe.pushItems_vector({thing(4, 1, 5), thing(2, 2, 5, 3), thing(2, 3, 5, 1), thing(1, 4, 5)});
    safe.inserItem_vector(thing(2, 2, 3));
    safe.inserItem_vector(thing(1, 5, 1));
    safe.deleteItem_vector(thing(2, 3, 5));
    safe.deleteItem_vector(thing(4, 1, 2));
    // Kind and id have to match together: id 4 is in the box, but as kind 1, so nothing is
    // removed.
    safe.deleteItem_vector(thing(3, 4, 5));  // of another kind

    std::vector<std::pair<int, int>> left;
    for (const BankItem& item : safe.items) left.emplace_back(item.characterItemId, item.num);
    EXPECT_EQ(left, (decltype(left){{4, 5}, {2, 8}, {1, 3}, {5, 1}}));
}

TEST_F(BankRules, SlotsComeInRowsAndCostMoreByTens) {
    // Rows have eight slots, and a full row brings another one: 8 slots show 16, so there is a
    // locked slot left to buy.
    for (const auto& [slots, shown] : {std::pair{0, 8}, {7, 8}, {8, 16}, {16, 24}, {-5, 8}})
        EXPECT_EQ(SafeItems{.maxItemNum = slots}.slotsShown(), shown) << slots;
    const SafeItems overfull = {std::vector<BankItem>(17), 8};
    EXPECT_EQ(overfull.slotsShown(), 24) << "nothing is out of reach";
    // Slot 8 lies past the eight that were paid for, yet it shows its item.
    EXPECT_EQ(overfull.slotAt(8), SafeItems::Slot::item);
    EXPECT_EQ(overfull.slotAt(17), SafeItems::Slot::locked);

    // The personal price rises at 12 slots, the guild's one slot earlier at 11.
    for (const auto& [slots, isPersonal, price] :
        {std::tuple{11, true, 5}, {12, true, 10}, {22, true, 15}, {10, false, 5}, {11, false, 10}})
        EXPECT_EQ(SafeItems{.maxItemNum = slots}.expansionPrice(isPersonal), price) << slots;

    // For a force of type 1 the flag decides and the friend value does not matter. Force 71 is not
    // in the table, so there the value must not be below zero.
    tables().m_forces.put(70, {.id = 70, .type = 1});
    EXPECT_FALSE(mayUseSafeBox(70, false, 5));
    EXPECT_TRUE(mayUseSafeBox(70, true, -5));
    EXPECT_FALSE(mayUseSafeBox(71, true, -1));
    EXPECT_TRUE(mayUseSafeBox(71, false, 0));
}

TEST_F(BankRules, ThePremiumGoesByPlanDaysAndDelegation) {
    // 100,000 at a factor of 2,000,000 costs 2000 for one day. Delegation has half that factor and
    // is paid in gold: 1500 beside 3000. If the plan is in gold too, both parts are summed before
    // rounding, which gives 3601 and not 2401 + 1201.
    const struct {
        bool inGold;
        int days;
        bool delegation;
        Money premium;
    } cases[] = {{false, 1, false, {2000, 0}}, {false, 3, false, {2401, 0}}, {false, 3, true, {2401, 1201}},
        {false, 7, true, {3000, 1500}}, {true, 3, true, {0, 3601}}, {true, 3, false, {0, 2401}}};

    for (const auto& one : cases) {
        const InsuranceOrder order = {{70, 2000000, one.inGold, 1000000}, 100000, one.days, one.delegation};
        EXPECT_EQ(order.premium(), one.premium) << &one - cases;
    }
}

TEST_F(BankRules, AnInsuranceNeedsAnAmountAndItsPremium) {
    const auto objection = [](int percent, int64_t amount, bool delegation, Money purse) -> std::string {
        const char* key =
            InsuranceOrder{{percent, 2000000, false, 1000000}, amount, 1, delegation}.objection(purse);
        // No objection comes back as a null pointer, which a string must not be made from.
        return key ? key : "";
    };
    EXPECT_EQ(objection(70, 0, false, {}), "TIP_BANK_INSURANCE_TEXTFIELD_CONTENT_NOT_NUM");
    EXPECT_EQ(objection(80, bank::LARGEST_AMOUNT, false, {}), "TIP_BANK_DEPOSIT_INPUT_TOO_MUCH");
    EXPECT_EQ(objection(70, 9999, false, {}), "TIP_INSURANCE_COIN_TOO_LITTLE");
    // 10,000 costs 200 coins, so 199 is one short. The amount is judged before the purse, as the
    // empty purses above show.
    EXPECT_EQ(objection(70, 10000, false, {199, 0}), "TIP_BANK_INSURANCE_COIN_NOT_ENOUGH");
    EXPECT_EQ(objection(70, 10000, false, {200, 0}), "");
    EXPECT_EQ(objection(80, 10000, false, {}), "");
    EXPECT_EQ(objection(80, 10000, true, {0, 99}), "TIP_BANK_INSURANCE_N_NOT_ENOUGH");
}

TEST_F(BankRules, ALogEntryIsReadAsFarAsItMakesSense) {
    const auto entry =
        BankLogEntry::read(R"({"time": "86400", "log": {"type": 3, "count": 16777217, "name": "Ann"}})");
    EXPECT_TRUE(entry.isSilver() && entry.isDeposit());
    // 16777217 is 2^24 + 1, the first whole number that a float cannot hold.
    EXPECT_EQ(entry.count, 16777217);
    EXPECT_EQ(entry.time, 86400);
    // Text that is no object, members of the wrong type and numbers out of range all have to end
    // in zeros. A bad log also discards a time that could be read, as with "5" here.
    for (const char* text :
        {"", "[1]", "null", R"({"time": "5", "log": 3})", R"({"time": 5, "log": {"type": "1"}})",
            R"({"time": "99999999999999999999", "log": {"count": 1e300}})"}) {
        EXPECT_EQ(BankLogEntry::read(text).type, 0) << text;
        EXPECT_FALSE(BankLogEntry::read(text).time) << text;
    }
    EXPECT_EQ(logItemName("A fine old épées", true), "A fine old épées");
    // The cut must not split a letter, since é takes two bytes in UTF-8.
    EXPECT_EQ(logItemName("A fine old épées", false), "A fine old ép...");
}

}  // namespace
