#include "ui/screens/sailing/hud/sea_area.h"

#include "data/models/hero.h"
#include "engine/actions/actions.h"
#include "net/protocol.h"
#include "ui/framework/thing_cells.h"

namespace {

constexpr const char *SAFETY = "label_warning_name", *BANNER = "image_cityname_bg";
constexpr Colour SAFE = {17, 222, 31}, DANGEROUS = {251, 44, 44};

}  // namespace

const ButtonTable<SeaArea> SeaArea::buttons = {{SAFETY, &SeaArea::explainSafety, Sound::none}};

SeaArea::SeaArea(UISailHUD& hud) : HudPart(hud), m_miniMap(ui::find(root(), "panel_map/image_map_2_m")) {
    use(buttons);
    hud.listenTo(ui::find(root(), SAFETY));
    showSafety();
}

void SeaArea::follow(Point ship) {
    hero().seaPosition = ship;
    if (std::exchange(m_position, ship) == ship) return;
    const bool isSafe = m_safeAreaCheck.landHitTest(int(ship.x), int(ship.y));
    if (std::exchange(m_inSafeArea, isSafe) != isSafe) showSafety();
    const WorldPage zone = WorldPage::ofShip(ship);
    if (std::exchange(m_zone, zone) != zone) enterZone(zone);
    if (m_miniMap) m_miniMap->setPosition(zone.miniMapPosition(ship, m_miniMap->size()));
}

void SeaArea::showSafety() {
    hero().inSafeArea = m_inSafeArea;
    Widget* label = ui::find(root(), SAFETY);
    if (!label) return;
    label->stopActions();
    label->setVisible(true);
    ui::setTip(label, "", m_inSafeArea ? "TIP_SAFE_AREA" : "TIP_DANGEROUS_AREA");
    ui::setColour(label, "", m_inSafeArea ? SAFE : DANGEROUS);
    if (!m_inSafeArea) label->run(act::blink(3, 2));
}

void SeaArea::enterZone(WorldPage zone) {
    ui::setIcon(m_miniMap, "", zone.miniMap());
    if (!zone) return ui::setText(root(), "label_map_name", zone.name());
    protocol().getSeaIndex(zone.number());
    mapNameAction(zone.name(), 0, 1);
}

// It slides in from the left, to a place that counts in its own widths.
void SeaArea::mapNameAction(const std::string& text, float shownAt, double fadeOutSeconds) {
    Widget* banner = ui::find(root(), BANNER);
    if (!banner) return;
    const float width = banner->size().width;
    ui::setText(banner, "label_map_name", text);
    banner->stopActions();
    banner->setX((shownAt - 1) * width);
    banner->setOpacity(0);
    banner->run(act::together(act::moveBy({width, 0}, 1),
        act::sequence(act::wait(0.5), act::fadeIn(1), act::wait(3),
            act::together(act::moveBy({-width, 0}, 1.5), act::fadeOut(fadeOutSeconds)))));
}

void SeaArea::avoidSeaEventTipAction(std::string_view key) {
    mapNameAction(ui::tip(key), 0.5, 2);
}

void SeaArea::WarningAction(const std::string& text) {
    mapNameAction(text, 0.5, 1);
}

void SeaArea::explainSafety() {
    UIInform::openConfirmYes(hud, hero().inSafeArea ? "TIP_SETTING_SAFE_AREA" : "TIP_SETTING_DANGEROUS_AREA");
    ship().stopShip(true);
}
