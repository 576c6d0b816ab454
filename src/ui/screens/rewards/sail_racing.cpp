// The windows of the sail race: its course and times, its ranking, its prizes and its rules.
#include "core/doors/offers.h"
#include "core/doors/sea.h"
#include "core/scene_tags.h"
#include "data/legacy/world_records.h"
#include "data/models/activity_event.h"
#include "data/models/hero.h"
#include "data/models/rank_player.h"
#include "data/models/reading.h"
#include "data/static/records/activities.h"
#include "net/requests/racing.h"
#include "ui/common/voyages/race.h"
#include "ui/framework/clocks.h"
#include "ui/framework/foreign_text.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/scenes/reference_root.h"
#include "ui/scenes/scene_loader.h"
#include "ui/screens/rewards/reward_row.h"
#include "wire/racing.h"

namespace {

constexpr _E_WINDOWS _UI_SAIL_RACING_RANKING{177};
constexpr _E_WINDOWS _UI_SAIL_RACING_REWARD{178};
constexpr _E_WINDOWS _UI_SAIL_RACING_RULES{179};

constexpr const char* NOT_KNOWN_YET = "-";

// A city without a name in the table shows as a dash, so the label is never blank.
std::string raceCityText(int cityId) {
    const std::string& name = getCityInfoByID(cityId).name;
    return name.empty() ? NOT_KNOWN_YET : name;
}

// Zero and negative values mean that there is no time to show. The callers rely on this, for
// instance by passing 0 for a captain who is not racing.
std::string raceTimeText(int64_t seconds) {
    return seconds > 0 ? ui::clockText(seconds) : NOT_KNOWN_YET;
}

// Fills one row of the prize window. Parts of the prize that the table leaves at zero are dropped
// by presentOnes, so they take up no cell; the item comes first, then the currencies.
void fillRacePrize(Widget* row, const SDSailRacingReward& prize) {
    ui::setPhrase(row, "label_name", "IDS_RACE_PRIZE_FOR",
        {{"[place]", prize.ranking}, {"[from]", prize.level_start}, {"[to]", prize.level_end}});
    showRewardThings(row, presentOnes({
                              {ThingKind(prize.item_type), prize.item_id, prize.item_amount},
                              currencyAmount(CurrencyItem::silver, prize.coins),
                              currencyAmount(CurrencyItem::sailorCoins, prize.sailorcoins),
                              currencyAmount(CurrencyItem::premium, prize.golds),
                          }));
}

}  // namespace

// Who was fastest among the captains of the hero's level, in the race that runs and in the one before.
class UISailRacingRanking : public IUIBase {
public:
    enum Race { present = 0, last = 1 };

    UISailRacingRanking() = default;

    // Keeps a copy of the reply, because the board is drawn later, in OnShow, and not while the
    // reply is being handled.
    explicit UISailRacingRanking(const wire::GetRacingRankingResult& board) : board(wire::copy(board)) {}

    // Both the race window and this one ask through here and name themselves as the asker. Each
    // has its own entry for the result: the race window opens this window with it, while this
    // window redraws itself.
    static void ask(Race race, Node& window) {
        request::SendGetRacingRanking(race, hero().expLevel(), wished(&window));
    }

private:
    static const ButtonTable<UISailRacingRanking> buttons;
    static const ReplyTable<UISailRacingRanking> replies;

    // Null after the default constructor; OnShow then draws no rows and leaves the window to a
    // later reply.
    const wire::Owned<wire::GetRacingRankingResult> board;

    void OnShow() override {
        use(buttons, replies);
        if (board) showBoard(*board);
    }

    // Serves the board given at opening as well as one that arrives while the window is open, so
    // it has to set everything that differs between the two races, including what an earlier board
    // has left behind.
    void showBoard(const wire::GetRacingRankingResult& told) {
        // Types from 1 on count as the last race. Its board hides the button that leads to it.
        const bool isLast = told.type >= last;
        ui::setPhrase(m_mainWidget, "label_window", isLast ? "IDS_RANKING_LAST_RACE" : "IDS_RACE_RANKING");
        ui::show(m_mainWidget, "button_last", !isLast);
        const auto players = collect(told.players, told.n_players, RankPlayerDetail::from);
        // The row filler holds its own copy of the players, so it does not depend on the local
        // list once this method has returned. Places follow the order in the reply, as nothing is
        // sorted here, and the score is the race time in seconds.
        const auto fillRow = [players](Widget* row, int index) {
            ui::setNumber(row, "label_place", index + 1);
            ui::setFlag(row, "image_flag", players[index].nation);
            ui::setOneLine(row, "label_name", players[index].name);
            ui::setText(row, "label_time", raceTimeText(players[index].score));
        };
        ui::fillTable(m_mainWidget, "listview_rows", "panel_row", int(players.size()), fillRow,
            {.gap = 6, .page = {told.type}});
        // The hint is set in both cases: an empty text replaces the message that an earlier board
        // without finishers may have put up.
        ui::showHint(
            m_mainWidget, "listview_rows", players.empty() ? ui::phrase("IDS_RACE_NO_FINISHERS") : "");
    }
};

const ButtonTable<UISailRacingRanking> UISailRacingRanking::buttons = {
    {"button_last", [](UISailRacingRanking& window) { ask(last, window); }},
    {"button_close", &UISailRacingRanking::CloseMe},
};

const ReplyTable<UISailRacingRanking> UISailRacingRanking::replies = {
    on<wire::GetRacingRankingResult>(&UISailRacingRanking::showBoard),
};

class UISailRacing : public IUIBase {
    static const ButtonTable<UISailRacing> buttons;
    static const ReplyTable<UISailRacing> replies;

