// The types of building that the server has just said can be built. A tap on one leads to its confirmation.
#include "data/static/records/plantation.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/tables.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/plantation/shared.h"

constexpr _E_WINDOWS _UI_PLANTATION_BUILDING_NEW_BUILD{235};

namespace plantation {

namespace {

class UIPlantationBuildingNewBuild : public IUIBase {
public:
    // Copies the ids, so the window does not depend on the caller's set. Inside the parentheses
    // typeIds means the parameter, not the member. The set's ascending order is kept.
    explicit UIPlantationBuildingNewBuild(const std::set<int>& typeIds = {})
        : typeIds(typeIds.begin(), typeIds.end()) {}

private:
    static const ButtonTable<UIPlantationBuildingNewBuild> buttons;

    const std::vector<int> typeIds;

    // The window listens to no events: the list stays as it was when the server answered.
    void OnShow() override {
        use(buttons);
        ui::fillTable(m_mainWidget, "ListView_2", "Panel_base", typeIds,
            [this](Widget* row, int typeId) { ApplyRow(row, typeId); }, {.gap = 5});
    }

    // The tag takes the type id to choose().
    void ApplyRow(Widget* row, int typeId) {
        const SDPlantBuilding& type = SDPlantBuilding::row(typeId);
        row->setTag(typeId);
        SetCallbackForWidget(row);
        showType(row, type);
        ui::setPhrase(row, "label_buildname", type.name);
        ui::show(row, "label_matierial", type.formula_id >= 1);
        // A formula goes before labour. A type with formula_id 3 and provide_labour 10 shows its
        // product and materials; with formula_id 0 it shows 10 workers; with neither,
        // label_itemname keeps its text.
        if (type.formula_id >= 1) {
            ui::setText(row, "label_itemname", labelled("IDS_PRODUCE", productName(typeId)));
            ui::setText(row, "label_matierial", materialsText(typeId));
        } else if (type.provide_labour >= 1) {
            ui::setPhrase(row, "label_itemname", "IDS_WORKERS", {{"[num]", type.provide_labour}});
        }
    }

    // A row without a positive type id is ignored, and the window stays open. Otherwise this
    // window closes first, so that the confirmation takes its place and does not lie on top of it.
    void choose(Widget& row) {
        if (row.tag() <= 0) return;
        CloseMe();
        offerToBuild(row.tag());
    }
};

const ButtonTable<UIPlantationBuildingNewBuild> UIPlantationBuildingNewBuild::buttons = {
    {"button_close", &UIPlantationBuildingNewBuild::CloseMe},
    {"Panel_base", &UIPlantationBuildingNewBuild::choose},
};

const Window<UIPlantationBuildingNewBuild> newBuildingChoiceWindow(_UI_PLANTATION_BUILDING_NEW_BUILD);

}  // namespace

void openNewBuildingChoice(const std::set<int>& typeIds) {
    UIManager::OpenUI(_UI_PLANTATION_BUILDING_NEW_BUILD, make<UIPlantationBuildingNewBuild>(typeIds));
}

}  // namespace plantation
