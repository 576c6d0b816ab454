// What mending ships costs, in the shipyard and at the quay. Silver repairs a hull up to what it can
// hold now; premium currency restores what it has lost for good.
#pragma once
#include <vector>

namespace wire {
struct GetFleetAndDockShipsResult;
struct ShipDefine;
}  // namespace wire

enum class RepairList { fleet = 0, dock = 1 };  // the numbers are the server's

using ShipList = std::vector<const wire::ShipDefine*>;

// The fleet is followed by its prizes. The ships are those of the reply.
ShipList shipsOf(const wire::GetFleetAndDockShipsResult& reply, RepairList list);

bool isDamaged(const wire::ShipDefine* ship);
bool isWorn(const wire::ShipDefine* ship);

int64_t repairCost(const ShipList& ships, const wire::GetFleetAndDockShipsResult& prices);
int64_t restoreCost(const ShipList& ships, const wire::GetFleetAndDockShipsResult& prices);
