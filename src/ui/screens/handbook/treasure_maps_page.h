// The handbook's page of treasure maps, by type. It asks first how many pieces the player holds, and then how
// far each map has come.
#pragma once
#include "engine/core/geometry.h"
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/screens/handbook/collection_page.h"

namespace wire {
struct GetAllTreasureMapsResult;
struct QueryItemResult;
struct TreasureMaps;
}  // namespace wire

namespace handbook {

class TreasureMapsPage : public CollectionPage {
public:
    explicit TreasureMapsPage(UIBasicLayer& handbook);

    void enter();

    void leave() { isShown = false; }  // a reply that is still under way then fills nothing

    void unlock();

private:
    static constexpr int FIRST_MAP = 1;
    static const ButtonTable<TreasureMapsPage> buttons;
    static const ReplyTable<TreasureMapsPage> replies;

    std::map<int, int> heldById;
    wire::Owned<wire::GetAllTreasureMapsResult> m_pTreasureMapsResult;
    int m_nSelectedTreasureMapId = FIRST_MAP;  // that a rebuilt list begins with
    int shownMapId = 0;
    bool isShown = false;

    const wire::TreasureMaps& recordOf(int mapId) const;  // only while the reply has any
    Pieces piecesOfMap(int mapId) const;

    void countPieces();
    void stockTold(const wire::QueryItemResult& reply);
    void mapsTold(const wire::GetAllTreasureMapsResult& reply);
    void initTreasureMapsView();
    void changeTreasureMapHeadImageStatus(Widget* slot, int mapId);
    void choose(Widget& slot);
    void flushTreasureMapInfo(int mapId);
    void enlargeCard(Widget& card);
    void unlocked();
    void unlockRefused();
};

}  // namespace handbook
