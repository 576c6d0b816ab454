/*
 * Loads the city's scene, holds it back until the city's data arrive, and hands the work to the
 * objects in Parts. init asks for the data, after the companion's items where a story needs them.
 * cityDataTold stores each reply in the shared visit first, because showBarData and the parts draw
 * from there; showBarData then starts the queue of jobs. Mail replies refresh the marks, and a
 * one-second clock drives the countdowns until none is left.
 */
#include "ui/screens/city/main_city.h"

#include "core/doors/social.h"
#include "core/doors/story.h"
#include "core/doors/task_tracker.h"
#include "data/models/account.h"
#include "data/models/hero.h"
#include "engine/scenefile/scenefile.h"
#include "engine/scenefile/timeline.h"
#include "net/protocol.h"
#include "net/reply.h"
#include "net/requests/city.h"
#include "net/requests/items.h"
#include "net/requests/rewards.h"
#include "net/requests/tasks.h"
#include "ui/common/base_replies.h"
#include "ui/common/voyages/race.h"
#include "ui/framework/loading_indicator.h"
#include "ui/framework/story_fades.h"
#include "ui/framework/views.h"
#include "ui/scenes/places.h"
#include "ui/scenes/scene.h"
#include "ui/screens/city/marks.h"
#include "ui/screens/city/parts.h"
#include "ui/screens/city/scenery.h"
#include "ui/screens/city/unlocks.h"
#include "wire/city.h"
#include "wire/items.h"
#include "wire/mail.h"
#include "wire/racing.h"
#include "wire/rewards.h"

namespace {

constexpr double MAIL_POLL_SECONDS = 5;
constexpr int LAST_ENTRY_FRAME = 12;
constexpr const char* CLOCKS = "clocks";

}  // namespace

const ReplyTable<UIMain> UIMain::replies = {
    // Repairs and letters ask too.
    onAny<wire::GetCurrentCityDataResult>(&UIMain::cityDataTold, &UIMain::cityDataRefused),
    onAny<wire::CheckMailBoxResult>(&UIMain::mailBoxTold),              // the whole client polls it
    onAny<wire::GetOnlineRewardListResult>(&UIMain::startClocks),       // its rewards come with time
    onAny<wire::GetRacingStatusResult>(&UIMain::InitSailRacingStatus),  // the race's window asks too
    on<wire::QueryItemResult>(&UIMain::companionItemsTold, &UIMain::companionItemsTold),
};

const EventTable<UIMain> UIMain::events = {
    // That window asks to be opened inside the city, not above it.
    {EVT_TASK_TRACKER_SET_REF_NODE, &UIMain::SetRefNode},
    {EVT_TASK_TRACKER_UNSET_REF_NODE, &UIMain::UnSetRefNode},
};

RefPtr<UIMain> UIMain::createMainLayer() {
    return make<UIMain>();
}

UIMain* UIMain::onShow() {
    return as<UIMain>(screenOf(SCENE_TAG::city));
}

UIMain::UIMain() {
    use(ui::baseReplies, replies);
    setUIType(UI_VIEW_TYPE::city);
}

// Defined here and not in the header, because the unique_ptr can delete Parts only where that type
// is complete.
UIMain::~UIMain() = default;

bool UIMain::init() {
    askForFirstData();
    initRes();
    UILoadingIndicator::showSelf(*this, UILoadingIndicator::Kind::full);
    every("mail", MAIL_POLL_SECONDS, [this] { updateMailNumber(); });
    request::SendGetOnlineRewardList(patiently(this));
    return true;
}

void UIMain::onEnter() {
    UIBasicLayer::onEnter();
    use(events);
}

void UIMain::onExit() {
    doors::CloseUISocial();
    NRScene::UnSetSceneRootRefNode(this);
    UIBasicLayer::onExit();
}

void UIMain::menuCall_func(Widget& touched) {
    if (!pressButton(touched)) audio().vplayButtonEffect();
}

void UIMain::notifyCompleted(JobIndex ended) {
    parts->jobs.goOnAfter(ended);
}

// The companion's story must know what the player carries before the city's data let it go on.
void UIMain::askForFirstData() {
    const std::vector<ThingAmount> needed = doors::companionTaskItems();
    m_waitCompanionItems = !needed.empty();
    if (needed.empty()) return request::getCurrentCityData(this);

    Ids ids;
    for (const ThingAmount& thing : needed) ids.push_back(thing.id);
    request::queryItem(int(needed.back().kind), ids, CARRIED, 0, withoutLoading(this));
}

// Handles success and failure alike, so a failed query does not keep the city's data from being
// asked for. The exchange lets just the first answer through; later item replies ask for nothing.
void UIMain::companionItemsTold() {
    if (std::exchange(m_waitCompanionItems, false)) request::getCurrentCityData(this);
}

void UIMain::initRes() {
    const std::string file = ui::scenePath(CITY_SCENE_FILE);
    AccountData::getInstance().curCsbStr = file;
    const RefPtr<View> view = SceneFile::load(file);
    sceneFile = view;
    Widget* root = view ? view->main() : nullptr;
    // Made even when the scene did not load, since the reply handlers reach through parts without
    // a check. The root in the visit is null then.
    parts = std::make_unique<Parts>(CityVisit{*this, root});
    if (!root) return;

    root->add(parts->weather);
    prepareWidgets(root);
    const RefPtr<Timeline> entry = Timeline::of(file);
    // The help texts are told when the entry movement has ended; until then the widgets may still
    // move.
    entry->onEnd([this] { parts->helpTexts.sceneStandsStill(); });
    entry->play(0, LAST_ENTRY_FRAME, false);
    entry->runOn(*root);
}

