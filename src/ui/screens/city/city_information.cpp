#include "ui/screens/city/city_information.h"

#include <algorithm>

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/static/catalogue/pictures.h"
#include "data/static/catalogue/scene_files.h"
#include "data/static/localization.h"
#include "net/proto/wire.h"
#include "net/protocol.h"
#include "ui/common/cities/port_type.h"
#include "ui/common/common.h"
#include "ui/common/details/legend.h"
#include "ui/framework/layout.h"
#include "ui/framework/links.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/city/city_rules.h"

namespace {

constexpr int POPULAR_SLOTS = 3, PRODUCT_SLOTS = 6, PRODUCTS_IN_A_ROW = 3;
constexpr int OPAQUE = 255;

struct DevelopmentDirection {
    const char *picture, *text;
    Legend legend;
};

// By the server's number, from 1.
constexpr DevelopmentDirection DIRECTIONS[] = {
    {"res/palace_developway/city_population.png", "TIP_PALACE_CITY_DIRECTION_POPULATION",
        Legend::cityPopulation},
    {"res/palace_developway/city_trade.png", "TIP_PALACE_CITY_DIRECTION_TRADE", Legend::cityTrade},
    {"res/palace_developway/city_manufacture.png", "TIP_PALACE_CITY_DIRECTION_MAKING",
        Legend::cityManufacture},
};
constexpr const char* NO_DIRECTION_PICTURE = "res/palace_developway/city_no.png";

// The nations fill them by ascending id, whatever the names say.
constexpr const char* FLAG_SLOTS[] = {"image_portugal", "image_spain", "image_england", "image_venice",
    "image_sweden", "image_genoa", "image_holland"};
constexpr int FLAGS_IN_LEFT_HALF = 4;

Widget* goodsSlot(Widget* row, int index) {
    return ui::find(row, "panel_item_" + std::to_string(index + 1));
}

void showGoods(Widget* slot, int goodsId) {
    ui::setTag(slot, "button_good_bg", goodsId);
    ui::setTouchable(slot, "button_good_bg", true);
    ui::setIcon(slot, "image_goods", getGoodsIconPath(goodsId));
    ui::setText(slot, "label_goods_name", getGoodsName(goodsId));
}

void showProduct(Widget* slot, int goodsId, bool isLocked) {
    constexpr int HALF_SEEN = 127;
    showGoods(slot, goodsId);
    ui::setBgButtonFormIdAndType(slot, "button_good_bg", goodsId, ThingKind::goods);
    ui::show(slot, {"image_black", "image_lock"}, isLocked);
    if (Widget* name = ui::find(slot, "label_goods_name")) name->setOpacity(isLocked ? HALF_SEEN : OPAQUE);
}

// Fewer goods than slots stand nearer to the middle.
float popularSlotX(const Widget& row, const Widget& slot, int index, int count) {
    const float width = row.size().width;
    if (count == 1) return width / 2.5f;
    if (count == 2) return index == 0 ? width / 4 : width * 2 / 3;
    return slot.position().x;
}

// The scene file's own text holds the placeholder.
void fillIn(Widget* view, const char* label, const ui::Placeholder& placeholder) {
    ui::setText(view, label, ui::fill(ui::textOf(view, label), {placeholder}));
}

auto help(const char* title, const char* text) {
    return [=](CityInformation& panel) { UICommon::openCommonView(panel).flushInfoBtnView(title, text); };
}

}  // namespace

const ButtonTable<CityInformation> CityInformation::buttons = {
    {"button_close", &CityInformation::close},
    {"button_good_bg",
        [](CityInformation& panel, Widget& goods) {
            UICommon::openCommonView(panel, false).flushGoodsDetail(goods.tag());
        }},
    {"button_all", &CityInformation::showAllPopularGoods},
    {"button_port_info_0", help("TIP_PALACE_CITYDEVELOP_INFO_TITLE", "TIP_PALACE_CITYDEVELOP_INFO_CONTENT")},
    {"button_port_info", &CityInformation::explainPortType},
    {"button_buy_0", &CityInformation::openTaxList},
    {"button_tax_rate_info", help("IDS_PORT_TRANSACTION_TAXES", "TIP_PORT_TRANSACTION_TAXES")},
};

const ReplyTable<CityInformation> CityInformation::replies = {
    on<wire::GetPalaceInfoResult>(&CityInformation::palaceTold, &CityInformation::giveUp),
    on<wire::GetCityProducesResult>(&CityInformation::producesTold, &CityInformation::giveUp),
    on<wire::GetFriendValueResult>(&CityInformation::friendsTold, &CityInformation::giveUp),
    on<wire::GetCityTaxResult>(&CityInformation::taxesTold, &CityInformation::showTaxes),
    on<wire::GetForceCityResult>(&CityInformation::forceTold),
};

CityInformation::CityInformation(Known known) : CityPanel(CSB_LOCAL_INFO), known(std::move(known)) {
    use(buttons, replies);
}

