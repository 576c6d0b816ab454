/*
 * Turns text into a rapidjson tree and reads it without asserting on a wrong shape. The typed
 * getters go through member(), which gives a shared null for what is not there, and test the type
 * before they convert. References and spans taken from a tree point into it, so they must not be
 * held longer than the tree.
 */
#include "engine/files/json.h"

#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

#include "engine/files/limits.h"

namespace json {

Document parse(std::string_view text) {
    constexpr std::string_view BYTE_ORDER_MARK = "\xEF\xBB\xBF";
    if (text.starts_with(BYTE_ORDER_MARK)) text.remove_prefix(BYTE_ORDER_MARK.size());
    Document document;
    // The allowance is copied for this call, so each text has the whole of it. An empty or too
    // large text leaves the document null.
    if (Limit limit = limits::FILE; text.empty() || !limit.take(text)) return document;
    // Without recursion: the depth is the sender's choice.
    document.Parse<rapidjson::kParseIterativeFlag>(text.data(), text.size());
    if (document.HasParseError()) document.SetNull();
    return document;
}

// Looks at the entries one by one, so the first of two equal names wins and the cost grows with
// the object.
const Value& member(const Value& object, std::string_view name) {
    static const Value missing;
    if (!object.IsObject()) return missing;
    for (const auto& entry : object.GetObject())
        if (std::string_view(entry.name.GetString(), entry.name.GetStringLength()) == name)
            return entry.value;
    return missing;
}

// The number must fit as it stands: 3.0 and 3000000000 are no int and give the fallback.
int getInt(const Value& object, std::string_view name, int fallback) {
    const Value& value = member(object, name);
    return value.IsInt() ? value.GetInt() : fallback;
}

int64_t getInt64(const Value& object, std::string_view name, int64_t fallback) {
    const Value& value = member(object, name);
    return value.IsInt64() ? value.GetInt64() : fallback;
}

// Whole numbers count too, so 3 reads as 3.0.
double getReal(const Value& object, std::string_view name, double fallback) {
    const Value& value = member(object, name);
    return value.IsNumber() ? value.GetDouble() : fallback;
}

std::string getText(const Value& object, std::string_view name, std::string_view fallback) {
    const Value& value = member(object, name);
    return value.IsString() ? std::string(value.GetString(), value.GetStringLength()) : std::string(fallback);
}

std::span<const Value> getArray(const Value& object, std::string_view name) {
    return elements(member(object, name));
}

std::span<const Value> elements(const Value& array) {
    if (!array.IsArray()) return {};
    return {array.Begin(), array.Size()};
}

std::string write(const Value& value) {
    rapidjson::StringBuffer buffer;
    rapidjson::Writer<rapidjson::StringBuffer> writer(buffer);
    value.Accept(writer);
    return {buffer.GetString(), buffer.GetSize()};
}

}  // namespace json
