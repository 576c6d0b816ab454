/*
 * Shows a list of lines one after another on the city's speech panel, rearranged to fill the
 * screen. Opening stores the lines and the closing function, and a timer types the first line;
 * from then on taps drive it. A tap goes to the typewriter first, then brings the next line, and
 * after the last one closes the view and runs the function.
 */
#include "ui/screens/tutorial/skills/aside_dialog.h"

#include "data/models/hero.h"
#include "engine/actions/actions.h"
#include "ui/framework/guide_hints.h"
#include "ui/framework/levels.h"
#include "ui/framework/screen.h"
#include "ui/framework/widgets.h"
#include "ui/screens/city/city_rules.h"

namespace {

constexpr const char* ASIDE_TIMER = "aside begins";

}  // namespace

// City 15 gives "res_lua/lua_config/Xibanya_Scene"; a city that is not in the table gives
// "res_lua/lua_config/Scene".
std::string confirmCityJson() {
    constexpr std::pair<int, const char*> PREFIXES[] = {
        {9, "Renaya_"}, {15, "Xibanya_"}, {17, "Lisben_"}, {21, "England_"}, {23, "Helan_"}};
    std::string name = "res_lua/lua_config/";
    for (const auto& [city, prefix] : PREFIXES)
        if (city == hero().lastCityId) name += prefix;
    return name + "Scene";
}

void AsideDialog::openAsideLayer(std::vector<std::string> lines, std::function<void()> closed) {
    constexpr double LETTER_SECONDS = 0.08, FADE = 0.5;
    m_dialogLines = std::move(lines);
    m_lineIndex = 0;
    whenClosed = std::move(closed);
    ui::closeGuideHints(screen);
    Widget* view = screen.openView(CITY_SCENE_FILE, Level::dialog);
    Widget* panel = ui::find(view, "panel_dialog");
    if (!panel) return;
    for (const RefPtr<Node>& part : view->children()) part->setVisible(part == panel);
    layOut(*panel);
    ui::onTap(panel, "", [this] { asideTouchEvent(); });
    writer.emplace(panel, "label_content", "image_anchor", TypingStyle{LETTER_SECONDS, 0});

    panel->setOpacity(0);
    panel->run(act::sequence(act::wait(FADE), act::fadeIn(FADE)));
    // The panel waits 0.5 seconds and fades in over the next 0.5, so typing starts together with
    // the fade.
    screen.after(ASIDE_TIMER, FADE, [this] { textShow(); });
}

void AsideDialog::layOut(Widget& panel) {
    constexpr Size TEXT = {865, 400};
    panel.setPosition({0, 0});
    ui::hide(&panel, {"image_soldier", "image_dialog_bg", "label_guard", "image_anchor"});

    const auto picture = make<Image>("login_ui/start_720/aside_bg.png");
    picture->setFit(false);
    picture->setSize(DESIGN_SIZE);
    picture->setAnchor({0, 0});
    panel.add(picture, -1);

    Widget *area = ui::find(&panel, "panel_content"), *label = ui::find(area, "label_content");
    Widget* anchor = ui::find(&panel, "image_anchor");
    if (!label || !anchor) return;
    area->setSize(TEXT);
    area->setPosition({225, -50});  // below the picture's rule
    label->setSize({TEXT.width, 0});
    label->setPosition({0, TEXT.height});
    label->setOpacity(255);
    ui::setColour(label, "", {255, 255, 255});
    anchor->setPosition({DESIGN_SIZE.width - 80, 40});
    anchor->setOpacity(255);
    ui::bob(anchor);
}

// The index moves on as a line is handed over, so it is 1 while the first line is typed. Past the
// end this does nothing.
void AsideDialog::textShow() {
    if (m_lineIndex < m_dialogLines.size()) writer->type(m_dialogLines[m_lineIndex++]);
}

void AsideDialog::asideTouchEvent() {
    // Taps are ignored until the timer has fired. With an empty list the index stays 0, the writer
    // is not asked, and the first tap closes the panel.
    if (screen.hasTimer(ASIDE_TIMER) || (m_lineIndex > 0 && !writer->tap())) return;
    if (m_lineIndex < m_dialogLines.size()) return textShow();
    closeAsideLayer();
    // The function is taken out of the member before it runs, so it can open another aside without
    // its successor being wiped.
    if (const auto closed = std::exchange(whenClosed, nullptr)) closed();
}

// Called directly, this closes the view without running the closing function.
void AsideDialog::closeAsideLayer() {
    screen.cancel(ASIDE_TIMER);
    screen.closeView(CITY_SCENE_FILE);
}
