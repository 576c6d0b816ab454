// Where the ship is: in safe or dangerous waters, and in which sea, with that sea's small map and the banner
// of its name.
#pragma once
#include <optional>

#include "ui/screens/sailing/hud/hud_part.h"

class SeaArea : public HudPart {
public:
    explicit SeaArea(UISailHUD& hud);

    void follow(Point ship);  // in every frame; it costs nothing while the ship lies still

    // The banner, with other words than the sea's name.
    void avoidSeaEventTipAction(std::string_view key);
    void WarningAction(const std::string& text);

private:
    static const ButtonTable<SeaArea> buttons;

    sea_view::MiniMap m_miniMap;
    std::optional<Point> m_position;
    bool m_inSafeArea = true;  // as shown

    void showSafety();
    void explainSafety();
};
