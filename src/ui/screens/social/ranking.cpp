// The leaderboards. Their receiver opens these windows when a board has come, and tells an open one of the
// next.
#include "data/models/ranking.h"

#include "data/models/activity_event.h"
#include "data/models/reading.h"
#include "data/models/user_info.h"
#include "data/static/records/activities.h"
#include "net/requests/senders.h"
#include "ui/common/looks/tab_colours.h"
#include "ui/common/players/relations.h"
#include "ui/framework/clocks.h"
#include "ui/framework/inform.h"
#include "ui/framework/lists.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/tables.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/social/ranking_rows.h"

namespace {

// The rows look the board up by themselves: its table may be replaced meanwhile.
void showBoard(Widget* view, int kind, const std::vector<RankPlayerDetail>& players, bool keepsPlace,
    void (*touched)(int cid) = nullptr) {
    ui::show(view, "panel_centent_no", players.empty());
    ui::setDesc(view, "label_no_found_1_1", "TIP_RANKING_TIPS_2");
    ui::show(view, "image_myrank_bg", !players.empty());
    InitMyRankInfo(ui::find(view, "image_myrank_bg"), boardOfKind(kind), players);
    const auto fillRow = [kind, players, touched](Widget* row, int index) {
        showRankRow(row, boardOfKind(kind), players[index], index + 1);
        if (touched) ui::onTap(row, "", std::bind_front(touched, players[index].cid));
    };
    ui::fillTable(view, "listview_ranking", "panel_list", int(players.size()), fillRow,
        {.gap = 4, .keepsPlace = keepsPlace});
}

// The boards of the period that is running, one at a time. It also tells what came of things done in the
// profile that a row opens.
class UICurrentRanking : public IUIBase {
    static const ButtonTable<UICurrentRanking> buttons;
    static const EventTable<UICurrentRanking> events;

    int m_rankKind = 0;

    void OnInit() override {
        use(buttons, events);
        RegUIMessage("Refresh", [this] { Refresh(); });
        listKinds();
        Refresh();
    }

    void listKinds() {
        ui::fillList(m_mainWidget, "listview_two_butter", RankingData::GetRankOrderByLevel(),
            [&, number = 0](Widget* button, const std::pair<const int, int>& priorityAndId) mutable {
                button->setName("b_" + std::to_string(++number));
                button->setTag(priorityAndId.second);
                SetCallbackForWidget(button);
                ui::setDict(button, "label_weeklyinvest", SDRanking::row(priorityAndId.second).rank_name);
                ui::shrinkToWidth(button, "label_weeklyinvest");
            });
    }

    void Refresh() {
        const RankingData& ranking = RankingData::getInstance();
        const int former = std::exchange(m_rankKind, ranking.rankType ? ranking.rankType : 1);
        SetLeftListViewButtonState();
        ui::setDict(m_mainWidget, "label_last_war", boardOfKind(m_rankKind).rank_name);
        ui::setDesc(m_mainWidget, "text_33", "TIP_RANKING_TIPS");
        ui::show(m_mainWidget, {"image_time_bg", "text_33"}, !ranking.rankPlayers.empty());
        showBoard(m_mainWidget, m_rankKind, ranking.rankPlayers, m_rankKind == former, askForProfile);
        countDown(ranking.leftTime);
    }

    void SetLeftListViewButtonState() {
        const List* kinds = ui::find<List>(m_mainWidget, "listview_two_butter");
        if (!kinds) return;
        for (Widget* button : kinds->items()) {
            const bool isChosen = button->tag() == m_rankKind;
            ui::setBright(button, "", !isChosen);
            ui::setColour(button, "label_weeklyinvest", isChosen ? SIDE_TABS.chosen : SIDE_TABS.other);
        }
    }

