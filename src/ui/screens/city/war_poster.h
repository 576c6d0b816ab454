// The poster of a nation war in which the city takes part: who fights, for what, and when. It leads to the
// fort.
#pragma once
#include "ui/common/cities/city_panel.h"

namespace wire {
struct GetCityPrepareStatusResult;
}

class WarPoster : public CityPanel {
public:
    explicit WarPoster(const wire::GetCityPrepareStatusResult& war);
    void onEnter() override;

private:
    static const ButtonTable<WarPoster> buttons;

    const wire::Owned<wire::GetCityPrepareStatusResult> status;

    void enterFort();
    void openCountryWarPoster(const wire::GetCityPrepareStatusResult& war);
};
