// What the next level of the hall or of a building asks and brings.
#include <algorithm>

#include "core/util/joined.h"
#include "data/models/city.h"
#include "data/static/records/plantation.h"
#include "data/sums.h"
#include "net/requests/plantation.h"
#include "ui/common/details/legend.h"
#include "ui/framework/clocks.h"
#include "ui/framework/numbers.h"
#include "ui/framework/tables.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/screens/plantation/shared.h"

namespace plantation {

namespace {

// One window serves the hall and a single building. The kind given at construction picks the panel
// that is filled on showing and, after a tap on the yes button, the request that goes out.
class UIPlantationUpgrade : public IUIBase {
public:
    explicit UIPlantationUpgrade(UpgradeKind kind = UpgradeKind::hall, int instanceId = 0)
        : m_nUpgradeKind(kind), m_nBuildingInsId(instanceId) {}

private:
    static const ButtonTable<UIPlantationUpgrade> buttons;

    // Both are fixed for the window's life, so the request sent by upgrade() speaks of the same
    // thing as the numbers on the panel. The instance id is read only for a building.
    const UpgradeKind m_nUpgradeKind;
    const int m_nBuildingInsId;

    void OnShow() override {
        use(buttons);
        const bool isHall = m_nUpgradeKind == UpgradeKind::hall;
        Widget* panel = ui::find(m_mainWidget, isHall ? "Panel_base" : "Panel_building");
        ui::show(panel, "");
        // The fill function runs as an argument, so the panel gets its texts first and the answer
        // then decides whether the yes button is active. An early false leaves the remaining
        // labels untouched.
        ui::setActive(m_mainWidget, "button_yes", isHall ? showHall(panel) : showBuilding(panel));
    }

    // These three say whether the conditions are met. Where there is no next level, they are not.
    bool showHall(Widget* panel) {
        const SDPlantHallLevelUp* next = nextHallLevel();
        const CityDataModel* city = CityData::getInstance().GetCurrentCityData();
        if (!next || !city) return false;
        const SDPlantHallLevelUp* present = PlantationDataHelper::GetLevelHall(current().plantationLevel);
        const std::string newTypes =
            joined(PlantationDataHelper::GetUnlockBuildingIDAtPlantationLevel(next->level),
                [](int typeId) { return ui::phrase(SDPlantBuilding::row(typeId).name); });

        ui::setPhrase(m_mainWidget, "label_title", "IDS_PLANTATION_BASE");
        // Shows the difference, not the total: 5 buildings now and 7 at the next level give 2.
        // Without a row for the present level the count starts from 0, so the whole new number is
        // shown.
        ui::setText(panel, "label_maxbuild_num",
            ui::withSign(int64_t(next->building_num) - (present ? present->building_num : 0)));
        ui::setText(panel, "label_info", newTypes);
        ui::setNumber(m_mainWidget, "label_cost_num", next->up_need_coin);
        ui::setPhrase(m_mainWidget, "label_worker_0", "IDS_BUILDING_TIME",
            {{"[time]", ui::formatHourMinuteSecond(next->up_need_time)}});
        // The array is complete before all_of looks at it, so the three rows are drawn even when
        // the first condition fails. A chain of && would stop there and leave the later icons
        // without number and check mark.
        const bool met[] = {
            showDevelopment(
                "population", Legend::cityPopulation, city->cityPopulation, next->up_need_popu_development),
            showDevelopment("trade", Legend::cityTrade, city->cityTrade, next->up_need_trad_development),
            showDevelopment("manufacture", Legend::cityManufacture, city->cityManufacture,
                next->up_need_manu_development),
        };
        return std::ranges::all_of(met, std::identity());
    }

