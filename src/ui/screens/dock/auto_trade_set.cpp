// The window in which an automatic trade is set up and started, and its help. The route is kept by the
// automatic trade itself; the dock below answers for the supplies and sailors that are ordered here.
#include <algorithm>

#include "core/doors/auto_trade.h"
#include "core/scene_tags.h"
#include "data/data_utils.h"
#include "data/legacy/thing_names.h"
#include "data/legacy/world_records.h"
#include "data/models/city.h"
#include "data/models/hero.h"
#include "data/models/port.h"
#include "data/picture_paths.h"
#include "data/sums.h"
#include "net/requests/sailing.h"
#include "net/requests/tavern.h"
#include "ui/common/cities/city_list.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/scenes/scene_loader.h"
#include "ui/screens/dock/chief_mate.h"
#include "ui/screens/dock/purchase_rules.h"
#include "ui/screens/dock/windows.h"
#include "wire/sailing.h"
#include "wire/tavern.h"

namespace {

constexpr _E_WINDOWS _UI_COMMON_INFO{134};

constexpr int HOME_SLOT = 1, SECOND_SLOT = 2, LAST_SLOT = 3;
constexpr int FAST_HIRE = 1;

PortData& port() {
    return PortData::getInstance();
}

int homeCity() {
    return hero().lastCityId;
}

// 0 for none.
int cityAt(int slot) {
    // The first stop is the city that the hero is in and is not read from the stored route.
    return slot == HOME_SLOT ? homeCity() : doors::autoTradeRoute()[slot];
}

// Licensed, visited, not on the route yet, and within the supplies' reach from the stop before.
std::vector<int> candidatesFor(int slot) {
    const CityData& world = CityData::getInstance();
    const int stops[] = {cityAt(HOME_SLOT), cityAt(SECOND_SLOT), cityAt(LAST_SLOT)};
    std::vector<int> cities = world.licenseCityIds;
    // Reach is measured from the slot before: for slot 3 from the city in slot 2, not from home.
    // The slot must therefore be 2 or 3.
    std::erase_if(cities, [&, from = cityAt(slot - 1)](int cityId) {
        return std::ranges::count(stops, cityId) || !world.IsVisitedCity(cityId) ||
               !DataUtils::CouldAutoSailBetween(from, cityId);
    });
    return cities;
}

// Collects a route of up to three stops and a crew size, then starts the trade. Opening draws the
// route, sets the crew goal and orders missing supplies; the slider only moves the goal and sends
// no request. setOut() hires or pays off the difference, the crew's reply leads to
// askForTheFleet(), and the reply to that leads to StartAutoTrade(), which checks the port once
// more before sail() changes the scene.
class UIDockAutotradeSet : public IUIBase {
    static const ButtonTable<UIDockAutotradeSet> buttons;
    static const ReplyTable<UIDockAutotradeSet> replies;

    // The whole crew to sail with, not the number to hire; requests use its difference from
    // port().currentCrewNum.
    int crewGoal = 0;

    Widget* rowOf(int slot) const { return ui::find(m_mainWidget, "panel_city_" + std::to_string(slot)); }

    void OnShow() override {
        use(buttons, replies);
        showRoute();
        const int aboard = port().currentCrewNum, room = port().maxCrewNum, required = port().requiredCrew;
        ui::setProgress(m_mainWidget, "progressbar_supply_add", aboard, room);
        if (auto* slider = ui::find<Slider>(m_mainWidget, "slider_dropitem_sailors_num")) {
            // The slider covers only the span above the required crew. With 60 berths, 20 required
            // and 40 aboard, it shows 20 out of 40.
            slider->setPercent(Stock{.room = room - required}.percentOf(limitedDifference(aboard, required)));
            slider->onChange([this](Slider& moved) { SliderSailorCallback(moved.percent()); });
        }
        // With 60 berths and 20 required, 40 aboard gives a goal of 40, 10 gives 20 and 70 gives
        // 60. The goal is taken from the crew directly, since a whole percent read back from the
        // slider could shift it. It must be set before topUpSupplies(), which reads it.
        setCrewGoal(std::max(std::min(aboard, room), required));  // nobody is paid off unasked
        topUpSupplies();
    }

    void topUpSupplies() {
        if (port().IsFullSupply() && !port().supplyNotFull) return;
        // Both fields are set before the request goes out, so that they are in place when its
        // reply comes.
        port().hireAfterSupply = true;
        // A goal below the crew aboard orders 0 sailors here, not a negative number; paying off is
        // left to setOut().
        port().crewToHire = std::max(limitedDifference(crewGoal, port().currentCrewNum), 0);
        request::addSupply(port().missingSupply(), this);
    }

    void SliderSailorCallback(int percent) {
        setCrewGoal(tradeCrewAt(percent, port().requiredCrew, port().maxCrewNum));
    }

    void setCrewGoal(int sailors) {
        crewGoal = sailors;
        ui::setFraction(m_mainWidget, "label_ship_sailors_num_1", crewGoal, port().maxCrewNum);
        ui::setProgress(m_mainWidget, "progressbar_supply", crewGoal, port().maxCrewNum);
        // The days are reckoned for the chosen crew, not for the one aboard, so moving the slider
        // can bring up the tip. Empty slots are passed over. The tip does not hold the goal back:
        // it stays as set.
        const auto isTooFar = [days = daysOfSupply(port().currentSupply, crewGoal)](int cityId) {
            return cityId > 0 && DataUtils::GetSailRoadDays(cityId) > days;
        };
        if (isTooFar(cityAt(SECOND_SLOT)) || isTooFar(cityAt(LAST_SLOT)))
            UIManager::ShowTipsOneBtn("TIP_AUTO_TRADE_NOT_ARRIVE");
    }

