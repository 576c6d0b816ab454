/*
 * Fills the rows of captured ships and of loot on the first page of a fight's results. appendCell
 * makes each cell from the page's image_items; cells of a real result are then tagged with their
 * index and handed to the screen's listenTo, so that a tap can find the entry again.
 * pushToTheRight finally shifts a row that is not full.
 */
#include "ui/common/fight/spoils.h"

#include <algorithm>

#include "data/fight_kinds.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/screen.h"
#include "ui/framework/thing_cells.h"
#include "wire/battle.h"
#include "wire/shared.h"

namespace {

constexpr int LOOT_A_ROW = 9;
constexpr float CELL_WIDTH = 63;
constexpr ui::ThingCell CELL = {.icon = "image_goods", .frame = ""};

Widget* appendCell(Widget* page, List* row, const ui::ShownThing& thing) {
    Widget* cell = ui::appendRow(row, ui::find(page, "image_items"));
    ui::setThing(cell, CELL, thing);
    ui::setTextSizeAndOutline(cell, "text_item_num", thing.amount);
    return cell;
}

// Four cells in a row of 9 move the list 5 x 63 = 315 to the right and narrow it to 252. The move
// starts from the present position, so it must be made once for a list, after its last cell.
void pushToTheRight(List* row, int places) {
    if (!row || row->count() >= places) return;
    row->setX(row->position().x + CELL_WIDTH * float(places - row->count()));
    row->setSize({CELL_WIDTH * float(row->count()), row->size().height});
}

}  // namespace

void ui::showCapturedShips(UIBasicLayer& screen, Widget* page, const wire::EndFightResult& result) {
    show(page, "panel_hosted_3/text_content", result.n_CatchShipDefine == 0);
    List* row = find<List>(page, "list_captured");
    for (int i = 0; i < int(result.n_CatchShipDefine); ++i) {
        Widget* cell = appendCell(page, row, {ThingKind::ship, result.CatchShipDefine[i]->sid});
        // Without a cell there is nothing to name or tag, and setName would go through a null
        // pointer.
        if (!cell) return;
        hide(cell, "text_item_num");
        cell->setName("image_captured");
        cell->setTag(i);
        screen.listenTo(cell);
    }
    pushToTheRight(row, MOST_SHIPS_A_SIDE);
}

void ui::showLoot(UIBasicLayer& screen, Widget* page, const wire::EndFightResult& result) {
    const int count = int(result.n_lootItemsArray);
    Widget* firstRow = find(page, "panel_hosted_4");
    if (!firstRow) return;
    show(firstRow, "text_content", count == 0);
    // Copied before the first row is filled or pushed, so that further rows start empty and in
    // their original place.
    const RefPtr<Widget> furtherRow = firstRow->clone();
    hide(furtherRow, {"image_loot", "label_loots"});

    // Twenty things make rows that start at 0, 9 and 18, with 9, 9 and 2 cells. With none the loop
    // does not run, and the row's text stands alone.
    for (int first = 0; first < count; first += LOOT_A_ROW) {
        Widget* row = first == 0 ? firstRow : appendRow(find<List>(page, "listview_content"), furtherRow);
        List* cells = find<List>(row, "list_item");
        for (int i = first; i < std::min(first + LOOT_A_ROW, count); ++i) {
            const wire::LootDefine& loot = *result.lootItemsArray[i];
            Widget* cell = appendCell(page, cells, {ThingKind(loot.itemType), loot.itemId, loot.count});
            setTag(cell, "", i);
            screen.listenTo(cell);
        }
        pushToTheRight(cells, LOOT_A_ROW);
    }
    addListViewBar(page, "listview_content");
}

// This item has no entry in a result, which showItemInfo would need, so its cell gets neither a
// tag nor a listener.
void ui::showOneItemAsLoot(Widget* page, int itemId) {
    List* loot = find<List>(page, "list_item");
    appendCell(page, loot, {ThingKind::item, itemId});
    pushToTheRight(loot, LOOT_A_ROW);
    addListViewBar(page, "listview_content");
}
