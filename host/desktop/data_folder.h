// The folder in which the desktop program keeps its log, its settings and what the practice server remembers.
// It belongs to one program at a time.
#pragma once
#include <filesystem>
#include <string>

class DataFolder {
public:
    explicit DataFolder(const std::filesystem::path& path);  // made if it is missing
    ~DataFolder();
    DataFolder(const DataFolder&) = delete;

    const std::filesystem::path path, log = path / "log.txt", settings = path / "settings.json",
                                      practice = path / "practice.json";

    std::string fault;  // why it cannot be used; "" when it can

    // The game would write over what it cannot read, so that gets another name. True if there was any. What
    // may be sound, but cannot be opened now, is a fault.
    bool putDamagedAside();

private:
    int lock = -1;
};
