#include "data/static/localization.h"

#include "core/util/strings.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/static/language.h"
#include "data/static/records/texts.h"
#include "data/static/records/windows.h"
#include "data/static/static_data_manager.h"
#include "engine/core/log.h"
#include "engine/scenefile/filetexts.h"

namespace {

constexpr size_t SHORTEST_KEY = 2;

// The one in which the tables were read. Ask only when they have given a row.
int language() {
    return NRStaticDataManager::getInstance().language();
}

template <class Row>
const std::string* textIn(std::string_view key) {
    const Row* row = Row::GetElementByStrId(StrUtils::trim(key));
    return row ? &row->text.in(language()) : nullptr;
}

// A text that only repeats its key gives way to the second table.
template <class First, class Second>
std::string firstText(std::string_view key) {
    if (key.size() < SHORTEST_KEY) return "";
    const std::string* text = textIn<First>(key);
    if (!text || *text == key) text = textIn<Second>(key);
    return text ? *text : std::string(key);
}

// Finished texts are looked up as well, and rightly come back as they are.
void warnOfKey(const std::string& text) {
    if (text.starts_with("TIP_") || text.starts_with("IDS_")) logOnce("Text %s is missing", text.c_str());
}

// The tips table has the last word on a key that the dictionaries lack.
template <class First, class Second>
std::string anyText(std::string_view key) {
    const std::string text = firstText<First, Second>(key);
    const TipRow* tip = text == key && ShopData::exists() ? tables().m_tipsInfo.find(key) : nullptr;
    if (tip) return tip->tip;
    warnOfKey(text);
    return text;
}

// A placeholder without a value stays in the text.
void fillIn(std::string& text, std::string_view placeholder, std::string_view value) {
    if (!value.empty()) text = StrUtils::ReplaceString(text, value, placeholder);
}

}  // namespace

Localization::Localization() {
    Init();
}

void Localization::Init() {
    fileTexts().setLookUp([](const std::string& key) {
        const std::string text = GetLocalDict(key);
        return text == key ? "" : text;
    });
}

Localization::~Localization() {
    fileTexts().setLookUp(nullptr);
}

std::string Localization::GetLocalDict(std::string_view key) {
    return anyText<SDLangDict, SDLangDesc>(key);
}

std::string Localization::GetLocalDesc(std::string_view key) {
    return anyText<SDLangDesc, SDLangDict>(key);
}

std::string Localization::GetLocalDictImpl(std::string_view key) {
    return GetLocalizationString(key).value_or(std::string(key));
}

std::string Localization::GetLocalDescImpl(std::string_view key) {
    if (key.size() < SHORTEST_KEY) return "";
    const std::string* text = textIn<SDLangDesc>(key);
    return text ? *text : std::string(key);
}

std::optional<std::string> Localization::GetLocalizationString(std::string_view key) {
    const std::string* text = key.size() < SHORTEST_KEY ? nullptr : textIn<SDLangDict>(key);
    return text ? std::optional(*text) : std::nullopt;
}

// A man has a woman for first mate. The keys are spelt so in the table.
std::string Localization::firstMateName() {
    return tables().tip(hero().gender == MAN ? "TIP_MAIN_FEMAIE_AIDE" : "TIP_MAIN_MAIE_AIDE");
}

std::string Localization::GetLocalDramaTextLine(std::string_view key, const NRDramaUserDict* dict) {
    std::string text = firstText<SDDramaLines, SDDramaTexts>(key);
    warnOfKey(text);
    const std::string& player = hero().heroName;
    const std::string firstMate = firstMateName();

    fillIn(text, "[Player]", player);
    fillIn(text, "[FirstMate]", firstMate);
    fillIn(text, "[bargirl]", tables().m_cities[hero().lastCityId].bargirl);
    if (dict) {
        for (const auto& [placeholder, value] : *dict) fillIn(text, placeholder, value);
    }
    fillIn(text, "[heroname]", player);
    fillIn(text, "[aidename]", firstMate);
    return text;
}

std::string Localization::GetLocalImagePath(std::string_view key) {
    if (key.size() < SHORTEST_KEY) return "";
    const auto* row = SDUIResLocalizationPath::GetElementByStrId(StrUtils::trim(key));
    if (!row) return std::string(key);
    if (language() == LANGUAGE_SIMPLIFIED_CHINESE) return row->path_cn;
    return language() == LANGUAGE_TRADITIONAL_CHINESE ? row->path_hk : row->path_en;
}
