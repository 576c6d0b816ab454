// The world map: one page at a time, with a flag for each city that the hero has visited, and his ship. It
// lies over the city or over the HUD, and removes itself.
#pragma once
#include "game/sea/world_page.h"
#include "ui/common/cities/city_flag.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

namespace wire {
struct GetVisitedCitiesResult;
}

class UIMap : public UIBasicLayer {
public:
    enum class Mode {
        city = 1,  // the ship lies in the hero's city
        sea,       // it is at hero().seaPosition
        browsing,  // from uncharted waters, beginning at the hero's home
    };

    static RefPtr<UIMap> createMap(Mode mode, bool followsShip = false);

    explicit UIMap(Mode mode, bool followsShip = false) : m_mode(mode), m_followsShip(followsShip) {}

    bool init() override;

private:
    static const ButtonTable<UIMap> buttons;
    static const ReplyTable<UIMap> replies;

    Mode m_mode;
    const bool m_followsShip;
    WorldPage m_curPage;
    std::vector<VisitedCity> m_visitedCities;

    Widget* view() const;
    Widget* picture() const;

    void citiesTold(const wire::GetVisitedCitiesResult& visited);
    void updateMapsInfo();
    void showShipAtSea();
    void shipPositionChange();

    void showPage(WorldPage page);
    void cutToKnownWaters();
    void addCitiesForMap();
    void updateDirectButton();
    void changeMapByIndex(MAP_DIRCT direction);

    void browse();
    void close();
};
