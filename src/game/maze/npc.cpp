/*
 * Watches for the hero and lets one visit at a time take hold of him through his busy mark. A
 * visit uses up a trigger and may start a cut-scene; story events then become maze commands. The
 * hero is released when he is far off and no cut-scene is playing, and an NPC without triggers
 * left is removed at that point.
 */
#include "game/maze/npc.h"

#include "core/doors/story.h"
#include "core/doors/story_dialogues.h"
#include "data/static/records/maze.h"
#include "data/sums.h"
#include "engine/ui/theme.h"
#include "game/maze/scene_mgr.h"

void LWEntityNpc::OnCreateEnity() {
    LWEntityCharacter::OnCreateEnity();
    AddHeadTitle(theme::GREEN);
    remainingTriggers = triggersOf(SDMazeSceneElement::row(record.sdDataId).trigger_type);
    NREventManager::RegEvent1(
        EVT_DRAMA_SPAWN_BUFF, std::bind_front(&LWEntityNpc::OnNpcDramaBuffEvent, this), this);
    NREventManager::RegEvent1(
        EVT_DRAMA_OPTION_CHOSEN, std::bind_front(&LWEntityNpc::OnNpcOptionSelect, this), this);
    NREventManager::RegEvent0(
        EVT_DRAMA_COMPLETED, [this] { talking = false; }, this);
}

void LWEntityNpc::OnDestroyEnity() {
    LWEntityCharacter::OnDestroyEnity();
    // The handlers go first, so nothing raised by breaking off the cut-scene can reach an object
    // on its way out.
    NREventManager::UnRegEventByRefObj(this);
    if (talking) doors::breakOffDrama(SDMazeSceneElement::row(record.sdDataId).dram_id);
    letHeroGo();
}

void LWEntityNpc::OnTickEntity(float frameTime) {
    LWEntityCharacter::OnTickEntity(frameTime);
    const HeroWatch::Sight sight = watch.tick(*this, record.viewRadius);
    if (headTitle && sight != HeroWatch::Sight::none) headTitle->setVisible(sight == HeroWatch::Sight::near);
    if (sight == HeroWatch::Sight::far && !talking) letHeroGo();
    if (sight != HeroWatch::Sight::near || engaged) return;
    // The exchange claims the mark and tells whether it was free. If somebody else had him, it
    // stays set and this one tries again on a later look.
    engaged = !std::exchange(maze().GetHero()->getCharData().busyState, true);
    if (engaged) DoNpcEvent();
}

void LWEntityNpc::DoNpcEvent() {
    constexpr int TELLS_A_STORY = 1, IN_A_MAZE = 0;
    const SDMazeSceneElement& row = SDMazeSceneElement::row(record.sdDataId);
    // The trigger is spent even if no story follows; `talking` is then false and distance alone
    // ends the visit.
    --remainingTriggers;
    talking = row.type == TELLS_A_STORY && doors::playDramaWithWords(row.dram_id, IN_A_MAZE, {});
    if (talking) maze().GetHero()->DoStopWalk();  // also while the finger still steers him
}

void LWEntityNpc::letHeroGo() {
    // Only the holder may clear the mark, and only once. With a single trigger the count is 0 by
    // now, so the NPC leaves here.
    if (!std::exchange(engaged, false)) return;
    if (LWEntityCharacter* hero = maze().GetHero()) hero->getCharData().busyState = false;
    if (remainingTriggers <= 0) RemoveMe();
}

void LWEntityNpc::OnNpcOptionSelect(int index) {
    // Every NPC listens, but only the one engaged answers. Choices count from 1 in the command, so
    // index 0 is sent as 1.
    if (engaged) maze().AppendCmd<LWCommandNpcEventHandle>(record.sdDataId, limitedSum(index, 1));
}

void LWEntityNpc::OnNpcDramaBuffEvent(int buffId) {
    if (engaged) maze().AppendCmd<LWCommandSpawnInGameBuff>(buffId);
}
