/*
 * Turns the messages about an exploration into what its windows show: cells of loot with their
 * picture, tip and sound, a direction to sail in, and the one gain of practice worth telling.
 * ofOpenWater and ofWreck build a Haul with the items first and money or supplies behind them.
 * picture and tip depend on that order, since they judge a haul by its last and its first cell.
 */
#include "ui/screens/sailing/exploration/findings.h"

#include <algorithm>

#include "data/legacy/shop_data.h"
#include "data/models/center_character.h"
#include "data/models/reading.h"
#include "data/picture_paths.h"
#include "data/static/records/skills.h"
#include "data/sums.h"
#include "ui/framework/views.h"
#include "wire/sailing.h"

namespace {

constexpr int ORDINARY = 1, PRECIOUS = 2;  // rarities

Haul salvagedItems(const wire::NewSalvageDiscovery& find) {
    Haul haul;
    for (const ThingAmount& item : collect(find.item, find.n_item))
        haul.cells.push_back({Haul::Kind::item, item.amount, item.id});
    return haul;
}

std::optional<ProficiencyGain> gainOf(const SkillProficiencyDetail& skill) {
    // No practice added, no total or an unknown skill means that there is nothing to tell.
    if (skill.addedExp == 0 || skill.exp == 0 || !SDSkillType::GetElementByIntId(skill.skillId)) return {};
    // The message has the total after the gain: 120 with 20 added was 100 before. Both totals are
    // then looked up to get the two levels.
    const int expBefore = limitedInt(double(skill.exp) - skill.addedExp);
    const SDSkillLevel* before = CenterCharactorData::getCurExpProInfo(expBefore, skill.skillId);
    const SDSkillLevel* after = CenterCharactorData::getCurExpProInfo(skill.exp, skill.skillId);
    if (!before || !after) return {};
    return ProficiencyGain{skill.skillId, skill.addedExp, before->SkillLevel, after->SkillLevel};
}

}  // namespace

std::string Haul::Cell::icon() const {
    switch (kind) {
        case Kind::coins: return getItemIconPath(int(CurrencyItem::silver));
        case Kind::supply: return "res/shipAttIcon/supply.png";
        case Kind::sailorCoins: return ui::scenePath("login_ui/activity_720/ic_sailor.png");
        default: return getItemIconPath(itemId);
    }
}

Haul Haul::ofOpenWater(const wire::NewSalvageDiscovery* find) {
    if (!find) return {};
    Haul haul = salvagedItems(*find);
    // Supplies are tried only when there are no coins, and add drops what isn't positive, so the
    // haul may stay empty.
    find->coins > 0 ? haul.add(Kind::coins, find->coins) : haul.add(Kind::supply, find->supply);
    // Cuts from the end: three items leave no room for the coins.
    if (haul.cells.size() > SLOTS) haul.cells.resize(SLOTS);
    return haul;
}

// Not cut to SLOTS, because the wreck's window scales its cells to fit the row.
Haul Haul::ofWreck(const wire::NewSalvageDiscovery& find) {
    Haul haul = salvagedItems(find);
    if (!find.has_consumed_floating) haul.add(Kind::coins, find.coins);
    haul.add(Kind::sailorCoins, find.sailor_coins);
    return haul;
}

void Haul::add(Kind kind, int64_t amount) {
    if (amount > 0) cells.push_back({kind, amount});
}

// Gives 0 for a haul without items.
int Haul::highestRarity() const {
    int highest = 0;
    for (const Cell& cell : cells)
        if (cell.kind == Kind::item) highest = std::max(highest, tables().m_items[cell.itemId].rarity);
    return highest;
}

const char* Haul::picture() const {
    if (highestRarity() >= PRECIOUS) return "res/salvage_bg/precious.jpg";
    // An item of ordinary rarity decides the picture even if coins follow it. The test for an
    // empty haul must come before back() is used.
    if (highestRarity() == ORDINARY || cells.empty() || cells.back().kind == Kind::item)
        return "res/salvage_bg/prop.jpg";
    return cells.back().kind == Kind::coins ? "res/salvage_bg/coins.jpg" : "res/salvage_bg/supply.jpg";
}

const char* Haul::tip() const {
    if (highestRarity() >= PRECIOUS) return "TIP_MAPUI_SALAVE_TREASURE_TIP";
    // Items come first, so any other kind in front means that there are none.
    if (!cells.empty() && cells.front().kind == Kind::item) return "TIP_MAPUI_SALAVE_ITEM_TIP";
    const bool hasCoins = !cells.empty() && cells.front().kind == Kind::coins && cells.front().amount > 1;
    return hasCoins ? "TIP_MAPUI_SALAVE_COIN_TIP" : "TIP_MAPUI_SALAVE_SUPPLIES_TIP";
}

Sound Haul::sound() const {
    return highestRarity() >= PRECIOUS ? Sound::salvageSpecial : Sound::salvageSucceeded;
}

GuideDirection guidePlayerPos(Point ship, Point nearby) {
    using enum GuideDirection;
    constexpr GuideDirection ROSE[3][3] = {
        {northwest, north, northeast},
        {west, none, east},
        {southwest, south, southeast},
    };
    if (nearby == Point{}) return none;
    const auto sign = [](float distance) { return (distance > 0) - (distance < 0); };
    // Rows run from north to south and y grows northwards. From (2, 4) to (5, 9) both signs are 1,
    // which gives ROSE[0][2], northeast. A straight direction needs one coordinate to be exactly
    // equal.
    return ROSE[1 - sign(nearby.y - ship.y)][1 + sign(nearby.x - ship.x)];
}

std::string directionHint(GuideDirection direction) {
    // Must keep the order of GuideDirection, which starts at 1: southeast is 6 and finds its key
    // at index 5.
    constexpr const char* KEYS[] = {"TIP_DIRECTION_GUIDE_NOTHING", "TIP_DIRECTION_GUIDE_EAST",
        "TIP_DIRECTION_GUIDE_WEST", "TIP_DIRECTION_GUIDE_SOUTH", "TIP_DIRECTION_GUIDE_NORTH",
        "TIP_DIRECTION_GUIDE_SOUTHEAST", "TIP_DIRECTION_GUIDE_NORTHEAST", "TIP_DIRECTION_GUIDE_SOUTHWEST",
        "TIP_DIRECTION_GUIDE_NORTHWEST"};
    return KEYS[int(direction) - int(GuideDirection::none)];
}

std::optional<ProficiencyGain> gainToTell(std::span<const SkillProficiencyDetail> skills) {
    std::optional<ProficiencyGain> told;
    // Each gain replaces the one before until one with a new level is held; that one stays. Of 1
    // to 1, 2 to 3 and 4 to 4, the second is told.
    for (const SkillProficiencyDetail& skill : skills)
        if (const auto gain = gainOf(skill); gain && !(told && told->levelAfter > told->levelBefore))
            told = gain;
    return told;
}
