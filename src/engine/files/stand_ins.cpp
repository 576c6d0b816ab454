/*
 * Keeps one locked table of name patterns and the files that stand in for them, which
 * setStandIns() fills anew from json and standInFor() searches in the order of the list.
 */
#include "engine/files/stand_ins.h"

#include <fnmatch.h>

#include <mutex>
#include <vector>

#include "engine/files/json.h"

namespace {

struct StandIn {
    std::string pattern, file;
};

struct StandIns {
    std::mutex lock;
    std::vector<StandIn> rows;
};

StandIns& standIns() {
    static StandIns& instance = *new StandIns;  // worker threads read to the very end
    return instance;
}

}  // namespace

void setStandIns(std::string_view list) {
    const json::Document files = json::parse(list);
    const std::lock_guard locked(standIns().lock);
    standIns().rows.clear();
    if (!files.IsObject()) return;
    for (const auto& file : files.GetObject())
        for (const json::Value& pattern : json::elements(file.value))
            if (pattern.IsString()) standIns().rows.push_back({pattern.GetString(), file.name.GetString()});
}

std::string standInFor(const std::string& name) {
    const std::lock_guard locked(standIns().lock);
    for (const StandIn& row : standIns().rows)
        if (fnmatch(row.pattern.c_str(), name.c_str(), 0) == 0) return row.file;
    return "";
}
