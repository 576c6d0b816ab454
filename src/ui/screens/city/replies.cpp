// The city's data, and the chain of questions that follows them: the tasks, the secondary task (both in
// task_news.cpp), the daily reward. These tell how things stand, so the city hears them whoever asked.
#include "data/legacy/shop_data.h"
#include "data/models/account.h"
#include "data/models/activity_event.h"
#include "data/models/hero.h"
#include "net/proto/wire.h"
#include "net/protocol.h"
#include "ui/framework/loading_indicator.h"
#include "ui/framework/widgets.h"
#include "ui/screens/city/main_city.h"

const ReplyTable<UIMain> UIMain::replies = {
    onAny<wire::GetCurrentCityDataResult>(&UIMain::cityDataTold, &UIMain::cityDataRefused),
    onAny<wire::CheckMailBoxResult>(&UIMain::mailBoxTold),
    onAny<wire::GetDailyRewardResult>(&UIMain::dailyRewardTold),
    onAny<wire::GetOnlineRewardListResult>(&UIMain::onlineRewardsTold),
    on<wire::QueryItemResult>(&UIMain::itemsCounted, &UIMain::itemsNotCounted),
    on<wire::ExpandPackageSizeResult>(&UIMain::bagExpanded, &UIMain::bagNotExpanded),
};

void UIMain::cityDataTold(const wire::GetCurrentCityDataResult& city) {
    ActivityEventData::askAboutTheRace();
    m_cityData = wire::copy(city);
    takeHolder(city.current_city_nation);
    // The escort flag counts for one arrival: it is read and cleared in one step. It must stand
    // left of the ||, for on the right it would be skipped, and stay set, whenever the server
    // already reports a new landing.
    arrival.m_isNewLanding = std::exchange(arrival.isEscorted, false) || city.isNewLanding;
    AccountData::getInstance().isNewLanding = arrival.m_isNewLanding;
    AccountData::getInstance().curCityFriendValue = city.friendValue;
    hero().returnToSea = hero().left3DScene = false;
    hero().emailVerified = city.authenticated;
    hero().triggerDialogId = hero().dialogId = city.dialogId;

    showLimitPackTime(city.onsale_remain_time);
    // Stays until both are done: with the address confirmed but its reward not yet taken, it is
    // still shown.
    showVerify(!city.authenticated || !city.getEmailVerifiedReward);
    showBarData();
    buttonImageNotifyShow();
    showSailorOrShipDur();
    protocol().getUserTasks(silently(this));
}

void UIMain::cityDataRefused(int code) {
    UILoadingIndicator::removeSelf(*this);
    // No answer ends the chain here, without a message. A refusal is reported, and the tasks are
    // asked for all the same.
    if (isUnanswered(code)) return;
    UIInform::openConfirmYes(*this, "TIP_MAIN_GET_CITY_FAIL");
    protocol().getUserTasks(silently(this));
}

void UIMain::takeHolder(int nation) {
    // Must come first, as the kind of city is looked up by this id in the next step.
    hero().curCityAreaId = holderOfCity(hero().lastCityId, nation);
    arrival.m_cityKind = tables().m_forces[hero().curCityAreaId].type;
    // Only this kind of city needs the number of disguises; the answer arrives in itemsCounted.
    if (arrival.m_cityKind == CLOSED_CITY_KIND)
        protocol().queryItem(int(ThingKind::item), {DISGUISE_ITEM}, CARRIED, 0, this);
}

void UIMain::mailBoxTold(const wire::CheckMailBoxResult& mailBox) {
    m_mailBox = wire::copy(mailBox);
    hero().emailVerified = mailBox.authenticated;
    // The mail box may be told before the city's data. It is kept either way, but these marks wait
    // for the data.
    if (m_cityData) {
        getAllUnreadImage(m_mailBox.get());
        showInsuranceHints(mailBox);
    }
    // A messenger already in view is left alone; only a hidden one is checked for anew.
    if (const Widget* messenger = ui::find(root, "panel_npc"); messenger && !messenger->visible())
        checkBountyBoard();
}

// The city counts three things: the companions' items, disguises, and the goods of the side task.
void UIMain::itemsCounted(const wire::QueryItemResult& reply, const wire::QueryItem& asked) {
    // While the companions' items are awaited, an item reply is taken as the end of that wait,
    // whatever it lists, and goes the same way as a failure.
    if (arrival.m_waitCompanionItems) return itemsNotCounted();
    const bool areGoods = ThingKind(asked.item_type) == ThingKind::goods;
    // Cleared before the contents are looked at, so that an empty reply ends the wait too.
    if (areGoods) tasks.m_deliverQueryPending = false;
    // Only a reply with exactly one kind of item is used; with none, or with two, the earlier
    // counts stand.
    if (reply.n_itemBack != 1) return;
    const wire::Items& found = *reply.itemBack[0];
    // A count of 0 is stored as well, so used-up disguises are noticed. For goods, below, only a
    // count above 0 changes anything.
    if (!areGoods && found.item_id == DISGUISE_ITEM) arrival.m_sudanMaskCount = found.item_count;
    if (areGoods && found.item_count > 0) {
        tasks.m_isCanDeliverGoods = true;
        getMainTaskUnreadImage();
    }
}

void UIMain::itemsNotCounted() {
    // Clearing the flag while reading it makes one wait lead to one new request. Without a wait, a
    // failed count changes nothing.
    if (std::exchange(arrival.m_waitCompanionItems, false)) protocol().getCurrentCityData(this);
}

void UIMain::dailyRewardTold(const wire::GetDailyRewardResult& reply) {
    rewards.dailyRewardWaits = reply.has_continuous_reward;
    // Without a waiting reward the flag is all that changes; the clock's pictures stay as they
    // are.
    if (!rewards.dailyRewardWaits) return;
    ui::hide(root, "image_dailyreward/image_libao_bg_0");
    ui::hide(root, "image_dailyreward/label_libao_time_0");
    getAllUnreadImage(protocol().mailBoxStatus.get());
}

void UIMain::onlineRewardsTold(const wire::GetOnlineRewardListResult& reply) {
    rewards.m_onlineRewards = wire::copy(reply);
    rewards.m_onlineSeconds = reply.online_time;
}

void UIMain::bagExpanded(const wire::ExpandPackageSizeResult& reply) {
    UIInform::openViewAutoClose(*this, "TIP_CENTER_ITEM_BAG_EXPAND_RESULT");
    // Only the size needs the city's data. The message and the new balances come without it too.
    if (m_cityData) {
        m_cityData->max_package_size = reply.newPackageSize;
        showBagOverWeight();
    }
    flushCionAndGold({reply.coin, reply.gold});
}

void UIMain::bagNotExpanded(int code) {
    // The one code answered here; other failures end without a message from this method.
    constexpr int TOO_LITTLE_SILVER = 100;
    if (code == TOO_LITTLE_SILVER) UIInform::openSilverNotEnoughYesOrNo();
}
