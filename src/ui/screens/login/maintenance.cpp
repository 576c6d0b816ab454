// Out of reach: the start tells it in a notice. Says until when the selected server is under maintenance.
// When that time has passed it asks for the list of servers again, and goes.
#include "core/platform/utils.h"
#include "ui/framework/clocks.h"
#include "ui/framework/window.h"
#include "ui/screens/login/server_display.h"
#include "ui/screens/login/windows.h"

namespace {

class UIServerMaintain : public IUIBase {
    int64_t m_maintainEnd = 0;  // seconds since 1970

    void OnShow() override {
        const ServerInfo* server = ServerManager::CurSelectedServer();
        if (!server) return CloseNow();
        m_maintainEnd = server->maintainEndSeconds;
        ui::setText(m_mainWidget, "label_content",
            maintenanceNotice(ui::localTime(m_maintainEnd, "%-m/%-d/%Y %H:%M")));
    }

    void OnUpdate() override {
        if (Utils::gettime() / 1000 <= m_maintainEnd) return;
        CloseNow();
        ServerManager::getInstance().RequestServerList();
    }

    void OnMenuCallback(Widget&) override { CloseNow(); }
};

const Window<UIServerMaintain> window(_UI_SERVER_MAINTAIN);

}  // namespace
