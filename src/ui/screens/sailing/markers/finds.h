// What there is to find at sea: wrecks, and the places that the player's treasure maps and maze notes point
// to. The wrecks go from the map with their block.
#pragma once
#include <cstdint>
#include <vector>

#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

namespace wire {
struct GetAllTreasureMapsResult;
struct GetWrecksResult;
}  // namespace wire

class UISailManage;
struct Entrance;

// Once for each player the wrecks are pointed out, until he next taps the sea.
bool isWreckHintDue();

class Finds : public ScreenPart {
public:
    Finds(UISailManage& sea, Node& layer);

    void endWreckHint();  // if there are wrecks
    void showMarks();     // of maps and notes, in place of those that are there
    void RemoveWreck(int id);

private:
    struct Wreck {
        int id;
        int64_t endlife;  // in seconds of the wall clock
        WeakPtr<Node> sprite, focus;

        void remove() const;
    };

    struct TreasureMap {
        int id, status;
        Point place;  // as the sea map names it
    };

    static const ReplyTable<Finds> replies;

    UISailManage& sea;
    Node& layer;
    std::vector<Wreck> m_wrecks;
    std::vector<TreasureMap> maps;
    std::vector<RefPtr<Widget>> marks;
    bool areNotesTold = false;  // on this voyage; an older list may hold notes that are used up

    void ShowSailWrecks(const wire::GetWrecksResult& reply);
    void mapsTold(const wire::GetAllTreasureMapsResult& reply);
    void ClearUnvalidWrecks();
    template <class Test>
    void removeWrecksIf(Test isGone);
    RefPtr<Node> SetChlippingNode(Point place);
    void RemoveChlipping();

    void notesTold();
    void ShowMapsInSail();
    void ShowSailNote();
    Widget* addMark(const char* name, Point place, const Entrance& entrance);
};
