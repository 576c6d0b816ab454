// One music track and any number of effects, from ogg, mp3 and wav files on the search paths. Without a sound
// card or a file there is silence, and all else works. What plays, and whether sound is on, the game decides.
// Main thread only.
#pragma once
#include <memory>
#include <string>
#include <vector>

class Mixer {
public:
    Mixer();
    ~Mixer();

    void open();   // the sound card. The host calls it; until then nothing is heard
    void close();  // also forgets the track and all effects

    // Once the last track has faded. One that plays goes on, and a loop does where it was left.
    void play(const std::string& path, bool loop);
    void step();                            // in every frame
    void preload(const std::string& path);  // also stops
    void stop();
    void pause();
    void resume();
    void sleep();                      // music and effects, while there are no frames
    void wake();                       // all goes on as it was; what was paused stays so
    bool playing() const;              // false while paused or asleep
    const std::string& track() const;  // the last that was asked for

    // Its id, from 1. Twice within a tenth of a second, it is heard once.
    int effect(const std::string& path, double volume = 1);
    void preloadEffects(std::vector<std::string> paths);  // on a thread of their own
    void unloadEffect(const std::string& path);
    void stopEffects();
    const std::string& lastEffect() const;

private:
    void load(const std::string& path);

    struct State;
    std::unique_ptr<State> state;
};

Mixer& mixer();
