// Keeps the static tables that the server has sent. They lie in a folder of their own, beside an index of
// the hash of every table, and are laid over the shipped ones at each start until the app is updated. It
// is made after NRStaticDataManager and ShopData. Main thread only.
#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "core/singleton.h"
#include "data/json_signature.h"

class NRStaticDataUpdater : public SingletonPtr2<NRStaticDataUpdater> {
public:
    NRStaticDataUpdater();

    // Stores a file and merges it into its table. FlushFileIndex follows the last of a batch.
    bool AppendJsonFile(const std::string& fileName, const std::string& content);
    void FlushFileIndex();

    // For the login: the legacy tables as they are now, then the static ones as they were at the start.
    std::vector<JsonSignature> getJsonSigure() const;

    // The hashes as they are now, in decimals, by file name.
    std::map<std::string, std::string> GetJsonFileHashList() const;

private:
    int32_t CalcJsonFileHash(const std::string& fileName) const;
    bool WriteJsonFile(const std::string& fileName, const std::string& content) const;
    void readIndex();
    void RemoveJsonFiles();
    void InitDownloadJsonHash();
    void InitBundleJsonHash();
    void InitJsonSignature();

    std::string m_indexPath;
    std::string m_jsonFolder;
    std::map<std::string, int32_t> m_index;   // hashes by file name
    std::vector<JsonSignature> m_signatures;  // of the static tables
};
