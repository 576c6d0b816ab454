/*
 * Sends the orders for supplies and crew and writes the answers into both the shared fleet and
 * PortData. An order for both takes two steps: order leaves the crew's part in PortData, and
 * supplied picks it up. After a change of crew the figures are asked for again, and
 * UIPort::fleetTold replaces the whole fleet.
 */
#include "ui/screens/dock/purser.h"

#include <utility>

#include "data/models/hero.h"
#include "data/models/port.h"
#include "data/sums.h"
#include "engine/core/cause.h"
#include "net/reply.h"
#include "net/requests/sailing.h"
#include "net/requests/tavern.h"
#include "ui/common/crew/crew_rules.h"
#include "ui/framework/audio.h"
#include "ui/screens/dock/chief_mate.h"
#include "wire/sailing.h"
#include "wire/tavern.h"

namespace {

constexpr int FAST_HIRE = 1;
constexpr int NOT_ENOUGH_COINS = 100;
const Toast BRIEFLY = {.seconds = 1};

// The change of the crew that waited for the supplies. It waits no longer.
int takeWaitingSailors() {
    PortData& port = PortData::getInstance();
    // Clearing the flag while reading it makes a waiting change count once. With the flag down the
    // answer is 0, whatever crewToHire still holds.
    return std::exchange(port.hireAfterSupply, false) ? port.crewToHire : 0;
}

}  // namespace

const ReplyTable<Purser> Purser::replies = {
    // The window of the automatic trade orders too.
    onAny<wire::AddSupplyResult>(&Purser::supplied, &Purser::suppliesRefused),
    onAny<wire::GetCrewResult>(&Purser::hired, "TIP_PUP_BUY_CREW_FAIL"),
    onAny<wire::FireCrewResult>(&Purser::dismissed),
    onAny<wire::CalFastHireCrewResult>(&Purser::fastHireReckoned, "TIP_PUP_BUY_CREW_FAIL"),
};

Purser::Purser(UIBasicLayer& dock, FleetInPort& fleet) : ScreenPart(dock), fleet(fleet) {
    use(replies);
}

void Purser::order(Purchase purchase) {
    if (purchase.supplies == 0 && purchase.sailors == 0) return;
    audio().vplayButtonEffect(Sound::coins);
    if (purchase.supplies == 0) return changeCrew(purchase.sailors);
    PortData& port = PortData::getInstance();
    // Must be in place before the answer comes. Even 0 sailors are stored, which overwrites the
    // number of an earlier order.
    port.hireAfterSupply = true;
    port.crewToHire = purchase.sailors;
    request::addSupply(purchase.supplies, &screen);
}

void Purser::supplyAndSailorFresh() {
    // The purchase is marked as done before the coins are checked, so a hero who cannot pay is
    // told once. While the setting is off the mark stays down.
    if (!AutoBuy::isOn() || std::exchange(m_autoBuyDone, true)) return;
    const Purchase purchase = AutoBuy::load().purchaseFor(fleet);
    const int64_t cost = purchase.cost(fleet.costPerSupply, fleet.costPerSailor);
    if (hero().coins() < cost) return UIInform::openSilverNotEnoughYesOrNo("TIP_DOCK_AUTO_COIN_NOT");
    if (purchase.supplies == 0 && purchase.sailors == 0) return;
    dock::tellAutoBuy(screen, cost, purchase.hiringFee());
    order(purchase);
}

// The sign picks the request, which gets a positive number: -5 dismisses 5. For 0 nothing is sent.
void Purser::changeCrew(int sailors) {
    if (sailors > 0) request::getCrew(sailors, FAST_HIRE, &screen);
    if (sailors < 0) request::tarvenFireSailors(-sailors, &screen);
}

void Purser::supplied(const wire::AddSupplyResult& reply) {
    // The reply gives new totals, not what was added.
    fleet.supply.aboard = reply.currentSupply;
    fleet.enduranceDays = reply.enduranceDays;
    PortData& port = PortData::getInstance();
    port.currentSupply = reply.currentSupply;
    port.supplyNotFull = !port.IsFullSupply();
    UIInform::openViewAutoClose(screen, "TIP_WHARF_ADD_SUPPLY_SUCCESS", BRIEFLY);
    const int sailors = takeWaitingSailors();
    // The coins were already heard for the supplies. Hiring is a second payment, dismissing is
    // none.
    if (sailors > 0) audio().vplayButtonEffect(Sound::coins);
    changeCrew(sailors);
}

void Purser::suppliesRefused(int code) {
    // Otherwise a later delivery of supplies would hire the sailors of an order that failed.
    takeWaitingSailors();
    if (code == NOT_ENOUGH_COINS) return UIInform::openSilverNotEnoughYesOrNo("TIP_DOCK_AUTO_COIN_NOT");
    if (isRefusal(code)) dock::showFallInfomation(screen, "TIP_WHARF_ADD_SUPPLY_FAIL");
}

// This only shows what has been done, and may be refused without a word.
void Purser::showFleet() const {
    const Because now(Cause::game);
    request::getVisitedCities(&screen);
}

void Purser::hired(const wire::GetCrewResult&, const wire::GetCrew& asked) {
    // Reckoned from the request: 40 aboard and 10 asked for make 50, until showFleet brings the
    // server's figures.
    fleet.crew.aboard = PortData::getInstance().currentCrewNum = limitedSum(fleet.crew.aboard, asked.count);
    showFleet();
    UIInform::openViewAutoClose(screen, "TIP_PUP_SAILOR_RECRUIT_SUCCESS", BRIEFLY);
}

void Purser::dismissed(const wire::FireCrewResult& reply) {
    // Here the reply has the whole crew that is left, so nothing is subtracted.
    fleet.crew.aboard = PortData::getInstance().currentCrewNum = reply.crew_num;
    showFleet();
    UIInform::openViewAutoClose(screen, "IDS_SUPPLY_BUY_SUCCEED");
}

void Purser::fastHireReckoned() {
    const HiringPurse purse = hiringPurseOf(hero().coins());
    UIInform::openConfirmYes(screen, purse == HiringPurse::tooLight
                                         ? "TIP_MAINCITY_SAILOR_HIRE_COIN_VERY_LITTLE"
                                         : "TIP_PUP_SAILOR_RECRUIT_SUCCESS");
    if (purse == HiringPurse::empty) UIInform::openSilverNotEnoughYesOrNo();
}
