/*
 * Provides what the pages of a collection have in common: a grid of cells with one selected, a
 * column of sections beside it, the pieces a thing needs, and an enlarged card. Rows and sections
 * are copied from templates inside the view's panel_2. A column is emptied down to its fixed items
 * by resetColumn before appendSection adds to it again.
 */
#include "ui/screens/handbook/collection_page.h"

#include "engine/actions/actions.h"
#include "ui/common/details/item.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"

namespace handbook {

std::string CollectionPage::picture(const std::string& file) {
    return ui::scenePath("login_ui/companions/" + file);
}

// Adds whole rows until there are enough cells and hides the surplus in the last one: with three
// cells a row, a count of 4 makes two rows and hides two cells. A count of 0 adds nothing.
std::vector<Widget*> CollectionPage::appendCells(
    const char* rowTemplate, const std::string& cellName, size_t count) {
    auto* list = ui::find<List>(view(), "listview_comp");
    const Widget* pattern = ui::find(ui::find(view(), "panel_2"), rowTemplate);
    std::vector<Widget*> cells;
    while (cells.size() < count) {
        Widget* row = ui::appendRow(list, pattern);
        for (size_t place = 1; place <= CELLS_A_ROW; ++place) {
            Widget* cell = ui::find(row, cellName + std::to_string(place));
            ui::show(cell, "", cells.size() < count);
            // A cell that is not found is counted as well, otherwise the loop would never reach
            // count. The nulls are taken out afterwards, so the result can be shorter than count.
            if (cells.size() < count) cells.push_back(cell);
        }
    }
    std::erase(cells, nullptr);
    for (Widget* cell : cells) screen.listenTo(cell);
    return cells;
}

void CollectionPage::showBadge(Widget* cell, const char* file) {
    ui::show(cell, "image_ing", file != nullptr);
    if (file) ui::setIcon(cell, "image_ing", picture(file));
}

void CollectionPage::changeSelectButtonState(Widget* cell) {
    // The old mark goes before the new one is set, so choosing the same cell again leaves it
    // marked.
    ui::hide(m_pSelectedButton, "image_on");
    ui::show(cell, "image_on");
    m_pSelectedButton = cell;
}

// Keeps the first fixedItems and removes the rest from the end. Returns null, with nothing shown,
// if there is no such column.
List* CollectionPage::resetColumn(const char* name, int fixedItems) {
    constexpr double SCROLL_SECONDS = 0.5;
    auto* column = ui::find<List>(view(), name);
    if (!column) return nullptr;
    while (column->count() > fixedItems) column->removeLast();
    column->setVisible(true);
    column->scrollTo(Edge::top, SCROLL_SECONDS);
    ui::addListViewBar(view(), name);
    ui::show(view(), "image_titile_bg");
    return column;
}

Widget* CollectionPage::appendSection(List* column, const std::string& sectionTemplate) {
    return ui::appendRow(column, ui::find(view(), "panel_2/" + sectionTemplate));
}

void CollectionPage::showStorycluse(Widget* panel, const Pieces& pieces) {
    constexpr Colour TOO_FEW_PIECES = {185, 0, 5}, ENOUGH_PIECES = {46, 125, 50};
    int place = 0;
    for (const Piece& piece : pieces) {
        // The place advances for an unneeded piece too, so each piece keeps its own panel: if the
        // second needs 0, panel_item_2 is hidden and the third still uses panel_item_3.
        Widget* cell = ui::find(panel, "panel_item_" + std::to_string(++place));
        ui::show(cell, "", piece.needed != 0);
        if (piece.needed == 0) continue;
        ui::setIcon(cell, "image_item", getItemIconPath(piece.itemId));
        ui::setTouchable(cell, "image_item", true);
        ui::onTap(cell, "image_item", [this, id = piece.itemId] { ui::flushItemsDetail(screen, id); });
        ui::setText(cell, "label_items_name", getItemName(piece.itemId));
        ui::setFraction(cell, "label_num", piece.held, piece.needed);
        // Having exactly enough counts as enough: 4 of 5 is red, 5 of 5 green.
        ui::setColour(cell, "label_num", piece.held < piece.needed ? TOO_FEW_PIECES : ENOUGH_PIECES);
    }
}

void CollectionPage::openCompanionCard(const char* image, const std::string& card, const Widget& touched) {
    Widget* root = screen.openView(CARD_VIEW);
    ui::onTap(root, "", [this] { screen.closeView(CARD_VIEW); });
    // Both pictures share the view, so both are hidden before the wanted one is shown.
    ui::hide(root, {"image_companions", "image_treasuremap"});
    Widget* enlarged = ui::find(root, image);
    if (!enlarged) return;
    ui::setIcon(enlarged, "", card);
    enlarged->setVisible(true);
    // The resting position is read here as the goal of the movement, so this must come before the
    // picture is put where the touched cell is.
    enlarged->run(act::together(act::scaleTo(1.1f, 0.1), act::moveTo(enlarged->position(), 0.2)));
    enlarged->setPosition(touched.worldPosition());
    enlarged->setScale(0.5f);
}

}  // namespace handbook
