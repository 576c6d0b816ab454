/*
 * Parses XML with tinyxml2 and rebuilds the first element inside plist as a json tree. Size and
 * tags are checked before the parser runs; then convert() walks down the elements and calls itself
 * for what arrays and dicts hold. Nodes and texts are allocated from the resulting document, so
 * the tree outlives the XML it was read from.
 */
#include "engine/files/property_list.h"

#include <tinyxml2.h>

#include <algorithm>

#include "engine/files/limits.h"

namespace {

using Element = tinyxml2::XMLElement;

json::Value textOf(const Element& element, json::Document& document) {
    return {element.GetText() ? element.GetText() : "", document.GetAllocator()};
}

json::Value convert(const Element& element, json::Document& document) {
    const std::string_view kind = element.Name();
    // Text that is no number gives 0.
    if (kind == "integer") return json::Value(element.Int64Text());
    if (kind == "real") return json::Value(element.DoubleText());
    if (kind == "true" || kind == "false") return json::Value(kind == "true");
    if (kind != "array" && kind != "dict") return textOf(element, document);

    json::Value made(kind == "array" ? rapidjson::kArrayType : rapidjson::kObjectType);
    // A dict lists keys and values as siblings, so each child looks back. With key a and integer
    // 5, the key has nothing before it and is passed over, while the integer finds its key and
    // becomes a: 5. A value with no key before it is left out.
    for (const Element* child = element.FirstChildElement(); child; child = child->NextSiblingElement()) {
        const Element* key = child->PreviousSiblingElement();
        if (made.IsArray()) {
            made.PushBack(convert(*child, document), document.GetAllocator());
        } else if (key && std::string_view(key->Name()) == "key") {
            made.AddMember(textOf(*key, document), convert(*child, document), document.GetAllocator());
        }
    }
    return made;
}

}  // namespace

json::Document parsePropertyList(std::string_view text) {
    json::Document document;
    tinyxml2::XMLDocument xml;
    // Opening and closing tags both count, so one key with its integer takes 4 of the 500,000.
    const size_t tags = std::ranges::count(text, '<');
    if (text.size() > limits::FILE.bytes || tags > limits::FILE.elements) return document;
    if (xml.Parse(text.data(), text.size()) != tinyxml2::XML_SUCCESS) return document;
    const Element* list = xml.FirstChildElement("plist");
    if (list && list->FirstChildElement()) {
        // Only the value is assigned; the document keeps the allocator that holds the tree.
        static_cast<json::Value&>(document) = convert(*list->FirstChildElement(), document);
    }
    return document;
}
