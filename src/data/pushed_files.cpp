/*
 * Checks the tables that a login reply brings and puts them in force. Each file is first unpacked
 * in memory, and only the accepted ones are handed on, to the static tables' updater or to
 * ShopData. Beside this runs a counter in the settings, which noteStart raises and a login
 * removes, so that it holds the starts in a row without one.
 */
#include "data/pushed_files.h"

#include <map>
#include <optional>

#include "data/inflate.h"
#include "data/json_signature.h"
#include "data/legacy/shop_data.h"
#include "data/static/static_data_manager.h"
#include "data/static/static_data_updater.h"
#include "data/sums.h"
#include "engine/core/log.h"
#include "engine/files/json.h"
#include "engine/files/limits.h"
#include "engine/files/settings.h"
#include "wire/login.h"

namespace {

constexpr const char* STARTS_KEY = "starts_since_login";

// None unless exactly the announced number of bytes comes out.
std::optional<std::string> inflated(const wire::ConfigJsonResult& pushed, size_t limit) {
    const std::string_view packed(
        reinterpret_cast<const char*>(pushed.fileContent.data), pushed.fileContent.len);
    std::optional<std::string> text = inflateAtMost(packed, pushed.fileOrgSize, limit);
    if (text && std::ssize(*text) != pushed.fileOrgSize) text.reset();
    return text;
}

std::optional<PushedFile> unpack(const wire::ConfigJsonResult& pushed, Limit& room) {
    const std::string fileName = pushed.fileName ? pushed.fileName : "";
    // The name is checked before any byte is inflated, and a file may inflate to no more than what
    // is left of the room that all files of the reply share.
    std::optional<std::string> text = isPlainJsonName(fileName) ? inflated(pushed, room.bytes) : std::nullopt;
    if (text && room.take(*text) && !json::parse(*text).IsNull())
        return PushedFile{fileName, std::move(*text)};

    logLine("Refused the pushed file %s", fileName.c_str());
    return std::nullopt;
}

}  // namespace

void noteStart() {
    settings().setInt(STARTS_KEY, limitedSum(settings().getInt(STARTS_KEY), 1));
    settings().writeNow();  // the tables may end the game before its first frame
}

bool haveLastStartsFailed() {
    // The present start is already counted, so three failed ones and this one make 4.
    return settings().getInt(STARTS_KEY) > 3;
}

void installPushedFiles(const wire::EmailLoginResult& login) {
    settings().erase(STARTS_KEY);
    settings().flush();

    std::vector<PushedFile> received;
    std::map<std::string, size_t> places;  // in it, by name
    Limit room = limits::TABLES;
    for (const wire::ConfigJsonResult& pushed : wire::list(login.refreshJson, login.n_refreshJson)) {
        std::optional<PushedFile> file = unpack(pushed, room);
        if (!file) continue;
        // A name seen before keeps its first place and gets the later content: a, b, a leaves two
        // files, the second a in front. A refused file does not get this far, so it cannot
        // displace an accepted one.
        const auto [place, isNew] = places.try_emplace(file->fileName, received.size());
        if (isNew) received.emplace_back();
        received[place->second] = std::move(*file);
    }

    NRStaticDataUpdater& updater = NRStaticDataUpdater::getInstance();
    std::vector<PushedFile> legacy;
    for (PushedFile& file : received) {
        if (NRStaticDataManager::getInstance().listsFile(file.fileName)) {
            updater.AppendJsonFile(file.fileName, file.text);
        } else {
            legacy.push_back(std::move(file));
        }
    }
    updater.FlushFileIndex();
    tables().updateRemoteJson(legacy);
}
