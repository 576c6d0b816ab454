/*
 * Checks a page of HTML, then lays it out and draws it. canShow() parses it with Gumbo in a
 * limited amount of memory and measures the tree; the constructor does not repeat this, so callers
 * ask first. Layout hands the text to litehtml, which calls back for elements, fonts and text
 * widths, and later to draw on a canvas that travels through it as a number. The library counts y
 * downwards and the canvas upwards, so positions are flipped on the way in and out.
 */
#include "engine/device/html_page.h"

#include <gumbo.h>
#include <litehtml/litehtml.h>

#include <algorithm>
#include <cmath>
#include <csetjmp>
#include <memory>
#include <memory_resource>
#include <span>
#include <string_view>
#include <vector>

#include "engine/files/limits.h"
#include "engine/graphics/canvas.h"
#include "engine/text/font.h"
#include "engine/text/layout.h"
// These need litehtml.h before them.
#include "litehtml/el_anchor.h"
#include "litehtml/el_break.h"
#include "litehtml/el_table.h"

namespace {

constexpr int DEFAULT_SIZE = 22;
constexpr const char* REGULAR_FONT = "/usr/share/fonts/truetype/ebgaramond/EBGaramond12-Regular.ttf";
constexpr const char* ITALIC_FONT = "/usr/share/fonts/truetype/ebgaramond/EBGaramond12-Italic.ttf";

// What each tag looks like, unless the page says otherwise.
constexpr const char* STYLES = R"(
    html, body, div, p, h1, h2, h3, h4, h5, h6, ul, ol, dl, dt, dd, blockquote, pre, hr, form, address,
    article, section, header, footer, main, nav, center { display: block }
    head, title, style, script, meta, link, noscript, template, iframe, object, video, audio, img, svg,
    input, select, textarea, button { display: none }
    body { margin: 20px 32px; color: #33241A }
    h1, h2, h3, h4, h5, h6 { font-weight: bold; color: #6B2A1C }
    h1 { font-size: 34px; margin: 4px 0 14px 0 }
    h2 { font-size: 27px; margin: 22px 0 8px 0 }
    h3, h4, h5, h6 { font-size: 23px; margin: 16px 0 6px 0 }
    p, ul, ol, dl, blockquote, pre, table { margin: 0 0 12px 0 }
    ul, ol { padding-left: 32px }
    li { display: list-item; margin: 0 0 4px 0 }
    ul { list-style-type: disc }
    ol { list-style-type: decimal }
    dd, blockquote { margin-left: 32px }
    b, strong, th { font-weight: bold }
    i, em, cite, address { font-style: italic }
    u { text-decoration: underline }
    a { color: #1F4E79; text-decoration: underline }
    small { font-size: 18px }
    center { text-align: center }
    hr { border-top: 1px solid #B8934E; margin: 14px 0 }
    table { display: table }
    tr { display: table-row }
    thead { display: table-header-group }
    tbody { display: table-row-group }
    tfoot { display: table-footer-group }
    td, th { display: table-cell; padding: 2px 16px 2px 0; text-align: left; vertical-align: top }
    caption { display: table-caption }

    /* The library takes thrice as long for each table within another. */
    table table, table table thead, table table tbody, table table tfoot, table table tr, table table th,
    table table td { display: block }
)";

Colour colourOf(const litehtml::web_color& colour) {
    return {colour.red, colour.green, colour.blue, colour.alpha};
}

// A page has the game's look, not its own: styles that show anything as a table crash the library or take it
// minutes. So does a cell that says it spans thousands of columns or rows, for each of which it makes room.
template <class Element>
class Plain final : public Element {
public:
    using Element::Element;

    // A "style" is dropped, and a span passes with one digit from 1 to 9: "3" is kept, while "0",
    // "12" and "1000" leave the cell at one column or row. Other attributes go through, among them
    // the address of a link.
    void set_attr(const char* name, const char* value) override {
        const std::string_view attribute = name, text = value;
        const bool isSpan = attribute == "colspan" || attribute == "rowspan";
        const bool isOneDigit = text.size() == 1 && text >= "1" && text <= "9";
        if (attribute != "style" && (!isSpan || isOneDigit)) Element::set_attr(name, value);
    }
};

// Where the parser keeps a page. It copies each open tag with all its attributes into every paragraph that
// follows, so that a short page can ask for any amount, and knows no other way to stop.
struct Room {
    // Gives its memory back all at once when the Room dies, which is why keep() has nothing to do.
    std::pmr::monotonic_buffer_resource memory;
    size_t left = 16 * limits::WEB_PAGE.bytes;  // even a dense page takes no more than 11 times its own size
    std::jmp_buf whenFull;

    static void* take(void* place, size_t bytes) {
        Room& room = *static_cast<Room*>(place);
        // Compared before it is subtracted, as the unsigned `left` would wrap round to a huge
        // amount. The jump leaves Gumbo's C code at once and ends in canShow(), whose call must
        // still be running.
        if (bytes > room.left) std::longjmp(room.whenFull, 1);
        room.left -= bytes;
        return room.memory.allocate(bytes);
    }

    static void keep(void*, void*) {}
};

// Takes the elements of a tree from those that are left.
bool isWithin(int levels, int& elements, const GumboNode& node) {
    if (node.type != GUMBO_NODE_ELEMENT) return true;
    const GumboVector& children = node.v.element.children;
    // An element uses up one level and one of `elements`, which all branches share. With 30
    // levels, the thirtieth nested element still passes and an element inside it fails. The first
    // failure ends the walk, so the recursion stays shallow however deep the page is.
    return levels > 0 && --elements >= 0 &&
           std::ranges::all_of(std::span(children.data, children.length), [&](const void* child) {
               return isWithin(levels - 1, elements, *static_cast<const GumboNode*>(child));
           });
}

}  // namespace

// The library counts from the page's upper left corner, downwards.
class HtmlPage::Layout final : public litehtml::document_container {
public:
    Layout(const std::string& html, float width) : width(int(width)) {
        // The style sheet must be filled before the document is made from it. Making and rendering
        // the document already call back into this object for elements, fonts and widths.
        styles.load_master_stylesheet(STYLES);
        document = litehtml::document::createFromUTF8(html.c_str(), this, &styles);
        document->render(this->width);
    }

    float height() const { return float(document->height()); }

    void draw(Canvas& canvas) {
        const Rect seen = canvas.visibleArea();
        // The view's top edge becomes the clip's y: on a page 1000 high, a view from 600 to 800
        // gives y 200. The added 1 makes up for the fraction that int() cuts off.
        const litehtml::position clip(
            int(seen.x), int(height() - seen.top()), int(seen.width) + 1, int(seen.height) + 1);
        document->draw(reinterpret_cast<litehtml::uint_ptr>(&canvas), 0, 0, &clip);
    }

    std::string linkAt(Point point) {
        const int x = int(point.x), y = int(height() - point.y);
        litehtml::position::vector changed;
        // Emptied first, so that a touch beside the links does not return the last one. The
        // library finds the element under the point in the first call and reports a click after
        // press and release, so the three calls keep this order.
        touchedLink.clear();
        document->on_mouse_over(x, y, x, y, changed);
        document->on_lbutton_down(x, y, x, y, changed);
        document->on_lbutton_up(x, y, x, y, changed);
        return touchedLink;
    }

private:
    struct Style {
        std::string file;
        float size;
        bool isUnderlined;
    };

    const int width;
    std::vector<Style> fonts;  // their handles count from 1
    litehtml::context styles;
    // Declared after `fonts` and `styles`, so that it is destroyed before them.
    litehtml::document::ptr document;
    std::string touchedLink;

    Rect boxOf(const litehtml::position& place) const {
        // A box at y 200 and 50 high has its lower edge at 250; on a page of 1000 its corner is
        // therefore at 750 here.
        return {float(place.x), height() - float(place.bottom()), float(place.width), float(place.height)};
    }

    static Canvas& canvasOf(litehtml::uint_ptr handle) { return *reinterpret_cast<Canvas*>(handle); }

    const Style& styleOf(litehtml::uint_ptr font) const { return fonts[font - 1]; }

    std::shared_ptr<const TextLayout> layOutText(const char* text, litehtml::uint_ptr font) const {
        const Style& style = styleOf(font);
        // Escaped, so that a "<" in the page's text is shown and not read as the layout's own
        // markup. Measuring and drawing both come through here, and so agree.
        return layOut("<html>" + markup::escape(text) + "</html>", style.file, style.size, 0);
    }

    litehtml::uint_ptr create_font(const char*, int size, int weight, litehtml::font_style slope,
        unsigned decoration, litehtml::font_metrics* metrics) override {
        constexpr int BOLD = 600;
        constexpr float LINE = 1.25f, ASCENT = 0.8f;
        const bool isItalic = slope == litehtml::fontStyleItalic;
        // Size 22 gives 27.5, rounded to 28; the ascent is then 22 and the descent the remaining
        // 6, so that the two add up to the height.
        const float height = std::round(float(size) * LINE);
        fonts.push_back({weight >= BOLD ? SERIF_FONT
                         : isItalic     ? ITALIC_FONT
                                        : REGULAR_FONT,
            height, (decoration & litehtml::font_decoration_underline) != 0});
        metrics->height = int(height);
        metrics->ascent = int(height * ASCENT);
        metrics->descent = metrics->height - metrics->ascent;
        metrics->x_height = size / 2;
        return fonts.size();
    }

    int text_width(const char* text, litehtml::uint_ptr font) override {
        // Rounded up, since the library counts in whole pixels: a width of 10.2 takes 11, or the
        // last letter would stick out of its box.
        return int(std::ceil(layOutText(text, font)->size.width));
    }

    void draw_text(litehtml::uint_ptr canvas, const char* text, litehtml::uint_ptr font,
        litehtml::web_color colour, const litehtml::position& place) override {
        const Rect box = boxOf(place);
        paint(canvasOf(canvas), *layOutText(text, font), box, {.colour = colourOf(colour)});
        if (styleOf(font).isUnderlined)
            canvasOf(canvas).fill({box.x, box.y + 2, box.width, 1}, colourOf(colour));
    }

    void draw_list_marker(litehtml::uint_ptr canvas, const litehtml::list_marker& marker) override {
        const Rect box = boxOf(marker.pos);
        // Disc, circle and square stand no higher than this in the library's enum and are drawn as
        // a dot. What follows them, letters and Roman numerals too, is drawn as a plain number,
        // such as "3.".
        const bool isNumber = marker.marker_type > litehtml::list_style_type_square;
        const auto text =
            layOutText(isNumber ? (std::to_string(marker.index) + ".").c_str() : "•", marker.font);
        paint(canvasOf(canvas), *text, box,
            {.colour = colourOf(marker.color),
                .align = Align::right,
                .verticalAlign = VerticalAlign::centre});
    }

    void draw_background(litehtml::uint_ptr canvas, const litehtml::background_paint& ground) override {
        if (ground.color.alpha > 0) canvasOf(canvas).fill(boxOf(ground.clip_box), colourOf(ground.color));
    }

    void draw_borders(litehtml::uint_ptr canvas, const litehtml::borders& borders,
        const litehtml::position& place, bool) override {
        const Rect box = boxOf(place);
        const auto draw = [&](const litehtml::border& border, const Rect& line) {
            if (border.width > 0 && border.style > litehtml::border_style_hidden)
                canvasOf(canvas).fill(line, colourOf(border.color));
        };
        const float top = float(borders.top.width), right = float(borders.right.width);
        draw(borders.top, {box.x, box.top() - top, box.width, top});
        draw(borders.bottom, {box.x, box.y, box.width, float(borders.bottom.width)});
        draw(borders.left, {box.x, box.y, float(borders.left.width), box.height});
        draw(borders.right, {box.right() - right, box.y, right, box.height});
    }

    litehtml::element::ptr create_element(
        const char* tag, const litehtml::string_map&, const litehtml::document::ptr& page) override {
        // The library makes its own element where it gets none from here, so each tag must get a
        // Plain one. This also keeps out its classes for pictures and style sheets: such a tag
        // becomes an html_tag, which STYLES hides.
        const std::string_view name = tag;
        if (name == "table") return std::make_shared<Plain<litehtml::el_table>>(page);
        if (name == "a") return std::make_shared<Plain<litehtml::el_anchor>>(page);
        if (name == "br") return std::make_shared<Plain<litehtml::el_break>>(page);
        return std::make_shared<Plain<litehtml::html_tag>>(page);
    }

    void on_anchor_click(const char* link, const litehtml::element::ptr&) override { touchedLink = link; }

    // Three points are four pixels, so 12 become 16. The product is taken in 64 bits, as a huge
    // size from the page would overflow an int.
    int pt_to_px(int points) const override { return int(int64_t(points) * 4 / 3); }

    int get_default_font_size() const override { return DEFAULT_SIZE; }

    const char* get_default_font_name() const override { return "serif"; }

    void get_client_rect(litehtml::position& client) const override { client = {0, 0, width, width}; }

    void get_media_features(litehtml::media_features& media) const override {
        media.type = litehtml::media_type_screen;
        media.width = media.device_width = media.height = media.device_height = width;
        media.color = 8;
    }

    // What the view leaves out.
    void delete_font(litehtml::uint_ptr) override {}

    void load_image(const char*, const char*, bool) override {}

    void get_image_size(const char*, const char*, litehtml::size& size) override { size = {}; }

    void set_caption(const char*) override {}

    void set_base_url(const char*) override {}

    void link(const litehtml::document::ptr&, const litehtml::element::ptr&) override {}

    void set_cursor(const char*) override {}

    void transform_text(std::string&, litehtml::text_transform) override {}

    void import_css(std::string&, const std::string&, std::string&) override {}

    void set_clip(const litehtml::position&, const litehtml::border_radiuses&, bool, bool) override {}

    void del_clip() override {}

    void get_language(std::string&, std::string&) const override {}
};

HtmlPage::HtmlPage(const std::string& html, float width) : layout(std::make_shared<Layout>(html, width)) {}

float HtmlPage::height() const {
    return layout->height();
}

void HtmlPage::draw(Canvas& canvas) const {
    layout->draw(canvas);
}

std::string HtmlPage::linkAt(Point point) const {
    return layout->linkAt(point);
}

// The library takes long where a page is deep.
bool HtmlPage::canShow(const std::string& html) {
    constexpr int MOST_LEVELS = 30;
    int elements = limits::WEB_PAGE.elements, tags = 0;
    // Counts each "<" that no "/" follows: "<p>a</p><br>" gives 2. Stray ones count too, but this
    // costs far less than parsing. After a "<" at the very end, the index equals the size, where a
    // std::string has its null character.
    for (size_t at = 0; (at = html.find('<', at)) != html.npos;) tags += html[++at] != '/';
    if (html.empty() || html.size() > limits::WEB_PAGE.bytes || tags > elements) return false;

    Room room;
    GumboOptions options = kGumboDefaultOptions;
    options.allocator = Room::take;
    options.deallocator = Room::keep;
    options.userdata = &room;
    // Zero on the first pass. When take() runs out of room, it jumps back to here with 1 and the
    // page is refused.
    if (setjmp(room.whenFull) != 0) return false;
    const GumboOutput* page = gumbo_parse_with_options(&options, html.data(), html.size());
    // Counted again in the tree, as the parser adds elements that the text may lack, such as html
    // and body. The tree lies in `room` and goes with it.
    return isWithin(MOST_LEVELS, elements, *page->root);
}
