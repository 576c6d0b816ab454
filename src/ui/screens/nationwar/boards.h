// Two boards that only inform: how merit is ranked, in the fort, and how a war is decided, at a landing.
// Each is a child of the screen that opens it, asks the server nothing, and goes with its close button.
#pragma once
#include "ui/common/cities/city_panel.h"

class WarBoard : public CityPanel {
public:
    void onEnter() override;

protected:
    using CityPanel::CityPanel;

private:
    static const ButtonTable<WarBoard> buttons;
};

class UINationWarRanking : public WarBoard {
public:
    static RefPtr<UINationWarRanking> createCountryWarRanking();

    UINationWarRanking();
};

class UINationWarStatus : public WarBoard {
public:
    static RefPtr<UINationWarStatus> createCountryWarStatus();

    UINationWarStatus();
};
