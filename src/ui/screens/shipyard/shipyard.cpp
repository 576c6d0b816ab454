/*
 * Moves the player between the shipyard's pages by two marks: m_nextPage, the page wanted, and
 * m_currentPage, the page on show. choose() sets the first and getNextViewInfo() asks for the
 * data; the arrival leads to changeTo(), which sets the second and swaps views and tabs. Saves,
 * replies and presses can overlap, so what comes late is compared with the marks before it moves
 * anything. initStaticData() has to run before choose(), because it makes the two panels that
 * choose() works with.
 */
#include "ui/screens/shipyard/shipyard.h"

#include "core/doors/places.h"
#include "core/doors/store.h"
#include "core/doors/story.h"
#include "data/models/hero.h"
#include "net/reply.h"
#include "net/requests/hero.h"
#include "net/requests/ships.h"
#include "net/requests/shipyard.h"
#include "net/requests/skills.h"
#include "ui/common/base_replies.h"
#include "ui/common/chat/chat_hint.h"
#include "ui/common/looks/tab_colours.h"
#include "ui/common/money/purse_strip.h"
#include "ui/common/ships/broken_equipment.h"
#include "ui/framework/levels.h"
#include "ui/framework/loading_indicator.h"
#include "ui/framework/numbers.h"
#include "ui/framework/story_fades.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window_manager.h"
#include "ui/scenes/places.h"
#include "ui/scenes/scene_loader.h"
#include "ui/screens/shipyard/chief.h"
#include "ui/screens/shipyard/skin_guide.h"
#include "ui/screens/shipyard/story_jobs.h"
#include "ui/screens/shipyard/upgrade/upgrade_dialog.h"
#include "wire/ships.h"
#include "wire/shipyard.h"
#include "wire/skills.h"

using namespace shipyard;

namespace {

constexpr const char* MAIN_VIEW = "shipyard/navrelUI_shipyard.csb";
constexpr const char* FLEET_TABS = "shipyard/navrelUI_shipyard_fleet.csb";
constexpr const char* WORKSHOP_TABS = "shipyard/navrelUI_shipyard_workshop.csb";
constexpr const char* CHIEF_VIEW = "shipyard/navrelUI_shipyard_dialog.csb";
constexpr int CITY_AREA = 7;

// By MainPage, and by Page.
constexpr const char* MAIN_BUTTONS[] = {"", "button_role", "button_items", "button_localitems"};
// The page's number is the index, so the order has to follow the enum. A page added in the middle
// of it needs its entry at the same position here.
constexpr const char* MINOR_BUTTONS[] = {"", "", "button_formation", "button_gear_equip", "button_appearence",
    "button_ship_building", "button_gear_crafting", "button_ship_enhance", "button_gear_enhance",
    "button_upgrade_ship", "button_upgrade_gear"};

// Null for a page without tabs.
const char* tabsOf(Page page) {
    if (mainPageOf(page) == MainPage::fleet) return FLEET_TABS;
    return mainPageOf(page) == MainPage::workshop ? WORKSHOP_TABS : nullptr;
}

// These two pages are sides of one panel, m_equipPanel, which is why a move between them must not
// hide it.
bool isGear(Page page) {
    return page == Page::gear || page == Page::appearance;
}

const Place place(SCENE_TAG::shipyard, &UIShipyard::createDock);
// A yard made with true lets init() open the repairs without asking the chief. Only a skin guide
// that is due comes before that.
const Hang repairs(doors::shipRepairs,
    [] { NRSceneLoader::changeToSceneByTag(SCENE_TAG::shipyard, [] { return make<UIShipyard>(true); }); });

}  // namespace

// The main tabs go through chooseMainPage(), which drops a press on the main page already wanted.
// The minor tabs call choose() directly.
const ButtonTable<UIShipyard> UIShipyard::buttons = {
    {"button_silver", [](UIShipyard&) { doors::store(StorePage::silver); }},
    {"button_gold", [](UIShipyard&) { doors::store(StorePage::gold); }},
    {"button_back", &UIShipyard::leave},
    {"button_role", [](UIShipyard& yard) { yard.chooseMainPage(Page::repair); }},
    {"button_items", [](UIShipyard& yard) { yard.chooseMainPage(Page::formation); }},
    {"button_localitems", [](UIShipyard& yard) { yard.chooseMainPage(Page::shipBuilding); }},
    {"button_formation", [](UIShipyard& yard) { yard.choose(Page::formation); }},
    {"button_gear_equip", [](UIShipyard& yard) { yard.choose(Page::gear); }},
    {"button_appearence", [](UIShipyard& yard) { yard.choose(Page::appearance); }},
    {"button_ship_building", [](UIShipyard& yard) { yard.choose(Page::shipBuilding); }},
    {"button_gear_crafting", [](UIShipyard& yard) { yard.choose(Page::gearCrafting); }},
    {"button_ship_enhance", [](UIShipyard& yard) { yard.choose(Page::shipEnhance); }},
    {"button_gear_enhance", [](UIShipyard& yard) { yard.choose(Page::gearEnhance); }},
    {"button_upgrade_ship", [](UIShipyard& yard) { yard.choose(Page::shipUpgrade); }},
    {"button_upgrade_gear", [](UIShipyard& yard) { yard.choose(Page::gearUpgrade); }},
};

