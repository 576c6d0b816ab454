/*
 * Reports achievements and victories through GPGSManager and records them in the device's
 * settings. Each achievement is reported once per device, while each victory sends the new total.
 */
#include "app/platform/gpgs_checker.h"

#include "app/platform/gpgs_manager.h"
#include "core/deployment.h"
#include "engine/files/settings.h"

namespace {

// So spelt on players' devices. The service's id of each is the deployment's "games_id_" + key.
constexpr const char* ACHIEVEMENT_KEYS[] = {
    "firstblood", "firstvictory", "sucidal", "masochist", "banger", "collarteraldamage", "invincible"};
constexpr const char* VICTORIES_KEY = "victorys";
constexpr const char* WRITTEN_KEY = "isHaveSaveFileXml";

std::string serviceId(const std::string& key) {
    return deployment::value("games_id_" + key);
}

}  // namespace

GPGSChecker::GPGSChecker() {
    if (settings().getBool(WRITTEN_KEY)) return;
    // From now on the constructor leaves the stored values alone; otherwise each start would reset
    // them.
    settings().setBool(WRITTEN_KEY, true);
    for (const char* key : ACHIEVEMENT_KEYS) settings().setBool(key, false);
    settings().setInt(VICTORIES_KEY, 0);
    settings().flush();
}

void GPGSChecker::check(Achievement won) {
    // The enum's value is the index, so both orders must agree: suicidal is 2 and gives "sucidal".
    const char* key = ACHIEVEMENT_KEYS[int(won)];
    if (settings().getBool(key)) return;
    GPGSManager::UnlockAchievement(serviceId(key));
    settings().setBool(key, true);
    settings().flush();
}

void GPGSChecker::sumbitNewVictory() {
    // With 4 stored, 5 is submitted and then stored.
    const int victories = settings().getInt(VICTORIES_KEY) + 1;
    GPGSManager::SubmitHighScore(serviceId(VICTORIES_KEY), victories);
    settings().setInt(VICTORIES_KEY, victories);
    settings().flush();
}
