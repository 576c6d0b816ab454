// What opens over the first voyage: the fight, the discovery, the landing and the accounts.
#include "data/fight_kinds.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "engine/audio/mixer.h"
#include "net/analytics.h"
#include "net/requests/battle.h"
#include "net/requests/sailing.h"
#include "net/requests/tasks.h"
#include "ui/common/progress/level_notices.h"
#include "ui/framework/guide_hints.h"
#include "ui/framework/layout.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/sailing/encounters/encounter_rules.h"
#include "ui/screens/sailing/encounters/result_rows.h"
#include "ui/screens/sailing/fight_comparison.h"
#include "ui/screens/sailing/hud/city_views.h"
#include "ui/screens/sailing/reports/arrival_summary.h"
#include "ui/screens/tutorial/button_lock.h"
#include "ui/screens/tutorial/progress.h"
#include "ui/screens/tutorial/sea/guide_sail_manage.h"
#include "ui/screens/tutorial/sea/guide_ship.h"
#include "wire/battle.h"
#include "wire/sailing.h"
#include "wire/shared.h"

namespace {

constexpr const char* ACCOUNTS = "sailing/navrelUI_sailing_land_result.csb";
constexpr const char* BEFORE_BATTLE = "sailing/navrelUI_sailing_startbattle.csb";
constexpr const char* REWARDS = "common/navrelUI_common_resultlist.csb";
constexpr int TRACK_BATTLE_STARTED = 47, TRACK_CITY_FOUND = 49;
constexpr int DISCOVERY_EXP = 100, DISCOVERY_FAME = 50;

// Each panel has one way on. It opens when the panel has popped in, so a double tap can't skip the panel.
void leadTo(UIBasicLayer& hud, const char* file, const char* button) {
    constexpr double LOCK_SECONDS = 0.5;
    setButtonsDisable(hud.getViewRoot(file));
    // The callback keeps the bare pointers for half a second, so file and button must be literals
    // or live as long. The view has to be open before this is called.
    hud.after("hand", LOCK_SECONDS,
        [&hud, file, button] { ui::ShowGuideHand(hud, ui::find(hud.getViewRoot(file), button)); });
}

}  // namespace

const ButtonTable<UIGuideSailHUD> UIGuideSailHUD::buttons = {
    {"button_start_battle", &UIGuideSailHUD::InitBattleWithLoading, Sound::inCombat},
    {"button_landCity", &UIGuideSailHUD::enterCity},
    {"button_land", &UIGuideSailHUD::land},
    {"button_findnew_city", &UIGuideSailHUD::confirmDiscovery},
    {"panel_found_newcity", &UIGuideSailHUD::confirmDiscovery},
};

// A failed discovery or city status goes straight to sailOn(), since otherwise the hold would keep
// the ship where it is.
const ReplyTable<UIGuideSailHUD> UIGuideSailHUD::replies = {
    on<wire::EngageInFightResult>(&UIGuideSailHUD::flushBattleVS, &UIGuideSailHUD::notEngaged),
    on<wire::AddDiscoveredCityResult>(&UIGuideSailHUD::rewarded, &UIGuideSailHUD::sailOn),
    on<wire::GetCityStatusResult>(&UIGuideSailHUD::landCity, &UIGuideSailHUD::sailOn),
};

// The fight.

void UIGuideSailHUD::showSeaEvent(const NRSeaEvent& event) {
    audio().vplayButtonEffect(Sound::crash);
    // The mixer stays paused until sailOn() resumes it.
    mixer().pause();
    engage(event.eventId, int(FightExit::flee));
}

void UIGuideSailHUD::engage(int eventId, int forceFight) {
    // The sea is held before the request goes out, so nothing else begins while the answer is
    // awaited.
    holdSea();
    request::engageInFight(eventId, forceFight, m_eventVersion, int(FightType::npc), 0, this);
}

void UIGuideSailHUD::notEngaged(int code) {
    // The course is turned back to the enemy first, because sailOn() places the marker by it.
    sea.meetEnemyAgain();
    sailOnAfterRefusal(code, "TIP_SAILING_ENAGE_FIGHT_FAIL");
}

