/*
 * Enlarges a chart so that the given places fill its frame, and slides it so that their middle is
 * as near the frame's centre as the chart's edges allow. The slide is done through the anchor: the
 * picture's position stays at the frame's centre, and isOnChart relies on that.
 */
#include "ui/common/cities/chart_cut.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/widget.h"

void ui::cutChart(Widget& picture, std::span<const Point> places) {
    constexpr float LARGEST = 2;
    constexpr Size ROOM_FOR_NAMES = {320, 160};
    const Size frame = picture.parent()->size();
    Point middle = frame.centre();
    float scale = 1;
    if (!places.empty()) {
        const auto [left, right] = std::ranges::minmax(places, {}, &Point::x);
        const auto [bottom, top] = std::ranges::minmax(places, {}, &Point::y);
        // A single place has no spread and gets the largest scale.
        const auto fits = [](float room, float length) { return length > 0 ? room / length : LARGEST; };
        // The tighter direction decides. In a frame of 960 by 640, a spread of 400 by 400 gives
        // 1.6 and 1.2, so the scale is 1.2. Below 1 it isn't shrunk.
        scale = std::clamp(std::min(fits(frame.width - ROOM_FOR_NAMES.width, right.x - left.x),
                               fits(frame.height - ROOM_FOR_NAMES.height, top.y - bottom.y)),
            1.f, LARGEST);
        middle = Point{left.x + right.x, bottom.y + top.y} / 2;
    }
    picture.setSize({frame.width * scale, frame.height * scale});
    picture.setAnchor(isOutofMapSide(middle * scale, picture.size(), frame));
    picture.setPosition(frame.centre());
}

Point ui::isOutofMapSide(Point place, Size picture, Size frame) {
    const auto part = [](float at, float of, float shown) {
        // Half a frame is kept on both sides, so no gap shows at the border. For a picture of 2000
        // in a frame of 1000, a place at 300 becomes 500, a part of 0.25.
        return of > shown ? std::clamp(at, shown / 2, of - shown / 2) / of : 0.5f;
    };
    return {part(place.x, picture.width, frame.width), part(place.y, picture.height, frame.height)};
}

bool ui::isOnChart(const Widget& picture, Point place) {
    const Size frame = picture.parent()->size();
    // The place is in units of the enlarged picture. Measured from the anchor, it is the distance
    // from the frame's centre; a place right on the border counts as outside.
    const Point shown =
        place - Point{picture.anchor().x * picture.size().width, picture.anchor().y * picture.size().height};
    return std::abs(shown.x) < frame.width / 2 && std::abs(shown.y) < frame.height / 2;
}
