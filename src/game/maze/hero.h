// The player's character, who walks where the joystick points. The team's fighters in a battle are of this
// kind too, without the joystick.
#pragma once
#include "game/maze/character.h"

class LWEntityHero : public LWEntityCharacter {
public:
    using LWEntityCharacter::LWEntityCharacter;

    _E_LW_CHARACTER_TYPE GetEntityType() const override { return _E_LW_CHARACTER_TYPE::hero; }

    void OnCreateEnity() override;
    void OnTickEntity(float frameTime) override;
    void OnDestroyEnity() override;

private:
    bool moving = false;  // a finger is down, and nothing has stopped him since
    Point steering;

    void OnJoyStickStart();
    void OnJoyStickMove(Point direction);
    void OnJoyStickEnd();
};