// Whatever the server says of the enemy, the first fight looks like a sure one.
void UIGuideSailHUD::flushBattleVS(const wire::EngageInFightResult& fight) {
    // From here on isFightAhead() should no longer hold the lane to this fight, so the marker
    // after the battle leads onward.
    sea.leaveEnemyBehind();
    // This copy keeps the server's figures for leaveForBattle(); the changes below touch only what
    // the preview shows.
    m_fightResult = wire::copy(fight);
    wire::FightSummary enemy = {};
    enemy.level = enemy.shipNum = 1;
    enemy.power = 1000;
    enemy.sailNum = 30;
    wire::EngageInFightResult shown = fight;
    // shown is a shallow copy that points at the local enemy, so it may be used only until this
    // method returns. The player sees one enemy ship of level 1 with power 1000, and a chance of
    // 100 percent.
    shown.enemyinfo = &enemy;
    shown.userLv = 2;
    shown.victoryPercent = 100;

    Widget* view = openView(BEFORE_BATTLE);
    showFightComparison(view, shown, {fight.npcForceId, tables().m_battleNpc[fight.npcId].name}, 1);
    ui::setPhrase(view, "labe_ranson", "TIP_SAILING_BATTLE_NOT_LOSE");
    ui::placeAfter(view, "button_batt_info", "labe_ranson");
    for (const char* button : {"button_challenge_close", "button_automatic"})
        ui::setBright(view, button, false);
    ui::setLook(view, "image_speedup", Look::grey);
    leadTo(*this, BEFORE_BATTLE, "button_start_battle");
}

void UIGuideSailHUD::closeFightPreview() {
    // A kept result means that the preview is open. Taking it makes a second call harmless, and an
    // automatic fight that ends after the battle was started doesn't release the sea.
    if (!std::exchange(m_fightResult, nullptr)) return;
    closeView(BEFORE_BATTLE);
    sailOn();
}

void UIGuideSailHUD::InitBattleWithLoading() {
    if (!m_fightResult) return;
    NRAnalyster::SendAnalyster(TRACK_BATTLE_STARTED);
    ui::closeGuideHints(*this);
    closeView(BEFORE_BATTLE);
    UIManager::OpenIGLoading();
    // Moving the result out leaves m_fightResult empty, so a second tap stops at the check above.
    // The callback owns the fight during the delay.
    const std::shared_ptr<wire::EngageInFightResult> fight = std::move(m_fightResult);
    after("openFightEvent", 0.1, [this, fight] {
        // If the battle can't be entered, the hold is released and the voyage goes on; otherwise
        // the sea would stay held with no panel open.
        if (!sea.leaveForBattle(*fight, sea.ship().position())) sailOn();
        UIManager::CloseIGLoading();
    });
}

// The discovery.

void UIGuideSailHUD::findNewCity(int cityId, Point onScreen) {
    // The id is stored first because confirmDiscovery() sends it. If the panel can't open, the
    // discovery is confirmed at once, so the voyage doesn't wait for a button that isn't there.
    m_discoveredCityId = cityId;
    if (!sea_view::openDiscovery(*this, cityId, onScreen)) confirmDiscovery();
}

void UIGuideSailHUD::confirmDiscovery() {
    NRAnalyster::SendAnalyster(TRACK_CITY_FOUND);
    request::addDiscoveredCity(m_discoveredCityId, this);
    closeView(sea_view::DISCOVERY);
}