bool CityInformation::init() {
    protocol().getPalaceInfo(this);
    return true;
}

void CityInformation::onExit() {
    endWait();
    CityPanel::onExit();
}

void CityInformation::palaceTold(const wire::GetPalaceInfoResult& palace) {
    m_palaceInfo = wire::copy(palace);
    hero().curCityAreaId = holderOfCity(hero().lastCityId, palace.nationIdx);
    protocol().getCityProduces(this);
}

void CityInformation::producesTold(const wire::GetCityProducesResult& produces) {
    constexpr int OF_THE_CITY = 1;
    m_cityProduces = wire::copy(produces);
    protocol().getFriendValue(OF_THE_CITY, this);
}

void CityInformation::friendsTold(const wire::GetFriendValueResult& friends) {
    if (!open()) return;
    relations = Relations(friends, m_palaceInfo->nationIdx);
    showMaincityInfo(friends);
    protocol().getCityTax(hero().lastCityId, this);
}

void CityInformation::taxesTold(const wire::GetCityTaxResult& taxes) {
    *known.taxes = nationTaxesOf(taxes);
    showTaxes();
}

void CityInformation::showTaxes() {
    InitTaxRate();
    ui::show(view(), "button_buy_0", hero().nation == m_palaceInfo->nationIdx);
}

void CityInformation::forceTold(const wire::GetForceCityResult& force) {
    UICommon& popUps = UICommon::openCommonView(*this);
    if (touchedLink == Link::nation)
        popUps.openCestatusView(force);
    else
        popUps.openManufactureView(force);
}

void CityInformation::giveUp() {
    close();
}

void CityInformation::showMaincityInfo(const wire::GetFriendValueResult& friends) {
    showHeader();
    showBonus();
    showPopularGoods();
    ui::setTip(view(), "label_license",
        known.hasLicence ? "TIP_MAINCITY_HAVE_BUSINESS_LICENSE" : "TIP_MAINCITY_HAVE_NO_BUSINESS_LICENSE");
    showFigures();
    showMayor();
    showDirection();
    showProducts();
    showFriendliness(friends);
    InitTaxRate();
    ui::hide(view(), "button_buy_0");  // until there is a list to show
    ui::addListViewBar(view(), "listview_friend");
}

void CityInformation::showHeader() {
    const int cityId = hero().lastCityId;
    ui::setFlag(view(), "image_bg/image_country", hero().curCityAreaId);
    ui::setText(view(), "label_city", tables().m_cities[cityId].name);
    fillIn(view(), "text_port", {"[NeutralPort]", getPortTypeOrInfo(cityId, PortText::typeName)});
    fillIn(view(), "text_port_city", {"[England]", tables().m_forces[hero().curCityAreaId].name});
    makeLink("text_port_city", "#FFFFFF", Link::nation);
    ui::placeAfter(view(), "text_port_city", "text_port");
}

void CityInformation::showBonus() {
    if (hasPalace(hero().lastCityId)) {
        fillIn(view(), "label_bonus_!", {"[amount]", m_palaceInfo->manufacture_bonus});
        makeLink("label_detaila", "#2E1D0E", Link::bonus);
        return ui::placeAfter(view(), "label_detaila", "label_bonus_!");
    }
    ui::hide(view(), "panel_bonus");
    Widget *button = ui::find(view(), "button_port_info_0"), *list = ui::find(view(), "listview_friend");
    if (button && list) button->setX(list->size().width / 2);
}

void CityInformation::showPopularGoods() {
    Widget* row = ui::find(view(), "panel_pp");
    const int count = int(known.popularGoods.size());
    ui::setDict(row, "label_popular_product", "IDS_POPULAR_GOODS_TITLE2", {{"[num]", count}});
    ui::setTip(row, "label_popular_product_no", "TIP_MAINCITY_HAVE_NO_POPULAR_PRODUCT");
    ui::show(row, "label_popular_product", count > 0);
    ui::show(row, "label_popular_product_no", count == 0);
    ui::show(row, "button_all", count > POPULAR_SLOTS);
    for (int index = 0; index < POPULAR_SLOTS; ++index) {
        Widget* slot = goodsSlot(row, index);
        ui::show(slot, "", index < count);
        if (!slot || index >= count) continue;
        slot->setX(popularSlotX(*row, *slot, index, count));
        showGoods(slot, known.popularGoods[index]);
    }
}

void CityInformation::showFigures() {
    ui::setNumber(view(), "panel_city/label_population_num", m_palaceInfo->population);
    ui::setNumber(view(), "panel_city/label_trade_num", m_palaceInfo->trade);
    ui::setNumber(view(), "panel_city/label_manufacture_num", m_palaceInfo->manufacture);
    explain("panel_city/image_city_population", legendTag(Legend::cityPopulation));
    explain("panel_city/image_city_trade", legendTag(Legend::cityTrade));
    explain("panel_city/image_city_manufacture", legendTag(Legend::cityManufacture, BubbleSide::left));
}

