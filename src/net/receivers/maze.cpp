// Expeditions into the mazes on land.
#include "net/requests/maze.h"

#include "core/doors/maze_battle.h"
#include "core/doors/maze_scene.h"
#include "core/doors/sea.h"
#include "data/models/labyrinth.h"
#include "data/models/land_warrior.h"
#include "net/receivers/receiver.h"
#include "net/reply.h"
#include "wire/companions.h"
#include "wire/maze.h"
#include "wire/shared.h"

namespace {

LandWarriorData& party() {
    return LandWarriorData::getInstance();
}

// Things are gone, and heal, only when the server has agreed.
void thingUsed(const wire::UseItemInMazeResult&, const Reply& reply) {
    const auto* asked = wire::as<wire::UseItemInMaze>(reply.request);
    // The item and its amount are read from the request, so without one there is nothing to take
    // away.
    if (!asked) return;
    if (asked->use_item->item_id == LandWarriorData::HEALING_ITEM) {
        // The members are healed before the report goes out, so a report built from the party's
        // state has the new values.
        party().AddMemberHp();
        request::SendReportMazeStatus();
    }
    // Healing items come through here too and are taken away like the rest.
    party().SetDropOrUseItem(asked->use_item->item_id, asked->use_item->item_amount);
}

void thingDropped(const wire::DropItemInMazeResult&, const Reply& reply) {
    const auto* asked = wire::as<wire::DropItemInMaze>(reply.request);
    if (!asked) return;
    // A request drops either supplies or one item. With a drop_supply of 5, five of SUPPLY_ITEM go
    // and drop_item is not read. With 0 the item is used, so drop_item must be set then.
    if (asked->drop_supply > 0)
        party().SetDropOrUseItem(LandWarriorData::SUPPLY_ITEM, asked->drop_supply);
    else
        party().SetDropOrUseItem(asked->drop_item->item_id, asked->drop_item->item_amount);
}

// The sea has been held since the entrance was found.
void stayAtSea() {
    // The server has already agreed to the expedition when the map turns out to be unusable. It is
    // therefore cancelled on this side and also ended on the server.
    doors::cancelExpedition();
    request::SendEndMazeExplore();
    UIManager::ShowTipsOneBtn("TIP_MAZE_BAD_MAP");
}

void enterMaze(const wire::StartMazeExploreResult& reply) {
    // The map must be parsed before the scene is entered. If that fails, the player stays at sea
    // and no scene is opened.
    if (!party().ParseNewExplorerMapResult(reply)) return stayAtSea();
    doors::goToMaze();
}

}  // namespace

NRNetRecver receivers::NRLandWarriorRecver() {
    // Rows made with `on` hand refusals on as well, while entering, using and dropping wait for
    // the server's consent. std::cref keeps a reference to doors::playMazeBattle, so what runs is
    // what it holds when the reply comes, not when this table was built.
    return {
        on<wire::GetCompaniesResult>(&LandWarriorData::ParseCompaniesResult),
        on<wire::GetExploreTeamResult>(&LandWarriorData::ParseExploreTeamResult),
        onAgreed<wire::StartMazeExploreResult>(enterMaze),

        on<wire::ListMazeBagResult>(&LandWarriorData::ParseListMazeBagResult),
        onAgreed<wire::UseItemInMazeResult>(thingUsed),
        onAgreed<wire::DropItemInMazeResult>(thingDropped),
        on<wire::MazeBattleResult>(std::cref(doors::playMazeBattle)),
        on<wire::MazeBattleConfirmResult>(&LandWarriorData::ParseMazeBattleConfirmResult),
        on<wire::MazeOpenChestResult>(&LandWarriorData::ParseMazeOpenChestResult),
        on<wire::CheckMazeTreasureStatusResult>(&LandWarriorData::ParseCheckMazeTreasureState),
        on<wire::ChangeBuffResult>(&LandWarriorData::ParseChangeMazeBuff),

        on<wire::GetMazeNoteListResult>(&LabyrinthData::ParseGetMazeListResult),
        on<wire::GetBookmarkPointResult>(&LabyrinthData::ParseGetMazePointResult),
    };
}
