// A monster. Those in the maze have a mind; those who act out a battle have none.
#pragma once
#include "game/maze/character.h"
#include "game/maze/monster_ai.h"

class LWEntityMonster : public LWEntityCharacter {
public:
    using LWEntityCharacter::LWEntityCharacter;

    _E_LW_CHARACTER_TYPE GetEntityType() const override { return _E_LW_CHARACTER_TYPE::monster; }

    void OnCreateEnity() override {
        LWEntityCharacter::OnCreateEnity();
        if (record.isNeedAI) runner.emplace(*this);
    }

    void OnTickEntity(float frameTime) override {
        LWEntityCharacter::OnTickEntity(frameTime);
        if (runner && state() != State::dead && isSpineActive()) runner->OnTick(frameTime);
    }

private:
    std::optional<LWAIRunner> runner;
};
