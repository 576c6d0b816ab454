/*
 * Composes paths from a fixed folder and file start, a number and an ending. The number is the id
 * itself, a column such as icon_id, card_id or model_id that the id leads to in tables(), or the
 * result of a small calculation. Most paths are returned without a look at the disk; the ship in a
 * fight and the first mate with bad news ask files() and fall back on the usual picture.
 */
#include "data/picture_paths.h"

#include <algorithm>

#include "data/legacy/shop_data.h"
#include "data/models/city.h"
#include "data/models/hero.h"
#include "data/static/records/ships.h"
#include "data/static/records/tasks.h"
#include "engine/files/files.h"

namespace {

std::string png(const std::string& start, int number) {
    return start + std::to_string(number) + ".png";
}

std::string jpg(const std::string& start, int number) {
    return start + std::to_string(number) + ".jpg";
}

std::string pixels(IMAGE_ICON_TYPE size) {
    return size == IMAGE_ICON_BIG ? "256" : "128";
}

// The id alone decides: 100 is a man, 101 a woman. The pictures of captains rest on this, so new
// ids must keep to it.
bool isWoman(int captainId) {
    return captainId > 100;
}

std::string cityResource(const std::string& name) {
    return "cities_resources/" + name + "/" + name + "_";
}

}  // namespace

std::string getGoodsIconPath(int goodsId, IMAGE_ICON_TYPE size) {
    return png("res/goods_" + pixels(size) + "/goods_", goodsId);
}

std::string getShipIconPath(int shipId, IMAGE_ICON_TYPE size) {
    return png("res/ships_" + pixels(size) + "/ships_", tables().m_ships[shipId].icon_id);
}

std::string getItemIconPath(int itemId, IMAGE_ICON_TYPE size) {
    // Ids from premium to premiumPicture, both included, are their own icon numbers and bypass
    // m_items. An id outside these two ends is looked up as an item.
    const bool isCurrency =
        itemId >= int(CurrencyItem::premium) && itemId <= int(CurrencyItem::premiumPicture);
    const int icon = isCurrency ? itemId : tables().m_items[itemId].icon_id;
    return png("res/items_icon_" + pixels(size) + "/items_", icon);
}

std::string getThingIconPath(ThingKind kind, int id, IMAGE_ICON_TYPE size) {
    if (kind == ThingKind::goods) return getGoodsIconPath(id, size);
    return kind == ThingKind::ship ? getShipIconPath(id, size) : getItemIconPath(id, size);
}

NameAndPath getItemNameAndPath(ThingKind kind, int id) {
    return {getThingName(kind, id), getThingIconPath(kind, id)};
}

std::string getNticketOrCoinPath(MoneyId money, int tier) {
    constexpr int HIGHEST_TIER = 7;
    // Other kinds of money have no heap. Tiers above 7 share its picture, so tier 9 of silver
    // gives "res/Nticket_coin/c_7.png".
    if (money != MoneyId::silver && money != MoneyId::premium) return "";
    const char* heap = money == MoneyId::silver ? "res/Nticket_coin/c_" : "res/Nticket_coin/v_";
    return png(heap, std::min(tier, HIGHEST_TIER));
}

std::string getShipTopIconPath(int shipId) {
    return png("ship/shipTopView/", tables().m_ships[shipId].model_id);
}

std::string getShipTopIconPath(int shipId, bool isMine, bool isHurt) {
    const std::string usual = getShipTopIconPath(shipId);
    std::string path = usual;
    // The endings go before the last dot: a hurt enemy with model 3 gets "3_enemy_hurt.png". If
    // just that picture is lacking, the plain one serves, without either ending.
    path.insert(path.rfind('.'), std::string(isMine ? "" : "_enemy") + (isHurt ? "_hurt" : ""));
    return files().exists(path) ? path : usual;
}

std::string getShipSkewIconPath(int shipId, int direction) {
    return png("ship/shipskewview/" + std::to_string(tables().m_ships[shipId].model_id) + "/d_", direction);
}

std::string getShipTestModePath_3D(int modelId, SHIP_MODEL_TYPE detail) {
    const SDShipModel& model = SDShipModel::row(modelId);
    if (detail == SHIP_MODEL_LOW) return model.low_path;
    return detail == SHIP_MODEL_HIGH ? model.high_path : "";
}

std::string getCarbinTexturePath(int cabinKind) {
    constexpr std::pair<int, const char*> CABINS[] = {{1, "kitchen"}, {2, "operation_sail"}, {3, "deck"},
        {4, "outlook"}, {5, "gunpowder"}, {6, "accounting"}, {7, "staff_officer"}, {8, "warehouse"},
        {9, "sailor"}, {10, "workshop"}, {20, "mercenary"}};
    // Searched by number, as the kinds jump from 10 to 20. An unknown kind, such as 15, gets
    // "cabin_no.png" and not an empty path.
    const auto* cabin = std::ranges::find(CABINS, cabinKind, &std::pair<int, const char*>::first);
    const std::string name = cabin == std::end(CABINS) ? "no" : cabin->second;
    return "uiscenes/login_ui/cabin_720/cabin_" + name + ".png";
}

std::string getPositionIconPath(int position) {
    return png("res/position_icon/num_", position);
}

std::string getMoralIconPath(int morale) {
    return png("res/position_icon/moral_", morale);
}

std::string getPlayerIconPath(int iconIdx) {
    return png("res/player_icon/icon_", iconIdx);
}

