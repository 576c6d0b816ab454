/*
 * Finds files by name, and reads, lists and writes them. resolve() turns a name into the path of
 * something that is there, and exists(), readText() and list() go through it, while the methods
 * that write or remove take a path as it is. The folders are guarded by `lock`, and replace() has
 * a lock of its own, `writing`. setAssetFolder() has to come before addSearchPath(), as it starts
 * the search paths anew.
 */
#include "engine/files/files.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstdio>
#include <cstdlib>
#include <filesystem>

#include "engine/files/limits.h"
#include "engine/files/stand_ins.h"

namespace fs = std::filesystem;

namespace {

std::string asFolder(std::string path) {
    // An empty path stays empty, as a "/" would turn it into the root.
    if (!path.empty() && !path.ends_with('/')) path += '/';
    return path;
}

std::string asFullFolder(const std::string& path) {
    std::error_code error;
    return asFolder(fs::absolute(path, error).string());
}

bool isThere(const std::string& path) {
    return access(path.c_str(), F_OK) == 0;
}

// Where no search path has it, "x.svg" stands in for a picture "x.png" or "x.jpg", and "x.ogg" for a sound
// "x.mp3" or "x.wav". "" for any other file.
std::string sourceFor(const std::string& name) {
    const auto isA = [&name](const char* one, const char* other) {
        return name.ends_with(one) || name.ends_with(other);
    };
    const char* ending = isA(".png", ".jpg") ? ".svg" : isA(".mp3", ".wav") ? ".ogg" : nullptr;
    // "ui/a.b.png" becomes "ui/a.b.svg": just the last ending goes.
    return ending ? name.substr(0, name.rfind('.')) + ending : "";
}

template <class Bytes>
Bytes readWhole(const std::string& path) {
    std::error_code error;
    const uintmax_t size = fs::file_size(path, error);
    std::FILE* file = error || size > limits::FILE.bytes ? nullptr : std::fopen(path.c_str(), "rbe");
    if (!file) return {};
    Bytes bytes(size, 0);
    // Cut to what was really read, in case the file has shrunk since its size was asked.
    if (size > 0) bytes.resize(std::fread(bytes.data(), 1, size, file));
    std::fclose(file);
    return bytes;
}

bool writeAndClose(int file, std::string_view text) {
    if (file < 0) return false;
    // write() may take just a part: if it takes 4 of 10 bytes, the next turn sends the other 6. A
    // signal that interrupts it is no failure.
    while (!text.empty()) {
        const ssize_t written = write(file, text.data(), text.size());
        if (written < 0 && errno == EINTR) continue;
        if (written <= 0) break;
        text.remove_prefix(written);
    }
    const bool isWhole = text.empty() && fsync(file) == 0;
    // close() stands first, so that the file is closed even when the text is not whole.
    return close(file) == 0 && isWhole;
}

}  // namespace

Files& files() {
    static Files& instance = *new Files;  // worker threads read to the very end
    return instance;
}

void Files::setAssetFolder(const std::string& path) {
    const std::lock_guard locked(lock);
    assetFolder = asFullFolder(path);
    searchPaths = {assetFolder};
    // Read by its full path, since readText() would take `lock` a second time.
    setStandIns(readWhole<std::string>(assetFolder + STAND_INS_FILE));
}

void Files::setWritableFolder(const std::string& path) {
    makeFolder(path);
    const std::lock_guard locked(lock);
    writable = asFullFolder(path);
}

void Files::addSearchPath(const std::string& folder) {
    const std::lock_guard locked(lock);
    const std::string path = asFolder(folder.starts_with('/') ? folder : assetFolder + folder);
    if (std::ranges::find(searchPaths, path) == searchPaths.end()) searchPaths.push_back(path);
}

std::string Files::writableFolder() const {
    const std::lock_guard locked(lock);
    return writable;
}

std::string Files::resolve(const std::string& name) const {
    const auto search = [this](const std::string& file) -> std::string {
        // An empty name must not reach the loop, where the folder alone would count as found.
        if (file.empty() || file.starts_with('/')) return isThere(file) ? file : "";
        const std::lock_guard locked(lock);
        for (const std::string& folder : searchPaths)
            if (isThere(folder + file)) return folder + file;
        return "";
    };
    // First the name itself, in the search paths in their order, then its .svg or .ogg, and last
    // what standInFor() names.
    std::string found = search(name);
    if (found.empty()) found = search(sourceFor(name));
    return found.empty() ? search(standInFor(name)) : found;
}

bool Files::exists(const std::string& name) const {
    return !resolve(name).empty();
}

std::string Files::readText(const std::string& name) const {
    return readWhole<std::string>(resolve(name));
}

std::vector<FolderEntry> Files::list(const std::string& folder) const {
    std::vector<FolderEntry> entries;
    std::error_code error, ignored;
    for (fs::directory_iterator entry(resolve(folder), error), end; !error && entry != end;
         entry.increment(error))
        entries.push_back({entry->path().filename().string(), entry->is_directory(ignored)});
    std::ranges::sort(entries, {}, &FolderEntry::name);
    return entries;
}

bool Files::makeFolder(const std::string& path) const {
    std::error_code error;
    fs::create_directories(path, error);
    // Asked anew, because create_directories() also returns false when the folder was already
    // there.
    return fs::is_directory(path, error);
}

bool Files::remove(const std::string& path) const {
    std::error_code error;
    // remove_all() counts what it removed: 0 when nothing was there, and the largest number on an
    // error, hence both tests.
    return fs::remove_all(path, error) > 0 && !error;
}

std::ofstream Files::openNotes(const std::string& path, std::ios::openmode mode) {
    std::ofstream file(path, mode);
    std::error_code error;
    if (file) fs::permissions(path, fs::perms::owner_read | fs::perms::owner_write, error);
    return file;
}

// It is written beside the old one and renamed once the disk has it, or a power cut would leave an empty
// file. What a killed client has left there is written over.
bool Files::replace(const std::string& path, std::string_view text) const {
    // Two writers of one path would share the same unfinished file.
    const std::lock_guard locked(writing);
    const std::string beside = path + ".unfinished";
    const int file = open(beside.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, S_IRUSR | S_IWUSR);
    if (file < 0) return false;
    // Both names lie in one folder, so the rename swaps the file in one step, and a reader finds
    // either the old text or the new.
    if (writeAndClose(file, text) && std::rename(beside.c_str(), path.c_str()) == 0) return true;
    std::remove(beside.c_str());
    return false;
}
