/*
 * Shows the state of a city at war and keeps it fresh by asking the server every three seconds.
 * The first answer starts a countdown of one second steps and makes the buttons usable; each
 * answer then sets the seconds left and either redraws the wall and guns or shows the city as
 * fallen. The same answers decide whether the depot can be entered. When the countdown reaches
 * zero the timers stop, and confirming the notice closes the landing.
 */
#include "ui/screens/nationwar/landing/war_land.h"

#include "core/doors/nation_war.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "engine/ui/theme.h"
#include "net/reply.h"
#include "net/requests/nationwar.h"
#include "ui/common/looks/shine.h"
#include "ui/framework/clocks.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/scenes/scene_loader.h"
#include "ui/screens/nationwar/amounts.h"
#include "ui/screens/nationwar/boards.h"
#include "ui/screens/nationwar/command/command_room.h"
#include "wire/nationwar.h"
#include "wire/sailing.h"

namespace {

constexpr const char* LANDING_VIEW = "sailing/navrelUI_sailling_land_war.csb";

// Registers the landing behind a door, so that callers can open it from a city status reply
// without knowing this class.
const Hang landingDoor(doors::createCountryWarLand,
    [](const wire::GetCityStatusResult& city) -> RefPtr<Node> { return make<UINationWarLand>(city.cityId); });

}  // namespace

const ButtonTable<UINationWarLand> UINationWarLand::buttons = {
    {"button_details", [](UINationWarLand& landing) { nationwar::openCommandRoom(landing); }},
    {"b_close_land", &UINationWarLand::leave},
    {"button_status",
        [](UINationWarLand& landing) { ui::layOver(landing, UINationWarStatus::createCountryWarStatus()); }},
    {"button_start", &UINationWarLand::startAttack},
};

const ReplyTable<UINationWarLand> UINationWarLand::replies = {
    on<wire::GetNationWarEntranceResult>(&UINationWarLand::warTold, &UINationWarLand::warRefused),
};

UINationWarLand::UINationWarLand(int cityId) : m_cityId(cityId) {
    setName("UINationWarLand");
}

void UINationWarLand::onEnter() {
    UIBasicLayer::onEnter();
    // The tables are in use before the first request goes out, so its reply finds a handler.
    use(buttons, replies);
    updateWarNumber();
    every("updateWarNumber", 3, [this] { updateWarNumber(); });
    initStatic();
}

Widget* UINationWarLand::view() const {
    return getViewRoot(LANDING_VIEW);
}

void UINationWarLand::initStatic() {
    openView(LANDING_VIEW);
    listenTo(ui::find(view(), "b_close_land"));
    ui::setText(view(), "label_title", tables().m_cities[m_cityId].name);
    ui::setPhrase(view(), "labe_depot_content", "TIP_SAIL_WAR_LAND_DEPOT_DESC");
    ui::setPhrase(view(), "labe_tules", "TIP_SAIL_WAR_LAND_ATTACK_CITY_TITLE");
    ui::setParagraph(view(), "labe_content", ui::phrase("TIP_SAIL_WAR_LAND_ATTACK_CITY_DESC"));
    ui::addListViewBar(view(), "listview_content");
}

// Called by hand on entering and then by the timer, so the first figures do not depend on the
// timer's first turn.
void UINationWarLand::updateWarNumber() {
    request::getNationWarEntrance(m_cityId, withoutLoading(this));
}

void UINationWarLand::warTold(const wire::GetNationWarEntranceResult& war) {
    // Set before initWarMessage, which runs the countdown once at once and would otherwise read
    // the old value. With no fighting nations it is -1, and nothing is counted. As every answer
    // sets it anew, the local count cannot drift far from the server's.
    m_warSecondsLeft = war.n_fight_nations > 0 ? war.fight_nations[0]->dis_to_end : -1;
    if (!std::exchange(m_hasWarMessage, true)) initWarMessage(war);
    war.current_hp > 0 ? flushWarMessage(war) : showFallen();
}

