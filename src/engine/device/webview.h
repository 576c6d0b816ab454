// A web page in a box: simple HTML (html_page.h) that scrolls, and whose links open in its place.
#pragma once
#include <string>

#include "engine/ui/widget.h"

class WebView : public Widget {
public:
    WebView();

    // Only what comes over HTTPS or from this machine: any other address fails.
    void load(const std::string& address);
    void follow(const std::string& link);  // as if the player had touched it
    const std::string& address() const;    // of the page that is shown or on its way

    void draw(Canvas& canvas) const override;

protected:
    RefPtr<Widget> copySelf() const override;

private:
    void fetch(const std::string& wanted);
    void show(const std::string& html);

    std::string pageAddress;
};
