// Reading the json files that stand in for sheets, figures and models.
#pragma once
#include "engine/files/json.h"

// None when `name` is no object in `file`.
inline std::span<const json::Value::Member> entriesOf(const json::Value& file, std::string_view name) {
    const json::Value& object = json::member(file, name);
    if (!object.IsObject() || object.ObjectEmpty()) return {};
    return {&*object.MemberBegin(), object.MemberCount()};
}

// 0 when the array has no number there.
inline float numberAt(const json::Value& array, size_t index) {
    const auto numbers = json::elements(array);
    return index < numbers.size() && numbers[index].IsNumber() ? numbers[index].GetFloat() : 0;
}
