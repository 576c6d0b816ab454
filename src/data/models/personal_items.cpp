/*
 * Keeps the carried goods from the last accepted reply and takes a confirmed deposit off the
 * matching stack.
 */
#include "data/models/personal_items.h"

#include <algorithm>

#include "data/models/reading.h"

void PersonalItemData::ParsePersonalItemResult(const wire::GetPersonalItemResult& reply) {
    if (reply.failed) return;
    itemsByType.clear();
    itemsByType[ThingKind::goods] =
        collect(reply.goods, reply.n_goods, [](const wire::HatchItemsDefine& goods) {
            return ItemData{goods.goodsId, ThingKind::goods, goods.amount, goods.goodsId};
        });
}

void PersonalItemData::SaveWarehouseItem() {
    std::vector<ItemData>& goods = itemsByType[ThingKind::goods];
    // Relies on saveItemId and saveCount still describing the deposit that was confirmed.
    const auto stack = std::ranges::find(goods, saveItemId, &ItemData::itemId);
    if (stack == goods.end()) return;
    stack->amount -= saveCount;
    // An emptied stack is removed, so no row with 0 remains.
    if (stack->amount <= 0) goods.erase(stack);
}
