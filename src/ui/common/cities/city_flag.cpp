#include "ui/common/cities/city_flag.h"

#include <algorithm>
#include <span>

#include "data/legacy/thing_names.h"
#include "data/legacy/world_records.h"
#include "data/picture_paths.h"
#include "net/proto/wire.h"
#include "ui/framework/widgets.h"

namespace {

const char* flagPicture(const VisitedCity& city) {
    constexpr int SULTANATE = 8;  // its hostile cities have a flag of their own
    if (city.isHostile && getCityInfoByID(city.id).nation == SULTANATE) return "res/wharfRes/otttoman_s.png";
    return city.isHostile || city.isHunting ? "res/wharfRes/eu_enemy_s.png" : "res/wharfRes/city_1.png";
}

constexpr int FLAG_Z = 10, NATION_Z = 11, NAME_Z = 12;

bool coversAName(const Widget& page, Rect box) {
    return std::ranges::any_of(page.children(),
        [&](const Node* other) { return as<Text>(other) && other->bounds().intersects(box); });
}

}  // namespace

std::vector<VisitedCity> VisitedCity::allOf(const wire::GetVisitedCitiesResult& reply) {
    const std::span hunters(reply.wantedForceIds, reply.n_wantedForceIds);
    std::vector<VisitedCity> cities;
    for (const wire::CityDefine& city : wire::list(reply.city, reply.n_city))
        cities.push_back(
            {city.cityId, city.nation, city.friendValue<0, std::ranges::count(hunters, city.nation)> 0});
    return cities;
}

Widget& ui::addCityFlag(Widget& page, const VisitedCity& city, Point position) {
    const auto flag = make<Button>(flagPicture(city));
    flag->setName("button_city_flag_" + std::to_string(city.id));
    flag->setPosition(position);
    page.add(flag, FLAG_Z, city.id);

    const bool isUnsafe = city.isHostile || city.isHunting;
    const auto name = make<Text>(getCityInfoByID(city.id).name, "", 24);
    name->setName("label_city_" + std::to_string(city.id));
    name->setColour(isUnsafe ? Colour{255, 231, 231} : Colour{254, 255, 214});
    name->setOutline(isUnsafe ? Colour{150, 0, 0} : Colour{71, 33, 14}, 4);

    const auto nation = make<Image>(getCountryIconPath(city.nation));
    nation->setScale(0.4);
    nation->setAnchor({1, 0.5});

    const float half = name->size().width / 2, left = nation->bounds().width + half,
                right = page.size().width - half;
    const float x = left < right ? std::clamp(position.x, left, right) : position.x;
    const auto placeAt = [&](float height) {
        name->setPosition({x, std::max(position.y + height, name->size().height / 2)});
        nation->setPosition(name->position() - Point{half, 0});
    };
    placeAt(-flag->size().height / 2);
    if (coversAName(page, name->bounds()) || coversAName(page, nation->bounds()))
        placeAt((flag->size().height + name->size().height) / 2);
    page.add(name, NAME_Z);
    page.add(nation, NATION_Z);
    return *flag;
}
