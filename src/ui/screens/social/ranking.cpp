// The leaderboards.
#include "core/doors/social.h"
#include "data/models/rank_player.h"
#include "data/models/reading.h"
#include "data/static/records/activities.h"
#include "net/requests/players.h"
#include "ui/common/looks/tab_colours.h"
#include "ui/framework/clocks.h"
#include "ui/framework/lists.h"
#include "ui/framework/replies.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/tables.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/social/ranking_rows.h"
#include "ui/screens/social/user_info.h"
#include "wire/players.h"

namespace {

constexpr _E_WINDOWS _UI_LAST_RANKING{133};

using Players = std::vector<RankPlayerDetail>;

constexpr int FIRST_BOARD = 1;

// The rows look the board up by themselves: its table may be replaced meanwhile.
void showBoard(
    Widget* view, int kind, const Players& players, const std::function<void(int cid)>& touched = nullptr) {
    // An empty board shows the notice in place of the hero's own rank.
    ui::show(view, "panel_centent_no", players.empty());
    ui::setPhrase(view, "label_no_found_1_1", "TIP_RANKING_TIPS_2");
    ui::show(view, "image_myrank_bg", !players.empty());
    InitMyRankInfo(ui::find(view, "image_myrank_bg"), boardOfKind(kind), players);
    // The players are copied into the filler, since rows may be filled after the caller's list is
    // gone. They arrive in order of rank: index 0 is shown as rank 1.
    const auto fillRow = [kind, players, touched](Widget* row, int index) {
        showRankRow(row, boardOfKind(kind), players[index], index + 1);
        if (touched) ui::onTap(row, "", [touched, cid = players[index].cid] { touched(cid); });
    };
    ui::fillTable(
        view, "listview_ranking", "panel_list", int(players.size()), fillRow, {.gap = 4, .page = {kind}});
}

// How a board ended last time.
class UILastRanking : public IUIBase {
public:
    // Made without a reply, the window has a general title and no players, so it opens with the
    // notice of an empty board.
    UILastRanking() = default;

    // The players are copied out of the reply, and kind keeps the type as it came, which for these
    // boards is LAST_PERIOD or more.
    explicit UILastRanking(const wire::GetRankingResult& board)
        : title(boardOfKind(board.type).lastRankTitle),
          kind(board.type),
          players(collect(board.players, board.n_players, RankPlayerDetail::from)) {}

private:
    const std::string title = "IDS_RANKING_LAST";
    const int kind = FIRST_BOARD;
    const Players players;

    void OnShow() override {
        ui::onTap(m_mainWidget, "button_close", [this] { CloseMe(); });
        ui::setPhrase(m_mainWidget, "label_title", title);
        showBoard(m_mainWidget, kind, players);
    }
};

// The boards of the period that is running, one at a time.
class UICurrentRanking : public IUIBase {
    static const ButtonTable<UICurrentRanking> buttons;
    static const ReplyTable<UICurrentRanking> replies;

    // Stays 0 until the first board has come; refused() tells by it whether there is anything on
    // show.
    int m_rankKind = 0;

    void OnShow() override {
        use(buttons, replies);
        listKinds();
        showBoard(m_mainWidget, FIRST_BOARD, {});
        // This must follow showBoard, which has just shown the notice for an empty board. No
        // answer is in yet, so it would be too early to say that there is nobody.
        ui::hide(m_mainWidget, {"panel_centent_no", "image_time_bg", "text_33"});
        request::GetRankingInfo(FIRST_BOARD, wished(this));
    }

    void listKinds() {
        ui::fillList(m_mainWidget, "listview_two_butter", GetRankOrderByLevel(),
            [&, number = 0](Widget* button, const std::pair<const int, int>& priorityAndId) mutable {
                // The name only numbers the buttons by position, "b_1", "b_2" and so on, and leads
                // their taps to ask(). The board itself is in the tag, which ask() and the marking
                // of the chosen button read.
                button->setName("b_" + std::to_string(++number));
                button->setTag(priorityAndId.second);
                SetCallbackForWidget(button);
                ui::setPhrase(button, "label_weeklyinvest", SDRanking::row(priorityAndId.second).rank_name);
                ui::shrinkToWidth(button, "label_weeklyinvest");
            });
    }

