// The files behind ShopData: which copy of a table counts, what has been read, and the copies that the
// server has sent. A table is named by its stem, such as "config/items".
#pragma once
#include <functional>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "data/json_signature.h"

struct ConfigFile {
    std::string name;  // without folders
    std::string path;
    bool downloaded = false;
};

class ConfigFiles {
public:
    // Takes in the file and gives the hash of its text; none when it is no json.
    using Reader = std::function<std::optional<int32_t>(const ConfigFile&)>;

    // Deletes the downloads of an older version of the app.
    explicit ConfigFiles(int language);

    // The copies to try, best first: the player's language before the plain file, a download before the
    // shipped file. It ends with the first shipped one.
    std::vector<ConfigFile> findJsonFile(const std::string& stem) const;

    // Gives the best copy that parses to the reader, unless that one has been read and not replaced since.
    void load(const std::string& stem, const Reader& read);

    // Says whether anything was written or removed.
    bool store(const PushedFile& pushed);

    const std::vector<JsonSignature>& signatures() const { return m_signatures; }

private:
    void deleteOutdatedDownloads() const;
    bool shouldLoadJson(const std::string& name) const;
    void updateConfigJsonMd5(const std::string& name, int32_t hash);

    std::string m_languageCode;
    std::string m_writablePath;
    std::vector<JsonSignature> m_signatures;
    std::set<std::string> m_dirty;  // replaced since they were read
};
