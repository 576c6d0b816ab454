/*
 * Turns the server's account of a battle into a show over the maze. A fight event sends the
 * request; the reply fills the roles, then the blows that point to them, and the stage is set
 * above the fog. Ticks play the blows one after another, or a skip enters their results at once,
 * and both ways end in the same finish. That finish settles the outcome and clears the stage,
 * while `unsettled` stays set until `FinishRound`.
 */
#include "game/maze/round_runner.h"

#include "core/doors/maze_battle.h"
#include "data/models/hero.h"
#include "data/models/land_warrior.h"
#include "data/picture_paths.h"
#include "data/static/localization.h"
#include "data/static/records/characters.h"
#include "data/static/records/maze.h"
#include "data/static/records/presentation.h"
#include "data/sums.h"
#include "engine/core/log.h"
#include "game/maze/events.h"
#include "game/maze/scene_mgr.h"
#include "net/requests/maze.h"
#include "ui/common/characters/character_helper.h"
#include "ui/framework/window_manager.h"
#include "wire/maze.h"

namespace {

constexpr int PLAYERS_POSITION = 0, CAPTAIN_MEMBER = 1;
// The arena covers the fog and the maze beneath it, and the fighters stand in front of the arena.
constexpr int ARENA_Z = LWMapRender::FOG_Z + 1, FIGHTER_Z = LWMapRender::FOG_Z + 3;

void nameRole(LWRoundRole& role) {
    if (!role.isHero) {
        const SDMazeSceneMonster& monster = SDMazeSceneMonster::row(role.protoId);
        role.roleName = Localization::GetLocalDict(monster.monster_name);
        role.roundHeadPic = SDCharacter::row(monster.monster_character_id).character_round_head;
    } else if (role.positionId == PLAYERS_POSITION) {
        role.roleName = hero().heroName;
        role.roundHeadPic = getPlayerIconPath(hero().icon);
    } else {
        role.roleName = getCompanionName(role.protoId, role.memberType == CAPTAIN_MEMBER);
        role.roundHeadPic = getCompanionIconPath(role.protoId, role.memberType == CAPTAIN_MEMBER);
    }
}

// The player's look comes from the hero in the maze, a companion's or captain's from its own id.
LWCharacterData fighterOf(const LWRoundRole& role, const LWCharacterData& hero) {
    LWCharacterData fighter;
    fighter.charType = role.isHero ? _E_LW_CHARACTER_TYPE::hero : _E_LW_CHARACTER_TYPE::monster;
    fighter.initDir = {role.isHero ? 1.f : -1.f, 0};
    fighter.moveSpeed = 200;
    fighter.zOrder = FIGHTER_Z;
    // The stage lies over whatever part of the maze is on screen, so its walls must not stop a
    // fighter.
    fighter.isRoadRover = true;
    fighter.isAttackable = fighter.vanishesWhenDead = fighter.isAutoVisible = false;

    if (!role.isHero) {
        fighter.spineResId = SDMazeSceneMonster::row(role.protoId).monster_character_id;
    } else if (role.positionId == PLAYERS_POSITION) {
        fighter.spineResId = hero.spineResId;
    } else {
        fighter.spineResId = role.protoId;
        fighter.oldSpineType = role.memberType == CAPTAIN_MEMBER ? SpineType::captain : SpineType::companion;
        if (const SDSpineRes* model =
                NRCharacterHelper::FetchCompanionsSpineInfo(role.protoId, role.memberType))
            fighter.sdSpineModelResId = model->ID;
    }
    return fighter;
}

// Looked up by id each time, as the monster may be gone by then; callers check for null.
LWEntityCharacter* combatMonster() {
    return as<LWEntityCharacter>(maze().GetEntityByInsID(maze().combatMonsterInsID));
}

}  // namespace

void LWRoundRunner::InitRunner() {
    running = unsettled = false;
    roles.clear();
    frames.clear();
    NREventManager::RegEvent1(EVT_MAZE_FIGHTING, RequestLWBattleRound, this);
}

void LWRoundRunner::RequestLWBattleRound(int waveId) {
    request::SendLWBattleRound(waveId);
}

