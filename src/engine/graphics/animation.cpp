/*
 * Works out which frame of a list is due at a given time, and shows it in two ways. Play is an
 * action that adds up its own time and sets the picture of a sprite; LoopingSprite asks for the
 * frame by the scheduler's time when it is drawn. Both go through Animation::frameAt(), which
 * changes nothing in the animation, so one list of frames can serve many users at once.
 */
#include "engine/graphics/animation.h"

#include <algorithm>
#include <cmath>

#include "engine/core/scheduler.h"
#include "engine/graphics/sprite.h"

namespace {

class Play : public Action {
public:
    explicit Play(Animation animation) : animation(std::move(animation)) {}

    // The first look is noted anew at each start, and only when it has to come back. On a node
    // that is no Sprite the pointer stays null and step() ends at once.
    void start(Node& node) override {
        elapsed = 0;
        sprite = as<Sprite>(&node);
        if (!sprite || !animation.restores()) return;
        firstPicture = sprite->picture();
        firstSize = sprite->size();
    }

    // Gives -1 while it runs, then the seconds it did not use: with a duration of 0.4 and 0.5
    // elapsed, 0.1 is left.
    double step(Node&, double seconds) override {
        if (!sprite || animation.frameCount() == 0) return seconds;
        elapsed += seconds;
        const Picture& frame = animation.frameAt(elapsed);
        if (frame != sprite->picture()) sprite->setPicture(frame);
        if (elapsed + TIME_TOLERANCE < duration()) return -1;

        if (animation.restores()) {
            sprite->setPicture(firstPicture);
            // Set after the picture, so that this size holds whatever setPicture() does to it.
            sprite->setSize(firstSize);
        }
        return std::max(elapsed - duration(), 0.0);
    }

    double duration() const override { return animation.duration(); }

    RefPtr<Action> copy() const override { return make<Play>(animation); }

private:
    Animation animation;
    Sprite* sprite = nullptr;  // the node that runs it
    Picture firstPicture;
    Size firstSize;
    double elapsed = 0;
};

}  // namespace

Animation::Animation(std::vector<Picture> pictures, double secondsAFrame) : frameSeconds(secondsAFrame) {
    // Empty pictures go before frames are counted, so they shorten a round: 5 pictures with one
    // empty, at 0.1 s each, last 0.4 s.
    std::erase(pictures, Picture());
    frames = std::make_shared<std::vector<Picture>>(std::move(pictures));
}

Animation Animation::lasting(double secondsARound) const {
    Animation changed = *this;
    // The 1 keeps the division valid without frames; 4 frames lasting 2 s get 0.5 s each.
    changed.frameSeconds = secondsARound / std::max(frameCount(), 1);
    return changed;
}

Animation Animation::repeated(int times) const {
    Animation changed = *this;
    changed.rounds = std::max(times, 1);
    return changed;
}

Animation Animation::endless() const {
    Animation changed = *this;
    changed.rounds = INFINITY;
    return changed;
}

Animation Animation::restoring() const {
    Animation changed = *this;
    changed.restore = true;
    return changed;
}

Animation Animation::startingAt(int frame) const {
    Animation changed = *this;
    changed.firstFrame = std::max(frame, 0);
    return changed;
}

int Animation::frameCount() const {
    return frames ? int(frames->size()) : 0;
}

double Animation::duration() const {
    const double round = frameCount() * frameSeconds;
    // A round of no length must not meet endless rounds, as 0 times infinity is not a number.
    return round > 0 ? round * rounds : 0;
}

const Picture& Animation::frameAt(double seconds) const {
    static const Picture NONE;
    const int count = frameCount();
    if (count == 0) return NONE;
    // The tolerance lets a sum of steps that falls just short of a frame's start show that frame.
    const double time = std::max(seconds, 0.0) + TIME_TOLERANCE;
    // Take 4 frames of 0.1 s, starting at frame 3. At 0.25 s 2 have passed, and (3 + 2) % 4 shows
    // frame 1; from the end on (3 + 3) % 4 holds frame 2, the last of the round. The comparison
    // also keeps a frame time of 0 out of the division.
    const int64_t passed = time < duration() ? int64_t(time / frameSeconds) : count - 1;
    return (*frames)[(firstFrame + passed) % count];
}

LoopingSprite::LoopingSprite(const Animation& animation) : loop(animation.endless()) {
    setAnchor({0.5, 0.5});
    if (const Picture& first = loop.frameAt(0)) setSize(first.size().value_or(Picture::MISSING_SIZE));
}

const Picture& LoopingSprite::picture() const {
    return loop.frameAt(scheduler().time());
}

void LoopingSprite::draw(Canvas& canvas) const {
    picture().draw(canvas, {0, 0, size().width, size().height});
}

void Animations::keep(const std::string& name, Animation animation) {
    kept[name] = std::move(animation);
}

// The pointer stays good while other names are added; keep() under the same name changes what it
// points to.
const Animation* Animations::find(const std::string& name) const {
    const auto found = kept.find(name);
    return found != kept.end() ? &found->second : nullptr;
}

Animations& animations() {
    static Animations cache;
    return cache;
}

act::Ptr act::play(Animation animation) {
    return make<Play>(std::move(animation));
}
