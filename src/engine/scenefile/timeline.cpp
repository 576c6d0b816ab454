/*
 * Plays the clips of a Blueprint on a node and what is below it. The position is counted in
 * frames: step moves it on, and pose writes the value of each track to the node of that name. play
 * and setFrame also work before there is a node; needsPose then remembers the pose until start
 * brings one.
 */
#include "engine/scenefile/timeline.h"

#include <algorithm>
#include <cmath>

#include "engine/scenefile/blueprint.h"

namespace {

constexpr double FRAMES_A_SECOND = 60, TOLERANCE = 1e-4;  // in frames
constexpr int UNKNOWN_CLIP_FRAMES = 30;
// step returns this on every path, at the end of a clip too, so the timeline can be played again.
constexpr double RUNNING = -1;

// Before the first key its value holds, after the last key that one's. Between them it blends:
// with 10 at frame 0 and 30 at frame 20, frame 5 gives 15. "visible" has no halfway and keeps the
// earlier value.
float valueAt(const Track& track, double frame) {
    // The tolerance lets a position of 19.99995 count as frame 20, so a key is not missed by
    // rounding.
    const auto next = track.keys.upper_bound(int(frame + TOLERANCE));
    if (next == track.keys.begin()) return next->second;
    const auto [start, from] = *std::prev(next);
    if (next == track.keys.end() || track.property == Track::Property::visible) return from;
    return std::lerp(from, next->second, float((frame - start) / (double(next->first) - start)));
}

void apply(Node& node, Track::Property property, float value) {
    switch (property) {
        case Track::Property::visible: return node.setVisible(value != 0);
        case Track::Property::opacity: return node.setOpacity(std::lround(std::clamp(value, 0.f, 255.f)));
        case Track::Property::x: return node.setX(value);
        case Track::Property::y: return node.setY(value);
        case Track::Property::scale: return node.setScale(value);
        case Track::Property::rotation: return node.setRotation(value);
    }
}

bool hasKeyIn(const Track& track, const Clip& clip) {
    const auto key = track.keys.lower_bound(clip.first);
    return key != track.keys.end() && key->first <= clip.last;
}

// The file's own clip with just these frames, or else what all its clips have there.
Clip clipBetween(const Blueprint& file, int first, int last) {
    // Clips are visited by name, so the first of two with equal ranges is taken. Gathered tracks
    // may lie outside the range; begin drops those.
    Clip gathered = {first, last};
    for (const auto& [name, clip] : file.clips) {
        if (clip.first == first && clip.last == last) return clip;
        gathered.tracks.insert(gathered.tracks.end(), clip.tracks.begin(), clip.tracks.end());
    }
    return gathered;
}

}  // namespace

RefPtr<Timeline> Timeline::of(const std::string& path) {
    const auto file = Blueprint::of(path);
    return file->widgets.empty() ? nullptr : make<Timeline>(file);
}

Timeline::Timeline(std::shared_ptr<const Blueprint> blueprint) : file(std::move(blueprint)) {
    int last = 0;
    for (const auto& [name, clip] : file->clips) last = std::max(last, clip.last);
    // Until something is played, the range runs from 0 to the last frame of all clips, so that
    // setFrame can reach each of them.
    range = std::make_shared<const Clip>(clipBetween(*file, 0, last));
}

void Timeline::runOn(Node& node) {
    node.run(this)->start(node);
}

void Timeline::play(int first, int last, bool loop) {
    begin(clipBetween(*file, first, std::max(first, last)), loop);
}

void Timeline::play(std::string_view name, bool loop) {
    const auto clip = file->clips.find(name);
    // An unknown name still runs for half a second without tracks, so whoever waits for the end is
    // called.
    begin(clip == file->clips.end() ? Clip{0, UNKNOWN_CLIP_FRAMES} : clip->second, loop);
}

void Timeline::begin(Clip clip, bool loop) {
    // A track without a key in the range would hold its node at a value from some other clip.
    std::erase_if(clip.tracks, [&](const Track& track) { return !hasKeyIn(track, clip); });
    range = std::make_shared<const Clip>(std::move(clip));
    loops = loop;
    isPlaying = true;
    // Comes last, because seek clamps to the new range.
    setFrame(range->first);
}

void Timeline::pause() {
    isPlaying = false;
}

bool Timeline::playing() const {
    return isPlaying;
}

int Timeline::frame() const {
    return int(position + TOLERANCE);
}

void Timeline::onEnd(std::function<void()> handler) {
    ended.set(std::move(handler));
}

double Timeline::duration() const {
    return (range->last - range->first) / FRAMES_A_SECOND;
}

void Timeline::seek(int frame) {
    position = std::clamp(frame, range->first, range->last);
}

void Timeline::setFrame(int frame) {
    seek(frame);
    needsPose = !root;
    pose();
}

RefPtr<Action> Timeline::copy() const {
    const RefPtr<Timeline> twin = new Timeline(*this);
    // The twin shares the file and the range, but waits for start to give it a node.
    twin->root = nullptr;
    return twin;
}

void Timeline::start(Node& node) {
    root = &node;
    if (std::exchange(needsPose, false)) pose();
}

double Timeline::step(Node&, double seconds) {
    if (!isPlaying) return RUNNING;
    // How far this step goes past the last frame: from 29 in a range of 0 to 30, 0.05 seconds give
    // 2, and a loop goes on at frame 2.
    const double beyondEnd = position + seconds * FRAMES_A_SECOND - range->last;
    const bool isAtEnd = beyondEnd > -TOLERANCE;
    position = isAtEnd ? range->last : range->last + beyondEnd;
    // Shows the last frame exactly, even if the step jumped past it or the clip loops.
    pose();
    if (!isAtEnd) return RUNNING;

    isPlaying = loops;
    if (loops) {
        seek(range->first);
        // A range of one frame has no length to divide by.
        if (range->last > range->first)
            position += std::fmod(std::max(beyondEnd, 0.0), range->last - range->first);
    }
    // Stays last: the handler may call play, and the lines above would undo what that sets.
    ended();
    return RUNNING;
}

void Timeline::pose() const {
    if (!root) return;
    // Nodes are looked up anew for each pose, and a name that isn't found is passed over.
    for (const Track& track : range->tracks)
        if (Node* node = root->find(track.node)) apply(*node, track.property, valueAt(track, position));
}
