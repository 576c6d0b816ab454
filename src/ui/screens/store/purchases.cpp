/*
 * Carries one tapped offer from the first check to delivery. goodItem_callfunc either ends in a
 * message, goes straight to a price question or quantity dialog, or parks the offer in
 * m_awaitedEscort or m_awaitedBoost until a server reply resumes it. Both dialogs end in order,
 * which picks the request by list. The stock may change during each wait, so the resumed steps
 * look the offer up again before they open a dialog. m_inQuestion is the offer whose dialog is
 * open, m_ordered the one last sent.
 */
#include "ui/screens/store/purchases.h"

#include <utility>

#include "core/doors/main_city.h"
#include "core/doors/store.h"
#include "core/scene_tags.h"
#include "net/reply.h"
#include "net/requests/store.h"
#include "ui/common/notices/costs.h"
#include "ui/common/pop_ups.h"
#include "ui/common/ships/ship_delivery.h"
#include "ui/common/voyages/escort_rules.h"
#include "ui/common/voyages/race.h"
#include "ui/common/voyages/trip_home.h"
#include "ui/framework/dialog.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/quantity_slider.h"
#include "ui/screens/store/front.h"
#include "wire/racing.h"
#include "wire/store.h"

namespace {

constexpr const char* PRICE_QUESTION = "common/navrelUI_common_confirmticket.csb";
constexpr const char* QUANTITY_DIALOG = "common/navrelUI_common_confirmstore.csb";

void changeCost(Widget* dialog, const StoreOffer& offer, int packs) {
    ui::setCount(dialog, "label_dropitem_num", packs);
    ui::setNumber(dialog, "label_cost_num", offer.cost(packs));
    // Comes after the cost is written, since the coin stands beside that label and the number
    // changes with the packs.
    ui::placeBefore(dialog, "image_silver_1", "label_cost_num");
}

}  // namespace

// The first two entries resume a tap that waits for its reply. The onDone entries name a pair: the
// handler for a success, then the one that gets the failure code.
const ReplyTable<StorePurchases> StorePurchases::replies = {
    on<wire::GetRacingStatusResult>(&StorePurchases::JudgeIsRacingBeforeEscort),
    on<wire::GetDropIncreaseRateInfoResult>(&StorePurchases::boostTold),
    onDone<wire::BuyNTicketMarketItemResult>(&StorePurchases::bought, &StorePurchases::notBought),
    onDone<wire::BuyNTicketMarketActivitiesResult>(
        &StorePurchases::boughtForSailorCoins, &StorePurchases::notBoughtForSailorCoins),
};

StorePurchases::StorePurchases(StoreFront& front) : ScreenPart(front.screen), front(front) {
    use(replies);
}

// The checks.

void StorePurchases::goodItem_callfunc(const StoreOffer& offer) {
    // A new tap drops whatever the last one was waiting for, so a late reply to that one finds
    // nothing to resume.
    m_awaitedEscort = m_awaitedBoost = std::nullopt;
    // Escorts leave before the limits are read; JudgeIsRacingBeforeEscort checks their money once
    // the race is known.
    if (offer.isEscort()) {
        m_awaitedEscort = offer;
        return askAboutTheRace(&screen);
    }
    // The bag is judged before the purse, so a player short of both hears of the bag. Offers sold
    // singly skip the bag check.
    const PurchaseLimits limits = front.stock().limitsOf(offer);
    if (!isSoldSingly(offer) && limits.byBag < 1)
        return UIInform::openConfirmYes(screen, "TIP_NTICKETSHOP_BAG_FULL");
    if (limits.byMoney < 1) return tellOfShortage(offer);
    if (offer.isBoost()) {
        m_awaitedBoost = offer;
        return request::getDropIncreaseRateInfo(&screen);
    }
    if (isSoldSingly(offer)) return showYoucost(offer);
    // Only ships from the black market take the extra delivery check; other goods go straight to
    // the slider.
    const bool needsADock = offer.kind == ThingKind::ship && offer.list == StoreList::blackMarket;
    needsADock ? IsCanBuyShip(offer) : initPropslider(offer);
}

