// The player in a quiet city: no events, no hints, nobody in the street, and the help guide seen.
#pragma once
#include "core/doors/loading.h"
#include "data/data_utils.h"
#include "data/models/hero.h"
#include "support/screen_test.h"
#include "ui/screens/city/main_city.h"
#include "wire/city.h"
#include "wire/mail.h"
#include "wire/rewards.h"

class CityTest : public ScreenTest {
protected:
    static constexpr int CAPITAL = 1, RAINY_CITY = 3, TOWN = 16, CLOSED_CITY = 7, SNOWY_CITY = 8,
                         VILLAGE = 12;
    static constexpr int LEVEL_3 = 1500;  // experience

    int cityId = CAPITAL;
    int64_t exp = LEVEL_3;
    WeakPtr<UIMain> city;  // ends when the player goes elsewhere

    CityTest() {
        answers<wire::CheckMailBoxResult>("{}");
        answers<wire::GetCityCurrentEventResult>("{}");
        answers<wire::GetOnlineRewardListResult>("{}");
        answers<wire::GetDailyRewardResult>("{}");
        DataUtils::SetBoolForKey("is_show_help_text_button_guide", true, Scope::player);
        hang(doors::placeExists, [](SCENE_TAG) { return true; });
        hang(doors::sceneLoading, [this](SCENE_TAG place, const auto&) {
            destination = place;
            return make<Node>();
        });
    }

    // These members are added to the city's data.
    void cityHas(const std::string& members) {
        owns({.coins = 1234567, .golds = 999, .exp = exp});
        answers<wire::GetCurrentCityDataResult>(
            R"({"data": {"heroName": "Anne", "gender": 1, "nation": 1, "coin": 1234567, "gold": 999, "exp": )" +
            std::to_string(exp) + R"(, "lastCity": {"cityId": )" + std::to_string(cityId) + "}}" +
            (members.empty() ? "" : ", " + members) + "}");
    }

    // Returns when the scene stands still.
    void arrive(const std::string& members = "") {
        if (city) city->remove();
        destination.reset();
        cityHas(members);
        city = &openAt<UIMain>(SCENE_TAG::city);
        wait(1.1);
    }

    void wait(double time) {
        seconds(time);
        settle();
    }

    std::optional<SCENE_TAG> destination;  // where the player went
};
