// Encounters at sea and battles.
#pragma once
#include <cstdint>
#include <vector>

#include "net/requests/asker.h"
#include "net/requests/ids.h"

namespace request {

struct FightReport {
    // The constructor of FightRecord unpacks this by position, so a new order of the fields must
    // be followed there; all three are ints and the compiler would not object. The same holds for
    // Prop.
    struct Ship {
        int hp = 0, sailorNum = 0, shipId = 0;
    };

    struct Prop {
        int id = 0, num = 0, propId = 0;
    };

    int reason = 0;
    std::vector<Ship> ships;
    std::vector<Prop> usedProps;
    int morale = 0, fightType = 0, remainSec = 0, attackHurt = 0, attackSailors = 0;
    // Not copied when the message is built: the report has to stay unchanged until the call
    // returns.
    Ids catchShipIds, catchGoodsShipIds;
    int useSec = 0;
};

void triggerSeaEvent(int eventId, int propId, Asker asker);
void triggerSeaEventWithProtect(int eventType, Asker asker);
void finishSeaEvent(Asker asker);

void engageInFight(int eventId, int forceFight, int64_t version, int fightType, int fightLevel, Asker asker);
void SendEngageInFightForTask(int npcId, Asker asker = {});
void startAutoFight(Asker asker);
void forceFightStatus(Asker asker);
void endFight(const FightReport& report, Asker asker);  // more than five ships: nothing is sent
// lastFight may be null: the message then carries no fight.
void cancelFight(int type, const FightReport* lastFight, Asker asker);
void notifyBattleLog(int fightType, Asker asker);
void saveFailedFight(Asker asker);
void endFailedFightByNTicket(int useNTicket, int fightType, Asker asker);
void getSoloTurns(int shipId1, int shipId2, Asker asker);

}  // namespace request
