/*
 * Finds the names, pictures, questions and price texts for the store's offers. Nearly all of it
 * turns on serviceOf: an offer found in the table of services takes its texts from there, and any
 * other is treated as a thing and looked up by kind and id. questionAbout puts these pieces
 * together into what the player is asked before he pays.
 */
#include "ui/screens/store/offer_texts.h"

#include <algorithm>

#include "core/platform/chinese.h"
#include "data/legacy/world_records.h"
#include "data/models/hero.h"
#include "data/static/catalogue/pictures.h"
#include "engine/graphics/picture.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"

namespace {

std::string dictionaryText(std::string_view key) {
    return ui::phrase(key);
}

// Entries that name neither of the last two fields use ui::phrase and are sold singly. Items 20013
// and 20014 alone set isSoldSingly to false.
constexpr struct Service {
    int itemId;
    const char *picture, *name, *explanation;
    std::string (*text)(std::string_view key) = ui::phrase;
    bool isSoldSingly = true;
} SERVICES[] = {
    {int(StoreService::seniorEscort), ICON_ESCORT_SENIOR, "TIP_NTICKETSHOP_BUY_SENIOR_ESCORT",
        "TIP_NTICKETSHOP_ESCORT_CONTENT"},
    {int(StoreService::primaryEscort), ICON_ESCORT_PRIMARY, "TIP_NTICKETSHOP_BUY_PRIMARY_ESCORT",
        "TIP_NTICKETSHOP_PRIMARY_ESCORT_CONTENT"},
    {int(StoreService::lowDropRate), ICON_DROP_LOW, "TIP_NITICKET_LOW_DROPS",
        "TIP_NITICKET_LOW_DROPS_CONTENT"},
    {int(StoreService::highDropRate), ICON_DROP_HIGH, "TIP_NITICKE_SENIOR_DROPS",
        "TIP_NITICKE_SENIOR_DROPS_CONTENT"},
    {20003, "res/items_icon_128/items_20003.png", "IDS_ITEM_2003", "IDS_ITEM_DESC_2003", dictionaryText},
    {20004, "res/items_icon_128/items_20004.png", "IDS_ITEM_2004", "IDS_ITEM_DESC_2004", dictionaryText},
    {20013, "res/items_icon_128/items_20013.png", "IDS_ITEM_2013", "IDS_ITEM_DESC_2013", dictionaryText,
        false},
    {20014, "res/items_icon_128/items_20014.png", "IDS_ITEM_2014", "IDS_ITEM_DESC_2014", dictionaryText,
        false},
};

const Service* serviceOf(const StoreOffer& offer) {
    // The same item id in another list, or among the random offers of the black market, means the
    // thing and not the service, so it gets no entry.
    if (offer.list != StoreList::blackMarket || offer.isRandom) return nullptr;
    const Service* found = std::ranges::find(SERVICES, offer.itemId, &Service::itemId);
    return found == std::end(SERVICES) ? nullptr : found;
}

const char* boostQuestion(const StoreOffer& boost, RunningBoost running) {
    // Must be called for a boost only, since whatever is not the low one counts as the high one.
    // With the low boost running and the high one on offer, the key is TIP_NTICKETSHOP_LOW_SENIOR.
    const bool isLow = boost.is(StoreService::lowDropRate);
    switch (running) {
        case RunningBoost::low: return isLow ? "TIP_NTICKETSHOP_LOW_LOW" : "TIP_NTICKETSHOP_LOW_SENIOR";
        case RunningBoost::high:
            return isLow ? "TIP_NTICKETSHOP_SENIOR_LOW" : "TIP_NTICKETSHOP_SENIOR_SENIOR";
        default: return isLow ? "TIP_NTICKETSHOP_LOW_DROPS" : "TIP_NTICKETSHOP_SENIOR_DROPS";
    }
}

std::string packText(const StoreOffer& pack) {
    // The item id is also read as a kind of money. Packs of silver or premium money name their
    // count, and anything else is named once.
    const auto money = MoneyId(pack.itemId);
    if (money != MoneyId::silver && money != MoneyId::premium) return getItemName(pack.itemId) + " x1";
    return ui::phrase(money == MoneyId::silver ? "TIP_BANK_SILVER" : "TIP_NTICKET_GOLD") + " x " +
           ui::numSegment(pack.count);
}

}  // namespace

