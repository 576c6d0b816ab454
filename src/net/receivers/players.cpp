// The player's skills, equipment and handbook; other players and their rankings.
#include "data/models/account.h"
#include "data/models/center_character.h"
#include "data/models/character_equip.h"
#include "data/models/handbook.h"
#include "data/models/labyrinth.h"
#include "data/models/ranking.h"
#include "data/models/user_info.h"
#include "net/receivers/receiver.h"

namespace {

constexpr int REQUEST_WAITS_ALREADY = 105, OF_ANOTHER_NATION = 11;

// The reply does not say whose hero it is.
void heroEquipTold(const wire::GetHeroEquipResult& equip, const Reply& reply) {
    const auto* asked = wire::as<wire::GetHeroEquip>(reply.request);
    if (CharactorEquipData::getInstance().ParseGetHeroEquipResult(equip, asked))
        AccountData::getInstance().ParseGetHeroEquipResult(equip);
}

void showRanking(const wire::GetRankingResult& board, const Reply& reply) {
    const bool isCurrent = board.type < RankingData::LAST_PERIOD;
    if (reply.localId != RankingData::UNPROMPTED)
        UIManager::PushUI(isCurrent ? _UI_CUR_RANKING : _UI_LAST_RANKING, "", isCurrent);
    if (isCurrent) UIManager::SendUIMessage(_UI_CUR_RANKING, "Refresh");
}

void friendshipRefused(const wire::FriendsOperationResult& reply) {
    NREventManager::PushEvent(
        reply.failed == REQUEST_WAITS_ALREADY ? EVT_FRIEND_OP_FAILED_105 : EVT_FRIEND_OP_FAILED);
}

void invitationRefused(const wire::InviteUserToGuildResult& reply) {
    NREventManager::PushEvent(
        reply.failed == OF_ANOTHER_NATION ? EVT_GUILD_INVITE_FAILED_11 : EVT_GUILD_INVITE_FAILED);
}

void cardTold(const wire::GetUserInfoByIdResult& reply) {
    UserInfoData& card = UserInfoData::getInstance();
    if (!card.isNewUI) return;
    if (reply.failed) return NREventManager::PushEvent(EVT_USER_INFO_FAILED);
    card.ParseUserInfoDataByGetUserInfoByIdResult(reply);
    NREventManager::PushEvent(EVT_USER_INFO_RECEIVED);
}

}  // namespace

NRNetRecver receivers::NRCenterCharactorRecver() {
    return {
        on<wire::QueryItemResult>(&CenterCharactorData::ParseQueryItemResultDetail),
        on<wire::GetPlayerSkillProficiencyResult>(&CenterCharactorData::ParsePlayerProDetail),
        on<wire::TrainSkillProficiencyResult>(&CenterCharactorData::ParseTrainSkillProDetail),
        on<wire::GetWantedStatusResult>(&CenterCharactorData::ParseGetWantedStatusResult),
        on<wire::DisassembleShipResult>(&CenterCharactorData::ParseGetDisassemebleShipResult),
        on<wire::DisassembleShipPartResult>(&CenterCharactorData::ParseGetDisassemebleEquipResult),
    };
}

NRNetRecver receivers::NRCharactorEquipRecver() {
    return {
        on<wire::GetEquipableItemsResult>(&CharactorEquipData::ParseGetEquipableItemsResult),
        on<wire::GetHeroEquipResult>(heroEquipTold),
    };
}

NRNetRecver receivers::NRHandbookRecver() {
    return {
        on<wire::GetAllLandscapeResult>(&HandBookData::ParseLandscapeResult),
        onRefused<wire::GetAllLandscapeResult>(toast("TIP_CENTER_OPERATE_FAIL")),
        on<wire::SetBookmarkPointResult>(&LabyrinthData::ParseSetMazePointResult),
        on<wire::GetBookmarkPointResult>(&LabyrinthData::ParseGetMazePointResult),
    };
}

NRNetRecver receivers::NRRankingRecver() {
    return {
        on<wire::GetRankingResult>(&RankingData::ParseRankingDataByGetRankingResult),
        onAgreed<wire::GetRankingResult>(showRanking),
    };
}

NRNetRecver receivers::NRUserInfoRecver() {
    return {
        on<wire::FriendsOperationResult>(&UserInfoData::ParseUserInfoDataByFriendsOperationResult),
        onAgreed<wire::FriendsOperationResult>(event(EVT_FRIEND_OP_OK)),
        onRefused<wire::FriendsOperationResult>(friendshipRefused),
        onAgreed<wire::InviteUserToGuildResult>(event(EVT_GUILD_INVITE_OK)),
        onRefused<wire::InviteUserToGuildResult>(invitationRefused),
        on<wire::GetUserInfoByIdResult>(cardTold),
    };
}
