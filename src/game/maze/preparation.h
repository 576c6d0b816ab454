// Before an expedition: who goes, and what is packed. Both are kept in the model.
#pragma once
#include <cstdint>

class LandWarriorData;
struct ItemConfig;

// The bag is never overfull: supplies give way to items.
class Packing {
public:
    explicit Packing(LandWarriorData& party) : party(party) {}

    bool canAdd(const ItemConfig& item) const;
    bool canAddSupply() const;
    int64_t secondsOfSupply() const;

    void setCount(ItemConfig& item, int count);  // as many of them as are owned and fit
    void setSupplies(int count);

private:
    LandWarriorData& party;

    int roomBeside(const ItemConfig* item) const;  // what the other items leave
};

// A candidate joins at the end, or leaves and lets the others move up. False when the team is full.
bool toggleTeamMember(LandWarriorData& party, int candidateId);
