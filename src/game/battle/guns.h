// A ship's cannons: how far they reach, which of them bear at a distance, and their reloading.
#pragma once
#include <span>
#include <vector>

#include "game/battle/field.h"

namespace wire {
struct FightShipInfo;
}

class Guns {
public:
    static constexpr int SHORT = 1, MIDDLE = 2, LONG = 3;  // the ranges
    static constexpr int REACH[] = {0, 118, 224, 320};     // by range
    static constexpr int OUT_OF_REACH = -1;

    struct Cannon {
        int attack = 0, range = 0, cannonid = 0;
    };

    std::vector<Cannon> cannons;
    float m_fCDTime = 0;  // the seconds of a reload

    explicit Guns(const wire::FightShipInfo& ship);

    bool has(int range) const;
    int attackRange() const;
    std::vector<int> salvoAt(int distance) const;  // the attack of each ball, the shortest range first
    // All guns at once, at every enemy in reach: what each takes, or OUT_OF_REACH. Those at the same range
    // share its attack.
    std::vector<int> broadside(
        double factor, std::span<const float> distances, std::span<const int> defenses) const;

    void reload();  // one step

    void discharge() { m_nGunState = State::fired; }

    bool isLoaded() const { return m_nGunState == State::loaded; }

    float loadedPercent() const { return percent; }

private:
    enum class State { reloading, loaded, fired };

    State m_nGunState = State::reloading;
    Beat halfSecond = {32};
    float percent = 0;
};
