/*
 * Fills the blocks of a view that the screen opens, finding each widget by name at the moment of
 * filling. Most blocks read the city from the hero's last city, so they follow the hero and not an
 * id given at creation. Layout holds the names that differ between scene files. linkTo() reuses
 * the texts that showHeader() and showFigures() have set, so it has to follow them. Touches on
 * goods and on the full list's button come back through the button table.
 */
#include "ui/common/cities/city_sheet.h"

#include <algorithm>

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/static/catalogue/pictures.h"
#include "data/taxes.h"
#include "ui/common/cities/development.h"
#include "ui/common/cities/popular_goods.h"
#include "ui/common/cities/port_type.h"
#include "ui/common/details/item.h"
#include "ui/common/details/legend.h"
#include "ui/common/dialogs/help_button.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/layout.h"
#include "ui/framework/links.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window_manager.h"
#include "wire/city.h"
#include "wire/shared.h"

namespace {

// The scene's row has this many slots, "panel_item_1" to "panel_item_3"; further goods are reached
// through "button_all".
constexpr int POPULAR_SLOTS = 3;

// The nations fill them by ascending id, whatever the names say.
constexpr const char* FLAG_SLOTS[] = {"image_portugal", "image_spain", "image_england", "image_venice",
    "image_sweden", "image_genoa", "image_holland"};

// Fewer goods than slots stand nearer to the middle.
float popularSlotX(const Widget& row, const Widget& slot, int index, int count) {
    // In a row 300 wide, a single one stands at 120 and two stand at 75 and 200. Three or more
    // leave the slot where it is.
    const float width = row.size().width;
    if (count == 1) return width / 2.5f;
    if (count == 2) return index == 0 ? width / 4 : width * 2 / 3;
    return slot.position().x;
}

// The loading window is up for as long as this is in the scene.
class LoadingCover : public Node {
public:
    // showAllPopularGoods() looks for this name to tell whether a cover is already up.
    static constexpr const char* NAME = "LoadingCover";

    LoadingCover() { setName(NAME); }

    // Opening and closing hang on entering and leaving the scene, so the loading window also
    // closes when the screen goes before the list was built.
    void onEnter() override {
        Node::onEnter();
        UIManager::OpenIGLoading();
    }

    void onExit() override {
        UIManager::CloseIGLoading();
        Node::onExit();
    }
};

}  // namespace

const ButtonTable<CitySheet> CitySheet::buttons = {
    {"button_good_bg",
        [](CitySheet& sheet, Widget& goods) {
            // The tag is the goods id that showGoods() put on the button.
            ui::flushGoodsDetail(UICommon::openCommonView(sheet.screen, false), goods.tag());
        }},
    {"button_all", &CitySheet::showAllPopularGoods},
};

// The layout is copied, but its strings are only pointed to and must outlive the sheet.
CitySheet::CitySheet(UIBasicLayer& screen, const Layout& layout) : ScreenPart(screen), layout(layout) {
    use(buttons);
}

void CitySheet::showHeader(int flag, int ruler) {
    const int cityId = hero().lastCityId;
    ui::setFlag(ui::find(view(), layout.title), "image_country", flag);
    ui::setText(view(), "label_city", tables().m_cities[cityId].name);
    ui::setPhrase(view(), "text_port", "IDS_CITY_INFO_PORT",
        {{"[NeutralPort]", getPortTypeOrInfo(cityId, PortText::typeName)}});
    ui::setPhrase(
        view(), "text_port_city", "IDS_CITY_INFO_RULER", {{"[England]", tables().m_forces[ruler].name}});
    // The ruler's text is moved only after both texts are set, since its place depends on the
    // length of the port's.
    ui::placeAfter(view(), "text_port_city", "text_port");
    offerHelp("button_port_info", getPortTypeOrInfo(cityId, PortText::typeKey),
        getPortTypeOrInfo(cityId, PortText::infoKey));
    offerHelp(
        layout.developmentHelp, "TIP_PALACE_CITYDEVELOP_INFO_TITLE", "TIP_PALACE_CITYDEVELOP_INFO_CONTENT");
    offerHelp(layout.taxHelp, "IDS_PORT_TRANSACTION_TAXES", "TIP_PORT_TRANSACTION_TAXES");
}

