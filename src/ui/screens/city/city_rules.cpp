/*
 * Answers questions about the city from the hero, the static tables and chance. Standing holds
 * flags, conversationFrom picks the one conversation that goes first among them, and guardTextKey
 * turns that into a text key, which can depend on the hero's nation, fame or gender. The festival
 * questions share one test and differ in the row they read and in what an empty list of ids means.
 */
#include "ui/screens/city/city_rules.h"

#include <algorithm>

#include "data/legacy/shop_data.h"
#include "data/legacy/thing_names.h"
#include "data/models/hero.h"
#include "data/number_lists.h"
#include "data/static/records/presentation.h"
#include "engine/core/random.h"
#include "ui/framework/widgets.h"

namespace {

constexpr int BACKGROUND_FESTIVAL = 4, DECORATION_FESTIVAL = 6;  // rows of SDFestivalSwitch

bool isOpen(int festival) {
    return SDFestivalSwitch::row(festival).IsOpen == 1;
}

// A closed festival reaches nothing, whatever its list says. An open one with an empty list gives
// withoutList: decorations then appear in every city, backgrounds nowhere.
bool festivalReaches(int festival, int id, bool withoutList) {
    if (!isOpen(festival)) return false;
    const std::vector<int> ids = positiveNumbers(SDFestivalSwitch::row(festival).NeedcityId);
    return ids.empty() ? withoutList : std::ranges::count(ids, id) > 0;
}

std::string nationWord() {
    constexpr std::array WORDS = {"PORTUGAL", "SPAIN", "ENGLAND", "NETHERLANDS", "GENOVA"};
    const int nation = hero().nation;
    // Nations count from 1, so 3 gives ENGLAND. A number outside 1 to 5 falls back to PORTUGAL
    // instead of reading past the array.
    return WORDS[nation >= 1 && nation <= int(WORDS.size()) ? nation - 1 : 0];
}

// The more famous the enemy, the more polite the soldier.
const char* hostileKey(int fameLevel) {
    // Each bound belongs to the higher step: 19 gives ENEMY1, 20 ENEMY2, 50 ENEMY3 and 75 ENEMY4.
    if (fameLevel < 20) return "TIP_MAIN_ENEMY1";
    if (fameLevel < 50) return "TIP_MAIN_ENEMY2";
    return fameLevel < 75 ? "TIP_MAIN_ENEMY3" : "TIP_MAIN_ENEMY4";
}

// One of three lines of this hero's aide. The keys are so spelt in the tables.
std::string getChiefContent() {
    const char* aide = hero().gender == 1 ? "_FEMAIE" : "_MAIE";
    return "TIP_MAIN_" + nationWord() + aide + "_BATTLEN" + std::to_string(randomInt(1, 3));
}

}  // namespace

// Starting at hostile passes over the lost fight and the won battle, which are worth a word but
// keep nobody out.
GuardChat Standing::objection() const {
    return isWanted ? GuardChat::wanted : conversationFrom(GuardChat::hostile);
}

// The order of the array is the order of precedence. Kinds before the starting one are skipped
// even if they apply: from hostile, a wanted player who needs a disguise gets disguise. A start
// that is not in the array, such as over, finds nothing and gives none.
GuardChat Standing::conversationFrom(GuardChat first) const {
    const std::pair<GuardChat, bool> occasions[] = {
        {GuardChat::wanted, isWanted},
        {GuardChat::lostFight, lostFight},
        {GuardChat::taskBattle, wonTaskBattle},
        {GuardChat::hostile, owesLandingFee},
        {GuardChat::disguise, needsDisguise},
    };
    bool counts = first == GuardChat::none;
    for (const auto& [kind, applies] : occasions) {
        counts = counts || kind == first;
        if (counts && applies) return kind;
    }
    return GuardChat::none;
}

bool isSoldiersLine(GuardChat kind) {
    return kind == GuardChat::hostile || kind == GuardChat::disguise;
}

std::string guardTextKey(GuardChat kind) {
    switch (kind) {
        case GuardChat::hostile: return hostileKey(hero().fameLevel());
        case GuardChat::disguise: return "TIP_MAIN_DISGUISE";
        case GuardChat::wanted: return "TIP_MAINCITY_ESCORT_CHAT";
        case GuardChat::firstWord: return "TIP_" + nationWord() + "_GUIDE_END_FIRSTWORD";
        case GuardChat::secondWord: return "TIP_" + nationWord() + "_GUIDE_END_SECONDWORD";
        case GuardChat::lostFight: return "TIP_MAIN_BATTLE_NPC_FAIL";
        case GuardChat::taskBattle: return getChiefContent();
        default: return "";
    }
}

std::string getCityItemName(std::span<const int> goodsIds) {
    std::string names;
    for (size_t index = 0; index < goodsIds.size(); ++index) {
        // The last name gets its own joining phrase: three names are joined by AND1 and then AND2,
        // two by AND2 alone.
        if (index > 0) names += ui::phrase(index + 1 < goodsIds.size() ? "TIP_MAIN_AND1" : "TIP_MAIN_AND2");
        names += getGoodsName(goodsIds[index]);
    }
    return names;
}

int holderOfCity(int cityId, int namedNation) {
    return namedNation ? namedNation : tables().m_cities[cityId].nation;
}

bool GetCurCityNeedActivityButton(int cityId) {
    return festivalReaches(DECORATION_FESTIVAL, cityId, true);
}

bool GetCurCityNeedActivityBg(int backgroundId) {
    return festivalReaches(BACKGROUND_FESTIVAL, backgroundId, false);
}

bool isFestival() {
    return isOpen(DECORATION_FESTIVAL);
}

std::array<int, 2> drawStreetSpots() {
    const int first = randomInt(0, STREET_SPOTS - 1);
    // The step of 1 to 4 is never a full round of five, so the spots differ: first 3 and step 4
    // give 7 % 5 = 2.
    return {first, (first + randomInt(1, STREET_SPOTS - 1)) % STREET_SPOTS};
}
