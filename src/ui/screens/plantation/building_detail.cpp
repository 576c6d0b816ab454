// One building: it is started, stopped, upgraded and destroyed here. The window closes when the building is
// gone.
#include "data/models/plantation.h"
#include "data/static/records/plantation.h"
#include "engine/ui/raise.h"
#include "net/requests/plantation.h"
#include "ui/framework/clocks.h"
#include "ui/framework/inform.h"
#include "ui/framework/numbers.h"
#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/plantation/shared.h"

namespace plantation {

namespace {

constexpr _E_WINDOWS _UI_PLANTATION_BUILDING_DETAIL{234};

// Only the building's instance id is kept, and the building is looked up anew for each refresh or
// press, since it can change or vanish in between. A change of the plantation refills the whole
// window, while the timer renews just the state and the bar.
class UIPlantationBuildingDetail : public IUIBase {
public:
    explicit UIPlantationBuildingDetail(int instanceId = 0) : m_nBuildingInsId(instanceId) {}

private:
    static const ButtonTable<UIPlantationBuildingDetail> buttons;
    static const EventTable<UIPlantationBuildingDetail> events;

    const int m_nBuildingInsId;

    void OnShow() override {
        use(buttons, events);
        RefreshBuildingStat();
        // This reads the visibility that RefreshBuildingStat() has just set, so it must come
        // second. It is done once on showing and not on each refresh, or the window could be
        // lowered again with every change.
        leaveOutProduction();
        every("progress", PROGRESS_INTERVAL, [this] { showStatus(); });
    }

    // A building that makes nothing has no bar, and a lower window.
    void leaveOutProduction() {
        Widget* area = ui::find(m_mainWidget, "image_base_bg");
        if (area && !area->visible()) leaveOut(area);
    }

    void RefreshBuildingStat() {
        const NRPlantationBuilding* building = buildingOf(m_nBuildingInsId);
        if (!building) return CloseMe();
        const SDPlantBuilding& type = SDPlantBuilding::row(building->buildingId);
        ui::setText(m_mainWidget, "Text_base", nameAndLevel(*building));
        showType(m_mainWidget, type);
        ui::setLevel(m_mainWidget, "Text_name_0", building->buildingLevel);
        // A `formula_id` of 0 marks a building that makes nothing. It gets the panel with the
        // number of workers it provides; others get the production panel and the bar.
        ui::show(m_mainWidget, {"Panel_1", "image_base_bg"}, type.formula_id != 0);
        ui::show(m_mainWidget, "Panel_1_0", type.formula_id == 0);
        // Returning here keeps showProduction() from looking for a product and a cycle that such a
        // type does not have.
        if (type.formula_id == 0)
            return ui::setPhrase(m_mainWidget, "Panel_1_0/label_worker", "IDS_PROVIDE_WORKERS",
                {{"[num]", PlantationDataHelper::GetWorkerCountByBuilding(*building)}});
        showProduction(ui::find(m_mainWidget, "Panel_1"), *building);
        // Called at once, so that the state and the bar do not wait for the timer's first turn.
        showStatus();
    }

    static void showProduction(Widget* panel, const NRPlantationBuilding& building) {
        const int typeId = building.buildingId;
        // The cycle depends on both type and level. Where none is found for the pair, the time is
        // written as 0 seconds.
        const auto cycle = PlantationDataHelper::FetchProduceIDCountTime(typeId, building.buildingLevel);
        showProduct(panel, typeId);
        ui::setText(panel, "label_itemname", productName(typeId));
        ui::setText(panel, "label_worker", labelled("IDS_WORKER_STATUS", workersText(building)));
        ui::setText(panel, "label_productivity", productivityText(building));
        ui::setText(panel, "label_cycle",
            ui::phrase("IDS_PRODUCING_TIME") + " " + ui::formatHourMinuteSecond(cycle ? cycle->seconds : 0));
        // The cost is read by type alone, so it stays the same at every level, unlike the cycle.
        ui::setNumber(panel, "label_silver_num", SDPlantBuilding::row(typeId).cost_coin_num);
        ui::setText(panel, "label_matierial", materialsText(typeId));
    }

