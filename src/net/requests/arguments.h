// The arguments of those requests that take more than a few numbers.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

using Ids = std::vector<int>;

enum class MailAction { read = 1, toDustbin = 2, erase = 3, restore = 4, fetchAttachments = 5 };
enum class WarehouseAction { fetch = 0, discard = 1, fetchAll = 2 };
enum class FriendAction { add = 0, remove = 1, block = 2, accept = 3, refuse = 4, unblock = 5 };

namespace request {

// Goods (item type 0) are bought ship by ship, all else by its count.
struct Purchase {
    struct Load {
        int shipId = 0, count = 0;
    };

    int itemType = 0, itemId = 0;
    float averagePrice = 0;
    std::vector<Load> loads;
    int count = 0;
    int optionalNum = 0, characterItemId = 0;
    std::string transaction;
};

struct Sale {
    int itemType = 0, itemId = 0;
    int64_t count = 0;
    int optionalNum = 0, characterItemId = 0;
    float averagePrice = 0;
    int npcOnly = 0;
    std::string transaction;
};

struct Order {
    int itemType = 0, itemId = 0;
    int64_t count = 0, price = 0;
    int expDays = 0, optionalNum = 0, characterItemId = 0, currencyType = 0, isBid = 0;
};

// What a ship is to carry: an amount for each of the goods.
struct Cargo {
    int shipId = 0;
    Ids goodsIds, amounts;
};

struct Fleet {
    struct Captain {
        int captainId = 0, isCaptain = 0;
    };

    struct Name {
        int shipId = 0;
        std::string name;
    };

    Ids shipIds;
    std::vector<Captain> captains;
    Ids deletedShipIds;
    std::vector<Name> newNames;
    Ids caughtShipIds;
};

// The way sailed since the last report.
struct Route {
    struct Step {
        int x = 0, y = 0, milliSec = 0;
    };

    std::vector<Step> roads;
    int64_t startTime = 0;
};

struct FightReport {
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
    Ids catchShipIds, catchGoodsShipIds;
    int useSec = 0;
};

struct Mail {
    std::string receiverName, title, message;
    int attachId = 0, attachAmount = 0, attachType = 0;
    int64_t goldNum = 0, coinNum = 0;
};

struct MemberRights {
    int characterId = 0;
    bool admin = false, depositItem = false, withdrawItem = false, depositCash = false, withdrawCash = false;
};

// What the player chose when the server's data changed to this version.
struct Selection {
    int dataVersion = 0;
    Ids choices;
};

}  // namespace request
