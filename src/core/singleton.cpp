/*
 * Keeps two registers: the eager services in the order of their making, walked at logout and when
 * threads stop, and the functions that end the lazy ones, run from the last to the first.
 */
#include "core/singleton.h"

#include <vector>

namespace {

std::vector<SingletonBase*> s_vInstances;
std::vector<void (*)()> lazyEnds;

}  // namespace

SingletonBase::SingletonBase() {
    s_vInstances.push_back(this);
}

SingletonBase::~SingletonBase() {
    std::erase(s_vInstances, this);
}

void SingletonManager::OnLogout() {
    for (SingletonBase* service : s_vInstances) service->OnLogoutClear();
}

void SingletonManager::stopThreads() {
    for (SingletonBase* service : s_vInstances) service->stopThreads();
}

void SingletonManager::onDestroyLazy(void (*destroy)()) {
    lazyEnds.push_back(destroy);
}

void SingletonManager::DestroyLazy() {
    // Each function is taken off before it runs, and the vector is looked at afresh every round,
    // so a lazy service that is made during a destruction is ended too.
    while (!lazyEnds.empty()) {
        const auto destroy = lazyEnds.back();
        lazyEnds.pop_back();
        destroy();
    }
}
