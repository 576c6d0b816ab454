/*
 * Carries the downloaded tables from one start to the next. The constructor reads the stored
 * index, lays each download over the shipped rows and hashes it afresh, adds the hashes of the
 * shipped files and writes the index back. These steps share m_index and need that order. A file
 * that arrives later goes to disk, then into m_index, then into the live rows, while the
 * signatures stay as the constructor took them.
 */
#include "data/static/static_data_updater.h"

#include "core/platform/utils.h"
#include "data/legacy/shop_data.h"
#include "data/pushed_files.h"
#include "data/static/static_data_manager.h"
#include "engine/core/log.h"
#include "engine/files/files.h"

namespace {

// The one entry of the index that is no file: the version of the app that wrote it.
constexpr const char* VERSION_KEY = "navrel_json_ver_key";

}  // namespace

NRStaticDataUpdater::NRStaticDataUpdater()
    : m_indexPath(files().writableFolder() + "navrel_json_index.xml"),
      m_jsonFolder(files().writableFolder() + "navrel_json/") {
    readIndex();
    InitDownloadJsonHash();
    InitBundleJsonHash();
    FlushFileIndex();
    InitJsonSignature();
}

// Keeps the entries of the downloads that still count.
void NRStaticDataUpdater::readIndex() {
    auto stored = files().readIntegers(m_indexPath);
    // Without an index nobody knows which version of the app the downloads were meant for.
    if (!stored || haveLastStartsFailed()) return RemoveJsonFiles();

    // The look-up adds a 0 when the entry is missing, and 0 keeps the downloads. If version 12
    // wrote the index and 13 runs now, the folder goes and m_index stays empty until the shipped
    // hashes fill it.
    const int version = (*stored)[VERSION_KEY];
    if (version >= 1 && version < Utils::getIntVersionCode()) return RemoveJsonFiles();

    for (const auto& [fileName, hash] : *stored) {
        // The index names shipped files too. Those without a download drop out here and come back
        // in InitBundleJsonHash.
        if (isPlainJsonName(fileName) && files().exists(m_jsonFolder + fileName)) m_index[fileName] = hash;
    }
}

void NRStaticDataUpdater::RemoveJsonFiles() {
    files().remove(m_jsonFolder);
}

void NRStaticDataUpdater::InitDownloadJsonHash() {
    // readIndex may just have removed the folder, and AppendJsonFile will write into it.
    files().makeFolder(m_jsonFolder);
    for (auto& [fileName, hash] : m_index) {
        NRStaticDataManager::getInstance().LoadCustomTableData(fileName, m_jsonFolder);
        // The stored hash gives way to one of the text on disk, so the index follows the file even
        // if the two had drifted apart.
        hash = CalcJsonFileHash(fileName);
    }
}

void NRStaticDataUpdater::InitBundleJsonHash() {
    const auto& shipped = NRStaticDataManager::getInstance().shippedHashes();
    // insert leaves existing entries alone, so the hash of a download wins over that of the
    // shipped file with the same name.
    m_index.insert(shipped.begin(), shipped.end());
}

void NRStaticDataUpdater::InitJsonSignature() {
    for (const auto& [fileName, hash] : m_index) m_signatures.push_back({fileName, hash});
}

std::vector<JsonSignature> NRStaticDataUpdater::getJsonSigure() const {
    std::vector<JsonSignature> all = tables().getJsonSigure();
    all.insert(all.end(), m_signatures.begin(), m_signatures.end());
    return all;
}

void NRStaticDataUpdater::FlushFileIndex() {
    if (m_index.empty()) {
        files().remove(m_indexPath);
        return;
    }
    std::map<std::string, int32_t> entries = m_index;
    entries[VERSION_KEY] = Utils::getIntVersionCode();
    // Most starts change nothing, and then the file is not written again.
    if (files().readIntegers(m_indexPath) != entries) files().writeIntegers(m_indexPath, entries);
}

bool NRStaticDataUpdater::AppendJsonFile(const std::string& fileName, const std::string& content) {
    if (!WriteJsonFile(fileName, content)) {
        logLine("Could not store the table %s", fileName.c_str());
        return false;
    }
    // Reached only once the file is stored: after a failed write the index and the rows are both
    // as before.
    m_index[fileName] = signatureHash(content);
    NRStaticDataManager::getInstance().LoadCustomTableData(fileName, m_jsonFolder);
    return true;
}

bool NRStaticDataUpdater::WriteJsonFile(const std::string& fileName, const std::string& content) const {
    return isPlainJsonName(fileName) && files().replace(m_jsonFolder + fileName, content);
}

int32_t NRStaticDataUpdater::CalcJsonFileHash(const std::string& fileName) const {
    return signatureHash(files().readText(m_jsonFolder + fileName));
}

std::map<std::string, std::string> NRStaticDataUpdater::GetJsonFileHashList() const {
    std::map<std::string, std::string> hashes;
    for (const auto& [fileName, hash] : m_index) hashes[fileName] = std::to_string(hash);
    return hashes;
}
