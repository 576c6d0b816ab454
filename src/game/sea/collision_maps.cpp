/*
 * Answers whether a point, or a ring around it, hits a blocked stretch of a map. The text file
 * gives a row count, then lines of a row number and pairs of first and last columns; SpanMap
 * parses these into one list of spans that its rows index. The two checks share maps that are read
 * on first use and then kept, and differ in how they count rows.
 */
#include "game/sea/collision_maps.h"

#include <algorithm>
#include <charconv>
#include <optional>

#include "engine/files/files.h"

namespace {

constexpr int MOST_ROWS = 2 * WORLD_HEIGHT;  // whatever a damaged file claims
constexpr double DIAGONAL = 0.7071;

// These two take what they read off the front of the text.
std::string_view takeLine(std::string_view& text) {
    const auto end = std::ranges::find_if(text, [](char byte) { return byte == '\r' || byte == '\n'; });
    const std::string_view line(text.begin(), end);
    // The min covers a last line without a line end. A \r\n pair yields an extra empty line, which
    // readRow drops.
    text.remove_prefix(std::min(line.size() + 1, text.size()));
    return line;
}

// On failure the text is left as it was. The terminator is required, so in "7:10 20 " the blank
// after 20 is needed for the pair to count.
std::optional<int> takeNumber(std::string_view& text, char terminator) {
    int number = 0;
    const auto [end, error] = std::from_chars(text.begin(), text.end(), number);
    if (error != std::errc() || end == text.end() || *end != terminator) return std::nullopt;
    text = {end + 1, text.end()};
    return number;
}

const SpanMap& landMap() {
    static const SpanMap map(files().readText("res/map_cell/landpath"));
    return map;
}

const SpanMap& safeAreaMap() {
    static const SpanMap map(files().readText("config/safearea"));
    return map;
}

template <class Check>
bool hitsAround(const Check& check, int x, int y, int radius) {
    const auto hits = [&](int column, int line) { return check.landHitTest(column, line); };
    // Eight points on the ring are tested, not its inside. At (100, 100) with radius 10 the
    // slanting ones lie at 92 and 107, since 92.93 and 107.07 are truncated.
    const double aslant = radius * DIAGONAL;
    const int left = x - aslant, right = x + aslant, low = y - aslant, high = y + aslant;
    return hits(x, y + radius) || hits(x, y - radius) || hits(x - radius, y) || hits(x + radius, y) ||
           hits(right, high) || hits(right, low) || hits(left, high) || hits(left, low);
}

}  // namespace

SpanMap::SpanMap(std::string_view file) {
    const std::string_view head = takeLine(file);
    int count = 0;
    std::from_chars(head.begin(), head.end(), count);
    // An unreadable count leaves no rows, and then every point is a hit.
    rows.resize(std::clamp(count, 0, MOST_ROWS));
    while (!file.empty()) readRow(takeLine(file));
}

void SpanMap::readRow(std::string_view line) {
    const std::optional<int> number = takeNumber(line, ':');
    // The cast turns a negative number into a huge one, so a single comparison rejects both ends.
    if (!number || size_t(*number) >= rows.size()) return;
    Row& row = rows[*number];
    row.begin = spans.size();
    while (const std::optional<int> first = takeNumber(line, ' '))
        if (const std::optional<int> last = takeNumber(line, ' ')) spans.push_back({*first, *last});
    row.end = spans.size();
}

bool SpanMap::hits(int column, int row) const {
    if (size_t(row) >= rows.size()) return true;
    return std::any_of(spans.begin() + rows[row].begin, spans.begin() + rows[row].end,
        [column](SpanNode span) { return span.first <= column && column <= span.last; });
}

HistCheck::HistCheck() : HistCheck(landMap()) {}

bool HistCheck::landHitTest(int x, int row) const {
    return map->hits(x, row);
}

bool HistCheck::landHitTest(int x, int row, int radius) const {
    return hitsAround(*this, x, row, radius);
}

SafeAreaCheck::SafeAreaCheck() : SafeAreaCheck(safeAreaMap()) {}

bool SafeAreaCheck::landHitTest(int x, int y) const {
    // Rows run against y here. Raising y to at least -1 keeps the subtraction from overflowing,
    // and a y above WORLD_HEIGHT gives a negative row, which is a hit.
    return map->hits(x, WORLD_HEIGHT - std::max(y, -1));
}

bool SafeAreaCheck::landHitTest(int x, int y, int radius) const {
    return hitsAround(*this, x, y, radius);
}
