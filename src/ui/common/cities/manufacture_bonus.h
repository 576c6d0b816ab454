/*
 * Declares the pop-up that sets each city's manufacture beside its bonus.
 */
#pragma once

namespace wire {
struct GetForceCityResult;
}

class Node;

namespace ui {

void openManufactureView(Node& owner, const wire::GetForceCityResult& force);

}  // namespace ui
