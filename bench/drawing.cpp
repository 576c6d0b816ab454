// A frame of the engine against the same visible quads handed to the drawing library directly, both with the
// software renderer. The counters say how the two compare.
#include <benchmark/benchmark.h>
#include <SDL_image.h>

#include <chrono>
#include <filesystem>

#include "engine/core/app.h"
#include "engine/graphics/animation.h"
#include "engine/graphics/display.h"
#include "engine/graphics/sprite.h"
#include "engine/graphics/textures.h"
#include "engine/scene/scene.h"
#include "engine/text/measure.h"
#include "engine/ui/controls.h"

namespace {

// 26 columns of 48 make 1,248 and 15 rows make 720. That is 390 cells, after which the placing
// starts again from the first.
constexpr int SIDE = 48, COLUMNS = 26, ROWS = 15;  // so many quads fill the window
// Further to the right than the window is wide, so whatever is moved by this much is in the scene
// but out of sight.
constexpr Point FAR_AWAY = {3000, 0};

Texture::Pixels tile() {
    const Texture::Pixels pixels = Texture::blank(SIDE, SIDE);
    SDL_FillRect(pixels.get(), nullptr, 0xC0406080);
    return pixels;
}

// The centre of a cell, counted row by row: index 27 is column 1 of row 1, so (72, 72). Past the
// last row it wraps to the top, so index 390 lies on index 0.
Point cell(int index, int columns = COLUMNS, int rows = ROWS) {
    return Point{index % columns + 0.5f, index / columns % rows + 0.5f} * SIDE;
}

// An off-screen window with an empty running scene, and the tile as a file.
class Stage {
public:
    // The kind of display is chosen before the window is made, and the scene gets one frame, so
    // that it is already running when a benchmark puts nodes into it.
    Stage() {
        IMG_SavePNG(tile().get(), picture.c_str());
        display().choose(Display::Kind::offScreen);
        app().makeWindow("");
        app().show(make<Scene>());
        app().step();
    }

    ~Stage() {
        app().reset();
        display().close();
        std::filesystem::remove(picture);
    }

    // The parent is what keeps the node once this returns, so the reference is good only as long
    // as the node stays there.
    template <class T, class... Arguments>
    T& put(Node& parent, Point place, Arguments... arguments) {
        const auto node = make<T>(arguments...);
        node->setPosition(place);
        parent.add(node);
        return *node;
    }

    const std::string picture = std::filesystem::temp_directory_path() / "navrel-bench-tile.png";
};

class BareLibrary {
public:
    // Destroying the renderer also frees its textures, so the texture needs no call of its own.
    // The surface goes last because the renderer draws into it.
    ~BareLibrary() {
        SDL_DestroyRenderer(renderer);
        SDL_FreeSurface(window);
    }

