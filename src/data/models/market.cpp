/*
 * Turns a price reply into one list of offers sorted by price. Both lists of the reply go through
 * offer(), which tells markets from players by the peer id and fills in the name to show.
 */
#include "data/models/market.h"

#include <algorithm>

#include "data/models/reading.h"
#include "data/picture_paths.h"
#include "data/static/localization.h"
#include "wire/market.h"

namespace {

constexpr int LOCAL_MARKET = 0, LAST_BLACK_MARKET = 10;

AuctionData offer(const wire::PriceDataDefine& price, bool popular) {
    AuctionData row;
    row.tid = price.tid;
    row.peerId = price.peerId;
    row.price = price.price;
    row.amount = price.count;
    // Ids up to 10 are markets: 0 is the local one, the others the black market. Such rows get no
    // flag, and only they carry the popular mark.
    if (price.peerId <= LAST_BLACK_MARKET) {
        const bool isLocal = price.peerId == LOCAL_MARKET;
        row.playerName =
            Localization::GetLocalDict(isLocal ? "IDS_MARKET_NPC_LOCAL" : "IDS_MARKET_NPC_BLACK");
        row.isPopularItem = popular;
        return row;
    }
    // A null name and an empty one are treated alike: the seller is shown under the secret name.
    const bool isNamed = price.name && *price.name;
    row.playerName = isNamed ? price.name : Localization::GetLocalDict("IDS_MARKET_NPC_SECRET");
    row.nationPath = price.has_nation ? getCountryIconPath(price.nation) : "res/country_icon/flag_unkown.png";
    return row;
}

}  // namespace

std::vector<AuctionData> offersIn(const wire::GetPriceDataResult& prices, bool popular) {
    std::vector<AuctionData> offers;
    for (const wire::PriceDataDefine& price : wire::list(prices.npcOnlyPrices, prices.n_npcOnlyPrices))
        offers.push_back(offer(price, popular));
    for (const wire::PriceDataDefine& price : wire::list(prices.prices, prices.n_prices))
        offers.push_back(offer(price, popular));
    // The sort is stable, so at equal prices the offers of npcOnlyPrices stay ahead of the others.
    std::ranges::stable_sort(offers, {}, &AuctionData::price);
    return offers;
}