// Chooses the message by what the offer is paid with. The sailor house is tested first, then the
// primary escort, which costs silver; the rest falls through to gold. The gold message gets whole
// units by integer division, so a price of 1250 hundredths is passed as 12.
void StorePurchases::tellOfShortage(const StoreOffer& offer) {
    if (offer.list == StoreList::sailorHouse) return UIInform::openConfirmYes(screen, "TIP_SAILOR_COIN_NOT");
    if (offer.is(StoreService::primaryEscort)) return UIInform::openSilverNotEnoughYesOrNo();
    // Its yes leads to the store, where the player is already.
    UIInform::openGoldNotEnoughYesOrNo(screen, offer.price / StoreOffer::HUNDREDTHS, nullptr);
}

void StorePurchases::JudgeIsRacingBeforeEscort() {
    // Taking the offer out while reading it makes the wait end once: another racing reply without
    // a new tap returns at the check below.
    const std::optional<StoreOffer> escort = std::exchange(m_awaitedEscort, std::nullopt);
    const StoreStock& stock = front.stock();
    if (!escort || !stock.has(*escort)) return;
    // The order decides which message wins: a race, then an objection to the escort itself, then
    // the money. Only an escort that passes all three gets its price question.
    if (isRacing()) return UIInform::openViewAutoClose(screen, "TIP_RACE_ESCORT_TOAST");
    if (const char* objection = objectionToEscortHome(StoreService(escort->itemId), stock.escortCooling > 0))
        return UIInform::openViewAutoClose(screen, objection);
    stock.limitsOf(*escort).byMoney < 1 ? tellOfShortage(*escort) : showYoucost(*escort);
}

// With no time left on a boost the plain question opens. With time left, the question is told
// which boost runs, low or high; for another service type nothing opens.
void StorePurchases::boostTold(const wire::GetDropIncreaseRateInfoResult& reply) {
    const std::optional<StoreOffer> boost = std::exchange(m_awaitedBoost, std::nullopt);
    if (!boost || !front.stock().has(*boost)) return;
    if (reply.remain_time <= 0) return showYoucost(*boost);
    const auto running = RunningBoost(reply.service_type);
    if (running == RunningBoost::low || running == RunningBoost::high) showYoucost(*boost, running);
}

void StorePurchases::IsCanBuyShip(const StoreOffer& ship) {
    // The callback keeps its own copy of the ship, as the reference may be gone when it runs, and
    // asks the stock again in case a restock came between.
    ui::checkShipDelivery(screen, [this, ship] {
        if (front.stock().has(ship)) initPropslider(ship);
    });
}

// The dialogs.

void StorePurchases::showYoucost(const StoreOffer& offer, RunningBoost running) {
    // Set before the dialog opens, so that stockChanged can withdraw the question. Its yes orders
    // exactly one pack.
    m_inQuestion = offer;
    UICommon& popUps = UICommon::openCommonView(screen);
    ui::flushNConfirmView(popUps, questionAbout(offer, running), [this, offer] { order(offer, 1); });
    ui::setIcon(popUps.getViewRoot(PRICE_QUESTION), "image_silver_1", currencyPictureOf(offer));
}

void StorePurchases::initPropslider(const StoreOffer& offer) {
    // The smaller limit wins: money for 7 packs and room for 4 give 4. The floor of 1 keeps the
    // slider's range from being empty.
    const int most = std::max(front.stock().limitsOf(offer).most(), 1);
    const auto [name, picture] = nameAndPictureOf(offer);
    m_inQuestion = offer;
    Widget* dialog = ui::openDialog(screen, QUANTITY_DIALOG);
    ui::setText(dialog, "label_item_name", offer.count > 1 ? name + " " + ui::times(offer.count) : name);
    ui::shrinkToWidth(dialog, "label_item_name");
    ui::setIcon(dialog, "image_item", picture);
    ui::setBgButtonFormIdAndType(dialog, "image_items_bg", offer.itemId, offer.kind);
    ui::setIcon(dialog, "image_silver_1", currencyPictureOf(offer));

    const auto slider = UINavrelSlider::create(dialog, most, [dialog, offer, most](int packs) {
        // With a single pack to choose there is nothing to slide, so the slider takes no touch.
        ui::setTouchable(dialog, "slider_goods_num", most > 1);
        changeCost(dialog, offer, packs);
    });
    slider->choose(1);
    ui::onAnswer(dialog, "button_n_no");
    // The number is read when yes is tapped, so the order gets the slider's final position.
    ui::onAnswer(
        dialog, "button_n_yes", [this, offer, slider] { order(offer, slider->getCurrentNumber()); },
        Sound::coins);
}

