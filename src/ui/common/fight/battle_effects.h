// The animations of a battle, at sea or before a city at war. Their frames are in the sheets that the loading
// screen adds for those places; any that is missing is left out.
#pragma once
#include <vector>

#include "engine/graphics/animation.h"
#include "engine/graphics/sprite.h"

enum class BattleEffect {
    explosion,
    moveMarker,
    melee,
    water,
    splash,
    strongAttack,
    fragments,
    shipFire,
    shipSink,
    smoke,
    gunFire,
    gunSmoke,
    recovery,
    repair,
    speedUp,
    attackUp,
    defenceUp,
    speedDown,
    aura,
    cyclone,
};

class EffectManage {
public:
    EffectManage();

    const Animation& getAnimation(BattleEffect effect) const { return list[size_t(effect)]; }

    // A sprite that plays it once and goes, and one that plays it on: for so many seconds, or for ever.
    RefPtr<Sprite> once(BattleEffect effect, float scale = 1, double delay = 0) const;
    RefPtr<Sprite> looping(BattleEffect effect, float scale = 1, std::optional<double> seconds = {}) const;

private:
    std::vector<Animation> list;
};
