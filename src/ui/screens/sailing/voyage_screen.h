// What the sea and the guided sea have in common as screens: they ask the server for the voyage, build the
// world around the ship, and hand over to a battle or to the city. Main thread only.
//
// Three cameras draw a voyage: the scene's the ground and the cities, the ship's own its model, and the one
// with flag 4 the other ships, the events and the interface.
#pragma once
#include "core/hold.h"
#include "ui/common/dialogs/impasse.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"

namespace wire {
struct EngageInFightResult;
struct GetSailInfoResult;
struct LeaveCityResult;
}  // namespace wire

class SteeredShip;

class VoyageScreen : public UIBasicLayer {
public:
    static constexpr Point NO_POSITION = {-1, -1};

    // The ship, her clocks and the events stand still while anybody keeps a hold.
    Hold hold() { return m_holds.hold(); }

    bool isHeld() const { return m_holds.isHeld(); }

    void GoBackCity();

    // The voyage will go on from the ship's place. False when the battle could not be opened.
    bool leaveForBattle(const wire::EngageInFightResult& fight, Point ship);

    bool init() override;
    void onEnter() override;

protected:
    RefPtr<Layer> m_mapLayer;  // the world. Null until the server has answered

    // It leaves the hero's city or, with `resumes`, goes on with the voyage that is under way. Without a
    // position the ship is where the server says.
    VoyageScreen(Point position, bool resumes);
    ~VoyageScreen() override;

    Point startOf(const wire::LeaveCityResult& departure) const;
    void buildWorld(SteeredShip* ship, const wire::LeaveCityResult& departure);
    void setOut();  // the world and the HUD are complete

    virtual void standStill(bool isHeld);

private:
    static const ReplyTable<VoyageScreen> replies;

    const Point m_startPos;
    const bool m_resumes;
    WeakPtr<SteeredShip> m_steeredShip;
    Impasse impasse;
    Hold m_battle;  // once the fleet has left for one
    Holdable m_holds{[this](bool isHeld) {
        if (onScene() && m_steeredShip) standStill(isHeld);
    }};

    void askForVoyage();
    void takeDeparture(const wire::LeaveCityResult& departure);
    void takeVoyage(const wire::GetSailInfoResult& voyage);
    void departureFailed(int code);

    // Both have their block of the sea.
    virtual void leftCity(const wire::LeaveCityResult& departure) = 0;
    virtual void resumed(const wire::GetSailInfoResult& voyage) = 0;
};
