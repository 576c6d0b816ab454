// The poster of a nation war in which the city takes part: who fights, for what, and when. It leads to the
// fort.
#pragma once
#include <functional>

#include "ui/common/city_panel.h"

class WarPoster : public CityPanel {
public:
    explicit WarPoster(std::function<void()> warIsOver);  // is called in place of showing a poster
    bool init() override;

private:
    static const ButtonTable<WarPoster> buttons;
    static const ReplyTable<WarPoster> replies;

    std::function<void()> warIsOver;

    void openCountryWarPoster(const wire::GetCityPrepareStatusResult& war);
    void refused(int code);
    void endWithoutWar();
};
