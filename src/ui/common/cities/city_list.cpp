#include "ui/common/cities/city_list.h"

#include "app/events.h"
#include "data/legacy/thing_names.h"
#include "data/legacy/world_records.h"
#include "data/picture_paths.h"
#include "ui/framework/lists.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"

namespace {

// What the last opener has left for the window.
struct CommonCityListData : SingletonPtr2<CommonCityListData> {
    std::vector<int> m_cityIds;
    std::optional<ENUM_TYPE> m_eventId;
};

// Any button closes it.
class UICommonCityList : public IUIBase {
    void OnShow() override {
        ui::fillCityList(m_mainWidget, CommonCityListData::getInstance().m_cityIds,
            [this](Widget* row) { SetCallbackForWidget(row); });
    }

    void OnMenuCallback(Widget& touched) override {
        const std::optional<ENUM_TYPE> chosen = CommonCityListData::getInstance().m_eventId;
        if (chosen && touched.name().starts_with("button_option"))
            NREventManager::PushEvent(*chosen, std::to_string(touched.tag()));
        CloseMe();
    }
};

const Window<UICommonCityList> window(_UI_COMMON_CITY_LIST);

}  // namespace

void ui::chooseCity(std::vector<int> cityIds, ENUM_TYPE chosen) {
    CommonCityListData& offer = CommonCityListData::getInstance();
    offer.m_cityIds = std::move(cityIds);
    offer.m_eventId = chosen;
    UIManager::PushUI(_UI_COMMON_CITY_LIST);
}

void ui::fillCityList(
    Widget* view, std::span<const int> cityIds, const std::function<void(Widget*)>& listenTo) {
    setDict(view, "image_titile_bg/label_title", "IDS_AUTOTRADE_CITY");
    fillList(view, "listview_1", cityIds, [&](Widget* row, int cityId) {
        row->setTag(cityId);
        setText(row, "", getCityInfoByID(cityId).name);
        setIcon(row, "image_flag", getCountryIconByCityID(cityId));
        show(row, "image_flag");
        listenTo(row);
    });
    addListViewBar(view, "listview_1");
}
