/*
 * Turns the server's replies into plain values for the pages, and works out prices, slots and
 * progress from them. The queueOf overloads make a Queue and drawingsOf a list of Drawing; offerOf
 * later joins one such drawing with the server's answer about what it requires. Materials are
 * matched by position, so empty places are kept. Nothing is stored here between calls.
 */
#include "ui/screens/shipyard/workshop/build_rules.h"

#include <algorithm>
#include <cmath>

#include "data/data_utils.h"
#include "data/legacy/shop_data.h"
#include "data/number_lists.h"
#include "ui/framework/clocks.h"
#include "ui/framework/numbers.h"
#include "wire/shared.h"
#include "wire/shipyard.h"

namespace shipyard {

namespace {

// Both spans are differences between times in the same reply, so the device's clock plays no part.
// Widening to 64 bits comes before the subtraction, not after it.
template <class Entry>
Build buildOf(const Entry& entry, int productId, int cityId) {
    return {entry.shipManafactureId, productId, cityId, int64_t(entry.endTime) - entry.startTime,
        int64_t(entry.endTime) - entry.currentTime, entry.buildCost};
}

template <class Message>
int skillLevel(const Message& reply, int skillId) {
    for (const wire::SkillDefine& skill : wire::list(reply.skills, reply.n_skills))
        if (skill.id == skillId) return skill.level;
    return 0;
}

template <class Plan>
Drawing drawingOf(const Plan& plan, const wire::GetDrawingsResult& reply) {
    const std::vector<int> cities = positiveNumbers(DataUtils::SafeString(plan.cityIdList));
    Drawing drawing = {.id = plan.drawingId,
        .itemId = plan.itemId,
        .amount = plan.amount,
        .isUsableHere = std::ranges::count(cities, reply.currentCityId) > 0,
        .cityManufacture = reply.currentCityManufacture,
        .requiredManufacture = plan.requiredManufacture};
    // A missing item still takes a place, as an empty Material. Leaving it out would move the
    // later ones forward, and offerOf would pair them with the wrong amounts.
    const auto add = [&](const wire::ItemDefine* item) {
        drawing.materials.push_back(item ? Material{item->item_id, item->currentNum} : Material{});
    };
    add(plan.requiredItem1);
    add(plan.requiredItem2);
    std::for_each_n(plan.addRequiredItem, plan.n_addRequiredItem, add);
    return drawing;
}

Drawing shipDrawing(const wire::ShipdrawingDefine& plan, const wire::GetDrawingsResult& reply) {
    Drawing drawing = drawingOf(plan, reply);
    // Without a ship in the plan, productId and the figures keep their zeros. The figures stand in
    // the order of Attribute, and cargo is divided in whole numbers, so 1250 becomes 12.
    if (const wire::PredefinedShip* ship = plan.ship) {
        drawing.productId = ship->sid;
        drawing.figures = {0, ship->defence, ship->hp_max, ship->speed, ship->steer_speed, ship->crew_max,
            ship->cargo_size / 100, ship->supply_max};
    }
    return drawing;
}

Drawing equipmentDrawing(const wire::EquipdrawingDefine& plan, const wire::GetDrawingsResult& reply) {
    constexpr int PROPERTIES = 5;
    Drawing drawing = drawingOf(plan, reply);
    drawing.kind = ThingKind::shipEquipment;
    drawing.productId = plan.equipmentId;
    std::ranges::copy(
        numbersInSlots(DataUtils::SafeString(plan.equipmentProperties), PROPERTIES), drawing.figures.begin());
    return drawing;
}

}  // namespace

// With 3600 seconds in all, 900 left at the reply and 300 gone since, 3000 are done, about 83
// percent. A total of zero or less counts as complete and is never divided by.
float Build::percentDone(int64_t secondsSince) const {
    return totalSeconds <= 0 ? 100 : ui::percentOf(totalSeconds - secondsLeft + secondsSince, totalSeconds);
}

// The hourly price is taken as at least 1 and the result is rounded up: half an hour at 5 an hour
// is 2.5, so 3. No time left costs nothing.
int64_t Build::goldToFinish(int goldAnHour) const {
    return int64_t(std::ceil(double(std::max<int64_t>(secondsLeft, 0)) * std::max(goldAnHour, 1) / ui::HOUR));
}

// Whole-number division drops part of a slot: an effect of 500 at level 3 gives 1500 / 1000 = 1,
// so four slots in all.
int64_t Queue::slots() const {
    constexpr int WITHOUT_SKILL = 3, EFFECT_FOR_A_SLOT = 1000;
    return WITHOUT_SKILL +
           int64_t(tables().m_skills[SLIPWAY_SKILL].effect_per_lv) * slipwayLevel / EFFECT_FOR_A_SLOT;
}

const Build* Queue::find(int id) const {
    const auto found = std::ranges::find(builds, id, &Build::id);
    return found == builds.end() ? nullptr : &*found;
}

Queue queueOf(const wire::GetBuildingShipsResult& reply) {
    Queue queue = {.kind = ThingKind::ship,
        .speedLevel = skillLevel(reply, Queue::SPEED_SKILL),
        .slipwayLevel = skillLevel(reply, Queue::SLIPWAY_SKILL)};
    for (const auto& entry : wire::list(reply.ship, reply.n_ship))
        queue.builds.push_back(buildOf(entry, entry.ship ? entry.ship->sid : 0, entry.cityId));
    return queue;
}

Queue queueOf(const wire::GetBuildingEquipmentResult& reply) {
    Queue queue = {.kind = ThingKind::shipEquipment, .speedLevel = skillLevel(reply, Queue::SPEED_SKILL)};
    for (const auto& entry : wire::list(reply.equipment, reply.n_equipment))
        queue.builds.push_back(buildOf(entry, entry.equipmentId, entry.cicyId));
    return queue;
}

// A city below the requirement pays a flat tenth more, however far below it is. From the
// requirement up, only full steps count: 1550 against 1000 at 100 points a step is 5 steps, a
// factor of 0.995. A step size under 1 gives the plain price, which also avoids dividing by zero.
float Drawing::manufactureFactor(int pointsForAStep) const {
    constexpr float IN_A_WEAK_CITY = 1.1f, STEP = 0.001f;
    if (cityManufacture < requiredManufacture) return IN_A_WEAK_CITY;
    if (pointsForAStep < 1) return 1;
    return 1 - float((int64_t(cityManufacture) - requiredManufacture) / pointsForAStep) * STEP;
}

std::vector<int> Drawing::workshopCities() const {
    return positiveNumbers(tables().m_drawingsDesign[itemId].city_id_list);
}

std::vector<Drawing> drawingsOf(const wire::GetDrawingsResult& reply) {
    std::vector<Drawing> drawings;
    if (reply.drawingtype == 0) {
        for (const auto& plan : wire::list(reply.shipdrawing, reply.n_shipdrawing))
            drawings.push_back(shipDrawing(plan, reply));
    } else {
        for (const auto& plan : wire::list(reply.equipdrawing, reply.n_equipdrawing))
            drawings.push_back(equipmentDrawing(plan, reply));
    }
    return drawings;
}

bool BuildOffer::hasMaterials() const {
    return std::ranges::none_of(materials, &Material::isShort);
}

// The two lists of materials correspond place by place.
BuildOffer offerOf(const Drawing& drawing, const wire::GetBuildRequireResult& reply) {
    BuildOffer offer = {.drawing = drawing, .cost = reply.coins, .minutes = reply.time};
    // The shortest of the three lists ends the loop, and an empty place is passed over before the
    // reply's entry is read. Such places need 0, so isShort does not count them.
    for (size_t i = 0; i < std::min({offer.materials.size(), drawing.materials.size(), reply.n_materials});
         ++i) {
        const Material& held = drawing.materials[i];
        if (held.itemId) offer.materials[i] = {held.itemId, held.owned, reply.materials[i]->item_amount};
    }
    return offer;
}

std::string cityNames(const std::vector<int>& cityIds) {
    std::string names;
    // Three cities are joined with AND1 and then AND2, two with AND2 alone. An empty list gives an
    // empty text.
    for (size_t i = 0; i < cityIds.size(); ++i) {
        if (i > 0) names += ui::phrase(i + 1 == cityIds.size() ? "TIP_MAIN_AND2" : "TIP_MAIN_AND1");
        names += tables().m_cities[cityIds[i]].name;
    }
    return names;
}

}  // namespace shipyard
