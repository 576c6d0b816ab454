/*
 * Lists the visited cities with their days at sea and lets the player mark one and confirm it. A
 * tap stores the row's city in chosenCityId and redraws the list, which also makes the confirm
 * button active. The Departure that is passed in supplies the days and takes the confirmed city
 * through its own checks and question.
 */
#include "ui/screens/dock/autopilot_list.h"

#include "data/legacy/thing_names.h"
#include "data/legacy/world_records.h"
#include "data/models/hero.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"

namespace {

constexpr const char* VIEW = "dock/navrelUI_dock_autopilot.csb";

// A route of 0 days reads as unknown. A city without a route does not get here: showCity() leaves
// its text empty.
std::string daysText(int days) {
    if (days != 0) return ui::fill(ui::phrase("TIP_WHARF_AUTOSEA1"), {{"[num]", days}});
    return ui::phrase("TIP_SETTING_ITEM_S_SAILINGDAYS") + ":" + ui::phrase("IDS_UNKNOWN_TEXT");
}

}  // namespace

const ButtonTable<AutopilotList> AutopilotList::buttons = {
    {"panel_city_1", &AutopilotList::choose},
    {"button_yes_1", &AutopilotList::confirm},
    {"button_cancel", &AutopilotList::remove},
};

AutopilotList::AutopilotList(const FleetInPort& fleet, Departure& departure)
    : departure(departure), cities(fleet.cities) {
    // This vector is a copy, so the fleet's own list keeps the home city.
    std::erase_if(cities, [](const VisitedCity& city) { return city.id == hero().lastCityId; });
}

void AutopilotList::onEnter() {
    UIBasicLayer::onEnter();
    use(buttons);
    if (!openView(VIEW)) return remove();
    showCities();
}

void AutopilotList::showCities() {
    ui::fillTable(getViewRoot(VIEW), "listview_content", "panel_city_1", cities,
        [this](Widget* row, const VisitedCity& city) { showCity(row, city); }, {.gap = 4});
    ui::setActive(getViewRoot(VIEW), "button_yes_1", chosenCityId.has_value());
}

void AutopilotList::showCity(Widget* row, const VisitedCity& city) {
    const std::optional<int> days = departure.isCanAutomatic(city.id);
    // choose() reads the city back from this tag.
    row->setTag(city.id);
    listenTo(row);
    ui::setFlag(row, "image_flag", city.nation);
    ui::setLook(row, "image_flag", days ? Look::normal : Look::grey);
    ui::setText(row, "label_city", getCityInfoByID(city.id).name);
    ui::setText(row, "text_no", days ? daysText(*days) : "");
    // While nothing is chosen the optional is empty and equals no id, so no row is marked.
    ui::show(row, "image_press", city.id == chosenCityId);
}

void AutopilotList::choose(const Widget& row) {
    chosenCityId = row.tag();
    showCities();
    // The city stays chosen even without a route; confirming it is harmless, as sailTo() checks
    // again and stops.
    if (!departure.isCanAutomatic(*chosenCityId)) departure.report("TIP_WHARF_AUTO_SAILING_FAILED");
}

void AutopilotList::confirm() {
    if (chosenCityId) departure.sailTo(*chosenCityId);
}
