// The maze handbook: the notes that tell where a maze lies and what it may drop, and the one maze that is
// marked on the sea map.
#pragma once
#include <cstdint>
#include <vector>

#include "data/models/global_data.h"
#include "data/models/item_count.h"

namespace wire {
struct GetBookmarkPointResult;
struct GetMazeNoteListResult;
}  // namespace wire

struct TreasureReward {
    int itemId = 0;
    ThingKind itemType = ThingKind::item;
    int rate = 0;
};

struct TreasureNotes {
    int64_t uniqueId = 0;
    int itemId = 0;
    int pointId = 0;
    int mazeId = 0;
    std::vector<TreasureReward> rewards;  // each item once
};

struct MazeBookmark {
    static constexpr int ID = 1;  // among the player's bookmarks

    int id = 0;
    int x = 0, y = 0;
};

class LabyrinthData : public PlayerData<LabyrinthData> {
public:
    std::vector<TreasureNotes> notes;
    MazeBookmark bookmarkPoint;

    void ParseGetMazeListResult(const wire::GetMazeNoteListResult& reply);
    void ParseGetMazePointResult(const wire::GetBookmarkPointResult& reply);

    // Whether the item is among these rewards.
    static bool GetData(int itemId, const std::vector<TreasureReward>& rewards);
};
