// Reading the json files that stand in for sheets, figures and models.
#pragma once
#include <iterator>
#include <sstream>

#include "engine/files/files.h"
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

inline std::vector<std::string> wordsOf(const std::string& text) {
    std::istringstream words(text);
    return {std::istream_iterator<std::string>(words), {}};
}

// A picture that `file` names lies in its folder, or else along the search paths.
inline std::string besideOrAsNamed(const std::string& file, const std::string& picture) {
    const std::string beside = file.substr(0, file.rfind('/') + 1) + picture;
    return files().exists(beside) ? beside : picture;
}
