// A city that the hero sees for the first time: its card, the server's reward, and the notices of new levels.
// The sea is held from the sighting to the last of them.
#pragma once
#include <vector>

#include "ui/screens/sailing/hud/hud_part.h"

namespace wire {
struct AddDiscoveredCityResult;
}

class Discovery : public HudPart {
public:
    explicit Discovery(UISailHUD& hud);
    ~Discovery();

    void findNewCity(int cityId, Point onScreen);  // its picture flies in from there

private:
    static const ButtonTable<Discovery> buttons;
    static const ReplyTable<Discovery> replies;

    int m_foundCityId = 0;
    std::vector<int> refusedCities;  // the next voyage can find them again

    void confirm();
    void refused();
    void rewarded(const wire::AddDiscoveredCityResult& reward);
    void findCityResult(const wire::AddDiscoveredCityResult& reward);
    void showNotices(const Hold& hold, bool hasNewLevel, bool hasNewFame);
};
