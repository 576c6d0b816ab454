// The team's bag: what can be used in the maze, and all else with the supplies first. A tap on a thing offers
// to use it, look at it or drop it.
#include <ranges>

#include "data/models/land_warrior.h"
#include "engine/ui/table.h"
#include "game/maze/scene_mgr.h"
#include "net/requests/maze.h"
#include "ui/common/storage/quantity_windows.h"
#include "ui/framework/numbers.h"
#include "ui/framework/replies.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/maze/maze_window.h"
#include "ui/screens/maze/windows.h"
#include "wire/maze.h"
#include "wire/shared.h"

namespace {

constexpr _E_WINDOWS _UI_LANDWARRIOR_PACKAGE{144};

constexpr int THINGS_A_LINE = 9;

// A line of the list: a heading, or things, or the word that there are none.
struct BagLine {
    const char *heading = nullptr, *noThings = nullptr;
    std::vector<ItemConfig> things = {};
};

// Twenty things make a heading and lines of 9, 9 and 2; none make a heading and the noThings line.
// A new line is begun at index 0 too, so things never end up in the heading's line.
void addSection(std::vector<BagLine>& lines, const char* heading, const std::vector<ItemConfig>& things,
    const char* noThings) {
    lines.push_back({.heading = heading});
    if (things.empty()) lines.push_back({.noThings = noThings});
    for (size_t index = 0; index < things.size(); ++index) {
        if (index % THINGS_A_LINE == 0) lines.emplace_back();
        lines.back().things.push_back(things[index]);
    }
}

// Supplies are a mere count in the party's record, so the list and dropThing both get their entry
// from here.
ItemConfig suppliesEntry() {
    return {.id = LandWarriorData::SUPPLY_ITEM, .count = party().supplyCount};
}

std::vector<BagLine> bagLines() {
    std::vector<ItemConfig> usable, others;
    std::ranges::copy(party().usableItems | std::views::values, std::back_inserter(usable));
    // With other things in the bag the supplies are listed even at 0. Only when there are neither
    // does the section stay empty and show its noThings line.
    if (party().supplyCount >= 1 || !party().otherItems.empty()) others.push_back(suppliesEntry());
    std::ranges::copy(party().otherItems | std::views::values, std::back_inserter(others));
    std::vector<BagLine> lines;
    addSection(lines, "IDS_USABLE", usable, "TIP_UNABLE_NOT_ITEM");
    addSection(lines, "IDS_DISABLED", others, "TIP_DISABLE_NOT_ITEM");
    return lines;
}

// The leader's hit points are the team's, and his own record says nothing.
bool isAnybodyHurt() {
    // The leader's slot is skipped among the members, because teamHp has already answered for him.
    return party().teamHp < party().teamMaxHp || std::ranges::any_of(party().team, [](const auto& member) {
        return member.first != LandWarriorData::LEADER_SLOT && member.second->hp < member.second->maxHp;
    });
}

// The window is also the source of its table: bagLines() is copied into lines, and the table asks
// for the count, size and content of each cell from there. A tap on a thing stores its id in
// selectedItem, on which the three actions then work.
class UILandWarriorPackage : public MazeWindow, public TableSource {
public:
    explicit UILandWarriorPackage(std::function<void()> healed = nullptr) : healed(std::move(healed)) {}

private:
    static const ButtonTable<UILandWarriorPackage> buttons;
    static const ReplyTable<UILandWarriorPackage> replies;
    static const EventTable<UILandWarriorPackage> events;
    static constexpr const char *CATCHER = "panel_2", *USABLE_ACTIONS = "panel_21",
                                *OTHER_ACTIONS = "panel_31";
    static constexpr float GAP = 8;

    // Kept as a member so that the maze is held for as long as this window exists.
    const Hold pause = maze().hold();
    const std::function<void()> healed;
    bool hasHealed = false;
    std::vector<BagLine> lines;
    WeakPtr<Table> table;
    int selectedItem = 0;