    // The kind is part of the widget names: "trade" leads to image_city_trade and, inside it,
    // label_trade_num. A value equal to the need already counts as met.
    bool showDevelopment(const std::string& kind, Legend legend, int reached, int needed) {
        Widget* icon = ui::find(m_mainWidget, "image_city_" + kind);
        ui::setNumber(icon, "label_" + kind + "_num", needed);
        showCheckMark(icon, reached >= needed);
        ui::explainOnTouch(*this, icon, legendTag(legend));
        return reached >= needed;
    }

    bool showBuilding(Widget* panel) {
        const NRPlantationBuilding* building = buildingOf(m_nBuildingInsId);
        if (!building) return false;
        // Looks up the row one level above the building's present one. No such row means no next
        // level, and the answer is false.
        const SDPlantBuildingLevelUp* next = PlantationDataHelper::GetLevelBuilding(
            building->buildingId, limitedSum(building->buildingLevel, 1));
        if (!next) return false;
        // The level of the hall alone decides the answer for a building. The coins and the time
        // are displayed below but not compared with anything here.
        const bool isHallHighEnough = current().plantationLevel >= next->require_hall_level;

        ui::setText(panel, "label_population_num",
            ui::phrase("IDS_PLANTATION_BASE_LEVEL") + " " + ui::LvFormat(next->require_hall_level));
        showCheckMark(panel, isHallHighEnough);
        showGain(panel, *next);
        ui::setNumber(m_mainWidget, "label_cost_num", next->up_need_coin);
        ui::setText(m_mainWidget, "label_worker_0",
            labelled("IDS_UPGRADE_TIME", ui::formatHourMinuteSecond(next->up_need_time)));
        return isHallHighEnough;
    }

    // A building that makes nothing houses more workers.
    static void showGain(Widget* panel, const SDPlantBuildingLevelUp& next) {
        const auto before = PlantationDataHelper::FetchProduceIDCountTime(next.building_id, next.level - 1);
        const auto then = PlantationDataHelper::FetchProduceIDCountTime(next.building_id, next.level);
        // The gain in workers is the starting text. It gives way to the gain in output only when
        // both levels have a production row, since a difference needs the two of them.
        std::string gain = labelled("IDS_WORKER", ui::withSign(next.provide_labour));
        if (before && then) {
            gain = labelled("IDS_PRODUCTIVITY", ui::withSign(int64_t(then->amount) - before->amount));
            // The sign is written apart because the formatter gets the absolute value. A cycle
            // that goes from 3600 to 3000 seconds gives -600, shown as " -" and the time for 600;
            // no change shows a plus.
            const int64_t change = int64_t(then->seconds) - before->seconds;
            ui::setText(panel, "label_cycle_num",
                (change < 0 ? " -" : " +") + ui::formatHourMinuteSecond(std::abs(change)));
        }
        ui::setText(panel, "label_nextlevel_0", gain);
        ui::show(panel, "Panel_cycle", then.has_value());
    }

    // The hall's request needs no id, a building's names the instance. The window closes at once,
    // without waiting for an answer.
    void upgrade() {
        if (m_nUpgradeKind == UpgradeKind::hall)
            request::SendUpgradeCityPlantation();
        else
            request::SendUpgradeCityPlantationBuilding(m_nBuildingInsId);
        CloseMe();
    }
};

const ButtonTable<UIPlantationUpgrade> UIPlantationUpgrade::buttons = {
    {"button_no", &UIPlantationUpgrade::CloseMe},
    {"button_yes", &UIPlantationUpgrade::upgrade},
};

constexpr _E_WINDOWS _UI_PLANTATION_UPGRADE{238};
const Window<UIPlantationUpgrade> upgradeWindow(_UI_PLANTATION_UPGRADE);

}  // namespace

// The way in from outside this file's unnamed namespace. For the hall the instance id has no
// effect.
void openUpgrade(UpgradeKind kind, int instanceId) {
    UIManager::OpenUI(_UI_PLANTATION_UPGRADE, make<UIPlantationUpgrade>(kind, instanceId));
}

}  // namespace plantation
