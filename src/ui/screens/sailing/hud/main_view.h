// What the HUD's main view shows of a voyage, the guided one too. Each function takes that view's root.
#pragma once
#include <optional>
#include <string>

#include "engine/ui/widget.h"
#include "game/sea/world_page.h"

inline constexpr const char* HUD_VIEW = "sailing/navrelUI_sailing.csb";

namespace sea_view {

struct StockWidgets {
    const char *numbers, *bar;
};

inline constexpr StockWidgets SUPPLIES = {
    "listview_supply_num", "image_progressbar_supply/progressbar_durable"};
inline constexpr StockWidgets CREW = {"listview_sailor_num", "image_progressbar_sailor/progressbar_durable"};

inline constexpr double POSITION_SECONDS = 0.25;  // it changes in every frame, too fast to be read

inline constexpr std::array SEA_PROPS = {39, 60, 61, 63};  // the items that help at sea

void showStock(Widget* root, StockWidgets stock, int amount, int most, bool isShort = false);
void showGauges(Widget* root, int64_t exp, int64_t fame);
void showLevels(Widget* root, int expLevel, int fameLevel);
void showPosition(Widget* root, Point position);
void showDay(Widget* root, int day);
Widget* showSeaProp(Widget* root, size_t place, int count);  // returns its cell, whose tag is the item's id
void showSafety(Widget* root, bool isSafe);

// The banner slides in from the left, to a place that counts in its own widths, and out again.
void mapNameAction(Widget* root, const std::string& text, float shownAt = 0, double fadeOutSeconds = 1);

// The small map of the sea that the ship is in. A new sea is announced on the banner.
class MiniMap {
public:
    explicit MiniMap(Widget* root);

    std::optional<WorldPage> follow(Point ship);  // gives the sea that the ship has just entered

private:
    WeakPtr<Widget> root, m_miniMap;
    std::optional<WorldPage> m_currentZone;

    void showMap(const std::string& file);
};

}  // namespace sea_view