// The reward is the tutorial's own, like all its experience and fame.
void UIGuideSailHUD::rewarded(const wire::AddDiscoveredCityResult& discovery) {
    // The panel can be confirmed by its button or by touching it anywhere, so two answers may
    // come. The first one clears the id and the second finds 0, so the reward is paid once.
    if (std::exchange(m_discoveredCityId, 0) == 0) return;
    if (discovery.cityId >= 1) hero().setFindCityStatus(discovery.cityId - 1, true);
    tutorial::Amounts amounts = tutorial::savedAmounts();
    amounts.exp += DISCOVERY_EXP;
    amounts.fame += DISCOVERY_FAME;
    // Amounts of 0 and 0 become 100 and 50. They are saved before setExpAndFame(), which reads the
    // saved amounts and not these.
    tutorial::saveUserData(amounts);
    hero().setNovicesProgress(amounts.exp, amounts.fame);
    setExpAndFame();
    // The rows of the reward follow only when the level notice is done with.
    ui::flushPrestigeLevelUp(*this, [this] { findCityResult(); });
}

void UIGuideSailHUD::findCityResult() {
    ResultRows rows(*this, ui::phrase("TIP_SAILING_FINDNEWCITY_REWARD"), [this] { sailOn(); });
    // These rows only show the reward, which rewarded() has already added. Both use the same
    // constants, so the text matches the sum.
    rows.addExperience(DISCOVERY_EXP);
    rows.addFame(DISCOVERY_FAME);
    leadTo(*this, REWARDS, "button_result_yes");
}

// The port.

void UIGuideSailHUD::landCity(const wire::GetCityStatusResult& city) {
    // A set hold means that a fight, a discovery or a landing is already on show, so this answer
    // is dropped. The ship has unlatched its port, so it can ask again later.
    if (m_encounter) return;
    hero().lastCityId = m_landCityId = city.cityId;
    holdSea();
    const int nation = tables().m_cities[city.cityId].nation;
    // Buying the licence is a lesson of its own.
    sea_view::openLanding(*this, {.cityId = city.cityId, .nation = nation, .hasLicence = false});
    leadTo(*this, sea_view::LANDING, "button_land");
}

void UIGuideSailHUD::land() {
    ui::closeGuideHints(*this);
    closeView(sea_view::LANDING);
    const CITYINFO* city = tables().m_cities.find(m_landCityId);
    if (!city) return sailOn();
    request::setMainTaskStatus("", tutorial::FIRST_TRIP_LANDED, insistently(nullptr));
    // The port is named by its position, with y counted from the other end of the world: a city at
    // y 0 is sent as WORLD_HEIGHT. The answer goes to the sea, to arrived() or arrivalRefused().
    request::reachCity(city->x, WORLD_HEIGHT - city->y, &sea);
}

// The costs and the ships are the server's. Experience and fame are the tutorial's, and nothing is gained. A
// newcomer sees the hulls as they were built.
void UIGuideSailHUD::openCountUI(const wire::ReachCityResult& arrival) {
    constexpr int LAST_SHIP_CLASS = 28, USUAL_SHIP_CLASS = 2;
    // The figures are changed in a copy, so the server's answer stays as it came.
    const wire::Owned<wire::ReachCityResult> shown = wire::copy(arrival);
    shown->exp = tutorial::savedAmounts().exp;
    shown->fame = tutorial::savedAmounts().fame;
    shown->addedExp = shown->addedFame = 0;
    // Classes 1 to 28 are kept; 0 or 29 would be shown as class 2.
    for (wire::ShipDefine* ship : std::span(shown->fleetShips, shown->n_fleetShips))
        if (ship->sid < 1 || ship->sid > LAST_SHIP_CLASS) ship->sid = USUAL_SHIP_CLASS;
    openArrivalSummary(*this, *shown);
    // This has to follow openArrivalSummary(), which fills the panel. The labels count from 1, so
    // index 0 writes to panel_ship_1.
    for (size_t index = 0; index < shown->n_fleetShips; ++index)
        ui::setNumber(getViewRoot(ACCOUNTS),
            "panel_ship_" + std::to_string(index + 1) + "/label_ship_durable_num_3",
            shown->fleetShips[index]->hp_max);
    leadTo(*this, ACCOUNTS, "button_landCity");
}

void UIGuideSailHUD::enterCity() {
    ui::closeGuideHints(*this);
    closeView(ACCOUNTS);
    sea.GoBackCity();
}
