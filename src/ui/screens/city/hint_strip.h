// The strip of small icons under the purse, which point at what wants doing or at a boost that runs. Those on
// show stand from the left without gaps.
#pragma once
#include <string>
#include <vector>

#include "engine/core/geometry.h"

class UIBasicLayer;
class Widget;

// The icons' names.
namespace hint {

inline constexpr const char* DAMAGE = "image_hints_dua";
inline constexpr const char* CREW = "image_hints_sailor";
inline constexpr const char* OVERWEIGHT = "image_bag_over_weight";
inline constexpr const char* INSURANCE = "image_hints_insurance";
inline constexpr const char* DROP_RATE = "image_dorp_service";
inline constexpr const char* UNION_SERVICE = "service_union";

}  // namespace hint

class HintStrip {
public:
    HintStrip(UIBasicLayer& screen, Widget* root);  // touches on the icons go to the screen

    void show(const char* icon, bool shown, const std::string& picture = "");  // without one it keeps its own
    void showCrew(bool shown, bool isUrgent);

private:
    Widget* strip = nullptr;
    std::vector<Point> m_statusIconPositions;

    void addCopy(const char* icon);
    void updateMarkPos();
};
