/*
 * Reads a skeleton file into data that many figures can share, while each figure keeps its own
 * time, skin and attachments. load() works out the picture paths of each skin beforehand, but a
 * picture is made only when pose() is first asked for it. play() starts a track, update() moves it
 * on, and picture() turns its time into one of the paths for draw(). When a single play is over,
 * its track goes from playing to ended, and picture() reads it there.
 */
#include "engine/graphics/figure.h"

#include <algorithm>
#include <cmath>
#include <ranges>

#include "engine/core/log.h"
#include "engine/files/files.h"
#include "engine/graphics/canvas.h"
#include "engine/graphics/stand_in.h"

namespace {

constexpr Size BOX = {70, 110};
constexpr double ANY_ANIMATION_SECONDS = 1, TOLERANCE = 1e-6;

// The set sorts the names and drops doubles, so load() has to take the first skin from the array
// itself.
std::set<std::string> namesIn(const json::Value& array) {
    std::set<std::string> names;
    for (const json::Value& name : json::elements(array)) {
        if (name.IsString()) names.insert(name.GetString());
    }
    return names;
}

// The words of an animation are its seconds, then its pictures.
FigureData::Poses posesOf(const json::Value& file, const std::string& skeleton, const std::string& skin) {
    FigureData::Poses poses;
    for (const auto& [animation, entry] : entriesOf(file, "animations")) {
        if (!entry.IsString()) continue;
        for (std::string word : wordsOf(entry.GetString()) | std::views::drop(1)) {
            // For the skin "man", "0.6 %s_left.svg %s_right.svg" gives man_left.svg and
            // man_right.svg. Only the first mark in a word is replaced.
            if (const size_t mark = word.find("%s"); mark != word.npos) word.replace(mark, 2, skin);
            const std::string path = besideOrAsNamed(skeleton, word);
            poses[animation.GetString()].push_back(path);
            // Takes effect only once, so the entry at rest keeps the first picture of the file. It
            // also means that poses is either empty or has this entry, on which picture() relies.
            poses.try_emplace("", 1, path);
        }
    }
    return poses;
}

double secondsOf(const json::Value& animation) {
    if (animation.IsString()) return std::atof(animation.GetString());
    return animation.IsNumber() ? animation.GetDouble() : ANY_ANIMATION_SECONDS;
}

}  // namespace

std::shared_ptr<const FigureData> FigureData::load(
    const std::string& skeleton, const std::string&, float scale) {
    const json::Document file = json::parse(files().readText(skeleton));
    FigureData data = {.name = skeleton, .missing = !file.IsObject(), .scale = scale};
    if (data.missing) logOnce("Figure %s is missing or broken", skeleton.c_str());

    for (const auto& [name, animation] : entriesOf(file, "animations")) {
        data.animations[name.GetString()] = secondsOf(animation);
    }
    for (const auto& [name, attachments] : entriesOf(file, "slots")) {
        data.slots[name.GetString()] = namesIn(attachments);
    }
    for (const auto& [name, place] : entriesOf(file, "bones")) {
        // Scaled once here, unlike feet, which draw() scales.
        data.bones[name.GetString()] = Point{numberAt(place, 0), numberAt(place, 1)} * scale;
    }
    data.skins = namesIn(json::member(file, "skins"));
    for (const std::string& skin : data.skins) data.poses[skin] = posesOf(file, skeleton, skin);
    const auto skins = json::getArray(file, "skins");
    data.poses[""] =
        posesOf(file, skeleton, !skins.empty() && skins[0].IsString() ? skins[0].GetString() : "");
    data.feet = float(json::getReal(file, "feet"));
    return std::make_shared<FigureData>(std::move(data));
}

const Picture& FigureData::pose(const std::string& path) const {
    // Entries of a std::map stay in place when others are added, so the reference holds while the
    // data lives.
    return shownPoses.try_emplace(path, path).first->second;
}

Figure::Figure(std::shared_ptr<const FigureData> shared)
    : data(shared ? std::move(shared) : std::make_shared<FigureData>(FigureData{.missing = true})) {}

bool Figure::setSkin(const std::string& name) {
    if (!data->missing && !data->skins.contains(name)) return false;
    skinName = name;
    return true;
}

bool Figure::setAttachment(const std::string& slotName, const std::string& attachment) {
    Slot* found = slot(slotName);
    if (!found) return false;
    // slot() has already turned away unknown slots, for which at() would throw.
    if (!data->missing && !attachment.empty() && !data->slots.at(slotName).contains(attachment)) return false;
    found->attachment = attachment;
    return true;
}

bool Figure::play(const std::string& animation, bool loop) {
    const auto known = data->animations.find(animation);
    if (!data->missing && known == data->animations.end()) return false;
    playing = Track{animation, loop, 0, data->missing ? ANY_ANIMATION_SECONDS : known->second};
    return true;
}

Figure::Slot* Figure::slot(const std::string& name) {
    return data->missing || data->slots.contains(name) ? &slots[name] : nullptr;
}

std::optional<Point> Figure::bone(const std::string& name) const {
    if (data->missing) return Point{0, BOX.height / 2 * data->scale};
    const auto found = data->bones.find(name);
    return found != data->bones.end() ? std::optional(found->second) : std::nullopt;
}

Picture Figure::picture() const {
    const auto skin = data->poses.find(skinName);
    if (skin == data->poses.end() || skin->second.empty()) return {};
    const Track& track = playing ? *playing : ended;
    const auto own = skin->second.find(track.animation);
    const std::vector<std::string>& paths = own != skin->second.end() ? own->second : skin->second.at("");
    // With two pictures in 0.6 seconds, time 0.2 gives a third, times 2 is 0.67: the first
    // picture; 0.4 gives 1.33: the second. A single play at 0.6 gives 2, clamped to the last. The
    // tolerance keeps a time that rounding left just short of a change from showing the earlier
    // picture.
    const double rounds = track.endTime > 0 ? (track.time + TOLERANCE) / track.endTime : 0;
    const double share = track.loops ? rounds - std::floor(rounds) : rounds;
    return data->pose(paths[size_t(std::clamp(share * paths.size(), 0.0, paths.size() - 1.0))]);
}

void Figure::onEnter() {
    Node::onEnter();
    startUpdate();
}

void Figure::update(double frameTime) {
    if (!playing) return;
    // A single play shows its end for one frame, so that whoever watches the time sees it arrive.
    if (!playing->loops && playing->time >= playing->endTime) {
        ended = *playing;
        return playing.reset();
    }
    playing->time += frameTime;
    // Three frames of 0.1 may add up to a little more or less than 0.3. Either way the time
    // becomes exactly the end, and the next update() closes the track.
    if (!playing->loops && playing->time + TOLERANCE >= playing->endTime) playing->time = playing->endTime;
}

void Figure::draw(Canvas& canvas) const {
    const Picture shown = picture();
    const Size size = shown.size().value_or(BOX);
    const float scale = data->scale;
    // A picture of 80 by 100 at scale 0.5 with feet 6 gets a box from (-20, -3), 40 wide and 50
    // high.
    const Rect box = {-size.width / 2 * scale, -data->feet * scale, size.width * scale, size.height * scale};
    shown ? shown.draw(canvas, box) : canvas.placeholder(box, data->name);
}
