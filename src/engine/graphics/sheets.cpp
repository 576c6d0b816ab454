/*
 * Reads sheets into named frames and keeps them, so that a picture can be found by its name alone.
 * A file that holds a plist tag is read as a property list with one texture, another as json whose
 * entries may name pictures or sizes. Every frame is filed with the sheet it came from, which lets
 * remove() find them again. The map of frames and the set of whole files must change together,
 * because add() skips whatever is in that set.
 */
#include "engine/graphics/sheets.h"

#include <cstdio>
#include <filesystem>

#include "engine/core/log.h"
#include "engine/files/files.h"
#include "engine/files/property_list.h"
#include "engine/graphics/frame.h"
#include "engine/graphics/stand_in.h"

namespace {

constexpr int MOST_NUMBERED_FRAMES = 10'000;

// "water%04d.png" and 7 give "water0007.png".
std::string numbered(const std::string& pattern, int number) {
    // Without a '%' `start` is npos and the second search fails as well, so a plain name comes
    // back unchanged.
    const size_t start = pattern.find('%'), end = pattern.find('d', start);
    if (end == pattern.npos) return pattern;
    std::string digits = std::to_string(number);
    // atoi() stops at the 'd': "%04d" gives 4, and "%d" gives 0, which means no padding.
    const size_t width = std::clamp(std::atoi(pattern.c_str() + start + 1), 0, 9);
    if (digits.size() < width) digits.insert(0, width - digits.size(), '0');
    return pattern.substr(0, start) + digits + pattern.substr(end + 1);
}

// Appends one frame for each number of the range. Without a range both ends stay 0, which gives a
// single frame; when nothing usable is named, none is added.
void readStandIns(
    const std::string& pattern, const char* entry, const std::string& file, std::vector<Frame>& frames) {
    int first = 0, last = 0;
    std::vector<Frame> looks;
    for (const std::string& word : wordsOf(entry)) {
        int one = 0, other = 0;
        // The range has to be tried before the file name, because "0..119" contains dots too. Six
        // digits at most keep the numbers within int.
        if (std::sscanf(word.c_str(), "%6d..%6d", &one, &other) == 2) {
            first = one;
            last = std::min(other, first + MOST_NUMBERED_FRAMES);
        } else if (word.find('.') != word.npos) {
            if (const RefPtr<Texture> texture = textures().load(besideOrAsNamed(file, word)))
                looks.push_back(Frame::whole("", texture));
        } else if (std::sscanf(word.c_str(), "%6dx%6d", &one, &other) == 2) {
            looks.push_back({.size = Size{float(one), float(other)}});
        }
    }
    // Sizes are only a fallback: once a picture has loaded, they leave the list and take no share
    // of the range.
    if (std::ranges::any_of(looks, [](const Frame& look) { return bool(look.texture); }))
        std::erase_if(looks, [](const Frame& look) { return !look.texture; });
    for (int number = first; number <= last && !looks.empty(); ++number) {
        // With 0..119 and two looks, number 59 gives 59 * 2 / 120 = 0 and number 60 gives 1, so
        // each look gets 60 frames.
        frames.push_back(looks[(number - first) * looks.size() / (last - first + 1)]);
        frames.back().name = numbered(pattern, number);
    }
}

// Such as "{{2,4},{60,30}}", under one of the names that the versions of the format give it.
std::array<float, 4> numbersOf(const json::Value& entry, const char* name, const char* newerName) {
    std::string text = json::getText(entry, name, json::getText(entry, newerName));
    std::ranges::replace_if(
        text, [](char sign) { return sign == '{' || sign == '}' || sign == ','; }, ' ');
    std::array<int, 4> read = {};
    char* rest = text.data();
    // Where the text runs out, strtod() gives 0 and stays where it is, so missing numbers become
    // 0.
    for (int& number : read) number = int(std::clamp(std::strtod(rest, &rest), -1e5, 1e5));
    return {float(read[0]), float(read[1]), float(read[2]), float(read[3])};
}

Frame readFrame(const std::string& name, const json::Value& entry, Texture* texture) {
    const auto [x, y, width, height] = numbersOf(entry, "frame", "textureRect");
    const auto shift = numbersOf(entry, "offset", "spriteOffset");  // of the centre, y up
    const auto source = numbersOf(entry, "sourceSize", "spriteSourceSize");
    const Size size = source[0] > 0 ? Size{source[0], source[1]} : Size{width, height};
    // The offset moves the centre with y up, while `kept` counts y down, hence the minus. A frame
    // of 60 by 30 from a source of 100 by 100 with offset 5, -10 is kept at x = 20 + 5 = 25 and y
    // = 35 + 10 = 45.
    const Rect kept = {
        (size.width - width) / 2 + shift[0], (size.height - height) / 2 - shift[1], width, height};
    const bool onSide =
        json::member(entry, "rotated").IsTrue() || json::member(entry, "textureRotated").IsTrue();
    return {name, texture, size, kept, {x, y}, onSide};
}

// Without a name in the metadata the texture is the png beside the sheet: "ui/oars.plist" gives
// "ui/oars.png".
RefPtr<Texture> textureOf(const json::Value& sheet, const std::filesystem::path& file) {
    const std::string named = json::getText(json::member(sheet, "metadata"), "textureFileName");
    return textures().load(
        named.empty() ? std::filesystem::path(file).replace_extension(".png") : file.parent_path() / named);
}

std::vector<Frame> readSheet(const std::string& file) {
    const std::string text = files().readText(file);
    const bool isList = text.find("<plist") != text.npos;
    const json::Document sheet = isList ? parsePropertyList(text) : json::parse(text);
    const RefPtr<Texture> texture = isList && sheet.IsObject() ? textureOf(sheet, file) : nullptr;
    std::vector<Frame> frames;
    for (const auto& [name, entry] : entriesOf(sheet, "frames")) {
        if (entry.IsString()) readStandIns(name.GetString(), entry.GetString(), file, frames);
        if (entry.IsObject()) frames.push_back(readFrame(name.GetString(), entry, texture));
    }
    return frames;
}

}  // namespace

