// What happens where hulls touch. They push each other aside, and enemies ram and then fight at close
// quarters: their captains, or their crews. The flagship takes what is left without a crew as a prize.
#pragma once
#include <set>
#include <vector>

#include "game/battle/ship.h"

class CloseFights {
public:
    std::vector<int> m_vCapturingShipIds, m_vFoodPlunderShipIds;

    CloseFights(NavalBattle& battle, const SavedFight& state);

    void updateContacts();   // one step
    void checkBattle_A_B();  // once a second

    // In each step of a contact. False: they pass through each other.
    bool onContactBegain(NRBasicShip& a, NRBasicShip& b);

    // For a happened::Duel. The battle is started again by whoever shows it.
    static DuelOutcome decideDuel(const NRBasicShip& a, const NRBasicShip& b);
    void soloResult(NRBasicShip& a, NRBasicShip& b, DuelOutcome outcome);

private:
    using Party = FIGHTING_CENTER_TIP_DATA::Party;

    struct Battle_A_B {  // a boarding
        NRBasicShip *a, *b;
        int secondsLeft = 3;
    };

    NavalBattle& battle;
    std::set<std::pair<NRBasicShip*, NRBasicShip*>> touching;
    std::vector<Battle_A_B> boardings;

    void touch(NRBasicShip& a, NRBasicShip& b);
    void onContactSeperate(const NRBasicShip& a, const NRBasicShip& b);
    void closeFight(NRBasicShip& a, NRBasicShip& b);
    bool captainsMeet(const NRBasicShip& mine) const;
    bool singledResult(NRBasicShip& a, NRBasicShip& b);
    void soloBattleResult(NRBasicShip& a, NRBasicShip& b, DuelOutcome outcome, Party mine, Party theirs);
    void delaySetCloseBattle(NRBasicShip& a, NRBasicShip& b, double seconds);
    void tellOfLockedTarget(const NRBasicShip& a, const NRBasicShip& b);

    void board(NRBasicShip& a, NRBasicShip& b);
    void numofsailor(NRBasicShip& a, NRBasicShip& b);
    void pressCrew(NRBasicShip& victor, const NRBasicShip& beaten);
    void foodPlunderAndCapturingShip(const NRBasicShip& a, const NRBasicShip& b);
    bool isCapturingShip(const NRBasicShip& prize);
};
