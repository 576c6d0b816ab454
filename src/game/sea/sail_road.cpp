/*
 * Parses the table of sea routes and hands out single routes from it. The holder's constructor
 * reads the whole text into a map, and a SailRoad is only a pointer to an entry of that map, so it
 * costs nothing to copy but needs the holder's map to stay as it is. Code behind the door gets a
 * copy of the points instead. marksAlong() stands apart and works on any line of points.
 */
#include "game/sea/sail_road.h"

#include <algorithm>
#include <charconv>
#include <optional>

#include "core/doors/sea_routes.h"
#include "engine/files/files.h"
#include "game/sea/coordinates.h"

namespace {

constexpr const char* ROAD_FILE = "res/map_cell/road";
constexpr std::string_view LINE_ENDS = "\r\n";

// Blank lines are skipped.
std::string_view takeLine(std::string_view& text) {
    // With nothing but line ends left the search finds no place, and the minimum then removes the
    // whole text instead of reading past it.
    text.remove_prefix(std::min(text.find_first_not_of(LINE_ENDS), text.size()));
    const std::string_view line = text.substr(0, text.find_first_of(LINE_ENDS));
    text.remove_prefix(line.size());
    return line;
}

// A number, and the separator behind it unless the text ends there.
bool takeNumber(std::string_view& text, char separator, int& number) {
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The parser accepts a minus sign, so negative numbers are turned away here.
    if (error != std::errc() || number < 0) return false;
    text.remove_prefix(end - text.data());
    if (text.empty()) return true;
    if (text.front() != separator) return false;
    text.remove_prefix(1);
    return true;
}

std::optional<SailRoadData> readRoad(std::string_view line) {
    SailRoadData road;
    int kind = 0, pointCount = 0;
    if (!takeNumber(line, '-', road.fromCityId) || !takeNumber(line, '-', road.toCityId) ||
        !takeNumber(line, ':', kind) || !takeNumber(line, ':', pointCount))
        return std::nullopt;
    road.kind = RoadKind(kind);
    // A point is added only after both its numbers were read. 1000-2000 becomes (1000, 34000),
    // since y is turned round.
    for (int x = 0, y = 0; !line.empty(); road.points.push_back(fromServer(x, y)))
        if (!takeNumber(line, '-', x) || !takeNumber(line, ',', y)) return std::nullopt;
    // A line whose points do not match its own count is dropped whole, so a stored route has at
    // least one point.
    if (pointCount < 1 || std::ssize(road.points) != pointCount) return std::nullopt;
    return road;
}

const Hang hang(doors::seaRoute, [](int fromCityId, int toCityId) {
    const std::span<const Point> points = SailRoad::getSailRoad(fromCityId, toCityId).points();
    return std::vector<Point>(points.begin(), points.end());
});

}  // namespace

std::vector<SailRoadData> readSailRoads(std::string_view file) {
    std::string_view head = takeLine(file);
    int count = 0;
    if (!takeNumber(head, ' ', count)) return {};
    std::vector<SailRoadData> roads;
    // Broken lines use up the count as well.
    for (; count > 0 && !file.empty(); --count)
        if (std::optional<SailRoadData> road = readRoad(takeLine(file))) roads.push_back(std::move(*road));
    return roads;
}

SailRoadHolder::SailRoadHolder() {
    // The first route of a key stays, and later ones with the same key are ignored.
    for (SailRoadData& road : readSailRoads(files().readText(ROAD_FILE)))
        m_roads.try_emplace({road.fromCityId, road.toCityId, road.kind}, std::move(road));
}

SailRoad SailRoad::getSailRoad(int fromCityId, int toCityId, RoadKind kind) {
    const auto& roads = SailRoadHolder::getInstance().m_roads;
    const auto found = roads.find({fromCityId, toCityId, kind});
    SailRoad road;
    if (found != roads.end()) road.m_road = &found->second;
    return road;
}

std::span<const Point> SailRoad::points() const {
    return m_road ? m_road->points : std::span<const Point>();
}

// The distance left to the next mark is carried round each corner. With a step of 10 and pieces of
// 25 and 10, marks lie at 0, 10 and 20, and the next is 5 into the second piece. The step must be
// above 0, or the inner loop would not end; it also keeps pieces of no length from being divided
// by.
std::vector<Point> marksAlong(std::span<const Point> line, float step) {
    if (line.empty()) return {};
    std::vector<Point> marks = {line.front()};
    float toNextMark = step;
    for (size_t i = 1; i < line.size(); ++i) {
        const Point way = line[i] - line[i - 1];
        const float length = way.length();
        for (; toNextMark <= length; toNextMark += step)
            marks.push_back(line[i - 1] + way * (toNextMark / length));
        toNextMark -= length;
    }
    return marks;
}
