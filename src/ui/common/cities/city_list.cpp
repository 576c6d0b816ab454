/*
 * Shows a list of cities and reports the one picked. chooseCity() opens it as a window of its own,
 * while fillCityList() fills any view with the same scene names, and the window uses it too. A
 * city's id travels as the tag of its row.
 */
#include "ui/common/cities/city_list.h"

#include "data/legacy/thing_names.h"
#include "data/legacy/world_records.h"
#include "data/picture_paths.h"
#include "ui/framework/lists.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"

namespace {

using Chosen = std::function<void(int cityId)>;

// Any button closes it.
class UICommonCityList : public IUIBase {
public:
    // The defaults let the window be made without arguments; `chosen` may then be null, which the
    // callback checks.
    explicit UICommonCityList(std::vector<int> cityIds = {}, Chosen chosen = nullptr)
        : cityIds(std::move(cityIds)), chosen(std::move(chosen)) {}

private:
    const std::vector<int> cityIds;
    const Chosen chosen;

    void OnShow() override {
        ui::fillCityList(m_mainWidget, cityIds, [this](Widget* row) { SetCallbackForWidget(row); });
    }

    void OnMenuCallback(Widget& touched) override {
        CloseMe();
        // Only a row's button carries a city. Any other button has closed the window and reports
        // nothing.
        if (chosen && touched.name().starts_with("button_option")) chosen(touched.tag());
    }
};

const Window<UICommonCityList> window(_UI_COMMON_CITY_LIST);

}  // namespace

void ui::chooseCity(std::vector<int> cityIds, const std::string& whyNone, Chosen chosen) {
    // An empty list never opens the window, and `chosen` is then never called.
    if (cityIds.empty()) return UIManager::ShowTipsOneBtn(whyNone);
    UIManager::OpenUI(_UI_COMMON_CITY_LIST, make<UICommonCityList>(std::move(cityIds), std::move(chosen)));
}

void ui::fillCityList(
    Widget* view, std::span<const int> cityIds, const std::function<void(Widget*)>& listenTo) {
    setPhrase(view, "image_titile_bg/label_title", "IDS_AUTOTRADE_CITY");
    fillList(view, "listview_1", cityIds, [&](Widget* row, int cityId) {
        row->setTag(cityId);
        setText(row, "", getCityInfoByID(cityId).name);
        setIcon(row, "image_flag", getCountryIconByCityID(cityId));
        show(row, "image_flag");
        listenTo(row);
    });
    addListViewBar(view, "listview_1");
}
