/*
 * Turns the maze replies into the model's own notes and bookmark. A failed reply leaves the old
 * ones in place.
 */
#include "data/models/labyrinth.h"

#include <algorithm>

#include "data/models/reading.h"
#include "wire/maze.h"
#include "wire/shared.h"

namespace {

TreasureNotes treasureNote(const wire::MazeNote& note) {
    TreasureNotes kept = {note.unique_id, note.item_id, note.point_id, note.maze_id, {}};
    for (const wire::DropItem& drop : wire::list(note.drop_items, note.n_drop_items)) {
        // The first drop of an item wins: of the items 7, 7, 9 the second 7 is skipped together
        // with its rate.
        if (LabyrinthData::GetData(drop.item_id, kept.rewards)) continue;
        kept.rewards.push_back({drop.item_id, ThingKind(drop.item_type), drop.rate});
    }
    return kept;
}

}  // namespace

bool LabyrinthData::GetData(int itemId, const std::vector<TreasureReward>& rewards) {
    return std::ranges::count(rewards, itemId, &TreasureReward::itemId) > 0;
}

void LabyrinthData::ParseGetMazeListResult(const wire::GetMazeNoteListResult& reply) {
    if (!reply.failed) notes = collect(reply.notes, reply.n_notes, treasureNote);
}

void LabyrinthData::ParseGetMazePointResult(const wire::GetBookmarkPointResult& reply) {
    // Tested before points[0] is read; a reply without points keeps the former bookmark.
    if (reply.failed || reply.n_points == 0) return;
    const wire::BookmarkPoint& point = *reply.points[0];
    bookmarkPoint = {point.id, point.x, point.y};
}
