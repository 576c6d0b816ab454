/*
 * Collects what happens in a battle as wire records and hands them over in batches. The public add
 * methods fill the fields that their kind uses, then pass the record to the private add, which
 * numbers it, marks the side and stores a copy. The upload does not touch the collected records:
 * it needs only the key and filename taken from the fight at construction.
 */
#include "game/battle/writer_log.h"

#include <cctype>
#include <utility>

#include "core/server_list.h"
#include "engine/core/log.h"
#include "wire/battle.h"

namespace {

enum Kind { CANNON = 0, SAILORS = 1, SKILL = 2, DUEL = 3, SHIP_LOST = 4 };

// An enemy's skill is thus logged as 2 + 100 = 102, one's own as 2.
constexpr int THE_ENEMYS = 100;  // added to a kind

std::string escaped(std::string_view text) {
    constexpr std::string_view HEX = "0123456789ABCDEF", PLAIN_SIGNS = "-._~";
    std::string safe;
    // Unsigned, so that bytes from 128 up give valid indices into HEX: byte 228 becomes %E4, as
    // 228 = 14 * 16 + 4.
    for (const unsigned char sign : text) {
        if ((sign < 128 && std::isalnum(sign)) || PLAIN_SIGNS.find(char(sign)) != PLAIN_SIGNS.npos)
            safe += char(sign);
        else
            safe += {'%', HEX[sign / 16], HEX[sign % 16]};
    }
    return safe;
}

std::string addressOf(std::string_view key, std::string_view filename) {
    const ServerInfo* server = ServerManager::CurSelectedServer();
    return (server ? server->api : "") + "/battle.php?key=" + escaped(key) +
           "&filename=" + escaped(filename) + "&env_type=4";
}

}  // namespace

WriterLog::WriterLog(const wire::EngageInFightResult& fight) : key(fight.key), filename(fight.filename) {}

// The record only points into enemyShips, which ends with this call, so the copy has to be made
// here. The index is the place within the current batch and starts at 0 again after
// getBattleLogItems.
void WriterLog::add(int kind, bool isEnemys, wire::BattleLogItem& item, std::vector<int> enemyShips) {
    item.idx = int(items.size());
    item.type = kind + (isEnemys ? THE_ENEMYS : 0);
    item.n_enemyShipIds = enemyShips.size();
    item.enemyShipIds = enemyShips.data();
    items.push_back(wire::copy(item));
}

void WriterLog::addCannonBattleLogItem(
    int myShip, int enemyShip, int hurt, int cannon, Point mine, Point theirs, bool byEnemy) {
    auto item = wire::fresh<wire::BattleLogItem>();
    item.myShipId = myShip;
    item.hurt = hurt;
    item.cannonItemid = cannon;
    item.myShipX = int(mine.x);
    item.myShipY = int(mine.y);
    item.enemyShipX = int(theirs.x);
    item.enemyShipY = int(theirs.y);
    add(CANNON, byEnemy, item, {enemyShip});
}

void WriterLog::addSailorBattlelogItem(int myShip, int enemyShip, int killedByMine, int killedByEnemy) {
    auto item = wire::fresh<wire::BattleLogItem>();
    item.myShipId = myShip;
    // Both losses share one record, told apart by field and sign: 5 killed by mine and 3 by the
    // enemy give 5 and -3.
    item.killedSailorNum = killedByMine;
    item.addedSailorNum = -killedByEnemy;
    add(SAILORS, false, item, {enemyShip});
}

void WriterLog::addSkillBattleLogItem(int skill, int owner, int hurt, std::vector<int> ships, bool byEnemy) {
    auto item = wire::fresh<wire::BattleLogItem>();
    item.skillId = skill;
    item.skillOwnerId = owner;
    item.hurt = hurt;
    add(SKILL, byEnemy, item, std::move(ships));
}

void WriterLog::addCaptainVsBattleLogItem(int myShip, int enemyShip, bool isLost) {
    auto item = wire::fresh<wire::BattleLogItem>();
    item.myShipId = myShip;
    add(DUEL, isLost, item, {enemyShip});
}

void WriterLog::addShipCrashBattleLogItem(int ship, bool isMine, Loss reason) {
    auto item = wire::fresh<wire::BattleLogItem>();
    item.myShipId = ship;
    // For a lost ship this field carries the reason, not a coordinate.
    item.myShipX = int(reason);
    add(SHIP_LOST, !isMine, item, {});
}

wire::Owned<wire::BattleLog> WriterLog::getBattleLogItems() {
    if (items.empty()) return nullptr;
    // Empties the list for the next batch, while handedOver keeps the records alive: the log holds
    // bare pointers to them until it has been copied.
    const auto handedOver = std::exchange(items, {});
    std::vector<wire::BattleLogItem*> records;
    for (const auto& item : handedOver) records.push_back(item.get());
    auto log = wire::fresh<wire::BattleLog>();
    log.n_logs = records.size();
    log.logs = records.data();
    return wire::copy(log);
}

void WriterLog::sendDataToServer(Object& owner, Http::Answered answered) const {
    const HttpRequest request = {addressOf(key, filename), HttpRequest::Method::post, "[]", "log_test"};
    // The request's own address contains the key, so the log line is built from the other one.
    logLine("upload: url %s , len:%d", addressWithoutKey().c_str(), int(request.body.size()));
    http().send(owner, request, std::move(answered));
}

std::string WriterLog::addressWithoutKey() const {
    return addressOf("", filename);
}