void CitySheet::showFigures(const wire::GetPalaceInfoResult& palace) {
    ui::setNumber(view(), "panel_city/label_population_num", palace.population);
    ui::setNumber(view(), "panel_city/label_trade_num", palace.trade);
    ui::setNumber(view(), "panel_city/label_manufacture_num", palace.manufacture);
    explain("panel_city/image_city_population", legendTag(Legend::cityPopulation));
    explain("panel_city/image_city_trade", legendTag(Legend::cityTrade));
    explain("panel_city/image_city_manufacture", legendTag(Legend::cityManufacture, BubbleSide::left));
    showBonus(palace.manufacture_bonus);
}

// Only a city with a palace has a bonus; for others the amount is ignored and the panel hidden.
void CitySheet::showBonus(int amount) {
    if (hasPalace(hero().lastCityId)) {
        ui::setPhrase(view(), "label_bonus_!", "IDS_CITY_INFO_BONUS", {{"[amount]", amount}});
        ui::setPhrase(view(), "label_detaila", "IDS_CITY_INFO_DETAILS");
        return ui::placeAfter(view(), "label_detaila", "label_bonus_!");
    }
    ui::hide(view(), "panel_bonus");
}

// Each link is made from the text its label already shows. `cities` is held by reference, so it
// must live as long as the links can be touched.
void CitySheet::linkTo(NationCities& cities) {
    const auto link = [&](const char* label, const char* colour, NationCities::Shown what) {
        ui::setLink(
            view(), label, ui::textOf(view(), label), [&cities, what] { cities.show(what); }, colour);
    };
    link("text_port_city", "#FFFFFF", NationCities::Shown::figures);
    // The same test as in showBonus(): without a palace this label is given no text to link.
    if (hasPalace(hero().lastCityId)) link("label_detaila", "#2E1D0E", NationCities::Shown::manufactureBonus);
}

// Slots count from 0 here and from 1 in the scene, so index 0 finds "panel_item_1".
Widget* CitySheet::goodsSlot(Widget* row, int index) {
    return ui::find(row, "panel_item_" + std::to_string(index + 1));
}

void CitySheet::showGoods(Widget* slot, int goodsId) {
    ui::setTag(slot, "button_good_bg", goodsId);
    ui::setTouchable(slot, "button_good_bg", true);
    ui::setIcon(slot, "image_goods", getGoodsIconPath(goodsId));
    ui::setText(slot, "label_goods_name", getGoodsName(goodsId));
}

// With five goods the title says 5, the first three fill the slots and "button_all" appears. With
// none, the other phrase takes the title's place and all slots are hidden.
void CitySheet::showPalacePopularGood(std::span<const int> goodsIds) {
    Widget* row = ui::find(view(), "panel_pp");
    const int count = int(goodsIds.size());
    ui::setPhrase(row, "label_popular_product", "IDS_POPULAR_GOODS_TITLE2", {{"[num]", count}});
    ui::setPhrase(row, "label_popular_product_no", "TIP_MAINCITY_HAVE_NO_POPULAR_PRODUCT");
    ui::show(row, "label_popular_product", count > 0);
    ui::show(row, "label_popular_product_no", count == 0);
    ui::show(row, "button_all", count > POPULAR_SLOTS);
    for (int index = 0; index < POPULAR_SLOTS; ++index) {
        Widget* slot = goodsSlot(row, index);
        ui::show(slot, "", index < count);
        // Hiding comes before this test, so that slots left over from a longer list vanish. The
        // test also keeps `goodsIds[index]` within the span.
        if (!slot || index >= count) continue;
        slot->setX(popularSlotX(*row, *slot, index, count));
        showGoods(slot, goodsIds[index]);
    }
}

// A null name means that there is no mayor: the flag is hidden and the phrase for an empty post
// stands in. The name is a link only when there is both a mayor and a function to call.
void CitySheet::showMayor(const wire::GetPalaceInfoResult& palace, std::function<void()> nameTouched) {
    Widget* row = ui::find(view(), "panel_current");
    const char* mayor = palace.mayorName;
    ui::setFlag(row, "image_country", palace.mayorNation);
    ui::show(row, "image_country", mayor != nullptr);
    ui::hide(row, "label_level");
    if (mayor && nameTouched) return ui::setLink(row, "label_name", mayor, std::move(nameTouched));
    ui::setText(row, "label_name", mayor ? ui::literally(mayor) : ui::phrase("TIP_PALACE_NOT_RANK"));
    // Without this, a label that an earlier filling made into a link could still take touches.
    ui::setTouchable(row, "label_name", false);
}

