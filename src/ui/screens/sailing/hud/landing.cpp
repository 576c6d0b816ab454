/*
 * Takes the fleet from a port's approach to its landing, and opens the same dialog before a pirate
 * boss. askToLand() requests the city's state, cityTold() picks the dialog for peace or war,
 * land() requests the landing, and landed() ends a race that finishes there. m_landingCityId, set
 * by cityTold(), links these steps. A hold on the sea covers each wait for the server and passes
 * to the dialog once one is open.
 */
#include "ui/screens/sailing/hud/landing.h"

#include "core/doors/nation_war.h"
#include "core/doors/pirates.h"
#include "core/platform/utils.h"
#include "data/legacy/shop_data.h"
#include "data/models/account.h"
#include "data/models/activity_event.h"
#include "data/models/center_character.h"
#include "data/models/hero.h"
#include "data/models/hero_events.h"
#include "net/requests/hero.h"
#include "net/requests/pirates.h"
#include "net/requests/racing.h"
#include "net/requests/sailing.h"
#include "ui/framework/clocks.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/sailing/hud/city_views.h"
#include "wire/pirates.h"
#include "wire/racing.h"
#include "wire/sailing.h"

namespace {

constexpr const char* VIEW = sea_view::LANDING;

void showAsWanted(Widget* dialog, bool isWanted) {
    ui::show(dialog, "Node_1", !isWanted);
    ui::show(dialog, "Node_wanted", isWanted);
}

}  // namespace

const ButtonTable<Landing> Landing::buttons = {
    {"button_landCity", &Landing::enterCity},
    {"button_land", &Landing::land},
    {"button_attact_pirate",
        [](Landing& self) {
            request::getAttackPirateInfo(ActivityEventData::getInstance().pirateEventId, &self.hud);
        }},
};

// If the city's state or the landing is refused, no dialog has taken the hold, so stopWaiting()
// must drop it. The pirate request is sent from an open dialog that keeps the hold itself.
const ReplyTable<Landing> Landing::replies = {
    on<wire::GetCityStatusResult>(&Landing::cityTold, &Landing::stopWaiting),
    onDone<wire::ReachCityResult>(&Landing::landed, &Landing::stopWaiting),  // the sea tells of it
    on<wire::GetAttackPirateInfoResult>(&Landing::pirateTold, AsToast{"TIP_SERVER_DATA_FIAL"}),
};

const EventTable<Landing> Landing::events = {{EVT_WANTED_STATUS_CHANGED, &Landing::wantedListChanged}};

Landing::Landing(UISailHUD& hud, const RaceClock& race)
    : HudPart(hud), race(race), m_wantedListTime(Utils::gettime()) {
    use(buttons, replies, events);
}

// Nothing else happens to her until the city has answered, or its dialog would find no room.
void Landing::askToLand(int cityId) {
    if (hud.isBusy()) return;
    held = hud.encounter();
    request::getCityStatus(cityId, wished(&hud));
    request::SendGetWantedStatus(0, nullptr);
}

void Landing::cityTold(const wire::GetCityStatusResult& city) {
    // Only a port at peace is turned down because of an exploration; a port at war goes on to its
    // own landing.
    if (!city.in_war && hud.objectsToExploring()) return stopWaiting();
    hero().lastCityId = m_landingCityId = city.cityId;
    city.in_war ? countryWarLandCity(city) : landCity(city);
}

void Landing::landCity(const wire::GetCityStatusResult& city) {
    const CITYINFO& row = tables().m_cities[city.cityId];
    AccountData::getInstance().curCityFriendValue = city.friendValue;
    // A nation of 0 in the reply means that the one from the city table applies: 0 in the reply
    // and 3 in the table give 3. This must be set before the dialog opens, since both the dialog
    // and showWantedTime() read it.
    hero().curCityAreaId = city.nation != 0 ? city.nation : row.nation;

    Widget* dialog = sea_view::openLanding(
        hud, {city.cityId, hero().curCityAreaId, city.hasLicense != 0, city.friendValue >= 0});
    // This empties held even when no dialog came, so a failed opening does not keep the ship
    // waiting.
    handHoldTo(dialog);
    // Left empty for a hero who is not wanted, so that a later wanted list does not alter an
    // ordinary dialog.
    m_wantedDialog = city.isWanted >= 1 ? dialog : nullptr;
    showWantedTime();
}

void Landing::countryWarLandCity(const wire::GetCityStatusResult& city) {
    const RefPtr<Node> landing = doors::createCountryWarLand(city);
    handHoldTo(landing);
    if (landing) hud.add(landing);
}

// The sea asks for the list right after the city.
void Landing::wantedListChanged() {
    m_wantedListTime = Utils::gettime();
    showWantedTime();
}

// Called both when the dialog opens and when the list arrives, because either may come first. The
// later call has both at hand.
void Landing::showWantedTime() {
    Widget* dialog = m_wantedDialog;
    showAsWanted(dialog, true);
    // The list's times were right when it arrived, so its age in whole seconds is taken off. With
    // 600 seconds left in a list that is 42,500 ms old, the countdown starts at 558.
    const int64_t passed = (Utils::gettime() - m_wantedListTime) / 1000;
    const auto wantedTimeOver = [dialog] { showAsWanted(dialog, false); };
    for (const WantedInfoData& hunt : CenterCharactorData::getInstance().wantedInfos)
        if (hunt.forceId == hero().curCityAreaId)
            ui::countDown(dialog, "label_wanted_time", hunt.leftWantedTime - passed, wantedTimeOver);
}

void Landing::land() {
    if (hud.objectsToExploring()) return;
    const CITYINFO* city = tables().m_cities.find(m_landingCityId);
    // Taken before the view closes, because the dialog's own hold ends with it and the sea would
    // be free until the server answers. An unknown city only closes the dialog.
    if (city) held = hud.encounter();
    hud.closeView(VIEW);
    // The table counts y from the opposite edge of the world, so it is turned over for the
    // request.
    if (city) request::reachCity(city->x, WORLD_HEIGHT - city->y, &hud);
}

// The race ends with the landing, however long the player reads the summary of the voyage. He is told his
// time before he can go on.
void Landing::landed() {
    if (race.endsIn(m_landingCityId)) request::SendEndRacingEvent(insistently(&hud));
}

void Landing::enterCity() {
    if (!hud.objectsToExploring()) sea.GoBackCity();
}

void Landing::openAttactPirate(int npcId) {
    constexpr int PIRATES = 10;
    if (hud.isBusy() || hud.objectsToExploring()) return;
    held = hud.encounter();
    Widget* dialog = hud.openView(VIEW);
    // There is no reply to wait for here, so the dialog gets the hold at once.
    handHoldTo(dialog);
    ui::setFlag(dialog, "image_flag", PIRATES);
    ui::setText(dialog, "label_goods_name", tables().m_battleNpc[npcId].name);
    sea_view::showStance(dialog, false);
    // The dialog is shared with the ports, so what belongs to a landing makes room for the attack
    // button.
    ui::hide(dialog, {"image_div_1", "button_land"});
    ui::show(dialog, "button_attact_pirate");
}

void Landing::pirateTold(const wire::GetAttackPirateInfoResult& pirate) {
    doors::attackPirate(pirate);
}
