// The two views in which a HUD tells of a city, on the guided voyage too. Their buttons are the HUD's.
#pragma once
#include "engine/core/geometry.h"

class UIBasicLayer;
class Widget;

namespace sea_view {

inline constexpr const char* DISCOVERY = "sailing/navrelUI_sailing_discover.csb";
inline constexpr const char* LANDING = "sailing/navrelUI_sailing_land.csb";

// The city's picture flies in from that point. Once it has arrived, the HUD also hears taps on the card
// itself, "panel_found_newcity". Null without its file.
Widget* openDiscovery(UIBasicLayer& hud, int cityId, Point onScreen);

struct Port {
    int cityId = 0, nation = 0;
    bool hasLicence = true, isFriendly = true;
};

Widget* openLanding(UIBasicLayer& hud, const Port& port);
void showStance(Widget* landing, bool isFriendly);

}  // namespace sea_view
