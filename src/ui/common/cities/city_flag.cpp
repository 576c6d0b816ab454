/*
 * Turns the server's reply into plain city records and puts each city on a map page as a flag
 * button with a name row beside it. addCityFlag() adds one flag and its name, then lets
 * placeNames() lay out every name on the page afresh, so names added earlier may move for a later
 * flag. The page's children are the only record of what is there: no list of flags or names is
 * kept elsewhere.
 */
#include "ui/common/cities/city_flag.h"

#include <algorithm>
#include <span>

#include "data/legacy/thing_names.h"
#include "data/legacy/world_records.h"
#include "data/picture_paths.h"
#include "engine/text/font.h"
#include "ui/framework/widgets.h"
#include "wire/sailing.h"
#include "wire/shared.h"

namespace {

// The Sultanate test reads the nation in the city's static record, not `city.nation`, which may
// differ. A city that is only hunting never gets the Sultanate's flag.
const char* flagPicture(const VisitedCity& city) {
    constexpr int SULTANATE = 8;  // its hostile cities have a flag of their own
    if (city.isHostile && getCityInfoByID(city.id).nation == SULTANATE) return "res/wharfRes/otttoman_s.png";
    return city.isHostile || city.isHunting ? "res/wharfRes/eu_enemy_s.png" : "res/wharfRes/city_1.png";
}

constexpr int FLAG_Z = 10, NAME_Z = 11;
constexpr Colour INK = Colour::rgb(0x16263D), RED_INK = Colour::rgb(0x8F1F1A), PAPER = Colour::rgb(0xD8E6DC);

// The nation's colours and the city's name, in one row.
class CityName : public Widget {
public:
    // The flag's rectangle is copied, so the flag must have its position before this is made. Both
    // parts are placed by their centres: with colours 20 wide and a name 60 wide the row is 85
    // wide, the colours stand at 10 and the name at 55.
    CityName(const VisitedCity& city, const Rect& flag) : flag(flag) {
        constexpr float GAP = 5;
        const bool isUnsafe = city.isHostile || city.isHunting;
        const auto name = make<Text>(getCityInfoByID(city.id).name, SERIF_FONT, 24);
        name->setName("label_city_" + std::to_string(city.id));
        name->setColour(isUnsafe ? RED_INK : INK);
        name->setOutline(PAPER, 3);

        const auto nation = make<Image>(getCountryIconPath(city.nation));
        nation->setScale(0.35);
        const Size colours = nation->bounds().size();
        setSize({colours.width + GAP + name->size().width, std::max(colours.height, name->size().height)});
        setAnchor({0.5, 0.5});
        nation->setPosition({colours.width / 2, size().centre().y});
        name->setPosition({size().width - name->size().width / 2, size().centre().y});
        add(nation);
        add(name);
    }

    // Below, above or beside its flag: the first place where it covers none of these.
    void findRoom(Size page, const std::vector<Rect>& taken) {
        constexpr float GAP = 2;
        // With a flag of 40 by 40 and a row of 80 by 20, `aside` is 20 + 40 + 2 = 62 and `down` is
        // 20 + 10 + 2 = 32.
        const Size half = {size().width / 2, size().height / 2};
        const float aside = flag.width / 2 + half.width + GAP, down = flag.height / 2 + half.height + GAP;
        const Point sides[] = {{0, -down}, {0, down}, {aside, 0}, {-aside, 0}};
        for (const Point side : sides) {
            const Point wanted = flag.centre() + side;
            // Pushing the row back inside the page may lay it over its own flag. That flag is
            // among `taken`, so such a side is refused like any other.
            setPosition({std::max(half.width, std::min(wanted.x, page.width - half.width)),
                std::max(half.height, std::min(wanted.y, page.height - half.height))});
            const auto covers = [box = bounds()](const Rect& other) { return box.intersects(other); };
            if (std::ranges::none_of(taken, covers)) return;
        }
        // No side is free: the row goes below its flag, overlapping and not held inside the page.
        setPosition(flag.centre() + sides[0]);
    }

private:
    const Rect flag;
};

void placeNames(const Widget& page) {
    // All buttons are gathered before any name is placed, so a name also avoids flags that come
    // after it among the children. Names give way only to names placed before them in this pass.
    std::vector<Rect> taken;
    for (const RefPtr<Node>& child : page.children())
        if (as<Button>(child)) taken.push_back(child->bounds());
    for (const RefPtr<Node>& child : page.children()) {
        auto* name = as<CityName>(child);
        if (!name) continue;
        name->findRoom(page.size(), taken);
        taken.push_back(name->bounds());
    }
}

}  // namespace

std::vector<VisitedCity> VisitedCity::allOf(const wire::GetVisitedCitiesResult& reply) {
    // This only views the reply's array. The records made below hold plain values, so they may
    // outlive the reply.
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

    // The flag is in the page by now, so placeNames() counts it among the taken places.
    page.add(make<CityName>(city, flag->bounds()), NAME_Z);
    placeNames(page);
    return *flag;
}
