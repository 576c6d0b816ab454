/*
 * Draws the wall and the hero's ships during a siege and tells the player when and why it is over.
 * Each turn arrives through setCityAndShipFleetInfo, which keeps the hulls as they are shown; the
 * battle's shots then lower the ships and the wall one by one. One clock of a second counts both
 * the war and the time until a safe retreat. Every notice goes through openTipsView, where
 * confirming most often hands control back to the battle.
 */
#include "ui/screens/nationwar/siege/war_hud.h"

#include "core/doors/social.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "engine/core/random.h"
#include "net/chat/strip.h"
#include "ui/common/notices/help.h"
#include "ui/framework/clocks.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/nationwar/siege/war_manage.h"
#include "wire/nationwar.h"

namespace {

constexpr const char* SIEGE_VIEW = "sailing/navrelUI_sailing_battleonmap.csb";
constexpr const char* WAITING_VIEW = "common/navrelUI_common_dialogloading.csb";
constexpr const char *HUD_CLOCK = "updateBySecond", *RETREAT_TIME = "text_retreat_time";
constexpr int LOADING_TIPS = 20;
constexpr size_t SHIP_PANELS = 5;

std::string shipPanelName(size_t shipIndex) {
    return "panel_ship_" + std::to_string(shipIndex + 1);
}

}  // namespace

const ButtonTable<UINationWarHUD> UINationWarHUD::buttons = {
    {"button_retreat_info",
        [](UINationWarHUD& hud) {
            ui::flushInfoBtnView(hud, "TIP_PALACE_WAR_RANKING_TITLE", "TIP_PALACE_WAR_RANKING_CONTENET");
        }},
    {"button_retreat", [](UINationWarHUD& hud) { hud.openTipsView(Notice::retreat); }},
    {"button_chat", [](UINationWarHUD& hud) { doors::openChat(hud, ""); }},
};

RefPtr<UINationWarHUD> UINationWarHUD::createWarUI(
    WarManage& battle, const wire::StartAttackCityResult& start) {
    return make<UINationWarHUD>(battle, start);
}

// Both the city's and the fleet's status are read without a check, so the reply must carry them.
UINationWarHUD::UINationWarHUD(WarManage& battle, const wire::StartAttackCityResult& start)
    : battle(battle),
      m_wall(nationwar::CityWall::of(*start.city_status)),
      m_fleet(nationwar::SiegeFleet::of(*start.status)),
      m_warSecondsLeft(start.left_time) {
    setUIType(UI_VIEW_TYPE::nationWar);
}

bool UINationWarHUD::init() {
    use(buttons);
    openView(SIEGE_VIEW);
    ui::setText(view(), "text_cityname", tables().m_cities[hero().warTargetCityId].name);
    ui::setText(view(), RETREAT_TIME, ui::minuteText(m_retreatSecondsLeft));
    // This also reaches the battle's map layer, which must therefore exist before the HUD is
    // initialised.
    updateCityDuable();
    showFleet();
    // The ticker is made only now because it needs the opened view.
    m_chat.emplace(*this, view()).flushMainChat();
    openLoadingView();
    every(HUD_CLOCK, 1, [this] { updateBySecond(); });
    return true;
}

void UINationWarHUD::onExit() {
    doors::CloseUISocial();
    UIBasicLayer::onExit();
}

Widget* UINationWarHUD::view() const {
    return getViewRoot(SIEGE_VIEW);
}

// The row stands in the middle, however many ships it has.
void UINationWarHUD::showFleet() {
    constexpr float STEP = 200;
    constexpr ui::ThingCell CELL = {.icon = "image_ship", .frame = "image_material_bg"};
    Widget* row = ui::find(view(), "panel_fleet");
    const size_t count = std::min(m_fleet.ships.size(), SHIP_PANELS);
    // The room is shared equally on both sides: three ships take 600, and half of the remaining
    // width lies to the left.
    if (row) row->setX((DESIGN_SIZE.width - float(count) * STEP) / 2);
    // All five panels are visited, not just those in use, so that a panel filled in an earlier
    // turn is hidden when the fleet has become smaller.
    for (size_t index = 0; index < SHIP_PANELS; ++index) {
        Widget* panel = ui::find(row, shipPanelName(index));
        ui::show(panel, "", index < count);
        if (index >= count) continue;
        ui::setThing(panel, CELL, {ThingKind::ship, m_fleet.ships[index].type});
        ui::setIcon(panel, "image_num_2", getPositionIconPath(int(index) + 1));
        updateShipDuable(index);
    }
}

