// The registry: makes the eager services (singleton.h) in their fixed order, and ends all services, the lazy
// ones too. The running game has one, and so has each test. Main thread only.
#pragma once
#include <memory>
#include <vector>

#include "core/singleton.h"

class NRSingle {
public:
    NRSingle();
    ~NRSingle();

    static void InitUserSettings();  // takes the stored switch of the effects anew; off when there is none

private:
    std::vector<std::unique_ptr<SingletonBase>> services;

    void InitGlobalSingleton();
    void InitGlobalLoad();
    void DestroyAllInstances();

    template <class Service>
    Service& add();
};
