/*
 * Builds a chart with one button for each row of SDLandScapeType and opens the landscapes of the
 * area that is tapped. The set of found ids plays no part in the chart itself and is only passed
 * on to openLandscapes(). The close button also runs the opener's callback, through which the
 * handbook leaves together with the chart.
 */
#include "data/static/records/sailing.h"
#include "ui/framework/inform.h"
#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/handbook/landscapes.h"

namespace handbook {

namespace {

// It lies over the handbook, whose page buttons stay within reach.
class UIHandBookLandScape : public IUIBase {
public:
    explicit UIHandBookLandScape(const Landscapes& found = {}, std::function<void()> closed = nullptr)
        : found(found), closed(std::move(closed)) {}

private:
    static const ButtonTable<UIHandBookLandScape> buttons;

    const Landscapes found;
    const std::function<void()> closed;

    void OnShow() override {
        use(buttons);
        Widget* chart = ui::find(m_mainWidget, "panel_landscape");
        Widget* pattern = ui::find(chart, "button_landscape_1");
        if (!pattern) return;
        for (const SDLandScapeType& area : SDLandScapeType::GetIntTable()) {
            const RefPtr<Widget> button = pattern->clone();
            // Area 3 becomes button_landscape_1_3, which keeps the pattern's name at its start;
            // openArea() finds the row by the tag, not by the name.
            button->setName(pattern->name() + "_" + std::to_string(area.ID));
            button->setTag(area.ID);
            button->setPosition({area.PositionX, area.PositionY});
            button->setBright(area.IsOpen == 1);
            ui::setPhrase(button, "", area.AreaName);
            chart->add(button);
        }
        // Hidden only after the loop, because copies of a hidden pattern would be hidden as well.
        pattern->setVisible(false);
    }

    void openArea(Widget& button) {
        const SDLandScapeType& area = SDLandScapeType::row(button.tag());
        // A closed area is dimmed but still answers a tap, with a notice of its name.
        if (area.IsOpen != 1) return UIInform::openViewAutoClose(*this, area.AreaName);
        openLandscapes(area.ID, found);
    }

    void close() {
        CloseMe();
        // The callback is empty when the constructor's default is used, and calling an empty
        // std::function throws.
        if (closed) closed();
    }
};

const ButtonTable<UIHandBookLandScape> UIHandBookLandScape::buttons = {
    {"button_landscape_1", &UIHandBookLandScape::openArea},
    {"button_close", &UIHandBookLandScape::close},
};

const Window<UIHandBookLandScape> landscapeAreasWindow(_UI_HANDBOOK_LANSPACE);

}  // namespace

void openLandscapeAreas(const Landscapes& found, std::function<void()> closed) {
    UIManager::OpenUI(_UI_HANDBOOK_LANSPACE, make<UIHandBookLandScape>(found, std::move(closed)));
}

}  // namespace handbook
