#include "data/pushed_files.h"

#include <optional>

#include "app/util/strings.h"
#include "data/inflate.h"
#include "data/legacy/shop_data.h"
#include "data/static/static_data_manager.h"
#include "data/static/static_data_updater.h"
#include "engine/core/log.h"
#include "engine/files/json.h"
#include "net/proto/wire.h"

namespace {

// None unless exactly the announced number of bytes comes out.
std::optional<std::string> inflated(const wire::ConfigJsonResult& pushed) {
    const std::string_view packed(
        reinterpret_cast<const char*>(pushed.fileContent.data), pushed.fileContent.len);
    std::optional<std::string> text = inflateAtMost(packed, pushed.fileOrgSize);
    if (text && std::ssize(*text) != pushed.fileOrgSize) text.reset();
    return text;
}

std::optional<PushedFile> unpack(const wire::ConfigJsonResult& pushed) {
    const std::string fileName = pushed.fileName ? pushed.fileName : "";
    std::optional<std::string> text = isPlainJsonName(fileName) ? inflated(pushed) : std::nullopt;
    if (text && !json::parse(*text).IsNull()) return PushedFile{fileName, std::move(*text)};

    logLine("Refused the pushed file %s", fileName.c_str());
    return std::nullopt;
}

}  // namespace

std::array<uint8_t, 4> JsonSignature::md5() const {
    return {uint8_t(hash), uint8_t(hash >> 8), uint8_t(hash >> 16), uint8_t(hash >> 24)};
}

int32_t signatureHash(std::string_view text) {
    return int32_t(StrUtils::contentHash(text));
}

bool isPlainJsonName(std::string_view fileName) {
    return fileName.ends_with(".json") && fileName.find_first_of("/\\") == fileName.npos &&
           fileName.find("..") == fileName.npos;
}

void installPushedFiles(const wire::EmailLoginResult& login) {
    NRStaticDataUpdater& updater = NRStaticDataUpdater::getInstance();
    std::vector<PushedFile> legacy;
    for (const wire::ConfigJsonResult& pushed : wire::list(login.refreshJson, login.n_refreshJson)) {
        std::optional<PushedFile> file = unpack(pushed);
        if (!file) continue;
        if (NRStaticDataManager::getInstance().listsFile(file->fileName)) {
            updater.AppendJsonFile(file->fileName, file->text);
        } else {
            legacy.push_back(std::move(*file));
        }
    }
    updater.FlushFileIndex();
    tables().updateRemoteJson(legacy);
}
