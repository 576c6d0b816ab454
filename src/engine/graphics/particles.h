// Smoke, wakes and snow: small pictures that an emitter throws out, as a property list describes it.
// It emits from its entry into the scene until its duration is over; the node stays.
#pragma once
#include <string>
#include <vector>

#include "engine/graphics/picture.h"
#include "engine/scene/node.h"

// A particle file, read once for any number of emitters. A missing or broken one emits nothing.
struct ParticleRecipe {
    struct Spread {
        float middle = 0, variance = 0;
    };

    struct Range {
        Spread start, end;
    };

    static ParticleRecipe load(const std::string& file);

    Picture picture;
    int most = 0;         // alive at one time
    float duration = -1;  // endless
    Spread life, angle, speed, x, y, radialPull, sidewaysPull;
    Point gravity;
    Range size, spin, red, green, blue, alpha;
};

class Particles : public Node {
public:
    enum class Motion { free, relative };  // they stay where they were emitted, or move with the parent

    explicit Particles(const std::string& file);
    explicit Particles(ParticleRecipe recipe);

    void setMotion(Motion motion);
    void setLife(float seconds);
    void setDuration(float seconds);  // -1 is endless
    void setSpin(float startDegrees, float endDegrees);
    int count() const;
    bool isEmitting() const;

    void onEnter() override;
    void update(double frameTime) override;
    void draw(Canvas& canvas) const override;

    bool drawsOutsideBox() const override { return true; }

private:
    struct Change {
        float start, end;

        float at(float part) const { return start + (end - start) * part; }
    };

    struct Particle {
        Point source;  // where the emitter stood
        Point place, velocity;
        float age, life, radialPull, sidewaysPull;
        Change size, spin, red, green, blue, alpha;
    };

    Point source() const;  // in the world, or in the parent
    void emit();

    ParticleRecipe recipe;
    Motion motion = Motion::free;
    std::vector<Particle> particles;
    double elapsed = 0, owed = 0;
};
