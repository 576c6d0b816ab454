// What is new for the player: the red marks on the buttons, and the column of running events. Both follow
// the poll of the mail box.
#include "app/global_config.h"
#include "app/platform/utils.h"
#include "data/models/activity_event.h"
#include "data/models/bonus.h"
#include "net/chat/strip.h"
#include "net/proto/wire.h"
#include "net/protocol.h"
#include "ui/framework/widgets.h"
#include "ui/screens/city/event_column.h"
#include "ui/screens/city/main_city.h"
#include "ui/screens/city/seen_marks.h"
#include "ui/screens/city/unlocks.h"

namespace {

bool isSet(const char* key) {
    return DataUtils::GetBoolForKey(key, false, Scope::player);
}

}  // namespace

void UIMain::updateMailNumber() {
    protocol().checkMailBox();
    ui::show(root, "button_68", ChatData::getInstance().GetHasNewMsg());
    ui::show(root, "button_customerservice/image_unread_1", Utils::getUnreadServiceMsg() > 0);
}

void UIMain::getAllUnreadImage(const wire::CheckMailBoxResult* mailBox) {
    if (!mailBox || !m_cityData) return;
    showUnreadMarks(*mailBox);
    showEventColumn(*mailBox);
    showDailyRewardMark();
    askForSideTaskGoods(*mailBox);
    showSideButtons();
    HideUnlockButtonHint(root);
}

void UIMain::showUnreadMarks(const wire::CheckMailBoxResult& mailBox) {
    ui::show(root, "image_notify", isSet("main_city_new_point") || seen::isNew(seen::PROFICIENCY));
    ui::show(root, "image_unread_1", mailBox.newMailCount);
    ui::show(root, "image_unread_2", mailBox.newFriendsReqs);
    ui::show(root, "image_unread_3", mailBox.newGuildReqs);
    getMainTaskUnreadImage();
    ui::show(root, "image_unread_5", !isSet(seen::HANDBOOK));
}

void UIMain::showEventColumn(const wire::CheckMailBoxResult& mailBox) {
    ActivityEventData& activities = ActivityEventData::getInstance();
    activities.pirates = mailBox.startPirateAttact;
    activities.siegeBase = mailBox.startAttackPirate;
    activities.nationWarStart = m_cityData->is_in_state_war;
    BonusData::getInstance().isFirstActivityBonus = true;
    BonusData::getInstance().isGetVerifiedReward = mailBox.authenticated;

    const auto animateIfNew = [this](Badge badge, const char* entry) {
        if (seen::isNew(entry)) badges.runActionMain(badge, root);
    };
    EventColumn column(root);
    if (rewards.m_giftPackShown) {
        column.skipSlot();
        badges.runActionMain(Badge::giftPack, root);
    }
    column.place("panel_sailracing");
    if (activities.GetIsShowEvent(ActivityEventData::SAIL_RACE)) animateIfNew(Badge::racing, seen::RACING);
    if (column.place("panel_christmas", NRGlobalConfig::GetConfigValue("christmas_event")))
        animateIfNew(Badge::holiday, seen::HOLIDAY);
    column.place("panel_dailyreward");
    column.place("panel_activity_bases", activities.pirates);
    column.place("panel_activity_pirate", activities.siegeBase);
    column.place("panel_activity_war", activities.nationWarStart);
    column.place("panel_activity_invent", m_cityData->haveInviteBonus);
    if (column.place("panel_activity_bonus", !m_cityData->consume_mark && !rewards.m_activityBonusSeen))
        animateIfNew(Badge::activityBonus, seen::ACTIVITY_BONUS);
    column.place("panel_verify", !mailBox.authenticated || !m_cityData->getEmailVerifiedReward);
    column.place("panel_activity_lotto", false);
    column.finish();
}

// The mark is shared with the rewards for time online: while one of those is pending, their clock has it.
void UIMain::showDailyRewardMark() {
    BonusData::getInstance().isCanGetDailyRewaed = rewards.dailyRewardWaits;
    if (rewards.dailyRewardWaits || !rewards.m_onlineRewardPending) showRewardMark(rewards.dailyRewardWaits);
}

void UIMain::showRewardMark(bool shown) {
    ui::show(root, "panel_dailyreward/image_unread_1_0", shown);
    if (shown)
        badges.runActionMain(Badge::rewardWaits, root);
    else
        badges.stop(Badge::rewardWaits, root);
}

void UIMain::askForSideTaskGoods(const wire::CheckMailBoxResult& mailBox) {
    if (!mailBox.sideTaskId || !mailBox.sideTaskNeedGoodsId ||
        Delivery(mailBox.sideTaskStatus) != Delivery::open)
        tasks.m_isCanDeliverGoods = false;
    else if (tasks.m_deliverQueryPending)
        protocol().queryItem(
            int(ThingKind::goods), {mailBox.sideTaskNeedGoodsId}, CARRIED, 0, silently(this));
}

void UIMain::showSideButtons() {
    const BonusData& bonus = BonusData::getInstance();
    ui::hide(root, "button_event");
    ui::show(root, "button_bonus");
    ui::show(root, "button_bonus/image_unread", bonus.isCanGetDailyRewaed || bonus.isCanGetReward);
    ui::show(root, "button_activities");
    ui::hide(root, "button_activities/image_unread");
}

void UIMain::FlushGetReward() {
    ui::hide(root, "panel_dailyreward/image_unread_1_0");
}

void UIMain::FlushDailyReward() {
    ui::hide(root, "button_bonus/image_unread");
    BonusData::getInstance().isCanGetDailyRewaed = false;
}

void UIMain::flushVActivityBonus() {
    rewards.m_activityBonusSeen = true;
    ui::hide(root, "image_activity_bonus");
}
