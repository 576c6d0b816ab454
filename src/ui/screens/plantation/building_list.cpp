// The buildings of one type: what each makes, or how far its construction has come.
#include "data/models/plantation.h"
#include "data/static/records/plantation.h"
#include "net/requests/plantation.h"
#include "net/requests/warehouse.h"
#include "ui/framework/numbers.h"
#include "ui/framework/replies.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/plantation/shared.h"
#include "wire/warehouse.h"

namespace plantation {

namespace {

constexpr _E_WINDOWS _UI_PLANTATION_BUILDING_LIST{233};

class UIPlantationBuildingList : public IUIBase {
public:
    // The type id is fixed for the life of the window; openBuildings() passes it in, and the
    // title, the rows and the stored amount are all looked up from it.
    explicit UIPlantationBuildingList(int typeId = 0) : m_nBuildingTypeId(typeId) {}

private:
    static const ButtonTable<UIPlantationBuildingList> buttons;
    static const ReplyTable<UIPlantationBuildingList> replies;
    static const EventTable<UIPlantationBuildingList> events;

    const int m_nBuildingTypeId;

    // Hooks up the three tables first, then writes what depends on the type alone, then the rows.
    // The warehouse is asked last, and only for a type that makes something.
    void OnShow() override {
        use(buttons, replies, events);
        const SDPlantBuilding& type = SDPlantBuilding::row(m_nBuildingTypeId);
        // A type that provides even one worker counts as housing here. It has no product to show,
        // so the button and label of the good are hidden and the method returns before the product
        // and warehouse steps.
        const bool produces = type.provide_labour < 1;
        ui::setPhrase(m_mainWidget, "Text_base", type.name);
        ui::show(m_mainWidget, {"button_good_bg", "label_itemname"}, produces);
        ReloadBuildings();
        if (!produces) return ui::setPhrase(m_mainWidget, "Text_lv_0", "IDS_PROVIDE_WORKERS_DESC");
        ui::setText(m_mainWidget, "Text_lv_0", labelled("IDS_PRODUCE", productName(m_nBuildingTypeId)));
        showProduct(m_mainWidget, m_nBuildingTypeId);
        // Shows the amount that the model holds now; the reply to the request below runs
        // showStored() again with the fresh one.
        showStored();
        request::getWarehouseItems(this);
    }

    void showStored() {
        ui::setNumber(m_mainWidget, "Text_16",
            storedAmount(PlantationDataHelper::GetBuildingProduceItemID(m_nBuildingTypeId)));
    }

    // Runs at each showing and at each EVT_PLANTATION_CHANGED. In one pass it collects the ids,
    // counts the producing buildings and finds the construction that ends first.
    void ReloadBuildings() {
        std::vector<int> ids;
        int working = 0;
        const NRPlantationBuilding* readyNext = nullptr;
        for (const NRPlantationBuilding* building : current().GetBuildingByTypeId(m_nBuildingTypeId)) {
            ids.push_back(building->buildingInstId);
            working += building->buildingStatus == Status::producing;
            // The strict comparison keeps the first of equals. With constructions that have 90, 40
            // and 40 seconds left, the second is chosen.
            if (building->buildingStatus == Status::building &&
                (!readyNext || building->operation.leftSeconds() < readyNext->operation.leftSeconds()))
                readyNext = building;
        }
        // One wait is enough for the whole list: when the change event comes, this method runs
        // again and picks the next construction to end.
        if (readyNext) awaitEnd(*this, readyNext->operation);
        // With 2 producing buildings out of 5 the fraction is made from 2 and 5. The count has to
        // be read before the ids are moved into the table below.
        ui::setText(m_mainWidget, "Text_lv",
            ui::phrase("IDS_WORKING_BUILDINGS") + " " + ui::fraction(working, std::ssize(ids)));
        // The rows get ids and not pointers, since a building may leave the model while its row is
        // still on the screen.
        ui::fillTable(m_mainWidget, "ListView_7", "Panel_28", std::move(ids),
            [this](Widget* row, int id) { ApplyRow(row, id); }, {.gap = 5});
    }

