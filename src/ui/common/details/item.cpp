// The things that are a name, a picture and a story, with little else: goods, special items, and items, of
// which there is also a window.
#include "ui/common/details/item.h"

#include "data/legacy/shop_data.h"
#include "ui/common/details/detail_view.h"
#include "ui/common/details/item_facts.h"
#include "ui/common/notices/help.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/layout.h"
#include "ui/framework/thing_cells.h"

namespace {

constexpr const char *STORY_LIST = "listview_item_story", *STORY = "label_item_story";

// The untradable label starts hidden. fillItem calls showUntradable later, so this must run before
// it or the label would be hidden again.
void showThing(const DetailView& view, const std::string& name, const std::string& picture) {
    ui::setText(view.root, "label_item_name", name);
    ui::setIcon(view.root, "image_item", picture);
    ui::hide(view.root, "label_untradable");
}

// A pop-up leaves an empty line and a margin below it.
void showStory(const DetailView& view, const std::string& story) {
    constexpr float MARGIN = 50;
    auto* label = ui::find<Text>(view.root, STORY);
    if (!label) return;
    label->setVerticalAlign(VerticalAlign::top);
    // The font size stands in for the empty line: with a font of 24 a pop-up leaves 24 + 50 = 74
    // below the story, and a window leaves 0.
    view.showStory(STORY_LIST, STORY, story, view.isPopUp() ? label->fontSize() + MARGIN : 0);
}

// An item that is no plan has no bonuses, so both rows and the help button are hidden and the same
// layout serves every item.
void showPlan(const DetailView& view, const ITEM_RES& item) {
    constexpr std::array ROWS = {"image_property_1", "image_property_2"};
    const std::vector<Bonus> bonuses = planBonuses(item);
    for (size_t line = 0; line < ROWS.size(); ++line) {
        const std::string row = ROWS[line];
        ui::show(view.root, row, line < bonuses.size());
        if (line >= bonuses.size()) continue;
        const auto& [attribute, value, text] = bonuses[line];
        view.showAttribute(row + "/image_atk", attribute);
        // A positive bonus with the text 5 is written as +(5); other values show their text as it
        // is, and a negative one is marked as a loss too.
        ui::setText(view.root, row + "/label_atk_num", ui::fill(value > 0 ? "+(%s)" : "%s", {{"%s", text}}));
        if (value < 0) view.showTrend(row + "/label_atk_num", Trend::loss);
    }
    Widget* help = ui::find(view.root, "button_bank_info");
    const Widget* firstRow = ui::find(view.root, ROWS[0]);
    ui::show(help, "", isPlan(item));
    // With fewer than two bonuses the button moves level with the first row; with two it stays
    // where the layout put it.
    if (help && firstRow && bonuses.size() < ROWS.size()) help->setY(firstRow->position().y);
}

// Shared by the pop-up and the window, so a change here shows in both. What only the pop-up has is
// added in flushItemsDetail.
void fillItem(const DetailView& view, const ITEM_RES& item) {
    showThing(view, item.name, getItemIconPath(item.id, IMAGE_ICON_BIG));
    showStory(view, item.desc);
    ui::setTextColorFormIdAndType(view.root, "label_item_name", item.id, ThingKind(item.type), true);
    view.showWeight("label_item_weight_num", item.weight);
    showPlan(view, item);
    ui::setText(view.root, "label_sort", itemKindText(item, view.text));
    view.showUntradable(item.no_trade);
    // Comes after label_sort has its text, because the place of the untradable label follows from
    // that one.
    ui::placeAfter(view.root, "label_untradable", "label_sort");
    view.offerSources(DetailView::Source::items, item.id);
}

}  // namespace

void ui::flushGoodsDetail(Node& owner, int goodsId, std::function<void()> drop) {
    const DetailView view(UICommon::openCommonView(owner), "common/navrelUI_common_viewgoods.csb");
    const GOODS_RES& goods = tables().m_goods[goodsId];
    showThing(view, goods.name, getGoodsIconPath(goodsId, IMAGE_ICON_BIG));
    showStory(view, goods.desc);
    view.showWeight("label_item_weight_num", goods.weight);
    ui::setPhrase(view.root, "label_sort", "TIP_COMMON_GOOD_TYPE");
    view.offerSources(DetailView::Source::goods, goodsId);
    view.offerDisposal({.drop = std::move(drop)});
}

// Uses a layout without a weight, and its story has the same margin of 30 below it whatever the
// view, so it goes past the local showStory.
void ui::flushSpecialDetail(Node& owner, int specialId, std::function<void()> drop) {
    constexpr float MARGIN_BELOW_STORY = 30;
    const DetailView view(UICommon::openCommonView(owner), "common/navrelUI_common_viewnoweight.csb");
    const SPECIALSINFO& special = tables().m_specials[specialId];
    showThing(view, special.name, getItemIconPath(specialId, IMAGE_ICON_BIG));
    view.showStory(STORY_LIST, STORY, special.desc, MARGIN_BELOW_STORY);
    ui::setPhrase(view.root, "label_consumable_item_0", "TIP_COMMON_SPECIAL_ITEM");
    view.offerSources(DetailView::Source::specials, specialId);
    view.offerDisposal({.drop = std::move(drop)});
}

void ui::flushItemsDetail(Node& owner, int itemId, std::function<void()> drop) {
    UICommon& layer = UICommon::openCommonView(owner);
    const DetailView view(layer, "common/navrelUI_common_viewenhance.csb");
    // A copy of the row that carries the requested id, so the picture and the sources are looked
    // up by that id even when the row is blank.
    const ITEM_RES item = itemOrBlank(itemId);
    fillItem(view, item);
    const std::string fitGrade = fitGradeText(item);
    ui::setText(view.root, "Text_1", fitGrade);
    // The grade is empty for anything but a ship plan of a known rarity, and then the label goes
    // away as a whole.
    ui::show(view.root, "Text_1", !fitGrade.empty());
    // The handler keeps a reference to the layer and not to `view` or `item`, which end with this
    // function.
    ui::onTap(view.root, "button_bank_info",
        [&layer] { ui::flushInfoBtnView(layer, "TIP_ENHANCE_VIEW_INFO_NAME", "TIP_ENHANCE_VIEW_INFO"); });
    view.offerDisposal({.drop = std::move(drop)});
}

namespace {

// Shows the same content as the pop-up, but without the fit grade, without a handler for the help
// button, and with an empty disposal, so there is nothing to drop.
class UICommonItemDetail : public ItemWindow {
public:
    using ItemWindow::ItemWindow;

private:
    void fill(const DetailView& view, const ITEM_RES& item) override {
        fillItem(view, item);
        view.offerDisposal({});
    }
};

constexpr _E_WINDOWS _UI_COMMON_ITEM_DETAIL{160};
// Registers the class under the same number that showItemWindow opens; the two must agree.
const Window<UICommonItemDetail> window(_UI_COMMON_ITEM_DETAIL);

}  // namespace

void ui::showItemWindow(int itemId) {
    UIManager::OpenUI(_UI_COMMON_ITEM_DETAIL, make<UICommonItemDetail>(itemId));
}
