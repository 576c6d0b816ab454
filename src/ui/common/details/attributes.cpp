#include "ui/common/details/attributes.h"

#include <algorithm>
#include <cstdio>

#include "data/legacy/shop_data.h"
#include "data/models/ship.h"
#include "data/number_lists.h"
#include "data/static/catalogue/pictures.h"
#include "ui/framework/numbers.h"

const char* iconOf(Attribute attribute) {
    return SHIP_ATTRIBUTE_ICONS[size_t(attribute)];
}

Legend legendOf(Attribute attribute) {
    constexpr Legend LEGENDS[] = {Legend::attack, Legend::defence, Legend::durability, Legend::speed,
        Legend::steering, Legend::sailors, Legend::weight, Legend::supply};
    return LEGENDS[size_t(attribute)];
}

Trend trendOf(int64_t change) {
    if (change == 0) return Trend::none;
    return change > 0 ? Trend::gain : Trend::loss;
}

std::vector<Bonus> bonusesOf(std::span<const int> values, Attribute first) {
    constexpr size_t MOST_SHOWN = 2;
    const size_t places = std::min(values.size(), SHIP_ATTRIBUTE_ICONS.size() - size_t(first));
    std::vector<Bonus> bonuses;
    for (size_t place = 0; place < places && bonuses.size() < MOST_SHOWN; ++place)
        if (values[place] != 0) bonuses.push_back({Attribute(size_t(first) + place), values[place]});
    std::ranges::stable_partition(bonuses, [](const Bonus& bonus) { return bonus.value > 0; });
    return bonuses;
}

std::vector<Bonus> getNotZeroFromString(std::string_view list, Attribute first) {
    if (list.starts_with(',')) list.remove_prefix(1);
    return bonusesOf(GetEquipAttribute(list), first);
}

EnhancementSlot enhancementSlot(int itemId, std::span<const int> values, Attribute first) {
    if (itemId == 0) return {};
    return {itemId, bonusesOf(values, first)};
}

std::string proficiencyText(std::initializer_list<int> proficiencyIds, int level, TextSource text) {
    std::string line;
    for (const int id : proficiencyIds) {
        if (id < 1) continue;
        line += line.empty() ? text("TIP_PALACE_LICENSE_REQUIRE") : " | ";
        line += tables().m_proficiency[id].name + " Lv." + std::to_string(level);
    }
    return line;
}

bool lacksProficiency(std::optional<int> value, int requiredLevel) {
    return value && ShipData::GetProficiencyLevel(*value) < requiredLevel;
}

std::string weightText(float hundredths) {
    return ui::withDecimals(hundredths / 100.0, 2);
}