// The row of a list that a page is drawn from. The pages ask for theirs again after a change.
template <class List>
ReplyRow<UIShipyard> UIShipyard::onList(void (UIShipyard::*came)(const List&), const char* refusal) {
    ReplyRow<UIShipyard> row = onAny<List>(came, refusal);
    // The capture takes the old notice before the assignment replaces it. The marks are set back
    // first, then the player is told.
    row.refused.tell = [notice = row.refused.tell](UIShipyard& yard, const Reply& reply) {
        yard.stayOnPage();
        notice(yard, reply);
    };
    return row;
}

// The proficiencies belong to no page, so their row is a plain one: their refusal must not call
// off a move that is under way.
const ReplyTable<UIShipyard> UIShipyard::replies = {
    onList(&UIShipyard::shipsCame, "TIP_DOCK_GET_FLEET_FAIL"),
    onList(&UIShipyard::shipQueueCame, "TIP_DOCK_GET_BUILDING_SHIP_FAIL"),
    onList(&UIShipyard::equipmentQueueCame, "TIP_DOCK_GET_BUILDING_EQUIP_FAIL"),
    onList(&UIShipyard::reinforceableShipsCame, "TIP_DOCK_REINFORCE_SHIP_LIST_FAIL"),
    onList(&UIShipyard::reinforceableEquipmentCame, "TIP_DOCK_REINFORCE_EQUIP_LIST_FAIL"),
    on<wire::GetProficiencyValuesResult>(&UIShipyard::proficienciesCame),
};

const EventTable<UIShipyard> UIShipyard::events = {
    {EVT_DRAMA_ENDED, [](UIShipyard&) { OnDramaPlayEnd(); }},
    {EVT_STORE_DELIVERED, &UIShipyard::askAgain},
};

RefPtr<UIShipyard> UIShipyard::createDock() {
    return make<UIShipyard>();
}

bool UIShipyard::init() {
    if (!UIBasicLayer::init()) return false;
    setUIType(UI_VIEW_TYPE::shipyard);
    use(buttons, ui::baseReplies, replies);
    doors::reportCityArea(CITY_AREA);
    if (SkinGuide::isDue()) {
        initStaticData(Page::formation);
        // The guide takes a reference to the gear panel, so it can be made only after
        // initStaticData() has made that panel.
        add(make<SkinGuide>(*this, *m_equipPanel), Level::guide);
    } else if (m_comesForRepairs || SkinGuide::skinHint()) {
        // A hint can be set without the guide being due, namely once ship_sail_changed is stored.
        // The player then still passes the chief by and lands on the repairs.
        initStaticData(Page::repair);
    } else {
        showChiefDialog(*this, [this](Page chosen) { greeted(chosen); });
        ui::showPurse(getViewRoot(CHIEF_VIEW));
    }
    request::getProficiencyValues(this);
    add(UIChatHint::createHint(), Level::bar);
    return true;
}

void UIShipyard::onEnter() {
    UIBasicLayer::onEnter();
    use(events);
}

void UIShipyard::showHost(bool shown, double) {
    ui::show(getViewRoot(CHIEF_VIEW), "panel_bargirl_dialog", shown);
}

void UIShipyard::notifyCompleted(JobIndex ended) {
    doNextJob(*this, ended);
}

// The chief's view stays under the loading indicator until the first page arrives or is refused.
// dismissChief() then removes both.
void UIShipyard::greeted(Page chosen) {
    UILoadingIndicator::showSelf(*this);
    mainButtonMoveToRight(*this, [this, chosen] { initStaticData(chosen); });
}

void UIShipyard::initStaticData(Page first) {
    Widget* view = openView(MAIN_VIEW);
    ui::setIcon(view, "image_bg", getCityAreaBgPath(hero().lastCityId, CITY_AREA_SHIPYARD));
    ui::showPurse(view);
    m_fleetPanel = make<UIShipyardFleet>();
    m_equipPanel = make<UIShipyardEquip>();
    add(m_fleetPanel, Level::hostedPage);
    add(m_equipPanel, Level::hostedPage);
    choose(first);
}

// ShipData keeps the values.
void UIShipyard::proficienciesCame() {
    request::SendGetMyMoney();
}

