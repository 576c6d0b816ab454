// The models in this folder keep what the server said last, one for each area of the game. Each is made by
// its first user (Model::getInstance()), filled by the receivers through its Parse functions, and read by the
// screens, which also keep a few flags of their own in it. A model writes its values first and then announces
// them on the event bus. It holds no widget and no table row. Main thread only.
#pragma once
#include <vector>

#include "data/models/hero.h"

// The base of a model. It ends with its player, so that the next starts with a fresh one: ask for it each
// time that you need it, and keep no reference where a logout may come between.
template <class Model>
class PlayerData {
public:
    static Model& getInstance() { return hero().notes<Model>(); }
};

// For what must be forgotten at the logout itself, and cannot wait for the next player.
class GlobalData {
public:
    GlobalData();
    GlobalData(const GlobalData&) = delete;
    virtual ~GlobalData();

    virtual void OnLogoutClear() = 0;
};

// Passes the logout on to them, in the order in which they were made.
class GlobalDataMgr : public SingletonPtr<GlobalDataMgr> {
public:
    void AppendData(GlobalData* model);
    void DestroyData(GlobalData* model);  // takes it off the list, no more

    void OnLogoutClear() override;

private:
    std::vector<GlobalData*> models;
};
