// A flat map of whole numbers, stored as a property list.
#include <tinyxml2.h>

#include "engine/files/files.h"
#include "engine/files/property_list.h"

// An empty dict gives an empty map, so callers can tell it from a missing or broken file, whose
// text parses to no object.
std::optional<std::map<std::string, int32_t>> Files::readIntegers(const std::string& name) const {
    const json::Document list = parsePropertyList(readText(name));
    if (!list.IsObject()) return std::nullopt;
    std::map<std::string, int32_t> values;
    // A value that is no int32, such as a text or 3000000000, becomes 0 and its key stays. Of a
    // key that comes twice the first counts, since emplace does not overwrite.
    for (const auto& [key, value] : list.GetObject())
        values.emplace(key.GetString(), value.IsInt() ? value.GetInt() : 0);
    return values;
}

bool Files::writeIntegers(const std::string& path, const std::map<std::string, int32_t>& values) const {
    tinyxml2::XMLPrinter xml;
    // The type of the content stays open so that PushText picks its overload for text, which gets
    // escaped, or for int.
    const auto writeElement = [&xml](const char* name, auto content) {
        xml.OpenElement(name);
        xml.PushText(content);
        xml.CloseElement();
    };
    xml.PushDeclaration(R"(xml version="1.0" encoding="UTF-8")");
    xml.OpenElement("plist");
    xml.PushAttribute("version", "1.0");
    xml.OpenElement("dict");
    for (const auto& [key, value] : values) {
        writeElement("key", key.c_str());
        writeElement("integer", value);
    }
    xml.CloseElement();
    xml.CloseElement();
    return replace(path, xml.CStr());
}