// A change that fails for the first time keeps the player here, with the notice. One that has failed before
// gets a last try.
void UIShipyard::leave() {
    // No panel means that the chief is still asking, so there is nothing to save.
    if (!m_fleetPanel) return button_callBack();
    if (std::exchange(m_isLeaving, true)) return;
    // This drops a move under way: a list that arrives now no longer matches m_nextPage and cannot
    // change the page.
    m_nextPage = m_currentPage;
    m_equipPanel->callOffOpening();
    // To be read before the saves start, since a refusal sets the edit's failure mark and the
    // answer would turn false. On the first press a new change gives true, and a refusal keeps the
    // player here. On the second press it gives false, and he leaves whatever the server answers.
    const bool isUntried = m_fleetPanel->unsaved().isUntried() || m_equipPanel->unsaved().isUntried();
    m_fleetPanel->save(
        [this, isUntried] { m_equipPanel->save([this, isUntried] { leaveAfterSaves(isUntried); }); });
}

void UIShipyard::leaveAfterSaves(bool staysIfTheyFailed) {
    // choose() clears the mark, so a player who picked another page while the saves ran is not
    // thrown out of the yard.
    if (!std::exchange(m_isLeaving, false)) return;
    if (staysIfTheyFailed && !(m_fleetPanel->unsaved().isSaved() && m_equipPanel->unsaved().isSaved()))
        return;
    m_equipPanel->sendWhatWasPutAside();
    button_callBack();
}

void UIShipyard::chooseMainPage(Page first) {
    // The comparison is with the page wanted, not the one on show. If the player on the formation
    // page presses the workshop and then the fleet before the workshop has come, the second press
    // still counts and takes him back.
    if (m_fleetPanel && mainPageOf(first) != mainPageOf(m_nextPage)) choose(first);
}

void UIShipyard::choose(Page page) {
    m_nextPage = page;
    m_isLeaving = false;
    // The callback given in openGear() changes the page without looking at m_nextPage. An opening
    // left running would pull the player to the gear after he has chosen something else.
    m_equipPanel->callOffOpening();
    HostedPage* edited = hostedPageOnShow();
    if (!edited) return getNextViewInfo();
    edited->save([this, page] {
        // The save may end after another choice. If gear and then shipBuilding are pressed during
        // one save, both callbacks run, but only the second finds its page in m_nextPage and asks
        // for data.
        if (m_nextPage == page && !m_isLeaving) getNextViewInfo();
    });
}

HostedPage* UIShipyard::hostedPageOnShow() const {
    if (m_currentPage == Page::formation) return m_fleetPanel.get();
    return isGear(m_currentPage) ? m_equipPanel.get() : nullptr;
}

void UIShipyard::getNextViewInfo() {
    const bool isForFleet = mainPageOf(m_nextPage) == MainPage::fleet;
    // Outside the fleet the mark for broken equipment sits on the main view. Within it,
    // shipsCame() sets the one on the fleet's tabs and openGear() hides it.
    ui::show(getViewRoot(MAIN_VIEW), "image_notify", BrokenMarks::any() && !isForFleet);
    switch (m_nextPage) {
        case Page::none: return;
        case Page::repair:
        case Page::formation: return request::getFleetAndDockShips(this);
        case Page::gear: return openGear(UIShipyardEquip::Side::gear);
        case Page::appearance: return openGear(UIShipyardEquip::Side::appearance);
        case Page::shipBuilding: return buildQueue.ask(ThingKind::ship);
        case Page::gearCrafting: return buildQueue.ask(ThingKind::shipEquipment);
        case Page::shipEnhance: return request::getReinforceShipList(this);
        case Page::gearEnhance: return request::getReinforceEquipList(this);
        case Page::shipUpgrade:
        case Page::gearUpgrade: return openUpgradeWindow();
    }
}

// Gear and the windows ask for theirs by themselves.
void UIShipyard::askAgain() {
    const bool isWindow = m_nextPage == Page::shipUpgrade || m_nextPage == Page::gearUpgrade;
    // When the wanted page is already on show, its reply changes no views and only draws it
    // afresh.
    if (!isGear(m_nextPage) && !isWindow) getNextViewInfo();
}

void UIShipyard::openGear(UIShipyardEquip::Side side) {
    ui::hide(getViewRoot(FLEET_TABS), "image_notify");
    m_equipPanel->open(side, [this, page = m_nextPage] { changeTo(page); });
}

// These two pages are windows, which ask for their lists by themselves.
void UIShipyard::openUpgradeWindow() {
    // This comes before the push: it closes the other upgrade window if that was on show, and sets
    // m_currentPage, by which the window is picked below.
    changeTo(m_nextPage);
    UIManager::PushUI(
        m_currentPage == Page::gearUpgrade ? _UI_SHIPYARD_ENHANCE_UPGRADE : _UI_SHIPYARD_SHIP_UPGRADE);
}

