/*
 * Shows the world chart page by page, with a flag on each visited city, and lets the player sail
 * from it. showPage() is the centre: it sets the picture, cuts it to the known waters and places
 * the flags, whose positions are kept in flags for judging taps. A tap on a flag zooms in, offers
 * a choice of nearby cities or goes straight to departure, which does the checking and asking.
 * Zooming changes only scales and anchors, so the stored positions stay valid.
 */
#include "ui/screens/dock/dock_map.h"

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "engine/actions/actions.h"
#include "engine/input/touch.h"
#include "ui/common/cities/chart_cut.h"
#include "ui/common/cities/city_list.h"
#include "ui/framework/levels.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/dock/autopilot_list.h"

namespace {

constexpr const char* VIEW = "dock/navrelUI_dock_map.csb";
constexpr const char* CITY_CHOICE = "navrelUI_store_category.csb";
constexpr const char* FLAGS = "panel_cities";
constexpr double SLIDE_SECONDS = 1, ZOOM_SECONDS = 0.5;
constexpr float ZOOM = 2;

constexpr std::pair<MAP_DIRCT, const char*> ARROWS[] = {{MAP_DIRCT::up, "button_on"},
    {MAP_DIRCT::left, "button_left"}, {MAP_DIRCT::down, "button_under"}, {MAP_DIRCT::right, "button_right"}};

Point cityPlace(int cityId) {
    const CITYINFO& city = getCityInfoByID(cityId);
    return Point(city.x, city.y);
}

void addMark(Widget& flag, const char* picture, float scale, int z) {
    const auto mark = make<Image>(picture);
    mark->setScale(scale);
    mark->setPosition(flag.size().centre());
    flag.add(mark, z);
}

}  // namespace

const ButtonTable<DockMap> DockMap::buttons = {
    {"button_backcity_1", &DockMap::remove},
    {"button_left", [](DockMap& map) { map.changeMapByIndex(MAP_DIRCT::left); }},
    {"button_right", [](DockMap& map) { map.changeMapByIndex(MAP_DIRCT::right); }},
    {"button_on", [](DockMap& map) { map.changeMapByIndex(MAP_DIRCT::up); }},
    {"button_under", [](DockMap& map) { map.changeMapByIndex(MAP_DIRCT::down); }},
    {"button_zoomout", &DockMap::scaleMaptoNomal},
    {"button_setoff", [](DockMap& map) { map.departure.setOff(); }},
    {"button_map_autopilot", &DockMap::openAutopilotView},
    {"button_city_flag", &DockMap::flagTapped},
    {"button_option_1", [](DockMap& map, Widget& row) { map.departure.sailTo(row.tag()); }},
    {"button_close_1", [](DockMap& map) { map.closeView(CITY_CHOICE); }},
};

void DockMap::onEnter() {
    UIBasicLayer::onEnter();
    use(buttons);
    openView(VIEW);
    Widget* flagLayer = ui::find(picture(), FLAGS);
    // Drawing and zooming use this layer without testing it again, so the map cannot stay open
    // without it.
    if (!flagLayer) return remove();
    // The place where the touch began counts, turned into the layer's own coordinates, the ones
    // that the flag positions use.
    listen(*flagLayer,
        {.ended = [this, flagLayer](const Touch& touch) { waterTapped(flagLayer->fromWorld(touch.start)); }});

    ui::run(view(), "panel_chart", act::moveTo({0, 0}, SLIDE_SECONDS));
    // menuCall_func() drops presses while m_mapMoving is set. The timer runs exactly as long as
    // the slide, so change both together.
    after("moveEnd", SLIDE_SECONDS, [this] { m_mapMoving = false; });
    ui::setNumber(view(), "label_max_day_num", fleet.enduranceDays);
    const WorldPage home = WorldPage::ofCity(cityPlace(hero().lastCityId));
    // A city that lies on no page of the chart falls back to page 1.
    showPage(home ? home : WorldPage(1));
}

void DockMap::menuCall_func(Widget& touched) {
    if (!m_mapMoving) pressButton(touched);
}

Widget* DockMap::view() const {
    return getViewRoot(VIEW);
}

Widget* DockMap::picture() const {
    return ui::find(view(), "image_map_1");
}

void DockMap::showPage(WorldPage shown) {
    page = shown;
    ui::setIcon(picture(), "", page.picture());
    ui::setText(view(), "label_title", page.name());
    for (const auto& [direction, button] : ARROWS) ui::show(view(), button, bool(page.neighbour(direction)));
    // The cut comes before the flags, because they are placed by the picture's size as it is after
    // the cut.
    cutToKnownWaters();
    addCitiesForMap();
}

