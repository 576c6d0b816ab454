/*
 * Derives the texts and values shown for items and drawings from the raw columns of their rows.
 * The type of an item is read first, since it decides what sub_type means, and for a prop
 * property4 narrows it further. A number outside the known kinds is logged and gives an empty
 * text, so a bad row does not stop the view.
 */
#include "ui/common/details/item_facts.h"

#include "core/util/strings.h"
#include "data/legacy/shop_data.h"
#include "engine/core/log.h"
#include "ui/common/details/equipment_facts.h"
#include "ui/framework/widgets.h"

namespace {

// The sub_type of ThingKind::item, and the property4 of a prop.
enum class ItemKind { prop, material, shipPlan, equipmentPlan, gift, storyFragment };
// Counts from 1, so a prop whose property4 is 0 has no kind and ends in the complaint.
enum class PropKind { combat = 1, sailing, disguise, special, adventure };

// Both columns are needed, as sub_type is numbered anew for each type: 2 is a ship plan among
// items but a bow gun among ship equipment.
bool isOfKind(const ITEM_RES& item, ItemKind kind) {
    return ThingKind(item.type) == ThingKind::item && ItemKind(item.sub_type) == kind;
}

std::string unknownKind(const char* complaint) {
    logLine("%s", complaint);
    return "";
}

std::string propKindText(PropKind kind, TextSource text) {
    switch (kind) {
        case PropKind::combat: return text("TIP_COMMON_COMBAT_PROP");
        case PropKind::sailing: return text("TIP_COMMON_SAILING_PROP");
        case PropKind::disguise: return text("TIP_COMMON_DISGUISE_PROP");
        case PropKind::special: return text("TIP_COMMON_SPECIAL_PROP");
        case PropKind::adventure: return ui::phrase("IDS_PROPS_ADVENTURE");
    }
    return unknownKind("Item sub sub type error!!!");
}

std::string subKindText(const ITEM_RES& item, TextSource text) {
    switch (ItemKind(item.sub_type)) {
        case ItemKind::prop: return propKindText(PropKind(item.property4), text);
        case ItemKind::material: return text("TIP_COMMON_PROP_MATERIAL");
        case ItemKind::shipPlan: return text("TIP_COMMON_SHIP_PLAN");
        case ItemKind::equipmentPlan: return text("TIP_COMMON_SHIP_EQUIP_PLAN");
        case ItemKind::gift: return text("TIP_COMMON_GIRL_GIFT");
        case ItemKind::storyFragment: return text("TIP_COMMON_STORY_DEBRIS_TYPE");
    }
    return unknownKind("Item sub type error!!!");
}

}  // namespace

std::string itemKindText(const ITEM_RES& item, TextSource text) {
    const auto kind = ThingKind(item.type);
    if (kind == ThingKind::item) return subKindText(item, text);
    if (kind == ThingKind::characterEquipment) return text("TIP_COMMON_ROLLEQUIP_TYPE");
    // Relies on the order of ThingKind: a kind from goods to special is known and quietly has no
    // text, while one outside that range is logged.
    return kind >= ThingKind::goods && kind <= ThingKind::special ? "" : unknownKind("Item type error!!!");
}

ITEM_RES itemOrBlank(int id) {
    // Taken by value, so that setting the id below leaves the table's row alone.
    ITEM_RES item = tables().m_items[id];
    item.id = id;
    return item;
}

bool isPlan(const ITEM_RES& item) {
    return isOfKind(item, ItemKind::shipPlan) || isOfKind(item, ItemKind::equipmentPlan);
}

std::vector<Bonus> planBonuses(const ITEM_RES& item) {
    if (!isPlan(item)) return {};
    // The attribute at which the numbers of property2 begin: a ship plan has no attack and starts
    // at defence.
    const Attribute first = isOfKind(item, ItemKind::shipPlan) ? Attribute::defence : Attribute::attack;
    return getNotZeroFromString(item.property2, first);
}

std::string fitGradeText(const ITEM_RES& item) {
    // By rarity from 1; so spelt in the dictionary.
    constexpr std::array GRADES = {
        "IDS_ENHANCE_ FIT_WHITE", "IDS_ENHANCE_ FIT_GREEN", "IDS_ENHANCE_ FIT_BULE"};
    // Rarity 1 to 3 maps to index 0 to 2, so the check must stay ahead of the lookup; a rarity of
    // 4 gives an empty text.
    if (!isOfKind(item, ItemKind::shipPlan) || item.rarity < 1 || item.rarity > std::ssize(GRADES)) return "";
    return ui::phrase(GRADES[item.rarity - 1]);
}

ThingKind productKind(const DRAWINGSDESIGNINFO& design) {
    return design.type == 0 ? ThingKind::ship : ThingKind::shipEquipment;
}

// Joins the city names in the order of the list. Three cities give A, AND1, B, AND2, C, while two
// give A, AND2, B. An empty list puts nothing in the place of [city].
std::string workshopSentence(const DRAWINGSDESIGNINFO& design, TextSource text) {
    const std::vector<int> cityIds = StrUtils::SplitStringToInt(design.city_id_list);
    std::string names;
    for (size_t place = 0; place < cityIds.size(); ++place) {
        if (place > 0) names += text(place + 1 == cityIds.size() ? "TIP_MAIN_AND2" : "TIP_MAIN_AND1");
        names += tables().m_cities[cityIds[place]].name;
    }
    return StrUtils::ReplaceString(text("TIP_COMMON_CITY_WORKSHOP"), names, "[city]");
}

// The reference points into `item`, so do not pass a temporary, such as the result of itemOrBlank,
// and keep the text afterwards.
const std::string& descriptionOf(const ITEM_RES& item) {
    const bool isFigurehead = ThingKind(item.type) == ThingKind::shipEquipment &&
                              EquipmentKind(item.sub_type) == EquipmentKind::figurehead;
    return isFigurehead ? item.shortdesc : item.desc;
}
