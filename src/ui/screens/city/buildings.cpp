/*
 * Turns taps on the city's buildings into scene changes, after the checks that each building
 * needs. Market, palace and shipyard ask the guard about any objection to the player's standing,
 * the bank asks only whether the player is wanted, and dock, taverns and the player's portrait are
 * open to everybody. Shipyard and bank first turn the player away in a village.
 */
#include "ui/screens/city/buildings.h"

#include "core/doors/places.h"
#include "data/models/hero.h"
#include "net/requests/hero.h"
#include "ui/scenes/scene_loader.h"
#include "ui/screens/city/hint_strip.h"

namespace {

auto goTo(SCENE_TAG place) {
    return [place](Buildings&) { NRSceneLoader::changeToSceneByTag(place); };
}

void enterTavern(Buildings&) {
    // The money is requested only if the change of scene succeeds.
    if (NRSceneLoader::changeToSceneByTag(SCENE_TAG::tavern))
        request::SendGetMyMoney(patiently(insistently(nullptr)));
}

}  // namespace

const ButtonTable<Buildings> Buildings::buttons = {
    {"button_market", [](Buildings& city) { city.enterGuarded(SCENE_TAG::market); }},
    {"button_palace", [](Buildings& city) { city.enterGuarded(SCENE_TAG::palace); }},
    {"button_cityhall", [](Buildings& city) { city.enterGuarded(SCENE_TAG::palace); }},
    {"button_shipyard", &Buildings::enterShipyard},
    {"button_bank", &Buildings::enterBank},
    {hint::INSURANCE, &Buildings::enterBank},
    {"button_tavern", enterTavern},
    {"button_dock", goTo(SCENE_TAG::dock)},
    {"button_village_tavern", goTo(SCENE_TAG::tavern)},
    {"button_village_cityhall",
        [](Buildings& city) { UIInform::openConfirmYes(city.screen, "TIP_MAIN_VILLAGE_NOT_OPEN"); }},
    {"image_head_player_bg", goTo(SCENE_TAG::characterCentre)},
};

Buildings::Buildings(CityVisit& visit, CityGuard& guard) : CityPart(visit), guard(guard) {
    use(buttons);
    screen.listenTo(ui::find(root, "image_head_player_bg"));
}

// In a village it says so, and gives true.
bool Buildings::isVillageWithout(const char* notice) {
    if (!isVillage(hero().lastCityId)) return false;
    UIInform::openConfirmYes(screen, notice);
    return true;
}

void Buildings::enterGuarded(SCENE_TAG building) {
    if (guard.letsPass(visit.standing().objection())) NRSceneLoader::changeToSceneByTag(building);
}

bool Buildings::mayEnterShipyard() {
    // The village comes first, so the guard is not consulted there and the player gets a single
    // refusal.
    return !isVillageWithout("TIP_VILLAGE_CANNOT_REPAIR_SHIP_CONTENT") &&
           guard.letsPass(visit.standing().objection());
}

void Buildings::enterShipyard() {
    if (mayEnterShipyard()) NRSceneLoader::changeToSceneByTag(SCENE_TAG::shipyard);
}

// The bank serves enemies too, but nobody who is wanted.
void Buildings::enterBank(Widget& touched) {
    if (isVillageWithout("TIP_VILLAGE_CANNOT_ENTER_BANK_HERE")) return;
    if (!guard.letsPass(visit.standing().isWanted ? GuardChat::wanted : GuardChat::none)) return;
    // The insurance strip shares the bank's checks and parts from it only here, by the name of the
    // touched widget.
    if (touched.name() == hint::INSURANCE) return doors::insurance();
    NRSceneLoader::changeToSceneByTag(SCENE_TAG::bank);
}
