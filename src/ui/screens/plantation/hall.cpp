// Out of reach: the city hides its button. The entrance of the plantation: its level, its workers, and a card
// for each type of building that it has.
#include "core/doors/plantation.h"
#include "data/models/hero.h"
#include "data/models/plantation.h"
#include "data/static/records/plantation.h"
#include "net/requests/city.h"
#include "net/requests/plantation.h"
#include "ui/framework/numbers.h"
#include "ui/framework/replies.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/tables.h"
#include "ui/framework/texts.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/plantation/shared.h"
#include "wire/plantation.h"

namespace plantation {

namespace {

class UIPlantationHall : public IUIBase {
    static const ButtonTable<UIPlantationHall> buttons;
    static const ReplyTable<UIPlantationHall> replies;
    static const EventTable<UIPlantationHall> events;

    // Asked for here and not in OnShow(), so a repeated showing does not ask again.
    void OnInit() override {
        // An upgrade depends on the city's development.
        request::getPalaceInfo(insistently(withoutLoading(this)));
    }

    // The cards are rebuilt only by ReloadBuildings(). The repeated tick calls showUpgrade()
    // alone, which moves the bar and the remaining time without touching the list.
    void OnShow() override {
        use(buttons, replies, events);
        ui::setText(m_mainWidget, "Text_base",
            ui::literally(
                ui::fill(ui::phrase("IDS_PLANTATION_NAME_TIP"), {{"[nickname]", hero().heroName}})));
        ReloadBuildings();
        every("progress", PROGRESS_INTERVAL, [this] { showUpgrade(); });
    }

    // Writes everything that the model can change: level, counts, upgrade and cards. Runs at each
    // showing and at each EVT_PLANTATION_CHANGED.
    void ReloadBuildings() {
        constexpr int TYPES_A_ROW = 5;
        // A reference into the model, or the empty plantation where there is none; in that case
        // the lists are empty and Panel_no shows.
        const NRCityPlantation& estate = current();
        ui::setPhrase(
            m_mainWidget, "Text_lv", "IDS_PLANTATION_LEVEL_TIP", {{"[num]", estate.plantationLevel}});
        // Producing buildings out of all buildings, those under construction included.
        ui::setText(m_mainWidget, "Text_buildings",
            ui::phrase("IDS_BUILDING_STATUS") +
                ui::fraction(
                    std::ssize(estate.GetBuildingByStatus(Status::producing)), std::ssize(estate.buildings)));
        ui::setText(m_mainWidget, "Text_working",
            ui::phrase("IDS_WORKER_STATUS") + ui::fraction(estate.workingWorkerCnt, estate.totalWorkerCnt));
        ui::show(m_mainWidget, "Panel_no", estate.buildings.empty());
        showUpgrade();
        // Starts the wait afresh at each reload, so it follows the remaining time that the model
        // holds now.
        if (estate.plantationStatus == _E_PLANTATION_STATUS::upgrading) awaitEnd(*this, estate.operation);

        // The map is ordered by type id, so the cards keep their places from one reload to the
        // next. Counts of {1: 1, 3: 2} give two cards, type 1 first; seven types fill one row of
        // five and leave two in the next.
        const std::map<int, int> counts = estate.buildingCountByType();
        ui::fillTable(m_mainWidget, "listview", "Image_base_bg",
            std::vector<std::pair<int, int>>(counts.begin(), counts.end()),
            [this](Widget* card, const std::pair<int, int>& type) {
                ApplyRowByTypeData(card, type.first, type.second);
            },
            {.columns = TYPES_A_ROW, .gap = 20});
    }

    // The tag carries the type id to openType(). A type without a static record gets no picture or
    // name from here, but still shows its count.
    void ApplyRowByTypeData(Widget* card, int typeId, int count) {
        card->setName("Image_base_bg_" + std::to_string(typeId));
        card->setTag(typeId);
        if (const auto* type = SDPlantBuilding::GetElementByIntId(typeId)) showType(card, *type);
        ui::setCount(card, "Text_120", count);
        SetCallbackForWidget(card);
    }

    // The progress panel and the upgrade button take turns: just one of them is visible.
    void showUpgrade() {
        const bool isUpgrading = current().plantationStatus == _E_PLANTATION_STATUS::upgrading;
        ui::show(m_mainWidget, "Panel_9", isUpgrading);
        ui::show(m_mainWidget, "button_upgrade", !isUpgrading);
        // The duration stands in the record of the level being reached: a hall of level 3 reads
        // up_need_time from level 4. Without such a record the bar is left as it is.
        if (const SDPlantHallLevelUp* next = nextHallLevel(); next && isUpgrading)
            showProgress(ui::find(m_mainWidget, "Panel_9"), current().operation, next->up_need_time);
    }

    // Type ids are taken to be positive; a card with a tag of 0 or less does nothing.
    void openType(Widget& card) {
        if (card.tag() > 0) openBuildings(card.tag());
    }

    // Opens nothing by itself. The window goes along with the request, and the answer reaches
    // offerBuildings(), which opens the choice.
    void askWhatCanBeBuilt() { request::SendGetPossiblePlantationBuildings(this); }

    // The set drops repeated types and sorts the rest: an answer of 4, 2, 4 leads to a choice of 2
    // and 4.
    void offerBuildings(const wire::GetPossiblePlantationBuildingResult& possible) {
        std::set<int> typeIds;
        for (const wire::PossiblePlantationBuilding& type :
            wire::list(possible.buildings, possible.n_buildings))
            typeIds.insert(type.building_id);
        openNewBuildingChoice(typeIds);
    }

    // The hall is no building of its own, so 0 stands where a building's instance id would go.
    void upgrade() { openUpgrade(UpgradeKind::hall, 0); }

    // The operation is read from the model at the tap, so the price follows the time left at that
    // moment.
    void askToSpeedUp() { offerSpeedUp(current().operation, ConfirmSpeedup); }

    static void ConfirmSpeedup() { request::SendSpeedupBase(); }
};

const ButtonTable<UIPlantationHall> UIPlantationHall::buttons = {
    {"button_back", &UIPlantationHall::CloseMe},
    {"button_Build", &UIPlantationHall::askWhatCanBeBuilt},
    {"button_upgrade", &UIPlantationHall::upgrade},
    {"button_speedup", &UIPlantationHall::askToSpeedUp},
    {"Image_base_bg", &UIPlantationHall::openType},
};

const ReplyTable<UIPlantationHall> UIPlantationHall::replies = {
    on<wire::GetPossiblePlantationBuildingResult>(&UIPlantationHall::offerBuildings),
};

const EventTable<UIPlantationHall> UIPlantationHall::events = {
    {EVT_PLANTATION_CHANGED, &UIPlantationHall::ReloadBuildings},
};

const Window<UIPlantationHall> hallWindow(_UI_PLANTATION_HALL_);

}  // namespace

}  // namespace plantation
