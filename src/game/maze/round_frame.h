// The pieces of a battle that is played back: who takes part, and one blow.
#pragma once
#include <string>
#include <vector>

#include "engine/core/geometry.h"

class LWEntityCharacter;

struct LWRoundRole {
    int positionId = 0;   // on its side; the team's 0 is the player
    bool isHero = false;  // of the team
    int protoId = 0;      // a captain's, a companion's or a monster's row
    int memberType = 0;   // 1 a captain, 2 a companion
    int hp = 0, maxHp = 0;
    std::string roleName, roundHeadPic;
    int charInsId = 0;  // of the character that acts it; 0 when there is none

    int hpPercent() const;
};

// Where so many stand in a column, the first on top: the height of one over the middle.
inline float placeInColumn(int index, int count) {
    constexpr float HEIGHT = 568;
    return HEIGHT / 2 - float(index + 1) * HEIGHT / float(count + 1);
}

// The attacker steps out, strikes from beside its target, and is back in its place. Either role may be null.
class LWRoundFrame {
public:
    LWRoundFrame(LWRoundRole* attacker, LWRoundRole* target, int targetHp)
        : attacker(attacker), target(target), targetHp(targetHp) {}

    bool isCompleted() const { return step == Step::completed; }

    void StepTick();
    void SkipTick();  // its result alone

private:
    enum class Step { waiting, advance, strike, recover, retreat, completed };

    LWRoundRole *attacker, *target;
    int targetHp;  // afterwards
    Step step = Step::waiting;
    Point home;
    int damage = 0;
    bool isBleedShown = false;

    void StepPlay(LWEntityCharacter& striker, LWEntityCharacter& struck);
    void showBlow(LWEntityCharacter& struck);
};
