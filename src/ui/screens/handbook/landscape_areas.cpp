// The handbook's page of landscapes: a chart with a button for each sea area. It lies over the handbook,
// whose page buttons stay within reach.
#include "data/models/handbook.h"
#include "data/static/records/sailing.h"
#include "ui/framework/inform.h"
#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"

namespace {

class UIHandBookLandScape : public IUIBase {
    static const ButtonTable<UIHandBookLandScape> buttons;

    void OnShow() override {
        use(buttons);
        Widget* chart = ui::find(m_mainWidget, "panel_landscape");
        Widget* pattern = ui::find(chart, "button_landscape_1");
        if (!pattern) return;
        for (const SDLandScapeType& area : SDLandScapeType::GetIntTable()) {
            const RefPtr<Widget> button = pattern->clone();
            button->setName(pattern->name() + "_" + std::to_string(area.ID));
            button->setTag(area.ID);
            button->setPosition({area.PositionX, area.PositionY});
            button->setBright(area.IsOpen == 1);
            ui::setDict(button, "", area.AreaName);
            chart->add(button);
        }
        pattern->setVisible(false);
    }

    void openArea(Widget& button) {
        const SDLandScapeType& area = SDLandScapeType::row(button.tag());
        if (area.IsOpen != 1) return UIInform::openViewAutoClose(*this, area.AreaName);
        HandBookData::getInstance().chosenAreaId = area.ID;
        UIManager::PushUI(_UI_LANDSCAPE_VIEW);
    }

    void closeWithHandbook() {
        CloseMe();
        NREventManager::PushEvent(EVT_LANDSCAPE_VIEW_CLOSED);
    }
};

const ButtonTable<UIHandBookLandScape> UIHandBookLandScape::buttons = {
    {"button_landscape_1", &UIHandBookLandScape::openArea},
    {"button_close", &UIHandBookLandScape::closeWithHandbook},
};

const Window<UIHandBookLandScape> landscapeAreasWindow(_UI_HANDBOOK_LANSPACE);

}  // namespace
