/*
 * Runs the view in which one thing is picked from tabs and a list. The view's path is the only
 * state kept here: opening, filling and closing all find the view on the screen by it. Opening
 * builds the tabs and marks the first, a tap on a tab tells the screen, and the screen answers
 * with fillItemChooser. The choicesOf functions turn server replies into the rows for that, and
 * each row hands its own Choice back to the handlers.
 */
#include "ui/common/dialogs/item_chooser.h"

#include "engine/actions/actions.h"
#include "ui/common/looks/tab_colours.h"
#include "ui/common/ships/broken_equipment.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/screen.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/texts.h"
#include "wire/items.h"
#include "wire/market.h"

namespace {

constexpr const char* VIEW = "common/navrelUI_common_selectitem.csb";
constexpr const char* TAB_LIST = "listview_two_butter";
constexpr Colour UNUSABLE = {198, 2, 5};
constexpr ui::ThingCell CELL = {.icon = "image_goods",
    .frame = "button_good_bg",
    .backing = "image_item_bg_lv",
    .name = "label_goods_name",
    .lightName = true};

// By ThingKind.
constexpr struct {
    // The ThingKind is the index, so the order here must follow the enumerators, and a new kind
    // needs its entry at the same place.
    const char *button, *caption;
} KIND_TABS[] = {
    {"button_goods", "IDS_CHOOSER_GOODS"},
    {"button_ships", "IDS_CHOOSER_SHIPS"},
    {"button_ship_equipment", "IDS_CHOOSER_SHIP_EQUIPMENT"},
    {"button_miscs", "IDS_CHOOSER_ITEMS"},
    {"button_human_equipment", "IDS_CHOOSER_CHARACTER_EQUIPMENT"},
    {"button_drawings", "IDS_CHOOSER_DRAWINGS"},
    {"button_special", "IDS_CHOOSER_SPECIALS"},
};

// Only these kinds can count as broken; choicesOf also uses this to find the reply's list of
// pieces.
bool wearsOut(ThingKind kind) {
    return kind == ThingKind::shipEquipment || kind == ThingKind::characterEquipment;
}

// The chosen tab can be tapped again, which fetches its list afresh.
void markTab(Widget* view, const std::string& button) {
    Widget* bar = ui::find(view, TAB_LIST);
    TAB_CAPTIONS.choose(bar, button);
    ui::setTouchable(bar, button, true);
}

void showTabs(Widget* view, const ItemChooser& chooser) {
    ui::fillList(view, TAB_LIST, chooser.tabs, [&](Widget* button, const ChooserTab& tab) {
        // markTab finds the button by this name, so the names of one chooser's tabs have to
        // differ.
        button->setName(tab.button);
        ui::setPhrase(button, "", tab.caption);
        ui::shrinkToWidth(button, "caption");
        // The tab and the callback are copied, because the chooser belongs to the caller and may
        // be gone by the time of the tap.
        ui::onTap(button, "", [view, tab, chosen = chooser.tabChosen] {
            markTab(view, tab.button);
            if (chosen) chosen(tab.id);
        });
    });
    // Marks the first tab without calling tabChosen, so the opener has to fetch the first list
    // itself.
    if (!chooser.tabs.empty()) markTab(view, chooser.tabs.front().button);
}

// The root stays where it is, so that nothing behind it can be touched meanwhile.
void slideIn(Widget* window) {
    constexpr Point FROM_ABOVE = {0, 1000};
    constexpr double SECONDS = 0.4;
    if (!window) return;
    // The resting place must be read before the window is moved. From y 300 it starts at 1300 and
    // comes back to 300 in 0.4 seconds.
    const Point place = window->position();
    window->setPosition(place + FROM_ABOVE);
    // Disabled until it arrives, so that a tap can't hit a row in motion.
    window->setEnabled(false);
    window->run(
        act::sequence(act::moveTo(place, SECONDS), act::call([window] { window->setEnabled(true); })));
}

void showChoice(Widget* row, const Choice& choice) {
    constexpr int WIDE_CHARACTERS = 25, LETTERS = 45;
    const ui::ShownThing& thing = choice.thing;
    const std::string name = choice.name.empty() ? getThingName(thing.kind, thing.id) : choice.name;
    // CELL covers the name label too, so this goes first and the lines below have the last word on
    // its text and colour.
    ui::setThing(row, CELL, thing);
    ui::setText(row, CELL.name, ui::literally(ui::apostrophe(name, WIDE_CHARACTERS, LETTERS)));
    ui::shrinkToWidth(row, CELL.name);
    // The text is emptied rather than skipped, so no text from the scene file stays in the label.
    ui::setText(row, "label_goods_num", choice.hasAmount ? ui::times(thing.amount) : "");
    ui::show(row, "image_broken", choice.isDamaged);
    if (choice.isUnusable)
        for (const char* label : {CELL.name, "label_goods_num"}) ui::setColour(row, label, UNUSABLE);
}

}  // namespace

