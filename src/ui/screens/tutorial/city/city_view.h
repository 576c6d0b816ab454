// The city as a newcomer sees it: the real one's view without its events and offers, and with the tutorial's
// purse in the header.
#pragma once

class UIBasicLayer;
class Widget;

class GuidedCityView {
public:
    explicit GuidedCityView(UIBasicLayer& city) : screen(city) {}

    void open();
    void updateUserInfo();
    void showMark(bool shown);  // on the quest book's button
    bool hasCityHall() const;
    void chatFadeOut();

private:
    UIBasicLayer& screen;

    Widget* root() const;
    void showBackGround();
    void InitButtonUnlockStatus();
};