    // The bar of a building that does not produce stays where it is.
    void showStatus() {
        const NRPlantationBuilding* building = buildingOf(m_nBuildingInsId);
        // The timer can run before any change event has reported the loss of the building, so this
        // path closes the window too.
        if (!building) return CloseMe();
        Widget* area = ui::find(m_mainWidget, "image_base_bg");
        const Status status = building->buildingStatus;
        showHoldUp(area, status);
        ui::show(area, "Text_productivity", !isHeldUp(status));
        // A producing building offers the stop, and one that is stopping offers the start, which
        // calls it back to work. In any other state the button is hidden, so the start phrase set
        // below is not seen then.
        ui::show(area, "button_stop", status == Status::producing || status == Status::stopping);
        ui::setPhrase(area, "button_stop", status == Status::producing ? "IDS_STOP" : "IDS_START");
        if (status == Status::producing)
            showProgress(area, building->operation, building->totalProduceSeconds);
    }

    void startOrStop() {
        // The state is read at the moment of the press and not from the button's phrase, so the
        // request suits the building even if it has changed since the last turn of the timer.
        // Nothing is redrawn here; the next refresh or turn of the timer shows the outcome.
        const NRPlantationBuilding* building = buildingOf(m_nBuildingInsId);
        if (!building) return;
        if (building->buildingStatus == Status::producing)
            request::SendStopPlantationBuilding(m_nBuildingInsId);
        else
            request::SendStartPlantationBuilding(m_nBuildingInsId);
    }

    void upgrade() { openUpgrade(UpgradeKind::building, m_nBuildingInsId); }

    void askToDestroy() {
        // The confirmation gets a copy of the id and calls a static function, so it does not
        // depend on this window still being there when the player agrees.
        UIInform::askBeforeLoss(*this, {"IDS_PLANTATION_DESTROY", "IDS_BUILDING_DESTROY_CONFIRM"},
            [id = m_nBuildingInsId] { OnConfirmDestroy(id); });
    }

    static void OnConfirmDestroy(int instanceId) {
        // The window is closed by its number before the request goes out, so it does not wait for
        // the answer. The id came by value and stays valid even if closing destroys the window.
        UIManager::CloseCmd(_UI_PLANTATION_BUILDING_DETAIL);
        request::SendDestroyCityPlantationBuilding(instanceId);
    }

    void explainProduct() {
        if (const NRPlantationBuilding* building = buildingOf(m_nBuildingInsId))
            openProductDetail(*this, building->buildingId);
    }
};

const ButtonTable<UIPlantationBuildingDetail> UIPlantationBuildingDetail::buttons = {
    {"button_close", &UIPlantationBuildingDetail::CloseMe},
    {"button_stop", &UIPlantationBuildingDetail::startOrStop},
    {"button_upgrade", &UIPlantationBuildingDetail::upgrade},
    {"button_destroy", &UIPlantationBuildingDetail::askToDestroy},
    {"button_good_bg", &UIPlantationBuildingDetail::explainProduct},
};

const EventTable<UIPlantationBuildingDetail> UIPlantationBuildingDetail::events = {
    {EVT_PLANTATION_CHANGED, &UIPlantationBuildingDetail::RefreshBuildingStat},
};

const Window<UIPlantationBuildingDetail> buildingDetailWindow(_UI_PLANTATION_BUILDING_DETAIL);

}  // namespace

// The id in the window is const, so another building needs a new window object. Both go by the
// same window number, which is also how OnConfirmDestroy() finds the one to close.
void openBuilding(int instanceId) {
    UIManager::OpenUI(_UI_PLANTATION_BUILDING_DETAIL, make<UIPlantationBuildingDetail>(instanceId));
}

}  // namespace plantation