NameAndPath nameAndPictureOf(const StoreOffer& offer) {
    if (const Service* service = serviceOf(offer)) return {service->text(service->name), service->picture};
    return getItemNameAndPath(offer.kind, offer.itemId);
}

// Both of the store's escorts lead home.
std::optional<std::string> explanationOf(const StoreOffer& offer) {
    const Service* service = serviceOf(offer);
    if (!service) return std::nullopt;
    return ui::fill(
        service->text(service->explanation), {{"[cityname]", getCityInfoByID(hero().bornCityId).name}});
}

bool isSoldSingly(const StoreOffer& offer) {
    const Service* service = serviceOf(offer);
    // Outside the services, only offers of the silver list are sold without asking how many.
    return service ? service->isSoldSingly : offer.list == StoreList::silver;
}

CostQuestion questionAbout(const StoreOffer& offer, RunningBoost running) {
    const std::optional<std::string> explanation = explanationOf(offer);
    // No explanation means that the offer is no service, so the question names the pack under a
    // general title. A service has its own name as the title. A boost asks with regard to the one
    // already running, and the other services show their explanation.
    if (!explanation)
        return {ui::phrase("TIP_NTICKETSHOP_BUY_N_OR_COIN"),
            ui::phrase("TIP_NTICKET_SHOP_YOUWILL_BUY") + " " + packText(offer), offer.cost(), Sound::coins};
    return {nameAndPictureOf(offer).name,
        offer.isBoost() ? ui::phrase(boostQuestion(offer, running)) : *explanation, offer.cost(),
        Sound::coins};
}

std::string currencyPictureOf(const StoreOffer& offer) {
    if (offer.list == StoreList::sailorHouse) return getItemIconPath(int(CurrencyItem::sailorCoins));
    // The choice has to agree with StoreStock::limitsOf, which picks the player's means by the
    // same two tests. Otherwise the picture would show one currency and the limit count another.
    return offer.is(StoreService::primaryEscort) ? ICON_SILVER : ICON_PREMIUM;
}

void showOfferPicture(Widget* image, const std::string& picture) {
    if (!image) return;
    ui::setIcon(image, "", picture);
    // The height stays and the width follows the picture: in an image 100 high, a picture of 64 by
    // 128 becomes 50 by 100. As the height is never changed, showing one picture after another
    // does not make the image shrink or grow.
    const Size own = Picture(picture).size().value_or(Picture::MISSING_SIZE);
    const float height = image->size().height;
    image->setSize({height * own.width / own.height, height});
}

std::string categoryName(StoreCategory category) {
    // The keys stand in the order of the values of StoreCategory, which index them. A negative
    // value becomes a huge size_t, so it gives the empty text just like one past the end.
    constexpr const char* KEYS[] = {"TIP_NTICKET_ALL", "TIP_NTICKET_SPECIAL", "TIP_NTICKET_MATERIAL",
        "TIP_NTICKET_CONSUMABLES", "TIP_NTICKET_SCOLLS", "TIP_NTICKET_SHIPS", "TIP_NTICKET_SHIPS_PARTS",
        "TIP_NTICKET_ENHANCE", "TIP_NTICKET_SHIP_BLUEPTINTS", "TIP_NTICKET_EQUIP_BLUEPTINTS"};
    return size_t(category) < std::size(KEYS) ? ui::phrase(KEYS[size_t(category)]) : "";
}

// Chinese names the tenths that are left to pay.
std::string reductionText(int discount, int language) {
    // A discount of 30 gives 7 in Chinese and 30 percent elsewhere. The division drops the
    // remainder, so 25 gives 7 as well.
    const std::string amount =
        isChinese(language) ? ui::numSegment((100 - int64_t(discount)) / 10) : ui::inPercent(discount);
    return amount + " " + ui::phrase("TIP_NTICKET_ON_SALE_OFF");
}
