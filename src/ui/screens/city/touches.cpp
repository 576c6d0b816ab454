// Where each touch on the city's own widgets leads. The buttons of the views over it are wired where those
// open.
#include "app/doors/companions.h"
#include "app/doors/guild.h"
#include "app/doors/handbook.h"
#include "app/doors/mail.h"
#include "app/doors/offers.h"
#include "app/doors/quest_book.h"
#include "app/doors/sea_map.h"
#include "app/doors/settings.h"
#include "app/doors/social.h"
#include "app/doors/store.h"
#include "app/platform/utils.h"
#include "app/scenes/scene_loader.h"
#include "data/models/activity.h"
#include "data/models/activity_event.h"
#include "data/models/bonus.h"
#include "data/models/hero.h"
#include "engine/core/app.h"
#include "net/protocol.h"
#include "net/requests/senders.h"
#include "ui/framework/views.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/city/button_bar.h"
#include "ui/screens/city/main_city.h"
#include "ui/screens/city/seen_marks.h"
#include "ui/screens/city/unlocks.h"

namespace {

// The sign-in view goes in at 100 and so lies over the companions and the handbook, which go in at
// 10.
constexpr int FEATURE_Z = 10, SIGN_IN_Z = 100;
constexpr int FIRST_RANKING = 1;

auto goTo(SCENE_TAG place) {
    // The place is captured by value, because the table keeps the handler long after this call has
    // returned.
    return [place](UIMain&) { NRSceneLoader::changeToSceneByTag(place); };
}

auto storeOn(StorePage page) {
    return [page](UIMain&) { doors::store(page); };
}

auto window(_E_WINDOWS id) {
    return [id](UIMain&) { UIManager::PushUI(id); };
}

void hideTracker() {
    NREventManager::PushEvent(EVT_TASK_TRACKER_HIDE);
}

// For what covers the task tracker.
template <class Action>
auto overTracker(Action action) {
    // The tracker goes first, so it is already told to hide when the action lays its view over the
    // city or sends its request.
    return [action](UIMain& city) {
        hideTracker();
        action(city);
    };
}

void enterTavern(UIMain&) {
    // The money is asked for only when the change of scene has succeeded; a refused change sends
    // nothing.
    if (NRSceneLoader::changeToSceneByTag(SCENE_TAG::tavern)) NRMsgFunc1::SendGetMyMoney();
}

void openSchool(UIMain&, Widget& button) {
    // A dimmed button still hears the touch, so the brightness is tested here and the player gets
    // a tip instead of the window.
    if (button.bright())
        UIManager::PushUI(_UI_TEACHING_CENTER_SEARCH);
    else
        UIManager::ShowTips("IDS_NOT_OPEN");
}

void explainLock(UIMain& city, Widget& lock) {
    // An empty tip means that there is nothing to tell, and then no view opens at all.
    if (const std::string tip = unlockTip(lock.name()); !tip.empty()) UIInform::openViewAutoClose(city, tip);
}

void openUnions(UIMain&) {
    // The mark is set on the way in, whether or not the player goes on to choose a union.
    seen::mark(seen::UNION);
    UIManager::PushUI(_UI_UNION_SELECT);
}

void openHandbook(UIMain&) {
    // The handbook hangs on the app's scene and not on the city, so the search for an open one is
    // made there. A second touch while it is open does nothing.
    if (app().scene()->child("handbook")) return;
    DataUtils::SetBoolForKey(seen::HANDBOOK, true, Scope::player);
    app().scene()->add(doors::createHandBook(), FEATURE_Z);
}

void openDailyTasks(UIMain&) {
    // The flag is set before the request goes out, so it already stands when the reply comes.
    BonusData::getInstance().isClickActivity = true;
    NRMsgFunc1::GetUserTasksDetail();
}

}  // namespace

