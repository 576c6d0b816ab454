/*
 * Gathers four answers about a city and fills a panel with them. Each of the first three handlers
 * asks for the next answer, and the first two keep copies of theirs because later steps read them.
 * friendsTold opens the view and fills it before it asks for the taxes, whose handler needs that
 * view. A failure among the first three closes the panel; a failed tax request falls back on the
 * list known from before.
 */
#include "ui/screens/city/city_information.h"

#include "data/models/hero.h"
#include "net/requests/city.h"
#include "net/requests/market.h"
#include "ui/framework/lists.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/city/city_rules.h"
#include "wire/city.h"
#include "wire/market.h"

namespace {

constexpr int PRODUCT_SLOTS = 6, PRODUCTS_IN_A_ROW = 3;
constexpr int OPAQUE = 255;

constexpr CitySheet::Layout LOCAL_SHEET = {.file = "navrelUI_localinfo.csb",
    .title = "image_bg",
    .list = "listview_friend",
    .developmentHelp = "button_port_info_0",
    .taxHelp = "button_tax_rate_info",
    .marksWithRoomToTheRight = 4};

// A locked product keeps its place and its name, but gets the cover and the lock, and the name is
// drawn at opacity 127 instead of 255.
void showProduct(Widget* slot, int goodsId, bool isLocked) {
    constexpr int HALF_SEEN = 127;
    CitySheet::showGoods(slot, goodsId);
    ui::setBgButtonFormIdAndType(slot, "button_good_bg", goodsId, ThingKind::goods);
    ui::show(slot, {"image_black", "image_lock"}, isLocked);
    if (Widget* name = ui::find(slot, "label_goods_name")) name->setOpacity(isLocked ? HALF_SEEN : OPAQUE);
}

}  // namespace

const ButtonTable<CityInformation> CityInformation::buttons = {
    {"button_close", &CityInformation::close},
    {"button_buy_0", &CityInformation::openTaxList},
};

const ReplyTable<CityInformation> CityInformation::replies = {
    on<wire::GetPalaceInfoResult>(&CityInformation::palaceTold, &CityInformation::giveUp),
    on<wire::GetCityProducesResult>(&CityInformation::producesTold, &CityInformation::giveUp),
    on<wire::GetFriendValueResult>(&CityInformation::friendsTold, &CityInformation::giveUp),
    on<wire::GetCityTaxResult>(&CityInformation::taxesTold, &CityInformation::showTaxes),
};

CityInformation::CityInformation(Known known)
    : CityPanel(LOCAL_SHEET.file), known(std::move(known)), sheet(*this, LOCAL_SHEET) {
    use(buttons, replies);
}

bool CityInformation::init() {
    request::getPalaceInfo(wished(this));
    return true;
}

void CityInformation::palaceTold(const wire::GetPalaceInfoResult& palace) {
    m_palaceInfo = wire::copy(palace);
    // A nation index of 0 means that the server named none, so the table decides. showMaincityInfo
    // reads the result back from the hero for the header.
    hero().curCityAreaId = holderOfCity(hero().lastCityId, palace.nationIdx);
    request::getCityProduces(this);
}

void CityInformation::producesTold(const wire::GetCityProducesResult& produces) {
    constexpr int OF_THE_CITY = 1;
    m_cityProduces = wire::copy(produces);
    request::getFriendValue(OF_THE_CITY, this);
}

void CityInformation::friendsTold(const wire::GetFriendValueResult& friends) {
    // Everything below needs the widgets, so nothing is filled or asked for when the view does not
    // open.
    if (!open()) return;
    relations = Relations(friends, m_palaceInfo->nationIdx);
    showMaincityInfo(friends);
    request::getCityTax(hero().lastCityId, silently(this));
}

// Writes into the shared list instead of replacing the pointer, so the city sees the new rates
// too.
void CityInformation::taxesTold(const wire::GetCityTaxResult& taxes) {
    *known.taxes = nationTaxesOf(taxes);
    showTaxes();
}

// Runs after a good and a failed tax answer alike. The button appears only for a hero of the
// nation that the palace answer names.
void CityInformation::showTaxes() {
    sheet.InitTaxRate(*known.taxes);
    ui::show(view(), "button_buy_0", hero().nation == m_palaceInfo->nationIdx);
}

void CityInformation::giveUp() {
    close();
}

void CityInformation::showMaincityInfo(const wire::GetFriendValueResult& friends) {
    const wire::GetPalaceInfoResult& palace = *m_palaceInfo;
    sheet.showHeader(hero().curCityAreaId, hero().curCityAreaId);
    sheet.showFigures(palace);
    sheet.linkTo(nationCities);
    sheet.showPalacePopularGood(known.popularGoods);
    ui::setPhrase(view(), "label_license",
        known.hasLicence ? "TIP_MAINCITY_HAVE_BUSINESS_LICENSE" : "TIP_MAINCITY_HAVE_NO_BUSINESS_LICENSE");
    sheet.showMayor(palace);
    // A new direction of 0 counts as none, and the old one is shown.
    sheet.showDirection(palace.newDevDirection ? palace.newDevDirection : palace.oldDevDirection);
    showProducts();
    sheet.cityFriendshipShow(friends);
    sheet.InitTaxRate(*known.taxes);
    ui::hide(view(), "button_buy_0");  // until there is a list to show
    ui::addListViewBar(view(), "listview_friend");
}

void CityInformation::showProducts() {
    const auto products = wire::list(m_cityProduces->produces, m_cityProduces->n_produces);
    ui::setPhrase(view(), "label_cp", "TIP_CITY_INFORMATION_LOCAL_PRODUCTION_TITLE");
    // Visits all six slots so that the spare ones are hidden. With four products, indexes 0 to 2
    // go to panel_cp_1, 3 goes to panel_cp_2, and 4 and 5 are hidden.
    for (int index = 0; index < PRODUCT_SLOTS; ++index) {
        Widget* slot = CitySheet::goodsSlot(
            ui::find(view(), index < PRODUCTS_IN_A_ROW ? "panel_cp_1" : "panel_cp_2"), index);
        ui::show(slot, "", index < std::ssize(products));
        if (index >= std::ssize(products)) continue;
        const wire::CityProduceDefine& product = products[index];
        // An equal level is enough: a product that requires 3 is open at level 3 and locked at
        // level 2.
        showProduct(slot, product.goodsId, product.requiredTradeLevel > m_cityProduces->currentTradeLevel);
    }
}

void CityInformation::openTaxList() {
    openTaxView(*this, *known.taxes, relations, m_palaceInfo->isMayor);
}
