// The routes from port to port, which come with the app. The file has their number in its first line, and
// then one a line: "12-7-1:3:1000-2000,1500-2100,1800-2600" leads from city 12 to city 7, is of kind 1 and
// has three points, in the server's coordinates. Main thread only.
#pragma once
#include <map>
#include <span>
#include <string_view>
#include <tuple>
#include <vector>

#include "core/singleton.h"
#include "engine/core/geometry.h"

enum class RoadKind {
    fromPort = 1,  // for a fleet that has just left the city
    onward = 2,    // for the later legs of an automatic trade
};

struct SailRoadData {
    int fromCityId = 0, toCityId = 0;
    RoadKind kind = RoadKind::fromPort;
    std::vector<Point> points;  // on the sea map; at least one
};

std::vector<SailRoadData> readSailRoads(std::string_view file);  // broken lines are left out

class SailRoadHolder : public SingletonPtr2<SailRoadHolder> {
public:
    SailRoadHolder();

    std::map<std::tuple<int, int, RoadKind>, SailRoadData> m_roads;  // by from, to and kind
};

// One route of the table, or none.
class SailRoad {
public:
    // The first of the file that fits. The way back is a route of its own.
    static SailRoad getSailRoad(int fromCityId, int toCityId, RoadKind kind = RoadKind::fromPort);

    explicit operator bool() const { return m_road; }

    std::span<const Point> points() const;

private:
    const SailRoadData* m_road = nullptr;
};

// Points along a line, `step` apart, beginning with its first.
std::vector<Point> marksAlong(std::span<const Point> line, float step);
