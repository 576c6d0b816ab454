// The models in this folder keep what the server said last, one for each area of the game. Each is made by
// its first user (Model::getInstance()), filled by the receivers through its Parse functions, and read by the
// screens, which also keep a few flags of their own in it. A model writes its values first and then announces
// them on the event bus. It holds no widget and no table row. Main thread only.
//
// Most values stay over a logout, until the next player's replies replace them. A flag that says what a
// screen waits for or has open must not: the login's own replies would act on it. Who must forget derives
// from GlobalData.
#pragma once
#include <vector>

#include "core/singleton.h"

class GlobalData {
public:
    GlobalData();
    GlobalData(const GlobalData&) = delete;
    virtual ~GlobalData();

    virtual void OnLogoutClear() = 0;
};

// Passes the logout on to these models, in the order in which they were made.
class GlobalDataMgr : public SingletonPtr<GlobalDataMgr> {
public:
    void AppendData(GlobalData* model);
    void DestroyData(GlobalData* model);  // takes it off the list, no more

    void OnLogoutClear() override;

private:
    std::vector<GlobalData*> models;
};
