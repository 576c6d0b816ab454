/*
 * Asks for city, change log, reward, title and union data and passes on the player's choices. Each
 * function fills one wire message and gives it to send, which adds the session, or sends nothing
 * if there is none. The functions return nothing; the asker travels along in the options.
 */
#include "app/platform/utils.h"
#include "net/requests/senders/send.h"

using namespace senders;

void NRMsgFunc1::SendGetBuildRequire(int type, int itemId, Asker asker) {
    send(wire::GetBuildRequire{.type = type, .item_id = itemId}, asker);
}

void NRMsgFunc1::SendGetCityCurrentEvent(int cityId, Asker asker) {
    send(wire::GetCityCurrentEvent{.city_id = cityId}, asker);
}

void NRMsgFunc1::SendGetChangeLog(Asker asker) {
    // Version and language each go with a has_ flag that must be set beside the value.
    send(wire::GetChangeLog{.os_type = Utils::GetOSType(),
             .has_version = true,
             .version = Utils::getIntVersionCode(),
             .has_lang = true,
             .lang = Utils::getLanguage()},
        asker);
}

void NRMsgFunc1::SendGetOnlineRewardList(Asker asker) {
    send(wire::GetOnlineRewardList{}, asker);
}

void NRMsgFunc1::SendClaimOnlineReward(int rewardId, Asker asker) {
    send(wire::ClaimOnlineReward{.reward_id = rewardId}, asker);
}

void NRMsgFunc1::SendGetUnionScores(Asker asker) {
    send(wire::GetUnionScores{}, asker);
}

void NRMsgFunc1::SendUpgradeUnionRank(int type, Asker asker) {
    send(wire::UpgradeUnionRank{.type = type}, asker);
}

// The flag tells "no target" from a target of 0: without a value the message holds false and 0,
// with targetCid 0 it holds true and 0.
void NRMsgFunc1::SendGetTitles(std::optional<int> targetCid, Asker asker) {
    send(
        wire::GetTitles{.has_target_cid = targetCid.has_value(), .target_cid = targetCid.value_or(0)}, asker);
}

void NRMsgFunc1::SendGetUnionShopList(int type, Asker asker) {
    send(wire::GetUnionShopList{.type = type}, asker);
}

// All three numbers are ints, so a caller that swaps them still compiles.
void NRMsgFunc1::SendBuyFromUnionShop(int uniqueId, int type, int amount, Asker asker) {
    send(wire::BuyFromUnionShop{.unique_id = uniqueId, .type = type, .amount = amount}, asker);
}

void NRMsgFunc1::SendSetTitle(int titleId, Asker asker) {
    send(wire::SetTitle{.title_id = titleId}, asker);
}
