// Frames that a sprite shows one after the other: sprite->run(act::play(Animation(frames, 0.1).endless())).
// A value; copies share the list of frames.
#pragma once
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/actions/actions.h"
#include "engine/graphics/picture.h"
#include "engine/scene/node.h"

class Animation {
public:
    Animation() = default;                                         // without frames: it ends at once
    Animation(std::vector<Picture> frames, double secondsAFrame);  // frames that show nothing are left out

    // Each gives a changed copy.
    Animation lasting(double secondsARound) const;
    Animation repeated(int rounds) const;
    Animation endless() const;
    Animation restoring() const;  // the sprite's first look comes back; otherwise the last frame stays
    Animation startingAt(int frame) const;

    int frameCount() const;
    double duration() const;  // of all rounds; infinite when endless
    const Picture& frameAt(double seconds) const;

    bool restores() const { return restore; }

private:
    std::shared_ptr<const std::vector<Picture>> frames;
    double frameSeconds = 0, rounds = 1;
    int firstFrame = 0;
    bool restore = false;
};

// For the hundreds of cells of a sea: it runs no action and costs nothing out of sight, since its frame is
// worked out when it is drawn. All share one clock, which stands in a pause; startingAt() sets them apart.
class LoopingSprite : public Node {
public:
    explicit LoopingSprite(const Animation& animation);  // as large as its first frame

    const Picture& picture() const;  // the present frame
    void draw(Canvas& canvas) const override;

private:
    Animation loop;
};

// Animations kept by name.
class Animations {
public:
    void keep(const std::string& name, Animation animation);
    const Animation* find(const std::string& name) const;

private:
    std::unordered_map<std::string, Animation> kept;
};

Animations& animations();

namespace act {

Ptr play(Animation animation);  // on a Sprite

}  // namespace act