void UIMain::prepareWidgets(Widget* root) {
    addEventForChildren(root);
    ui::hide(root, {"listview_event", "button_events", "button_productionbase", "button_map", "button_set"});
    ui::hide(root, {"button_event", "button_activities/image_unread"});
    ui::show(root, {"button_bonus", "button_activities"});
    ui::setBright(root, "button_teaching", false);  // not open yet
}

// What the server says of the city.

void UIMain::cityDataTold(const wire::GetCurrentCityDataResult& city) {
    CityVisit& visit = parts->visit;
    visit.take(city);
    if (visit.m_cityKind == CLOSED_CITY_KIND) parts->guard.askForDisguises();
    // The exchange must stay on the left of the "or": it then runs each time and uses up the
    // escort. On the right, a reply that is itself a landing would skip it, and the next reply
    // would count as a landing too.
    visit.m_isNewLanding = std::exchange(isEscorted, false) || city.isNewLanding;
    AccountData::getInstance().curCityFriendValue = city.friendValue;
    ui::pendingDialog() = {.triggerDialogId = city.dialogId, .dialogId = city.dialogId};

    parts->entries.showLimitPackTime(city.onsale_remain_time);
    // True until both are done: a confirmed player who has not yet had the reward still counts.
    parts->entries.showVerify(!city.authenticated || !city.getEmailVerifiedReward);
    showBarData();
    request::getUserTasks(withoutLoading(this));
    askAboutTheRace(patiently(this));
}

// Without the first ones there is no city to be in. A lost link has its own dialog.
void UIMain::cityDataRefused(const Reply& refusal) {
    // Others ask for the city's data too, and their failures are not handled here. Once there are
    // data, a failed refresh leaves the city as it stands.
    if (refusal.asker != this || parts->visit.m_cityData) return;
    if (isUnanswered(refusal.failed)) return UILoadingIndicator::removeSelf(*this);
    impasse.tell(*this, "TIP_MAIN_GET_CITY_FAIL", [this] { request::getCurrentCityData(this); });
}

// Runs for each reply with city data, so the scene is added just once. The loading picture goes
// after the scene is filled and before the jobs start.
void UIMain::showBarData() {
    if (!sceneFile) return;
    if (!sceneFile->parent()) add(sceneFile, Level::ground);  // a view may have opened before the data came

    const CityVisit& visit = parts->visit;
    playAudio();
    loadBackground(visit.root);
    parts->weather->ShowCityWeather(hero().lastCityId);
    parts->status.loadCityInfo();
    setMainLayerButton(
        visit.root, visit.m_cityKind == CLOSED_CITY_KIND || visit.standing().objection() == GuardChat::none);
    villageButtonShow(visit.root);
    showUnionMark(visit.root);
    // A mail reply that came before the city's data set no marks, so the latest known one is
    // applied now. Null is allowed.
    getAllUnreadImage(protocol().mailBoxStatus.get());
    UILoadingIndicator::removeSelf(*this);

    parts->jobs.start();
    parts->hints.cityDataTold();
    startClocks();
    parts->ticker.flushMainChat();
    parts->street.askForCityEvent();
}

void UIMain::mailBoxTold(const wire::CheckMailBoxResult& mailBox) {
    parts->visit.m_mailBox = wire::copy(mailBox);
    getAllUnreadImage(&mailBox);
}

void UIMain::getAllUnreadImage(const wire::CheckMailBoxResult* mailBox) {
    if (!mailBox || !parts->visit.m_cityData) return;
    showUnreadMarks(parts->visit.root, *mailBox);
    parts->tasks.getMainTaskUnreadImage();
    parts->entries.showEventColumn(*mailBox);
    parts->rewards.showMarks();
    parts->delivery.askForSideTaskGoods(*mailBox);
    HideUnlockButtonHint(parts->visit.root);
}

// What counts seconds in the city.

void UIMain::startClocks() {
    every(CLOCKS, 1, [this] { updateBySecond(); });
}

// Each counter runs before the test. Written straight into the condition, a counter that is still
// running would keep the later ones from counting that second. The clock stops when all three
// report false; before the city's data come it ticks on without counting.
void UIMain::updateBySecond() {
    if (!parts->visit.m_cityData) return;
    const bool isOnlineRewardDue = parts->rewards.countOnlineTime();
    const bool isBoosted = parts->hints.countBonusTimes();
    parts->jobs.catchUpOnHelpTexts();
    const bool isRacing = parts->race.countRacingTimes();
    if (!isOnlineRewardDue && !isBoosted && !isRacing) cancel(CLOCKS);
}

void UIMain::InitSailRacingStatus() {
    // The clock may have stopped by now, so a race that needs counting starts it again.
    if (parts->race.InitSailRacingStatus()) startClocks();
}

void UIMain::SetRefNode() {
    // Remembered so that UnSetRefNode can put it back; the weak pointer does not keep that node
    // alive meanwhile.
    m_savedRefNode = NRScene::curSceneRootNode();
    NRScene::SetSceneRootRefNode(this);
}

void UIMain::UnSetRefNode() {
    NRScene::SetSceneRootRefNode(m_savedRefNode);
}

// No code calls this by name: creating the static object is what ties the city's tag to its
// factory.
static const Place place(SCENE_TAG::city, &UIMain::createMainLayer);