void LWRoundRunner::ParseBattleRoundData(const wire::MazeBattleResult& reply) {
    constexpr int BY_THE_TEAM = 1;
    // A reply that comes during a battle is dropped, as it would add to roles and blows in use.
    if (running || !maze().GetHero()) return;
    // With nothing to play, the two who were faded out and held must be let go, or they would stay
    // so.
    if (reply.failed || reply.n_data == 0) return callOff();

    // Both sides come before the first blow, because the frames keep pointers to the roles.
    ParseUsers(reply.members, reply.n_members, true);
    ParseUsers(reply.monsters, reply.n_monsters, false);
    for (const wire::MazeBattleRoundData& blow : wire::list(reply.data, reply.n_data)) {
        logLine(
            "id:%d->pos:%d->actionTarget:%d->damageHP:%d->->targetHP:%d->monsterID:%d->selfHP:%d->maxHp:%d",
            int(frames.size()), blow.position, blow.action_target, blow.deal_damage, blow.target_left_hp,
            blow.proto_id, blow.self_hp, blow.self_max_hp);
        const bool isHero = blow.type == BY_THE_TEAM;
        // The target is sought on the other side from the attacker. A place nobody holds gives
        // null, and that frame completes on its first tick.
        frames.emplace_back(GetRoleByPosID(blow.position, isHero),
            GetRoleByPosID(blow.action_target, !isHero), blow.target_left_hp);
    }
    logLine("finish.");
    StartRound();
}

void LWRoundRunner::ParseUsers(wire::MazeBattleData** entries, size_t count, bool isHero) {
    for (const wire::MazeBattleData& entry : wire::list(entries, count)) {
        // Of several entries for one place on a side the first counts.
        if (GetRoleByPosID(entry.position, isHero)) continue;
        roles.push_back({entry.position, isHero, entry.proto_id, entry.type, entry.hp, entry.max_hp, "", ""});
        nameRole(roles.back());
    }
}

// Undoes what the fight state did to both. A monster that is no longer busy goes back to patrol
// and spares the hero until he has been out of its sight.
void LWRoundRunner::callOff() {
    for (LWEntityCharacter* held : {maze().GetHero(), combatMonster()}) {
        if (!held || held->state() == E_CHARACTER_STATE::dead) continue;
        held->SetCharacterOpacity(255);
        held->DoForceIdle();
    }
}

void LWRoundRunner::StartRound() {
    currentFrame = 0;
    endTimer = 0;
    running = unsettled = true;
    SpawnRoundEntity();
    NREventManager::PushEvent(EVT_MAZE_ROUND_START);
    UIManager::PushUI(_UI_LANDWRRIROR_ROUND_HUD);
}

void LWRoundRunner::SpawnRoundEntity() {
    LWInterElementData arena;
    arena.eleType = _E_LW_CHARACTER_TYPE::arena;
    arena.sprPath = "landwarrior/fight_bg/fight_bg_1.jpg";
    arena.spr2Path = "landwarrior/fight_bg/fight_bg_0.png";
    arena.zOrder = ARENA_Z;
    arena.position = maze().GetScreenPosToMap(DESIGN_SIZE.centre());
    // The id is made with the record, so it can be kept before the arena exists.
    backgroundId = arena.aid;
    maze().AppendCmd<LWCommandSpawnInterElement>(arena);
    SpawnRoundRoles(true);
    SpawnRoundRoles(false);
    maze().ExecCmds();  // now: a battle that ends within a pause must find them, to take them away
}