    void OnShow() override {
        use(buttons, replies, events);
        party().pendingHealAmount = 0;  // what is healed here adds up
        // Both panels have a text_check and a text_drop, so the widgets are looked up by their
        // path, while the button table goes by the bare name.
        for (const char* action : {CATCHER, "panel_21/text_use", "panel_21/text_check", "panel_21/text_drop",
                 "panel_31/text_check", "panel_31/text_drop"})
            SetCallbackForWidget(ui::find(m_mainWidget, action));
        hideActions();
        // The table has to be there before UpdateListView, which otherwise fills lines but shows
        // nothing.
        addTable();
        UpdateListView();
        UpdatePackageSize();
    }

    void addTable() {
        Widget* place = ui::find(m_mainWidget, "listview_left");
        // Tries each of the three patterns with a sample line. The table's methods use patternOf
        // unchecked, so no table is made if one is missing.
        if (!place || !patternOf({}) || !patternOf({.heading = ""}) || !patternOf({.noThings = ""})) return;
        const auto made = make<Table>(place->size());
        made->setName("table");
        made->setAnchor({});
        made->setFill(Colour::rgb(0, 0));
        made->setSource(this);
        place->add(made);
        table = made;
    }

    void UpdateListView() {
        lines = bagLines();
        if (!table) return;
        float height = 0;
        // Must add up the same heights as tableCellSizeForIndex gives: a heading of 40 and a line
        // of 100 make 48 + 108 = 156.
        for (const BagLine& line : lines) height += patternOf(line)->size().height + GAP;
        // The list is fitted to its content first, as the table then takes over the list's size.
        if (auto* ground = as<List>(table->parent())) {
            ground->fitWindowTo(height);
            table->setSize(ground->size());
        }
        table->reload();
    }

    void UpdatePackageSize() {
        ui::setFraction(m_mainWidget, "Text_34", party().bagLoad, party().bagCapacity);
        ui::setProgress(m_mainWidget, "loadingbar_duable", party().bagLoad, party().bagCapacity);
    }

    // Only null is tested, and the heading goes first. A line with neither text is one of things.
    Widget* patternOf(const BagLine& line) const {
        if (line.heading) return ui::find(m_mainWidget, "panel_1/panel_title");
        return ui::find(m_mainWidget, line.noThings ? "panel_1/panel_no" : "panel_2/button_items_goods_bg");
    }

    int numberOfCellsInTableView(Table&) override { return int(lines.size()); }

    Size tableCellSizeForIndex(Table& list, int index) override {
        return {list.size().width, patternOf(lines[index])->size().height + GAP};
    }

    RefPtr<TableCell> tableCellAtIndex(Table&, int index) override {
        const BagLine& line = lines[index];
        const Widget& pattern = *patternOf(line);
        const auto cell = make<TableCell>();
        // Each copy goes to the right of those already in the cell, whose number is read before
        // the copy is added. With a pattern 90 wide, the third starts at 2 * (90 + 8) = 196.
        // Taking the origin of the bounds from the position makes up for the pattern's anchor.
        const auto addCopy = [&] {
            const RefPtr<Widget> copy = pattern.clone();
            copy->setVisible(true);
            copy->setPosition(pattern.position() - pattern.bounds().origin() +
                              Point{float(cell->childCount()) * (pattern.size().width + GAP), GAP});
            cell->add(copy);
            return copy;
        };
        if (line.heading) ui::setPhrase(addCopy(), "label_city", line.heading);
        if (line.noThings) ui::setPhrase(addCopy(), "Text_1", line.noThings);
        for (const ItemConfig& thing : line.things) showThing(addCopy(), thing);
        return cell;
    }

    static void showThing(Widget* entry, const ItemConfig& thing) {
        // The tag is how OnUsableOrDisable learns which thing was touched.
        entry->setTag(thing.id);
        ui::setIcon(entry, "image_goods", getItemIconPath(thing.id));
        ui::setBgButtonFormIdAndType(entry, "image_goods_bg", thing.id, thing.type);
        ui::setTextSizeAndOutline(entry, "text_item_num", thing.count);
    }

