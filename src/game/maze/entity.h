// Whatever stands in a maze: a child of the map view, which the scene manager knows by its instance id, ticks
// once a frame, and removes when it asks for that.
#pragma once
#include "core/events.h"
#include "engine/scene/node.h"
#include "game/maze/records.h"

class LWEntity : public Node, public NRBasicObject {
public:
    const int insId;
    int tickDelay = 0;  // so many ticks are skipped

    explicit LWEntity(int insId) : insId(insId) {}

    virtual _E_LW_CHARACTER_TYPE GetEntityType() const = 0;
    virtual void OnCreateEnity() = 0;  // it is in its place

    virtual void OnTickEntity(float /*frameTime*/) {}

    virtual void OnDestroyEnity() {}

    void RemoveMe() { leaves = true; }  // in the next tick

    bool isLeaving() const { return leaves; }

    void onExit() override;

protected:
    void standInDepth();  // what is lower on the map is drawn in front

private:
    bool leaves = false;
};

// How an NPC, a trap or a chest notices the hero: it measures its distance on every eleventh tick.
class HeroWatch {
public:
    enum class Sight { none, near, far };  // none: it did not look, or there is no hero

    Sight tick(const LWEntity& watcher, int radius);

private:
    int checkCounter = 0;
};

// The column trigger_type: how often an NPC or a trap acts before it goes.
inline int triggersOf(int triggerType) {
    constexpr int AS_GOOD_AS_ENDLESS = 32767;
    return triggerType == 0 ? AS_GOOD_AS_ENDLESS : std::max(triggerType, 1);
}
