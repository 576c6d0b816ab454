#include "ui/screens/tavern/task_detail.h"

#include "data/legacy/shop_data.h"
#include "data/legacy/side_task.h"
#include "data/static/localization.h"
#include "engine/text/markup.h"
#include "net/proto/wire.h"
#include "ui/common/details/good_info.h"
#include "ui/common/looks/difficulty_gauge.h"
#include "ui/framework/clocks.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/rich_wrap.h"
#include "ui/framework/thing_cells.h"

namespace tavern {

namespace {

enum Ink { PLAIN = 1, STRESSED = 2, DONE = 3, LATE = 4 };  // of TEXT_COLOR_CODES

constexpr Colour TIME_INK = {40, 25, 13}, TIME_DONE = {46, 125, 50}, TIME_LATE = {205, 25, 25};

std::string stressed(const std::string& text) {
    return ui::wrapRichText(markup::escape(text), ui::RichTag::font, STRESSED);
}

std::string paragraph(const char* headingKey, const std::string& richText, Ink ink = PLAIN) {
    const std::string heading = stressed(Localization::GetLocalDict(headingKey));
    return ui::wrapRichText(ui::wrapRichText(heading + richText, ui::RichTag::font, ink), ui::RichTag::html);
}

// What the texts of a task speak of.
struct Names {
    std::string npc, zone, goods, city;

