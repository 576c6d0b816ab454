// The entities that do not walk: traps, chests, and the backdrop of a battle.
#pragma once
#include "game/maze/entity.h"

class LWEntityElement : public LWEntity {
public:
    explicit LWEntityElement(LWInterElementData record) : LWEntity(record.aid), record(std::move(record)) {}

    const LWInterElementData& getEleData() const { return record; }

protected:
    const LWInterElementData record;
};

// Gives its buff each time the hero steps into its reach, whoever holds him.
class LWEntityTrap : public LWEntityElement {
public:
    using LWEntityElement::LWEntityElement;

    _E_LW_CHARACTER_TYPE GetEntityType() const override { return _E_LW_CHARACTER_TYPE::trap; }

    void OnCreateEnity() override;
    void OnTickEntity(float frameTime) override;

private:
    HeroWatch watch;
    int radius = 0, remainingTriggers = 0;
    bool isHeroInside = false;

    void TrapEvent();
};

// A chest, or the treasure. While the hero stands at it the HUD offers to open it, and no monster attacks.
class LWEntityChest : public LWEntityElement {
public:
    using LWEntityElement::LWEntityElement;

    _E_LW_CHARACTER_TYPE GetEntityType() const override { return _E_LW_CHARACTER_TYPE::chest; }

    void OnCreateEnity() override;
    void OnTickEntity(float frameTime) override;
    void OnDestroyEnity() override;

private:
    HeroWatch watch;
    bool holding = false;

    void hold(bool holds);
};

class LWEntityArena : public LWEntityElement {
public:
    using LWEntityElement::LWEntityElement;

    _E_LW_CHARACTER_TYPE GetEntityType() const override { return _E_LW_CHARACTER_TYPE::arena; }

    void OnCreateEnity() override;
};
