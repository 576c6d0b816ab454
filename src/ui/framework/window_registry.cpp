/*
 * Keeps one map from a window's number to the factory that makes it and the bare name of its
 * class. Registration fills the map; create, ids and className only read it.
 */
#include <cxxabi.h>

#include <cassert>

#include "ui/framework/window.h"

namespace {

struct Entry {
    std::string className;
    WindowRegistry::Factory factory;
};

// Filled while the library is loaded.
std::map<_E_WINDOWS, Entry>& entries() {
    // Built on first use, so registrations from static objects of other source files work in
    // whatever order those are set up.
    static std::map<_E_WINDOWS, Entry> all;
    return all;
}

std::string nameOf(const std::type_info& type) {
    const std::unique_ptr<char, decltype(&free)> spelt(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), free);
    const std::string name = spelt ? spelt.get() : type.name();
    // Without a colon rfind gives npos, and npos + 1 wraps to 0, which keeps the whole name.
    return name.substr(name.rfind(':') + 1);
}

}  // namespace

void WindowRegistry::add(_E_WINDOWS id, const std::type_info& type, Factory factory) {
    // The insertion stands outside the assert, because a build with NDEBUG drops the assert's
    // whole expression.
    [[maybe_unused]] const bool isNew = entries().emplace(id, Entry{nameOf(type), factory}).second;
    assert(isNew && "two windows have one number");
}

RefPtr<IUIBase> WindowRegistry::create(_E_WINDOWS id) {
    const auto entry = entries().find(id);
    return entry == entries().end() ? nullptr : entry->second.factory();
}

std::vector<_E_WINDOWS> WindowRegistry::ids() {
    std::vector<_E_WINDOWS> all;
    for (const auto& [id, entry] : entries()) all.push_back(id);
    return all;
}

std::string WindowRegistry::className(_E_WINDOWS id) {
    return entries().contains(id) ? entries().at(id).className : "";
}
