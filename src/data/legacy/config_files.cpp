/*
 * Chooses the copy of a table to read, remembers the hash of what was read, and takes in copies
 * from the server. load hands the candidates of findJsonFile to the reader until one parses, then
 * records its hash in m_signatures. store writes or removes a download and marks its name in
 * m_dirty, which lets a later load read that name again.
 */
#include "data/legacy/config_files.h"

#include <algorithm>

#include "data/pushed_files.h"
#include "data/static/language.h"
#include "engine/core/log.h"
#include "engine/files/files.h"
#include "engine/files/settings.h"

namespace {

constexpr const char* FOLDER = "config/";
constexpr const char* VERSION_SETTING = "LOCAL_JSON_VERSION_CODE";  // of the app that got the downloads

std::string_view fileCodeOf(int language) {
    if (language == LANGUAGE_SIMPLIFIED_CHINESE) return "zh_CN";
    if (language == LANGUAGE_TRADITIONAL_CHINESE) return "zh_HK";
    return GetLangCodeStr(language);
}

}  // namespace

ConfigFiles::ConfigFiles(int language)
    : m_languageCode(fileCodeOf(language)), m_writablePath(files().writableFolder()) {
    if (language == LANGUAGE_TRADITIONAL_CHINESE) logLine("language: traditional chinese");
    // An empty code makes findJsonFile look for the plain files alone.
    if (m_languageCode.empty()) logLine("language: english");
    deleteOutdatedDownloads();
}

void ConfigFiles::deleteOutdatedDownloads() const {
    const int stored = settings().getInt(VERSION_SETTING);
    const int version = Utils::getIntVersionCode();
    logLine("----------------get local json version:%d apk version:%d", stored, version);
    // A stored 0, as left by the deletion below, is never outdated. A stored 12 under version 13
    // is.
    const bool areOutdated = stored > 0 && stored < version;
    if (!areOutdated && !haveLastStartsFailed()) return;

    logLine("----------------delete local json files");
    const std::string folder = m_writablePath + FOLDER;
    for (const FolderEntry& entry : files().list(folder)) {
        if (entry.isFolder || !entry.name.ends_with(".json")) continue;
        logLine("delete downloaded json file:%s", (folder + entry.name).c_str());
        files().remove(folder + entry.name);
    }
    settings().setInt(VERSION_SETTING, 0);
    settings().flush();
}

std::vector<ConfigFile> ConfigFiles::findJsonFile(const std::string& stem) const {
    // A stem with its ending names one exact file and gets no variant by language.
    const bool namesFile = stem.ends_with(".json");
    std::vector<std::string> variants;
    if (!namesFile && !m_languageCode.empty()) variants.push_back(stem + "." + m_languageCode + ".json");
    variants.push_back(namesFile ? stem : stem + ".json");

    std::vector<ConfigFile> copies;
    // For "config/items" in zh_CN with just a plain shipped file, the list is the downloaded
    // items.zh_CN.json, the downloaded items.json and the shipped items.json, as far as they
    // exist. A shipped items.zh_CN.json would end it before the plain names.
    for (const std::string& variant : variants) {
        const std::string name = variant.substr(variant.rfind('/') + 1);
        if (files().exists(m_writablePath + variant))
            copies.push_back({name, m_writablePath + variant, true});

        const std::string shipped = files().resolve(variant);
        if (shipped.empty()) continue;
        copies.push_back({name, shipped});
        break;
    }
    return copies;
}

void ConfigFiles::load(const std::string& stem, const Reader& read) {
    const std::vector<ConfigFile> copies = findJsonFile(stem);
    if (copies.empty()) logOnce("The table %s is missing", stem.c_str());

    for (const ConfigFile& copy : copies) {
        // Returns rather than trying the next copy: going on would put the plain file over the one
        // in the player's language that is already loaded.
        if (!shouldLoadJson(copy.name)) return;
        if (m_dirty.contains(copy.name)) logLine("reload remote json %s", copy.name.c_str());
        // Only a read that gives a hash is recorded and ends the loop. After a failure the name
        // stays unread or dirty until another copy of it succeeds.
        if (const std::optional<int32_t> hash = read(copy)) return updateConfigJsonMd5(copy.name, *hash);
    }
}

bool ConfigFiles::shouldLoadJson(const std::string& name) const {
    return m_dirty.contains(name) ||
           std::ranges::find(m_signatures, name, &JsonSignature::fileName) == m_signatures.end();
}

void ConfigFiles::updateConfigJsonMd5(const std::string& name, int32_t hash) {
    m_dirty.erase(name);
    const auto known = std::ranges::find(m_signatures, name, &JsonSignature::fileName);
    if (known == m_signatures.end()) return m_signatures.push_back({name, hash});
    known->hash = hash;
}

bool ConfigFiles::store(const PushedFile& pushed) {
    if (!isPlainJsonName(pushed.fileName)) return false;
    const std::string target = m_writablePath + FOLDER + pushed.fileName;
    files().makeFolder(m_writablePath + FOLDER);

    // If the pushed text equals what the relative path yields, an existing download is removed
    // instead of written, and findJsonFile falls back to the shipped file.
    const bool backToShipped =
        files().exists(target) && files().readText(FOLDER + pushed.fileName) == pushed.text;
    if (!backToShipped) logLine("ShopData::updateRemoteJson write remote json %s", target.c_str());
    if (!(backToShipped ? files().remove(target) : files().replace(target, pushed.text))) {
        logLine("ShopData::updateRemoteJson failed to create fd for %s", target.c_str());
        return false;
    }
    logLine("trigger reload json:%s", pushed.fileName.c_str());
    // Without this mark load would skip the name, since its signature is already known.
    m_dirty.insert(pushed.fileName);
    if (const int version = Utils::getIntVersionCode()) {
        settings().setInt(VERSION_SETTING, version);
        settings().flush();
    }
    return true;
}
