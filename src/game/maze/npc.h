// Somebody who waits in a maze. When the hero comes near, its cut-scene plays, and what he chooses there is
// carried out. After its last visit it leaves.
#pragma once
#include "game/maze/character.h"

class LWEntityNpc : public LWEntityCharacter {
public:
    using LWEntityCharacter::LWEntityCharacter;

    _E_LW_CHARACTER_TYPE GetEntityType() const override { return _E_LW_CHARACTER_TYPE::npc; }

    void OnCreateEnity() override;
    void OnTickEntity(float frameTime) override;
    void OnDestroyEnity() override;

private:
    HeroWatch watch;
    int remainingTriggers = 0;
    bool engaged = false;  // it holds the hero's busy mark
    bool talking = false;  // and keeps it while its cut-scene plays, wherever he has got to

    void DoNpcEvent();
    void letHeroGo();
    void OnNpcOptionSelect(int index);
    void OnNpcDramaBuffEvent(int buffId);
};
