#include "data/models/labyrinth.h"

#include <algorithm>

#include "app/events.h"
#include "app/util/data_utils.h"
#include "data/models/hero.h"
#include "data/models/reading.h"
#include "net/requests/senders.h"
#include "ui/framework/window_manager.h"

namespace {

constexpr int MAZE_BOOKMARK = 1;  // its id among the player's bookmarks
constexpr const char* BOOKMARK_EXPLAINED_KEY = "show_tips_for_Maze";

TreasureNotes treasureNote(const wire::MazeNote& note) {
    TreasureNotes kept = {note.unique_id, note.item_id, note.point_id, note.maze_id, {}};
    for (const wire::DropItem& drop : wire::list(note.drop_items, note.n_drop_items)) {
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
    if (reply.failed) return UIManager::ShowTips("");
    notes = collect(reply.notes, reply.n_notes, treasureNote);
    if (hero().atSea) return NREventManager::PushEvent(EVT_MAZE_NOTES_AT_SEA);
    NRMsgFunc1::SendGetMazePos(MAZE_BOOKMARK);
    NREventManager::PushEvent(EVT_MAZE_NOTES_RECEIVED);
}

void LabyrinthData::ParseSetMazePointResult(const wire::SetBookmarkPointResult& reply) {
    if (reply.failed || DataUtils::GetBoolForKey(BOOKMARK_EXPLAINED_KEY, false, Scope::device)) return;
    UIManager::ShowTipsOneBtnWithTitle("IDS_SAIL_MARK_SUCCESSFUL_TITLT", "IDS_SAIL_MARK_SUCCESSFUL_DECS");
    DataUtils::SetBoolForKey(BOOKMARK_EXPLAINED_KEY, true, Scope::device);
}

// The sea hears of the answer also when there is no bookmark, and so twice when there is one.
void LabyrinthData::ParseGetMazePointResult(const wire::GetBookmarkPointResult& reply) {
    if (reply.failed) return;
    if (reply.n_points > 0) {
        const wire::BookmarkPoint& point = *reply.points[0];
        bookmarkPoint = {point.id, point.x, point.y};
        NREventManager::PushEvent(hero().atSea ? EVT_MAZE_POINT_AT_SEA : EVT_MAZE_POINT_RECEIVED);
    }
    if (hero().atSea) NREventManager::PushEvent(EVT_MAZE_POINT_AT_SEA);
}
