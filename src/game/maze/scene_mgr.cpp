/*
 * Builds a maze level, runs it frame by frame and takes it down again. Entry clears the former
 * level, parses the map, draws it and queues the hero's spawn; each frame then runs the queue
 * before it ticks the entities, the view and the battle player. Entities and view are held weakly,
 * so a node that went with its scene reads as null.
 */
#include "game/maze/scene_mgr.h"

#include "core/doors/session.h"
#include "data/models/hero.h"
#include "data/models/land_warrior.h"
#include "data/static/records/characters.h"
#include "data/static/records/maze.h"
#include "net/requests/maze.h"

static int heroCharacterId() {
    constexpr int STAND_IN = 105;
    for (const SDCharacter& row : SDCharacter::GetIntTable())
        if (row.icon_id > 0 && row.icon_id == hero().icon) return row.id;
    return STAND_IN;
}

bool LWSceneMgr::OnEnterLevel(Node& sceneRoot) {
    OnExitLevel();
    treasuresLoaded = false;
    // The hold is taken before loading and dropped only on success, so a map that fails to parse
    // leaves the scene paused.
    ended = hold();
    if (!LoadMap()) return false;
    ended.reset();

    NREventManager::RegEvent0(
        EVT_NET_ERROR, [this] { OnNetError(); }, this);
    request::SendCheckMazeTreasureOpenState(insistently(silently(&sceneRoot)));
    const auto render = make<LWMapRender>(mapData);
    sceneRoot.add(render);
    view = render;

    const Point start = mapData.GetRoomCenterPos(LWMapData::START_ROOM);
    LoadHero(start);
    loader.emplace(mapData, start);
    loader->LoadInitialTypeEntities();
    runner.InitRunner();
    // LoadHero has only queued the hero's spawn; it is carried out here, ahead of the entities
    // loaded next.
    ExecCmds();
    loader->LoadWaitTypeEntities();
    return true;
}

// A missing record or an empty map text is no failure by itself: the first falls back to the cave
// sheet, the second to the sample map.
bool LWSceneMgr::LoadMap() {
    const LandWarriorData& expedition = LandWarriorData::getInstance();
    const SDMazeSceneStage* stage = SDMazeSceneStage::GetElementByIntId(expedition.stageId);
    const SDMazeSceneMap* tiles = stage ? SDMazeSceneMap::GetElementByIntId(stage->map_id) : nullptr;
    const std::string sheet = tiles ? tiles->map_plist : "landwarrior/tex/cave.plist";
    mapData.mapId = expedition.stageId;
    if (expedition.mapJson.empty())
        return mapData.ParseByJsonAndPlist("landwarrior/tile/sample_line.json", sheet);
    return mapData.ParseByJsonContentAndPlsit(expedition.mapJson, sheet);
}

void LWSceneMgr::LoadHero(Point start) {
    LWCharacterData character;
    character.charName = hero().heroName;
    character.spineResId = heroCharacterId();
    character.moveSpeed = 150;
    character.isJoyStickHandle = character.isTorchHolder = character.isBuffHolder = true;
    character.isAutoVisible = false;
    character.position = start;
    heroId = character.aid;
    CenterMapAt(start);
    AppendCmd<LWCommandSpawnCharacter>(character);
}

void LWSceneMgr::OnTickScene(float frameTime) {
    if (IsPause() || !loader || !view) return;
    // The server may skip the state in which the treasure is seen but locked.
    const LandWarriorData& expedition = LandWarriorData::getInstance();
    // The && reaches the exchange only when the treasure is due; from then on the flag bars a
    // second load in this level.
    if ((expedition.treasureVisible || expedition.treasureOpenable) && !std::exchange(treasuresLoaded, true))
        loader->LoadTreasures();
    ExecCmds();
    tickEntities(frameTime);
    view->TickRender();
    runner.TickRoundRunner(frameTime);
}

