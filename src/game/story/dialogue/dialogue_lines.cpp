/*
 * Builds the lines of a dialogue either from a data table or from the scene file of the hero's
 * nation. Both ways end in the same filling of placeholders, where speaker names and sentences are
 * treated differently because of mark-up. The scene file is chosen by nation and language, read as
 * it is written, and then has its speaker numbers resolved to names.
 */
#include "game/story/dialogue/dialogue_lines.h"

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/static/localization.h"
#include "engine/files/files.h"
#include "engine/files/json.h"
#include "ui/framework/texts.h"
#include "ui/framework/widgets.h"

namespace {

// The bar girl is that of the city in lastCityId, looked up at the time of the call, so the same
// text can give another name after a further city.
std::string withNames(std::string_view text, const std::string& heroName = hero().heroName) {
    return ui::fill(text, {{"[heroname]", heroName}, {"[aidename]", Localization::firstMateName()},
                              {"[bargirl name]", tables().m_cities[hero().lastCityId].bargirl}});
}

// Unlike the name of a speaker, a sentence is drawn with its mark-up.
std::string sentenceWithNames(std::string_view text) {
    // The hero's name goes in as literal text, so that characters in it are not taken for mark-up.
    return withNames(text, ui::literally(hero().heroName));
}

std::string nationsSceneFile() {
    constexpr const char* SCENES[] = {"Lisben", "Xibanya", "England", "Helan", "Renaya"};
    // A nation outside 1 to 5 counts as 1, which keeps the index within SCENES.
    const int nation = hero().nation >= 1 && hero().nation <= int(std::size(SCENES)) ? hero().nation : 1;
    const std::string base = std::string("res_lua/lua_config/") + SCENES[nation - 1] + "_Scene";
    const std::string translated = SceneDialogFile::findJsonFile(base);
    // Without a translated file the plain one is taken: for nation 3 that is England_Scene.json.
    return files().exists(translated) ? translated : base + ".json";
}

}  // namespace

SpokenLines replaceJsonString(const DataTable<DialogLine>& table) {
    SpokenLines lines;
    for (const DialogLine& row : table) lines.push_back({withNames(row.name), sentenceWithNames(row.dialog)});
    return lines;
}

std::string SceneDialogFile::findJsonFile(const std::string& name) {
    constexpr const char* LANGUAGES[] = {"", ".zh_CN", ".zh_HK"};
    // m_languageKind must be 0, 1 or 2, as it indexes the list directly.
    return name + LANGUAGES[tables().m_languageKind] + ".json";
}

SceneDialogFile SceneDialogFile::readJsonFile(const std::string& path) {
    const json::Document root = json::parse(files().readText(path));
    SceneDialogFile file;
    for (const json::Value& name : json::getArray(root, "pname"))
        file.m_speakerNames.push_back(json::getText(name, std::to_string(file.m_speakerNames.size() + 1)));
    for (const json::Value& line : json::getArray(root, "dialog1")) {
        // The first of these keys that holds a string decides the speaker, so an entry gives at
        // most one line. An entry with none of them is left out.
        for (const int speaker : {1, 2, 3, 0}) {
            const json::Value& text = json::member(line, std::to_string(speaker));
            if (!text.IsString()) continue;
            file.m_dialogData.push_back({speaker, text.GetString()});
            break;
        }
    }
    return file;
}

SpokenLines readJson() {
    const SceneDialogFile file = SceneDialogFile::readJsonFile(nationsSceneFile());
    SpokenLines lines;
    for (const auto& [speaker, text] : file.m_dialogData) {
        // Speakers count from 1, so 0 or a number beyond the names gives a line without a speaker.
        const bool isNamed = speaker >= 1 && speaker <= std::ssize(file.m_speakerNames);
        lines.push_back(
            {isNamed ? withNames(file.m_speakerNames[size_t(speaker - 1)]) : "", sentenceWithNames(text)});
    }
    return lines;
}
