// The captains and companions, of whom up to three go into a maze. However it closes, the choice stands.
#include "game/maze/preparation.h"
#include "net/requests/maze.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/screens/maze/maze_window.h"
#include "ui/screens/maze/windows.h"

namespace {

// Keeps no selection of its own: the rows are built from party(), a touch changes the team there,
// and the list is then built again to show it.
class UILandWarriorTroopsConfig : public MazeWindow {
    static const ButtonTable<UILandWarriorTroopsConfig> buttons;

    void OnShow() override {
        use(buttons);
        // Registered by hand before the rows are made from panel_member. Its touches end in
        // ChooseMember, like those of button_change.
        SetCallbackForWidget(ui::find(m_mainWidget, "panel_member/panel_btn_change"));
        InitListView();
    }

    void InitListView() {
        std::vector<MemberData> candidates;
        // The members are copied, so the rows show a snapshot; a change in the party appears after
        // the next InitListView.
        for (const auto& [id, member] : party().candidates) candidates.push_back(*member);
        ui::show(m_mainWidget, "panel_search_friend", !candidates.empty());
        ui::show(m_mainWidget, "panel_search_no", candidates.empty());
        ui::fillTable(m_mainWidget, "listview_friend", "panel_member", std::move(candidates), showCandidate,
            {.gap = 6});
        SetTeamNum();
    }

    static void showCandidate(Widget* row, const MemberData& member) {
        // An index of 0 means outside the team. Another number marks the member as chosen, and the
        // button then offers to cancel.
        const bool isChosen = member.index != 0;
        // ChooseMember reads this tag back to learn whose row was touched.
        row->setTag(member.id);
        ui::setIcon(row, "image_head", getCompanionIconPath(member.protoId, member.isCaptain));
        ui::setText(row, "label_player_name", getCompanionName(member.protoId, member.isCaptain));
        ui::setLevel(row, "label_lv", member.level);
        showMemberValues(row, member.attack, member.defense, member.hp);
        ui::setPhrase(row, "button_change", isChosen ? "TIP_CANCEL" : "IDS_MEMBER_CHOICE");
        ui::show(row, {"image_right", "image_press"}, isChosen);
    }

    void SetTeamNum() {
        ui::setText(m_mainWidget, "Text_6",
            ui::phrase("IDS_TEAM_MEMBERS") +
                ui::fraction(std::ssize(party().team), LandWarriorData::LAST_SLOT));
    }

    void ChooseMember(Widget& inRow) {
        // The touched widget must sit directly in the row, since its parent's tag is taken as the
        // member's id. On false the tip for a full team appears and the list stays as drawn.
        if (!toggleTeamMember(party(), inRow.parent()->tag()))
            return UIManager::ShowTipsOneBtn("IDS_TEAMFULL");
        InitListView();
    }

    void done() {
        request::SendUpdateExploreTeam();
        CloseMe();
        openPreparedTeam();
    }
};

const ButtonTable<UILandWarriorTroopsConfig> UILandWarriorTroopsConfig::buttons = {
    {"button_choose_yes", &UILandWarriorTroopsConfig::done},
    {"button_close", &UILandWarriorTroopsConfig::done},
    {"button_change", &UILandWarriorTroopsConfig::ChooseMember},
    {"panel_btn_change", &UILandWarriorTroopsConfig::ChooseMember},
};

const Window<UILandWarriorTroopsConfig> troopsConfigWindow(_UI_LANDWARRIOR_TROOPS_CONFIG);

}  // namespace
