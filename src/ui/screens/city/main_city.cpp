// The life of the screen: its first requests, its scene file, the build of the scene, and its events.
#include "ui/screens/city/main_city.h"

#include "app/doors/social.h"
#include "app/doors/story.h"
#include "app/global_state.h"
#include "app/scenes/scene.h"
#include "app/scenes/scene_loader.h"
#include "data/models/account.h"
#include "data/models/bonus.h"
#include "data/models/hero.h"
#include "engine/scenefile/scenefile.h"
#include "engine/scenefile/timeline.h"
#include "net/proto/wire.h"
#include "net/protocol.h"
#include "net/requests/senders.h"
#include "ui/common/base_replies.h"
#include "ui/common/chat_ticker.h"
#include "ui/framework/loading_indicator.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/city/event_column.h"
#include "ui/screens/city/guard_speech.h"
#include "ui/screens/city/latest_notice.h"
#include "ui/screens/city/repair.h"
#include "ui/screens/city/scenery.h"
#include "ui/screens/city/street.h"
#include "ui/screens/city/unlocks.h"
#include "ui/screens/city/weather.h"
#include "ui/screens/loading/places.h"

namespace {

constexpr double MAIL_POLL_SECONDS = 5;
constexpr int LAST_ENTRY_FRAME = 12;
constexpr int SCENE_Z = -1;  // behind every view, also one that opened before the city's data came

void openChristmasView(UIMain&) {
    UIManager::PushUI(_UI_MAIN_CHRISTMAS);
}

void OpenSailRacing(UIMain&) {
    UIManager::PushUI(_UI_SAIL_RACING);
}

void GoToDockToStartRacing(UIMain&) {
    NRSceneLoader::changeToSceneByTag(SCENE_TAG::dock);
}

void SetMainGlobalZOrder(UIMain& city) {
    NRScene::SetSceneRootRefNode(&city);
}

void UnSetMainGlobalZOrder(UIMain& city) {
    NRScene::UnSetSceneRootRefNode(&city);
}

}  // namespace

const EventTable<UIMain> UIMain::events = {
    {EVT_DRAMA_ENDED, &UIMain::OnDramaPlayEnd},
    {EVT_MAIN_ACTION_RESUME, &UIMain::IsShowMainAction},
    {EVT_MONEY_CHANGED, &UIMain::updateCoinAndNticket},
    {EVT_WANTED_STATUS_CHANGED, &UIMain::ShowWantedStatus},
    {EVT_CITY_EVENT_RECEIVED, [](UIMain& city) { city.street->CommondCityEvent(); }},
    {EVT_QUEST_BOOK_CLOSED, [](UIMain& city) { ShowUnlockButtonAnimation(city.root); }},
    {EVT_NPC_PRESENT_DONE_CITY, &UIMain::mainNpcgetPresentItem},
    {EVT_HOLIDAY_ITEMS_RECEIVED, openChristmasView},

    {EVT_SIGN_IN_REWARD_TAKEN, &UIMain::FlushGetReward},
    {EVT_REWARD_STATE_CHANGED, &UIMain::FlushGetReward},
    {EVT_DAILY_REWARD_POINT_CLEAR, &UIMain::FlushDailyReward},

    {EVT_RACING_STATUS_CITY, &UIMain::InitSailRacingStatus},
    {EVT_RACING_OPEN_REQUESTED, OpenSailRacing},
    {EVT_RACING_GO_TO_DOCK, GoToDockToStartRacing},

    // These windows ask to be opened inside the city, not above it.
    {EVT_RACING_WINDOW_SHOWN, SetMainGlobalZOrder},
    {EVT_RACING_WINDOW_HIDDEN, UnSetMainGlobalZOrder},
    {EVT_TASK_TRACKER_SET_REF_NODE, &UIMain::SetRefNode},
    {EVT_TASK_TRACKER_UNSET_REF_NODE, &UIMain::UnSetRefNode},
    {EVT_BONUS_LIST_SET_REF_NODE, &UIMain::SetRefNode},
    {EVT_BONUS_LIST_UNSET_REF_NODE, &UIMain::UnSetRefNode},
};

RefPtr<UIMain> UIMain::createMainLayer() {
    return make<UIMain>();
}