    // Fills one row from the model. Construction decides most of it: Panel_9 with its progress
    // stands in for the enter button and for the panels of a finished building.
    void ApplyRow(Widget* row, int instanceId) {
        const NRPlantationBuilding* building = buildingOf(instanceId);
        if (!building) return row->setVisible(false);
        const SDPlantBuilding& type = SDPlantBuilding::row(building->buildingId);
        const bool isBeingBuilt = building->buildingStatus == Status::building;
        // The touch handlers learn which building is meant from the tag of the touched widget, and
        // TickProgress() reads it from the row, so the id must be set before either can run.
        for (const char* part : {"", "button_enter", "button_speedup"}) ui::setTag(row, part, instanceId);
        SetCallbackForWidget(row);
        showType(row, type);
        ui::setText(row, "Text_buildingname", nameAndLevel(*building));
        showHoldUp(row, building->buildingStatus);
        ui::show(row, "Panel_9", isBeingBuilt);
        ui::show(row, "button_enter", !isBeingBuilt);
        // At most one of the three panels shows. A finished building with formula_id 7 gets
        // Panel_7, one with formula_id 0 and provide_labour 20 gets Panel_8, and one with neither
        // gets none.
        ui::show(row, "Panel_7", !isBeingBuilt && type.formula_id >= 1);
        ui::show(row, "Panel_8", !isBeingBuilt && type.formula_id < 1 && type.provide_labour >= 1);
        ui::setText(row, "Text_productivity", productivityText(*building));
        ui::setPhrase(row, "Text_workers", "IDS_WORKERS", {{"[num]", workersText(*building)}});
        ui::setPhrase(row, "Text_provide_works", "IDS_PROVIDE_WORKERS",
            {{"[num]", PlantationDataHelper::GetWorkerCountByBuilding(*building)}});
        if (!isBeingBuilt) return;
        // The first tick is made by hand, so that the bar is right at once and not only after the
        // first interval.
        TickProgress(row);
        row->every("progress", PROGRESS_INTERVAL, [row] { TickProgress(row); });
    }

    // Looks the building up anew at every tick. If it is gone, the row keeps its last figures.
    static void TickProgress(Widget* row) {
        if (const NRPlantationBuilding* building = buildingOf(row->tag()))
            showProgress(row, building->operation, SDPlantBuilding::row(building->buildingId).build_need_time,
                labelled("IDS_BUILDING_BUILDING", ""));
    }

    // The qualifier is needed: inside the class the plain name finds this member, which takes a
    // widget, and not the free function, which takes an id.
    void openBuilding(Widget& touched) { plantation::openBuilding(touched.tag()); }

    // A tap anywhere on the row opens the building too, but not while it is under construction or
    // unavailable, nor when it is no longer in the model.
    void rowTouched(Widget& row) {
        const NRPlantationBuilding* building = buildingOf(row.tag());
        if (building && building->buildingStatus != Status::building &&
            building->buildingStatus != Status::unavailable)
            openBuilding(row);
    }

    void explainProduct() { openProductDetail(*this, m_nBuildingTypeId); }

    void askToSpeedUp(Widget& button) {
        // The callback copies the id, because it runs only when the player agrees, and neither the
        // button nor the building need exist by then.
        if (const NRPlantationBuilding* building = buildingOf(button.tag()))
            offerSpeedUp(building->operation, [id = button.tag()] { ConfirmSpeedup(id); });
    }

    static void ConfirmSpeedup(int instanceId) { request::SendSpeedupBulding(instanceId); }
};

// Panel_28 is the row itself, by the name that fillTable() is given.
const ButtonTable<UIPlantationBuildingList> UIPlantationBuildingList::buttons = {
    {"button_back", &UIPlantationBuildingList::CloseMe},
    {"button_enter", &UIPlantationBuildingList::openBuilding},
    {"button_good_bg", &UIPlantationBuildingList::explainProduct},
    {"button_speedup", &UIPlantationBuildingList::askToSpeedUp},
    {"Panel_28", &UIPlantationBuildingList::rowTouched},
};

const ReplyTable<UIPlantationBuildingList> UIPlantationBuildingList::replies = {
    on<wire::GetWarehouseItemsResult>(&UIPlantationBuildingList::showStored),
};

const EventTable<UIPlantationBuildingList> UIPlantationBuildingList::events = {
    {EVT_PLANTATION_CHANGED, &UIPlantationBuildingList::ReloadBuildings},
};

const Window<UIPlantationBuildingList> buildingListWindow(_UI_PLANTATION_BUILDING_LIST);

}  // namespace

void openBuildings(int typeId) {
    UIManager::OpenUI(_UI_PLANTATION_BUILDING_LIST, make<UIPlantationBuildingList>(typeId));
}

}  // namespace plantation
