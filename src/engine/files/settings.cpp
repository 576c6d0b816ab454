// The file is one json object of texts.
#include "engine/files/settings.h"

#include <charconv>
#include <chrono>

#include "engine/core/log.h"
#include "engine/files/files.h"
#include "engine/files/json.h"
#include "engine/files/limits.h"

namespace {

constexpr size_t LONGEST_TEXT = 64 * limits::KB;  // some come from the server, and all must be read again

// The whole text must be a number that fits: "12a", " 12" and, for int, 3000000000 give none
// rather than a part or a cut value.
template <class Number>
std::optional<Number> numberIn(const std::optional<std::string>& text) {
    if (!text) return std::nullopt;
    Number number = 0;
    const char* end = text->data() + text->size();
    const auto read = std::from_chars(text->data(), end, number);
    return read.ec == std::errc() && read.ptr == end ? std::optional(number) : std::nullopt;
}

}  // namespace

Settings& settings() {
    static Settings& instance = *new Settings;  // Java's threads read to the very end
    return instance;
}

void Settings::load(const std::string& path) {
    // A save still under way must end first, or the file could be read before its newest values
    // are in it.
    if (saving.valid()) saving.wait();
    const std::string text = files().readText(path);
    const json::Document document = json::parse(text);
    const std::lock_guard locked(lock);
    file = path;
    values.clear();
    changed = flushed = false;
    if (!document.IsObject()) {
        if (!text.empty()) logOnce("The settings in %s are broken", path.c_str());
        return;
    }
    // Entries that are not texts are dropped, and the next write leaves them out of the file.
    for (const auto& [key, value] : document.GetObject())
        if (value.IsString())
            values.emplace(std::string(key.GetString(), key.GetStringLength()),
                std::string(value.GetString(), value.GetStringLength()));
}

// Gives a copy, since another thread may change the entry as soon as the lock is released.
std::optional<std::string> Settings::stored(std::string_view key) const {
    const std::lock_guard locked(lock);
    const auto found = values.find(key);
    return found == values.end() ? std::nullopt : std::optional(found->second);
}

bool Settings::has(std::string_view key) const {
    return stored(key).has_value();
}

std::string Settings::getText(std::string_view key, std::string_view fallback) const {
    return stored(key).value_or(std::string(fallback));
}

int Settings::getInt(std::string_view key, int fallback) const {
    return numberIn<int>(stored(key)).value_or(fallback);
}

// Any number but 0 is true; text that is no number, such as "true", gives the fallback.
bool Settings::getBool(std::string_view key, bool fallback) const {
    return numberIn<int64_t>(stored(key)).value_or(fallback) != 0;
}

void Settings::setText(std::string_view key, std::string_view value) {
    value = value.substr(0, LONGEST_TEXT);
    const std::lock_guard locked(lock);
    const auto [entry, isNew] = values.try_emplace(std::string(key));
    // Setting the same value again marks nothing as changed, so it causes no write by itself.
    changed |= isNew || entry->second != value;
    entry->second = value;
}

void Settings::setInt(std::string_view key, int value) {
    setText(key, std::to_string(value));
}

void Settings::setBool(std::string_view key, bool value) {
    setInt(key, value);
}

void Settings::erase(std::string_view key) {
    const std::lock_guard locked(lock);
    changed |= values.erase(std::string(key)) > 0;
}

// Only raises a flag, so it is cheap to call often; writeIfFlushed() picks it up.
void Settings::flush() {
    flushed = true;
}

void Settings::writeIfFlushed() {
    using namespace std::chrono_literals;
    // This comes before the flag is lowered, so a flush() during a save stays noted.
    if (saving.valid() && saving.wait_for(0s) != std::future_status::ready) return;  // a later frame does it
    // The flag goes down before the work is handed over, so a flush() that comes later asks for
    // another write.
    if (flushed.exchange(false)) saving = writer.ask([this] { writeNow(); });
}

bool Settings::writeNow() {
    // One write runs at a time, so an older text cannot land on top of a newer one.
    const std::lock_guard inTurn(writing);
    std::unique_lock locked(lock);
    // With nothing changed a write still happens when the file is gone; without a path it counts
    // as done.
    if (file.empty() || (!changed && files().exists(file))) return true;
    json::Document document(rapidjson::kObjectType);
    // Names and texts are referenced, not copied, so the lock has to stay until json::write() has
    // made the text.
    for (const auto& [key, value] : values)
        document.AddMember(rapidjson::StringRef(key.data(), key.size()),
            rapidjson::StringRef(value.data(), value.size()), document.GetAllocator());
    const std::string path = file, text = json::write(document);
    // Lowered before unlocking: a value set while the disk works raises it again and goes into the
    // next write.
    changed = false;
    locked.unlock();
    if (files().replace(path, text)) return true;
    locked.lock();
    // The file still lacks these values, so the next writeNow() tries again.
    changed = true;
    logOnce("The settings cannot be written to %s", path.c_str());
    return false;
}
