// What the sea consists of once the voyage is built. For the sea's own source files.
#pragma once
#include "ui/screens/sailing/markers/city_markers.h"
#include "ui/screens/sailing/markers/event_markers.h"
#include "ui/screens/sailing/markers/finds.h"
#include "ui/screens/sailing/markers/shadow_ships.h"
#include "ui/screens/sailing/sail_manage.h"
#include "ui/screens/sailing/steering.h"
#include "ui/screens/sailing/voyage_end.h"

struct UISailManage::Parts {
    CityMarkers cities;
    EventMarkers markers;
    Finds finds;
    UIShadowShipManage shadowShips;
    Steering steering;
    VoyageEnd end;

    explicit Parts(UISailManage& sea)
        : cities(sea, *sea.m_mapLayer),
          markers(sea, *sea.m_eventLayer),
          finds(sea, *sea.m_eventLayer),
          shadowShips(*sea.m_mapLayer),
          steering(sea, finds, shadowShips),
          end(sea) {}
};
