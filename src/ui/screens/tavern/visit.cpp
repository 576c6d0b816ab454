/*
 * Holds the state that the tavern's pages share, and the small rules they ask it for. One bar
 * reply fills the visit, which decides once whether the house serves the player; later calls only
 * read that or change the favour. A renewal is a countdown driven from outside by one tick a
 * second, which says when to ask for new offers and then stays quiet until it is restarted or
 * refused.
 */
#include "ui/screens/tavern/visit.h"

#include <algorithm>
#include <utility>

#include "data/legacy/shop_data.h"
#include "data/models/gamble.h"
#include "data/models/hero.h"
#include "data/number_lists.h"
#include "data/picture_paths.h"
#include "data/static/records/presentation.h"
#include "data/static/records/tavern.h"
#include "ui/framework/clocks.h"
#include "ui/screens/tavern/page.h"
#include "wire/tavern.h"

namespace tavern {

namespace {

// The first rule that applies decides. Where the force is closed to strangers only the mask
// counts, even for a wanted player; a negative friendValue asks for the landing fee; the village
// test is reached only from 0 upwards.
bool servesHero(const wire::GetBarInfoResult& info) {
    constexpr int CLOSED_TO_STRANGERS = 1;  // a type of force
    const int nation = hero().curCityAreaId;
    if (tables().m_forces[nation].type == CLOSED_TO_STRANGERS) return info.usedSudanMask != 0;
    if (std::ranges::count(hero().wantedForceIds, nation)) return false;
    if (info.friendValue < 0) return info.paid_landing_fee != 0;
    return !isVillageCity(hero().lastCityId);
}

}  // namespace

void Visit::begin(const wire::GetBarInfoResult& info) {
    // A copy is kept because the pages read it long after the reply has been handled.
    barInfo = wire::copy(info);
    isVillage = isVillageCity(hero().lastCityId);
    servesPlayer = servesHero(info);
    setFavour(info.barGirlPrestige);
    drinkTimes = info.drinkTimes;
    crew = info.totalCrewNum;
    board.offers = offersOf(OfferLists::of(info));
    if (info.barTask) board.held = wire::copy(*info.barTask);
}

void Visit::setFavour(int64_t told) {
    // Clamping before the cast keeps a large 64-bit number from wrapping: 5000000000 becomes 300,
    // and -4 becomes 0.
    favour = int(std::clamp<int64_t>(told, 0, MOST_FAVOUR));
}

bool Visit::mayCollectReward() const {
    return board.held && paysReward(hero().lastCityId, favour, *board.held);
}

bool Visit::heldTaskCalls() const {
    return callsPlayer(hero().lastCityId, favour, board.held.get());
}

void Renewal::start(int64_t seconds) {
    *this = Renewal();
    left = seconds;
}

// After start(2) two ticks count down and the third returns true. Further ticks return false while
// isAsking is set. A negative left never reaches the question.
bool Renewal::tick() {
    if (left > 0)
        --left;
    else if (pause > 0)
        --pause;
    else if (left == 0)
        return !std::exchange(isAsking, true);
    return false;
}

// A refusal that the player is told of must not come back every second.
void Renewal::refused(int code) {
    constexpr int PAUSE_SECONDS = 60;
    // The pause is set only if this countdown had asked. It takes 60 ticks to run out, and the
    // next one asks again.
    if (std::exchange(isAsking, false) && code != GOLD_IS_SHORT) pause = PAUSE_SECONDS;
}

bool isVillageCity(int cityId) {
    constexpr int VILLAGE = 5;
    return tables().m_cities[cityId].type == VILLAGE;
}

std::string timeOfDayText(int64_t seconds) {
    // 90061 seconds leave 3661 after the whole day, shown as 01:01:01.
    return ui::clockText(seconds % ui::DAY);
}

int GetShowBarGirlIndex(int cityId) {
    for (const int festival : {1, 2, 3}) {
        // The lowest open row that lists the city wins when several do.
        const SDFestivalSwitch& row = SDFestivalSwitch::row(festival);
        if (row.IsOpen == 1 && std::ranges::count(positiveNumbers(row.NeedcityId), cityId)) return festival;
    }
    return 0;
}

std::string barGirlPicture(int cityId) {
    const int festival = GetShowBarGirlIndex(cityId);
    return festival ? SDFestivalSwitch::row(festival).ResourcePath : getNpcPath(cityId, FIGUR_BARGIRL);
}

std::string barGirlName(int cityId) {
    return isVillageCity(cityId) ? ui::phrase("TIP_VILLAGE_TAVERN_BOSS_NAME")
                                 : tables().m_cities[cityId].bargirl;
}

bool mayPlayDice(int64_t coins, int64_t sailorCoins) {
    const auto leastBet = [](Stake stake) { return SDGameble::row(int(stake)).MinBetNum; };
    // Equality is not enough: with a least bet of 100, 100 coins are refused and 101 will do.
    // Either currency suffices.
    return coins > leastBet(Stake::coins) || sailorCoins > leastBet(Stake::sailorCoins);
}

}  // namespace tavern
