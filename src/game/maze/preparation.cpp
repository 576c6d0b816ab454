/*
 * Keeps the packed bag within its capacity and the team's slots without gaps. Items are measured
 * against the bag without regard to supplies, and supplies are then fitted into what the items
 * leave. A change of items must therefore be followed by fitting the supplies again, which also
 * brings the stored load up to date.
 */
#include "game/maze/preparation.h"

#include <cmath>
#include <utility>

#include "data/models/land_warrior.h"
#include "data/sums.h"

namespace {

// Part of a unit takes a whole one: 3 pieces of 0.5 weigh 2.
int packedWeight(int count, float weight) {
    return limitedInt(std::ceil(float(count) * weight));
}

int mostThatFit(int room, float weight) {
    return std::max(limitedInt(float(room) / weight), 0);
}

}  // namespace

// The item is left out by its address, so it must be the element of `prepItems` itself, not a
// copy. Null leaves out none.
int Packing::roomBeside(const ItemConfig* item) const {
    int room = party.bagCapacity;
    for (const ItemConfig& other : party.prepItems)
        if (&other != item) room = limitedSum(room, -packedWeight(other.count, other.weight));
    return room;
}

bool Packing::canAdd(const ItemConfig& item) const {
    return item.count < std::min(item.maxCount, mostThatFit(roomBeside(&item), item.weight));
}

bool Packing::canAddSupply() const {
    return party.supplyCount < mostThatFit(roomBeside(nullptr), party.supplyWeight);
}

int64_t Packing::secondsOfSupply() const {
    return int64_t(party.supplyCount) * party.supplyIntervalSeconds;
}

void Packing::setCount(ItemConfig& item, int count) {
    item.count = std::max(std::min({count, item.maxCount, mostThatFit(roomBeside(&item), item.weight)}), 0);
    // In a bag of 20 with 10 supplies of weight 1, packing 6 items of weight 2 leaves 8, so two
    // supplies go and the load is 12 + 8 = 20.
    setSupplies(party.supplyCount);
}

void Packing::setSupplies(int count) {
    const int room = roomBeside(nullptr);
    party.supplyCount = std::clamp(count, 0, mostThatFit(room, party.supplyWeight));
    const int load =
        limitedSum(party.bagCapacity - room, packedWeight(party.supplyCount, party.supplyWeight));
    party.bagLoad = std::min(load, party.bagCapacity);
}

bool toggleTeamMember(LandWarriorData& party, int candidateId) {
    if (!party.candidates.contains(candidateId)) return true;
    const std::shared_ptr<MemberData> member = party.candidates.at(candidateId);
    if (member->index != 0) {
        party.team.erase(std::exchange(member->index, 0));
    } else {
        if (party.team.size() >= LandWarriorData::LAST_SLOT) return false;
        // The newcomer waits one past the last slot until the renumbering below gives it the next
        // number. When slot 2 of three leaves, slot 3 becomes 2.
        party.team[LandWarriorData::LAST_SLOT + 1] = member;
    }
    for (const auto& [oldSlot, other] : std::exchange(party.team, {})) {
        other->index = int(party.team.size()) + 1;
        party.team[other->index] = other;
    }
    return true;
}