// Market, palace, city hall and shipyard pass through the guard. Tavern, dock and character centre
// do not. The bank has a check of its own, and the insurance hint shares its handler, which tells
// the two apart by the widget's name.
const ButtonTable<UIMain> UIMain::buildings = {
    {"button_market", [](UIMain& city) { city.enterGuarded(SCENE_TAG::market); }},
    {"button_palace", [](UIMain& city) { city.enterGuarded(SCENE_TAG::palace); }},
    {"button_cityhall", [](UIMain& city) { city.enterGuarded(SCENE_TAG::palace); }},
    {"button_shipyard", [](UIMain& city) { city.enterShipyard(); }},
    {"button_bank", &UIMain::enterBank},
    {hint::INSURANCE, &UIMain::enterBank},
    {"button_tavern", enterTavern},
    {"button_dock", goTo(SCENE_TAG::dock)},
    {"button_village_tavern", goTo(SCENE_TAG::tavern)},
    {"button_village_cityhall",
        [](UIMain& city) { UIInform::openConfirmYes(city, "TIP_MAIN_VILLAGE_NOT_OPEN"); }},
    {"image_head_player_bg", goTo(SCENE_TAG::characterCentre)},
};

// Sound::none stands where the handler sees to the sound itself or where a touch may come to
// nothing: the fold button, for one, clicks only when the bar really starts to move.
const ButtonTable<UIMain> UIMain::features = {
    {"button_coin", storeOn(StorePage::silver)},
    {"button_add_coin", storeOn(StorePage::silver)},
    {"button_gold", storeOn(StorePage::gold)},
    {"button_add_gold", storeOn(StorePage::gold)},
    {"button_shop", storeOn(StorePage::offers)},
    {"button_task", [](UIMain&) { doors::openTaskLayer(QuestBookPage::tasks); }},
    {"button_mail", [](UIMain&) { doors::openEmailView(); }},
    {"button_friend", [](UIMain& city) { doors::openFriends(city); }},
    {"button_chat", [](UIMain& city) { doors::openChat(city, ""); }},
    {"button_guild", [](UIMain&) { doors::openGuildLayer(); }},
    {"button_teaching", openSchool, Sound::none},
    {"button_rank", [](UIMain&) { NRMsgFunc1::GetRankingInfo(FIRST_RANKING); }},
    {"button_union", openUnions, Sound::none},
    {"button_companions", &UIMain::openCompanions},
    {"button_handbook", openHandbook},
    {"button_customerservice",
        [](UIMain&) { Utils::ShowFreshDesk(protocol().loginEmail(), hero().heroName); }},
    {"button_map", overTracker([](UIMain& city) { city.add(doors::createMap()); })},
    {"button_set", [](UIMain&) { doors::openSettingLayer(); }},
    {"button_productionbase", [](UIMain&) { NRMsgFunc1::SendGetCurPlantation(local_id::VISIT_PLANTATION); }},
    {"image_lock_", explainLock, Sound::none},
    {"button_switch", &UIMain::switchHelpTexts},
    {"label_change_0", &UIMain::switchHelpTexts},
    {"button_city_name_bg", &UIMain::openCityInformation},
    {"button_unfold", &UIMain::foldButtonBar, Sound::none},
};

// Entries wrapped in overTracker hide the task tracker first. Racing and the daily reward are not
// wrapped, because takeUpEntry hides it for them; wrapping them as well would push the event
// twice.
const ButtonTable<UIMain> UIMain::eventEntries = {
    {"button_bonus", [](UIMain&) { NRMsgFunc1::SendGetEmailVerifiedInfo(); }},
    {"button_event", openDailyTasks},
    {"button_activities", window(_UI_ACTIVITY_LIST)},
    {"button_libao", overTracker([](UIMain& city) { city.add(doors::createGiftLayer()); })},
    {"button_sailracing", &UIMain::openRacing},
    {"button_christmas", &UIMain::openHolidaySale},
    {"button_dailyreward", &UIMain::openDailyReward},
    {"button_activity_bases", overTracker([](UIMain& city) { protocol().getPirateAttackInfo(&city); })},
    {"button_activity_pirate", overTracker([](UIMain&) { doors::openTaskLayer(QuestBookPage::events); })},
    {"button_verify", overTracker([](UIMain& city) { doors::verifyAccount(city); })},
    {"button_war", overTracker([](UIMain& city) { protocol().getCityPrepareStatus(&city); })},
    {"button_invent", &UIMain::openGetFaceBookReward},
    {NEW_FEATURES_ENTRY, &UIMain::openNewFeatures},
};

