#include "data/models/center_character.h"

#include <utility>

#include "app/events.h"
#include "data/models/reading.h"
#include "data/static/records/skills.h"
#include "data/things_json.h"
#include "net/protocol.h"
#include "net/requests/senders.h"
#include "ui/framework/window_manager.h"

namespace {

// The parameter of the result window, in json.
std::string gainsText(const std::vector<ThingAmount>& gains, int sailorCoins) {
    return R"({"items":)" + gainsAsJson(gains) + R"(,"sailor_coin":)" + std::to_string(sailorCoins) +
           R"(,"title":"IDS_DISASSENBLE_GET","show_close_btn":false})";
}

template <class Result>
void showDisassembly(const Result& reply, ThingKind takenApart) {
    if (reply.failed) return UIManager::ShowTipsOneBtn("IDS_DIS_ERROR");
    if (reply.n_items > 0) {
        const std::string gains = gainsText(collect(reply.items, reply.n_items), reply.sailor_coins);
        UIManager::PushUI(_UI_RESULT_WITH_CALLFUC, gains, true);
    }
    if (reply.sailor_coins > 0) NRMsgFunc1::SendGetMyMoney();
    protocol().getPersonalItems(int(takenApart), false, nullptr);
}

}  // namespace

void CenterCharactorData::ParsePlayerProDetail(const wire::GetPlayerSkillProficiencyResult& reply) {
    if (reply.failed) return;
    skillProficiencies = collect(reply.skills, reply.n_skills, SkillProficiencyDetail::from);
    if (!std::exchange(viewState.isTrained, false)) return;
    UIManager::CloseCmd(_UI_CENTER_CHARACTOR_LEARN);
    NREventManager::PushEvent(EVT_SKILL_PROFICIENCY_RECEIVED);
}

void CenterCharactorData::ParseTrainSkillProDetail(const wire::TrainSkillProficiencyResult& reply) {
    if (reply.failed) return;
    viewState.trainedAddedExp = reply.added_exp;
    viewState.isTrained = true;
    NRMsgFunc1::GetPlayerSkillProficiencyResult();
}

void CenterCharactorData::ParseQueryItemResultDetail(const wire::QueryItemResult& reply) {
    if (reply.failed || !viewState.isLearnQuery) return;
    itemDetails = itemCounts(reply);
    UIManager::PushUI(_UI_CENTER_CHARACTOR_LEARN);
}

void CenterCharactorData::ParseGetWantedStatusResult(const wire::GetWantedStatusResult& reply) {
    if (reply.failed) return;
    wantedInfos = collect(reply.infos, reply.n_infos, [](const wire::WantedInfo& wanted) {
        return WantedInfoData{wanted.force_id, wanted.left_wanted_time};
    });
    if (!isWantedclickCity) UIManager::PushUI(_UI_CHARACTOR_WANTED);
}

void CenterCharactorData::ParseGetDisassemebleShipResult(const wire::DisassembleShipResult& reply) {
    showDisassembly(reply, ThingKind::ship);
}

void CenterCharactorData::ParseGetDisassemebleEquipResult(const wire::DisassembleShipPartResult& reply) {
    showDisassembly(reply, ThingKind::shipEquipment);
}

int CenterCharactorData::getCurExpFromSever(int skillId) const {
    int exp = 0;
    for (const SkillProficiencyDetail& skill : skillProficiencies) {
        if (skill.skillId == skillId) exp = skill.exp;
    }
    return exp;
}

// The table lists a skill's levels in ascending order.
const SDSkillLevel* CenterCharactorData::getSkillProficiencyMax(int skillId) {
    const SDSkillLevel* top = nullptr;
    for (const SDSkillLevel& level : SDSkillLevel::GetIntTable()) {
        if (level.SkillID == skillId) top = &level;
    }
    return top;
}

const SDSkillLevel* CenterCharactorData::getCurExpProInfo(int exp, int skillId) {
    const SDSkillLevel* next = SDSkillLevel::GetIntTable().findIf(
        [=](const SDSkillLevel& level) { return level.SkillID == skillId && level.SkillExpSum > exp; });
    return next ? next : getSkillProficiencyMax(skillId);
}
