/*
 * Copies the party's figures into the HUD's widgets. The constructor fills them all once;
 * afterwards an event makes its handler read the party again, while the treasure and the chest
 * count are refreshed by direct calls. Some updates do more than show: the leader's hit points
 * also go to the hero's entity, too heavy a bag brings a notice, and running out of supplies ends
 * the expedition.
 */
#include "ui/screens/maze/hud/status.h"

#include "data/models/hero.h"
#include "data/models/land_warrior.h"
#include "data/static/records/maze.h"
#include "game/maze/scene_mgr.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/screens/maze/endings.h"
#include "ui/screens/maze/windows.h"

static constexpr int FIRST_MEMBER_SLOT = LandWarriorData::LEADER_SLOT + 1;

std::string mazeStageName() {
    const SDMazeSceneStage* stage = SDMazeSceneStage::GetElementByIntId(party().stageId);
    // A stage without a record is named by its number, as in "Map Name:7".
    return stage ? ui::phrase(stage->stage_name) : "Map Name:" + std::to_string(party().stageId);
}

MazeStatus::MazeStatus(IUIBase& hud) : MazeHudPart(hud) {
    use(events);
    ui::setPortrait(view(), "image_player/image_3", hero().icon);
    ui::setText(view(), "text_mapname", mazeStageName());
    // Written directly and not through UpdateSupplyCnt, which would end the expedition if the
    // count were below 1.
    ui::setNumber(view(), "text_supply_num", party().supplyCount);
    ui::LayoutFormat(view(), {"text_supply", "text_supply_num"}, 0);

    UpdateMainHp();
    for (int slot = FIRST_MEMBER_SLOT; slot <= LandWarriorData::LAST_SLOT; ++slot) UpdateMemberHp(slot);
    UpdatePackageSize();
    UpdateFindTreasure();
    UpdateSecretCnt();
}

Widget* MazeStatus::panelOf(int slot) const {
    if (slot < FIRST_MEMBER_SLOT || slot > LandWarriorData::LAST_SLOT) return nullptr;
    // Slot 2 is the first panel and slot 4 the last; the check above keeps the index within the
    // array.
    return ui::find(view(), MAZE_MEMBER_PANELS[slot - FIRST_MEMBER_SLOT]);
}

void MazeStatus::UpdateMemberHp(int slot) {
    Widget* panel = panelOf(slot);
    ui::show(panel, "", party().team.contains(slot));
    // An empty slot's panel has just been hidden, and there is no member to read below.
    if (!party().team.contains(slot)) return;
    const MemberData& member = *party().team.at(slot);
    ui::setIcon(panel, "image_3", getCompanionIconPath(member.protoId, member.isCaptain));
    ui::setLook(panel, "image_3", member.hp < 1 ? Look::grey : Look::normal);
    ui::setProgress(panel, "progressbar_durable", member.hp, member.maxHp);
}

void MazeStatus::UpdateMainHp() {
    // The maximum shown is never below the current value: 120 of 100 appears as 120 of 120, and
    // the bar does not overrun.
    const int hp = party().teamHp, most = std::max(party().teamMaxHp, hp);
    if (LWEntityCharacter* hero = maze().GetHero()) hero->getCharData().charHP = hp;
    ui::setFraction(view(), "text_left_num", hp, most);
    ui::setProgress(view(), "image_life_bg/progressbar_durable", hp, most);
}

void MazeStatus::UpdatePackageSize() {
    ui::setFraction(view(), "image_bag_bg/label_ship_sailor_num_1", party().bagLoad, party().bagCapacity);
    ui::setProgress(view(), "progressbar_sailor", party().bagLoad, party().bagCapacity);
    // Exactly full is still allowed. The constructor comes through here too, so entering with too
    // heavy a bag brings the notice at once.
    if (party().bagLoad > party().bagCapacity) UIManager::PushUI(_UI_LW_OVERWEIGHT);
}

// Any chest sets the flag, but this is called for the treasure alone.
void MazeStatus::UpdateFindTreasure() {
    // The flag counts as 0 or 1, which gives 0 of 1 or 1 of 1.
    ui::setFraction(view(), "text_tmap_num", party().chestJustOpened, 1);
}

void MazeStatus::UpdateSecretCnt() {
    ui::setFraction(view(), "text_mimi_num", party().chestsOpened, party().chestTotal);
}

void MazeStatus::UpdateSupplyCnt() {
    ui::setNumber(view(), "text_supply_num", party().supplyCount);
    if (party().supplyCount < 1) endExpedition(ExpeditionEnd::starved);
}

const EventTable<MazeStatus> MazeStatus::events = {
    {EVT_MAZE_MAIN_HP_CHANGED, &MazeStatus::UpdateMainHp},
    {EVT_MAZE_MEMBER_HP_CHANGED, &MazeStatus::UpdateMemberHp},
    {EVT_MAZE_BAG_SIZE_CHANGED, &MazeStatus::UpdatePackageSize},
    {EVT_MAZE_SUPPLY_CHANGED, &MazeStatus::UpdateSupplyCnt},
};