void Sheets::add(const std::string& file) {
    if (wholeFiles.contains(file)) return;
    const std::vector<Frame> read = readSheet(file);
    // A file that gave nothing is not marked as whole, so a later add() tries it again.
    if (read.empty()) return logOnce("Sheet %s is missing or broken", file.c_str());
    // A name that is already there keeps its first frame, whichever sheet brought it.
    for (const Frame& frame : read) frames.try_emplace(frame.name, Entry{Picture(frame), file});
    wholeFiles.insert(file);
}

void Sheets::remove(const std::string& file) {
    std::erase_if(frames, [&](const auto& entry) { return entry.second.file == file; });
    wholeFiles.erase(file);
}

Picture Sheets::frame(const std::string& name) const {
    const auto found = frames.find(name);
    return found != frames.end() ? found->second.picture : Picture();
}

std::vector<Picture> Sheets::numberedFrames(const std::string& start, int count) const {
    std::vector<Picture> found;
    // A missing frame leaves an empty picture in the list, so that an index there is still the
    // frame's number.
    for (int number = 0; number < count; ++number)
        found.push_back(frame(start + (number < 10 ? "0" : "") + std::to_string(number) + ".png"));
    return found;
}

void Sheets::dropUnused() {
    std::erase_if(frames, [&](const auto& entry) {
        if (entry.second.picture.isShared()) return false;
        // With one frame gone the file is no longer whole, and the next add() has to read it
        // again.
        wholeFiles.erase(entry.second.file);
        return true;
    });
}

void Sheets::dropAll() {
    frames.clear();
    wholeFiles.clear();
}

Sheets& sheets() {
    static Sheets cache;
    return cache;
}
