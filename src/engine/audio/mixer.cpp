#include "engine/audio/mixer.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <future>
#include <map>
#include <optional>

#include "engine/core/app.h"
#include "engine/core/log.h"
#include "engine/files/files.h"

namespace {

constexpr int SAMPLE_RATE = 44100;
constexpr int STEREO = 2;
constexpr int BUFFER_SAMPLES = 1024;
constexpr int EFFECTS_AT_ONCE = 32;
constexpr int ANY_CHANNEL = -1, ALL_CHANNELS = -1, NO_CHANNEL = -1, FOR_EVER = -1;
constexpr int EFFECTS_FADE_MILLISECONDS = 60;
constexpr int FRAMES_APART = 6;  // closer together, two of the same sound are only one, louder and hollow

// Of full volume. Three guns over the music of a battle stay within what a sample can hold.
constexpr double MUSIC_VOLUME = 0.6, EFFECTS_VOLUME = 0.7;

// A sound that is cut, or begins amid its wave, clicks. So the music comes and goes over some frames.
constexpr double RISE = 1 / 8.0, FALL = 1 / 30.0;

using Music = std::unique_ptr<Mix_Music, decltype(&Mix_FreeMusic)>;
using Effect = std::shared_ptr<Mix_Chunk>;

// Null when the file is missing or broken.
template <class Load>
auto loadSound(const std::string& path, Load load) {
    const std::string file = files().resolve(path);
    auto* sound = file.empty() ? nullptr : load(file.c_str());
    if (!sound) logOnce("Sound %s is %s", path.c_str(), file.empty() ? "missing" : "broken");
    return sound;
}

// Any thread.
Effect readEffect(const std::string& path) {
    return {loadSound(path, [](const char* file) { return Mix_LoadWAV(file); }), Mix_FreeChunk};
}

}  // namespace

struct Mixer::State {
    bool isOpen = false;
    std::string track, lastEffect;
    std::string heard;  // the track of `music`
    Music music = {nullptr, Mix_FreeMusic};
    std::optional<Music> next;             // waits until `music` has faded
    std::map<std::string, double> places;  // where each was left, in seconds
    double volume = 0;
    bool started = false, paused = false, asleep = false, loops = false;
    std::map<std::string, Effect> effects;  // null for those that cannot be loaded
    std::future<void> preloading;           // its end waits for the thread
    std::map<std::string, int> lastBegun;   // the frame
    int frame = 0, lastEffectId = 0;

    Mix_Chunk* effect(const std::string& path) {
        if (!isOpen) return nullptr;
        if (!effects.contains(path)) effects.emplace(path, readEffect(path));
        return effects.at(path).get();
    }

    void setVolume(double value) {
        value = std::clamp(value, 0.0, 1.0);
        if (value == volume) return;
        volume = value;
        Mix_VolumeMusic(int(MIX_MAX_VOLUME * MUSIC_VOLUME * volume));
    }

    // A loop goes on where it was left: who often comes back to a port would else hear its first bars only.
    void beginNext() {
        if (music) places[heard] = Mix_GetMusicPosition(music.get());
        music = std::move(*next);
        next.reset();
        heard = track;
        setVolume(0);
        if (music) Mix_PlayMusic(music.get(), loops ? FOR_EVER : 1);
        if (const double place = places[heard]; loops && place > 0) Mix_SetMusicPosition(place);
    }
};

Mixer& mixer() {
    static Mixer& instance = *new Mixer;
    return instance;
}

Mixer::Mixer() : state(std::make_unique<State>()) {}

Mixer::~Mixer() {
    close();
}

void Mixer::open() {
    if (state->isOpen) return;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return logOnce("No sound: %s", SDL_GetError());
    if (Mix_OpenAudio(SAMPLE_RATE, MIX_DEFAULT_FORMAT, STEREO, BUFFER_SAMPLES) != 0) {
        logOnce("No sound: %s", Mix_GetError());
        return SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }
    Mix_Init(MIX_INIT_OGG | MIX_INIT_MP3);  // or two threads might, each for its first file
    Mix_AllocateChannels(EFFECTS_AT_ONCE);
    Mix_VolumeMusic(0);
    state->isOpen = true;
}

