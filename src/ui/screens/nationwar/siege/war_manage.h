// The siege of the hero's warTargetCityId. The server fights it and pushes a turn at a time. This screen
// plays each: the fleets on the map fire one after the other, and the city answers them all. It ends with the
// wall breached, the fleet sunk, the time over or a retreat, and then the voyage goes on. Main thread only.
#pragma once
#include "data/legacy/world_records.h"
#include "ui/common/dialogs/impasse.h"
#include "ui/common/fight/battle_effects.h"
#include "ui/framework/replies.h"
#include "ui/screens/nationwar/siege/war_hud.h"
#include "ui/screens/nationwar/siege/war_map.h"
#include "ui/screens/nationwar/siege/war_ship.h"

namespace wire {
struct NationWarBattleTurnResult;
struct StartAttackCityResult;
}  // namespace wire

class WarManage : public UIBasicLayer {
public:
    using Ships = std::vector<RefPtr<UINationWarShip>>;

    static RefPtr<WarManage> createWarManage();

    WarManage();
    void onEnter() override;

    // For the map, the ships and the HUD, all of which are null until the server has let the attack begin.
    UINationWarMap* getWarMapLayer() const { return m_map; }

    UINationWarHUD* getWarUI() const { return m_hud; }

    Node* getLayer() const { return m_overlay; }  // of the map, above its ships

    const EffectManage& getEffectManage() const { return m_effects; }

    Ships getWarShips() const { return m_ships; }  // the hero's first; a copy that is safe to walk

    void forgetShip(const UINationWarShip& ship);

    void countryWarStop();  // nothing moves any more, and turns are ignored
    void askToRetreat();
    void endAttack();
    void openReachDepot();  // back to the sea

private:
    static const ReplyTable<WarManage> replies;

    EffectManage m_effects;
    std::array<POSITION_EXAMPLE, nationwar::MOST_FLEETS> m_slots;
    UINationWarMap* m_map = nullptr;
    UINationWarHUD* m_hud = nullptr;
    Node* m_overlay = nullptr;
    Ships m_ships;
    std::optional<int64_t> m_lastStartHp;  // of the wall, in the turn before
    bool m_isStopped = false;
    Impasse impasse;

    void initf(const wire::StartAttackCityResult& start);
    void startRefused(int code);
    void endRefused(int code);
    void foundInPort();
    void watchServer();

    void turnTold(const wire::NationWarBattleTurnResult& turn);
    void playTurn(const nationwar::CityWall& wall, const std::vector<nationwar::SiegeFleet>& fleets);
    void sinkMissing(const std::vector<nationwar::SiegeFleet>& fleets);
    void addNewcomers(const std::vector<nationwar::SiegeFleet>& fleets);
    void addShip(const nationwar::SiegeFleet& fleet, SHIP_FLEET_TYPE type);
};
