// The program's frame: input, actions, timers, per-frame callbacks, a scene change, drawing, and last
// the end of the nodes that nothing holds. One instance. Main thread only, except post().
#pragma once
#include <functional>
#include <string>

#include "engine/core/geometry.h"
#include "engine/core/object.h"

class Scene;

struct SurfaceBits {
    int red = 8, green = 8, blue = 8, alpha = 8, depth = 24, stencil = 8;
};

// What the layer calls of the game.
class Game {
public:
    virtual ~Game() = default;
    virtual SurfaceBits surfaceBits() const = 0;
    virtual bool launched() = 0;
    virtual void toBackground() = 0;
    virtual void toForeground() = 0;
};

class App {
public:
    static constexpr double FRAME_SECONDS = 1 / 60.0;

    App();
    ~App();

    bool start(Game& game);                     // what the game's launched() says
    void run();                                 // frames at 60 a second, until quit()
    void step(double seconds = FRAME_SECONDS);  // one frame
    void quit();                                // after the frame
    bool isQuitting() const;

    // Tests: ends scene, actions, timers, listeners, posted functions and unheld nodes at once.
    void reset();

    // Without a window nothing is drawn; all else works. Whoever hosts the game decides what kind of window
    // it gets, if any: see engine/graphics/display.h.
    void makeWindow(const std::string& title);
    bool hasWindow() const;

    // For the window: both tell the game, once for each change. The first also writes the settings.
    void toBackground();
    void toForeground();

    void stopLoop();  // in the background: no frames, no clock
    void startLoop();
    void pause();  // drawing, input and posted functions go on. A scene replacement ends it
    void resume();
    bool isPaused() const;

    Scene* scene() const;            // the running one, null before the first
    void show(RefPtr<Scene> scene);  // at the end of the frame; the last call wins

    // For services. `owner` is only a key: whoever passes it calls stopEveryFrame before it ends.
    void everyFrame(const void* owner, int priority, std::function<void(double frameTime)> call);
    void stopEveryFrame(const void* owner);

    void post(std::function<void()> call);  // any thread: runs once, in the next frame

    Size windowSize() const { return DESIGN_SIZE; }

    Size visibleSize() const { return DESIGN_SIZE; }

private:
    void runPosted();
    void replaceScene();
    void endScene();
    void present();

    struct State;
    std::unique_ptr<State> state;
};

App& app();
