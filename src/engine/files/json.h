// Reading json from outside: what is missing, null or of another type gives the fallback.
#pragma once
#include <rapidjson/document.h>

#include <cstdint>
#include <span>
#include <string>
#include <string_view>

namespace json {

using Value = rapidjson::Value;
using Document = rapidjson::Document;

Document parse(std::string_view text);  // IsNull() when it is no json

const Value& member(const Value& object, std::string_view name);  // IsNull() when there is none
int getInt(const Value& object, std::string_view name, int fallback = 0);
int64_t getInt64(const Value& object, std::string_view name, int64_t fallback = 0);
double getReal(const Value& object, std::string_view name, double fallback = 0);
std::string getText(const Value& object, std::string_view name, std::string_view fallback = "");
std::span<const Value> getArray(const Value& object, std::string_view name);
std::span<const Value> elements(const Value& array);

std::string write(const Value& value);  // members in their order, no blanks

}  // namespace json