std::string getCharacterModePath(int gender) {
    if (gender == 1) return "Character3D/player_csb/man.c3b";
    return gender == 2 ? "Character3D/player_csb/woman.c3b" : "";
}

std::string getCompanionIconPath(int id, bool captain) {
    if (!captain) return png("res/companion_icon/companion_", tables().m_companions[id].icon_id);
    // A captain's picture is worked out from the id, with no table: 105 is a woman with face 105 %
    // 6 + 1 = 4, so "captainWom4.png".
    return png(
        isWoman(id) ? "res/captains_icon/captainWom" : "res/captains_icon/captainMan", getCaptainsFace(id));
}

// Runs from 1 to 6 and then starts again: 5 gives 6, and 6 gives 1. Icon and card both call this,
// so a captain keeps one face.
int getCaptainsFace(int captainId) {
    return captainId % 6 + 1;
}

std::string getCompanionCardPath(int id, bool captain) {
    if (!captain) return jpg("res/companion_card/companion_", tables().m_companions[id].card_id);
    const char* card = isWoman(id) ? "res/companion_card/captain_wom_" : "res/companion_card/captain_man_";
    return jpg(card, getCaptainsFace(id));
}

std::string getCompanionHeadPath(int companionId) {
    // The head is numbered by card_id, as the card is, and not by icon_id.
    return jpg("res/companion_head/companion_", tables().m_companions[companionId].card_id);
}

// The first mate is of the other sex.
std::string getCheifIconPath(int nation, int gender) {
    // Turns 1 into 2 and 2 into 1.
    return png("res/npc/chief/npc_" + std::to_string(nation) + "_", gender % 2 + 1);
}

std::string getCheifIconPath() {
    return getCheifIconPath(hero().nation, hero().gender);
}

std::string getGraveCheifPath() {
    const std::string usual = getCheifIconPath();
    const std::string grave = usual.substr(0, usual.rfind('.')) + "_grave.png";
    return files().exists(grave) ? grave : usual;
}

std::string getCheifHeadPath() {
    std::string path;
    // The loop has no break, so of several matching rows the last counts; with none the path stays
    // empty. The remainder makes gender 2 match a Sex of 0, while 1 stays 1.
    for (const SDAide& aide : SDAide::GetIntTable())
        if (aide.Nation == hero().nation && aide.Sex == hero().gender % 2) path = aide.Path;
    return path;
}

std::string getNpcIconPath(int icon) {
    return png("res/npc_icon/npc_", icon);
}

std::string getSkillIconPath(int skillId, SkillKind kind) {
    if (kind == SkillKind::specialty) return png("res/skill_icon/special_skill_", skillId);
    return png("res/skill_icon/skill_", getSkill(skillId, kind).icon_id);
}

std::string getCountryIconPath(int nation) {
    // Nation 0 shares the flag of nation 1.
    return png("res/country_icon/flag_", nation == 0 ? 1 : nation);
}

std::string getCountryIconByCityID(int cityId) {
    const CityDataModel* city = CityData::getInstance().GetCityDataByID(cityId);
    // The city's present nation comes first. While CityData has no such city, or its nation is not
    // above 0, the one in the static table stands in, and a 0 there ends as flag 1.
    return getCountryIconPath(
        city && city->cityNation > 0 ? city->cityNation : tables().m_cities[cityId].nation);
}

std::string getGuildIconPath(int icon) {
    return png("res/guild_icon/guild_", icon);
}

std::string getNpcPath(int cityId, FIGUR_FALG figure) {
    constexpr int VILLAGE = 5;
    const CITY_AREA_RESOURCE& city = tables().m_citiesResources[cityId];
    switch (figure) {
        case FIGUR_BARGIRL:
            if (tables().m_cities[cityId].type == VILLAGE)
                return png(cityResource("villageboss"), city.villageboss_id);
            return png(cityResource("bargirl"), city.bargirl_id);
        case FIGUR_CHIEFOFFICER: return png(cityResource("chiefofficer"), city.chiefofficer_id);
        case FIGUR_SOLDIER: return png(cityResource("soldier"), city.soldier_id);
        case FIGUR_SUPPLYOFFICER: return png(cityResource("supplyofficer"), city.supplyofficer_id);
        case FIGUR_MERCHANT: return png(cityResource("merchant"), city.merchant_id);
        case FIGUR_SHIPBOSS: return png(cityResource("shipboss"), city.shipboss_id);
        case FIGUR_BARGIRL_GAMBLE:
            // The head shares bargirl_id with FIGUR_BARGIRL, so the numbers in both folders must
            // match. Folder and file start differ here, which cityResource cannot express.
            return png("cities_resources/bargirlgamble/bargirl_head_", city.bargirl_id);
    }
    return "";
}

std::string getCityAreaBgPath(int cityId, CITY_AREA_FALG area) {
    const CITY_AREA_RESOURCE& city = tables().m_citiesResources[cityId];
    switch (area) {
        case CITY_AREA_SHIPYARD: return jpg(cityResource("shipyard"), city.shipyard_id);
        case CITY_AREA_TAVERN: return jpg(cityResource("tavern"), city.tavern_id);
        case CITY_AREA_CITYHALL: return jpg(cityResource("cityhall"), city.cityhall_id);
        case CITY_AREA_DOCK: return jpg(cityResource("dock"), city.dock_id);
    }
    return "";
}

// Returns a path in spite of its name: type 2 gives "res/shipAttIcon/quest_type_2.png".
std::string getTaskType(int questType) {
    return png("res/shipAttIcon/quest_type_", questType);
}