void Mixer::close() {
    const bool wasOpen = state->isOpen;
    if (wasOpen) Mix_HaltMusic();
    state = std::make_unique<State>();
    if (!wasOpen) return;
    Mix_CloseAudio();
    Mix_Quit();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void Mixer::preload(const std::string& path) {
    stop();
    load(path);
}

void Mixer::load(const std::string& path) {
    if (path == state->track && state->next) return;
    state->track = path;
    state->next.emplace(state->isOpen ? loadSound(path, Mix_LoadMUS) : nullptr, Mix_FreeMusic);
}

void Mixer::play(const std::string& path, bool loop) {
    const bool isOver = !state->next && state->music && !Mix_PlayingMusic();
    if (state->started && path == state->track && !isOver) return resume();
    load(path);
    state->started = true;
    state->paused = false;
    state->loops = loop;
}

void Mixer::step() {
    ++state->frame;
    if (!state->isOpen) return;
    const bool isWanted = state->started && !state->paused;
    state->setVolume(state->volume + (isWanted && !state->next ? RISE : -FALL));
    if (state->volume > 0 && Mix_PlayingMusic()) return;
    if (isWanted && state->next) return state->beginNext();
    if (state->started)
        Mix_PauseMusic();
    else
        Mix_HaltMusic();
}

void Mixer::stop() {
    state->started = state->paused = false;
}

void Mixer::pause() {
    state->paused = state->started;
}

void Mixer::resume() {
    state->paused = false;
    if (state->isOpen) Mix_ResumeMusic();
}

// There are no frames in which anything could fade.
void Mixer::sleep() {
    state->asleep = true;
    if (!state->isOpen) return;
    Mix_PauseMusic();
    Mix_Pause(ALL_CHANNELS);
}

void Mixer::wake() {
    state->asleep = false;
    if (!state->isOpen) return;
    Mix_ResumeMusic();
    Mix_Resume(ALL_CHANNELS);
}

// A track that cannot be heard plays until it is stopped.
bool Mixer::playing() const {
    return state->started && !state->paused && !state->asleep &&
           (state->next || !state->music || Mix_PlayingMusic());
}

const std::string& Mixer::track() const {
    return state->track;
}

int Mixer::effect(const std::string& path, double volume) {
    state->lastEffect = path;
    const auto [last, isFirst] = state->lastBegun.try_emplace(path, state->frame);
    if (isFirst || state->frame - last->second >= FRAMES_APART) {
        last->second = state->frame;
        Mix_Chunk* sound = state->effect(path);
        const int channel = sound ? Mix_PlayChannel(ANY_CHANNEL, sound, 0) : NO_CHANNEL;
        if (channel != NO_CHANNEL) Mix_Volume(channel, int(MIX_MAX_VOLUME * EFFECTS_VOLUME * volume));
    }
    return ++state->lastEffectId;
}

void Mixer::preloadEffects(std::vector<std::string> paths) {
    if (!state->isOpen) return;
    if (state->preloading.valid()) state->preloading.wait();
    state->preloading = std::async(std::launch::async, [this, paths = std::move(paths)] {
        for (const std::string& path : paths)
            app().post([this, path, effect = readEffect(path)] { state->effects.emplace(path, effect); });
    });
}

void Mixer::unloadEffect(const std::string& path) {
    state->effects.erase(path);
}

void Mixer::stopEffects() {
    if (state->isOpen) Mix_FadeOutChannel(ALL_CHANNELS, EFFECTS_FADE_MILLISECONDS);
}

const std::string& Mixer::lastEffect() const {
    return state->lastEffect;
}
