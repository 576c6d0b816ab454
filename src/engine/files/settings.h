// What the device remembers between starts. Values are kept as text and converted on reading. Any thread.
#pragma once
#include <atomic>
#include <map>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>

#include "engine/core/worker.h"

class Settings {
public:
    void load(const std::string& path);  // in place of all values; "" keeps them in memory only

    bool has(std::string_view key) const;
    std::string getText(std::string_view key, std::string_view fallback = "") const;
    int getInt(std::string_view key, int fallback = 0) const;
    bool getBool(std::string_view key, bool fallback = false) const;

    void setText(std::string_view key, std::string_view value);
    void setInt(std::string_view key, int value);
    void setBool(std::string_view key, bool value);
    void erase(std::string_view key);

    void flush();           // writes from the end of the frame on, if anything changed
    bool writeNow();        // for the background and the program's end; false when the disk takes no more
    void writeIfFlushed();  // the frame calls it, and does not wait for the disk

private:
    std::optional<std::string> stored(std::string_view key) const;

    mutable std::mutex lock;
    std::mutex writing;  // taken before the other, which nobody holds while the disk works
    Worker writer;
    std::future<void> saving;
    std::string file;
    std::map<std::string, std::string, std::less<>> values;
    bool changed = false;
    std::atomic<bool> flushed = false;
};

Settings& settings();
