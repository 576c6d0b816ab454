// Out of reach: links are those of links.h. Makes a whole label the link that its mark-up holds: <a
// href="item:2001:2">. A tap on an item's link is logged and no more. The link ends with its label.
#pragma once
#include <string>

class Text;

namespace HtmlHref {

// The first link is shown underlined. What is not XML leaves the label as it is.
void SetTextByHtmlHrefString(Text* label, const std::string& markup);

}  // namespace HtmlHref
