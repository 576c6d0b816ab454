// What the HUD shows of healing and harm: a glow on the portraits, a red flash, and the icons of the buffs.
#pragma once
#include "engine/graphics/animation.h"
#include "ui/screens/maze/hud/part.h"

class MazeEffects : public MazeHudPart {
public:
    explicit MazeEffects(IUIBase& hud);

    void CheckMainCharacterBuff();  // in every frame

    // A warning sign that blinks, and a red veil that stays, until they are hidden. No stage uses them yet.
    void PlayShowWarningAnim();
    void PlayHideWarningAnim();
    void PlayShowDebuffAnim();
    void PlayHideDebuffAnim();

private:
    static const EventTable<MazeEffects> events;

    Animation recovery;
    std::vector<WeakPtr<Widget>> buffIcons;

    void InitRecoverAnim();
    void OnAllHeroBuff(const std::string& buffId);
    void PlayMemberDebuffAnim();
    void MemberRecoverHp();
    void glow(Widget* portrait, float scale) const;
    void floatGain(int hp) const;
};