void DockMap::cutToKnownWaters() {
    const Size whole = picture()->parent()->size();
    std::vector<Point> places;
    for (const VisitedCity& city : fleet.cities)
        if (page.chartShows(cityPlace(city.id))) places.push_back(page.positionOf(cityPlace(city.id), whole));
    ui::cutChart(*picture(), places);
    // Read after the cut, as this is the anchor that scaleMaptoNomal() goes back to.
    middle = picture()->anchor();
}

void DockMap::addCitiesForMap() {
    Widget& layer = *ui::find(picture(), FLAGS);
    // The layer's children and flags are emptied and filled together. Otherwise taps would still
    // find cities of the page before.
    layer.removeAll();
    layer.setSize(picture()->size());
    flags.clear();
    for (const VisitedCity& city : fleet.cities) {
        if (!page.chartShows(cityPlace(city.id))) continue;
        flags.push_back({city.id, page.positionOf(cityPlace(city.id), picture()->size())});
        Widget& flag = ui::addCityFlag(layer, city, flags.back().position);
        addMark(flag, "ship/radar_mainship.png", 0.5, 0);
        if (city.id == hero().lastCityId) addMark(flag, "res/wharfRes/ship.png", 1, 11);
        listenTo(&flag);
    }
}

void DockMap::changeMapByIndex(MAP_DIRCT direction) {
    if (const WorldPage next = page.neighbour(direction)) showPage(next);
    // Comes after showPage(), so that it returns to the middle of the new page. It runs even when
    // there is no neighbour, so an arrow always ends the zoom.
    scaleMaptoNomal();
}

// The flags keep their size on the screen.
void DockMap::zoom(bool in, Point anchor) {
    m_mapZoomed = in;
    const float scale = in ? ZOOM : 1;
    picture()->setAnchor(anchor);
    picture()->run(act::scaleTo(scale, ZOOM_SECONDS));
    // The flags are children of the picture and would grow with it. At a picture scale of 2 they
    // shrink to 0.5, and 2 times 0.5 is 1. Children that are not buttons are left alone.
    for (const RefPtr<Node>& child : ui::find(picture(), FLAGS)->children())
        if (as<Button>(child)) child->run(act::scaleTo(1 / scale, ZOOM_SECONDS));
    ui::show(view(), "button_zoomout", in);
    // The buttons for setting off and going back give way to the zoom-out button while the chart
    // is enlarged.
    ui::show(view(), {"button_setoff", "button_backcity_1"}, !in);
}

void DockMap::zoomTo(Point place) {
    const Size size = {picture()->size().width * ZOOM, picture()->size().height * ZOOM};
    // Place and size are both given as they will be after the zoom: on a 600 by 400 picture, (100,
    // 50) becomes (200, 100) on 1200 by 800. The result serves as the anchor.
    zoom(true, ui::isOutofMapSide(place * ZOOM, size, picture()->parent()->size()));
}

void DockMap::scaleMaptoNomal() {
    zoom(false, middle);
}

void DockMap::flagTapped(const Widget& flag) {
    const MapFlag tapped = {flag.tag(), flag.position()};
    if (tapped.cityId == hero().lastCityId) return departure.report("TIP_WHARF_SAME_CITY_INFO");
    // The first tap on a crowded flag only enlarges the chart around it. Once zoomed in, a tap
    // goes on to the choice below, so a crowded place cannot zoom for ever.
    if (!m_mapZoomed && isCrowded(tapped, flags)) return zoomTo(tapped.position);
    std::vector<int> cities = citiesNear(tapped.position, flags);
    if (cities.size() < 2) return departure.sailTo(tapped.cityId);
    // The tapped city moves to the top and the others keep their order: 4, 7, 9 with 7 tapped
    // becomes 7, 4, 9.
    std::ranges::stable_partition(cities, [&](int cityId) { return cityId == tapped.cityId; });
    openChoseCity(cities);
}

void DockMap::waterTapped(Point point) {
    const std::vector<int> cities = citiesNear(point, flags);
    // A single city near the tap is not enough: it has to be chosen by its own flag.
    if (cities.size() >= 2) openChoseCity(cities);
}

void DockMap::openAutopilotView() {
    // The list keeps a reference to departure, which must therefore outlive it.
    ui::layOver(*this, make<AutopilotList>(fleet, departure));
}

void DockMap::openChoseCity(std::span<const int> cityIds) {
    // Each row has to be listened to, since a tap on it reaches sailTo() through the button table,
    // with the city taken from the row's tag.
    ui::fillCityList(openView(CITY_CHOICE), cityIds, [this](Widget* row) { listenTo(row); });
}
