// One expedition into a maze on land: the party, its bag and supply, and how far it has come. The maze's
// windows and its scene change these values directly; the scene discards the model when it ends.
//
// land_warrior.cpp has the stage and the party, land_warrior_bag.cpp the bag.
#pragma once
#include <cstdint>
#include <deque>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "core/events.h"
#include "data/models/global_data.h"
#include "data/models/item_count.h"

namespace wire {
struct ChangeBuffResult;
struct CheckMazeTreasureStatusResult;
struct GetCompaniesResult;
struct GetExploreTeamResult;
struct ListMazeBagResult;
struct MazeBattleConfirmResult;
struct MazeOpenChestResult;
struct QueryItemResult;
struct StartMazeExploreResult;
}  // namespace wire

inline constexpr Event<> EVT_MAZE_BAG_CHANGED{"EVT_MAZE_BAG_CHANGED"};
inline constexpr Event<> EVT_MAZE_BAG_SIZE_CHANGED{"EVT_MAZE_BAG_SIZE_CHANGED"};
inline constexpr Event<> EVT_MAZE_SUPPLY_CHANGED{"EVT_MAZE_SUPPLY_CHANGED"};
inline constexpr Event<> EVT_MAZE_MAIN_HP_CHANGED{"EVT_MAZE_MAIN_HP_CHANGED"};
inline constexpr Event<int> EVT_MAZE_MEMBER_HP_CHANGED{"EVT_MAZE_MEMBER_HP_CHANGED"};  // of the slot

struct MemberData {
    int id = 0;       // of the captain or companion; the leader has the character's
    int protoId = 0;  // the leader has the player's icon
    bool isCaptain = false;
    int level = 0;
    int attack = 0, defense = 0;
    int hp = 0, maxHp = 0;
    int index = 0;  // the slot in the team, 0 outside it
};

// An entry of the bag, or an item that may be packed into it.
struct ItemConfig {
    int id = 0;
    ThingKind type = ThingKind::item;
    int count = 0;     // carried, or to be packed
    int maxCount = 0;  // before the start: how many the player owns
    float weight = 0;  // of one
};

class LandWarriorData : public PlayerData<LandWarriorData> {
public:
    static constexpr int LEADER_SLOT = 1, LAST_SLOT = 4;
    static constexpr int KEY_ITEM = 505, HEALING_ITEM = 506, SUPPLY_ITEM = 508;
    static constexpr int PREPARATION_ITEMS[] = {KEY_ITEM, HEALING_ITEM, 507};

    // The stage.
    int stageId = 1;      // its row of SDMazeSceneStage
    int64_t extraId = 0;  // the treasure map that led here
    std::string mapJson;
    std::vector<int> monsterIds, chestIds;
    int chestsOpened = 0, chestTotal = 0;
    bool chestJustOpened = false;  // until the tip window has seen it
    bool treasureVisible = false, treasureOpenable = false;

    // The party. Who is in the team is a candidate too, except the leader.
    std::map<int, std::shared_ptr<MemberData>> candidates;  // by id
    std::map<int, std::shared_ptr<MemberData>> team;        // by slot
    int teamAttack = 0, teamDefense = 0;
    int teamHp = 0, teamMaxHp = 0;
    int pendingHealAmount = 0;  // for the HUD to show

    // The bag.
    std::vector<ItemConfig> prepItems;
    std::map<int, ItemConfig> usableItems, otherItems;  // by id
    int bagLoad = 0, bagCapacity = 0;
    int supplyCount = 0;
    float supplyWeight = 1;
    int supplyIntervalSeconds = DEFAULT_SUPPLY_SECONDS;  // one unit lasts so long; at least 1

    // For the tip window, oldest first.
    std::deque<ItemIdAndCount> receivedItems;
    std::deque<std::string> tipQueue;

    LandWarriorData();
    static void discard();  // all starts afresh

    void ParseCompaniesResult(const wire::GetCompaniesResult& reply);  // those of the team stay in it
    void ClearPrepareMember();                                         // no team and no candidates
    // After a refusal the leader stands alone, with an empty bag: the party's window opens all the same.
    void ParseExploreTeamResult(const wire::GetExploreTeamResult& reply);
    // False when the map is damaged; the old one stays.
    bool ParseNewExplorerMapResult(const wire::StartMazeExploreResult& reply);
    void ParseCheckMazeTreasureState(const wire::CheckMazeTreasureStatusResult& reply);
    void ParseChangeMazeBuff(const wire::ChangeBuffResult& reply);

    // A fraction is one of the maximum (hit points) or of the value, rounded up; it may be negative.
    // Unless `teamOnly`, the members change too. Whoever changes them tells the server.
    void AddMemberHpByPercent(float fraction, bool teamOnly);
    void AddMemberAtkByPercent(float fraction, bool teamOnly);
    void AddMemberDefByPercent(float fraction, bool teamOnly);
    void AddMemberHp();  // a healing item's effect
    void SetMemberDataHp(int slot, int hp);

    void ParseQueryItemResult(const wire::QueryItemResult& reply);  // what can be packed
    void ParseListMazeBagResult(const wire::ListMazeBagResult& reply);
    void ParseMazeOpenChestResult(const wire::MazeOpenChestResult& reply);
    void ParseMazeBattleConfirmResult(const wire::MazeBattleConfirmResult& reply);

    const ItemConfig* findInBag(int itemId) const;  // null when none is carried
    void ClearAbleItem();                           // empties the bag's two lists; the load stays
    void SetDropOrUseItem(int itemId, int count);
    void AppendMazeGetItem(int itemId, int count);  // from an exchange
    std::string GetCurTipIDS();                     // takes the oldest tip; "" when there is none

private:
    static constexpr int DEFAULT_SUPPLY_SECONDS = 5;

    void resetProgress();
    void buildTeam(const wire::GetExploreTeamResult& reply);
    void healTeam(double fraction);
    void healMembers(double fraction);
    void raiseMembers(int MemberData::*value, float fraction);
    void fileInBag(const ItemConfig& entry);
    void takePackedItems();
    void addDrop(const ThingAmount& drop);
};
