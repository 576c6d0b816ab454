// The profile of a player on a leaderboard, from which he can be invited into the guild. The board that
// opened it tells the server's answer.
#include "data/models/user_info.h"

#include "data/models/hero.h"
#include "net/requests/senders.h"
#include "ui/common/players/profile.h"
#include "ui/framework/inform.h"
#include "ui/framework/lists.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"

namespace {

class UIUserInfo : public IUIBase {
    static const ButtonTable<UIUserInfo> buttons;

    int targetCid = 0, targetNation = 0;

    // The view is that of the player's card, which offers more.
    void OnShow() override {
        use(buttons);
        UserInfoData& player = UserInfoData::getInstance();
        player.isNewUI = false;
        targetCid = player.userCid;
        targetNation = player.nation;
        PlayerProfile::of(player).show(m_mainWidget);
        ui::setFlag(m_mainWidget, "image_flag", player.nation);
        ui::hide(m_mainWidget, {"panel_btn_stranger", "panel_btn_friend", "panel_btn_block",
                                   "button_viewequipment", "button_viewfleet"});
        if (List* rows = ui::find<List>(m_mainWidget, "listview_content"))
            rows->remove(ui::find(rows, "button_title"));
    }

    void askToInvite() {
        if (targetNation != hero().nation)
            return UIInform::openConfirmYes(*this, "TIP_GUILD_INVITED_FAILED_NOT_SAME_COUNTRY_CONTENT");
        UIInform::openConfirmYesOrNO(*this, {"TIP_SOCIAL_INVITE_GUILD_TITLE", "TIP_GUILD_INVINT_GUILD"},
            [this] { NRMsgFunc1::InviteUserToGuildByCid(targetCid); });
    }
};

const ButtonTable<UIUserInfo> UIUserInfo::buttons = {
    {"button_close", &UIUserInfo::CloseMe},
    {"button_invite", &UIUserInfo::askToInvite},
};

const Window<UIUserInfo> userInfoWindow(_UI_COMMON_USER_INFO);

}  // namespace