void CitySheet::showDirection(Widget* row, int number) {
    const auto direction = DevelopmentDirection::of(number);
    ui::setIcon(row, "image_city_trade", direction.picture);
    ui::setText(
        row, "label_trade", ui::phrase("TIP_PALACE_CITY_DIRECTION_TITLE") + ui::phrase(direction.name));
}

// Numbers outside 1 to 3 give the row without a legend, so for 0 or 7 the icon shows that there is
// no direction and takes no touch.
void CitySheet::showDirection(int number) {
    constexpr const char* ICON = "panel_current/image_city_trade";
    showDirection(ui::find(view(), "panel_current"), number);
    const Legend legend = DevelopmentDirection::of(number).legend;
    explain(ICON, legendTag(legend));
    ui::setTouchable(view(), ICON, legend != Legend());
}

void CitySheet::cityFriendshipShow(const wire::GetFriendValueResult& friends) {
    // Pointers are sorted, which leaves the reply as it was. Nations 5, 2 and 9 put 2 in
    // "image_portugal", 5 in "image_spain" and 9 in "image_england"; the other four slots are
    // hidden. Nations beyond the seventh are not shown.
    std::vector<const wire::FriendValue*> nations(friends.nation, friends.nation + friends.n_nation);
    std::ranges::stable_sort(nations, {}, &wire::FriendValue::nationId);
    for (int index = 0; index < std::ssize(FLAG_SLOTS); ++index) {
        const std::string flag = FLAG_SLOTS[index], mark = flag + "/image_friendliness_status";
        ui::show(view(), flag, index < std::ssize(nations));
        if (index >= std::ssize(nations)) continue;
        const int nation = nations[index]->nationId, steps = friendlinessSteps(nations[index]->value);
        const BubbleSide side = index < layout.marksWithRoomToTheRight ? BubbleSide::right : BubbleSide::left;
        ui::setFlag(view(), flag, nation);
        // Zero steps count as friendly, both for the picture and for the legend below.
        ui::setIcon(view(), mark, steps < 0 ? ENEMY_MARK : FRIEND_MARK);
        ui::setNumber(view(), flag + "/label_num", steps);
        explain(flag, legendTag(nationLegend(nation)));
        explain(mark, legendTag(steps < 0 ? Legend::hostile : Legend::friendly, side));
    }
}

void CitySheet::InitTaxRate(std::span<const NationTax> taxes) {
    // The rate is the one that the hero's own nation has in the hero's last city. The number is
    // set before it is placed after its caption, as it is looked up on every call.
    setTaxRate(view(), "label_taxrate_0", taxRateOf(taxes, hero().lastCityId, hero().nation));
    ui::placeAfter(view(), "label_taxrate_0", "label_taxrate");
}

void CitySheet::explain(std::string_view icon, int legendTag) {
    // An icon that this scene file lacks is passed over, and no common view is asked for.
    if (Widget* found = ui::find(view(), icon))
        ui::explainOnTouch(UICommon::openCommonView(screen, false), found, legendTag);
}

void CitySheet::offerHelp(const char* button, std::string title, std::string text) {
    ui::offerHelp(screen, view(), button, std::move(title), std::move(text));
}

// The loading window covers the moment in which that long list is built.
void CitySheet::showAllPopularGoods() {
    constexpr double UNTIL_IT_SHOWS = 0.1;
    // A second touch while the cover is up would build the list twice.
    if (screen.child(LoadingCover::NAME)) return;
    const auto cover = make<LoadingCover>();
    screen.add(cover);
    // The short wait lets the loading window appear before the building holds up the screen. The
    // timer belongs to the cover, so the function takes a plain pointer: a counted one would make
    // the cover keep itself alive.
    cover->after("popular goods", UNTIL_IT_SHOWS, [this, cover = cover.get()] {
        ui::OpenViewAllPopularGoods(screen);
        // Removing the cover closes the loading window through onExit(). It comes last because the
        // cover, and this function with it, may be gone afterwards.
        cover->remove();
    });
}
