/*
 * Follows the ship from frame to frame and touches the HUD only when something has changed: the
 * position, the safety of the waters, or the page of the world. The HUD's update drives it through
 * follow.
 */
#include "ui/screens/sailing/hud/sea_area.h"

#include "data/models/hero.h"
#include "net/protocol.h"

namespace {

constexpr const char* SAFETY = "label_warning_name";

}  // namespace

const ButtonTable<SeaArea> SeaArea::buttons = {{SAFETY, &SeaArea::explainSafety, Sound::none}};

SeaArea::SeaArea(UISailHUD& hud) : HudPart(hud), m_miniMap(root()) {
    use(buttons);
    hud.listenTo(ui::find(root(), SAFETY));
    showSafety();
}

void SeaArea::follow(Point ship) {
    hero().seaPosition = ship;
    // The empty optional lets the first position through. The hero's copy above is written even
    // when the ship has not moved.
    if (std::exchange(m_position, ship) == ship) return;
    const bool isSafe = voyage().isInSafeArea();
    // Compares with what is on show, which the constructor has drawn as safe, so a start in
    // dangerous waters is corrected by the first position.
    if (std::exchange(m_inSafeArea, isSafe) != isSafe) showSafety();
    if (const std::optional<WorldPage> entered = m_miniMap.follow(ship))
        protocol().getSeaIndex(entered->number());
}

void SeaArea::showSafety() {
    sea_view::showSafety(root(), m_inSafeArea);
}

void SeaArea::avoidSeaEventTipAction(std::string_view key) {
    sea_view::mapNameAction(root(), ui::phrase(key), 0.5, 2);
}

void SeaArea::WarningAction(const std::string& text) {
    sea_view::mapNameAction(root(), text, 0.5, 1);
}

void SeaArea::explainSafety() {
    UIInform::openConfirmYes(hud, m_inSafeArea ? "TIP_SETTING_SAFE_AREA" : "TIP_SETTING_DANGEROUS_AREA");
    sea.stopShip();
}