// Withdraws the open dialog when its offer has left the stock. m_inQuestion doesn't tell which of
// the two dialogs is up, so both are closed by name.
void StorePurchases::stockChanged() {
    if (!m_inQuestion || front.stock().has(*m_inQuestion)) return;
    m_inQuestion.reset();
    ui::closeDialog(ui::findDialog(screen, QUANTITY_DIALOG));
    if (UICommon* popUps = UICommon::of(screen)) popUps->closeView(PRICE_QUESTION);
}

// Clearing m_inQuestion ends the dialog's tie to the stock, so a restock after the order closes
// nothing. The sailor house has a request of its own, and its answer arrives at
// boughtForSailorCoins instead of bought.
void StorePurchases::order(const StoreOffer& offer, int packs) {
    m_inQuestion.reset();
    m_ordered = offer;
    if (offer.list == StoreList::sailorHouse)
        request::buyNTicketMarketActivities(int(offer.list), offer.uniqueId, packs, &screen);
    else
        request::buyNTicketMarketItem(int(offer.list), offer.uniqueId, packs, &screen);
}

// The answers. The account has taken their totals by now.

void StorePurchases::bought(const wire::BuyNTicketMarketItemResult& reply) {
    front.updateCoinGold();
    // A bare offer built from the reply, only to ask whether it was an escort. An escort skips
    // deliver: it gets no success message and no new page.
    const StoreOffer sold = {.list = StoreList(reply.type), .itemId = reply.itemid};
    if (sold.isEscort()) return escortDialog(StoreService(reply.itemid));
    // The reply's boost time is passed on only if the last order was a boost.
    if (m_ordered && m_ordered->isBoost())
        doors::updataDorpserviceTime(reply.drop_rate_increase_ramian_time, reply.drop_rate_increase_type);
    deliver(reply.itemid, reply.count);
}

void StorePurchases::escortDialog(StoreService escort) {
    // Outside the city the purchase stands, but the store stays open and no escort dialog follows.
    if (currentPlace() != SCENE_TAG::city) return;
    front.shut();
    ui::escortFromStore(screen, escort);
}

void StorePurchases::notBought(int code) {
    constexpr int SERVICE_STILL_RUNS = 110;
    if (code == SERVICE_STILL_RUNS)
        return UIInform::openViewAutoClose(screen, "TIP_NTICKETSHOP_SERVICE_NOT_END");
    if (isRefusal(code)) front.updateCoinGold();
}

// For a list other than the sailor house the page is only asked for again, with no message and no
// delivery.
void StorePurchases::boughtForSailorCoins(const wire::BuyNTicketMarketActivitiesResult& reply) {
    if (StoreList(reply.type) != StoreList::sailorHouse) return front.askForPage(withoutLoading(&screen));
    front.updateCoinGold();
    deliver(reply.itemid, reply.count);
}

void StorePurchases::notBoughtForSailorCoins(int code) {
    constexpr int TOO_FEW_COINS = 102, BAG_FULL = 104;
    if (code == BAG_FULL) UIInform::openConfirmYes(screen, "TIP_EXCREATE_BAG_FULL");
    if (code == TOO_FEW_COINS) UIInform::openConfirmYes(screen, "TIP_SAILOR_HOURE_SAILOR_COIN_SHORTAGE");
}

// Shared end of both kinds of purchase. The page is asked for again because the stock and limits
// on show date from before the purchase.
void StorePurchases::deliver(int itemId, int count) {
    constexpr int DISGUISE = 62;  // the city's guard counts them
    if (itemId == DISGUISE && count > 0) doors::flushSudanMaskNum(count);
    UIInform::openViewAutoClose(screen, "TIP_SAILOR_HOURE_BUG_ITME_SUCCESS");
    front.askForPage(withoutLoading(&screen));
    NREventManager::PushEvent(EVT_STORE_DELIVERED);
}
