/*
 * Keeps track of where the player is and what he has done, and judges the current part by that.
 * hearDeeds() runs each reply through a row of tests which move the place and fill the deeds; the
 * match methods read both, and checkTaskAction() gives the part's action when both agree and no
 * completion is under way. The derived task supplies the part, the meaning of an area and the
 * radius at sea. Deeds are noted only while the part's condition asks for them, so what was done
 * before the part began does not count.
 */
#include "game/story/tasks/task_progress.h"

#include <algorithm>
#include <span>
#include <utility>

#include "core/doors/session.h"
#include "core/platform/utils.h"
#include "core/scene_tags.h"
#include "data/fight_kinds.h"
#include "data/models/fleet_place.h"
#include "game/sea/coordinates.h"
#include "game/story/hand_back.h"
#include "net/reply.h"
#include "net/requests/battle.h"
#include "ui/common/voyages/back_to_sea.h"
#include "ui/framework/screen.h"
#include "ui/scenes/scene_loader.h"
#include "wire/bank.h"
#include "wire/battle.h"
#include "wire/city.h"
#include "wire/items.h"
#include "wire/market.h"
#include "wire/sailing.h"
#include "wire/shared.h"
#include "wire/ships.h"
#include "wire/shipyard.h"
#include "wire/tavern.h"

using enum TaskCondition;

// The handler runs after construction, so the virtual call reaches the derived task's
// forgetPlayer().
TaskProgress::TaskProgress(JobIndex job) : job(job) {
    NREventManager::RegEvent0(
        EVT_LOGOUT, [this] { forgetPlayer(); }, this);
}

void TaskProgress::forgetPlayer() {
    taskId = partId = 0;
    place = {};
    deeds = {};
    actionStarted = isCompleting = awaitsFight = hasJustFought = false;
    // Drops a waiting goOnWithoutAction() too, which would otherwise run after the logout.
    clock->cancelAll();
}

// Null for a number outside 1 to partCount, which covers both 0 (no task) and ALL_PARTS_DONE, and
// for one missing from the list. The result points into the vector and lasts only until that
// changes.
const PARTSINFO* TaskProgress::findPart(const std::vector<PARTSINFO>& parts, int partCount, int partId) {
    const auto found = std::ranges::find(parts, partId, &PARTSINFO::part);
    return partId >= 1 && partId <= partCount && found != parts.end() ? &*found : nullptr;
}

bool TaskProgress::hasFight() const {
    const PARTSINFO* part = currentPart();
    return part && part->has_npc;
}

// Any value but none implies a current part. The methods below rely on this when they dereference
// currentPart() right after comparing the condition.
TaskCondition TaskProgress::condition() const {
    const PARTSINFO* part = currentPart();
    return part && part->has_condition ? TaskCondition(part->type) : none;
}

void TaskProgress::reportSeaXY(int x, int y, int) {
    constexpr int QUIET_SECONDS = 3;
    // Cleared in front of the time check, because a sailing ship means that the battle is no
    // longer on show.
    hasJustFought = false;
    const int64_t now = Utils::gettime() / 1000;
    // Whole seconds are compared: after a report at second 100, one at 103 is dropped and one at
    // 104 is taken. Without a part the interval is not used up.
    if (now <= lastReportTime + QUIET_SECONDS || !currentPart()) return;
    lastReportTime = now;
    reportSeaXY(x, y);
}

void TaskProgress::reportSeaXY(int x, int y) {
    // City 0 is what sends matchTaskPosition() to the sea test. Coordinates below 1 leave the old
    // place standing.
    if (x >= 1 && y >= 1) place = {0, place.area, x, y};
}

void TaskProgress::reportCityArea(int city, CityAreaType area) {
    if (city >= 1) place = {city, area};
}

void TaskProgress::enterArea(CityAreaType area) {
    // At sea the city is 0 and reportCityArea() ignores it, so a reply about a bank or tavern
    // cannot put a sailing player ashore.
    reportCityArea(place.cityId, area);
}

void TaskProgress::takeCity(const wire::GetCurrentCityDataResult& reply) {
    hasJustFought = false;
    if (reply.data && reply.data->lastCity) reportCityArea(reply.data->lastCity->cityId, CityAreaType::none);
}

void TaskProgress::takeSeaPosition(const wire::LeaveCityResult* voyage) {
    // The reply counts y from the opposite edge: in a world 1000 high, shipY 200 would become 800.
    // A negative shipY is passed over.
    if (voyage && voyage->shipY >= 0) reportSeaXY(voyage->shipX, int(WORLD_HEIGHT) - voyage->shipY);
}

bool TaskProgress::matchTaskPosition() const {
    return place.cityId >= 1 ? matchCityTaskPosition(place.cityId, place.area)
                             : matchSeaTaskPosition(place.seaX, place.seaY);
}

