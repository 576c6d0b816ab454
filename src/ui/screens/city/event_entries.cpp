/*
 * Builds the column of event entries and opens what lies behind them. showEventColumn takes the
 * mailbox answer and the city data, passes their flags on to the shared activity and bonus data,
 * and places the entries in order. A touch either opens a window at once or sends a request whose
 * answer, caught by the reply table, leads on. Badges and seen marks work together: an entry's
 * badge runs while it is new and stops once it is opened.
 */
#include "ui/screens/city/event_entries.h"

#include "core/doors/offers.h"
#include "core/doors/pirates.h"
#include "core/doors/quest_book.h"
#include "core/doors/settings.h"
#include "core/doors/task_tracker.h"
#include "data/global_config.h"
#include "data/models/activity_event.h"
#include "data/models/bonus.h"
#include "net/reply.h"
#include "net/requests/account.h"
#include "net/requests/nationwar.h"
#include "net/requests/pirates.h"
#include "ui/common/looks/shine.h"
#include "ui/framework/clocks.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/city/event_column.h"
#include "ui/screens/city/seen_marks.h"
#include "ui/screens/city/war_poster.h"
#include "wire/account.h"
#include "wire/city.h"
#include "wire/mail.h"
#include "wire/nationwar.h"
#include "wire/pirates.h"
#include "wire/store.h"

namespace {

constexpr const char* NEW_FEATURES = "event/navrelUI_event_newfeatures.csb";

void hideTracker() {
    NREventManager::PushEvent(EVT_TASK_TRACKER_HIDE);
}

// For what covers the task tracker.
template <class Action>
auto overTracker(Action action) {
    // Wraps an action as a button handler that hides the tracker before the action puts anything
    // over it. The action gets the screen, not the entries.
    return [action](EventEntries& entries) {
        hideTracker();
        action(entries.screen);
    };
}

}  // namespace

// The buttons for the bonus, the bases and the war open nothing themselves. They send a request,
// and openBonusCentre, pirateAttackTold or warTold continues when the answer is in.
const ButtonTable<EventEntries> EventEntries::buttons = {
    {"button_bonus", [](EventEntries& entries) { request::getEmailVerifiedInfo(&entries.screen); }},
    {"button_event", [](EventEntries&) { UIManager::PushUI(_UI_DAILY_TASK_ACTIVITY); }},
    {"button_activities", [](EventEntries&) { UIManager::PushUI(_UI_ACTIVITY_LIST); }},
    {"button_libao", overTracker([](UIBasicLayer& city) { ui::layOver(city, doors::createGiftLayer()); })},
    {"button_sailracing", &EventEntries::openRacing},
    {"button_christmas", &EventEntries::openHolidaySale},
    {"button_dailyreward", &EventEntries::openDailyReward},
    {"button_activity_bases", overTracker([](UIBasicLayer& city) { request::getPirateAttackInfo(&city); })},
    {"button_activity_pirate",
        overTracker([](UIBasicLayer&) { doors::openTaskLayer(QuestBookPage::events); })},
    {"button_verify", overTracker([](UIBasicLayer& city) { doors::verifyAccount(city); })},
    {"button_war", overTracker([](UIBasicLayer& city) { request::getCityPrepareStatus(&city); })},
    {NEW_FEATURES_ENTRY, &EventEntries::openNewFeatures},
};

// The list of activities and the quest book ask about war and pirates too, and leave the answer to the city.
// It also hears what is bought in the store above it.
const ReplyTable<EventEntries> EventEntries::replies = {
    on<wire::GetEmailVerifiedInfoResult>(&EventEntries::openBonusCentre),
    // The list of activities asks for the first two, the store sells the third.
    onAny<wire::GetPirateAttackInfoResult>(
        &EventEntries::pirateAttackTold, AsToast{"TIP_ACTIVITY_NOT_STARTE"}),
    onAny<wire::GetCityPrepareStatusResult>(&EventEntries::warTold, &EventEntries::warRefused),
    onAny<wire::BuyNTicketMarketItemResult>(&EventEntries::flushVActivityBonus),
};

EventEntries::EventEntries(CityVisit& visit, Badges& badges) : CityPart(visit), badges(badges) {
    use(buttons, replies);
    // This entry is named as an image, not a button, and is registered with the screen separately
    // so that its row in the table can be reached.
    screen.listenTo(ui::find(root, NEW_FEATURES_ENTRY));
    watchEventList(root);
}

