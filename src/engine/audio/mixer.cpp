#include "engine/audio/mixer.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <map>

#include "engine/core/log.h"
#include "engine/files/files.h"

namespace {

constexpr int SAMPLE_RATE = 44100;
constexpr int STEREO = 2;
constexpr int BUFFER_SAMPLES = 1024;
constexpr int EFFECTS_AT_ONCE = 32;
constexpr int ANY_CHANNEL = -1, ALL_CHANNELS = -1, FOR_EVER = -1;

using Music = std::unique_ptr<Mix_Music, decltype(&Mix_FreeMusic)>;
using Effect = std::unique_ptr<Mix_Chunk, decltype(&Mix_FreeChunk)>;

// Null when the file is missing or broken.
template <class Load>
auto loadSound(const std::string& path, Load load) {
    const std::string file = files().resolve(path);
    auto* sound = file.empty() ? nullptr : load(file.c_str());
    if (!sound) logOnce("Sound %s is %s", path.c_str(), file.empty() ? "missing" : "broken");
    return sound;
}

}  // namespace

struct Mixer::State {
    bool isOpen = false;
    std::string track, lastEffect;
    Music music = {nullptr, Mix_FreeMusic};
    bool started = false, paused = false;
    std::map<std::string, Effect> effects;  // null for those that cannot be loaded
    int lastEffectId = 0;

    Mix_Chunk* effect(const std::string& path) {
        if (!isOpen) return nullptr;
        const auto load = [](const char* file) { return Mix_LoadWAV(file); };
        if (!effects.contains(path)) effects.emplace(path, Effect(loadSound(path, load), Mix_FreeChunk));
        return effects.at(path).get();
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
    Mix_AllocateChannels(EFFECTS_AT_ONCE);
    state->isOpen = true;
}

void Mixer::close() {
    const bool wasOpen = state->isOpen;
    state = std::make_unique<State>();
    if (!wasOpen) return;
    Mix_CloseAudio();
    Mix_Quit();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void Mixer::preload(const std::string& path) {
    if (path == state->track && state->music) return;
    stop();
    state->track = path;
    state->music.reset(state->isOpen ? loadSound(path, Mix_LoadMUS) : nullptr);
}

void Mixer::play(const std::string& path, bool loop) {
    preload(path);
    state->started = true;
    state->paused = false;
    if (state->music) Mix_PlayMusic(state->music.get(), loop ? FOR_EVER : 1);
}

void Mixer::stop() {
    state->started = state->paused = false;
    if (state->music) Mix_HaltMusic();
}

void Mixer::pause() {
    state->paused = state->started;
    if (state->music) Mix_PauseMusic();
}

void Mixer::resume() {
    state->paused = false;
    if (state->music) Mix_ResumeMusic();
}

// A track that cannot be heard plays until it is stopped.
bool Mixer::playing() const {
    return state->started && !state->paused && (!state->music || Mix_PlayingMusic());
}

const std::string& Mixer::track() const {
    return state->track;
}

int Mixer::effect(const std::string& path) {
    state->lastEffect = path;
    if (Mix_Chunk* sound = state->effect(path)) Mix_PlayChannel(ANY_CHANNEL, sound, 0);
    return ++state->lastEffectId;
}

void Mixer::preloadEffect(const std::string& path) {
    state->effect(path);
}

void Mixer::unloadEffect(const std::string& path) {
    state->effects.erase(path);
}

void Mixer::stopEffects() {
    if (state->isOpen) Mix_HaltChannel(ALL_CHANNELS);
}

const std::string& Mixer::lastEffect() const {
    return state->lastEffect;
}
