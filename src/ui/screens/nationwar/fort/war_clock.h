// The phases of a war and of its super fire, and how long they last.
#pragma once
#include <cstdint>
#include <optional>

namespace wire {
struct GetCityPrepareStatusResult;
}

namespace nationwar {

// The numbers of both are the server's.
enum class Phase { preparation = 1, war = 2 };
enum class SuperFire : int64_t { charging = 0, firing = 1, coolingDown = 2 };

// Until the first of the nation's wars breaks out, or until the last of them ends. None in neither phase.
std::optional<int64_t> phaseSecondsLeft(const wire::GetCityPrepareStatusResult& status);

// Of the firing or the cooling; the server counts to the end of both. None while it charges.
std::optional<int64_t> superFireSecondsLeft(SuperFire state, int64_t secondsToEnd);

int64_t repairLoopMinutes();  // between two repairs that the wall gets by itself

}  // namespace nationwar
