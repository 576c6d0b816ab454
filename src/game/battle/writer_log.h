// The log of one battle, in the records that the server knows, and its upload. Ships are named by their
// class.
#pragma once
#include <string>
#include <vector>

#include "engine/core/geometry.h"
#include "engine/http/http.h"
#include "net/proto/message.h"

namespace wire {
struct BattleLog;
struct BattleLogItem;
struct EngageInFightResult;
}  // namespace wire

class WriterLog {
public:
    enum class Loss { sunk = 1, noSailors = 2, duel = 3 };

    explicit WriterLog(const wire::EngageInFightResult& fight);

    void addCannonBattleLogItem(
        int myShip, int enemyShip, int hurt, int cannon, Point mine, Point theirs, bool byEnemy);
    void addSailorBattlelogItem(int myShip, int enemyShip, int killedByMine, int killedByEnemy);
    void addSkillBattleLogItem(int skill, int owner, int hurt, std::vector<int> ships, bool byEnemy);
    void addCaptainVsBattleLogItem(int myShip, int enemyShip, bool isLost);
    void addShipCrashBattleLogItem(int ship, bool isMine, Loss reason);

    wire::Owned<wire::BattleLog> getBattleLogItems();  // those since the last call; null without any

    // The server wants to be called, but not to read the records. No answer comes once the owner is gone.
    void sendDataToServer(Object& owner, Http::Answered answered) const;
    std::string addressWithoutKey() const;  // for logs and reports

private:
    std::string key, filename;
    std::vector<wire::Owned<wire::BattleLogItem>> items;

    void add(int kind, bool isEnemys, wire::BattleLogItem& item, std::vector<int> enemyShips);
};
