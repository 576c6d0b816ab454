/*
 * Builds the texts, colours and reward figures for a side task from the static tables, the task
 * and the server's record of it. The paragraphs for goal, story and hints all pass through one
 * helper, which sets a stressed heading before the body and wraps both in mark-up. That helper
 * takes its body as finished mark-up, so names from the tables must be escaped before they go in,
 * either by stressed or directly.
 */
#include "ui/common/story/side_task_texts.h"

#include <algorithm>

#include "data/legacy/shop_data.h"
#include "engine/text/markup.h"
#include "ui/framework/clocks.h"
#include "ui/framework/numbers.h"
#include "ui/framework/rich_wrap.h"
#include "ui/framework/widgets.h"
#include "wire/shared.h"

namespace {

enum GoalInk { PLAIN = 1, STRESSED = 2, DONE = 3, LATE = 4 };  // of TEXT_COLOR_CODES

// The body is not escaped here. The heading keeps its own ink because its font tag lies inside the
// one for the whole paragraph.
std::string paragraph(const char* headingKey, const std::string& richText, GoalInk ink) {
    const std::string heading = stressed(ui::phrase(headingKey));
    return ui::wrapRichText(ui::wrapRichText(heading + richText, ui::RichTag::font, ink), ui::RichTag::html);
}

// A task may ask for a fight and for goods.
std::string goal(const SideTask& task, const wire::TaskDefine* held) {
    const TaskStage stage = stageOf(held);
    if (stage == TaskStage::tooLate) return ui::phrase("TIP_PUP_FINISH_TASK_OUT_TIME");
    // held is read without a check, which relies on stageOf giving finished only for a task that
    // has a record.
    if (stage == TaskStage::finished)
        return ui::fill(ui::phrase("TIP_PUP_FINISH_TASK"),
            {{"[city]", stressed(tables().m_cities[held->completeCityId].name)}});

    const SideTaskTarget target = SideTaskTarget::of(task.coreId, task.npcIndex);
    // With a record that counts 3 where 10 are wanted, this shows the fraction of 3 and 10;
    // without a record it shows just the 10. A task with both a fight and goods uses the one
    // completeAmount for both sentences.
    const auto amount = [held](int wanted) {
        return stressed(held ? ui::fraction(held->completeAmount, wanted) : ui::numSegment(wanted));
    };
    std::string text;
    if (target.isFight)
        text += ui::fill(ui::phrase("TIP_PUP_FINISH_NPC"),
            {{"[num]", amount(target.fleets)}, {"[npc]", stressed(tables().m_battleNpc[target.npcId].name)},
                {"[zone]", stressed(tables().m_zoneName[target.zoneId].name)},
                {"[city]", stressed(tables().m_cities[task.targetCity].name)}});
    if (target.isDelivery)
        text += ui::fill(ui::phrase("TIP_PUP_FINISH_GOODS"),
            {{"[num]", amount(target.goodsAmount)},
                {"[good]", stressed(tables().m_goods[target.goodsId].name)},
                {"[city]", stressed(tables().m_cities[task.targetCity].name)}});
    return text;
}

}  // namespace

// The extra item takes the first slot that is free.
TaskRewards rewardsOf(const SideTask& task) {
    const SIDECORETASKINFO& row = tables().m_sideTaskNumbers[task.coreId];
    // One field carries either of two currencies, and inPlaceOfGolds says which. Gold 20 with a
    // bonus of 5 gives 25 premium; gold 0 without a bonus and 3 sailor coins gives 3 sailor coins.
    // Where there is gold, the row's sailor coins are not passed on.
    const int64_t golds = int64_t(row.gold) + (task.hasBonus ? row.bonus : 0);
    TaskRewards rewards = {.coins = row.coin,
        .golds = golds > 0 ? golds : row.sailor_coins,
        .exp = row.exp,
        .fame = row.reputation,
        .forceId = row.force_id,
        .forceAffect = row.force_affect,
        .inPlaceOfGolds = golds > 0 ? CurrencyItem::premium : CurrencyItem::sailorCoins,
        .items = {{{ThingKind(row.item_type), row.item_id, row.amount},
            {ThingKind(row.extra_item_type), row.extra_item_id, row.extra_amount}}}};
    // An id of 0 marks a free slot. When both slots are taken the extra item is left out, and when
    // extraItem is itself 0 the slot still counts as empty.
    if (const auto free = std::ranges::find(rewards.items, 0, &ThingAmount::id); free != rewards.items.end())
        *free = {ThingKind::item, task.extraItem, 1};
    return rewards;
}

std::string stageText(TaskStage stage) {
    switch (stage) {
        case TaskStage::offered: return "";
        case TaskStage::underWay: return ui::phrase("TIP_PUP_TASK_CONTINUE");
        case TaskStage::finished: return ui::phrase("TIP_PUP_TASK_FINISH");
        // The late stage leaves the switch for the return below, which also gives a value outside
        // the enum a text.
        case TaskStage::tooLate: break;
    }
    return ui::phrase("TIP_PUP_TASK_TIEMOUT");
}

std::string doneText(int payingCity) {
    return ui::fill(ui::phrase("TIP_MAINCITY_DELIVER_GOODS_TASK_SUCCESS_CONTENT"),
        {{"[city]", tables().m_cities[payingCity].name}});
}

Colour colourOf(TaskStage stage) {
    if (stage == TaskStage::finished) return {46, 125, 50};
    return stage == TaskStage::tooLate ? Colour{205, 25, 25} : Colour{40, 25, 13};
}

std::string timeLeftText(int64_t seconds) {
    // Zero and negative times count as run out and get the text of the late stage.
    return seconds > 0 ? ui::clockText(seconds) : stageText(TaskStage::tooLate);
}

// Escaping comes before wrapping, so a name with mark-up characters is shown as written. Text that
// already holds tags must not be passed in, or its tags would be shown too.
std::string stressed(const std::string& text) {
    return ui::wrapRichText(markup::escape(text), ui::RichTag::font, STRESSED);
}

std::string taskParagraph(const char* headingKey, const std::string& richText) {
    return paragraph(headingKey, richText, PLAIN);
}

std::string goalOf(const SideTask& task, const wire::TaskDefine* held) {
    const TaskStage stage = stageOf(held);
    const GoalInk ink = stage == TaskStage::finished ? DONE : stage == TaskStage::tooLate ? LATE : PLAIN;
    return paragraph("IDS_TASK_TEXT_TARGET", goal(task, held), ink);
}

std::string storyOf(const SideTask& task) {
    const SideTaskTarget target = SideTaskTarget::of(task.coreId, task.npcIndex);
    // The key ends in the task's own number, so task 12 reads TIP_SIDETASK_STORY_12. The names are
    // escaped but not stressed, and so take the ink of the paragraph.
    const std::string key = "TIP_SIDETASK_STORY_" + std::to_string(task.taskId);
    return taskParagraph("IDS_TASK_TEXT_STORY",
        ui::fill(ui::phrase(key), {{"[npc]", markup::escape(tables().m_battleNpc[target.npcId].name)},
                                      {"[zone]", markup::escape(tables().m_zoneName[target.zoneId].name)},
                                      {"[city]", markup::escape(tables().m_cities[task.targetCity].name)},
                                      {"[goods]", markup::escape(tables().m_goods[target.goodsId].name)}}));
}

std::string hintsOf(const SideTask& task) {
    return taskParagraph(
        "IDS_TASK_TEXT_HINTS", ui::phrase("TIP_SIDETASK_HINTS_" + std::to_string(task.taskId)));
}
