#include "engine/device/webview.h"

#include "engine/device/device.h"
#include "engine/text/lettering.h"
#include "engine/ui/theme.h"

WebView::WebView() {
    setTouchable(true);
}

const std::string& WebView::address() const {
    return pageAddress;
}

void WebView::setFitPage(bool fit) {
    isPageFitted = fit;
}

void WebView::onLoad(std::function<bool(const std::string&)> mayLoad) {
    allows = std::move(mayLoad);
}

void WebView::onDone(Report handler) {
    done.set(std::move(handler));
}

void WebView::onFail(Report handler) {
    failed.set(std::move(handler));
}

RefPtr<Widget> WebView::copySelf() const {
    return new WebView(*this);
}

void WebView::load(const std::string& address) {
    after("load", 0, [this, address] { finishLoading(address); });
}

void WebView::finishLoading(const std::string& wanted) {
    if (!wanted.starts_with("https://")) return failed(wanted);
    if (const auto ask = allows; ask && !ask(wanted)) return;
    pageAddress = wanted;
    done(wanted);
}

void WebView::handleTouch(TouchPhase phase, const Touch& touch) {
    if (phase == TouchPhase::ended && !pageAddress.empty()) device::openAddress(pageAddress);
    Widget::handleTouch(phase, touch);
}

void WebView::draw(Canvas& canvas) const {
    constexpr float MARGIN = 16;
    theme::drawWell(canvas, box(), theme::DEEP, theme::STEEL);
    const Rect area = theme::inset(box(), MARGIN);
    Lettering link;
    link.setColour(theme::GOLD);
    link.setAlign(Align::centre);
    link.setVerticalAlign(VerticalAlign::centre);
    link.setWrapWidth(area.width);
    link.setString(pageAddress);
    link.drawText(canvas, area);
}
