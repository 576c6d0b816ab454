// The pirates' boss, whom all players attack at sea: how he stands, who has hurt him most, and the rewards.
#include "core/doors/pirates.h"
#include "data/legacy/shop_data.h"
#include "data/models/activity_event.h"
#include "data/models/hero.h"
#include "engine/ui/theme.h"
#include "net/reply.h"
#include "net/requests/pirates.h"
#include "ui/common/players/boss_ranking.h"
#include "ui/common/players/card.h"
#include "ui/common/players/rank_medal.h"
#include "ui/common/voyages/back_to_sea.h"
#include "ui/framework/clocks.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/sailing/pirates/pirate_event.h"
#include "ui/screens/sailing/pirates/pirate_rules.h"
#include "wire/pirates.h"

namespace {

constexpr const char* BOSS = "activity/navrelUI_activity_siegeofpirates_boss.csb";
constexpr const char* RANKING = "activity/navrelUI_activity_siegeofpirates_ranking.csb";
constexpr const char* RULES = "activity/navrelUI_activity_siegeofpirates_rules.csb";
constexpr int MAY_ATTACK = 0;
constexpr float GAP = 10;

// The number goes in first, because the icon is then placed against the label that holds it.
void showAward(Widget* row, const char* icon, const char* label, int amount) {
    ui::setNumber(row, label, amount);
    ui::placeBefore(row, icon, label, GAP);
}

// The boss and ranking buttons only send a request, and their panels open when the reply comes;
// the rules need no server and open at once. Whoever turns the buttons off relies on a later step
// to turn them on: the end of the slide in presentPanel after a good reply, or notTold after a
// failed one.
class PirateBossScreen : public UIPriate {
public:
    // The cycle holds one time only, that of the present phase, so the server's time to the end is
    // taken while the boss can be attacked and its time to the start otherwise.
    explicit PirateBossScreen(const wire::GetAttackPirateInfoResult& event)
        : m_cycle{event.canAttackPirate != 0, event.canAttackPirate ? event.disToEnd : event.disToStart},
          m_bossId(event.bossId),
          m_strength(event.strength) {}

    // setUp must come before the two calls on stateBar, which looks inside a view that setUp
    // opens.
    bool init() override {
        use(buttons, replies);
        setUp({.title = tables().m_battleNpc[m_bossId].name,
            .backdrop = "res/activity_bg/boss_bg.jpg",
            .introduction = "TIP_ATTACT_PIRATE_AIDE_CONTENT",
            .captions = {"TIP_ATTACT_PIRATE_BUTTON_BOSS", "TIP_ATTACT_PIRATE_BUTTON_RANKING",
                "TIP_ATTACT_PIRATE_BUTTON_RULES"}});
        ui::setIcon(stateBar(), "image_ic", "res/city_icon/boss.png");
        ui::setPhrase(stateBar(), "image_time_off/label_event_0_0", "TIP_PIRATE_ATTACT_NOSTART_TITLE4");
        return true;
    }

private:
    static const ButtonTable<PirateBossScreen> buttons;
    static const ReplyTable<PirateBossScreen> replies;

    BossCycle m_cycle;
    int m_bossId, m_strength;
    // Stays NONE until the first reply about the boss. With that value attackBoss neither attacks
    // nor gives a reason.
    int m_canAttack = NONE;  // as his panel was last told

    void updateBySecond() override {
        // The tick both counts and may flip isOn, so it runs once a second and before isOn is
        // read. With 90,062 seconds left it gives 90,061, shown as 1 day and the clock text of the
        // other 3,661 seconds.
        const int64_t left = m_cycle.tick();
        showState(m_cycle.isOn);
        showTimeLeft(ui::fill(ui::phrase("TIP_ATTACT_PIRATE_TIME"),
            {{"[day]", left / ui::DAY}, {"[hour]", ui::clockText(left % ui::DAY)}}));
    }

    // With the buttons off, menuCall_func drops further touches, so no second request goes out
    // before this one is answered.
    void askForBoss() {
        m_buttonsEnabled = false;
        request::getAttackPirateBossInfo(ActivityEventData::getInstance().pirateEventId, this);
    }

    void askForRanking() {
        m_buttonsEnabled = false;
        request::getAttackPirateRankInfo(this);
    }

    // The buttons come back whatever the code is, or the screen would stay deaf to touches; the
    // message appears only for codes that count as a refusal.
    void notTold(int code) {
        m_buttonsEnabled = true;
        if (isRefusal(code)) UIInform::openViewAutoClose(*this, "TIP_SERVER_DATA_FIAL");
    }

