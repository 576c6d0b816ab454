/*
 * Keeps track of the daily reward and the rewards for time online, and sets the two marks that
 * announce them. Replies fill in the state, showMarks draws from it, and countOnlineTime moves the
 * online time on and looks for a reward that has become ready. The two kinds share the mark in the
 * event column, so each method leaves it alone where the other kind has the say. What can be
 * claimed is also left in the shared BonusData, from which the button's mark is drawn.
 */
#include "ui/screens/city/rewards.h"

#include "data/models/bonus.h"
#include "data/static/records/activities.h"
#include "data/sums.h"
#include "ui/framework/clocks.h"
#include "wire/rewards.h"

// The bonus centre and the sign-in screen lie over the city. What is claimed there needs no mark here.
const ReplyTable<CityRewards> CityRewards::replies = {
    // The rewards' own screens ask too.
    onAny<wire::GetDailyRewardResult>(&CityRewards::dailyRewardTold),
    onAny<wire::GetOnlineRewardListResult>(&CityRewards::onlineRewardsTold),
};

CityRewards::CityRewards(CityVisit& visit, Badges& badges) : CityPart(visit), badges(badges) {
    use(replies);
}

void CityRewards::dailyRewardTold(const wire::GetDailyRewardResult& reply) {
    dailyRewardWaits = reply.has_continuous_reward;
    if (dailyRewardWaits)
        ui::hide(root, {"image_dailyreward/image_libao_bg_0", "image_dailyreward/label_libao_time_0"});
    showMarks();
}

void CityRewards::onlineRewardsTold(const wire::GetOnlineRewardListResult& reply) {
    m_onlineRewards = wire::copy(reply);
    m_onlineSeconds = reply.online_time;
}

// While a reward for time online is pending, its clock has the first mark.
void CityRewards::showMarks() {
    BonusData& bonus = BonusData::getInstance();
    bonus.isCanGetDailyReward = dailyRewardWaits;
    // A waiting daily reward turns the mark on, and with nothing waiting or pending it goes off.
    // With only an online reward pending it is not touched here.
    if (dailyRewardWaits || !m_onlineRewardPending) showRewardMark(dailyRewardWaits);
    ui::show(root, "button_bonus/image_unread", bonus.isCanGetDailyReward || bonus.isCanGetReward);
}

void CityRewards::showRewardMark(bool shown) {
    ui::show(root, "panel_dailyreward/image_unread_1_0", shown);
    if (shown)
        badges.runActionMain(Badge::rewardWaits);
    else
        badges.stop(Badge::rewardWaits);
}

bool CityRewards::countOnlineTime() {
    m_onlineRewardPending = false;
    const wire::GetOnlineRewardListResult* list = m_onlineRewards.get();
    if (!list) return false;
    m_onlineSeconds = limitedSum(m_onlineSeconds, 1);

    // A list longer than the table has steps without a row. It is then not walked at all, so
    // nothing is pending and the count ends.
    const bool isKnown = list->n_rewards <= size_t(SDOnlineReward::GetIntTable().size());
    bool isReady = false;
    for (size_t step = 0; isKnown && step < list->n_rewards; ++step) {
        if (list->rewards[step]->status != 0) continue;  // claimed
        m_onlineRewardPending = true;
        // Steps count from 0 and rows from 1, so step 0 reads row 1. A row of 5 minutes is ready
        // from 300 seconds on.
        isReady |= SDOnlineReward::row(int(step) + 1).online_time * ui::MINUTE <= m_onlineSeconds;
    }
    BonusData::getInstance().isCanGetReward = isReady;
    // A ready reward lights the mark; one not ready puts it out only if no daily reward needs it.
    if (isReady || !dailyRewardWaits) showRewardMark(isReady);
    // True as long as one step is unclaimed, ready or not, so the clock runs on towards the later
    // ones.
    return m_onlineRewardPending;
}