void UINationWarHUD::updateShipDuable(size_t shipIndex) {
    // The index is not checked here; the callers keep it within the fleet.
    const nationwar::SiegeShip& ship = m_fleet.ships[shipIndex];
    Widget* panel = ui::find(view(), shipPanelName(shipIndex));
    ui::setFraction(panel, "label_ship_durable_num_1", ship.hp, ship.maxHp);
    ui::setProgress(panel, "progressbar_durable", ship.hp, ship.maxHp);
    ui::setLook(panel, "image_ship", ship.hp < 1 ? Look::grey : Look::normal);
}

void UINationWarHUD::updateCityDuable() {
    // Shots are taken off without a lower limit, so the floor is set here, before the bar and the
    // map's city button get the figure.
    m_wall.startHp = std::max<int64_t>(m_wall.startHp, 0);
    ui::setFraction(view(), "Text_1", m_wall.startHp, m_wall.maxHp);
    ui::setProgress(view(), "loadingbar_duable", m_wall.startHp, m_wall.maxHp);
    battle.getWarMapLayer()->updateCityButton(m_wall.startHp, m_wall.maxHp);
}

void UINationWarHUD::openLoadingView() {
    constexpr double FADE = 0.8, READING = 3.2;
    // The random number is only the place to start from: changeLabel moves on before it shows
    // anything, so a draw of 7 begins with tip 8.
    m_loadingTip = randomInt(1, LOADING_TIPS);
    Widget* waiting = openView(WAITING_VIEW);
    ui::run(waiting, "image_loading_1", act::forever(act::rotateBy(180, 1)));
    ui::run(waiting, "image_loading_2", act::forever(act::rotateBy(-180, 1)));
    // The text is changed while it is faded out. One round takes 0.8 + 3.2 + 0.8 = 4.8 seconds.
    ui::run(waiting, "label_content",
        act::forever(act::sequence(act::call([this] { changeLabel(); }), act::fadeIn(FADE),
            act::wait(READING), act::fadeOut(FADE))));
}

void UINationWarHUD::changeLabel() {
    // The numbers run from 1 to 20: 7 becomes 8, and 20 % 20 + 1 returns to 1.
    m_loadingTip = m_loadingTip % LOADING_TIPS + 1;
    ui::setPhrase(getViewRoot(WAITING_VIEW), "label_content",
        "TIP_COUNTRY_WAR_LOADING_" + std::to_string(m_loadingTip));
}

bool UINationWarHUD::closeLoadingView() {
    // A second call does nothing, so countryWarStop may close the view without knowing whether it
    // is still open.
    if (!getViewRoot(WAITING_VIEW)) return false;
    closeView(WAITING_VIEW);
    return true;
}

void UINationWarHUD::updateBySecond() {
    // The retreat time stands still while the loading view is open, but the war's time below runs
    // on. At 0 the label is hidden and the notice given, and the condition then keeps both from
    // happening again.
    if (!getViewRoot(WAITING_VIEW) && m_retreatSecondsLeft > 0) {
        ui::setText(view(), RETREAT_TIME, ui::minuteText(--m_retreatSecondsLeft));
        ui::show(view(), RETREAT_TIME, m_retreatSecondsLeft > 0);
        if (m_retreatSecondsLeft == 0) UIInform::openViewAutoClose(*this, "TIP_WAR_RETREAT_SAFELY");
    }
    ui::show(view(), "button_68", ChatData::getInstance().GetHasNewMsg());
    // A war that starts with 1 second left or less ends at the first tick.
    if (--m_warSecondsLeft <= 0) openTipsView(Notice::timeOver);
}

