// What the HUD shows of healing and harm: a glow on the portraits, a red flash, and the icons of the buffs.
#pragma once
#include "engine/graphics/animation.h"
#include "ui/screens/maze/hud/part.h"

class MazeEffects : public MazeHudPart {
public:
    explicit MazeEffects(IUIBase& hud);

    void CheckMainCharacterBuff();  // in every frame
    void MemberRecoverHp();         // with what the team has gained

    // A red veil that stays until it is hidden. No stage uses it.
    void PlayShowDebuffAnim();
    void PlayHideDebuffAnim();

private:
    static const EventTable<MazeEffects> events;

    Animation recovery;
    std::vector<WeakPtr<Widget>> buffIcons;

    void InitRecoverAnim();
    void OnAllHeroBuff(int buffId);
    void PlayMemberDebuffAnim();
    void glow(Widget* portrait, float scale) const;
    void floatGain(int hp) const;
};

// A sign that blinks until it is hidden, whatever flashes meanwhile. No stage uses it.
class MazeWarning : public MazeHudPart {
public:
    explicit MazeWarning(IUIBase& hud) : MazeHudPart(hud) {}

    void PlayShowWarningAnim();
    void PlayHideWarningAnim();

private:
    void PlayWarningAnim();
};
