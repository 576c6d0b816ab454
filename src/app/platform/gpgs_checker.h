// Out of reach: no victory is reported here. Achievements that are won once, and the count of victories. The
// device's settings remember both, also when the player was not signed in and the games service has not heard
// of them. Main thread only.
#pragma once

enum class Achievement {
    firstBlood,
    firstVictory,
    suicidal,
    masochist,
    banger,
    collateralDamage,
    invincible
};

class GPGSChecker {
public:
    GPGSChecker();  // the first one on a device writes all keys

    void check(Achievement won);
    void sumbitNewVictory();
};
