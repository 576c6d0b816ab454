// The warehouse.
#pragma once
#include <cstdint>

#include "net/requests/asker.h"

// These numbers are sent as actionCode, so they are part of the protocol and must not shift when a
// name is added.
enum class WarehouseAction { fetch = 0, discard = 1, fetchAll = 2 };

namespace request {

void fetchItemFromWarehouse(int id, int64_t count, Asker asker);
void deleteItemFromWarehouse(int id, int64_t count, Asker asker);
void fetchAllFromWarehouse(Asker asker);
void getWarehouseItems(Asker asker);
// The amount is an int here, while the two calls that take a count use 64 bits.
void saveItemsToWarehouse(int itemId, int itemType, int itemAmount, Asker asker);
void expandWarehouse(Asker asker);

}  // namespace request
