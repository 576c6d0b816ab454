#include "data/models/global_data.h"

GlobalData::GlobalData() {
    if (GlobalDataMgr::exists()) GlobalDataMgr::getInstance().AppendData(this);
}

GlobalData::~GlobalData() {
    if (GlobalDataMgr::exists()) GlobalDataMgr::getInstance().DestroyData(this);
}

void GlobalDataMgr::AppendData(GlobalData* model) {
    models.push_back(model);
}

void GlobalDataMgr::DestroyData(GlobalData* model) {
    std::erase(models, model);
}

void GlobalDataMgr::OnLogoutClear() {
    // By index: a model that clears itself may be the first user of another.
    for (size_t i = 0; i < models.size(); ++i) models[i]->OnLogoutClear();
}
