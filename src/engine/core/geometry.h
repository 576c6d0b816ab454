// Points, boxes and colours. Units are those of the 1280 x 720 design area: x to the right, y up.
#pragma once
#include <cstdint>

struct Point {
    float x = 0, y = 0;

    constexpr Point operator+(Point other) const { return {x + other.x, y + other.y}; }

    constexpr Point operator-(Point other) const { return {x - other.x, y - other.y}; }

    constexpr Point operator-() const { return {-x, -y}; }

    constexpr Point operator*(float factor) const { return {x * factor, y * factor}; }

    constexpr Point operator/(float divisor) const { return {x / divisor, y / divisor}; }

    constexpr Point& operator+=(Point other) { return *this = *this + other; }

    constexpr Point& operator-=(Point other) { return *this = *this - other; }

    constexpr bool operator==(const Point&) const = default;

    float length() const;
};

struct Point3 {
    float x = 0, y = 0, z = 0;

    constexpr bool operator==(const Point3&) const = default;
};

struct Size {
    float width = 0, height = 0;

    constexpr Point centre() const { return {width / 2, height / 2}; }

    constexpr bool operator==(const Size&) const = default;
};

// From its lower left corner. It contains its edges.
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    constexpr float right() const { return x + width; }

    constexpr float top() const { return y + height; }

    constexpr Point origin() const { return {x, y}; }

    constexpr Point centre() const { return {x + width / 2, y + height / 2}; }

    constexpr Size size() const { return {width, height}; }

    constexpr bool contains(Point p) const { return p.x >= x && p.x <= right() && p.y >= y && p.y <= top(); }

    constexpr bool intersects(const Rect& other) const {
        return x <= other.right() && other.x <= right() && y <= other.top() && other.y <= top();
    }

    Rect cutTo(const Rect& other) const;  // what both share; without size when nothing

    constexpr bool operator==(const Rect&) const = default;
};

struct Insets {
    float left = 0, top = 0, right = 0, bottom = 0;

    constexpr bool operator==(const Insets&) const = default;
};

struct Colour {
    uint8_t red = 255, green = 255, blue = 255, alpha = 255;

    static constexpr Colour rgb(uint32_t hex, uint8_t alpha = 255) {
        return {uint8_t(hex >> 16), uint8_t(hex >> 8), uint8_t(hex), alpha};
    }

    constexpr bool operator==(const Colour&) const = default;
};

// Takes (x, y) to (a x + c y + tx, b x + d y + ty).
struct Transform {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    static constexpr Transform shift(Point by) { return {1, 0, 0, 1, by.x, by.y}; }

    constexpr Point operator()(Point p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }

    // First `inner`, then this one.
    constexpr Transform operator*(const Transform& inner) const {
        const Point shift = (*this)({inner.tx, inner.ty});
        return {a * inner.a + c * inner.b, b * inner.a + d * inner.b, a * inner.c + c * inner.d,
            b * inner.c + d * inner.d, shift.x, shift.y};
    }

    Rect around(const Rect& box) const;  // the upright box that holds the transformed one
    Transform inverse() const;           // changes nothing when there is none

    constexpr float determinant() const { return a * d - b * c; }
};

inline constexpr float RADIANS_PER_DEGREE = 3.14159265358979f / 180;
inline constexpr Size DESIGN_SIZE = {1280, 720};
