/*
 * Reads a particle file into a recipe and runs an emitter by it. Each update moves and ages the
 * living particles, removes the dead and then emits as many new ones as the time has earned. Emit
 * picks a particle's own values at random from the recipe, and draw works out size, spin and
 * colour from the share of its life that has passed. A particle's place is kept relative to where
 * the emitter stood at its birth, so the pulls act about that point.
 */
#include "engine/graphics/particles.h"

#include <algorithm>
#include <cmath>
#include <filesystem>

#include "engine/core/log.h"
#include "engine/core/random.h"
#include "engine/files/files.h"
#include "engine/files/property_list.h"
#include "engine/graphics/canvas.h"

namespace {

constexpr double MOST_PARTICLES = 2000;
constexpr float SAME_AS_START = -1;  // as an end size

float pick(ParticleRecipe::Spread spread) {
    return spread.middle + spread.variance * float(randomReal(-1, 1));
}

uint8_t channel(float part) {
    // Variance can carry a part beyond 0 to 1, and the cast could not hold the result: 1.2 is cut
    // to 1 and gives 255.
    return uint8_t(std::clamp(part, 0.0f, 1.0f) * 255);
}

}  // namespace

ParticleRecipe ParticleRecipe::load(const std::string& file) {
    const json::Document list = parsePropertyList(files().readText(file));
    if (!list.IsObject()) {
        logOnce("Particle file %s is missing or broken", file.c_str());
        // The empty recipe has most = 0, so isEmitting stays false for it.
        return {};
    }
    const auto number = [&](const std::string& key) { return float(json::getReal(list, key)); };
    const auto spread = [&](const std::string& key) { return Spread{number(key), number(key + "Variance")}; };
    const auto colour = [&](const std::string& name) {
        return Range{{number("startColor" + name), number("startColorVariance" + name)},
            {number("finishColor" + name), number("finishColorVariance" + name)}};
    };
    const std::string texture = json::getText(list, "textureFileName");
    return {
        .picture = texture.empty() ? Picture() : Picture(std::filesystem::path(file).parent_path() / texture),
        .most = int(std::clamp(json::getReal(list, "maxParticles"), 0.0, MOST_PARTICLES)),
        .duration = float(json::getReal(list, "duration", -1)),
        .life = spread("particleLifespan"),
        .angle = spread("angle"),
        .speed = spread("speed"),
        .x = {0, number("sourcePositionVariancex")},
        .y = {0, number("sourcePositionVariancey")},
        .radialPull = {number("radialAcceleration"), number("radialAccelVariance")},
        .sidewaysPull = {number("tangentialAcceleration"), number("tangentialAccelVariance")},
        .gravity = {number("gravityx"), number("gravityy")},
        .size = {spread("startParticleSize"), spread("finishParticleSize")},
        .spin = {spread("rotationStart"), spread("rotationEnd")},
        .red = colour("Red"),
        .green = colour("Green"),
        .blue = colour("Blue"),
        .alpha = colour("Alpha"),
    };
}

Particles::Particles(const std::string& file) : Particles(ParticleRecipe::load(file)) {}

Particles::Particles(ParticleRecipe recipe) : recipe(std::move(recipe)) {}

void Particles::setMotion(Motion kind) {
    // Draw reads the stored sources by the current motion, so this has to be settled before the
    // first particle is out.
    motion = kind;
}

void Particles::setLife(float seconds) {
    // Life also sets the rate, as update divides by it. Particles already out keep the life they
    // were given.
    recipe.life.middle = seconds;
}

void Particles::setDuration(float seconds) {
    recipe.duration = seconds;
}

void Particles::setSpin(float startDegrees, float endDegrees) {
    recipe.spin.start.middle = startDegrees;
    recipe.spin.end.middle = endDegrees;
}

int Particles::count() const {
    return int(particles.size());
}

bool Particles::isEmitting() const {
    // A life above zero guards the division in update. Once the duration is over, the particles
    // still out live to their end.
    return recipe.most > 0 && recipe.life.middle > 0 && (recipe.duration < 0 || elapsed < recipe.duration);
}

void Particles::onEnter() {
    Node::onEnter();
    startUpdate();
}

void Particles::update(double frameTime) {
    const auto seconds = float(frameTime);
    for (Particle& particle : particles) {
        const float distance = particle.place.length();
        // A particle right at its source has no direction; it gets zero instead of a division by
        // zero, and only gravity acts on it.
        const Point outwards = distance > 0 ? particle.place / distance : Point{};
        const Point sideways = {-outwards.y, outwards.x};
        particle.velocity +=
            (recipe.gravity + outwards * particle.radialPull + sideways * particle.sidewaysPull) * seconds;
        particle.place += particle.velocity * seconds;
        particle.age += seconds;
    }
    std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.life; });

    if (!isEmitting()) return;
    elapsed += frameTime;
    // With most = 100 and a life of 2 seconds, 50 are owed each second: a frame of 0.02 seconds
    // earns one, and fractions wait for the next frame. The cap is the room left, so count never
    // exceeds most and a long frame cannot pile up a debt.
    owed = std::min(owed + frameTime * recipe.most / recipe.life.middle, double(recipe.most - count()));
    for (; owed >= 1; --owed) emit();
}

Point Particles::source() const {
    return motion == Motion::free ? toWorld({}) : toParent()({});
}

void Particles::emit() {
    const auto change = [](const ParticleRecipe::Range& range) {
        return Change{pick(range.start), pick(range.end)};
    };
    const float angle = pick(recipe.angle) * RADIANS_PER_DEGREE;
    Change size = change(recipe.size);
    // The recipe's middle is compared, before any variance, and the end takes the size already
    // picked, so that such a particle keeps its size.
    if (recipe.size.end.middle == SAME_AS_START) size.end = size.start;
    // A life of at least 0.001 keeps draw from dividing by zero.
    particles.push_back({source(), {pick(recipe.x), pick(recipe.y)},
        Point{std::cos(angle), std::sin(angle)} * pick(recipe.speed), 0, std::max(pick(recipe.life), 0.001f),
        pick(recipe.radialPull), pick(recipe.sidewaysPull), size, change(recipe.spin), change(recipe.red),
        change(recipe.green), change(recipe.blue), change(recipe.alpha)});
}

void Particles::draw(Canvas& canvas) const {
    const Transform fromParent = toParent().inverse();
    for (const Particle& particle : particles) {
        const float part = particle.age / particle.life;
        const float side = std::max(particle.size.at(part), 0.0f),
                    turn = particle.spin.at(part) * RADIANS_PER_DEGREE;
        // The source is brought back into the node's own space, so a free particle stays put while
        // its emitter moves: born at x = 100, it lies at -30 once an unturned, unscaled node
        // stands at 130.
        const Point centre = particle.place + (motion == Motion::free ? fromWorld(particle.source)
                                                                      : fromParent(particle.source));
        const Colour colour = {channel(particle.red.at(part)), channel(particle.green.at(part)),
            channel(particle.blue.at(part)), channel(particle.alpha.at(part))};
        const Rect box = {-side / 2, -side / 2, side, side};
        canvas.within(
            {std::cos(turn), -std::sin(turn), std::sin(turn), std::cos(turn), centre.x, centre.y}, [&] {
                if (recipe.picture.texture()) return recipe.picture.draw(canvas, box, {.shade = colour});
                canvas.fill(box, colour);
            });
    }
}
