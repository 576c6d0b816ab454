/*
 * Draws the stock that StoreFront holds, in one of three forms: rows of silver packs, a table of
 * tiles, or the chest and key counts. updateStoreView picks the form by list; packs and tiles
 * share showPrice, whose buttons hand a copy of their offer to the front's handlers. m_category
 * filters the tiles and survives a refresh of the same page. The primary escort's button is
 * remembered, so that showCooling can update it without drawing the tiles again.
 */
#include "ui/screens/store/shelves.h"

#include <ranges>

#include "core/platform/chinese.h"
#include "core/platform/utils.h"
#include "core/scene_tags.h"
#include "ui/common/looks/blink_star.h"
#include "ui/common/voyages/escort_rules.h"
#include "ui/framework/dialog.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/store/front.h"
#include "ui/screens/store/offer_texts.h"

namespace {

constexpr const char *PACKS = "listview_sale", *TILES = "panel_offers", *BUY_BUTTON = "button_buy_price";
constexpr int COLUMNS = 3;
constexpr float SHELF_GAP = 8;

// For tests and steps, which find an offer by its number.
void nameAfter(Widget* entry, const StoreOffer& offer) {
    // The number 17 gives "offer_17".
    if (entry) entry->setName("offer_" + std::to_string(offer.uniqueId));
}

void addSparkle(Widget* picture) {
    constexpr float SCALE = 1.1;
    constexpr double SECONDS_A_ROUND = 1.2;
    if (!picture) return;
    const auto sparkle = make<LoopingSprite>(blinkStar().lasting(SECONDS_A_ROUND));
    sparkle->setScale(SCALE);
    // The sparkle is a child of the picture, so its position is in the picture's own space and it
    // goes when the picture goes.
    sparkle->setPosition(picture->size().centre());
    picture->add(sparkle);
}

// Steps the font down by length before the final fit to the width. The length is in bytes, not
// characters, hence separate limits for Chinese. Elsewhere a name of 30 bytes keeps its size, one
// of 31 to 43 gets 20, and one of 44 or more gets 18.
void setTextSize(Text* name) {
    if (!name) return;
    const size_t bytes = name->string().size();
    if (isChinese()) {
        if (bytes >= 25) name->setFontSize(20);
    } else if (bytes >= 31) {
        name->setFontSize(bytes >= 44 ? 18 : 20);
    }
    name->shrinkToWidth();
}

bool isOverCity() {
    return currentPlace() == SCENE_TAG::city || currentPlace() == SCENE_TAG::guidedCity;
}

bool isHalfOutOfView(const Widget& touched) {
    // Climbs from the widget to the nearest table around it, and that table alone decides. A
    // widget outside any table counts as in view.
    for (Node* holder = touched.parent(); holder; holder = holder->parent())
        if (const auto* table = as<Table>(holder)) return ui::IsTargetOutTableView(*table, touched);
    return false;
}

}  // namespace

const ButtonTable<StoreShelves> StoreShelves::buttons = {
    {"button_ship_parts", &StoreShelves::openCategories},
    {"button_open", [](StoreShelves&) {}},  // the protocol has no request that opens a chest
};

StoreShelves::StoreShelves(StoreFront& front) : ScreenPart(front.screen), front(front) {
    use(buttons);
}

void StoreShelves::updateStoreView(bool isNewPage) {
    // A category belongs to one visit to a page; a refresh of the same page leaves the player's
    // choice alone.
    if (isNewPage) m_category = StoreCategory::all;
    const StoreList list = front.stock().list;
    ui::show(front.view(), PACKS, list == StoreList::silver);
    ui::show(front.view(), TILES, list != StoreList::silver);
    // Hidden for each page first, since only showTiles may bring it back.
    ui::hide(front.view(), "panel_centent_no");
    switch (list) {
        case StoreList::silver: return showSilverPacks(!isNewPage);
        case StoreList::luckyChest: return updateLuckyChest();
        default: return showTiles();
    }
}

// Fills one list with two kinds of rows: a wide row for each featured pack, then rows of up to
// three regular packs.
void StoreShelves::showSilverPacks(bool keepsPlace) {
    constexpr int FEATURED_HEAP = 3;
    Widget* view = front.view();
    List* shelf = ui::find<List>(view, PACKS);
    if (!shelf) return;
    // Read before the list is refilled and set again only after the last row is in, when the
    // content has its full height once more.
    const Point place = shelf->offset();
    const SilverPacks packs(front.stock().offers);
    ui::fillList(
        view, PACKS, "image_onsale_bg", packs.featured, [this](Widget* row, const StoreOffer& offer) {
            fillPack(row, offer, FEATURED_HEAP);
            ui::setText(row, "label_off", reductionText(offer.discount, Utils::getLanguage()));
            ui::shrinkToWidth(row, "label_off");
            addSparkle(ui::find(row, "image_sale_item"));
        });

    const Widget* rowTemplate = ui::find(view, "listView_for_table");
    const Widget *plain = ui::find(view, "image_sale_ic_1"), *withBonus = ui::find(view, "image_sale_ic_2");
    List* row = nullptr;
    // One counter serves both the columns and the heaps. Five regular packs start rows at 0 and 3,
    // so they stand as three and two, and as number goes up before it is passed, their heaps are 1
    // to 5.
    for (int number = 0; const StoreOffer& offer : packs.regular) {
        if (number % COLUMNS == 0) row = as<List>(ui::appendRow(shelf, rowTemplate));
        // In a regular pack the discount is shown as a bonus, "+" and a percentage, and needs the
        // template with that label; the featured rows show theirs as a reduction.
        Widget* pack = ui::appendRow(row, offer.discount ? withBonus : plain);
        fillPack(pack, offer, ++number);
        if (offer.discount) ui::setText(pack, "label_amount_2", "+" + ui::inPercent(offer.discount));
    }
    if (keepsPlace) shelf->setOffset(place);
    ui::addListViewBar(view, PACKS);
}