    Names(const SideTaskTarget& target, int cityId)
        : npc(tables().m_battleNpc[target.npcId].name),
          zone(tables().m_zoneName[target.zoneId].name),
          goods(getGoodsName(target.goodsId)),
          city(tables().m_cities[cityId].name) {}
};

std::string goalOf(
    const SideTaskTarget& target, const Names& names, TaskStage stage, const wire::TaskDefine* held) {
    if (stage == TaskStage::tooLate) return ui::tip("TIP_PUP_FINISH_TASK_OUT_TIME");
    if (stage == TaskStage::finished)
        return ui::fill(ui::tip("TIP_PUP_FINISH_TASK"),
            {{"[city]", stressed(tables().m_cities[held->completeCityId].name)}});

    const auto amount = [&](int wanted) {
        return stressed(stage == TaskStage::offered ? ui::numSegment(wanted)
                                                    : ui::fraction(held->completeAmount, wanted));
    };
    std::string goal;
    if (target.isFight)
        goal += ui::fill(
            ui::tip("TIP_PUP_FINISH_NPC"), {{"[num]", amount(target.fleets)}, {"[npc]", stressed(names.npc)},
                                               {"[zone]", stressed(names.zone)}});
    if (target.isDelivery)
        goal += ui::fill(ui::tip("TIP_PUP_FINISH_GOODS"),
            {{"[num]", amount(target.goodsAmount)}, {"[good]", stressed(names.goods)},
                {"[city]", stressed(names.city)}});
    return goal;
}

std::string timeOf(const BoardTask& task, TaskStage stage, const Visit& visit) {
    if (stage == TaskStage::tooLate) return ui::tip("TIP_PUP_TASK_TIEMOUT");
    if (stage != TaskStage::offered) return ui::clockText(visit.board.held->surplusTime);
    const wire::GetBarInfoResult& skills = *visit.barInfo;
    const int minutes =
        visit.board.holds(task.taskId)
            ? timeLimitOf(task.coreId, 0, 0)
            : timeLimitOf(task.coreId, skills.skill_late_submission, skills.captain_skill_late_submission);
    return ui::formatHourMinuteSecond(minutes * ui::MINUTE);
}

void showTime(Widget* item, const std::string& time, TaskStage stage) {
    ui::setTip(item, "label_task_time",
        stage == TaskStage::offered ? "TIP_PUP_TIME_LIMIT" : "TIP_PUP_REMAINING_TIME");
    ui::setText(item, "label_task_time_num", time);
    ui::setColour(item, "label_task_time_num",
        stage == TaskStage::finished  ? TIME_DONE
        : stage == TaskStage::tooLate ? TIME_LATE
                                      : TIME_INK);
    ui::placeAfter(item, "label_task_time_num", "label_task_time");
}

void showRewards(Widget* item, const SIDECORETASKINFO& core, bool hasBonus) {
    constexpr int GOLD = 10000, SAILOR_COINS = 10001;
    const int64_t gold = int64_t(core.gold) + (hasBonus ? core.bonus : 0);
    ui::setMoney(item, "label_silver_num", core.coin);
    ui::setIcon(item, "image_n", getItemIconPath(gold > 0 ? GOLD : SAILOR_COINS, IMAGE_ICON_BIG));
    ui::setMoney(item, "label_n_num", gold > 0 ? gold : core.sailor_coins);
    ui::setNumber(item, "label_exp_num", core.exp);
    ui::setNumber(item, "label_r_num", core.reputation);
    ui::show(item, "panel_force_relation", core.force_id != 0);
    if (core.force_id != 0) ui::setFlag(item, "image_country", core.force_id);
    ui::setNumber(item, "label_force_relation_num", core.force_affect);
}

// Two slots. The extra item takes the first that is free.
void showRewardItems(UIBasicLayer& tavern, Widget* panel, const SIDECORETASKINFO& core, int extraItem) {
    ThingAmount slots[] = {{ThingKind(core.item_type), core.item_id, core.amount},
        {ThingKind(core.extra_item_type), core.extra_item_id, core.extra_amount}};
    if (auto* free = std::ranges::find(slots, 0, &ThingAmount::id); free != std::end(slots))
        *free = {ThingKind::item, extraItem, 1};

    ui::show(panel, "", slots[0].id != 0);
    int number = 0;
    for (const ThingAmount& thing : slots) {
        const std::string slot = std::to_string(++number), frame = "image_goods_bg" + slot;
        Widget* button = ui::find(panel, "button_items_" + slot);
        ui::show(panel, frame, thing.id != 0);
        ui::show(button, "", thing.id != 0);
        if (thing.id == 0) continue;
        ui::setIcon(button, "image_goods", getThingIconPath(thing.kind, thing.id));
        ui::setNumber(button, "label_num", thing.amount);
        ui::setOutline(button, "label_num", 4);
        ui::setBgButtonFormIdAndType(panel, frame, thing.id, thing.kind);
        ui::onTap(button, "", [&tavern, thing] { ui::openGoodInfo(tavern, thing.kind, thing.id); });
    }
}

}  // namespace

TaskStage stageOf(const BoardTask& task, const TaskBoard& board) {
    if (!task.isHeld || !board.held) return TaskStage::offered;
    if (board.held->surplusTime <= 0) return TaskStage::tooLate;
    return board.isHeldFinished() ? TaskStage::finished : TaskStage::underWay;
}

void showTaskInfo(UIBasicLayer& tavern, List* detail, const BoardTask& task, const Visit& visit) {
    constexpr float BELOW_PARAGRAPH = 36;
    if (!detail) return;
    const SIDECORETASKINFO& core = tables().m_sideTaskNumbers[task.coreId];
    const SideTaskTarget target = SideTaskTarget::of(task.coreId, task.npcIndex);
    const Names names(target, visit.board.getCityIdxFromTaskId(task.taskId));
    const TaskStage stage = stageOf(task, visit.board);
    const std::string id = std::to_string(task.taskId);

    Widget *header = detail->item(0), *facts = detail->item(1);
    ui::setDict(header, "label_task_name", "TIP_SIDETASK_TITLE_" + id);
    ui::setIcon(header, "image_quest_ship", getTaskType(tables().m_sideTasks[task.taskId].type));

    const Ink ink = stage == TaskStage::finished ? DONE : stage == TaskStage::tooLate ? LATE : PLAIN;
    ui::setText(facts, "label_task_content",
        paragraph("IDS_TASK_TEXT_TARGET", goalOf(target, names, stage, visit.board.held.get()), ink));
    showTime(facts, timeOf(task, stage, visit), stage);
    ui::showDifficulty(facts, visit.board.winChance(task));
    showRewards(facts, core, task.hasBonus);
    showRewardItems(tavern, ui::find(facts, "panel_equip"), core, task.extraItem);

    const std::string story = ui::fill(Localization::GetLocalDesc("TIP_SIDETASK_STORY_" + id),
        {{"[npc]", markup::escape(names.npc)}, {"[zone]", markup::escape(names.zone)},
            {"[city]", markup::escape(names.city)}, {"[goods]", markup::escape(names.goods)}});
    ui::setParagraph(detail->item(2), "", paragraph("IDS_TASK_TEXT_STORY", story), BELOW_PARAGRAPH);
    ui::setParagraph(detail->item(3), "",
        paragraph("IDS_TASK_TEXT_HINTS", Localization::GetLocalDict("TIP_SIDETASK_HINTS_" + id)),
        BELOW_PARAGRAPH);
    detail->jumpTo(Edge::top);
}

}  // namespace tavern