    // Beside the thing, on the side where there is room.
    void OnUsableOrDisable(Widget& entry) {
        constexpr float TOO_FAR_RIGHT = 950;
        selectedItem = entry.tag();
        const bool isUsable = party().usableItems.contains(selectedItem);
        Widget* actions = ui::find(m_mainWidget, isUsable ? USABLE_ACTIONS : OTHER_ACTIONS);
        if (!actions) return;
        const Point place = entry.worldPosition();
        const Size size = entry.size();
        // With an entry 100 wide and actions 200 wide, an entry at 1000 puts them at 1000 - 50 -
        // 200 = 750, and one at 500 puts them at 540.
        const float shift =
            place.x > TOO_FAR_RIGHT ? -size.width / 2 - actions->size().width : size.width * 0.4f;
        actions->setPosition(place + Point{shift, size.height * (isUsable ? 0.8f : 0.6f)});
        actions->setVisible(true);
        // Touchable only while actions show: a tap on the catcher then hides them, and hideActions
        // turns it off again so that it takes no other touches.
        ui::setTouchable(m_mainWidget, CATCHER, true);
    }

    void hideActions() {
        ui::hide(m_mainWidget, {USABLE_ACTIONS, OTHER_ACTIONS});
        ui::setTouchable(m_mainWidget, CATCHER, false);
    }

    void useThing() {
        hideActions();
        // A healing item isn't sent, and so not spent, when nobody would gain from it.
        if (selectedItem == LandWarriorData::HEALING_ITEM && !isAnybodyHurt())
            return UIManager::ShowTips("TIP_MENBER_MAX_HP");
        request::SendUseItemInMaze(selectedItem, int(ThingKind::item), 1, this);
    }

    void used(const wire::UseItemInMazeResult&, const wire::UseItemInMaze& asked) {
        // Set by the reply, not the tap, so a use that fails doesn't count. A later use of
        // something else leaves it true.
        hasHealed |= asked.use_item->item_id == LandWarriorData::HEALING_ITEM;
    }

    void checkThing() {
        hideActions();
        UIManager::ShowItemInfo(selectedItem, int(ThingKind::item));
    }

    void dropThing() {
        hideActions();
        const ItemConfig supplies = suppliesEntry();
        // Supplies are compared by id first, since they aren't looked up in the bag. The result is
        // null if the thing has gone from it.
        const ItemConfig* thing = selectedItem == supplies.id ? &supplies : party().findInBag(selectedItem);
        if (!thing) return;
        // The lambda copies the id and the type, because thing may point to the local supplies,
        // which are gone by the time the player answers.
        ui::askHowManyToDrop(
            {thing->type, thing->id, thing->count}, [id = thing->id, type = int(thing->type)](int count) {
                request::SendDropItemInMaze(id, type, count);
            });
    }

    // The caller hears of the healing only after the window has been told to close, and only if a
    // healing item was used.
    void goBack() {
        CloseMe();
        if (hasHealed && healed) healed();
    }
};

const ButtonTable<UILandWarriorPackage> UILandWarriorPackage::buttons = {
    {"button_back", &UILandWarriorPackage::goBack},
    {"button_items_goods_bg", &UILandWarriorPackage::OnUsableOrDisable},
    {CATCHER, &UILandWarriorPackage::hideActions},
    {"text_use", &UILandWarriorPackage::useThing},
    {"text_check", &UILandWarriorPackage::checkThing},
    {"text_drop", &UILandWarriorPackage::dropThing},
};

const ReplyTable<UILandWarriorPackage> UILandWarriorPackage::replies = {
    on<wire::UseItemInMazeResult>(&UILandWarriorPackage::used),
};

// A change of size touches only the load figures, while a change of content rebuilds the lines and
// reloads the table.
const EventTable<UILandWarriorPackage> UILandWarriorPackage::events = {
    {EVT_MAZE_BAG_SIZE_CHANGED, &UILandWarriorPackage::UpdatePackageSize},
    {EVT_MAZE_BAG_CHANGED, &UILandWarriorPackage::UpdateListView},
};

const Window<UILandWarriorPackage> bagWindow(_UI_LANDWARRIOR_PACKAGE);

}  // namespace

// The callback may be empty. It is called at most once, on the way out through the back button.
void openMazeBag(std::function<void()> healed) {
    UIManager::OpenUI(_UI_LANDWARRIOR_PACKAGE, make<UILandWarriorPackage>(std::move(healed)));
}