void LWRoundRunner::SpawnRoundRoles(bool isHero) {
    constexpr float FROM_THE_MIDDLE = 160;
    const std::vector<LWRoundRole*> side = FetchRoundRole(isHero);
    for (int index = 0; index < std::ssize(side); ++index) {
        LWRoundRole& role = *side[index];
        // Team slots count from 1 and positions from 0, so position 0 looks for slot 1. A role
        // left out keeps its place in the column empty and has no character, so its blows show
        // nothing but still count.
        if (isHero && !LandWarriorData::getInstance().team.contains(limitedSum(role.positionId, 1))) continue;
        LWCharacterData fighter = fighterOf(role, maze().GetHero()->getCharData());
        // Two on a side stand about 95 units above and below the middle: 284 - 568 / 3, and the
        // same downwards.
        const Point place = {
            isHero ? -FROM_THE_MIDDLE : FROM_THE_MIDDLE, placeInColumn(index, int(side.size()))};
        fighter.position = maze().GetScreenPosToMap(DESIGN_SIZE.centre() + place);
        role.charInsId = fighter.aid;
        maze().AppendCmd<LWCommandSpawnCharacter>(fighter);
    }
}

void LWRoundRunner::TickRoundRunner(float frameTime) {
    constexpr float LAST_LOOK_SECONDS = 1;
    if (!running) return;
    // After the last blow the stage stays for a little over a second. A finished frame is passed
    // over on the tick after its end, so the next blow starts one tick later still.
    if (currentFrame == frames.size()) {
        if ((endTimer += frameTime) > LAST_LOOK_SECONDS) PreFinishRound();
    } else if (frames[currentFrame].isCompleted()) {
        ++currentFrame;
    } else {
        frames[currentFrame].StepTick();
    }
}

void LWRoundRunner::SkipRound() {
    // Includes the blow that is being played; the hp end up as if all had been watched.
    for (; currentFrame < frames.size(); ++currentFrame) frames[currentFrame].SkipTick();
    PreFinishRound();
}

void LWRoundRunner::PreFinishRound() {
    // A skip during the last look, or a second skip, ends here, so the outcome is announced once.
    if (!std::exchange(running, false)) return;
    const bool isWon = !GetRoundHeroRoles().empty();
    // The outcome is read before this line, so lifting a fallen player to 1 hp cannot turn a
    // defeat into a win.
    if (LWRoundRole* player = GetRoleByPosID(PLAYERS_POSITION, true)) player->hp = std::max(player->hp, 1);

    LWEntityCharacter *hero = maze().GetHero(), *monster = combatMonster();
    for (LWEntityCharacter* held : {hero, monster})
        if (held) held->SetCharacterOpacity(255);
    NREventManager::PushEvent(isWon ? EVT_MAZE_BATTLE_WON : EVT_MAZE_BATTLE_LOST);
    if (hero) isWon ? hero->DoStopWalk() : hero->DoDead();
    if (monster && isWon) {
        // Hidden before it dies, so that its death is not seen in the maze. After a defeat the
        // monster is merely made visible again.
        monster->setVisible(false);
        monster->DoDead();
    }
    // Last, so that a handler run straight from the event above still finds the roles.
    clearStage();
}

void LWRoundRunner::clearStage() {
    maze().RemoveEntity(maze().GetEntityByInsID(backgroundId));
    for (const LWRoundRole& role : roles) maze().RemoveEntity(maze().GetEntityByInsID(role.charInsId));
    // The frames go before the roles they point to.
    frames.clear();
    roles.clear();
}

// Until this call `unsettled` outlasts the show. Unlike `callOff`, it makes no exception for a
// dead hero.
void LWRoundRunner::FinishRound() {
    unsettled = false;
    if (LWEntityCharacter* hero = maze().GetHero()) hero->DoForceIdle();
}

// Only those with hp left. The pointers hold until the roles are next changed or cleared.
std::vector<LWRoundRole*> LWRoundRunner::FetchRoundRole(bool isHero) {
    std::vector<LWRoundRole*> living;
    for (LWRoundRole& role : roles)
        if (role.isHero == isHero && role.hp > 0) living.push_back(&role);
    return living;
}

// Both sides use the same position numbers, so the side is part of the key.
LWRoundRole* LWRoundRunner::GetRoleByPosID(int position, bool isHero) {
    for (LWRoundRole& role : roles)
        if (role.positionId == position && role.isHero == isHero) return &role;
    return nullptr;
}

// Counts the fallen too, unlike `FetchRoundRole`.
int LWRoundRunner::GetTeamCnt(bool isHero) const {
    return int(std::ranges::count(roles, isHero, &LWRoundRole::isHero));
}
