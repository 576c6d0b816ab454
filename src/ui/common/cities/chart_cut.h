// A sea's page is mostly water where nobody has been. Its chart shows only the part with the given places, as
// large as the frame allows.
#pragma once
#include <span>

#include "engine/core/geometry.h"

class Widget;

namespace ui {

// The picture's parent is the frame, and clips it. The places stand on the picture as it is when all of it
// fills the frame.
void cutChart(Widget& picture, std::span<const Point> places);

// The anchor of a picture that shows a place in the middle of the frame, or as near to it as the edges allow.
Point isOutofMapSide(Point place, Size picture, Size frame);

bool isOnChart(const Widget& picture, Point place);  // of the picture as it is now

}  // namespace ui
