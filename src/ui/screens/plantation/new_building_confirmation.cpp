// What a building of a type would do and cost. Whether it can be had is the server's to say.
#include "data/static/records/plantation.h"
#include "net/requests/plantation.h"
#include "ui/framework/clocks.h"
#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/screens/plantation/shared.h"

namespace plantation {

namespace {

constexpr _E_WINDOWS _UI_PLANTATION_BUILDING_NEW_BUILD_CONFIRM{236};

class UIPlantationNewBuildingConfirm : public IUIBase {
public:
    // The type id is fixed for the life of the window; build() sends that same id.
    explicit UIPlantationNewBuildingConfirm(int typeId = 0) : m_nBuildingTypeId(typeId) {}

private:
    static const ButtonTable<UIPlantationNewBuildingConfirm> buttons;

    const int m_nBuildingTypeId;

    // Fills the part common to all types, then picks one of two panels and fills it.
    void OnShow() override {
        use(buttons);
        const SDPlantBuilding* type = SDPlantBuilding::GetElementByIntId(m_nBuildingTypeId);
        // Only a missing static record disables the button. The player's silver is not compared
        // with the cost here. Without a record there is nothing to show, so the rest is skipped.
        ui::setActive(m_mainWidget, "button_yes", type != nullptr);
        if (!type) return;
        ui::setPhrase(
            m_mainWidget, "label_title", "IDS_BUILDING_BUILD", {{"[name]", ui::phrase(type->name)}});
        showType(m_mainWidget, *type);
        ui::setNumber(m_mainWidget, "label_cost_num", type->build_need_coin);
        // The time is in seconds: 3725 is 1 hour, 2 minutes and 5 seconds.
        ui::setPhrase(m_mainWidget, "label_worker_0", "IDS_BUILDING_TIME",
            {{"[time]", ui::formatHourMinuteSecond(type->build_need_time)}});

        // Housing needs both conditions; anything else is shown as a workshop. A formula_id of 0
        // with provide_labour 10 leads to Panel_6, a formula_id of 5 to Panel_5 whatever its
        // labour.
        const bool housesWorkers = type->formula_id == 0 && type->provide_labour >= 1;
        // Both panels have labels of the same names, such as label_info and label_worker, so the
        // texts below are set through the chosen panel and not through the main widget.
        Widget* panel = ui::find(m_mainWidget, housesWorkers ? "Panel_6" : "Panel_5");
        ui::show(panel, "");
        ui::setPhrase(panel, "label_info", type->description);
        if (housesWorkers)
            showHousing(panel, *type);
        else
            showWorkshop(panel, *type);
    }

    // Here label_worker tells how many workers the building adds; in showWorkshop() the same label
    // tells how many it needs.
    static void showHousing(Widget* panel, const SDPlantBuilding& type) {
        ui::setPhrase(panel, "label_production", "IDS_PROVIDE_WORKERS_DESC");
        ui::setPhrase(panel, "label_itemname", "IDS_WORKER");
        ui::setPhrase(panel, "label_worker", "IDS_PROVIDE_WORKERS", {{"[num]", type.provide_labour}});
    }

    // The product's picture, name and materials all follow from the type id.
    static void showWorkshop(Widget* panel, const SDPlantBuilding& type) {
        showProduct(panel, type.id);
        ui::setText(panel, "label_itemname", productName(type.id));
        ui::setText(panel, "label_matierial", materialsText(type.id));
        ui::setText(panel, "label_worker", labelled("IDS_NEED_WORKERS", ui::numSegment(type.need_labour)));
    }

    // Does not wait for the answer: the request is sent without this window, which closes at once.
    // Windows that follow EVT_PLANTATION_CHANGED show the outcome.
    void build() {
        request::SendBuildCityPlantationBuilding(m_nBuildingTypeId);
        CloseMe();
    }

    void explainProduct() { openProductDetail(*this, m_nBuildingTypeId); }
};

const ButtonTable<UIPlantationNewBuildingConfirm> UIPlantationNewBuildingConfirm::buttons = {
    {"button_no", &UIPlantationNewBuildingConfirm::CloseMe},
    {"button_yes", &UIPlantationNewBuildingConfirm::build},
    {"button_good_bg", &UIPlantationNewBuildingConfirm::explainProduct},
};

const Window<UIPlantationNewBuildingConfirm> newBuildingConfirmationWindow(
    _UI_PLANTATION_BUILDING_NEW_BUILD_CONFIRM);

}  // namespace

void offerToBuild(int typeId) {
    UIManager::OpenUI(
        _UI_PLANTATION_BUILDING_NEW_BUILD_CONFIRM, make<UIPlantationNewBuildingConfirm>(typeId));
}

}  // namespace plantation
