// Tasks, the union and the dice game.
#include "net/requests/tasks.h"

#include "core/doors/story.h"
#include "data/models/gamble.h"
#include "data/models/task.h"
#include "data/models/union.h"
#include "net/receivers/receiver.h"
#include "net/reply.h"
#include "net/requests/hero.h"
#include "net/requests/tavern.h"
#include "wire/battle.h"
#include "wire/city.h"
#include "wire/companions.h"
#include "wire/hero.h"
#include "wire/market.h"
#include "wire/tasks.h"
#include "wire/tavern.h"
#include "wire/union.h"

namespace {

void titlesTold(const wire::GetTitlesResult& titles, const Reply& reply) {
    // A row bound straight to the model would pass the message alone. This step adds the request,
    // so that the parser can tell which titles were asked for.
    UnionData::getInstance().ParseUnionDataByGetTitles(titles, wire::as<wire::GetTitles>(reply.request));
}

}  // namespace

NRNetRecver receivers::NRTaskRecver() {
    // GetSecondaryTaskRewardResult has two rows whose order counts: the model takes the reply
    // first, and then the completion is requested. After a refusal only the first one runs. The
    // row for UnlockCompanyResult reads nothing from its reply and asks for the whole task list
    // again, after a refusal too.
    return {
        on<wire::HandleTaskResult>(&TaskDetailsData::ParseTaskDataByHandleResult),
        on<wire::GetUserTasksResult>(&TaskDetailsData::ParseTaskDataByUserResult),
        on<wire::GetMainTaskRewardResult>(&TaskDetailsData::ParseTaskDataByMainRewardResult),
        on<wire::EngageInFightForTaskResult>(std::cref(doors::taskBattle)),
        on<wire::UnlockCompanyResult>([] { request::getUserTasks(insistently(nullptr)); }),
        on<wire::CompleteSecondaryTaskResult>(&TaskDetailsData::ParseTaskDataByCompleteSecondaryResult),
        on<wire::GetSecondaryTaskRewardResult>(&TaskDetailsData::ParseTaskDataBySecondaryResult),
        onAgreed<wire::GetSecondaryTaskRewardResult>([] { request::completeSecondaryTask(nullptr); }),
    };
}

NRNetRecver receivers::NRUnionRecver() {
    // HandleTaskResult also has a row in NRTaskRecver, which stands earlier in the chain, so the
    // tasks are up to date before the union model sees the same reply. After an agreed rise in
    // rank the titles are asked for again, and their answer comes back through titlesTold.
    return {
        on<wire::SellItemResult>(&UnionData::ParseSellItem),
        on<wire::HandleTaskResult>(&UnionData::ParseHandleTask),
        on<wire::InvestCityResult>(&UnionData::ParseInvestCity),
        on<wire::EndFightResult>(&UnionData::ParseEndFight),
        on<wire::GetUnionScoresResult>(&UnionData::ParseUnionDataByGetUnionScores),
        on<wire::UpgradeUnionRankResult>(&UnionData::ParseUnionDataByUpgradeUnionRank),
        onAgreed<wire::UpgradeUnionRankResult>(
            [] { request::SendGetTitles(std::nullopt, insistently(nullptr)); }),
        on<wire::GetTitlesResult>(titlesTold),
        on<wire::SetTitleResult>(&UnionData::ParseUnionDataBySetTitle),
    };
}

NRNetRecver receivers::NRGambleRecver() {
    // An agreed throw is stored first and then followed by a request for the wins, whose answer
    // the last row takes. A refused throw still reaches the model but asks for nothing.
    return {
        on<wire::PlayDiceResult>(&GambleDetailData::ParsePlayDiceDetail),
        onAgreed<wire::PlayDiceResult>([] { request::GetDiceWinsResult(); }),
        on<wire::ConfirmDiceResult>(&GambleDetailData::ParseComfirmDiceResult),
        on<wire::GetDiceWinsResult>(&GambleDetailData::ParseGetDiceWinsResult),
    };
}