    void told(const wire::GetRankingResult& board) {
        // A finished board goes to a window of its own, and this one keeps its board, its marked
        // button and its countdown.
        if (board.type >= LAST_PERIOD) return UIManager::OpenUI(_UI_LAST_RANKING, make<UILastRanking>(board));
        // Type 0 is taken as the first board. That also keeps m_rankKind from staying 0, which
        // would make a later refusal close the window.
        m_rankKind = board.type ? board.type : FIRST_BOARD;
        const Players players = collect(board.players, board.n_players, RankPlayerDetail::from);
        // The marking compares tags with m_rankKind, so it has to come after the line that sets
        // it.
        SetLeftListViewButtonState();
        ui::setPhrase(m_mainWidget, "label_last_war", boardOfKind(m_rankKind).rank_name);
        ui::setPhrase(m_mainWidget, "text_33", "TIP_RANKING_TIPS");
        ui::show(m_mainWidget, {"image_time_bg", "text_33"}, !players.empty());
        // A tap on a player asks for his profile, and the reply opens it through showProfile.
        showBoard(
            m_mainWidget, m_rankKind, players, [this](int cid) { request::getUserInfoById(cid, this); });
        countDown(board.left_time);
    }

    void SetLeftListViewButtonState() {
        const List* kinds = ui::find<List>(m_mainWidget, "listview_two_butter");
        if (!kinds) return;
        for (Widget* button : kinds->items()) {
            const bool isChosen = button->tag() == m_rankKind;
            // The chosen button is the one that is not bright; its caption takes the other colour
            // to match.
            ui::setBright(button, "", !isChosen);
            ui::setColour(button, "label_weeklyinvest", isChosen ? TAB_CAPTIONS.chosen : TAB_CAPTIONS.other);
        }
    }

    // At its end the board is asked for again, a second after each, until the next period has begun.
    void countDown(int64_t seconds) {
        // The timer of the board shown before must go, for each board brings its own time left and
        // a second timer would ask too early.
        cancel("next period");
        // With 0 or less left the wait is still one second, so a server that has not yet turned
        // the period over is not asked without pause. The board is read when the timer fires, and
        // is then the one on show.
        after("next period", double(std::max<int64_t>(seconds, 1)),
            [this] { request::GetRankingInfo(m_rankKind, insistently(withoutLoading(this))); });
        // From one hour upwards the time is written by clockText, below that by minuteText: 3600
        // seconds take the first, 3599 the second.
        ui::countDown(m_mainWidget, "text_time", seconds, nullptr,
            [](int64_t left) { return left >= ui::HOUR ? ui::clockText(left) : ui::minuteText(left); });
    }

    // m_rankKind is not touched here but in told(), so if the request is refused the former board
    // stays marked and on show.
    void ask(Widget& kind) { request::GetRankingInfo(kind.tag(), this); }

    // LAST_PERIOD added to a board's number asks for how that board ended, and told() recognises
    // the reply by the same offset.
    void askForLastPeriod() { request::GetRankingInfo(m_rankKind + LAST_PERIOD, this); }

    void showProfile(const wire::GetUserInfoByIdResult& player) { openUserInfo(player); }

    // Without its first board it has nothing to show.
    void refused() {
        if (m_rankKind == 0) CloseMe();
    }
};

// The entry "b_" serves all the buttons that listKinds numbers, and ask() is handed the one that
// was tapped.
const ButtonTable<UICurrentRanking> UICurrentRanking::buttons = {
    {"button_back", &UICurrentRanking::CloseMe},
    {"button_lastsession", &UICurrentRanking::askForLastPeriod},
    {"b_", &UICurrentRanking::ask},
};

// A refused board goes to a method rather than to a phrase, because the window may have to close;
// a refused profile needs no more than the notice.
const ReplyTable<UICurrentRanking> UICurrentRanking::replies = {
    on<wire::GetRankingResult>(&UICurrentRanking::told, &UICurrentRanking::refused),
    on<wire::GetUserInfoByIdResult>(&UICurrentRanking::showProfile, "TIP_SOCIAL_PLAYER_INFO_FAIL"),
};

const Window<UICurrentRanking> currentRankingWindow(_UI_CUR_RANKING);
const Window<UILastRanking> lastRankingWindow(_UI_LAST_RANKING);

}  // namespace
