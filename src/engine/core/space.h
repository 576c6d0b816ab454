// Places in three dimensions, for models and the cameras that show them. z points at the viewer.
#pragma once
#include <cmath>

#include "engine/core/geometry.h"

constexpr Point3 operator+(Point3 a, Point3 b) {
    return {a.x + b.x, a.y + b.y, a.z + b.z};
}

constexpr Point3 operator-(Point3 a, Point3 b) {
    return {a.x - b.x, a.y - b.y, a.z - b.z};
}

constexpr Point3 operator*(Point3 p, float factor) {
    return {p.x * factor, p.y * factor, p.z * factor};
}

constexpr float dot(Point3 a, Point3 b) {
    return a.x * b.x + a.y * b.y + a.z * b.z;
}

constexpr Point3 cross(Point3 a, Point3 b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}

// Of length 1, unless it has none.
inline Point3 normalised(Point3 p) {
    const float length = std::sqrt(dot(p, p));
    return length > 0 ? p * (1 / length) : p;
}

// Where the three axes and the origin go.
struct Transform3 {
    Point3 x = {1, 0, 0}, y = {0, 1, 0}, z = {0, 0, 1}, origin;

    // About x, then y, both anticlockwise; then about z, clockwise like a node's rotation.
    static Transform3 turn(Point3 degrees);

    constexpr Point3 direction(Point3 p) const { return x * p.x + y * p.y + z * p.z; }

    constexpr Point3 operator()(Point3 p) const { return direction(p) + origin; }

    // First `inner`, then this one.
    constexpr Transform3 operator*(const Transform3& inner) const {
        return {direction(inner.x), direction(inner.y), direction(inner.z), (*this)(inner.origin)};
    }

    Transform3 inverse() const;  // changes nothing when there is none
};
