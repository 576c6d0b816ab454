// The player's skills, equipment and handbook.
#include "data/models/account.h"
#include "data/models/center_character.h"
#include "data/models/character_equip.h"
#include "data/models/handbook.h"
#include "data/models/labyrinth.h"
#include "net/receivers/receiver.h"

namespace {

// The reply does not say whose hero it is.
void heroEquipTold(const wire::GetHeroEquipResult& equip, const Reply& reply) {
    const auto* asked = wire::as<wire::GetHeroEquip>(reply.request);
    if (CharactorEquipData::getInstance().ParseGetHeroEquipResult(equip, asked))
        AccountData::getInstance().ParseGetHeroEquipResult(equip);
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
        on<wire::SetBookmarkPointResult>(&LabyrinthData::ParseSetMazePointResult),
        on<wire::GetBookmarkPointResult>(&LabyrinthData::ParseGetMazePointResult),
    };
}
