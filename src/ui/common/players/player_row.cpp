/*
 * Copies the server's player records into plain rows, and puts a row's picture, flag, name and
 * level into a list widget.
 */
#include "ui/common/players/player_row.h"

#include "ui/framework/foreign_text.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "wire/players.h"

// Keeps the order of the input and expects no null entries. Any online value but 0 counts as
// online.
std::vector<PlayerRow> PlayerRow::allOf(std::span<wire::FriendsDefine* const> players) {
    std::vector<PlayerRow> rows;
    for (const wire::FriendsDefine* player : players) {
        rows.push_back({player->characterId, player->heroName, player->level, player->iconIdx, player->nation,
            player->online != 0, Relation(player->status)});
    }
    return rows;
}

void PlayerRow::show(Widget* row) const {
    ui::setPortrait(row, "image_head", icon);
    ui::setFlag(row, "image_flag", nation);
    ui::setOneLine(row, "label_player_name", name);
    ui::setLevel(row, "label_lv", level);
}
