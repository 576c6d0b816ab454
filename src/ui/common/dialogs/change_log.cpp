// Out of reach: nobody opens window 195. What is new in this version. Any button leads on to the player's
// character.
#include "core/doors/handbook.h"
#include "core/doors/login.h"
#include "core/platform/utils.h"
#include "data/data_utils.h"
#include "data/models/account.h"
#include "ui/framework/lists.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"

namespace {

class UIChangLog : public IUIBase {
    void OnShow() override {
        // Cleared on showing, not on closing, and kept for the device, not for one account.
        DataUtils::SetBoolForKey("CHANG_LOG", false, Scope::device);
        ui::setPhrase(m_mainWidget, "image_titile_bg/label_title", "TIP_GET_CHANGE_LOG_CONTENT_TITLE");

        std::vector<std::string> lines = AccountData::getInstance().changeLogLines;
        // This is a copy, so the version name put at its head doesn't get into the account's own
        // lines. Without any lines the list still shows the version.
        lines.insert(lines.begin(), Utils::getVersionName());
        ui::fillList(
            m_mainWidget, "listView_1", "labe_content", lines, [](Widget* row, const std::string& line) {
                ui::setText(row, "", line);
                // Wraps at the width the label has in the scene, so that a long line breaks within
                // the list.
                if (auto* label = as<Text>(row)) label->setWrapWidth(label->size().width);
            });
    }

    void OnMenuCallback(Widget&) override {
        CloseMe();
        UIManager::PushUI(_UI_MANAGEROLE);
    }
};

const Window<UIChangLog> window(_UI_CHANG_LOG);

}  // namespace
