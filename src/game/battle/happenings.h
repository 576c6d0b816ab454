// What a step of the battle tells those who draw it. What lasts, such as a ship's place or its fire, they
// read from the ships, which live as long as the battle.
#pragma once
#include <variant>

#include "core/hold.h"
#include "engine/core/geometry.h"

class NRBasicShip;

// A notice in the middle of the screen.
struct FIGHTING_CENTER_TIP_DATA {
    enum class Kind { destroyed, duelBegins, duelWon, duelDrawn };  // the first party sank the second, or won
    enum class Portrait { companion = 0, captain = 1, player = 2, npc = 3 };

    struct Party {
        int sid = 0, number = 0;
        int captainId = 0;
        Portrait captainKind = Portrait::companion;
    };

    Kind kind;
    Party first, second;
};

namespace happened {

using Ship = const NRBasicShip*;

struct Salvo {
    enum class Side { port, starboard, both };

    Ship ship;
    int guns;
    Side side;
};

struct BallFlies {
    Point from, to;
    double seconds;
};

struct Splash {
    Point place;
};

struct Hit {
    enum class By { ball, criticalBall, broadside, ram };

    Ship ship;
    By by;
    int damage, sailorsLost;
};

struct Repair {
    Ship ship;
    int amount;
};

struct Sinking {
    Ship ship;
};

struct Skill {
    int id, seconds;
};

struct Boarding {
    Ship a, b;
    int sailorsA, sailorsB;  // before
    int lostA, lostB;
};

// Both name the first ship of their boarding.
struct BoardingCounted {
    Ship a;
};

struct BoardingOver {
    Ship a;
};

struct CrewCaptured {
    Ship by;
    int sailors;
};

struct Plunder {
    Ship by;
    int food;
};

struct ShipCaptured {
    Ship by;
    bool wasPlundered;
};

// The battle has stopped for it. CloseFights::soloResult takes the outcome.
struct Duel {
    NRBasicShip *a, *b;
    Hold battle;
};

struct TargetInCloseFight {};  // the flagship holds its fire

struct EnemyInReach {};  // of a novice's flagship, once for each

}  // namespace happened

using Happening = std::variant<happened::Salvo, happened::BallFlies, happened::Splash, happened::Hit,
    happened::Repair, happened::Sinking, happened::Skill, happened::Boarding, happened::BoardingCounted,
    happened::BoardingOver, happened::CrewCaptured, happened::Plunder, happened::ShipCaptured, happened::Duel,
    happened::TargetInCloseFight, happened::EnemyInReach, FIGHTING_CENTER_TIP_DATA>;
