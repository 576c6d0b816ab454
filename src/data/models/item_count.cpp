/*
 * Turns the reply to an item query into plain pairs of id and count.
 */
#include "data/models/item_count.h"

#include "data/models/reading.h"
#include "wire/items.h"

std::vector<ItemIdAndCount> itemCounts(const wire::QueryItemResult& reply) {
    return collect(reply.itemBack, reply.n_itemBack, [](const wire::Items& item) {
        return ItemIdAndCount{item.item_id, item.item_count};
    });
}
