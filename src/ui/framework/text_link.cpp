/*
 * Shows markup in a label and makes the label react to the first link whose target contains a
 * colon. The whole label takes the touch, not just the linked words. Markup without a root element
 * leaves the label unchanged.
 */
#include "ui/framework/text_link.h"

#include <tinyxml2.h>

#include <cstring>

#include "core/util/strings.h"
#include "engine/core/log.h"
#include "engine/ui/controls.h"

namespace {

using tinyxml2::XMLElement;

// Depth first, among the element and those that follow it.
XMLElement* firstLink(XMLElement* element) {
    for (; element; element = element->NextSiblingElement()) {
        // Children are searched before the element itself, so of nested links the innermost wins.
        if (XMLElement* inner = firstLink(element->FirstChildElement())) return inner;
        const char* target = element->Attribute("href");
        if (std::string_view(element->Name()) == "a" && target && std::strchr(target, ':')) return element;
    }
    return nullptr;
}

void OnClickText(const std::string& target) {
    if (!target.starts_with("item:")) return;
    std::vector<std::string> pieces = StrUtils::SplitString(target, ':');
    // Makes sure that both numbers can be read: "item:12" gives two pieces, and the third is then
    // empty.
    pieces.resize(3);
    logLine("itemId:%d, itemType:%d", StrUtils::toInt(pieces[1]), StrUtils::toInt(pieces[2]));
}

void underlineInstead(XMLElement& link) {
    XMLElement* underlined = link.GetDocument()->NewElement("u");
    if (link.GetText()) underlined->SetText(link.GetText());
    // The new element needs the link as its anchor, so the link is deleted last.
    link.Parent()->InsertAfterChild(&link, underlined);
    link.Parent()->DeleteChild(&link);
}

}  // namespace

void HtmlHref::SetTextByHtmlHrefString(Text* label, const std::string& markup) {
    tinyxml2::XMLDocument document;
    document.Parse(markup.c_str());
    XMLElement* root = document.FirstChildElement();
    if (!label || !root) return;
    if (XMLElement* link = firstLink(root)) {
        label->setTouchable(true);
        // The target is copied, since the document that owns the attribute ends with this call.
        label->onTouch([target = std::string(link->Attribute("href"))](Widget&, TouchPhase phase) {
            if (phase == TouchPhase::ended) OnClickText(target);
        });
        // A root that is itself the link stays, because it is printed below and must not be
        // deleted.
        if (link != root) underlineInstead(*link);
    }
    tinyxml2::XMLPrinter printer(nullptr, true);  // indents and line ends would show in the label
    root->Accept(&printer);
    label->setString(printer.CStr());
}
