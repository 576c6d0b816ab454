/*
 * Draws the page of builds, keeps their countdowns running between server replies, and sends the
 * requests to finish or cancel one. A fresh Queue enters through show, which resets
 * secondsSinceReply and starts a one-second clock; the time left on the page is the server's
 * figure less that counter. When a build runs out, the clock asks the server again, and the
 * replies to starting, finishing and cancelling do the same, so the list is never edited here.
 * Handlers that act on a build keep its id and look it up again, because show replaces the list.
 */
#include "ui/screens/shipyard/workshop/build_queue.h"

#include "data/global_config.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "net/requests/shipyard.h"
#include "ui/common/details/good_info.h"
#include "ui/common/dialogs/help_button.h"
#include "ui/common/looks/skill_icons.h"
#include "ui/common/money/gold_payment.h"
#include "ui/common/notices/costs.h"
#include "ui/framework/clocks.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/shipyard/page_parts.h"
#include "wire/shipyard.h"

namespace shipyard {

namespace {

constexpr const char* VIEW = "shipyard/navrelUI_shipyard_workshop_build.csb";
constexpr const char* DETAILS = "shipyard/navrelUI_shipyard_workshop_build_slot.csb";
constexpr const char* RESULT = "shipyard/navrelUI_shipyard_workshop_build_result.csb";
constexpr const char *ROWS = "listview_building", *CLOCK = "build times";
// Rows of the list that come before the first build. Filling and updating both count from here, so
// builds[0] is item 2.
constexpr int HEADINGS = 2;
constexpr ui::ThingCell CELL = {.icon = "image_ship", .frame = "button_ship_bg", .name = "label_ship_name"};

// Keys of phrases, not the texts themselves. The two constants below fill the fields by position,
// so moving a field here means moving its key in both.
struct Wording {
    const char *title, *heading, *empty, *emptyHint, *finish, *finished, *cancelTitle, *cancel;
};

constexpr Wording OF_SHIPS = {"TIP_DOCK_SHIP_BUILD_LIST", "TIP_SHIPYARD_BUILDING_SHIP_CONTENT",
    "TIP_DOCK_NOT_BUILDING_SHIP1", "TIP_DOCK_NOT_BUILDING_SHIP2", "TIP_DOCK_SHIP_SPEED_UP_CONTENT",
    "TIP_DOCK_FINSH_BUILD_SUCCESS", "TIP_DOCK_SHIP_SPEED_UP_CANCEL_TITLE",
    "TIP_DOCK_SHIP_SPEED_UP_CANCEL_CONTENT"};
constexpr Wording OF_EQUIPMENT = {"TIP_DOCK_EQUIP_BUILD_LIST", "TIP_SHIPYARD_BUILDING_EQUIP_CONTENT",
    "TIP_DOCK_NOT_BUILDING_EQUIP1", "TIP_DOCK_NOT_BUILDING_EQUIP2", "TIP_DOCK_EQUIP_SPEED_UP_CONTENT",
    "TIP_DOCK_FINSH_EQUIP_BUILD_SUCCESS", "TIP_DOCK_EQUIP_SPEED_UP_CANCEL_TITLE",
    "TIP_DOCK_EQUIP_SPEED_UP_CANCEL_CONTENT"};

const Wording& wordingOf(const Queue& queue) {
    return queue.kind == ThingKind::ship ? OF_SHIPS : OF_EQUIPMENT;
}

// What the build has used up.
void showBuildResult(UIBasicLayer& screen, const wire::BuildShipResult& result) {
    const std::pair<int, int> used[] = {{result.consumedItemId1, result.consumedCount1},
        {result.consumedItemId2, result.consumedCount2}, {result.consumedItemId3, result.consumedCount3},
        {result.consumedItemId4, result.consumedCount4}, {result.consumedItemId5, result.consumedCount5}};
    closeIfOpen(screen, RESULT);
    Widget* view = openDialog(screen, RESULT);
    List* list = ui::find<List>(view, "listview_result");
    for (const auto& [itemId, count] : used) {
        // A place that took nothing gets neither a row nor a divider, so two used materials give
        // two rows and two dividers before the cost.
        if (count <= 0) continue;
        Widget* row = ui::appendRow(list, ui::find(view, "panel_templates/panel_item_1"));
        ui::setIcon(row, "image_item", getItemIconPath(itemId));
        ui::setText(row, "label_items_name", getItemName(itemId));
        ui::setMoney(row, "label_num", count);
        ui::appendRow(list, ui::find(view, "panel_templates/image_div_1"));
    }
    ui::setMoney(ui::appendRow(list, ui::find(view, "panel_cost")), "label_cost_num", result.cost);
    ui::addListViewBar(view, "listview_result");
}

}  // namespace

const ButtonTable<BuildQueue> BuildQueue::buttons = {
    {"button_building", [](BuildQueue& page) { page.drawings.ask(page.queue.kind); }},
};

const ReplyTable<BuildQueue> BuildQueue::replies = {
    onDone<wire::BuildShipResult>(&BuildQueue::started, "TIP_DOCK_BUILD_SHIP_FAIL"),
    onDone<wire::FinishBuildingResult>(&BuildQueue::finished, "TIP_DOCK_FINSH_BUILD_FAIL"),
    onDone<wire::CancelBuildResult>(&BuildQueue::cancelled, "TIP_DOCK_CANCEL_BUILD_FAIL"),
};

BuildQueue::BuildQueue(UIBasicLayer& yard) : ScreenPart(yard) {
    use(buttons, replies);
}

void BuildQueue::ask(ThingKind kind, Asker asker) const {
    if (kind == ThingKind::ship)
        request::getBuildingShips(asker);
    else
        request::getBuildingEquipment(Drawings::OF_EQUIPMENT, 0, asker);
}

void BuildQueue::show(Queue fresh) {
    queue = std::move(fresh);
    secondsSinceReply = 0;
    const Wording& wording = wordingOf(queue);
    const int64_t count = std::ssize(queue.builds);
    Widget* page = screen.openView(VIEW);
    ui::setPhrase(page, "label_building_list", wording.title);
    ui::setPhrase(page, "label_building_list_0", wording.heading);
    ui::setPhrase(page, "label_no_build_1", wording.empty);
    ui::setPhrase(page, "label_no_build_2", wording.emptyHint);
    ui::show(page, ROWS, count > 0);
    ui::show(page, "panel_no", count == 0);
    ui::setFraction(page, "label_working_slot_num", count, queue.slots());
    // With slipway level 0 there are three slots, so the third build turns the button off. A Queue
    // of equipment carries no slipway level and stays at three.
    ui::setActive(page, "button_building", count != queue.slots());
    ui::offerHelp(screen, page, "button_doubt", "TIP_DOCK_SHIP_BUILDING_MARK_TITLE",
        "TIP_DOCK_SHIP_BUILDING_MARK_CONTENT");
    showSkill("image_skill_bg_1", Queue::SPEED_SKILL, queue.speedLevel);
    showSkill("image_skill_bg_2", Queue::SLIPWAY_SKILL, queue.slipwayLevel);

    ui::fillListBelow(page, ROWS, HEADINGS, queue.builds, [this](Widget* row, const Build& build) {
        showBuild(row, build);
        ui::onTap(row, "", [this, id = build.id] { showBuildItemDetails(id); });
    });
    ui::addListViewBar(page, ROWS);
    showTimes();
    // The old clock goes first, since two of them running together would make the times fall twice
    // as fast.
    screen.cancel(CLOCK);
    screen.every(CLOCK, 1, [this] { updateBySecond(); });
}

// The clock has to stop here: a tick asks the server without checking that the page is open, and
// show opens the view again for whatever Queue it is given.
void BuildQueue::hide() {
    screen.cancel(CLOCK);
    drawings.close();
    for (const char* file : {RESULT, DETAILS, VIEW}) closeIfOpen(screen, file);
}

Widget* BuildQueue::view() const {
    return screen.getViewRoot(VIEW);
}

// Below level 1 the icon is hidden and no skill is looked up. That is how the slipway icon
// disappears from the equipment page, whose slipwayLevel stays 0.
void BuildQueue::showSkill(const char* icon, int skillId, int level) {
    Widget* image = ui::find(view(), icon);
    ui::show(image, "", level >= 1);
    if (level < 1) return;
    ui::showSkill(image, heroSkill(skillId, level));
    ui::explainSkill(screen, image, heroSkill(skillId, level));
}

// In a row, or in the details.
void BuildQueue::showBuild(Widget* place, const Build& build) {
    ui::setThing(place, CELL, {queue.kind, build.productId});
    ui::setText(place, "label_city", tables().m_cities[build.cityId].name);
    ui::onTap(place, CELL.frame,
        [this, kind = queue.kind, id = build.productId] { ui::openGoodInfo(screen, kind, id); });
    ui::onTap(place, "button_repair_n", [this, id = build.id] { askToFinish(id); });
}

void BuildQueue::showTime(Widget* place, const Build& build) const {
    ui::setText(place, "label_time", ui::clockText(secondsLeft(build)));
    ui::shrinkToWidth(place, "label_time");
    ui::setPercent(place, "progressbar_building_time", build.percentDone(secondsSinceReply));
}

void BuildQueue::showTimes() {
    const List* rows = ui::find<List>(view(), ROWS);
    for (int i = 0; rows && i < std::ssize(queue.builds); ++i) {
        Widget* row = rows->item(HEADINGS + i);
        const Build& build = queue.builds[i];
        ui::show(row, {"panel_build_time", "button_repair_n"}, isUnderWay(build));
        ui::show(row, "panel_build_wait", !isUnderWay(build));
        ui::setTouchable(row, "", isUnderWay(build));
        if (isUnderWay(build)) showTime(row, build);
    }
    // What has run out can be neither hurried nor cancelled.
    if (const Build* build = queue.find(detailedId); build && isUnderWay(*build))
        showTime(screen.getViewRoot(DETAILS), *build);
    else
        closeIfOpen(screen, DETAILS);
}

// A build that ends makes room for the next.
void BuildQueue::updateBySecond() {
    ++secondsSinceReply;
    showTimes();
    // The server's figure is compared with the counter for equality, so a build sets off one
    // request, on the tick at which it reaches zero, and not another each second after. With 40
    // and 90 seconds left, the 40th tick asks, and showing the answer starts the count afresh.
    if (std::ranges::count(queue.builds, secondsSinceReply, &Build::secondsLeft) > 0)
        ask(queue.kind, withoutLoading(&screen));
}

void BuildQueue::showBuildItemDetails(int id) {
    const Build* build = queue.find(id);
    if (!build) return;
    // Storing the id lets showTimes keep the dialog's time running on later ticks, and close the
    // dialog when the build runs out or leaves the queue.
    detailedId = id;
    Widget* details = openDialog(screen, DETAILS);
    showBuild(details, *build);
    showTime(details, *build);
    ui::onTap(details, "button_cancel_buiding", [this, id] { askToCancel(id); });
    ui::offerHelp(screen, details, "button_info", "TIP_DOCK_SPEEDUP_BUILDING_MARK_TITLE",
        "TIP_DOCK_SPEEDUP_BUILDING_MARK_CONTENT");
}

void BuildQueue::askToFinish(int id) {
    const Build* build = queue.find(id);
    if (!build) return;
    const int64_t cost =
        build->goldToFinish(NRGlobalConfig::GetConfigValue("shipyard_finish_build_unit_gold"));
    ui::askToPayGold(screen,
        {.title = "TIP_DOCK_SPEED_UP_TITLE",
            .text = wordingOf(queue).finish,
            .cost = cost,
            .yesSound = WORKSHOP_SOUND,
            .secondsLeft = secondsLeft(*build)},
        [this, id] {
            closeIfOpen(screen, DETAILS);
            request::finishBuilding(id, &screen);
        });
}

void BuildQueue::askToCancel(int id) {
    const Build* build = queue.find(id);
    if (!build) return;
    const Wording& wording = wordingOf(queue);
    // The refund is half of the build's cost, rounded down: 2501 gives back 1250.
    ui::flushSilverConfirmView(screen,
        {.title = wording.cancelTitle,
            .text = wording.cancel,
            .cost = build->refund(),
            .yesSound = WORKSHOP_SOUND,
            .givesUp = true,
            .mode = CostMode::refund,
            .secondsLeft = secondsLeft(*build)},
        [this, id] {
            closeIfOpen(screen, DETAILS);
            request::cancelBuild(id, &screen);
        });
}

void BuildQueue::started(const wire::BuildShipResult& result) {
    refresh();
    showBuildResult(screen, result);
}

// A ship lies where she was ordered.
void BuildQueue::finished(const wire::FinishBuildingResult&, const wire::FinishBuilding& asked) {
    // The id in the request leads back to the build and its city, so the lookup comes before
    // refresh. If a tick's answer has already replaced the queue and the build is gone, the hero's
    // last city is named instead.
    const Build* build = queue.find(asked.shipManufactureId);
    const std::string& city = tables().m_cities[build ? build->cityId : hero().lastCityId].name;
    UIInform::openViewAutoClose(screen, ui::fill(ui::phrase(wordingOf(queue).finished), {{"[city]", city}}));
    refresh();
}

void BuildQueue::cancelled() {
    UIInform::openViewAutoClose(screen, "TIP_DOCK_CANCEL_BUILD_SUCCESS");
    refresh();
}

// A reply can come after the page was closed; nothing is asked then, as show would open the page
// again.
void BuildQueue::refresh() {
    if (view()) ask(queue.kind);
}

}  // namespace shipyard
