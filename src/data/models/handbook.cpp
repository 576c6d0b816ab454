#include "data/models/handbook.h"

#include "data/models/reading.h"
#include "data/static/records/tavern.h"
#include "ui/framework/window_manager.h"

void HandBookData::ParseLandscapeResult(const wire::GetAllLandscapeResult& reply) {
    if (reply.failed) return;
    landscapes = collect(reply.landscapes, reply.n_landscapes, [](const wire::Landscape& landscape) {
        return LandscapeData{landscape.landscape_id, landscape.status};
    });
    UIManager::PushUI(_UI_HANDBOOK_LANSPACE);
}

std::map<int, std::vector<int>> HandBookDataModel::GetAllHandBookTypes() {
    std::map<int, std::vector<int>> types;
    for (const SDTreasuremaps& map : SDTreasuremaps::GetIntTable()) types[map.type].push_back(map.id);
    return types;
}

std::vector<int> HandBookDataModel::GetCurTreasureMapIds(int type) {
    return GetAllHandBookTypes()[type];
}

std::vector<int> HandBookDataModel::GetAllTreasureMapIdsByTypeOrder() {
    std::vector<int> all;
    for (const auto& [type, ids] : GetAllHandBookTypes()) {
        if (type >= 1) all.insert(all.end(), ids.begin(), ids.end());
    }
    return all;
}
