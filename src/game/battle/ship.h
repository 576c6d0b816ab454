// One ship of a battle: its hull, crew and guns, what ails it, and how it fights when nobody steers it. The
// player's flagship and all the others are its two kinds (ship_kinds.h). The battle owns it, also after it
// has sunk.
//
// ship.cpp has its step and its states, gunnery.cpp the shots and hits, tactics.cpp its choices.
#pragma once
#include <vector>

#include "data/fight_kinds.h"
#include "game/battle/bullet.h"
#include "game/battle/guns.h"
#include "game/battle/happenings.h"
#include "game/battle/helm.h"
#include "game/battle/passive_skills.h"
#include "game/battle/saved_fight.h"

namespace wire {
struct FightShipInfo;
}

enum class ShipRole { flagship, fleet, enemy };
enum class Strategy { free = 1, protect = 2, focus = 3 };
enum class Buffer { fear = 1, slowness = 2, fire = 3, disorder = 5 };  // a state that ails a ship

// A state that a skill has laid on a ship.
struct SkillData {
    int sourceTag = 0, carrierTag = 0;
    int percentage = 0;  // of the speed that slowness takes
    Buffer id = Buffer::fear;
};

class NRBasicShip {
public:
    struct Ailment {
        Buffer id;
        bool hasIcon;  // only a skill's

        bool operator==(const Ailment&) const = default;
    };

    const wire::FightShipInfo& m_pFightShipInfo;
    const ShipRole m_nShipRole;
    const float hullScale;   // of its picture
    const Size hullPicture;  // before that scale
    const Size m_hitSize;
    Ship_info info;
    Helm helm;
    Guns guns;
    const PassiveSkills passives;
    float m_fHp;
    const float m_fMaxHp;
    std::vector<Ailment> m_vBuffers;
    Strategy m_nStrategy = Strategy::free;
    int m_nShortAttackAddition = 0;
    bool m_bCloseCombat = false, m_bDead = false;

    NRBasicShip(NavalBattle& battle, const wire::FightShipInfo& record, ShipRole role, int index,
        SavedFight::Ship state);
    NRBasicShip(const NRBasicShip&) = delete;
    virtual ~NRBasicShip() = default;

    void update();  // one step of the running battle

    Point position() const { return helm.position; }

    float distanceTo(const NRBasicShip& other) const { return (other.position() - position()).length(); }

    float hpPercent() const;
    int morale() const;  // of its side
    bool hitTest(Point point) const;
    bool avoidsBoarding() const;  // its hull only collides

    void firedByDistance(const NRBasicShip& target);  // with the cannons that reach it
    void hurt(const Bullet& ball);
    void hurt(int damage, int attackerSid, happened::Hit::By by);
    float getShortAttackAddition() const;
    void clearHateByTag(int tag);

    void repairShip(float amount);
    void repairInSteps(float amount, int seconds);
    bool has(Buffer id) const;
    void addBuffer(const SkillData& data);
    void deleteBuffer(Buffer id);
    virtual void deleteBuffer(const SkillData& data);
    void bufferStateDisponse(Buffer state);  // it acts under that state, for one step

protected:
    NavalBattle& battle;
    bool m_bStopped = true;
    Point m_moveTarget;  // of its last route

    virtual void act() = 0;                 // in each step in which its hands are free
    virtual float getCurrentSpeed() const;  // as the enemy's gunners judge it
    virtual void noteAttacker(const Ship_info& shooter);
    virtual void moveAndRotation(Point target);

    virtual void waitForGuns(const NRBasicShip& /*target*/) {}

    const std::vector<NRBasicShip*>& getEnemyShips() const;
    const std::vector<NRBasicShip*>& getFriendShips() const;
    int getRangeAttackFactor() const;
    bool isFrightened() const;
    void followStrategy();
    void attack(const NRBasicShip& target, bool mayWander = false);
    void moveToFirePosition(Point target);
    bool fireIfItBears(const NRBasicShip& target);

    void dropSalvo() { m_vBullets.clear(); }

private:
    PassiveSkills::Traits traits;
    int m_nBowIconAttack = 0;
    const int m_nCritSailorFactor;
    const bool m_bChargeInitiative;
    std::array<int, MOST_SHIPS_A_SIDE> m_aHate = {};  // by the other side's tags
    int m_nLastPlanTime = 0;                          // a step of the battle
    std::vector<Bullet> m_vBullets;                   // fired, and still to leave their guns
    Point m_lastTargetPos;

    Beat second, repairSecond;
    bool m_bSlowed = false;
    int m_nSlowSeconds = 0, m_nBurnSeconds = 0, m_nBurnDamage = 0;
    int m_nRepairSeconds = 0;
    float repairEachSecond = 0;

    void initShipInfo(int index, int sailors);
    void everySecond();
    void changeHp(float by);
    void updataProgressiveRepair();
    void checkShipDied();
    void shipDied();

    void fired(const NRBasicShip& target, const std::vector<int>& attacks);
    void fireCallback();
    void catchAilments(const Ship_info& ball);
    void moveMorale(const Ship_info& shooter, int damage);
    void suffer(int damage, happened::Hit::By by);

    void battleFree();
    void battleProtected();
    void battleFocus();
    void battleAgainst(int& tag);
    const NRBasicShip* chooseTarget() const;
    double getEnemySailors() const;
    double getFriendSailors() const;
    bool outnumbers(const NRBasicShip& target) const;
    bool mayCharge(const NRBasicShip& target) const;
    void fearState_Buffer();
    void disorderState_Buffer();
};