ChooserTab::ChooserTab(int id, std::string button, std::string caption)
    : id(id), button(std::move(button)), caption(std::move(caption)) {}

// Takes the caption from the table and passes on to the next constructor, which adds the id and
// the button.
ChooserTab::ChooserTab(ThingKind kind) : ChooserTab(kind, KIND_TABS[int(kind)].caption) {}

ChooserTab::ChooserTab(ThingKind kind, std::string caption)
    : ChooserTab(int(kind), KIND_TABS[int(kind)].button, std::move(caption)) {}

std::vector<Choice> choicesOf(const wire::GetItemsToSellResult& offer) {
    const auto kind = ThingKind(offer.itemType);
    std::vector<Choice> choices;
    for (const wire::ToSellItemsDefine& item : wire::list(offer.items, offer.n_items)) {
        const Durability durability = {item.currentdurability, item.maxdurability};
        // The index is the size before the push, so the third item gets 2 and can be found again
        // in the offer. Any lost durability counts as damage, such as 40 of 50, whereas broken is
        // asked only of kinds that wear out. A null name becomes an empty one, which makes
        // showChoice use the table's name.
        choices.push_back({.thing = {kind, item.itemId, item.amount, item.optionalItemNum >= 1,
                               wearsOut(kind) && durability.isBroken()},
            .index = int(choices.size()),
            .uniqueId = item.characterItemId,
            .name = item.user_define_name ? item.user_define_name : "",
            .isDamaged = durability.left != durability.most});
    }
    return choices;
}

// The reply fills the one list that fits its kind.
std::vector<Choice> choicesOf(const wire::GetPersonalItemResult& bag) {
    const auto kind = ThingKind(bag.itemType);
    std::vector<Choice> choices;
    // Here too the index is the size before the push. Goods leave uniqueId at 0, since their
    // entries are passed on without one.
    const auto add = [&](int id, int amount, int uniqueId = 0, bool enhanced = false) {
        choices.push_back({{kind, id, amount, enhanced}, int(choices.size()), uniqueId});
    };
    if (kind == ThingKind::goods) {
        for (const auto& goods : wire::list(bag.goods, bag.n_goods)) add(goods.goodsId, goods.amount);
    } else if (kind == ThingKind::drawing) {
        for (const auto& plan : wire::list(bag.drawings, bag.n_drawings))
            add(plan.iid, plan.amount, plan.uniqueId);
    } else if (kind == ThingKind::item || wearsOut(kind)) {
        // One list serves items and both kinds of equipment. A kind with no branch here, such as
        // ships, gives an empty result.
        for (const auto& piece : wire::list(bag.equipments, bag.n_equipments))
            add(piece.equipmentId, piece.amount, piece.uniqueId, piece.optionalId >= 1);
    }
    return choices;
}

namespace ui {

void openItemChooser(UIBasicLayer& screen, const ItemChooser& chooser) {
    // With the view already open, the new titles, tabs and callbacks are all dropped. To change
    // them, close it first.
    if (screen.getViewRoot(VIEW)) return;
    Widget* view = screen.openView(VIEW);
    setPhrase(view, "label_title_create_sell_order", chooser.title);
    setPhrase(view, "label_title_select_item", chooser.subtitle);
    setPhrase(view, "label_title_select_item_2", chooser.warning);
    showTabs(view, chooser);
    // Closed before left is called: openItemChooser does nothing while the view is open, so left
    // could not open a new one otherwise.
    onTap(view, "button_last_widget", [&screen, left = chooser.left] {
        closeItemChooser(screen);
        if (left) left();
    });
    if (chooser.slidesIn) slideIn(find(view, "panel_buy"));
}

void closeItemChooser(UIBasicLayer& screen) {
    if (screen.getViewRoot(VIEW)) screen.closeView(VIEW);
}

void fillItemChooser(
    UIBasicLayer& screen, std::vector<Choice> choices, ChoiceHandler pick, ChoiceHandler explain) {
    Widget* view = screen.getViewRoot(VIEW);
    // Set at each fill, so the panel for an empty list goes again once a tab has something to
    // show.
    show(view, "panel_no", choices.empty());
    // The closure owns both handlers, so rows can still be filled after this function has
    // returned.
    const auto fillRow = [pick = std::move(pick), explain = std::move(explain)](
                             Widget* row, const Choice& choice) {
        showChoice(row, choice);
        // Each row binds copies of the handler and its choice, so a tap doesn't depend on the list
        // still being there.
        onTap(row, "", std::bind_front(pick, choice));
        // The picture has a tap of its own within the row; an empty explain can't be called, so
        // pick stands in for it.
        onTap(row, CELL.frame, std::bind_front(explain ? explain : pick, choice));
    };
    fillTable(view, "listview_item", "panel_itemdetails", std::move(choices), fillRow, {.gap = 6});
}

}  // namespace ui
