/*
 * Ties widget names of the city scene to what a tap on them does. Three static tables name the
 * handlers for buttons, for one server reply and for one event, and the constructor registers them
 * through use(). Many handlers open a layer or window at once. The production base takes two
 * steps: the tap only sends a request, and enterPlantation picks the window when the reply comes.
 */
#include "ui/screens/city/feature_buttons.h"

#include "core/doors/companions.h"
#include "core/doors/guild.h"
#include "core/doors/handbook.h"
#include "core/doors/mail.h"
#include "core/doors/plantation.h"
#include "core/doors/quest_book.h"
#include "core/doors/sea_map.h"
#include "core/doors/settings.h"
#include "core/doors/social.h"
#include "core/doors/store.h"
#include "core/doors/task_tracker.h"
#include "core/doors/union.h"
#include "core/platform/utils.h"
#include "data/models/hero.h"
#include "data/models/plantation.h"
#include "engine/core/app.h"
#include "net/protocol.h"
#include "net/requests/plantation.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/city/button_bar.h"
#include "ui/screens/city/city_information.h"
#include "ui/screens/city/seen_marks.h"
#include "ui/screens/city/unlocks.h"
#include "wire/city.h"
#include "wire/plantation.h"

namespace {

// The page is captured by value, so the handler stays valid after storeOn has returned.
auto storeOn(StorePage page) {
    return [page](FeatureButtons&) { doors::store(page); };
}

// A tap on a dimmed button still arrives here and is answered with a tip instead of the search
// window.
void openSchool(FeatureButtons&, Widget& button) {
    if (button.bright())
        UIManager::PushUI(_UI_TEACHING_CENTER_SEARCH);
    else
        UIManager::ShowTips("IDS_NOT_OPEN");
}

void openUnions(FeatureButtons&) {
    seen::mark(seen::UNION);
    UIManager::PushUI(_UI_UNION_SELECT);
}

void openHandbook(FeatureButtons&) {
    // A second tap while the handbook hangs in the scene ends here, before a second layer is
    // stacked on it.
    if (app().scene()->child("handbook")) return;
    DataUtils::SetBoolForKey(seen::HANDBOOK, true, Scope::player);
    ui::layOver(*app().scene(), doors::createHandBook());
}

void openMap(FeatureButtons& city) {
    NREventManager::PushEvent(EVT_TASK_TRACKER_HIDE);
    ui::layOver(city.screen, doors::createMap());
}

}  // namespace

// A handler may also take the tapped widget: openSchool reads its brightness, and explainLock
// finds the tip by its name.
const ButtonTable<FeatureButtons> FeatureButtons::buttons = {
    {"button_coin", storeOn(StorePage::silver)},
    {"button_add_coin", storeOn(StorePage::silver)},
    {"button_gold", storeOn(StorePage::gold)},
    {"button_add_gold", storeOn(StorePage::gold)},
    {"button_shop", storeOn(StorePage::offers)},
    {"button_task", [](FeatureButtons&) { doors::openTaskLayer(QuestBookPage::tasks); }},
    {"button_mail", [](FeatureButtons&) { doors::openEmailView(); }},
    {"button_friend", [](FeatureButtons& city) { doors::openFriends(city.screen); }},
    {"button_chat", [](FeatureButtons& city) { doors::openChat(city.screen, ""); }},
    {"button_guild", [](FeatureButtons&) { doors::openGuildLayer(); }},
    {"button_teaching", openSchool, Sound::none},
    {"button_rank", [](FeatureButtons&) { UIManager::PushUI(_UI_CUR_RANKING); }},
    {"button_union", openUnions, Sound::none},
    {"button_companions", &FeatureButtons::openCompanions},
    {"button_handbook", openHandbook},
    {"button_customerservice",
        [](FeatureButtons&) { Utils::ShowFreshDesk(protocol().loginEmail(), hero().heroName); }},
    {"button_map", openMap},
    {"button_set", [](FeatureButtons&) { doors::openSettingLayer(); }},
    {"button_productionbase", [](FeatureButtons& city) { request::SendGetCurPlantation(&city.screen); }},
    {"button_city_name_bg", &FeatureButtons::openCityInformation},
    {"button_unfold", &FeatureButtons::foldButtonBar, Sound::none},
    {"image_lock_", &FeatureButtons::explainLock, Sound::none},
};

const ReplyTable<FeatureButtons> FeatureButtons::replies = {
    on<wire::GetPlantationResult>(&FeatureButtons::enterPlantation),
};

const EventTable<FeatureButtons> FeatureButtons::events = {
    {EVT_QUEST_BOOK_CLOSED, [](FeatureButtons& city) { ShowUnlockButtonAnimation(city.root); }},
};

FeatureButtons::FeatureButtons(CityVisit& visit) : CityPart(visit) {
    use(buttons, replies, events);
}

void FeatureButtons::openCompanions() {
    if (!screen.child("companions")) ui::layOver(screen, doors::createCompanionLayer());
}

void FeatureButtons::openCityInformation() {
    // Checked before the tracker is told to hide, so that it does not vanish when no panel can
    // open.
    if (!visit.m_cityData) return;
    const int* goods = visit.m_cityData->popularGoodsIds;
    NREventManager::PushEvent(EVT_TASK_TRACKER_HIDE);
    // The goods are the range from goods to goods + n: a count of 3 covers goods[0] to goods[2],
    // and 0 gives an empty list. The taxes go in as a shared pointer, so the panel works on the
    // same vector that stays here.
    visit.openPanel<CityInformation>(
        CityInformation::Known{.popularGoods = {goods, goods + visit.m_cityData->n_popularGoodsIds},
            .hasLicence = visit.m_cityData->hasLisence != 0,
            .taxes = m_cityTax});
}

void FeatureButtons::enterPlantation(const wire::GetPlantationResult& plantation) {
    // Any status but notOwned leads to the hall, even a number for which the enum has no name.
    const bool isOwned = _E_PLANTATION_STATUS(plantation.status) != _E_PLANTATION_STATUS::notOwned;
    UIManager::PushUI(isOwned ? _UI_PLANTATION_HALL_ : _UI_PLANTATION_UNLOCK);
}

// The level may have come since the arrival.
void FeatureButtons::explainLock(Widget& lock) {
    // Must come before the visibility test: a lock that this call takes away needs no explanation
    // any more.
    ShowUnlockButtonAnimation(root);
    if (!lock.visible()) return;
    if (const std::string tip = unlockTip(lock.name()); !tip.empty())
        UIInform::openViewAutoClose(screen, tip);
}

void FeatureButtons::foldButtonBar() {
    // A tap while the bar is moving is dropped without a sound. That is why the table gives this
    // button Sound::none and the effect is played here, after the test.
    if (isButtonBarMoving(root)) return;
    audio().vplayButtonEffect();
    showAndHideCityButton(root);
}
