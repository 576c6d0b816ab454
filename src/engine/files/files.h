// Files of the app, found along search paths, and the folder that may be written to.
#pragma once
#include <cstdint>
#include <fstream>
#include <map>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

struct FolderEntry {
    std::string name;
    bool isFolder = false;
};

class Files {
public:
    // The host sets both before the game starts.
    void setAssetFolder(const std::string& path);  // searched first; forgets the search paths
    void setWritableFolder(const std::string& path);

    void addSearchPath(const std::string& folder);  // below the asset folder, or a full path
    std::string writableFolder() const;             // ends in "/"

    // Full paths pass through. Any thread.
    std::string resolve(const std::string& name) const;  // "" when missing
    bool exists(const std::string& name) const;
    std::string readText(const std::string& name) const;  // "" when missing
    std::vector<FolderEntry> list(const std::string& folder) const;

    // These take full paths and say whether it worked.
    bool makeFolder(const std::string& path) const;
    bool remove(const std::string& path) const;                          // a folder with all in it
    bool replace(const std::string& path, std::string_view text) const;  // whole, or not at all

    // For notes that are written bit by bit. As all files here it is for its owner only.
    static std::ofstream openNotes(const std::string& path, std::ios::openmode mode = std::ios::trunc);

    // A property list of whole numbers; none when it is missing or broken.
    std::optional<std::map<std::string, int32_t>> readIntegers(const std::string& name) const;
    bool writeIntegers(const std::string& path, const std::map<std::string, int32_t>& values) const;

private:
    mutable std::mutex lock, writing;
    std::string assetFolder, writable;
    std::vector<std::string> searchPaths;
};

Files& files();
