/*
 * Shows the profile of another player in the view of the player's card, with much of what that
 * card offers taken away. The window is built from the server's reply, which gives both the
 * profile to show and the press that the invite button will use. OnShow then fills and trims the
 * view.
 */
#include "ui/screens/social/user_info.h"

#include "engine/ui/raise.h"
#include "ui/common/players/profile.h"
#include "ui/common/players/relations.h"
#include "ui/framework/lists.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "wire/players.h"

namespace {

constexpr _E_WINDOWS _UI_COMMON_USER_INFO{135};

class UIUserInfo : public IUIBase {
public:
    UIUserInfo() = default;

    explicit UIUserInfo(const wire::GetUserInfoByIdResult& player)
        : profile(PlayerProfile::of(player)),
          invitation{CardAction::invite, player.userCid, Relation(player.relationStatus), player.nation} {}

private:
    static const ButtonTable<UIUserInfo> buttons;

    const PlayerProfile profile;
    // What the invite button hands to the shared questions about players, as if it had been
    // pressed on a card. A window made by the default constructor has an empty one.
    const CardPress invitation = {};

    // The view is that of the player's card, which offers more.
    void OnShow() override {
        use(buttons);
        profile.show(m_mainWidget);
        ui::setFlag(m_mainWidget, "image_flag", invitation.nation);
        ui::hide(m_mainWidget,
            {"panel_btn_friend", "panel_btn_block", "button_viewequipment", "button_viewfleet"});
        leaveOut(ui::find(m_mainWidget, "panel_btn_stranger"));
        if (List* rows = ui::find<List>(m_mainWidget, "listview_content"))
            rows->remove(ui::find(rows, "button_title"));
    }
};

const ButtonTable<UIUserInfo> UIUserInfo::buttons = {
    {"button_close", &UIUserInfo::CloseMe},
    {"button_invite", [](UIUserInfo& self) { ui::askAboutPlayer(self, self.invitation); }},
};

const Window<UIUserInfo> userInfoWindow(_UI_COMMON_USER_INFO);

}  // namespace

void openUserInfo(const wire::GetUserInfoByIdResult& player) {
    UIManager::OpenUI(_UI_COMMON_USER_INFO, make<UIUserInfo>(player));
}
