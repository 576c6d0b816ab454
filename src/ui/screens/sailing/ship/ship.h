// The player's ship on every voyage but the guided one (steered_ship.h), with her wake. Main thread only.
#pragma once
#include "ui/screens/sailing/ship/steered_ship.h"

namespace wire {
struct GetShipModResult;
}  // namespace wire

class Particles;

class UIShip : public SteeredShip {
public:
    explicit UIShip(int shipId);
    ~UIShip() override;

    void putAt(Point place) override;

    void showFlagMarker(bool shown);
    void turnWaveTo(Point touched);
    void changeSailMesh(const wire::GetShipModResult& decorations);
    void sailorsDieAnimation(int lost);

protected:
    void added() override;

private:
    RefPtr<Particles> m_waveEffect;
};