const ButtonTable<UIMain> UIMain::hintsAndPeople = {
    {hint::DAMAGE, &UIMain::explainDamage},
    {hint::CREW, &UIMain::explainCrewShortage},
    {hint::OVERWEIGHT, &UIMain::explainOverweight},
    {hint::DROP_RATE, &UIMain::initAndFlushDropRateView},
    {hint::UNION_SERVICE, &UIMain::FlushServiceView},
    {"image_head", &UIMain::offerDelivery},
    {"image_npc_bg", window(_UI_CITY_EVENT)},
};

void UIMain::menuCall_func(Widget& touched) {
    // A touch for which pressButton gives false still gets the click sound from here.
    if (!pressButton(touched)) audio().vplayButtonEffect();
}

// In a village it says so, and gives true.
bool UIMain::isVillageWithout(const char* notice) {
    if (!isVillage(hero().lastCityId)) return false;
    UIInform::openConfirmYes(*this, notice);
    return true;
}

bool UIMain::enterGuarded(SCENE_TAG building) {
    // The order matters: the guard is asked first, and an objection ends the expression before any
    // change of scene is tried. The result is true only when the scene has really changed.
    return guardLetsPass(standing().objection()) && NRSceneLoader::changeToSceneByTag(building);
}

bool UIMain::enterShipyard() {
    // The village comes first, so there the player reads one notice and the guard is not asked as
    // well.
    return !isVillageWithout("TIP_VILLAGE_CANNOT_REPAIR_SHIP_CONTENT") && enterGuarded(SCENE_TAG::shipyard);
}

// The bank serves enemies too, but nobody who is wanted.
void UIMain::enterBank(Widget& touched) {
    if (isVillageWithout("TIP_VILLAGE_CANNOT_ENTER_BANK_HERE")) return;
    // Of the whole standing only isWanted is looked at. A player who owes the landing fee or lacks
    // a disguise is not stopped for it here, unlike at the doors that use objection().
    if (!guardLetsPass(standing().isWanted ? GuardChat::wanted : GuardChat::none)) return;
    // The insurance flag is raised only after the scene has changed, and only for a touch on the
    // hint. The plain bank button leaves the flag as it was.
    if (NRSceneLoader::changeToSceneByTag(SCENE_TAG::bank) && touched.name() == hint::INSURANCE)
        hero().isOpenBankInsurance = true;
}

void UIMain::openCompanions() {
    // The flag is kept on the hero and not on this screen. It stops a second touch from laying
    // another companion layer over the first.
    if (hero().companionLayerOpen) return;
    const RefPtr<Node> companions = doors::createCompanionLayer();
    hero().companionLayerOpen = companions != nullptr;
    add(companions, FEATURE_Z);
}

void UIMain::openDailyReward() {
    // The entry is taken up even when the sign-in view is already open; only the adding of the
    // view depends on that.
    takeUpEntry(seen::DAILY_REWARD, Badge::rewardWaits);
    if (!child("dailyreward")) add(doors::createEveryDaysign(), SIGN_IN_Z);
}

// The last of the three replies opens the window.
void UIMain::openRacing() {
    takeUpEntry(seen::RACING, Badge::racing);
    // The flag has to stand before the questions go out, since their replies decide about the
    // window.
    ActivityEventData::getInstance().isOpenOnMain = true;
    ActivityEventData::askAboutTheRace();
}

// What racing and the daily reward have in common: the tracker hides, the city's job step is
// reported, the entry counts as seen and its badge stops. The holiday sale does only the last two
// and leaves the tracker alone.
void UIMain::takeUpEntry(const char* entry, Badge badge) {
    hideTracker();
    NREventManager::PushEvent(EVT_CITY_JOB_STEP);
    seen::mark(entry);
    badges.stop(badge, root);
}

void UIMain::openHolidaySale() {
    seen::mark(seen::HOLIDAY);
    badges.stop(Badge::holiday, root);
    ActivityData::getInstance().openSale();
}

void UIMain::switchHelpTexts() {
    // Until the jobs have checked the help guide, a touch on the switch does nothing.
    if (jobs.m_helpGuideChecked) doors::ChangeHelpTextContainerStatus(*root, ui::scenePath(CITY_SCENE_FILE));
}

void UIMain::foldButtonBar() {
    // A touch during the movement is dropped without a sound, so that one fold or unfold ends
    // before the next begins.
    if (isButtonBarMoving(root)) return;
    audio().vplayButtonEffect();
    showAndHideCityButton(root);
}