bool TaskProgress::matchCityTaskPosition(int city, CityAreaType area) const {
    const PARTSINFO* part = currentPart();
    if (!part) return false;
    // A part without a position matches in every city and area. Otherwise city 0 in the record
    // stands for any city, but the area must still fit.
    return !part->has_position ||
           (!part->sea && (part->city == 0 || part->city == city) && isInArea(*part, area));
}

bool TaskProgress::matchSeaTaskPosition(int x, int y) const {
    const PARTSINFO* part = currentPart();
    if (!part || !countsAtSea()) return false;
    if (!part->has_position) return true;
    const Point goal(float(part->x), float(part->y));
    // A goal of (0, 0) means anywhere at sea. The rim counts as inside: from (130, 140) to a goal
    // at (100, 100) is exactly 50, which a radius of 50 accepts.
    return part->sea &&
           (goal == Point() || (Point(float(x), float(y)) - goal).length() <= float(radiusOf(*part)));
}

bool TaskProgress::hasBought(const ITEMINFO& wanted) const {
    // One entry must reach the amount by itself. Two entries of 60 and 40 for the same item do not
    // meet 100, so purchases have to be added up before they are stored.
    return std::ranges::any_of(deeds.bought, [&](const BoughtItem& item) {
        return item.itemType == wanted.item_type && item.itemId == wanted.item_id &&
               item.total >= wanted.amount;
    });
}

bool TaskProgress::matchTaskConidition() const {
    const PARTSINFO* part = currentPart();
    if (!part) return false;
    if (!part->has_condition) return true;
    const bool isTheOne = deeds.id == part->target_id, isEnough = deeds.count >= part->target_amount;
    switch (condition()) {
        case buildShip: return part->target_id == 0 || isTheOne;
        case hireCaptain: return deeds.id != 0 && (part->target_id == 0 || isTheOne);
        case arrangeFleet:
        case reinforceShip: return deeds.id != 0;
        case useBank:
        case invest: return deeds.count > 0;
        case buyGoods:
            return std::ranges::all_of(part->target_items, [this](auto& item) { return hasBought(item); });
        case ownShips: return isTheOne && deeds.cityId == part->target_city && isEnough;
        // For the main task this condition is never met here, whatever the deeds say.
        case beatNpc: return job == JOB_COMPANION_TASK && isTheOne && isEnough;
        default: return false;
    }
}

int TaskProgress::checkTaskAction() {
    // The position test fails without a part, which is what protects the dereference at the end. A
    // part whose action is 0 looks the same as one that is not due.
    return !isCompleting && matchTaskPosition() && matchTaskConidition() ? currentPart()->action : 0;
}

bool TaskProgress::startAction() {
    if (actionStarted || checkTaskAction() == 0) return false;
    return actionStarted = true;
}

void TaskProgress::requestFight() {
    if (!hasFight()) return goOnWithoutAction();
    // Both tasks hear the reply to a fight request. This mark tells hearDeeds() that the request
    // was this task's own.
    awaitsFight = true;
    request::SendEngageInFightForTask(currentPart()->npc_id);
}

void TaskProgress::goOnWithoutAction() {
    // The task is handed back before the battle is left, and both wait for the clock, so neither
    // happens inside the handling of a reply.
    clock->after("going on", 0, [this] {
        story::handBack(job);
        leaveFinishedBattle();
    });
}

void TaskProgress::leaveFinishedBattle() const {
    if (hasJustFought && currentPlace() == SCENE_TAG::battle) ui::backToFleet();
}

bool TaskProgress::comeHome() {
    fleet().isAtSea = false;
    return NRSceneLoader::changeToSceneByTag(SCENE_TAG::city);
}

