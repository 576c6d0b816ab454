// The entities that walk: the hero, monsters, NPCs, and those who act out a battle. Each has a figure, and a
// state that chooses its animation. A state that is asked for begins in the next tick.
#pragma once
#include <optional>

#include "game/maze/buffs.h"
#include "game/maze/entity.h"
#include "ui/common/characters/part_handler.h"

class Bar;

enum class E_CHARACTER_STATE {
    none = 0,
    idle = 1,
    walk = 2,
    run = 3,
    dead = 4,
    skill = 5,
    hit = 7,
    busy = 8
};

class LWEntityCharacter : public LWEntity {
public:
    using State = E_CHARACTER_STATE;

    WeakPtr<LWEntityCharacter> opponent;  // whom it hunts or strikes

    explicit LWEntityCharacter(LWCharacterData record) : LWEntity(record.aid), record(std::move(record)) {}

    LWCharacterData& getCharData() { return record; }

    const LWCharacterData& getCharData() const { return record; }

    bool getIsNeedOffsetMap() const { return record.isJoyStickHandle; }  // the view follows it

    LWSceneCharacterBuffMgr* buffs() { return buffMgr ? &*buffMgr : nullptr; }

    void OnCreateEnity() override;
    void OnTickEntity(float frameTime) override;
    void OnDestroyEnity() override;

    State state() const { return currentState; }

    // Only force ends the busy state. An animation that is named replaces those of all states from now on.
    void SetNextState(State state, const std::string& animation = "", bool force = false);

    void DoBusy() { SetNextState(State::busy); }

    void DoSkill() { SetNextState(State::skill); }

    void DoDead() { SetNextState(State::dead, "", true); }

    void DoForceIdle();  // and free for the next who wants it
    void DoStopWalk();

    // One frame of a walk. The first goes in whole units; the second gives its progress, up to 1.
    void DoWalkByDir(Point direction);
    float DoWalkByPos(Point target);
    void ReviseCharacterForward(Point direction);

    int hpPercent() const { return shownHp; }

    void SetCharHpPercent(int percent) { shownHp = percent; }  // the bar follows at the next hit

    void SetCharacterOpacity(float opacity);

    const Figure& figure() const { return *skeleton; }

    bool isSpineActive() const { return facing->visible(); }  // false while it is far from the hero

protected:
    LWCharacterData record;
    State nextState = State::none;

    WeakPtr<Node> headTitle;  // over the dark, so it is shown only to a hero who stands near

    void AddHeadTitle(Colour colour);

private:
    struct Walk {
        Point start, target;
        double elapsed = 0;
    };

    RefPtr<Figure> skeleton;
    RefPtr<Node> facing;  // holds the figure, and mirrors it
    WeakPtr<Bar> hpBar;
    std::optional<NR2DPartHandler> parts;
    std::optional<LWSceneCharacterBuffMgr> buffMgr;
    State currentState = State::none;
    std::string animationOverride;
    std::optional<Walk> walk;
    int shownHp = 100, visibilityCounter = 0;

    void addHPBar();
    void addFigure();
    void dress();
    const char* animationOf(State state) const;

    void TickStates();
    void EnterStates();
    void OnEnterDead();
    void OnEnterHit();
    void HandleEnterState();  // its parts follow
    void UpdateStates();
    void OnUpdateDead();
    void OnUpdateHit();
    void OnUpdateSkill();
    void RunStateAnim(State state);
    bool IsCurAnimationFinish(double fraction) const;
    void TryFinishTransitToIdle();
    void UpdateHPBar();

    void MoveCharacterByDir(Point direction);  // of length 1
    void MoveCharacterByPosDelta(float progress);

    void HandleAutoVisible();

    void ActiveSpine() { facing->setVisible(true); }

    void DeactiveSpine() { facing->setVisible(false); }
};
