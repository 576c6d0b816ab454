/*
 * Turns the plantation model and the static records into the texts, pictures and progress bars
 * that the plantation's windows share. The lookups start from current(), which yields an empty
 * plantation where none is known, so callers need no null check for it. The text makers return
 * strings, and the show functions write to named children of the widget they are given. Work that
 * takes time passes through showProgress() for its looks, awaitEnd() for the query at its end and
 * offerSpeedUp() for shortening it.
 */
#include "ui/screens/plantation/shared.h"

#include <algorithm>

#include "core/util/joined.h"
#include "core/util/strings.h"
#include "data/models/hero.h"
#include "data/models/warehouse.h"
#include "data/static/records/plantation.h"
#include "data/sums.h"
#include "net/requests/plantation.h"
#include "ui/common/details/item.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/clocks.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window_manager.h"

namespace plantation {

// The empty plantation is a static, so the reference stays valid after the return. Ask again at
// each use, since the known one belongs to the model.
const NRCityPlantation& current() {
    static const NRCityPlantation NONE;
    const NRCityPlantation* known = PlantationData::getInstance().GetCurCityPlantation();
    return known ? *known : NONE;
}

const NRPlantationBuilding* buildingOf(int instanceId) {
    return current().GetBuildingByInsID(instanceId);
}

// At level 3 this looks for the record of level 4.
const SDPlantHallLevelUp* nextHallLevel() {
    return PlantationDataHelper::GetLevelHall(limitedSum(current().plantationLevel, 1));
}

bool isHeldUp(Status status) {
    return status == Status::noMaterial || status == Status::noWorkers || status == Status::noCoins;
}

// With 50 of 200 seconds left, 150 * 100 / 200 gives 75. The clamp turns 250 seconds left into 0
// percent and a negative rest into 100. Division rounds down, so 1 second left of 200 still gives
// 99. The early return avoids dividing by zero, and the 64-bit product keeps long times from
// overflowing.
int percentDone(int secondsLeft, int total) {
    if (total <= 0) return 100;
    return int(int64_t(total - std::clamp(secondsLeft, 0, total)) * 100 / total);
}

// Goods may lie in several stacks, so they are added up: 30 and 12 give 42. A city that the
// warehouse data does not hold counts as 0.
int64_t storedAmount(int goodsId) {
    const auto& cities = WarehouseData::getInstance().cityItems;
    const auto city = cities.find(hero().lastCityId);
    if (city == cities.end()) return 0;
    int64_t amount = 0;
    for (const ItemData& stack : city->second.items)
        if (stack.itemType == ThingKind::goods && stack.itemId == goodsId) amount += stack.amount;
    return amount;
}

// Blanks at the end of the phrase are cut, so the colon follows the word directly. An empty value
// leaves "key: ", which the building list uses as a caption before the percentage.
std::string labelled(const char* key, const std::string& value) {
    return StrUtils::rtrim(ui::phrase(key)) + ": " + value;
}

std::string nameAndLevel(const NRPlantationBuilding& building) {
    return ui::phrase(SDPlantBuilding::row(building.buildingId).name) + " " +
           ui::LvFormat(building.buildingLevel);
}

std::string productName(int typeId) {
    return getGoodsName(PlantationDataHelper::GetBuildingProduceItemID(typeId));
}

// Each material becomes its name and its count. A type that needs none gets a phrase of its own,
// not a label with nothing after it.
std::string materialsText(int typeId) {
    const std::string list = joined(PlantationDataHelper::FetchBuildingProduceMaterial(typeId),
        [](const auto& material) { return getGoodsName(material.first) + " " + ui::times(material.second); });
    return list.empty() ? ui::phrase("IDS_MATERIAL_NONE") : labelled("IDS_MATERIAL", list);
}

std::string productivityText(const NRPlantationBuilding& building) {
    const auto cycle =
        PlantationDataHelper::FetchProduceIDCountTime(building.buildingId, building.buildingLevel);
    // Without a production cycle for this type and level the amount is shown as 0.
    return labelled(
        "IDS_PRODUCTIVITY", productName(building.buildingId) + " " + ui::times(cycle ? cycle->amount : 0));
}

// The model's maximum counts the workers that a building provides, and a workshop provides none.
std::string workersText(const NRPlantationBuilding& building) {
    // A workshop with a maximum of 0, a need of 8 and 3 at work shows 3 of 8; housing with a
    // maximum of 20 and a need of 0 shows 20 as its total.
    return ui::fraction(building.currentWorkers,
        std::max(building.maxWorkers, SDPlantBuilding::row(building.buildingId).need_labour));
}

// A picture path under three characters is taken as no picture, and the card keeps the image it
// has.
void showType(Widget* card, const SDPlantBuilding& type) {
    constexpr size_t SHORTEST_PATH = 3;
    if (type.picture.size() >= SHORTEST_PATH) ui::setIcon(card, "Image_base", type.picture);
    ui::setPhrase(ui::find(card, "Text_name"), "", type.name);  // the rows of lists have labels of their own
}

void showProduct(Widget* panel, int typeId) {
    ui::setIcon(panel, "button_good_bg/image_goods",
        getGoodsIconPath(PlantationDataHelper::GetBuildingProduceItemID(typeId)));
}

// The text is set for every status, but the panel shows only when materials, workers or silver are
// wanting.
void showHoldUp(Widget* view, Status status) {
    ui::show(view, "panel_notify", isHeldUp(status));
    ui::setPhrase(view, "Text_notify", PlantationDataHelper::GetIDSByBuildingStatus(status));
}

// The total must be the full length of the work in seconds, since the percentage is worked out
// from what is left of it.
void showProgress(Widget* panel, const PlantationOperation& work, int total, const std::string& caption) {
    const int percent = percentDone(work.leftSeconds(), total);
    ui::setPercent(panel, "progressbar_sailor", float(percent));
    ui::setText(panel, "Text_jindu", caption + ui::inPercent(percent));
    ui::setPhrase(panel, "Text_remain", "IDS_REMAIN_TIME",
        {{"[time]", ui::formatHourMinuteSecond(work.leftSeconds())}});
}

// The wait has a fixed name and the old one is cancelled first, so repeated calls leave a single
// wait per window. The extra second puts the query after the end: with 40 seconds left it is sent
// after 41.
void awaitEnd(Node& window, const PlantationOperation& work) {
    constexpr const char* END = "work ends";
    window.cancel(END);
    window.after(END, work.leftSeconds() + 1,
        [&window] { request::SendGetCurPlantation(insistently(withoutLoading(&window))); });
}

void showCheckMark(Widget* condition, bool isMet) {
    ui::show(condition, "Button_19");
    // The mark is a button used as a picture, so it is kept from taking touches.
    ui::setTouchable(condition, "Button_19", false);
    ui::setIcon(condition, "Button_19",
        ui::scenePath(isMet ? "login_ui/guild_720/right.png" : "login_ui/guild_720/wrong.png"));
}

void openProductDetail(Node& window, int typeId) {
    ui::flushGoodsDetail(
        UICommon::openCommonView(window, false), PlantationDataHelper::GetBuildingProduceItemID(typeId));
}

// The price is worked out once, from the time left when the question is put; it does not fall
// while the player thinks. Nothing is sent until the player agrees and the callback runs.
void offerSpeedUp(const PlantationOperation& work, std::function<void()> yes) {
    const int cost = PlantationDataHelper::GetSpeedupNTicketofBuilding(work.leftSeconds());
    UIManager::ShowTipsTwoBtn(
        ui::fill(ui::phrase("IDS_SPEED_UP_CONFIRM"), {{"[num]", cost}}), nullptr, std::move(yes));
}

}  // namespace plantation
