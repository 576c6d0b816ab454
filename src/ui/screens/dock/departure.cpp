/*
 * Checks whether the fleet may leave port, asks the player, and then changes to the sea or sends
 * the fleet to a city. Both ways run in the same order: check, question, second check, departure.
 * The checks come from the fleet as an Obstacle, and tell() turns its kind into the fitting notice
 * or question. The screen and the fleet are held by reference and must outlive this object.
 */
#include "ui/screens/dock/departure.h"

#include "core/doors/sea.h"
#include "core/doors/store.h"
#include "core/scene_tags.h"
#include "data/legacy/thing_names.h"
#include "data/legacy/world_records.h"
#include "data/models/hero.h"
#include "ui/common/dialogs/plain_question.h"
#include "ui/framework/clocks.h"
#include "ui/framework/inform.h"
#include "ui/framework/screen.h"
#include "ui/framework/widgets.h"
#include "ui/scenes/scene_loader.h"
#include "ui/screens/dock/chief_mate.h"

void Departure::setOff() {
    if (const auto obstacle = fleet.obstacleToSetOff(hero().coins())) return tell(*obstacle);
    ui::askPlainly(screen, ui::phrase("IDS_SETOUT"), dock::askWithWarning(ui::phrase("TIP_WHARF_GO_SEA")),
        [this] { leaveFreely(); });
}

void Departure::sailTo(int cityId) {
    // When there is no value the player has already been told why, so nothing is added here.
    const std::optional<int> days = isCanSea(cityId);
    if (!days) return;
    ui::askPlainly(screen, ui::phrase("TIP_COMMON_CSB_WHARF_AUTOSEA_TITLE"),
        dock::askWithWarning(wayText("TIP_WHARF_SUPPLE_AUTOSEA1", cityId, *days)),
        [this, cityId] { leaveFor(cityId); });
}

std::string Departure::wayText(const char* key, int cityId, int days) const {
    return ui::fill(ui::phrase(key), {{"[num]", ui::days(days)}, {"[city]", getCityInfoByID(cityId).name},
                                         {"[supply]", ui::days(fleet.enduranceDays)}});
}

// Gives one reason at most, in this order: an obstacle of the fleet, no route, too few supplies.
// Supplies that last exactly as long as the voyage will do: 5 days of endurance allow 5 days at
// sea but not 6.
std::optional<int> Departure::isCanSea(int cityId) {
    const std::optional<int> days = isCanAutomatic(cityId);
    if (const auto obstacle = fleet.obstacleToChoice(hero().coins()))
        tell(*obstacle);
    else if (!days)
        report("TIP_WHARF_SAME_CITY_INFO");
    else if (fleet.enduranceDays < *days)
        report(wayText("TIP_WHARF_NOT_SUPPLE_AUTOSEA", cityId, *days));
    else
        return days;
    return std::nullopt;
}

// An empty result means no voyage; 0 days is still a value, so callers test the optional and not
// the number.
std::optional<int> Departure::isCanAutomatic(int cityId) const {
    if (cityId == hero().lastCityId) return std::nullopt;
    return fleet.daysBetween(hero().lastCityId, cityId);
}

void Departure::report(const std::string& key) {
    dock::showFallInfomation(screen, key);
}

void Departure::tell(Obstacle obstacle) {
    switch (obstacle.kind) {
        case Obstacle::notice: return UIInform::openConfirmYes(screen, obstacle.key);
        case Obstacle::report: return report(obstacle.key);
        case Obstacle::debt: return UIInform::openSilverNotEnoughYesOrNo();
        case Obstacle::lastDay:
            return UIInform::openConfirmYesOrNO(screen,
                {"TIP_DOCK_CANCEL_DOCK_FORM_FLEET_TITLE", "TIP_WHARF_SUPPLY_A_DAY_DANGEROUS"},
                [] { doors::store(StorePage::gold); });
    }
}

// A reply may have changed the fleet while the question was open.
void Departure::leaveFreely() {
    if (const auto obstacle = fleet.obstacleToChoice(hero().coins())) return tell(*obstacle);
    NRSceneLoader::changeToSceneByTag(SCENE_TAG::sea);
}

void Departure::leaveFor(int cityId) {
    if (const auto obstacle = fleet.obstacleToAutopilot(hero().coins())) return tell(*obstacle);
    // The voyage is measured again, because the endurance may have changed since the question was
    // put.
    if (isCanSea(cityId)) doors::sailToCity(cityId);
}
