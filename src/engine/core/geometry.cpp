/*
 * Works out overlaps, bounding boxes and inverses; each function returns a new value and changes
 * nothing.
 */
#include "engine/core/geometry.h"

#include <algorithm>
#include <cmath>

float Point::length() const {
    return std::hypot(x, y);
}

Rect Rect::cutTo(const Rect& other) const {
    const float left = std::max(x, other.x), bottom = std::max(y, other.y);
    // Without this, boxes that lie apart would get negative sizes.
    if (!intersects(other)) return {left, bottom, 0, 0};
    return {left, bottom, std::min(right(), other.right()) - left, std::min(top(), other.top()) - bottom};
}

Rect Transform::around(const Rect& box) const {
    const Point corner = (*this)(box.origin());
    // The box's two edges after the turn; their negative parts move the lower left corner. With a
    // = 0, b = 1, c = -1, d = 0 the box {0, 0, 4, 2} becomes {-2, 0, 2, 4}.
    const Point across = {a * box.width, b * box.width}, up = {c * box.height, d * box.height};
    return {corner.x + std::min(across.x, 0.f) + std::min(up.x, 0.f),
        corner.y + std::min(across.y, 0.f) + std::min(up.y, 0.f), std::abs(across.x) + std::abs(up.x),
        std::abs(across.y) + std::abs(up.y)};
}

Transform Transform::inverse() const {
    const float area = determinant();
    if (area == 0) return {};
    return {d / area, -b / area, -c / area, a / area, (c * ty - d * tx) / area, (b * tx - a * ty) / area};
}
