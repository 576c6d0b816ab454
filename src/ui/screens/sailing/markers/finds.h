// What there is to find at sea, as the models report it: wrecks, and the places that treasure maps and maze
// notes point to. All of it goes from the map with the next block.
#pragma once
#include <cstdint>
#include <vector>

#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

class UISailManage;

// Once for each player the wrecks are pointed out, until he next taps the sea.
bool isWreckHintDue();

class Finds : public ScreenPart {
public:
    static constexpr int FIRST_MARK_TAG = 500;  // the images of a mark bear this plus its id

    Finds(UISailManage& sea, Node& layer);

    void endWreckHint();  // if there are wrecks

private:
    struct Wreck {
        int id;
        int64_t endlife;  // in seconds of the wall clock
        WeakPtr<Node> sprite, focus;

        void remove() const;
    };

    static const EventTable<Finds> events;

    UISailManage& sea;
    Node& layer;
    std::vector<Wreck> m_wrecks;

    void ShowSailWrecks();
    void RemoveWreck();
    void ClearUnvalidWrecks();
    template <class Test>
    void removeWrecksIf(Test isGone);
    RefPtr<Node> SetChlippingNode(Point place);
    void RemoveChlipping();

    void ShowMapsInSail();
    void ShowSailNote();
    Widget* addMark(Point place, int id);
};