    void showRoute() {
        showCity(HOME_SLOT);
        ShowOtherCity(SECOND_SLOT);
        ShowOtherCity(LAST_SLOT);
        RefreshPortCnt();
    }

    void showCity(int slot) {
        const int cityId = cityAt(slot);
        ui::show(rowOf(slot), "image_flag", cityId > 0);
        if (cityId > 0) ui::setIcon(rowOf(slot), "image_flag", getCountryIconByCityID(cityId));
        ui::setText(rowOf(slot), "label_city", getCityInfoByID(cityId).name);
    }

    // A city can be added only behind another.
    void ShowOtherCity(int slot) {
        showCity(slot);
        Widget* button = ui::find(rowOf(slot), "button_addport");
        ui::setPhrase(button, "", cityAt(slot) > 0 ? "IDS_COMMON_REMOVE" : "IDS_COMMON_ADD");
        // The add buttons of both rows share one handler, and the tag is how addOrRemove() learns
        // which slot was tapped.
        ui::setTag(button, "", slot);
        ui::setActive(button, "", cityAt(slot - 1) > 0);
    }

    void RefreshPortCnt() {
        ui::setFraction(m_mainWidget, "label_portsnum_num", doors::autoTradeRoute().size(), LAST_SLOT);
    }

    void addOrRemove(const Widget& button) {
        const int slot = button.tag();
        // The same button does both jobs: an empty slot opens the city list, a filled one has the
        // route cut at it.
        if (cityAt(slot) <= 0) return ShowChooseCity(slot);
        doors::cutAutoTradeRoute(slot);
        // All rows are redrawn, because the button of slot 3 is active only while slot 2 has a
        // city.
        showRoute();
    }

    void ShowChooseCity(int slot) {
        // The choice arrives later and its callback uses this window, hence whileOpen().
        ui::chooseCity(candidatesFor(slot), "IDS_AUTOTRADE_NO_CITY", whileOpen([this, slot](int cityId) {
            doors::SetAutoTradeCity(cityId, slot);
            showRoute();
        }));
    }

    // The start waits for the crew to change, and then for the fleet's new figures. Its requests hold the
    // window, or a second tap would hire the crew again.
    void setOut() {
        if (cityAt(SECOND_SLOT) <= 0) return UIManager::ShowTipsOneBtn("IDS_AUTOTRADE_CITY_LIMIT");
        // Positive means hire, negative pay off: with 40 aboard, a goal of 50 hires 10 and a goal
        // of 30 pays off 10. At 0 no crew reply will come, so the next step is taken from here, by
        // way of the fleet's figures if supplies are not full.
        const int missing = limitedDifference(crewGoal, port().currentCrewNum);
        port().hireAfterSupply = false;  // the dock is to hire nobody on top
        // Supplies that are still on their way would be bought a second time.
        if (missing == 0) return port().IsFullSupply() ? StartAutoTrade() : askForTheFleet();
        if (missing > 0)
            request::getCrew(missing, FAST_HIRE, this);
        else
            request::tarvenFireSailors(-missing, this);
    }

    // The reply to this request is what carries on to StartAutoTrade(), through the reply table.
    void askForTheFleet() { request::getVisitedCities(this); }

    void StartAutoTrade() {
        // Asked only after the crew has changed, so that it judges the fleet that will really
        // sail. A null pointer means that nothing is in the way.
        if (const char* obstacle = port().GetOutSea()) return UIManager::ShowTipsOneBtn(obstacle);
        if (!port().hasFrailShip) return sail();
        UIManager::ShowTipsTwoBtn(
            dock::askWithWarning(ui::phrase("TIP_WHARF_GO_SEA")), nullptr, whileOpen([this] { sail(); }));
    }

    void sail() {
        // Here the field takes the whole crew goal, whereas topUpSupplies() puts only the missing
        // sailors in it.
        port().crewToHire = crewGoal;
        doors::StartAutoTrade();
        NRSceneLoader::changeToSceneByTag(SCENE_TAG::sea);
    }
};

const ButtonTable<UIDockAutotradeSet> UIDockAutotradeSet::buttons = {
    {"button_addport", &UIDockAutotradeSet::addOrRemove},
    {"button_setout", &UIDockAutotradeSet::setOut},
    {"button_close", &UIDockAutotradeSet::CloseMe},
    {"button_license_info", [](UIDockAutotradeSet&) { UIManager::PushUI(_UI_COMMON_INFO); }},
};

// Hiring and paying off go on in the same way. Since the reply with the visited cities starts the
// trade, this window must not ask for them for another purpose.
const ReplyTable<UIDockAutotradeSet> UIDockAutotradeSet::replies = {
    on<wire::GetCrewResult>(&UIDockAutotradeSet::askForTheFleet),
    on<wire::FireCrewResult>(&UIDockAutotradeSet::askForTheFleet),
    on<wire::GetVisitedCitiesResult>(&UIDockAutotradeSet::StartAutoTrade),
};

// The help text in a scrolling list. OnMenuCallback() ignores which widget was pressed, so each
// press that reaches it closes the window.
class UICommonInfo : public IUIBase {
    void OnShow() override {
        ui::setPhrase(m_mainWidget, "label_item_name", "IDS_AUTOTRACE_INFO_TITLE");
        ui::setParagraph(m_mainWidget, "list_info/label_info", ui::phrase("IDS_AUTOTRACE_INFO_CONTENT"));
        ui::addListViewBar(m_mainWidget, "list_info");
    }

    void OnMenuCallback(Widget&) override { CloseNow(); }
};

// These objects tie each class to its window id, the one that PushUI() takes.
const Window<UIDockAutotradeSet> setUp(_UI_DOCK_AUTOTRADE_SET);
const Window<UICommonInfo> help(_UI_COMMON_INFO);

}  // namespace
