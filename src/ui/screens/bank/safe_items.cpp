/*
 * Keeps the contents of a safe box and does the arithmetic of its slots. Stored and carried things
 * are both turned into a BankItem first. A full list is sorted when it replaces the old one, while
 * single additions and removals change it in place without sorting again. What the grid shows and
 * what the next slot costs follow from the number of things and from maxItemNum.
 */
#include "ui/screens/bank/safe_items.h"

#include <algorithm>
#include <climits>
#include <tuple>

#include "data/legacy/shop_data.h"
#include "data/number_lists.h"
#include "wire/bank.h"
#include "wire/market.h"

namespace {

// Sums and differences are formed in 64 bits and brought back here: below 0 becomes 0, and above
// INT_MAX becomes INT_MAX.
int asStackSize(int64_t count) {
    return int(std::clamp<int64_t>(count, 0, INT_MAX));
}

}  // namespace

BankItem BankItem::of(const wire::BankItemDefine& stored) {
    // The values go by position, so their order must match the fields of BankItem. A null text is
    // replaced, because std::string cannot be built from null.
    return {ThingKind(stored.itemType), stored.characterItemId, stored.iid, stored.num, stored.durability,
        stored.max_durability, stored.speed, stored.attack, stored.defense, stored.steer_speed,
        stored.optional_item, stored.optional_num, stored.optional_value ? stored.optional_value : "",
        stored.level, stored.rarity};
}

BankItem BankItem::of(const wire::ToSellItemsDefine& carried, ThingKind kind) {
    // Durability and enhancement come from the carried piece itself. Level and rarity are not set
    // and stay 0.
    const std::vector<int> figures = GetEquipAttribute(tables().m_items[carried.itemId].property2);
    return {
        .itemType = kind,
        .characterItemId = carried.characterItemId,
        .iid = carried.itemId,
        .num = asStackSize(carried.amount),
        .durability = carried.currentdurability,
        .max_durability = carried.maxdurability,
        .speed = figures[3],
        .attack = figures[0],
        .defense = figures[1],
        .steer_speed = figures[4],
        .optional_item = carried.optionalItemNum,
        .optional_num = carried.optionalNum,
        .optional_value = carried.optional_value ? carried.optional_value : "",
    };
}

bool SafeItems::Greatermark(const BankItem& a, const BankItem& b) {
    return std::tie(a.itemType, a.level, a.rarity) < std::tie(b.itemType, b.level, b.rarity);
}

void SafeItems::pushItems_vector(std::vector<BankItem> stored) {
    items = std::move(stored);
    // Things equal in kind, level and rarity keep the order in which they came.
    std::ranges::stable_sort(items, Greatermark);
}

void SafeItems::inserItem_vector(const BankItem& item) {
    const auto stack = std::ranges::find(items, item.characterItemId, &BankItem::characterItemId);
    if (stack == items.end()) return items.push_back(item);
    stack->num = asStackSize(int64_t(stack->num) + item.num);
}

void SafeItems::deleteItem_vector(const BankItem& item) {
    const auto identity = [](const BankItem& one) {
        return std::tuple(one.characterItemId, one.itemType, one.iid);
    };
    // All three numbers must match, or the box stays as it is. Taking 7 from a stack of 5 is cut
    // off at 0, and the empty stack is erased.
    const auto stack = std::ranges::find(items, identity(item), identity);
    if (stack == items.end()) return;
    stack->num = asStackSize(int64_t(stack->num) - item.num);
    if (stack->num == 0) items.erase(stack);
}

int SafeItems::slotsShown() const {
    constexpr int MOST_SLOTS = 10000;  // whatever the server says
    // Slots count from 0, so the one to buy next has the index maxItemNum. With 20 slots, 20 / 8 +
    // 1 = 3 rows make 24: slot 20 is for sale and 21 to 23 are locked. With 24 slots a fourth row
    // appears just for slot 24.
    const int lastSlot = std::max(std::clamp(maxItemNum, 0, MOST_SLOTS), int(items.size()) - 1);
    return (lastSlot / SLOTS_IN_ROW + 1) * SLOTS_IN_ROW;
}

SafeItems::Slot SafeItems::slotAt(int index) const {
    // Things are tested first, so a box that holds more than its capacity still shows them all.
    if (index < std::ssize(items)) return Slot::item;
    if (index < maxItemNum) return Slot::empty;
    return index == maxItemNum ? Slot::nextToBuy : Slot::locked;
}

int64_t SafeItems::expansionPrice(bool isPersonal) const {
    constexpr int STEP = 5, SLOTS_AT_ONE_PRICE = 10;
    // A personal box of 11 slots gives 9 / 10 = 0 and a price of 5; at 12 slots it is 10 / 10 = 1
    // and 10. A guild's box reaches 10 at 11 slots already.
    const int64_t bought = int64_t(maxItemNum) - (isPersonal ? 2 : 1);
    return STEP * (bought / SLOTS_AT_ONE_PRICE) + STEP;
}

bool mayUseSafeBox(int nation, bool hasPermit, int friendValue) {
    constexpr int ASKS_FOR_A_PERMIT = 1;
    // Only one of the two conditions counts for a nation; the other is ignored. A friendValue of 0
    // is enough.
    return tables().m_forces[nation].type == ASKS_FOR_A_PERMIT ? hasPermit : friendValue >= 0;
}