    // At its end the board is asked for again, a second after each answer, until the next period has begun.
    void countDown(int64_t seconds) {
        cancel("next period");
        after("next period", double(std::max<int64_t>(seconds, 1)),
            [this] { NRMsgFunc1::GetRankingInfo(m_rankKind, silently(this)); });
        ui::countDown(m_mainWidget, "text_time", seconds, nullptr,
            [](int64_t left) { return left >= ui::HOUR ? ui::clockText(left) : ui::minuteText(left); });
    }

    void askForLastPeriod() { NRMsgFunc1::GetRankingInfo(m_rankKind + RankingData::LAST_PERIOD); }

    static void askForProfile(int cid) {
        UserInfoData::getInstance().isNewUI = true;
        NRMsgFunc1::GetUserInfoByCid(cid);
    }

    // Over the profile, while that is open.
    Node& front() {
        IUIBase* profile = UIManager::GetUIInst(_UI_COMMON_USER_INFO);
        return profile ? *profile : *this;
    }

    static auto tells(const char* text) {
        return [text](UICurrentRanking& self) { UIInform::openConfirmYes(self.front(), text); };
    }

    void InitFriendsOperationResult() {
        const auto action = FriendAction(UserInfoData::getInstance().actionCode);
        const char* text = action == FriendAction::refuse ? nullptr : ui::successTextOf(action);
        if (text) UIInform::openViewAutoClose(*this, text);
        UIManager::PopUI();
    }

    void InitInviteUserToGuildResult() { UIInform::openViewAutoClose(front(), "TIP_GULID_INVINT_SUCCESS"); }
};

const ButtonTable<UICurrentRanking> UICurrentRanking::buttons = {
    {"button_back", &UICurrentRanking::CloseMe},
    {"button_lastsession", &UICurrentRanking::askForLastPeriod},
    {"b_", [](UICurrentRanking&, Widget& kind) { NRMsgFunc1::GetRankingInfo(kind.tag()); }},
};

const EventTable<UICurrentRanking> UICurrentRanking::events = {
    {EVT_USER_INFO_RECEIVED, [](UICurrentRanking&) { UIManager::PushUI(_UI_COMMON_USER_INFO); }},
    {EVT_USER_INFO_FAILED, tells("TIP_SOCIAL_PLAYER_INFO_FAIL")},
    {EVT_FRIEND_OP_OK, &UICurrentRanking::InitFriendsOperationResult},
    {EVT_FRIEND_OP_FAILED_105, tells("TIP_SOCIAL_REQUEST_ADDFRIENDED")},
    {EVT_FRIEND_OP_FAILED, tells("TIP_SOCIAL_ADD_FRIENDED_FAIL")},
    {EVT_GUILD_INVITE_OK, &UICurrentRanking::InitInviteUserToGuildResult},
    {EVT_GUILD_INVITE_FAILED_11, tells("TIP_GUILD_INVITED_FAILED_NOT_SAME_COUNTRY_CONTENT")},
    {EVT_GUILD_INVITE_FAILED, tells("TIP_GULID_INVINT_FAIL")},
};

// How a board, or the sailing race, ended last time.
class UILastRanking : public IUIBase {
    void OnShow() override {
        ui::onTap(m_mainWidget, "button_close", [this] { CloseMe(); });
        const RankingData& ranking = RankingData::getInstance();
        const wire::GetRankingResult* last = ranking.lastRankingResult.get();
        if (ranking.isSailRacingRanking || !last) return showRace();
        ui::setDict(m_mainWidget, "label_title", boardOfKind(last->type).lastRankTitle);
        showBoard(
            m_mainWidget, last->type, collect(last->players, last->n_players, RankPlayerDetail::from), false);
    }

    // It is no row of SDRanking, so its places stand without score and reward.
    void showRace() {
        ui::setDict(m_mainWidget, "label_title", "IDS_RANKING_LAST_RACE");
        showBoard(m_mainWidget, 0, ActivityEventData::getInstance().lastRanking.players, false);
    }
};

const Window<UICurrentRanking> currentRankingWindow(_UI_CUR_RANKING);
const Window<UILastRanking> lastRankingWindow(_UI_LAST_RANKING);

}  // namespace
