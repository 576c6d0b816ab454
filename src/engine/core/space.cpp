/*
 * Builds turns and inverses of transforms that are held as three axes and an origin.
 */
#include "engine/core/space.h"

#include <algorithm>
#include <cmath>

Transform3 Transform3::turn(Point3 degrees) {
    if (degrees == Point3{}) return {};
    const Point3 angle = degrees * RADIANS_PER_DEGREE;
    const float sinX = std::sin(angle.x), sinY = std::sin(angle.y), sinZ = std::sin(angle.z);
    const float cosX = std::cos(angle.x), cosY = std::cos(angle.y), cosZ = std::cos(angle.z);
    const Transform3 aboutX = {.y = {0, cosX, sinX}, .z = {0, -sinX, cosX}};
    const Transform3 aboutY = {.x = {cosY, 0, -sinY}, .z = {sinY, 0, cosY}};
    const Transform3 aboutZ = {.x = {cosZ, -sinZ, 0}, .y = {sinZ, cosZ, 0}};
    // The rightmost acts first. 90 degrees about z alone take the x axis to -y.
    return aboutZ * aboutY * aboutX;
}

Transform3 Transform3::inverse() const {
    const float volume = dot(x, cross(y, z));
    if (volume == 0) return {};
    // These are the rows of the inverse, so the next line spreads them over its columns. For x =
    // {2, 0, 0}, the other axes unchanged and origin = {4, 0, 0}, volume is 2, u.x is 0.5 and the
    // new origin's x is -2.
    const Point3 u = cross(y, z) * (1 / volume), v = cross(z, x) * (1 / volume),
                 w = cross(x, y) * (1 / volume);
    Transform3 back = {{u.x, v.x, w.x}, {u.y, v.y, w.y}, {u.z, v.z, w.z}};
    back.origin = back.direction(origin) * -1;
    return back;
}
