// The player's ship (steered_ship.h) as the voyage (game/sea/voyage.h) sails her. Orders that would take her
// off a route go through her: she asks the player first. Main thread only.
#pragma once
#include <functional>

#include "game/sea/voyage.h"
#include "ui/screens/sailing/ship/steered_ship.h"

namespace wire {
struct GetShipModResult;
}  // namespace wire

class Particles;
class UISailManage;

class UIShip : public SteeredShip {
public:
    using Answer = std::function<void(bool leavesRoute)>;

    UIShip(UISailManage& sea, Voyage& voyage, int shipId);
    ~UIShip() override;

    void putAt(Point place) override;

    // On a route, both ask the player whether to leave it, and the voyage waits for the answer. That goes to
    // the HUD's stopQuestionAnswered, or to the function. Either must call isContinueAutoSailing.
    void setGoldPosition(Point target);
    void stopShip(bool stop, Answer answered = nullptr);  // false lets it go on along its heading
    void isContinueAutoSailing(bool stopAutomatic);

    void standStill(bool on) override;

    // Its looks.
    void showFlagMarker(bool shown);
    void turnWaveTo(Point touched);
    void changeSailMesh(const wire::GetShipModResult& decorations);
    void sailorsDieAnimation(int lost);

protected:
    void added() override;

private:
    UISailManage& sea;
    Voyage& voyage;
    RefPtr<Particles> m_waveEffect;

    void askToLeaveRoute(Answer answered = nullptr);
};
