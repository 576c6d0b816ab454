// Who says what in a dialogue, with the names of hero, first mate and bar girl filled in.
#pragma once
#include <string>
#include <vector>

#include "data/legacy/task_records.h"
#include "data/table.h"

struct SpokenLine {
    std::string speaker, text;
};

using SpokenLines = std::vector<SpokenLine>;  // by entry

// A city's scene file of "res_lua/lua_config", as it is written. One that is missing or broken is empty.
struct SceneDialogFile {
    struct DIALOGDATA {
        int speaker = 0;  // from 1 in the names; 0 is nobody
        std::string text;
    };

    std::vector<std::string> m_speakerNames;
    std::vector<DIALOGDATA> m_dialogData;

    static std::string findJsonFile(const std::string& name);  // in the player's language
    static SceneDialogFile readJsonFile(const std::string& path);
};

SpokenLines replaceJsonString(const DataTable<DialogLine>& table);
SpokenLines readJson();  // of the hero's nation, for the first three steps of the main story
