// How the models' source files turn the repeated fields of a reply into values of their own.
#pragma once
#include <vector>

#include "core/things.h"
#include "wire/shared.h"

// One value for each record, in their order.
template <class Record, class Convert>
auto collect(Record** records, size_t count, Convert convert) {
    std::vector<decltype(convert(**records))> values;
    values.reserve(count);
    for (const Record& record : wire::list(records, count)) values.push_back(convert(record));
    return values;
}

inline std::vector<int> collect(const int32_t* numbers, size_t count) {
    return {numbers, numbers + count};
}

inline std::vector<ThingAmount> collect(wire::ItemInfo** items, size_t count) {
    return collect(items, count, [](const wire::ItemInfo& item) {
        return ThingAmount{ThingKind(item.item_type), item.item_id, item.item_amount};
    });
}