    void openBoss(const wire::GetAttackPirateBossInfoResult& boss) {
        m_canAttack = boss.canAttack;
        Widget* panel = presentPanel(FIRST_BUTTON, BOSS);
        ui::setText(panel, "label_boss_name", tables().m_battleNpc[boss.bossId].name);
        ui::setNumber(panel, "label_icsailor_num", boss.pirateFlags);
        ui::setBright(panel, "button_attack", m_canAttack == MAY_ATTACK);
        // A hull of exactly 0 means that the boss is beaten: the panel then names the player who
        // did it in place of the durability bar.
        boss.bossCurrentHp != 0 ? showHull(panel, boss) : showKiller(panel, boss);
        ui::setParagraph(panel, "label_story", ui::phrase(bossStoryKey(boss.bossId)), GAP);
        ui::addListViewBar(panel, "listview_content");
    }

    static void showHull(Widget* panel, const wire::GetAttackPirateBossInfoResult& boss) {
        ui::show(panel, "image_durable");
        ui::setFraction(panel, "label_ship_durable_num", boss.bossCurrentHp, boss.bossMaxHp);
        ui::setProgress(panel, "progressbar_durable", boss.bossCurrentHp, boss.bossMaxHp);
    }

    static void showKiller(Widget* panel, const wire::GetAttackPirateBossInfoResult& boss) {
        ui::show(panel, "panel_player");
        ui::setFlag(panel, "image_flag", boss.killerNation);
        // The reply may lack a killer's name, and the null must not reach the text.
        ui::setText(panel, "label_name", ui::literally(boss.killerName ? boss.killerName : "N/A"));
        ui::placeBefore(panel, "image_flag", "label_name");
        ui::setColour(panel, "label_icsailor_num", theme::RED);
    }

    // Works on the state of the last reply, which may be out of date; the server can still refuse,
    // and fightRefused then gives the reason. The two conditions exclude each other, since
    // bossRefusal has no text for MAY_ATTACK.
    void attackBoss() {
        if (m_canAttack == MAY_ATTACK)
            attack(ActivityEventData::getInstance().pirateEventId, FightType::pirateBoss, NONE);
        if (const char* why = bossRefusal(m_canAttack)) UIInform::openConfirmYes(*this, why);
    }

    void openRanking(const wire::GetAttackPirateRankInfoResult& ranking) {
        ui::showBossRanking(presentPanel(SECOND_BUTTON, RANKING), ranking,
            [this](int cid) { ui::askForPlayerCard(*this, cid); });
    }

    void openRule() {
        constexpr int REWARDED_PLACES = 10;
        Widget* panel = presentPanel(THIRD_BUTTON, RULES);
        // The rule texts must be set before the award rows are added: listRules numbers each item
        // that it finds in the list, and would look for rule texts for the rows too.
        List* list = listRules(panel, "TIP_ATTACT_PIRATE_RULES_");
        const Widget* pattern = ui::find(panel, "panel_list");
        for (int place = 0; place < REWARDED_PLACES; ++place) {
            // Consecutive ids are consecutive places. For strength 2 the first id is 14, so places
            // 1 to 10 read the awards 14 to 23.
            const BOSS_AWARDS& award = tables().m_bossAward[firstAwardId(m_strength) + place];
            Widget* row = ui::appendRow(list, pattern);
            ui::showRank(row, place + 1);
            showAward(row, "image_sailor", "label_icsailor_num", award.badge);
            showAward(row, "image_coin", "label_icsailor_num_0", award.coin);
            showAward(row, "image_gold", "label_icsailor_num_0_0", award.n_ticket);
        }
    }

    void backToSea() {
        // The replies are given up only when the way back has been taken; otherwise the screen
        // stays and still needs them.
        if (ui::backToSea(hero().seaPosition)) unregisterCallBack();
    }
};

const ButtonTable<PirateBossScreen> PirateBossScreen::buttons = {
    {FIRST_BUTTON, &PirateBossScreen::askForBoss},
    {SECOND_BUTTON, &PirateBossScreen::askForRanking},
    {THIRD_BUTTON, &PirateBossScreen::openRule},
    {"button_attack", &PirateBossScreen::attackBoss},
    {"button_backcity", &PirateBossScreen::backToSea},
};

// Both requests share notTold, so either failure gives the buttons back.
const ReplyTable<PirateBossScreen> PirateBossScreen::replies = {
    on<wire::GetAttackPirateBossInfoResult>(&PirateBossScreen::openBoss, &PirateBossScreen::notTold),
    on<wire::GetAttackPirateRankInfoResult>(&PirateBossScreen::openRanking, &PirateBossScreen::notTold),
};

// The class is local to this file, so the door is the way in: its caller hands over the event, and
// the screen is built from it.
const Hang hang(doors::attackPirate, [](const wire::GetAttackPirateInfoResult& event) {
    UIPriate::showInOwnScene(make<PirateBossScreen>(event));
});

}  // namespace
