/*
 * Works out from the server's figures how long the phases of a war and its super fire still last.
 */
#include "ui/screens/nationwar/fort/war_clock.h"

#include <algorithm>

#include "data/global_config.h"
#include "ui/framework/clocks.h"
#include "wire/nationwar.h"

namespace nationwar {

std::optional<int64_t> phaseSecondsLeft(const wire::GetCityPrepareStatusResult& status) {
    constexpr int TO_OUTBREAK = 0, TO_PEACE = 1;
    int64_t outbreak = 8 * ui::HOUR, peace = 0;
    for (const wire::NationWarPair& war : wire::list(status.fight_nations, status.n_fight_nations)) {
        // Clamping to the value so far keeps the smallest, never below 0: 500 and then 200 give
        // 200. Without such a war the starting 8 hours stand.
        if (war.time_sign == TO_OUTBREAK) outbreak = std::clamp<int64_t>(war.dis_to_end, 0, outbreak);
        if (war.time_sign == TO_PEACE) peace = std::max(peace, war.dis_to_end);
    }
    switch (Phase(status.is_in_war)) {
        case Phase::preparation: return outbreak;
        case Phase::war: return peace;
    }
    return std::nullopt;
}

std::optional<int64_t> superFireSecondsLeft(SuperFire state, int64_t secondsToEnd) {
    constexpr int64_t COOLING = 300;
    // The count includes 300 seconds of cooling: 420 leaves 120 of firing, and 300 or less leaves
    // 0.
    if (state == SuperFire::firing) return std::max(secondsToEnd, COOLING) - COOLING;
    if (state == SuperFire::coolingDown) return std::max<int64_t>(secondsToEnd, 0);
    return std::nullopt;
}

int64_t repairLoopMinutes() {
    return NRGlobalConfig::GetConfigValue("nation_war_timed_repair_loop") % ui::HOUR / ui::MINUTE;
}

}  // namespace nationwar