// Needs the city data to be in. The gift pack must have been shown or hidden before, because its
// state decides where the other entries start.
void EventEntries::showEventColumn(const wire::CheckMailBoxResult& mailBox) {
    ActivityEventData& activities = ActivityEventData::getInstance();
    activities.pirates = mailBox.startPirateAttact;
    activities.siegeBase = mailBox.startAttackPirate;
    activities.nationWarStart = visit.m_cityData->is_in_state_war;
    BonusData::getInstance().isFirstActivityBonus = true;
    BonusData::getInstance().isGetVerifiedReward = mailBox.authenticated;

    // A fresh column starts at slot 0, and the calls below fix the order from the top. With a gift
    // pack the race stands at 795 and without one at 880; the entries after it move along.
    EventColumn column(root);
    if (m_giftPackShown) {
        column.skipSlot();
        badges.runActionMain(Badge::giftPack);
    }
    // The race entry stands here whether or not a race is on; only its badge depends on the event.
    column.place("panel_sailracing");
    if (activities.GetIsShowEvent(ActivityEventData::SAIL_RACE)) runIfNew(Badge::racing, seen::RACING);
    if (column.place("panel_christmas", NRGlobalConfig::GetConfigValue("christmas_event")))
        runIfNew(Badge::holiday, seen::HOLIDAY);
    column.place("panel_dailyreward");
    column.place("panel_activity_bases", activities.pirates);
    column.place("panel_activity_pirate", activities.siegeBase);
    column.place("panel_activity_war", activities.nationWarStart);
    column.place("panel_activity_invent", visit.m_cityData->haveInviteBonus);
    // Either sign is enough to drop the entry: the server's mark or a purchase noticed since,
    // which the city data may not show yet.
    if (column.place("panel_activity_bonus", !visit.m_cityData->consume_mark && !m_activityBonusSeen))
        runIfNew(Badge::activityBonus, seen::ACTIVITY_BONUS);
    // Goes away only when the account is verified and the reward for it has been taken.
    column.place("panel_verify", !mailBox.authenticated || !visit.m_cityData->getEmailVerifiedReward);
    column.place("panel_activity_lotto", false);
    column.finish();
}

void EventEntries::runIfNew(Badge badge, const char* entry) {
    if (seen::isNew(entry)) badges.runActionMain(badge);
}

// The state is kept for the next showEventColumn. Entries already placed do not move up or down
// until then.
void EventEntries::showGiftPackBg(bool shown) {
    m_giftPackShown = shown;
    ui::show(root, "panel_libao", shown);
    ui::setShining(ui::find(root, "panel_libao/image_icon"), shown);
}

// The second in which the server answered counts as gone. The label has no room for days.
void EventEntries::showLimitPackTime(int64_t secondsLeft) {
    // An answer of 90 seconds starts the count at 89. An answer of 1, 0 or less gives 0 and hides
    // the pack.
    const int64_t seconds = secondsLeft > 0 ? secondsLeft - 1 : 0;
    showGiftPackBg(seconds > 0);
    ui::countDown(screen, "gift pack", seconds, [this](int64_t left) {
        // With 90000 seconds left, the remainder of 3600 is shown, one hour.
        ui::setText(root, "label_libao_time", ui::clockText(left % ui::DAY));
        if (left == 0) showGiftPackBg(false);
    });
}

void EventEntries::showVerify(bool shown) {
    ui::show(root, "panel_verify", shown);
}

// Any successful purchase answer comes here, and its content is not looked at. The flag keeps
// showEventColumn from bringing the entry back.
void EventEntries::flushVActivityBonus() {
    m_activityBonusSeen = true;
    ui::hide(root, "image_activity_bonus");
}

// Both steps are needed: stopping ends the badge that runs now, and the seen mark keeps runIfNew
// from starting it again when the column is rebuilt.
void EventEntries::takeUp(Badge badge, const char* entry) {
    hideTracker();
    seen::mark(entry);
    badges.stop(badge);
}

void EventEntries::openDailyReward() {
    takeUp(Badge::rewardWaits, seen::DAILY_REWARD);
    // A second touch while the layer is still there must not lay another one over it.
    if (!screen.child("dailyreward")) ui::layOver(screen, doors::createEveryDaysign());
}

void EventEntries::openRacing() {
    takeUp(Badge::racing, seen::RACING);
    UIManager::PushUI(_UI_SAIL_RACING);
}

// Does the same as takeUp except that the task tracker stays.
void EventEntries::openHolidaySale() {
    seen::mark(seen::HOLIDAY);
    badges.stop(Badge::holiday);
    UIManager::PushUI(_UI_MAIN_CHRISTMAS);
}

void EventEntries::openBonusCentre() {
    UIManager::PushUI(_UI_BONUS_LIST);
}

void EventEntries::openNewFeatures() {
    Widget* view = screen.openView(NEW_FEATURES);
    // The label's own text is read and set again as a paragraph, so the words still come from the
    // scene file.
    ui::setItemParagraph(view, "label_bonus_content_2", ui::textOf(view, "label_bonus_content_2"));
    ui::addListViewBar(view, "listview_content");
    ui::hide(view, "button_go");
    ui::onTap(view, "button_close", [this] { screen.closeView(NEW_FEATURES); });
}

void EventEntries::pirateAttackTold(const wire::GetPirateAttackInfoResult& attack) {
    doors::pirateAttack(attack);
}

void EventEntries::warTold(const wire::GetCityPrepareStatusResult& war) {
    if (!war.is_in_war) return warIsOver();
    // The answer goes to the panel by reference, so it is not copied on the way.
    visit.openPanel<WarPoster>(std::cref(war));
}

// A lost answer says nothing about the war.
void EventEntries::warRefused(int code) {
    if (isRefusal(code)) warIsOver();
}

// Clearing the flag makes the next showEventColumn leave the war entry out; the one on screen
// stays until then. The notice appears even when there is no city data to correct.
void EventEntries::warIsOver() {
    if (visit.m_cityData) visit.m_cityData->is_in_state_war = 0;
    UIInform::openViewAutoClose(screen, "TIP_COUNTRY_WAR_HAVE_BEEN_OVER");
}
