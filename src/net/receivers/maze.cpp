// Expeditions into the mazes on land.
#include "app/doors/maze_battle.h"
#include "app/scenes/scene_manager.h"
#include "data/models/labyrinth.h"
#include "data/models/land_warrior.h"
#include "net/receivers/receiver.h"
#include "net/requests/senders.h"

namespace {

// The store may have sold something that the party can pack.
void recountPreparation() {
    if (!UIManager::GetUIInst(_UI_LANDWARRIOR_TROOPS)) return;
    const auto& items = LandWarriorData::PREPARATION_ITEMS;
    askItemCounts(ThingKind::item, Ids(std::begin(items), std::end(items)));
}

// The model took for granted that the thing was gone.
void recountBag() {
    NRMsgFunc1::SendListMazeBag();
}

void itemsTold(const wire::QueryItemResult& items, const Reply& reply) {
    LandWarriorData::getInstance().ParseQueryItemResult(items);
    if (reply.localId == local_id::MAZE_PREPARATION)
        UIManager::SendUIMessage(_UI_LANDWARRIOR_TROOPS, "Refresh");
}

// The sea has been held since the entrance was found.
void stayAtSea(const wire::StartMazeExploreResult& reply) {
    NREventManager::PushEvent(EVT_EXPLORE_END);
    if (reply.failed) return logLine("StartMazeExploreResult:%d", reply.failed);
    NRMsgFunc1::SendEndMazeExplore();
    UIManager::ShowTipsOneBtn("TIP_MAZE_BAD_MAP");
}

void enterMaze(const wire::StartMazeExploreResult& reply) {
    if (!LandWarriorData::getInstance().ParseNewExplorerMapResult(reply)) return stayAtSea(reply);
    NRSceneManager::setCurSceneDirty();
    NRSceneManager::setNextScene(NRSceneType::landWarrior, true);
}

void exchanged(const wire::ExchangeItemInMazeResult& exchange, const Reply& reply) {
    if (const auto* asked = wire::as<wire::ExchangeItemInMaze>(reply.request))
        LandWarriorData::getInstance().ParseExchangeItemInMaze(
            exchange, asked->exchange_id, asked->option_id);
}

}  // namespace

NRNetRecver receivers::NRLandWarriorRecver() {
    return {
        on<wire::GetCompaniesResult>(&LandWarriorData::ParseCompaniesResult),
        on<wire::GetExploreTeamResult>(&LandWarriorData::ParseExploreTeamResult),
        on<wire::GetExploreTeamResult>(window(_UI_LANDWARRIOR_TROOPS)),
        on<wire::BuyNTicketMarketActivitiesResult>(recountPreparation),
        on<wire::QueryItemResult>(itemsTold),
        on<wire::StartMazeExploreResult>(enterMaze),

        on<wire::ListMazeBagResult>(&LandWarriorData::ParseListMazeBagResult),
        onAgreed<wire::ListMazeBagResult>(window(_UI_LANDWARRIOR_PACKAGE)),
        onRefused<wire::UseItemInMazeResult>(recountBag),
        onRefused<wire::DropItemInMazeResult>(recountBag),
        on<wire::MazeBattleResult>(std::cref(doors::playMazeBattle)),
        on<wire::MazeBattleConfirmResult>(&LandWarriorData::ParseMazeBattleConfirmResult),
        on<wire::MazeOpenChestResult>(&LandWarriorData::ParseMazeOpenChestResult),
        on<wire::CheckMazeTreasureStatusResult>(&LandWarriorData::ParseCheckMazeTreasureState),
        on<wire::ExchangeItemInMazeResult>(exchanged),
        on<wire::ChangeBuffResult>(&LandWarriorData::ParseChangeMazeBuff),

        on<wire::GetMazeNoteListResult>(&LabyrinthData::ParseGetMazeListResult),
    };
}
