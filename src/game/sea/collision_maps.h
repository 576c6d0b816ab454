// Where the sea has land, and where it is safe from attack. Each map is read at its first use and then shared
// by all who ask, for the life of the process. Without its file everything is land, or safe.
#pragma once
#include <cstdint>
#include <string_view>
#include <vector>

inline constexpr int WORLD_WIDTH = 70000, WORLD_HEIGHT = 36000;

// Rows of spans, one unit of the world each; row 0 is its top edge. In the file the number of rows comes
// first, and then lines such as "12:100 250 400 410 ": row 12 has the columns 100 to 250 and 400 to 410. A
// number counts only with the blank behind it.
class SpanMap {
public:
    explicit SpanMap(std::string_view file);

    bool hits(int column, int row) const;  // a row outside the map is a hit

private:
    struct SpanNode {
        int first, last;
    };

    struct Row {
        uint32_t begin = 0, end = 0;  // in `spans`
    };

    std::vector<Row> rows;
    std::vector<SpanNode> spans;

    void readRow(std::string_view line);
};

// With a radius both test the eight points around the place at that distance, and not the place itself.

// Land. It counts in rows: WORLD_HEIGHT - y.
class HistCheck {
public:
    HistCheck();

    explicit HistCheck(const SpanMap& map) : map(&map) {}

    bool landHitTest(int x, int row) const;
    bool landHitTest(int x, int row, int radius) const;

private:
    const SpanMap* map;
};

// The safe areas. It counts in the world's y, upwards.
class SafeAreaCheck {
public:
    SafeAreaCheck();

    explicit SafeAreaCheck(const SpanMap& map) : map(&map) {}

    bool landHitTest(int x, int y) const;
    bool landHitTest(int x, int y, int radius) const;

private:
    const SpanMap* map;
};
