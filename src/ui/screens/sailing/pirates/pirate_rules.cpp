/*
 * Turns ids and codes from the server into text keys and award ids, and counts the boss's phases.
 * Apart from BossCycle nothing here keeps state.
 */
#include "ui/screens/sailing/pirates/pirate_rules.h"

#include "ui/framework/clocks.h"

namespace {

constexpr const char *NO_ATTACKS_LEFT = "TIP_ATTACT_PIRATE_NOT_TIMES",
                     *BEATEN = "TIP_ATTACT_PIRATE_HAS_BEEN_BREACHED",
                     *NOT_NOW = "TIP_ATTACT_PIRATE_NOT_IN_TIME";

}  // namespace

int64_t BossCycle::tick() {
    // With 1 second left a tick gives 0. The next gives 0 again, flips the phase and sets its full
    // length, and the one after starts to count that down.
    if (secondsLeft > 0) return --secondsLeft;
    isOn = !isOn;
    secondsLeft = (isOn ? 2 : 5) * ui::DAY;
    return 0;
}

std::string bossStoryKey(int bossId) {
    if (bossId >= 2401 && bossId <= 2405) return "TIP_ATTACT_PIRATE_BOSS_CONTENT_2";
    if (bossId >= 2406 && bossId <= 2410) return "TIP_ATTACT_PIRATE_BOSS_CONTENT_3";
    return "TIP_ATTACT_PIRATE_BOSS_CONTENT_1";
}

int firstAwardId(int strength) {
    constexpr int STRONGEST = 5, IDS_A_STRENGTH = 13;
    // Strength 1 gives 1, strength 2 gives 14 and strength 5 gives 53; a strength outside 1 to 5
    // gives 0.
    return strength >= 1 && strength <= STRONGEST ? 1 + (strength - 1) * IDS_A_STRENGTH : 0;
}

const char* bossRefusal(int canAttack) {
    switch (canAttack) {
        case 1: return NO_ATTACKS_LEFT;
        case 2: return BEATEN;
        case 3: return NOT_NOW;
        default: return nullptr;
    }
}

// These codes are numbered apart from those of bossRefusal, though three reasons share their
// texts: 15, 17 and 19 here are 3, 2 and 1 there.
const char* fightRefusal(int code) {
    switch (code) {
        case 5: return "TIP_ACTIVITY_PIRATE_ATTACK_NOT_SHIP";
        case 6: return "TIP_ACTIVITY_PIRATE_ATTACK_NOT_SAILOR";
        case 15: return NOT_NOW;
        case 17: return BEATEN;
        case 19: return NO_ATTACKS_LEFT;
        default: return nullptr;
    }
}
