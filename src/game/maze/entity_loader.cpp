/*
 * Draws a level's contents from the tables and queues them as spawn commands, so nothing exists
 * yet when a load method returns. Monsters and chests come first and block their cells on the map,
 * which keeps later random draws off them. Placement rules are then sorted: some are carried out
 * at once, while those tied to a trap, monster or chest wait until these have spawned, and those
 * tied to the treasure wait until it has a position. A rule becomes a point through focusOf, and
 * the point becomes an NPC or a trap.
 */
#include "game/maze/entity_loader.h"

#include <cmath>

#include "core/util/strings.h"
#include "core/util/weighted_choice.h"
#include "data/models/land_warrior.h"
#include "data/static/localization.h"
#include "data/static/records/maze.h"
#include "game/maze/chance.h"
#include "game/maze/elements.h"
#include "game/maze/scene_mgr.h"

namespace {

// The column focus_type.
enum class RuleFocus {
    anywhere = 0,
    room = 1,
    start = 2,
    hero = 10,
    treasure = 11,
    trap = 12,
    monster = 13,
    chest = 14,
};

// Where the first trap or chest of that row stands.
std::optional<Point> GetElementsByElementsId(int id, _E_LW_CHARACTER_TYPE type) {
    // Looks among the entities that already stand in the maze, so one whose spawn command is still
    // queued is not found.
    for (LWEntity* entity : maze().GetEntitiesByType(type))
        if (as<LWEntityElement>(entity)->getEleData().teId == id) return entity->position();
    return std::nullopt;
}

std::optional<Point> GetMonsterByWaveId(int waveId) {
    for (LWEntity* entity : maze().GetEntitiesByType(_E_LW_CHARACTER_TYPE::monster)) {
        const LWCharacterData& monster = as<LWEntityCharacter>(entity)->getCharData();
        if (monster.waveId == waveId) return monster.position;
    }
    return std::nullopt;
}

}  // namespace

void LWSceneEnityLoader::LoadInitialTypeEntities() {
    LoadMonsters();
    LoadChests();
    LoadNpcsAndTraps();
}

void LWSceneEnityLoader::LoadMonsters() {
    const std::vector<int>& chosen = LandWarriorData::getInstance().monsterIds;
    for (const int waveId : chosen) GenerateMonsters(waveId);
    // Waves chosen by the server replace those of the table altogether; the two are never mixed.
    if (!chosen.empty()) return;
    for (const SDMazeMapMonsterConfig& config : SDMazeMapMonsterConfig::GetIntTable())
        if (config.scene_id == map.mapId) GenerateMonsters(config.monster_wave_id);
}

// One of its monsters stands for the whole wave.
void LWSceneEnityLoader::GenerateMonsters(int waveId) {
    constexpr int WEIGHT = 10, REDRAWS = 10;
    constexpr float NEAREST_TO_HERO = 300;
    RndWeightGenerater lots;
    // All ids get the same weight; one that the set lists twice enters the draw twice.
    for (const int id : StrUtils::SplitStringToInt(SDMazeSceneMonsterWave::row(waveId).monster_id_set))
        lots.items.push_back({id, WEIGHT});
    const SDMazeSceneMonster* row = SDMazeSceneMonster::GetElementByIntId(lots.RandomResult());
    // A drawn id without a row drops the whole wave; there is no second draw.
    if (!row) return;

    LWCharacterData monster;
    monster.charType = _E_LW_CHARACTER_TYPE::monster;
    monster.charName = Localization::GetLocalDict(row->monster_name);
    monster.sdDataId = row->id;
    monster.waveId = waveId;
    monster.charHP = row->monster_blood;
    monster.charATK = row->monster_attack;
    monster.charDef = row->monster_defence;
    monster.moveSpeed = row->monster_speed;
    monster.viewRadius = row->monster_radius;
    monster.spineResId = row->monster_character_id;
    monster.isNeedAI = true;
    // Up to eleven draws look for a place at least 300 units from the hero's start. If none is
    // that far away, the last one is used. Each draw asks for its cell to be reserved, also one
    // that is then passed over.
    for (int draw = 0; draw <= REDRAWS; ++draw) {
        monster.position = map.GetAllRndPos(true);
        if ((monster.position - heroStart).length() >= NEAREST_TO_HERO) break;
    }
    maze().AppendCmd<LWCommandSpawnCharacter>(monster);
}

