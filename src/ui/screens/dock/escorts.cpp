/*
 * Sells the two escorts and starts the trip. A tap on button_automatictrade asks about the race,
 * that answer asks for the market's offers, and these open the window. A chosen card passes its
 * checks and a cost dialog before the order goes out, and the answer to the order begins the trip.
 * The checks read m_escortItems, so nothing can be chosen before it is filled.
 */
#include "ui/screens/dock/escorts.h"

#include <cmath>
#include <utility>

#include "data/models/city.h"
#include "data/models/hero.h"
#include "data/offer_price.h"
#include "net/requests/store.h"
#include "ui/common/cities/city_list.h"
#include "ui/common/money/gold_payment.h"
#include "ui/common/notices/costs.h"
#include "ui/common/voyages/escort_rules.h"
#include "ui/common/voyages/race.h"
#include "ui/common/voyages/trip_home.h"
#include "ui/framework/clocks.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "wire/racing.h"
#include "wire/store.h"

namespace {

using enum StoreService;

constexpr const char* VIEW = "dock/navrelUI_dock_escort.csb";
constexpr int ESCORT_MARKET = 2;

// The fraction is kept: 1250 gives 12.5.
double priceOf(const wire::NTicketMarketItemDefine& offer) {
    return GetPriceNum(offer) / 100.0;  // it counts in hundredths
}

}  // namespace

// The buy button is silent, because the coins are heard when the order is sent.
const ButtonTable<Escorts> Escorts::buttons = {
    {"button_automatictrade", [](Escorts& escorts) { askAboutTheRace(&escorts.screen); }},
    {"button_buy_price", &Escorts::choose, Sound::none},
    {"button_close", [](Escorts& escorts) { escorts.screen.closeView(VIEW); }},
};

const ReplyTable<Escorts> Escorts::replies = {
    on<wire::GetRacingStatusResult>(&Escorts::JudgeIsRacingBeforeEscort),
    on<wire::GetNTicketMarketItemsResult>(&Escorts::openAutoMatictrade, "TIP_NTICKET_GETGOODINFO_FAIL"),
    on<wire::BuyNTicketMarketItemResult>(&Escorts::bought),
};

Escorts::Escorts(UIBasicLayer& dock) : ScreenPart(dock) {
    use(buttons, replies);
}

// Also null before the first offers have come. Of two entries for one service the first counts.
const wire::NTicketMarketItemDefine* Escorts::offerOf(StoreService escort) const {
    if (!m_escortItems) return nullptr;
    for (const wire::NTicketMarketItemDefine& offer :
        wire::list(m_escortItems->items, m_escortItems->n_items))
        if (StoreService(offer.itemId) == escort) return &offer;
    return nullptr;
}

void Escorts::JudgeIsRacingBeforeEscort() {
    if (isRacing()) return UIInform::openViewAutoClose(screen, "TIP_RACE_ESCORT_TOAST");
    request::getNTicketMarketItems(ESCORT_MARKET, &screen);
}

void Escorts::openAutoMatictrade(const wire::GetNTicketMarketItemsResult& offers) {
    m_escortItems = wire::copy(offers);
    Widget* view = screen.openView(VIEW);
    if (!view) return;
    showOffer(primaryEscort, "image_escort", "res/Nticket_coin/escort_primary.png");
    showOffer(seniorEscort, "image_escort_0", "res/Nticket_coin/escort_senior.png");
    ui::countDown(*view, "cooling", offers.deliverServiceCD, [this](int64_t left) { escortTimeFresh(left); });
}

void Escorts::showOffer(StoreService escort, const char* panel, const char* picture) {
    Widget* card = ui::find(screen.getViewRoot(VIEW), panel);
    // The tag tells choose which card was tapped. It is set even without an offer, when the card
    // keeps its layout and choose ignores the tap.
    ui::setTag(card, "button_buy_price", int(escort));
    const wire::NTicketMarketItemDefine* offer = offerOf(escort);
    if (!offer) return;
    ui::setIcon(card, "image_sale_item", picture);
    ui::setMoney(card, "label_n_num", std::llrint(priceOf(*offer)));
}

// Concerns the home escort alone. With 0 seconds left it counts as ready.
void Escorts::escortTimeFresh(int64_t secondsLeft) {
    m_escortCooling = secondsLeft > 0;
    Widget* button = ui::find(screen.getViewRoot(VIEW), "image_escort/button_buy_price");
    ui::showEscortCooling(button, secondsLeft);
    ui::setBright(button, "", !m_escortCooling);
}

void Escorts::choose(const Widget& button) {
    const auto escort = StoreService(button.tag());
    if (!offerOf(escort)) return;
    escort == primaryEscort ? choosePrimaryEscort() : ShowAdvanceEscortCities();
}

void Escorts::choosePrimaryEscort() {
    if (const char* objection = objectionToEscortHome(primaryEscort, m_escortCooling))
        return UIInform::openViewAutoClose(screen, objection);
    // Used unchecked, since choose has made sure that the offer exists.
    const wire::NTicketMarketItemDefine* offer = offerOf(primaryEscort);
    if (m_escortItems->coins < priceOf(*offer)) return UIInform::openSilverNotEnoughYesOrNo();
    // The callback keeps the offer's id and not the pointer, because newer offers replace the list
    // it points into.
    const auto buy = [this, offerId = offer->uniqueId] {
        audio().vplayButtonEffect(Sound::coins);
        request::buyNTicketMarketItem(ESCORT_MARKET, offerId, 1, &screen);
    };
    ui::showYourCost(screen, offer, buy, hero().bornCityId);
}

void Escorts::ShowAdvanceEscortCities() {
    const CityData& world = CityData::getInstance();
    // A copy, so that the filter leaves the model's licences alone. With licences for 3, 7 and 9,
    // the last city being 7 and 9 not visited, 3 remains.
    std::vector<int> cities = world.licenseCityIds;
    std::erase_if(
        cities, [&](int cityId) { return cityId == hero().lastCityId || !world.IsVisitedCity(cityId); });
    // This object goes when the dock does, so the weak pointer is tested before anything here is
    // touched.
    ui::chooseCity(std::move(cities), "IDS_ESCORT_NO_CITY", [this, dock = WeakPtr(&screen)](int cityId) {
        if (dock) OnChooseAdvanceEscortCity(cityId);
    });
}

void Escorts::OnChooseAdvanceEscortCity(int cityId) {
    // Looked up again, as the offers may have changed during the choice.
    const wire::NTicketMarketItemDefine* offer = offerOf(seniorEscort);
    if (!offer) return;
    if (m_escortItems->golds < priceOf(*offer)) return ui::offerGoldStore(screen, int64_t(priceOf(*offer)));
    const auto buy = [this, offerId = offer->uniqueId, cityId] {
        audio().vplayButtonEffect(Sound::coins);
        request::buyNTicketMarketItemWithExtra(ESCORT_MARKET, offerId, 1, cityId, &screen);
    };
    ui::showYourCost(screen, offer, buy, cityId);
}

void Escorts::bought(const wire::BuyNTicketMarketItemResult& reply, const wire::BuyNTicketMarketItem& asked) {
    const auto escort = StoreService(reply.itemid);
    if (escort != primaryEscort && escort != seniorEscort) return;
    screen.closeView(VIEW);
    screen.setUIType(UI_VIEW_TYPE::sea);
    screen.playAudio();
    // The order for the way home carried no city, so the hero's is taken. The other order's city
    // comes back with the request.
    ui::escortFromDock(screen, escort, escort == primaryEscort ? hero().bornCityId : asked.extra_id);
}
