// For each city of a nation its manufacture, and the bonus that the nation's rate gives on it.
#include "ui/common/cities/manufacture_bonus.h"

#include "data/legacy/shop_data.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/lists.h"
#include "wire/city.h"
#include "wire/shared.h"

namespace {

// Entries at the top of the list that stay above the city rows.
constexpr int HEADINGS = 1;

// Multiplies before dividing, so that a small rate isn't lost to rounding: 250 at 15 percent makes
// 3750 hundredths and so 37, the fraction dropped. A product too large for 64 bits gives 0 instead
// of a wrapped number.
int64_t bonusOf(int64_t manufacture, int percent) {
    int64_t hundredths = 0;
    return __builtin_mul_overflow(manufacture, percent, &hundredths) ? 0 : hundredths / 100;
}

}  // namespace

void ui::openManufactureView(Node& owner, const wire::GetForceCityResult& force) {
    Widget* view =
        UICommon::openCommonView(owner).showView("common/navrelUI_common_dialog_cityinfobonus.csb");
    ui::setPhrase(view, "labe_title", "TIP_GET_CITYBONUS_TITLE");
    ui::setPhrase(view, "panel_lise_title/label_city", "TIP_GET_CITYBONUS_CITY");
    ui::setPhrase(view, "label_manufacture", "TIP_GET_CITYBONUS_MANUFACTURE");
    ui::setPhrase(view, "label_bonus", "TIP_GET_CITYBONUS_BONUS");

    ui::fillListBelow(view, "listview_content", HEADINGS, wire::list(force.cities, force.n_cities),
        [&](Widget* row, const wire::CityDefine& city) {
            ui::setText(row, "label_city", tables().m_cities[city.cityId].name);
            ui::setNumber(row, "label_city_0", city.manufacture);
            // The rate belongs to the nation and is the same for each row; only the manufacture
            // differs.
            ui::setNumber(row, "label_city_0_0", bonusOf(city.manufacture, force.bonus_rate));
        });
    ui::addListViewBar(view, "listview_content");
}
