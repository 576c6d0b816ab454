/*
 * Lays a web view over the named frame, as large as the frame and centred in it, and loads a page
 * of the deployment's host; without the frame nothing happens.
 */
#include "ui/framework/web_page.h"

#include "core/deployment.h"
#include "engine/device/webview.h"
#include "ui/framework/widgets.h"

void ui::showWebPage(Widget* view, std::string_view frame, std::string_view page) {
    constexpr int PAGE_TAG = 100;
    Widget* holder = find(view, frame);
    if (!holder) return;
    const auto web = make<WebView>();
    web->setName("webview");
    web->setAnchor({0.5f, 0.5f});
    web->setSize(holder->size());
    web->setPosition(holder->size().centre());
    web->load(deployment::webAddress(deployment::WEB_HOST, page));
    holder->add(web, 0, PAGE_TAG);
}