void UINationWarHUD::setCityAndShipFleetInfo(
    const nationwar::CityWall& wall, const nationwar::SiegeFleet& fleet) {
    m_wall = wall;
    // The new fleet brings the hulls from the end of the turn, but the shots are yet to be seen. A
    // ship shown at 80 and told at 50 stays at 80 until cityAttackShip takes the 30 off. The old
    // fleet is read before it is replaced.
    m_fleet = fleet.withHullsOf(m_fleet);
    updateCityDuable();
    showFleet();
}

void UINationWarHUD::cityAttackShip(int64_t damage, size_t shipIndex) {
    if (shipIndex >= m_fleet.ships.size()) return;
    int64_t& hp = m_fleet.ships[shipIndex].hp;
    hp = std::max<int64_t>(hp - damage, 0);
    updateShipDuable(shipIndex);
    // The exchange is reached only when the whole fleet is sunk, and lets the notice through once;
    // further shots at the wrecks end here.
    if (!m_fleet.isSunk() || std::exchange(m_hasPlayerDied, true)) return;
    battle.countryWarStop();
    openTipsView(Notice::fleetSunk);
}

void UINationWarHUD::shipAttackCity(int64_t damage) {
    // Only the shown value is lowered; the wall's durability at the end of the turn stays as the
    // server told it.
    m_wall.startHp -= damage;
    updateCityDuable();
    ui::run(
        view(), "image_progress_duable_light", act::sequence(act::show(), act::blink(2, 0.8), act::hide()));
    cityDied();
}

void UINationWarHUD::showWallRecovering() {
    const RefPtr<Sprite> glow = battle.getEffectManage().once(BattleEffect::recovery);
    glow->setPosition(DESIGN_SIZE.centre());
    add(glow);
}

void UINationWarHUD::breachIfWallFell() {
    // This tests the server's figure for the end of the turn, while cityDied tests the one shown.
    // If the shots seen here leave 300 but the server says 0, the city falls by this check.
    if (m_wall.hp < 1) ShowCityBreached();
}

void UINationWarHUD::cityDied() {
    if (m_wall.startHp < 1) ShowCityBreached();
}

void UINationWarHUD::ShowCityBreached() {
    // The bar is emptied first, as the shown value may still be above zero when the server's
    // figure has decided the fall.
    m_wall.startHp = 0;
    updateCityDuable();
    battle.countryWarStop();
    openTipsView(Notice::cityBreached);
}

// A fleet that has sunk is no longer in the attack, so there is none to end.
void UINationWarHUD::openTipsView(Notice notice) {
    // Until the 180 seconds have run down, the question is the one for a retreat that is not yet
    // safe. Either way, agreeing ends the attack.
    const Question retreat =
        m_retreatSecondsLeft > 0
            ? Question{"TIP_COUNTRY_WAR_NOT_RETREAT_TITLE", "TIP_COUNTRY_WAR_NOT_RETREAT_CONTENT"}
            : Question{"TIP_COUNTRY_WAR_RETREAT_TITLE", "TIP_COUNTRY_WAR_RETREAT_CONTENT"};
    const auto endAttack = [this] { battle.endAttack(); };
    switch (notice) {
        case Notice::timeOver:
            // Here the battle is stopped on the spot, since the clock only opens the notice. For a
            // breach or a sunk fleet the methods that find it out have stopped it already.
            battle.countryWarStop();
            return UIInform::openConfirmYes(*this, "TIP_COUNTRY_WAR_TIME_OVER", endAttack);
        case Notice::cityBreached:
            return UIInform::openConfirmYes(*this, "TIP_COUNTRY_WAR_CITY_BREACHED", endAttack);
        case Notice::fleetSunk:
            return UIInform::openConfirmYes(
                *this, "TIP_COUNTRY_WAR_PLAYER_DIED", [this] { battle.openReachDepot(); });
        case Notice::retreat: return UIInform::askBeforeLoss(*this, retreat, endAttack);
        case Notice::silentServer: UIInform::openConfirmYes(*this, "TIP_CONNECT_FAIL");
    }
}

void UINationWarHUD::countryWarStop() {
    // Both countdowns hang on this one clock, so the retreat time stops together with the war's.
    cancel(HUD_CLOCK);
    closeLoadingView();
}