void LWSceneEnityLoader::LoadChests() {
    std::vector<int> ids = LandWarriorData::getInstance().chestIds;
    if (ids.empty()) ids = StrUtils::SplitStringToInt(SDMazeSceneStage::row(map.mapId).chest_set);
    for (const int id : ids) loadChest(id, _E_LW_CHARACTER_TYPE::chest);
}

// The place is settled and its cell blocked here, before the chest exists. The caller gets the
// position because the entity cannot be asked for it until the command has run.
Point LWSceneEnityLoader::loadChest(int chestId, _E_LW_CHARACTER_TYPE type) {
    LWInterElementData chest;
    chest.teId = chestId;
    chest.eleType = type;
    chest.position = map.GetAllRndPos(true);
    maze().AppendCmd<LWCommandSpawnInterElement>(chest);
    return chest.position;
}

void LWSceneEnityLoader::LoadTreasures() {
    // This must be set before the rules below run, since aroundTreasure measures from it.
    treasurePosition =
        loadChest(SDMazeSceneStage::row(map.mapId).treasure_chest_id, _E_LW_CHARACTER_TYPE::treasure);
    LoadTreauseNpcs();
}

void LWSceneEnityLoader::LoadNpcsAndTraps() {
    for (const int id : StrUtils::SplitStringToInt(SDMazeSceneStage::row(map.mapId).npc_rules)) {
        switch (RuleFocus(Rule::row(id).focus_type)) {
            case RuleFocus::trap:
            case RuleFocus::monster:
            // Their anchors are looked up among living entities, and at this point those are at
            // best queued commands.
            case RuleFocus::chest: waitingRuleIds.push_back(id); break;
            case RuleFocus::treasure: treasureRuleIds.push_back(id); break;
            // Rules for anywhere, a room, the start or the hero need no other entity and are
            // placed at once.
            default: loadByRule(id);
        }
    }
}

void LWSceneEnityLoader::LoadWaitNpcs() {
    for (const int id : waitingRuleIds) loadByRule(id);
}

void LWSceneEnityLoader::LoadTreauseNpcs() {
    for (const int id : treasureRuleIds) loadByRule(id);
}

void LWSceneEnityLoader::loadByRule(int ruleId) {
    // Ids of 0 or less and ids without a rule are passed over.
    if (const Rule* rule = ruleId > 0 ? Rule::GetElementByIntId(ruleId) : nullptr)
        LoadNpcByRuleIDAndPos(*rule, GenerateNpcRulePos(*rule));
}

void LWSceneEnityLoader::LoadNpcByRuleIDAndPos(const Rule& rule, Point position) {
    constexpr int TALKER = 1, BYSTANDER = 2;
    const SDMazeSceneElement* row = SDMazeSceneElement::GetElementByIntId(rule.npcid);
    if (!row) return;
    // These two types become characters with a name and a figure; whatever else the row says
    // becomes a trap, which reads its radius and triggers from the same row when it is created.
    if (row->type == TALKER || row->type == BYSTANDER) {
        LWCharacterData npc;
        npc.charType = _E_LW_CHARACTER_TYPE::npc;
        npc.charName = Localization::GetLocalDict(row->name);
        npc.sdDataId = rule.npcid;
        npc.spineResId = row->spine_res;
        npc.viewRadius = row->radius;
        npc.position = position;
        return maze().AppendCmd<LWCommandSpawnCharacter>(npc);
    }
    LWInterElementData trap;
    trap.teId = rule.npcid;
    trap.eleType = _E_LW_CHARACTER_TYPE::trap;
    trap.position = position;
    maze().AppendCmd<LWCommandSpawnInterElement>(trap);
}

// When no attempt meets the floor, the last one stands.
Point LWSceneEnityLoader::GenerateNpcRulePos(const Rule& rule) {
    constexpr int ATTEMPTS = 10;
    Point position = focusOf(rule);
    // Ten attempts in all, counting the first. Around the hero or the treasure each attempt
    // already makes up to twelve draws of its own, so 120 points may be tried. A room's centre is
    // the same each time, so repeating does not help there.
    for (int attempt = 1; attempt < ATTEMPTS && !map.isFloorAt(position); ++attempt) position = focusOf(rule);
    map.SetBlkMap(LWMapData::GetWallIndex(position));
    return position;
}

