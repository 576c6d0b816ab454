// A ship of the battle as the player sees it: the hull from above, its bars, badge and crew, what ails it,
// and its wake. It stands on the sea, follows its ship in every frame, and goes when that has sunk.
#pragma once
#include <functional>

#include "engine/graphics/particles.h"
#include "engine/text/label.h"
#include "game/battle/ship.h"
#include "ui/common/fight/battle_effects.h"

class ShipView : public Node {
public:
    const NRBasicShip& ship;

    ShipView(const NRBasicShip& ship, const EffectManage& effects);

    void addTouchEvent(std::function<void()> tapped);
    void follow();
    void moveFittings(float aside);  // glides there

    void fireeffective(const happened::Salvo& salvo);
    void showHit(const happened::Hit& hit);
    void holdSailorCount(double seconds);  // a boarding shows the crews itself, and tells its outcome later
    void shipDieAnimation(bool isLast);

private:
    const EffectManage& effects;
    const RefPtr<Sprite> m_pHull;
    const RefPtr<Node> fittings = make<Node>();  // all that does not turn with the hull
    const RefPtr<Node> m_pBufferList = make<Node>();
    const RefPtr<Node> crew = make<Node>();
    const RefPtr<Particles> m_pWave = make<Particles>("wave11.plist");
    const RefPtr<Label> m_pSailorLabel = make<Label>("", "", 30);
    RefPtr<ProgressSprite> m_pHpBar, m_pGunBar;
    WeakPtr<Node> m_pBurnSprite, m_pSlowSprite;

    // What is on show.
    float hp = -1, loaded = 0;
    int sailors = -1;
    bool holdsSailors = false, looksHurt = false;
    std::vector<NRBasicShip::Ailment> ailments;

    void added() override;
    void addBars();
    void addCrew();
    void updataSailorLabel();
    void correctWave();
    void showAilments();
    void fireState_Buffer();
    void slowSpeedState_Buffer();
    void setShipAndBooldIconVisible();  // hides them
    void addToHull(Node* effect, int z);
    void addGunFire(Point place, bool toPort);
};
