// The numbers by which client and server tell fights apart, and their ends.
#pragma once

inline constexpr int MOST_SHIPS_A_SIDE = 5;

enum class FightType : int {
    npc = 0,  // a fleet that was met at sea
    task = 1,
    pirateAttack = 2,  // one wave of the defence of a city
    pirateBoss = 3,
    robbery = 4,  // of another player
};

enum class FightEnd : int {
    won = 1,
    lost = 2,
    timeUp = 3,
    fled = 4,
    ransomed = 5,  // only the server says so
};