void StoreShelves::fillPack(Widget* pack, const StoreOffer& offer, int heap) {
    nameAfter(pack, offer);
    // A pack's itemId is read as a kind of money here, so fillPack suits only the silver page.
    ui::setIcon(pack, "image_sale_item", getNticketOrCoinPath(MoneyId(offer.itemId), heap));
    ui::setCount(pack, "label_amount", offer.count);
    ui::shrinkToWidth(pack, "label_amount");
    showPrice(pack, offer);
}

void StoreShelves::showTiles() {
    Widget* view = front.view();
    std::vector<StoreOffer> offers = front.stock().inCategory(m_category);
    ui::setText(view, "button_ship_parts", categoryName(m_category));
    // Must come before the offers are moved into the table below. The notice is for a chosen
    // category without offers; under "all" an empty stock shows no notice.
    ui::show(view, "panel_centent_no", offers.empty() && m_category != StoreCategory::all);
    // The page key joins list and category, so the black market's special offers have {2, 1} and
    // differ from its full list, {2, 0}.
    ui::fillTable(view, TILES, "image_blackmarket_sale_1", std::move(offers),
        [this](Widget* tile, const StoreOffer& offer) { fillTile(tile, offer); },
        {.columns = COLUMNS, .gap = SHELF_GAP, .page = {int(front.stock().list), int(m_category)}});
}

void StoreShelves::fillTile(Widget* tile, const StoreOffer& offer) {
    const auto [name, picture] = nameAndPictureOf(offer);
    nameAfter(tile, offer);
    ui::setText(tile, "label_amount", name);
    setTextSize(ui::find<Text>(tile, "label_amount"));
    showOfferPicture(ui::find(tile, "image_sale_item"), picture);
    ui::setCount(tile, "label_amount_1", offer.count);
    ui::setOutline(tile, "label_amount_1", 2);
    ui::show(tile, "label_amount_1", offer.count > 1);
    // The handler holds its own copy of the offer, as the stock may be replaced while the tile is
    // on show. A tap on a tile that is partly scrolled out is ignored.
    ui::onTap(tile, "Button_1", [this, offer, tile] {
        if (front.handlers.explain && !isHalfOutOfView(*ui::find(tile, "Button_1")))
            front.handlers.explain(offer);
    });
    showPrice(tile, offer);
    if (offer.isEscort()) showEscortState(ui::find(tile, BUY_BUTTON), StoreService(offer.itemId));
}

void StoreShelves::showPrice(Widget* holder, const StoreOffer& offer) {
    Widget* button = ui::find(holder, BUY_BUTTON);
    ui::setMoney(button, "label_n_num", offer.cost());
    ui::setIcon(button, "image_n", currencyPictureOf(offer));
    // Captures the offer by value, so the tap buys what this button showed even after the stock
    // has been replaced.
    ui::onTap(button, "", [this, offer] {
        if (front.handlers.buy) front.handlers.buy(offer);
    });
}

// A dim button still tells why, except where no escort starts at all.
void StoreShelves::showEscortState(Widget* button, StoreService escort) {
    // Two separate states: active depends on the place, bright on whether the escort has an
    // objection. setActive runs first so that the dimming has the last word.
    const int64_t cooling = front.stock().escortCooling;
    ui::setActive(button, "", isOverCity());
    if (objectionToEscortHome(escort, cooling > 0)) ui::setBright(button, "", false);
    if (escort != StoreService::primaryEscort) return;
    // Only the primary escort has a cooling time to show, so only its button is kept for
    // showCooling.
    m_serviceOffer = button;
    ui::showEscortCooling(button, cooling);
}

// Reads the cooling afresh from the stock, so the stock must be up to date before the call.
void StoreShelves::showCooling() {
    showEscortState(m_serviceOffer, StoreService::primaryEscort);
}

void StoreShelves::updateLuckyChest() {
    const StoreStock& stock = front.stock();
    Widget* page = ui::find(front.view(), "panel_lucky");
    ui::setNumber(page, "image_sailor_currency_0/text_num", stock.chests);
    ui::setNumber(page, "image_sailor_currency/text_num", stock.keys);
    // Opening takes both: 3 chests without a key leave the button inactive.
    ui::setActive(page, "button_open", stock.chests > 0 && stock.keys > 0);
}

void StoreShelves::openCategories() {
    Widget* dialog = ui::openDialog(screen, "navrelUI_store_category.csb");
    ui::setPhrase(dialog, "label_title", "TIP_NTICKET_CATEGORY_TITLE");
    ui::onAnswer(dialog, "button_close_1");
    // Runs from 0 to 9, all to equipmentPlans. The bound relies on equipmentPlans being the last
    // category; one added after it would be missing from the dialog.
    const auto numbers = std::views::iota(0, int(StoreCategory::equipmentPlans) + 1);
    ui::fillList(dialog, "listview_1", numbers, [&](Widget* option, int number) {
        ui::setText(option, "", categoryName(StoreCategory(number)));
        // This handler runs after openCategories has returned, so it copies the number.
        ui::onAnswer(option, "", [this, number] { RefreshItems(StoreCategory(number)); });
    });
    ui::addListViewBar(dialog, "listview_1");
}

void StoreShelves::RefreshItems(StoreCategory category) {
    // Only the black market has categories, and the page may have turned while the dialog was
    // open. m_category is set before showTiles, which reads it.
    if (front.stock().list != StoreList::blackMarket) return;
    m_category = category;
    showTiles();
}