    // The same grid as cell(), but SDL places a quad by its corner and not by its centre: index 27
    // goes to (48, 48) and covers the square around (72, 72).
    void frame(int quads) {
        SDL_RenderClear(renderer);
        for (int index = 0; index < quads; ++index) {
            const SDL_Rect place = {index % COLUMNS * SIDE, index / COLUMNS % ROWS * SIDE, SIDE, SIDE};
            SDL_RenderCopy(renderer, texture, nullptr, &place);
        }
        SDL_RenderPresent(renderer);
    }

private:
    // The order of these three members matters: they are initialised as declared, the renderer
    // needs the surface and the texture needs the renderer.
    SDL_Surface* window = SDL_CreateRGBSurfaceWithFormat(0, 1280, 720, 32, SDL_PIXELFORMAT_RGB888);
    SDL_Renderer* renderer = SDL_CreateSoftwareRenderer(window);
    SDL_Texture* texture = SDL_CreateTextureFromSurface(renderer, tile().get());
};

// Takes turns, so that a busy machine slows both alike, and counts the quickest run of each.
std::pair<double, double> milliseconds(benchmark::State& state, auto one, auto other) {
    const auto timed = [](auto work) {
        const auto start = std::chrono::steady_clock::now();
        work();
        return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
    };
    // Starts far above any real time, so the first pass replaces both values. The braces in the
    // loop are evaluated from left to right, so one always runs before other.
    std::pair best = {1e9, 1e9};
    for (auto _ : state) best = {std::min(best.first, timed(one)), std::min(best.second, timed(other))};
    return best;
}

// The aim is a ratio of at most 1.5.
void busyScreen(benchmark::State& state) {
    // Of the 1,000 sprites, the first 250 stay in the window and the rest are moved out of it.
    // With the 300 widgets that makes 550 visible quads, the number the bare library draws.
    constexpr int WIDGETS = 300, SPRITES = 1000, VISIBLE_SPRITES = SPRITES / 4;
    Stage stage;
    for (int index = 0; index < SPRITES; ++index) {
        stage.put<Sprite>(
            *app().scene(), cell(index) + (index < VISIBLE_SPRITES ? Point{} : FAR_AWAY), stage.picture);
    }
    for (int index = 0; index < WIDGETS; ++index)
        stage.put<Image>(*app().scene(), cell(index), stage.picture);

    BareLibrary bare;
    const auto [engine, library] = milliseconds(
        state, [] { app().step(); }, [&] { bare.frame(WIDGETS + VISIBLE_SPRITES); });
    state.counters = {{"engine_ms", engine}, {"bare_ms", library}, {"ratio", engine / library}};
}

// The aim is at most 2 ms more than the visible ones alone.
void mazeFloor(benchmark::State& state) {
    // 131 by 131 gives 17,161 cells, just enough for each of the 17,000 sprites to have one of its
    // own without wrapping.
    constexpr int SPRITES = 17'000, FLOOR_SIDE = 131;
    Stage stage;
    Node& whole = stage.put<Node>(*app().scene(), {});
    Node& visible = stage.put<Node>(*app().scene(), {});
    const Picture picture(stage.picture);
    for (int index = 0; index < SPRITES; ++index) {
        const Point place = cell(index, FLOOR_SIDE, FLOOR_SIDE);
        stage.put<Sprite>(whole, place, picture);
        // Takes the first 15 rows and 28 columns, 420 sprites in all. The two columns beyond the
        // usual 26 keep the right edge covered while show() moves the floor to the left.
        if (place.x < (COLUMNS + 2) * SIDE && place.y < ROWS * SIDE)
            stage.put<Sprite>(visible, place, picture);
    }
    // Draws one of the two floors and hides the other. The one shown moves left by 1 in each
    // frame, down to -25, and then jumps back to 0, so no two frames in a row are alike. Both
    // floors keep their own position and go through the same steps.
    const auto show = [&](Node& shown, Node& hidden) {
        shown.setVisible(true);
        hidden.setVisible(false);
        shown.setX(shown.position().x < -SIDE / 2 ? 0 : shown.position().x - 1);
        app().step();
    };
    const auto [all, alone] = milliseconds(
        state, [&] { show(whole, visible); }, [&] { show(visible, whole); });
    state.counters = {{"all_ms", all}, {"visible_ms", alone}, {"more_ms", all - alone}};
}

// A dialog of placeholders and texts over a dimmed background. The aim is under 4 ms.
void fullScreen(benchmark::State& state) {
    Stage stage;
    Scene& scene = *app().scene();
    stage.put<Sprite>(scene, DESIGN_SIZE.centre(), "background.png").setSize(DESIGN_SIZE);
    stage.put<ColourLayer>(scene, {}, Colour{0, 0, 0, 150});
    stage.put<Sprite>(scene, DESIGN_SIZE.centre(), "dialog.png").setSize({1000, 600});
    for (int index = 0; index < 40; ++index) {
        // Five columns 200 apart and eight rows 70 apart. The division index / 5 is one of whole
        // numbers: index 7 is column 2 of row 1, at (640, 180).
        const Point place = {240.0f + index % 5 * 200, 110.0f + index / 5 * 70};
        stage.put<Sprite>(scene, place, "button.png").setSize({180, 56});
        stage.put<Text>(scene, place, "Barrels of rum: " + std::to_string(index));
    }
    // There is nothing to compare with here, so the second piece of work is empty and its time is
    // dropped.
    state.counters["frame_ms"] = milliseconds(
        state, [] { app().step(); },
        [] {}).first;
}

// 405 cells of water, each at another of 120 frames.
void seaOfAnimations(benchmark::State& state) {
    Stage stage;
    std::vector<Picture> frames;
    // Every frame gets a texture of its own, although the pixels are alike, so cells at different
    // frames don't draw from the same one.
    for (int index = 0; index < 120; ++index) frames.emplace_back(make<Texture>(tile()));
    const Animation water(frames, 1 / 30.0);
    // 405 is 15 more than the grid holds, so the last 15 cells lie on the first 15. The bare
    // library wraps in the same way, which keeps the two comparable.
    for (int index = 0; index < 405; ++index) {
        stage.put<LoopingSprite>(*app().scene(), cell(index), water.startingAt(index));
    }
    BareLibrary bare;
    const auto [engine, library] = milliseconds(
        state, [] { app().step(); }, [&] { bare.frame(405); });
    state.counters = {{"engine_ms", engine}, {"bare_ms", library}, {"ratio", engine / library}};
}

// 300 texts that all change in every frame: what opening a busy screen costs, at its worst.
void newTexts(benchmark::State& state) {
    Stage stage;
    std::vector<Text*> texts;
    for (int index = 0; index < 300; ++index) texts.push_back(&stage.put<Text>(*app().scene(), cell(index)));
    // Never reset between frames: the first frame shows 1 to 300, the second 301 to 600. No text
    // comes twice, so nothing remembered about an earlier one can help.
    int number = 0;
    for (auto _ : state) {
        for (Text* text : texts) text->setString("Barrels of rum: " + std::to_string(++number));
        app().step();
    }
}

void measuringANewText(benchmark::State& state) {
    // Counts up with every pass, so each text measured is a new one.
    int number = 0;
    for (auto _ : state) {
        benchmark::DoNotOptimize(
            measure("The harbour master asks " + std::to_string(++number) + " silver", "", 22, 200));
    }
}

BENCHMARK(busyScreen)->Unit(benchmark::kMillisecond);
BENCHMARK(mazeFloor)->Unit(benchmark::kMillisecond);
BENCHMARK(fullScreen)->Unit(benchmark::kMillisecond);
BENCHMARK(seaOfAnimations)->Unit(benchmark::kMillisecond);
BENCHMARK(newTexts)->Unit(benchmark::kMillisecond);
BENCHMARK(measuringANewText)->Unit(benchmark::kMicrosecond);

}  // namespace
