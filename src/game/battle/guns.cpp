/*
 * Picks the guns for salvos and broadsides, and times their reloading. A salvo takes every cannon
 * that reaches the distance; a broadside sorts the cannons into tiers by range, averages each tier
 * and shares the attack among the enemies that fall to it. Reloading runs apart from both:
 * discharge marks the guns as fired, and reload, called in each step, brings them back to loaded.
 */
#include "game/battle/guns.h"

#include <algorithm>
#include <array>

#include "data/legacy/shop_data.h"
#include "data/sums.h"
#include "game/battle/damage.h"
#include "wire/battle.h"

namespace {

constexpr int UNARMED_RANGE = 3;

float reloadSeconds(int itemId) {
    constexpr float BY_KIND[] = {0, 10, 12, 20, 5};
    const int kind = tables().m_items[itemId].property4;
    return kind >= 0 && kind < std::ssize(BY_KIND) ? BY_KIND[kind] : 0;
}

// The cannons of one range in a broadside.
struct Tier {
    int cannons = 0, attack = 0;  // the second is their average
    int targets = 0;
};

using Tiers = std::array<Tier, 4>;  // by range

// The range whose cannons take on a ship at this distance, 0 for none.
int tierFor(float distance, const Tiers& tiers) {
    const auto& [none, near, middle, far] = tiers;
    if (distance < Guns::REACH[Guns::SHORT]) {
        // A tier whose average attack is 0 gives way here, so a ship with only middle guns still
        // uses them at distance 50.
        if (near.attack < 1 && middle.attack < 1 && far.cannons > 0) return Guns::LONG;
        if (near.attack < 1 && middle.attack > 0) return Guns::MIDDLE;
        return near.cannons > 0 ? Guns::SHORT : 0;
    }
    if (distance < Guns::REACH[Guns::MIDDLE] && middle.cannons > 0) return Guns::MIDDLE;
    return distance < Guns::REACH[Guns::LONG] && far.cannons > 0 ? Guns::LONG : 0;
}

}  // namespace

Guns::Guns(const wire::FightShipInfo& ship) {
    for (const wire::FightCannonInfo& cannon : wire::list(ship.cannons, ship.n_cannons)) {
        cannons.push_back({cannon.attack, cannon.range, cannon.cannonid});
        // The slowest cannon sets the reload for all.
        m_fCDTime = std::max(m_fCDTime, reloadSeconds(cannon.iid));
    }
}

bool Guns::has(int range) const {
    return std::ranges::find(cannons, range, &Cannon::range) != cannons.end();
}

int Guns::attackRange() const {
    for (const int range : {LONG, MIDDLE, SHORT})
        if (has(range)) return REACH[range];
    return UNARMED_RANGE;
}

std::vector<int> Guns::salvoAt(int distance) const {
    std::vector<int> attacks;
    for (const int range : {SHORT, MIDDLE, LONG})
        for (const Cannon& cannon : cannons)
            if (cannon.range == range && distance <= REACH[range]) attacks.push_back(cannon.attack);
    return attacks;
}

std::vector<int> Guns::broadside(
    double factor, std::span<const float> distances, std::span<const int> defenses) const {
    Tiers tiers;
    for (const Cannon& cannon : cannons) {
        // Other ranges would index outside the tiers or land in slot 0, which stands for out of
        // reach.
        if (cannon.range < SHORT || cannon.range > LONG) continue;
        Tier& tier = tiers[cannon.range];
        ++tier.cannons;
        tier.attack = limitedInt(tier.attack + factor * cannon.attack);
    }
    for (Tier& tier : tiers) tier.attack /= std::max(tier.cannons, 1);
    for (const float distance : distances) ++tiers[tierFor(distance, tiers)].targets;

    std::vector<int> damages(distances.size(), OUT_OF_REACH);
    for (size_t i = 0; i < distances.size(); ++i) {
        const int range = tierFor(distances[i], tiers);
        if (range == 0) continue;
        double attack = 0;
        for (int further = range; further <= LONG; ++further) attack += tiers[further].attack;
        // Averages of 40, 30 and 30 make 100; four targets at short range then take 50 each, not
        // 25. The root is never 0, as this enemy was counted above.
        const double share = std::ceil(attack / std::sqrt(tiers[range].targets));
        // At defense 50 an attack of 50 becomes 75, times the guns of this tier only.
        damages[i] = limitedInt(double(afterDefense(share, defenses[i])) * tiers[range].cannons);
    }
    return damages;
}

void Guns::reload() {
    if (!halfSecond.strikes()) return;
    if (m_nGunState == State::fired) {
        m_nGunState = State::reloading;
        percent = 0;
    } else if (percent > 99.9f) {
        m_nGunState = State::loaded;
    } else {
        // A reload of 10 seconds adds 5 at each strike, so 20 strikes fill it and one more sets
        // loaded. Strikes come every 32 steps, slightly over half a second.
        percent = m_fCDTime > 0 ? std::min(percent + 50 / m_fCDTime, 100.f) : 100;
    }
}