void TaskProgress::hearDeeds(const Reply& reply) {
    using namespace wire;
    // This stands before the check for failure, since a refused fight must still let the screen go
    // on. The exchange clears the mark, so one request is answered once.
    if (reply.type == type<EngageInFightForTaskResult>.descriptor && std::exchange(awaitsFight, false)) {
        const auto* fight = wire::as<EngageInFightForTaskResult>(reply.message);
        if (reply.failed || !fight || !fight->battelData) goOnWithoutAction();
    }
    if (reply.failed) return;

    const ProtobufCMessage* message = reply.message;
    // The end of any other kind of fight clears the flag, so leaveFinishedBattle() acts only after
    // a task's fight.
    if (const auto* fight = wire::as<EndFightResult>(message))
        hasJustFought = FightType(fight->fightType) == FightType::task;
    if (wire::as<EngageInFightResult>(message) || wire::as<EngageInFightForTaskResult>(message))
        hasJustFought = false;
    // For other messages the cast gives null, which takeSeaPosition() ignores.
    takeSeaPosition(wire::as<LeaveCityResult>(message));
    if (const auto* arrival = wire::as<ReachCityResult>(message))
        reportCityArea(arrival->currentCityId, CityAreaType::arrived);
    if (const auto* cities = wire::as<GetVisitedCitiesResult>(message); cities && cities->inCity)
        enterArea(CityAreaType::dock);
    if (wire::as<GetItemsBeingSoldResult>(message)) enterArea(CityAreaType::exchange);
    if (wire::as<GetBarInfoResult>(message)) enterArea(CityAreaType::tavern);
    if (const auto* hire = wire::as<GetCaptainResult>(message)) {
        enterArea(CityAreaType::tavern);
        if (condition() == hireCaptain && hire->barCaptain) deeds.id = hire->barCaptain->id;
    }
    hearShipyard(reply);
    hearMoney(reply);
}

// Every reply recognised here also proves that the player is in the shipyard, so the branches meet
// at the last line. A BuildShipResult with another action matches no later branch and returns
// without moving him.
void TaskProgress::hearShipyard(const Reply& reply) {
    using namespace wire;
    if (const auto* fleet = wire::as<FleetFormationResult>(reply.message)) {
        const std::span captains(fleet->captainIds, fleet->n_captainIds);
        // Posts without a captain hold 0 and are skipped: ids 0, 0, 7 give 7.
        const auto first = std::ranges::find_if(captains, [](auto* post) { return post->captainId != 0; });
        if (condition() == arrangeFleet && first != captains.end()) deeds.id = (*first)->captainId;
    } else if (const auto* built = wire::as<BuildShipResult>(reply.message); built && built->action == 0) {
        if (condition() == buildShip && currentPart()->city == place.cityId) deeds.id = built->itemid;
    } else if (const auto* reinforced = wire::as<ReinforceShipResult>(reply.message)) {
        if (condition() == reinforceShip && reinforced->shipInfo) deeds.id = reinforced->shipInfo->shipId;
    } else if (!wire::as<GetPersonalItemResult>(reply.message)) {
        return;
    }
    enterArea(CityAreaType::shipyard);
}

void TaskProgress::countShips(const wire::GetFleetAndDockShipsResult& reply, bool withFleet) {
    if (!reply.inCity) return;
    enterArea(CityAreaType::shipyard);
    if (condition() != ownShips) return;

    const int kind = currentPart()->target_id;
    const auto countIn = [kind](wire::ShipDefine** ships, size_t count) {
        return std::count_if(ships, ships + count, [kind](auto* ship) { return ship->sid == kind; });
    };
    // Ships in dock, if there are any, are counted alone. With an empty dock and withFleet set,
    // the fleet and the captured ships are added: 2 and 1 of the wanted kind make 3.
    deeds.count = reply.n_dockShips > 0 || !withFleet ? countIn(reply.dockShips, reply.n_dockShips)
                                                      : countIn(reply.fleetShips, reply.n_fleetShips) +
                                                            countIn(reply.catchShips, reply.n_catchShips);
    if (deeds.count == 0) return;
    deeds.id = kind;
    deeds.cityId = place.cityId;
}

void TaskProgress::hearMoney(const Reply& reply) {
    using namespace wire;
    const auto did = [this](CityAreaType area, TaskCondition deed, int64_t amount) {
        // The area must be entered first, because matchTaskPosition() judges by it; otherwise the
        // deed would be measured against the room the player was in before.
        enterArea(area);
        if (condition() == deed && matchTaskPosition()) deeds.count = amount;
    };
    if (wire::as<GetPalaceInfoResult>(reply.message)) enterArea(CityAreaType::palace);
    if (const auto* investment = wire::as<InvestCityResult>(reply.message))
        did(CityAreaType::palace, invest, investment->investCoin);
    if (const auto* withdrawal = wire::as<WithdrawMoneyResult>(reply.message))
        did(CityAreaType::bank, useBank, withdrawal->coin);
    if (const auto* policy = wire::as<BuyInsuranceResult>(reply.message))
        did(CityAreaType::bank, useBank, policy->coin);
    if (const auto* bank = wire::as<GetBankInfoResult>(reply.message)) {
        const InsuranceItemStatus* insurance = bank->myInsurance;
        const bool isInsured = insurance && insurance->leftAmount > 0 && insurance->leftTimeInSeconds > 0;
        // A running insurance counts as 1, enough for a condition that asks for more than 0.
        // Without one the old count is passed back in, so looking into the bank does not wipe out
        // an earlier withdrawal.
        did(CityAreaType::bank, useBank, isInsured ? 1 : deeds.count);
    }
}