Point LWSceneEnityLoader::focusOf(const Rule& rule) {
    // Without its anchor the rule falls back to the origin, with no offset added.
    const auto beside = [&](std::optional<Point> anchor) {
        return anchor ? *anchor + GetRndOffset(rule) : Point{};
    };
    switch (RuleFocus(rule.focus_type)) {
        case RuleFocus::anywhere: return GenerateRndPos(_E_LW_POS_RND_TYPE::anywhere, rule);
        case RuleFocus::room: return map.GetRoomCenterPos(rule.focus_id);
        case RuleFocus::start:
        // Both measure from where the hero started, not from where he is now.
        case RuleFocus::hero: return GenerateRndPos(_E_LW_POS_RND_TYPE::aroundHero, rule);
        case RuleFocus::treasure: return GenerateRndPos(_E_LW_POS_RND_TYPE::aroundTreasure, rule);
        case RuleFocus::trap:
            return beside(GetElementsByElementsId(rule.focus_id, _E_LW_CHARACTER_TYPE::trap));
        case RuleFocus::monster: return beside(GetMonsterByWaveId(rule.focus_id));
        case RuleFocus::chest:
            return beside(GetElementsByElementsId(rule.focus_id, _E_LW_CHARACTER_TYPE::chest));
    }
    return {};
}

// Not every kind checks for floor: a door, a point near a room's centre and the last of the draws
// around an anchor may lie on a wall. GenerateNpcRulePos tests the result again for that reason.
Point LWSceneEnityLoader::GenerateRndPos(_E_LW_POS_RND_TYPE kind, const Rule& rule) {
    switch (kind) {
        case _E_LW_POS_RND_TYPE::door:
            if (map.doors.empty()) return {};
            return map.doors[RndHelper::getRandomInt(0, int(map.doors.size()) - 1)].GetDoorPos();
        case _E_LW_POS_RND_TYPE::inRoom: return map.GetRoomRndPos(randomRoomId());
        case _E_LW_POS_RND_TYPE::nearRoomCentre: {
            const Point centre = map.GetRoomCenterPos(randomRoomId());
            const float away = float(RndHelper::getRandomInt(100, 200));
            // The same distance goes on both axes, so the point lies on a diagonal, up and right
            // or down and left. With 100 it is about 141 units from the centre.
            return centre + Point{away, away} * (RndHelper::getRandomInt(0, 1) ? 1 : -1);
        }
        case _E_LW_POS_RND_TYPE::anywhere: return map.GetAllRndPos(true);
        case _E_LW_POS_RND_TYPE::aroundHero: return drawAround(heroStart, rule);
        case _E_LW_POS_RND_TYPE::aroundTreasure: return drawAround(treasurePosition, rule);
    }
    return {};
}

Point LWSceneEnityLoader::drawAround(Point anchor, const Rule& rule) {
    constexpr int DRAWS = 12;
    Point position = anchor + GetRndOffset(rule);
    for (int draw = 1; draw < DRAWS && !map.isFloorAt(position); ++draw)
        position = anchor + GetRndOffset(rule);
    // Blocks the cell even when twelve draws found no floor, since the last point is returned all
    // the same.
    map.SetBlkMap(LWMapData::GetWallIndex(position));
    return position;
}

int LWSceneEnityLoader::randomRoomId() const {
    if (map.rooms.empty()) return 0;
    // Steps through the rooms by position because their ids come from the map file and may have
    // gaps.
    return std::next(map.rooms.begin(), RndHelper::getRandomInt(0, int(map.rooms.size()) - 1))->first;
}

Point LWSceneEnityLoader::GetRndOffset(const Rule& rule) {
    const auto radius = float(RndHelper::getRandomInt(rule.radius_from, rule.radius_to));
    const float angle = float(RndHelper::getRandomInt(0, 360)) * RADIANS_PER_DEGREE;
    // The angle counts from the y axis: a radius of 100 at 90 degrees gives (100, 0). The radius
    // is drawn evenly, so points are denser towards the inner edge of the ring.
    return Point{std::sin(angle), std::cos(angle)} * radius;
}
