/*
 * Draws the city sheet from the palace data already held, and again when newer data comes.
 * palaceTold then asks for the friend values and the tax. Those answers fill only their own parts
 * of the sheet, through friendsTold and the callback in taxes.
 */
#include "ui/screens/palace/info_page.h"

#include "data/models/hero.h"
#include "net/protocol.h"
#include "net/requests/city.h"
#include "ui/common/cities/licence.h"
#include "ui/framework/lists.h"
#include "wire/city.h"

namespace palace {

const ButtonTable<InfoPage> InfoPage::buttons = {
    {"button_license_info", help("TIP_PALACE_LICENSE_INFO_TITLE", "TIP_PALACE_LICENSE_INFO_CONTENT")},
    {"button_license2_info", help("TIP_PALACE_LICENSE_INFO_TITLE", "TIP_PALACE_BUY_LICENCE_BEFORE_CONTENT")},
    {"button_Current_info", help("TIP_PALACE_CURRENT_INFO_TITLE", "TIP_PALACE_CURRENT_INFO_CONTENT")},
    {"button_buy_0", [](InfoPage& page) { page.taxes.openList(); }, Sound::none},
    {"button_buy", &InfoPage::offerLicence},
};

InfoPage::InfoPage(Visit& visit, PlayerCards& cards, NationCities& cities, TaxRates& taxes)
    : Page(visit), cards(cards), cities(cities), taxes(taxes) {
    use(buttons);
    // The callback holds a pointer to this page, so taxes must not call it after the page is gone.
    taxes.told = [this] { showTaxRate(); };
}

// What is known already slides in, and the reply corrects it.
void InfoPage::open() {
    visit.court.viewAction(INFO_VIEW);
    showPalaceInfo();
    showTaxRate();
    request::getPalaceInfo(&screen);
}

void InfoPage::palaceTold() {
    showPalaceInfo();
    needFriendValues();
    request::getCityTax(hero().lastCityId, silently(&screen));
}

void InfoPage::friendsTold() {
    sheet.cityFriendshipShow(*visit.m_friendValue);
}

void InfoPage::showPalaceInfo() {
    // Before the first reply nationIdx is 0, and the hero's current area stands in for it. The
    // second argument still carries the number as told.
    sheet.showHeader(info().nationIdx >= 1 ? info().nationIdx : hero().curCityAreaId, info().nationIdx);
    sheet.showFigures(info());
    sheet.linkTo(cities);
    sheet.showMayor(info(), [this, cid = info().mayorId] { cards.open(cid); });
    sheet.showDirection(info().newDevDirection);
    sheet.showPalacePopularGood(protocol().popularGoods);
    showLicence();
    ui::addListViewBar(sheet.view(), INFO_SHEET.list);
}

void InfoPage::showLicence() {
    // This counts only for a hero with a licence; without one it is for sale at any fame. With
    // level 5 required, a holder at 4 is suspended and one at 5 is not.
    const Licence held =
        hero().fameLevel() < info().licenseRequiredFameLv ? Licence::suspended : Licence::held;
    showBussinessliceView(
        sheet.view(), hero().hasLicence ? held : Licence::forSale, info().licensePrice, info());
}

void InfoPage::showTaxRate() {
    sheet.InitTaxRate(taxes.rates());
    // Both must hold: the rates have arrived, and the hero belongs to the city's nation.
    ui::show(sheet.view(), "button_buy_0", taxes.areKnown() && hero().nation == info().nationIdx);
}

void InfoPage::offerLicence() {
    if (hero().hasLicence) return UIInform::openConfirmYes(screen, "TIP_PALACE_HAS_LICENSE");
    const int price = info().licensePrice, fameLevel = info().licenseRequiredFameLv;
    if (ui::canBuyLicence(screen, price, fameLevel))
        ui::offerLicence(screen, price, fameLevel, [this] { showLicence(); });
}

}  // namespace palace