// By id, since a tick may add and remove others.
void LWSceneMgr::tickEntities(float frameTime) {
    // The id is copied first because a tick may erase this very entry. With ids 3, 5 and 8, if
    // ticking 5 removes 5 and 8 and adds 9, upper_bound(5) goes on at 9. A tickDelay of 2 skips
    // two frames and ticks in the third.
    for (auto entry = entities.begin(); entry != entities.end();) {
        const auto [id, entity] = std::pair(entry->first, entry->second.get());
        if (!entity)
            entities.erase(entry);
        else if (entity->isLeaving())
            RemoveEntity(entity);
        else if (entity->tickDelay > 0)
            --entity->tickDelay;
        else
            entity->OnTickEntity(frameTime);
        entry = entities.upper_bound(id);
    }
}

void LWSceneMgr::ExecCmds() {
    // The queue is moved out first, so a command that appends another can't reallocate the vector
    // being walked.
    for (const auto& command : std::exchange(commands, {})) command->OnExec();
}

// The hold stops OnTickScene, so a battle in play would get no more ticks from it and is ended
// directly.
void LWSceneMgr::OnNetError() {
    ended = hold();
    OnWillExitLevel();
}

void LWSceneMgr::OnWillExitLevel() {
    runner.PreFinishRound();
    runner.FinishRound();
}

// The nodes go with the scene.
void LWSceneMgr::OnExitLevel() {
    for (const auto& [id, entity] : entities)
        if (entity) entity->OnDestroyEnity();
    entities.clear();
    commands.clear();
    loader.reset();
    view = nullptr;
    mapData = {};
    NREventManager::UnRegEvent(EVT_NET_ERROR, this);
}

// The entity has its position before OnCreateEnity runs, but can't be found by id until that
// returns.
void LWSceneMgr::AddEntityAtPos(LWEntity& entity, Point position, int z) {
    if (view) view->add(&entity, z);
    entity.setPosition(position);
    entity.OnCreateEnity();
    entities.emplace(entity.insId, &entity);
}

// A second removal does nothing, because the id no longer leads to this object. Leaving the parent
// comes last, since the view owns the node and it may die there.
void LWSceneMgr::RemoveEntity(LWEntity* entity) {
    if (!entity || GetEntityByInsID(entity->insId) != entity) return;
    entity->OnDestroyEnity();
    entities.erase(entity->insId);
    entity->remove();
}

LWEntity* LWSceneMgr::GetEntityByInsID(int id) const {
    const auto found = entities.find(id);
    return found != entities.end() ? found->second.get() : nullptr;
}

std::vector<LWEntity*> LWSceneMgr::GetEntitiesByType(_E_LW_CHARACTER_TYPE type) const {
    std::vector<LWEntity*> found;
    for (const auto& [id, entity] : entities)
        if (entity && entity->GetEntityType() == type) found.push_back(entity);
    return found;
}

void LWSceneMgr::haltHero() {
    LWEntityCharacter* hero = GetHero();
    if (!hero || runner.holdsHero()) return;
    hero->DoForceIdle();
    hero->DoStopWalk();
}

bool LWSceneMgr::MoveEnityByOffset(LWEntityCharacter& character, Point offset, bool check) {
    return MoveEntityByPos(character, character.position() + offset, check);
}

bool LWSceneMgr::MoveEntityByPos(LWEntityCharacter& character, Point target, bool check) {
    if (check && mapData.IsWallAt(target)) return false;
    character.setPosition(target);
    if (character.getIsNeedOffsetMap()) CenterMapAt(target);
    return true;
}

void LWSceneMgr::CenterMapAt(Point position) {
    if (!view) return;
    view->setPosition(GetScreenCenterPos(position));
    view->CenterFogAt(position);
}

// Take a window 1000 wide and a map of 3000: position 1200 scrolls by 700, so the view sits at
// -700; 200 gives -300, raised to 0; 2800 gives 2300, cut to 2000. A map smaller than the window
// stays at 0, because the max is applied last.
Point LWSceneMgr::GetScreenCenterPos(Point position) const {
    const auto scroll = [](float to, float window, float whole) {
        return std::max(std::min(to - window / 2, whole - window), 0.f);
    };
    return -Point{scroll(position.x, DESIGN_SIZE.width, mapData.size().width),
        scroll(position.y, DESIGN_SIZE.height, mapData.size().height)};
}

Point LWSceneMgr::GetMapPosToScreen(Point position) const {
    return view ? position + view->position() : position;
}

Point LWSceneMgr::GetScreenPosToMap(Point position) const {
    return view ? position - view->position() : position;
}
