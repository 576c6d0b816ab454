// A web page in a box. Here it shows its address, reports that it is done, and opens the browser when tapped.
#pragma once
#include <string>

#include "engine/ui/widget.h"

class WebView : public Widget {
public:
    using Report = std::function<void(const std::string& address)>;

    WebView();

    void load(const std::string& address);  // https only: any other fails. Reports come in the next frame
    const std::string& address() const;
    void setFitPage(bool fit);

    void onLoad(std::function<bool(const std::string& address)> mayLoad);
    void onDone(Report handler);
    void onFail(Report handler);

    void handleTouch(TouchPhase phase, const Touch& touch) override;
    void draw(Canvas& canvas) const override;

protected:
    RefPtr<Widget> copySelf() const override;

private:
    void finishLoading(const std::string& wanted);

    std::string pageAddress;
    std::function<bool(const std::string&)> allows;
    Callback<const std::string&> done, failed;
    bool isPageFitted = false;
};