// It is asked every three seconds, and told once until an answer comes.
void UINationWarLand::warRefused(int code) {
    using enum nationwar::Depot::State;
    // The depot's state doubles as the memory of having told. The first refusal finds it open or
    // not built, closes it and speaks; the next finds it closed and stays silent. An answer with
    // the wall still standing sets the state again in flushWarMessage, so a later refusal is told
    // once more. A failure that is not a refusal leaves the state alone.
    if (isRefusal(code) && std::exchange(m_depot.state, closed) != closed)
        tell("TIP_SAIL_WAR_LAND_ERROR_THREE");
}

void UINationWarLand::initWarMessage(const wire::GetNationWarEntranceResult& war) {
    if (war.n_fight_nations > 0) {
        ui::show(view(), {"image_country", "image_country_0"});
        ui::setFlag(view(), "image_country", war.fight_nations[0]->nation1);
        ui::setFlag(view(), "image_country_0", war.fight_nations[0]->nation2);
    }
    // For a city that has already fallen, showFallen follows this in warTold and takes the start
    // button away again, so the order of the two matters.
    ui::setActive(view(), "button_start", true);
    ui::setTouchable(view(), "button_depot_enter", true);
    every("everySecondReflush", 1, [this] { everySecondReflush(); });
    everySecondReflush();
}

void UINationWarLand::flushWarMessage(const wire::GetNationWarEntranceResult& war) {
    ui::setFraction(view(), "label_derable_num", war.current_hp, war.max_hp);
    ui::setProgress(view(), "progressbar_lever", war.current_hp, war.max_hp);

    // An extra of 0 or less adds nothing: 500 with an extra of 200 passes both on to be summed and
    // is shown in green, 500 with 0 stays 500 in the plain colour.
    const bool hasSuperFire = war.extra_attack > 0;
    ui::show(view(), "image_icon_3", hasSuperFire);
    ui::setShining(ui::find(view(), "image_icon_3"), hasSuperFire);
    ui::setColour(view(), "label_gun_number", hasSuperFire ? theme::GREEN : theme::PARCHMENT);
    ui::setNumber(
        view(), "label_gun_number", nationwar::sumOf(war.attack, hasSuperFire ? war.extra_attack : 0));

    // The state goes with the brightness of the button: a dim one still has a notice in
    // Depot::enter that says why.
    m_depot.state = war.can_depot ? nationwar::Depot::State::open : nationwar::Depot::State::notBuilt;
    ui::setBright(view(), "button_depot_enter", war.can_depot);
}

// For as long as the landing lasts.
void UINationWarLand::showFallen() {
    ui::hide(view(), "panel_city");
    ui::show(view(), "panel_fallen");
    // Closed, and not merely unbuilt, so that Depot::enter gives the right reason. It also keeps
    // warRefused silent from here on.
    m_depot.state = nationwar::Depot::State::closed;
    ui::setBright(view(), "button_depot_enter", false);
    ui::setActive(view(), "button_start", false);
}

void UINationWarLand::everySecondReflush() {
    if (m_warSecondsLeft < 0) return;
    // The value is shown first and lowered afterwards, so 1 still appears and the following call
    // finds 0. The remainder leaves whole days out of the text.
    if (m_warSecondsLeft > 0)
        return ui::setText(view(), "label_event_0", ui::clockText(m_warSecondsLeft-- % ui::DAY));
    // This stops the three second requests as well as the countdown. The flag must be set before
    // the notice, whose confirmation looks at it.
    cancelAll();
    m_isWarOver = true;
    tell("TIP_COUNTRY_WAR_TIME_OVER");
}

// One notice takes the place of another, so any of them may be the one that ends the landing.
void UINationWarLand::tell(const char* notice) {
    // The flag is read when the notice is confirmed, not when it opens. A refusal notice still
    // standing when the time runs out therefore ends the landing too.
    UIInform::openConfirmYes(*this, notice, [this] {
        if (m_isWarOver) leave();
    });
}

void UINationWarLand::startAttack() {
    // Stored before the scene changes, because the siege's HUD reads the city from the hero to
    // show its name.
    hero().warTargetCityId = m_cityId;
    NRSceneLoader::changeToSceneByTag(SCENE_TAG::nationWar);
}

void UINationWarLand::leave() {
    closeAllViews();
    remove();
}
