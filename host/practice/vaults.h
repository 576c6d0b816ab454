// The ledger's pages for the bank and the warehouse (ledger.h). Fees and prices are those that the client
// shows.
#pragma once
#include "engine/files/json.h"
#include "host/practice/records.h"

namespace practice::vaults {

void enter(std::string_view asked, const json::Value& request, json::Document& memory);
void addSums(const json::Value& request, const json::Value& memory, json::Value& sums, Allocator& allocator);

}  // namespace practice::vaults
