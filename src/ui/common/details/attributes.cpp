/*
 * Turns raw numbers of table rows into the attributes, bonuses and requirement texts of a detail
 * view. Both routes to a bonus, a comma list and a fitted plan, yield up to two values with their
 * places, and one helper maps each place to an attribute by counting from a given first one.
 * Nothing here keeps state. Icons and legends are looked up by the number of the Attribute, so the
 * enum and those tables must keep the same order.
 */
#include "ui/common/details/attributes.h"

#include <algorithm>

#include "data/legacy/shop_data.h"
#include "data/models/ship.h"
#include "data/number_lists.h"
#include "data/static/catalogue/pictures.h"
#include "ui/framework/numbers.h"

namespace {

// Places count from `first`: with defence (1) as the first, place 2 gives 3, which is speed. A
// negative place or one past the last icon yields no bonus.
std::vector<Bonus> bonusesOf(const std::array<NumberAt, 2>& found, Attribute first) {
    std::vector<Bonus> bonuses;
    for (const auto& [value, position, text] : found) {
        const int attribute = int(first) + position;
        if (position >= 0 && attribute < std::ssize(SHIP_ATTRIBUTE_ICONS))
            bonuses.push_back({Attribute(attribute), value, text});
    }
    // Stable, so bonuses keep their order among themselves: -3, 5 becomes 5, -3.
    std::ranges::stable_partition(bonuses, [](const Bonus& bonus) { return bonus.value > 0; });
    return bonuses;
}

}  // namespace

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

std::vector<Bonus> getNotZeroFromString(std::string_view list, Attribute first) {
    // Without this the gap before the comma would take place 0, and the first real value would no
    // longer stand for `first`.
    if (list.starts_with(',')) list.remove_prefix(1);
    return bonusesOf(getNotZeroFromString(list), first);
}

EnhancementSlot enhancementSlot(int itemId, const Enhancement& enhancement, Attribute first) {
    if (itemId == 0) return {};
    // `changed` holds places in `values`; a negative one must not be used as an index.
    const auto at = [&](int place) {
        return place < 0 ? NumberAt{} : NumberAt{enhancement.values[place], place};
    };
    return {itemId, bonusesOf({at(enhancement.changed[0]), at(enhancement.changed[1])}, first)};
}

std::string proficiencyText(std::initializer_list<int> proficiencyIds, int level, TextSource text) {
    std::string line;
    for (const int id : proficiencyIds) {
        if (id < 1) continue;
        // Tests the line and not the loop's position, so that the opening words come before the
        // first id that counts: {0, 5} begins with them too.
        line += line.empty() ? text("TIP_PALACE_LICENSE_REQUIRE") : " | ";
        line += tables().m_proficiency[id].name + " " + ui::LvFormat(level);
    }
    return line;
}

bool lacksProficiency(std::optional<int> value, int requiredLevel) {
    // The stored value is turned into a level before it is compared, and just reaching the
    // required level is enough.
    return value && ShipData::GetProficiencyLevel(*value) < requiredLevel;
}

std::string weightText(double hundredths) {
    return ui::numSegment(ui::withDecimals(hundredths / 100, 2));
}