    // Taken when the window object is made and given up when it is destroyed, not when it is
    // merely hidden.
    const Hold voyage = doors::holdVoyage();
    std::optional<ReferenceRoot> root;  // in port its windows open inside the city, not above it

    // The root is set up before the window is shown and dropped again in OnHide, so the two must
    // stay a pair.
    void OnPreInit() override { root.emplace(screenOf(SCENE_TAG::city)); }

    void OnShow() override {
        use(buttons, replies);
        // Draws what is already known at once, then asks for news. The reply runs showRace again,
        // which is why the reply table has to be in use before the question goes out.
        showRace();
        askAboutTheRace(wished(this));
    }

    // Reads the shared event data and not the reply that triggers it, so that data must be up to
    // date before this runs.
    void showRace() {
        const ActivityEventData& race = ActivityEventData::getInstance();
        const bool isRunning = race.GetIsHavingEvent(ActivityEventData::SAIL_RACE);
        // Taking part leads to the dock, so the button is missing at sea even while the race runs.
        ui::show(m_mainWidget, "button_start", isRunning && currentPlace() != SCENE_TAG::sea);
        ui::setText(m_mainWidget, "label_start_city", raceCityText(race.racingStatusStartCity));
        ui::setText(m_mainWidget, "label_end_city", raceCityText(race.racingStatusEndCity));
        ui::setPhrase(m_mainWidget, "label_clock", isRunning ? "IDS_RACE_CLOSES_IN" : "IDS_RACE_OPENS_IN");
        ui::setText(m_mainWidget, "label_best_time", raceTimeText(race.racingBestTime));
        // One clock serves both phases: it runs towards the closing of an open race, or towards
        // the opening of the next one.
        const int64_t seconds = isRunning ? race.racingLeftTime : race.racingTimeToOpen;
        // Stays empty for a captain who is not in the race, and then the used time shows as a
        // dash.
        const std::optional<int64_t> used = race.isInEvent ? std::optional(race.racingUseTime) : std::nullopt;
        ui::countDown(*this, "clock", seconds, [this, seconds, used](int64_t left) {
            // The time left falls while the used time grows by the same amount: from 100 left and
            // 40 used, at 70 left 30 have passed and 70 are used. A countdown that starts at 0 has
            // passed 0, so it asks nothing; otherwise a reply that still says 0 could lead
            // straight to the next question.
            const int64_t passed = seconds - left;
            ui::setText(m_mainWidget, "label_time", raceTimeText(left));
            ui::setText(m_mainWidget, "label_used_time", raceTimeText(used ? *used + passed : 0));
            // It has opened or closed, a second later also by the server's clock.
            if (left == 0 && passed > 0) after("news", 1, [this] { askAboutTheRace(silently(this)); });
        });
    }

    void OnHide() override { root.reset(); }

    void openRanking(const wire::GetRacingRankingResult& board) {
        UIManager::OpenUI(_UI_SAIL_RACING_RANKING, make<UISailRacingRanking>(board));
    }

    // Only sends the request. The window stays open until the reply reaches explainStart, so a
    // refused start does not close it.
    void takePart() { request::SendStartRacingEvent(this); }

    void explainStart() {
        CloseMe();
        // The button's action captures nothing, so it still works after this window has closed.
        UIManager::ShowTipsOneBtn(
            "TIP_RACE_TAKES_PART", [] { NRSceneLoader::changeToSceneByTag(SCENE_TAG::dock); });
    }
};

const ButtonTable<UISailRacing> UISailRacing::buttons = {
    {"button_start", &UISailRacing::takePart},
    {"button_reward", [](UISailRacing&) { UIManager::PushUI(_UI_SAIL_RACING_REWARD); }},
    {"button_ranking",
        [](UISailRacing& window) { UISailRacingRanking::ask(UISailRacingRanking::present, window); }},
    {"button_rules", [](UISailRacing&) { UIManager::PushUI(_UI_SAIL_RACING_RULES); }},
    {"button_close", &UISailRacing::CloseMe},
};

const ReplyTable<UISailRacing> UISailRacing::replies = {
    on<wire::GetRacingStatusResult>(&UISailRacing::showRace),
    on<wire::GetRacingRankingResult>(&UISailRacing::openRanking),
    on<wire::StartRacingEventResult>(&UISailRacing::explainStart),
};

// Needs no request: the rows come from the static prize table. There is no button table either, so
// whatever reports a touch closes the window.
class UISailRacingReward : public IUIBase {
    void OnShow() override {
        ui::fillList(m_mainWidget, "listview_rows", SDSailRacingReward::GetIntTable(), fillRacePrize);
        ui::addListViewBar(m_mainWidget, "listview_rows");
    }

    void OnMenuCallback(Widget&) override { CloseMe(); }
};

class UISailRacingRules : public IUIBase {
    void OnShow() override {
        ui::fillList(m_mainWidget, "listview_rows", SDSailRacingRules::GetIntTable(),
            [](Widget* row, const SDSailRacingRules& rule) {
                ui::setIcon(row, "image_rule", rule.rules_pic_path);
                ui::setPhrase(row, "label_rule", rule.rules_desc);
            });
        ui::addListViewBar(m_mainWidget, "listview_rows");
    }

    void OnMenuCallback(Widget&) override { CloseMe(); }
};

// Constructed at static initialization, these objects tie each window id to its class. The ids
// must be the ones that the buttons and openRanking above pass to UIManager.
static const Window<UISailRacing> raceWindow(_UI_SAIL_RACING);
static const Window<UISailRacingRanking> raceRankingWindow(_UI_SAIL_RACING_RANKING);
static const Window<UISailRacingReward> racePrizeWindow(_UI_SAIL_RACING_REWARD);
static const Window<UISailRacingRules> raceRulesWindow(_UI_SAIL_RACING_RULES);