// Two pages share this reply, so the marks decide whose it is. If the repairs are on show and the
// player has since chosen the gear, a late reply redraws the repairs and moves nothing.
void UIShipyard::shipsCame(const wire::GetFleetAndDockShipsResult& ships) {
    if (m_nextPage == Page::repair || m_nextPage == Page::formation) changeTo(m_nextPage);
    if (m_currentPage == Page::repair) repairPage.show(ships);
    if (m_currentPage != Page::formation) return;
    ui::show(getViewRoot(FLEET_TABS), "image_notify", BrokenMarks::any());
    m_fleetPanel->updateFleetAndDockView(ships);
    // The story starts after the ships are drawn, and again from the arrival with each new list
    // for this page.
    notifyCompleted(JOB_ARRIVAL);
}

void UIShipyard::shipQueueCame(const wire::GetBuildingShipsResult& queue) {
    if (arriveAt(Page::shipBuilding)) buildQueue.show(queueOf(queue));
}

void UIShipyard::equipmentQueueCame(const wire::GetBuildingEquipmentResult& queue) {
    if (arriveAt(Page::gearCrafting)) buildQueue.show(queueOf(queue));
}

void UIShipyard::reinforceableShipsCame(const wire::GetReinforceShipListResult& list) {
    if (arriveAt(Page::shipEnhance)) reinforcement.show(reinforceablesOf(list));
}

void UIShipyard::reinforceableEquipmentCame(const wire::GetReinforceEquipListResult& list) {
    if (arriveAt(Page::gearEnhance)) reinforcement.show(reinforceablesOf(list));
}

// The button of the page that did not come works again.
void UIShipyard::stayOnPage() {
    if (!getViewRoot(MAIN_VIEW)) return;
    // chooseMainPage() compares with m_nextPage. Were it left at the refused page, another press
    // on the same main tab would be ignored.
    m_nextPage = m_currentPage;
    dismissChief();
}

// Three cases: a wanted page is moved to, a page on show is drawn again, and for any other the
// result is false and the caller drops the list.
bool UIShipyard::arriveAt(Page page) {
    if (page == m_nextPage) changeTo(page);
    return page == m_currentPage;
}

// The order matters: hideCurrentPage() reads m_currentPage as the old page, the two button methods
// read it as the new one. The early return keeps a mere refresh from closing the page's views.
void UIShipyard::changeTo(Page page) {
    if (page == m_currentPage) return;
    dismissChief();
    hideCurrentPage(page);
    m_currentPage = page;
    changeMainButtonState();
    changeMinorButtonState();
}

void UIShipyard::hideCurrentPage(Page next) {
    switch (m_currentPage) {
        case Page::none: break;
        case Page::repair: repairPage.hide(); break;
        case Page::formation: m_fleetPanel->hide(); break;
        case Page::gear:
        case Page::appearance:
            if (!isGear(next)) m_equipPanel->hide();
            break;
        case Page::shipBuilding:
        case Page::gearCrafting: buildQueue.hide(); break;
        case Page::shipEnhance:
        case Page::gearEnhance: reinforcement.hide(); break;
        case Page::shipUpgrade: UIManager::CloseUI(UIManager::GetUIInst(_UI_SHIPYARD_SHIP_UPGRADE)); break;
        case Page::gearUpgrade: UIManager::CloseUI(UIManager::GetUIInst(_UI_SHIPYARD_ENHANCE_UPGRADE)); break;
    }
    // Tabs stay open between pages that share them, as from formation to gear, and close when the
    // next page has others or none.
    if (const char* tabs = tabsOf(m_currentPage); tabs && tabs != tabsOf(next)) closeView(tabs);
}

void UIShipyard::changeMainButtonState() {
    Widget* view = getViewRoot(MAIN_VIEW);
    TAB_CAPTIONS.choose(ui::find(view, "panel_tabs"), MAIN_BUTTONS[int(mainPageOf(m_currentPage))]);
    ui::show(view, "image_bg", m_currentPage == Page::repair);
    ui::show(view, "image_1", m_currentPage != Page::repair);
}

void UIShipyard::changeMinorButtonState() {
    if (const char* tabs = tabsOf(m_currentPage))
        TAB_CAPTIONS.choose(
            ui::find(openView(tabs), "listview_two_butter"), MINOR_BUTTONS[int(m_currentPage)]);
}

// Runs at each change of page, though the chief's view is there at most for the first, hence the
// check.
void UIShipyard::dismissChief() {
    UILoadingIndicator::removeSelf(*this);
    if (getViewRoot(CHIEF_VIEW)) closeView(CHIEF_VIEW);
}
