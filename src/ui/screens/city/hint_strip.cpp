#include "ui/screens/city/hint_strip.h"

#include "ui/framework/screen.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"

namespace {

constexpr const char* LEFT_TO_RIGHT[] = {
    hint::DAMAGE, hint::CREW, hint::OVERWEIGHT, hint::INSURANCE, hint::DROP_RATE, hint::UNION_SERVICE};
constexpr Point OVERWEIGHT_SLOT = {264, 24};

}  // namespace

// The slots are where the scene file has something, and one more for the bag's icon.
HintStrip::HintStrip(UIBasicLayer& screen, Widget* root) : strip(ui::find(root, "panel_hints")) {
    if (!strip) return;
    for (const Node* icon : strip->childrenInPlace()) m_statusIconPositions.push_back(icon->position());
    m_statusIconPositions.push_back(OVERWEIGHT_SLOT);
    addCopy(hint::OVERWEIGHT);
    addCopy(hint::UNION_SERVICE);
    for (const char* icon : LEFT_TO_RIGHT) screen.listenTo(ui::find(strip, icon));
}

// The scene file has no icons for the bag and the union's service.
void HintStrip::addCopy(const char* icon) {
    const Widget* pattern = ui::find(strip, hint::DROP_RATE);
    if (!pattern) return;
    const RefPtr<Widget> copy = pattern->clone();
    copy->setName(icon);
    copy->setPosition(OVERWEIGHT_SLOT);
    copy->setVisible(false);
    strip->add(copy);
}

void HintStrip::show(const char* icon, bool shown, const std::string& picture) {
    if (shown && !picture.empty()) ui::setIcon(strip, icon, picture);
    ui::show(strip, icon, shown);
    updateMarkPos();
}

void HintStrip::showCrew(bool shown, bool isUrgent) {
    const char* picture =
        isUrgent ? "login_ui/common/hints_sailor_2.png" : "login_ui/common/hints_sailor_1.png";
    show(hint::CREW, shown, ui::scenePath(picture));
}

// Icons for which no slot is left stay where they are.
void HintStrip::updateMarkPos() {
    auto slot = m_statusIconPositions.begin();
    for (const char* name : LEFT_TO_RIGHT) {
        Widget* icon = ui::find(strip, name);
        if (icon && icon->visible() && slot != m_statusIconPositions.end()) icon->setPosition(*slot++);
    }
}