void CityInformation::showMayor() {
    Widget* row = ui::find(view(), "panel_current");
    const char* mayor = m_palaceInfo->mayorName;
    ui::setFlag(row, "image_country", m_palaceInfo->mayorNation);
    ui::show(row, "image_country", mayor != nullptr);
    const List* nameAndLevel = ui::find<List>(row, "listview_name_lv");
    if (!nameAndLevel) return;
    ui::setText(nameAndLevel->item(0), "", mayor ? ui::literally(mayor) : ui::tip("TIP_PALACE_NOT_RANK"));
    ui::hide(nameAndLevel->item(1), "");
}

void CityInformation::showDirection() {
    constexpr const char* ICON = "panel_current/image_city_trade";
    const int number =
        m_palaceInfo->newDevDirection ? m_palaceInfo->newDevDirection : m_palaceInfo->oldDevDirection;
    const DevelopmentDirection* direction =
        number >= 1 && number <= std::ssize(DIRECTIONS) ? &DIRECTIONS[number - 1] : nullptr;
    ui::setIcon(view(), ICON, direction ? direction->picture : NO_DIRECTION_PICTURE);
    ui::setText(view(), "panel_current/label_trade",
        ui::tip("TIP_PALACE_CITY_DIRECTION_TITLE") +
            ui::tip(direction ? direction->text : "TIP_PALACE_NOT_RANK"));
    if (direction) explain(ICON, legendTag(direction->legend));
}

void CityInformation::showProducts() {
    const auto products = wire::list(m_cityProduces->produces, m_cityProduces->n_produces);
    ui::setTip(view(), "label_cp", "TIP_CITY_INFORMATION_LOCAL_PRODUCTION_TITLE");
    for (int index = 0; index < PRODUCT_SLOTS; ++index) {
        Widget* slot =
            goodsSlot(ui::find(view(), index < PRODUCTS_IN_A_ROW ? "panel_cp_1" : "panel_cp_2"), index);
        ui::show(slot, "", index < std::ssize(products));
        if (index >= std::ssize(products)) continue;
        const wire::CityProduceDefine& product = products[index];
        showProduct(slot, product.goodsId, product.requiredTradeLevel > m_cityProduces->currentTradeLevel);
    }
}

void CityInformation::showFriendliness(const wire::GetFriendValueResult& friends) {
    std::vector<const wire::FriendValue*> nations(friends.nation, friends.nation + friends.n_nation);
    std::ranges::stable_sort(nations, {}, &wire::FriendValue::nationId);
    for (int index = 0; index < std::min(std::ssize(nations), std::ssize(FLAG_SLOTS)); ++index) {
        const std::string flag = FLAG_SLOTS[index], mark = flag + "/image_friendliness_status";
        const int nation = nations[index]->nationId, steps = friendlinessSteps(nations[index]->value);
        const BubbleSide side = index < FLAGS_IN_LEFT_HALF ? BubbleSide::right : BubbleSide::left;
        ui::setFlag(view(), flag, nation);
        ui::setIcon(view(), mark, steps < 0 ? ENEMY_MARK : FRIEND_MARK);
        ui::setNumber(view(), flag + "/label_num", steps);
        explain(flag, legendTag(nationLegend(nation)));
        explain(mark, legendTag(steps < 0 ? Legend::hostile : Legend::friendly, side));
    }
}

void CityInformation::InitTaxRate() {
    setTaxRate(view(), "label_taxrate_0", taxRateOf(*known.taxes, hero().lastCityId, hero().nation));
    ui::placeAfter(view(), "label_taxrate_0", "label_taxrate");
}

void CityInformation::makeLink(const char* path, const char* colour, Link link) {
    const auto follow = [this, link] {
        touchedLink = link;
        protocol().getForceCity(hero().curCityAreaId, silently(this));
    };
    ui::setLink(view(), path, ui::textOf(view(), path), follow, colour);
}

void CityInformation::explain(std::string_view icon, int legendTag) {
    UICommon::openCommonView(*this, false).explainOnTouch(ui::find(view(), icon), legendTag);
}

void CityInformation::explainPortType() {
    const int cityId = hero().lastCityId;
    UICommon::openCommonView(*this).flushInfoBtnView(
        getPortTypeOrInfo(cityId, PortText::typeKey), getPortTypeOrInfo(cityId, PortText::infoKey));
}

void CityInformation::openTaxList() {
    openTaxView(*this, *known.taxes, relations, m_palaceInfo->isMayor);
}

// The loading window covers the moment in which that long list is built.
void CityInformation::showAllPopularGoods() {
    constexpr double UNTIL_IT_SHOWS = 0.1;
    if (std::exchange(isWaiting, true)) return;
    UIManager::OpenIGLoading();
    after("popular goods", UNTIL_IT_SHOWS, [this] {
        UICommon::openCommonView(*this).OpenViewAllPopularGoods();
        endWait();
    });
}

void CityInformation::endWait() {
    if (std::exchange(isWaiting, false)) UIManager::CloseIGLoading();
}