UIMain* UIMain::onShow() {
    return as<UIMain>(screenOf(SCENE_TAG::city));
}

UIMain::UIMain() {
    use(buildings, features, eventEntries, hintsAndPeople);
    use(ui::baseReplies, replies, taskReplies, landingReplies, entryReplies);
    hero().atSea = false;
    globalState().autoSailing = false;
    setUIType(UI_VIEW_TYPE::city);
    setTag(layerTag(SCENE_TAG::city));
}

UIMain::~UIMain() = default;

bool UIMain::init() {
    askForFirstData();
    initRes();
    addQuickRepair();
    UILoadingIndicator::showSelf(*this, UILoadingIndicator::Kind::full);
    every("mail", MAIL_POLL_SECONDS, [this] { updateMailNumber(); });
    BonusData::getInstance().isInCity = true;
    NRMsgFunc1::SendGetOnlineRewardList();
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

// The companion's story must know what the player carries before the city's data let it go on.
void UIMain::askForFirstData() {
    const std::vector<ThingAmount> needed = doors::companionTaskItems();
    arrival.m_waitCompanionItems = !needed.empty();
    if (needed.empty()) return protocol().getCurrentCityData(this);

    Ids ids;
    for (const ThingAmount& thing : needed) ids.push_back(thing.id);
    protocol().queryItem(int(needed.back().kind), ids, CARRIED, 0, silently(this));
}

void UIMain::initRes() {
    const std::string file = ui::scenePath(CITY_SCENE_FILE);
    AccountData::getInstance().curCsbStr = file;
    const RefPtr<View> view = SceneFile::load(file);
    sceneFile = view;
    root = view ? view->main() : nullptr;
    weather = make<CityWeather>();
    street = std::make_unique<Street>(*this, root);
    ticker = std::make_unique<ChatTicker>(*this, root, keepLatestNotice);
    speech =
        std::make_unique<GuardSpeech>(*this, ui::find(root, "panel_dialog"), [this] { guardLineRead(); });
    if (!root) return;

    root->add(weather);
    prepareWidgets();
    const RefPtr<Timeline> entry = Timeline::of(file);
    entry->onEnd([this] { jobs.hasFadedIn = true; });
    entry->play(0, LAST_ENTRY_FRAME, false);
    entry->runOn(*root);
}

void UIMain::prepareWidgets() {
    addEventForChildren(root);
    for (const char* widget : {"image_head_player_bg", NEW_FEATURES_ENTRY, "button_switch/label_change_0"})
        listenTo(ui::find(root, widget));
    ui::hide(root, {"listview_event", "button_events", "button_productionbase", "button_map", "button_set"});
    ui::setBright(root, "button_teaching", false);  // not open yet
    hints = HintStrip(*this, root);
    watchEventList(root);
}

void UIMain::showBarData() {
    if (!sceneFile || !m_cityData) return;
    if (!sceneFile->parent()) add(sceneFile, SCENE_Z);

    std::vector<int>& hunters = hero().wantedForceIds;
    hunters.assign(m_cityData->wantedForceIds, m_cityData->wantedForceIds + m_cityData->n_wantedForceIds);
    if (!hunters.empty())
        arrival.m_wantedByCityNation = std::ranges::count(hunters, m_cityData->current_city_nation) > 0;
    if (const auto* player = m_cityData->data) flushCionAndGold({player->coin, player->gold});

    bgMusicAndSound();
    loadBackground();
    loadCityInfo();
    loadOtherInfo();
    villageButtonShow(root);
    getAllUnreadImage(protocol().mailBoxStatus.get());
    UILoadingIndicator::removeSelf(*this);

    startJobs();
    showDorpservice();
    showBagOverWeight();
    startClocks();
    ticker->flushMainChat();
    NRMsgFunc1::SendGetCityCurrentEvent(AccountData::getInstance().curCityId);
}

void UIMain::SetRefNode() {
    m_savedRefNode = NRScene::curSceneRootNode();
    NRScene::SetSceneRootRefNode(this);
}

void UIMain::UnSetRefNode() {
    NRScene::SetSceneRootRefNode(m_savedRefNode);
}

static const Place place(SCENE_TAG::city, &UIMain::createMainLayer);
