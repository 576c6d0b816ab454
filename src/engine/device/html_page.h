// A simple page of HTML, laid out for a width: texts, headings, lists, tables and links, in ink on parchment.
// It comes from outside, so nothing in it runs, and its pictures and styles are left out.
#pragma once
#include <memory>
#include <string>

#include "engine/core/geometry.h"

class Canvas;

class HtmlPage {
public:
    HtmlPage(const std::string& html, float width);

    float height() const;
    void draw(Canvas& canvas) const;        // its lower left corner is (0, 0)
    std::string linkAt(Point point) const;  // as it is written in the page; "" beside the links

    static bool canShow(const std::string& html);  // false for one that is empty, too long or too deep

private:
    class Layout;
    std::shared_ptr<Layout> layout;
};
