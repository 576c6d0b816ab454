/*
 * Shows the world map page by page, cut to the waters the hero knows. The server's list of visited
 * cities starts the drawing, and the mode decides which page comes first. showPage then sets the
 * picture, cuts it and places the flags, in that order. At sea the map can also follow the ship on
 * a timer; otherwise the arrows turn the pages.
 */
#include "ui/screens/sailing/world_map/map.h"

#include "core/doors/sea_map.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "net/requests/sailing.h"
#include "ui/common/cities/chart_cut.h"
#include "ui/framework/widgets.h"
#include "wire/sailing.h"

namespace {

constexpr const char* VIEW = "navrelUI_map.csb";
constexpr const char *SHIP_MARK = "image_ship_mark", *FLAGS = "panel_cities";
constexpr double FOLLOW_SECONDS = 0.3;

constexpr std::pair<MAP_DIRCT, const char*> ARROWS[] = {{MAP_DIRCT::up, "button_on"},
    {MAP_DIRCT::left, "button_left"}, {MAP_DIRCT::down, "button_under"}, {MAP_DIRCT::right, "button_right"}};

Point cityPlace(int cityId) {
    const CITYINFO& city = tables().m_cities[cityId];
    return Point(city.x, city.y);
}

const Hang hang(doors::createMap, [] { return UIMap::createMap(UIMap::Mode::city); });

}  // namespace

const ButtonTable<UIMap> UIMap::buttons = {
    {"button_map_close", &UIMap::close},
    {"button_left", [](UIMap& map) { map.changeMapByIndex(MAP_DIRCT::left); }},
    {"button_right", [](UIMap& map) { map.changeMapByIndex(MAP_DIRCT::right); }},
    {"button_on", [](UIMap& map) { map.changeMapByIndex(MAP_DIRCT::up); }},
    {"button_under", [](UIMap& map) { map.changeMapByIndex(MAP_DIRCT::down); }},
    {"button_look", &UIMap::browse},
};

const ReplyTable<UIMap> UIMap::replies = {on<wire::GetVisitedCitiesResult>(&UIMap::citiesTold)};

RefPtr<UIMap> UIMap::createMap(Mode mode, bool followsShip) {
    return make<UIMap>(mode, followsShip);
}

bool UIMap::init() {
    setName("UIMap");
    // Later methods use the picture without testing for null, so a view that lacks it fails here.
    if (!openView(VIEW) || !picture()) return false;
    use(buttons, replies);
    request::getVisitedCities(wished(this));
    return true;
}

Widget* UIMap::view() const {
    return getViewRoot(VIEW);
}

Widget* UIMap::picture() const {
    return ui::find(view(), "image_map_1");
}

void UIMap::citiesTold(const wire::GetVisitedCitiesResult& visited) {
    m_visitedCities = VisitedCity::allOf(visited);
    ui::show(view(), "image_map_bg");
    ui::setNumber(view(), "label_max_day_num", visited.visitedCityNum);
    // This also handles the second answer that browse asks for. By then the mode is browsing, so
    // the map opens at the hero's home instead of the ship.
    m_mode == Mode::sea ? showShipAtSea() : updateMapsInfo();
}

void UIMap::updateMapsInfo() {
    showPage(WorldPage::ofCity(cityPlace(m_mode == Mode::city ? hero().lastCityId : hero().bornCityId)));
    updateDirectButton();
}

// The pages of a ship that sails on turn by themselves.
void UIMap::showShipAtSea() {
    showPage(WorldPage::ofShip(hero().seaPosition));
    shipPositionChange();
    // While following, the map returns before the arrows are updated, and checks the ship's place
    // every 0.3 seconds.
    if (m_followsShip) return every("updateShipPos", FOLLOW_SECONDS, [this] { shipPositionChange(); });
    updateDirectButton();
    // Outside the charted pages m_curPage is empty: the day panel is hidden and the button for
    // browsing appears in its place.
    ui::show(view(), "panel_max_day", bool(m_curPage));
    ui::show(view(), "button_look", !m_curPage);
}

void UIMap::shipPositionChange() {
    const WorldPage page = WorldPage::ofShip(hero().seaPosition);
    // Worked out anew at each call, because showPage may change the picture's size between the
    // test and the placing of the mark.
    const auto mark = [&] { return page.positionOf(hero().seaPosition, picture()->size()); };
    // The page is drawn again when the ship has crossed onto another one, or has left the part of
    // the chart that was cut out. A ship still inside only has her mark moved.
    if (page != m_curPage || !ui::isOnChart(*picture(), mark())) showPage(page);
    ui::show(view(), SHIP_MARK);
    ui::setPosition(view(), SHIP_MARK, mark());
}

void UIMap::showPage(WorldPage page) {
    m_curPage = page;
    ui::setPicture(picture(), "", page.picture());
    ui::setText(view(), "label_title", page.name());
    // In city mode this hides the mark, and addCitiesForMap shows it again if the hero's city is
    // on the page.
    ui::show(view(), SHIP_MARK, m_mode == Mode::sea && page.holds(hero().seaPosition));
    cutToKnownWaters();
    addCitiesForMap();
}

// Collects the places that must stay visible: the visited cities with a flag on this page and, at
// sea, the ship. They are measured on the parent's full size, not on the picture, which may still
// be cut for the page before.
void UIMap::cutToKnownWaters() {
    const Size whole = picture()->parent()->size();
    std::vector<Point> places;
    for (const VisitedCity& city : m_visitedCities)
        if (m_curPage.showsFlagAt(cityPlace(city.id)))
            places.push_back(m_curPage.positionOf(cityPlace(city.id), whole));
    if (m_mode == Mode::sea && m_curPage.holds(hero().seaPosition))
        places.push_back(m_curPage.positionOf(hero().seaPosition, whole));
    ui::cutChart(*picture(), places);
}

void UIMap::addCitiesForMap() {
    Widget* layer = ui::find(view(), FLAGS);
    if (!layer) return;
    layer->removeAll();
    // The flags use the picture's size as it is after the cut, so this must run after
    // cutToKnownWaters. The old flags go first, or they would pile up with each page.
    layer->setSize(picture()->size());
    for (const VisitedCity& city : m_visitedCities) {
        if (!m_curPage.showsFlagAt(cityPlace(city.id))) continue;
        const Point position = m_curPage.positionOf(cityPlace(city.id), picture()->size());
        ui::addCityFlag(*layer, city, position).setTouchable(false);
        if (m_mode != Mode::city || city.id != hero().lastCityId) continue;
        ui::show(view(), SHIP_MARK);
        ui::setPosition(view(), SHIP_MARK, position);
    }
}

void UIMap::updateDirectButton() {
    for (const auto& [direction, button] : ARROWS)
        ui::show(view(), button, bool(m_curPage.neighbour(direction)));
}

void UIMap::changeMapByIndex(MAP_DIRCT direction) {
    // Checked again although the arrows are hidden where no page follows, since an empty page must
    // not replace the current one.
    const WorldPage next = m_curPage.neighbour(direction);
    if (!next) return;
    showPage(next);
    updateDirectButton();
}

void UIMap::browse() {
    // The mode changes before the request, because citiesTold chooses the page by it. The
    // background stays hidden until that answer shows it again.
    m_mode = Mode::browsing;
    ui::hide(view(), {"button_look", "image_map_bg"});
    ui::show(view(), "panel_max_day");
    request::getVisitedCities(this);
}

void UIMap::close() {
    closeAllViews();
    remove();
}
