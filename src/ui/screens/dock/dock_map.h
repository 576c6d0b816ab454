// The chart on which the player picks a destination: the world's pages, with a flag for each visited city.
#pragma once
#include "game/sea/world_page.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/dock/departure.h"
#include "ui/screens/dock/flag_rules.h"

class DockMap : public UIBasicLayer {
public:
    // Both are the dock's, whose child it is.
    DockMap(const FleetInPort& fleet, Departure& departure) : fleet(fleet), departure(departure) {}

    void onEnter() override;
    void menuCall_func(Widget& touched) override;

private:
    static const ButtonTable<DockMap> buttons;

    const FleetInPort& fleet;
    Departure& departure;
    WorldPage page;
    std::vector<MapFlag> flags;
    Point middle;             // of what the chart shows of the page, unless it is zoomed in
    bool m_mapMoving = true;  // while it slides in, no button works
    bool m_mapZoomed = false;

    Widget* view() const;
    Widget* picture() const;
    void showPage(WorldPage shown);
    void cutToKnownWaters();
    void addCitiesForMap();
    void changeMapByIndex(MAP_DIRCT direction);
    void zoom(bool in, Point anchor);
    void zoomTo(Point place);
    void scaleMaptoNomal();
    void flagTapped(const Widget& flag);
    void waterTapped(Point point);
    void openAutopilotView();
    void openChoseCity(std::span<const int> cityIds);
};
