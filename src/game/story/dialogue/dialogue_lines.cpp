#include "game/story/dialogue/dialogue_lines.h"

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/static/localization.h"
#include "engine/files/files.h"
#include "engine/files/json.h"
#include "ui/framework/widgets.h"

namespace {

std::string withNames(std::string_view text) {
    return ui::fill(text, {{"[heroname]", hero().heroName}, {"[aidename]", Localization::firstMateName()},
                              {"[bargirl name]", tables().m_cities[hero().lastCityId].bargirl}});
}

std::string findJsonFile() {
    constexpr const char* SCENES[] = {"Lisben", "Xibanya", "England", "Helan", "Renaya"};
    constexpr const char* LANGUAGES[] = {"", ".zh_CN", ".zh_HK"};
    const int nation = hero().nation >= 1 && hero().nation <= int(std::size(SCENES)) ? hero().nation : 1;
    const std::string base = std::string("res_lua/lua_config/") + SCENES[nation - 1] + "_Scene";
    const std::string translated = base + LANGUAGES[tables().m_languageKind] + ".json";
    return files().exists(translated) ? translated : base + ".json";
}

}  // namespace

SpokenLines replaceJsonString(const DataTable<DialogLine>& table) {
    SpokenLines lines;
    for (const DialogLine& row : table) lines.push_back({withNames(row.name), withNames(row.dialog)});
    return lines;
}

SpokenLines readJson() {
    const json::Document root = json::parse(files().readText(findJsonFile()));
    std::vector<std::string> names = {""};  // by the speaker's number
    for (const json::Value& name : json::getArray(root, "pname"))
        names.push_back(withNames(json::getText(name, std::to_string(names.size()))));
    names.resize(4);

    SpokenLines lines;
    for (const json::Value& line : json::getArray(root, "dialog1")) {
        for (const size_t speaker : {1u, 2u, 3u, 0u}) {
            const std::string member = std::to_string(speaker);
            if (json::member(line, member).IsNull()) continue;
            lines.push_back({names[speaker], withNames(json::getText(line, member))});
            break;
        }
    }
    return lines;
}
