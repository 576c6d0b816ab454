/*
 * Fetches a page and shows it as a Sheet inside a ScrollArea. load() hands over to fetch() by a
 * timer, fetch() asks over HTTP, and show() replaces the widgets with the page or with
 * FAILURE_PAGE. A touch on a link goes from the Sheet to follow() and so back to load().
 */
#include "engine/device/webview.h"

#include "engine/device/html_page.h"
#include "engine/http/address.h"
#include "engine/http/http.h"
#include "engine/ui/scroll.h"
#include "engine/ui/theme.h"

namespace {

constexpr const char* FAILURE_PAGE =
    "<h2>This page cannot be reached.</h2><p>Is the device online? <a href='#'>Try again</a></p>";

// The whole page, which scrolls in the view.
class Sheet : public Widget {
public:
    Sheet(WebView& view, const std::string& html, float width) : view(&view), page(html, width) {
        setTouchable(true);
        setSize({width, page.height()});
    }

    void draw(Canvas& canvas) const override { page.draw(canvas); }

    void handleTouch(TouchPhase phase, const Touch& touch) override {
        Widget::handleTouch(phase, touch);
        const std::string link = phase == TouchPhase::ended ? page.linkAt(fromWorld(touch.point)) : "";
        // The view is held weakly, since it holds the sheet through its children and a strong
        // pointer back would keep both alive.
        if (!link.empty() && view) view->follow(link);
    }

protected:
    RefPtr<Widget> copySelf() const override { return new Sheet(*this); }

private:
    WeakPtr<WebView> view;
    HtmlPage page;
};

}  // namespace

WebView::WebView() {
    setTouchable(true);
}

const std::string& WebView::address() const {
    return pageAddress;
}

RefPtr<Widget> WebView::copySelf() const {
    return new WebView(*this);
}

void WebView::load(const std::string& address) {
    // Not called directly: show() removes the Sheet whose touch may have led here, and an address
    // that is refused gets there without waiting for a reply.
    after("load", 0, [this, address] { fetch(address); });
}

// A page from elsewhere leads nowhere into this machine.
void WebView::follow(const std::string& link) {
    const std::string target = resolveLink(pageAddress, link);
    load(isLoopback(target) && !isLoopback(pageAddress) ? "" : target);
}

void WebView::fetch(const std::string& wanted) {
    if (!isSecure(wanted)) return show(FAILURE_PAGE);
    pageAddress = wanted;
    http().send(*this, {.address = wanted}, [this, wanted](const HttpResponse& response) {
        constexpr int OK = 200;
        // With one page still on its way when another is asked for, the first one's late answer is
        // dropped here.
        if (pageAddress != wanted) return;
        const bool canShow = response.code == OK && HtmlPage::canShow(response.body);
        show(canShow ? response.body : FAILURE_PAGE);
    });
}

void WebView::show(const std::string& html) {
    removeAll();
    const auto scroll = make<ScrollArea>();
    const auto sheet = make<Sheet>(*this, html, size().width);
    scroll->setDirection(Direction::vertical);
    scroll->setSize(size());
    scroll->setInnerSize(sheet->size());
    sheet->setAnchor({0, 1});
    // The page's top edge meets the top of the scrolled area, as the anchor is the upper left
    // corner.
    sheet->setPosition({0, scroll->innerSize().height});
    scroll->add(sheet);
    add(scroll);
}

void WebView::draw(Canvas& canvas) const {
    theme::drawWell(canvas, box(), theme::PARCHMENT, theme::BRASS);
}
