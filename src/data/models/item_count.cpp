#include "data/models/item_count.h"

#include "data/models/reading.h"
#include "net/requests/senders.h"

void askItemCounts(ThingKind kind, const std::vector<int>& ids) {
    constexpr int IN_THE_BAG = 1;
    NRMsgFunc1::SendQueryItem(int(kind), ids, IN_THE_BAG, 0, 0);
}

std::vector<ItemIdAndCount> itemCounts(const wire::QueryItemResult& reply) {
    return collect(reply.itemBack, reply.n_itemBack, [](const wire::Items& item) {
        return ItemIdAndCount{item.item_id, item.item_count};
    });
}
