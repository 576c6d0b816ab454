// What the pirates' screen works out without a widget.
#pragma once
#include <cstdint>
#include <string>

// The boss shows himself for two days and stays away for five. The server's times hold until the first
// change.
struct BossCycle {
    bool isOn = false;
    int64_t secondsLeft = 0;  // of this phase

    int64_t tick();  // a second passes; gives the time to show, which is 0 at a change
};

std::string bossStoryKey(int bossId);
int firstAwardId(int strength);  // in config/boss_award

// The text keys of why there is no fight. Null when there is nothing to say.
const char* bossRefusal(int canAttack);
const char* fightRefusal(int code);
