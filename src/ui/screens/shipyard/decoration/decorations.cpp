/*
 * Merges the list on offer with what the ship wears into one sorted list, first by moving worn
 * entries to the front, then by two stable partitions.
 */
#include "ui/screens/shipyard/decoration/decorations.h"

#include <algorithm>

#include "wire/ships.h"

std::vector<Decoration> reSetData(
    const wire::GetShipModListResult& list, const wire::GetShipModResult& worn) {
    constexpr int OWNED = 1, LOCKED = 2, NOT_FOR_SALE = 1;
    std::vector<Decoration> decorations;
    for (const wire::ShipMod& mod : wire::list(list.mods, list.n_mods)) {
        decorations.push_back({mod.type, mod.id, mod.status == OWNED, mod.status == LOCKED,
            mod.unlock_type != NOT_FOR_SALE, mod.price, mod.currency});
        // For A, B and a worn C this gives C, B, A. If several are worn, the last one listed
        // leads.
        if (std::ranges::count(wire::list(worn.mods, worn.n_mods), mod.id, &wire::ShipMod::id))
            std::swap(decorations.front(), decorations.back());
    }
    // Returns the part not owned, so the next partition leaves the owned ones alone.
    const auto locked = std::ranges::stable_partition(decorations, &Decoration::isOwned);
    std::ranges::stable_partition(locked, &Decoration::isForSilver);
    return decorations;
}
