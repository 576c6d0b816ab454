#include "engine/audio/mixer.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <map>
#include <set>

#include "engine/core/log.h"
#include "engine/files/files.h"

namespace {

constexpr int SAMPLE_RATE = 44100;
constexpr int STEREO = 2;
constexpr int BUFFER_SAMPLES = 1024;
constexpr int EFFECTS_AT_ONCE = 32;
constexpr int ANY_CHANNEL = -1, ALL_CHANNELS = -1, FOR_EVER = -1;
constexpr int FADE_MILLISECONDS = 600;

// Of full volume. Three guns over the music of a battle stay within what a sample can hold.
constexpr double MUSIC_VOLUME = 0.6, EFFECTS_VOLUME = 0.7;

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
    Music leaving = {nullptr, Mix_FreeMusic};  // fades out, and `music` waits for its end
    bool started = false, paused = false, loops = false;
    std::map<std::string, Effect> effects;  // null for those that cannot be loaded
    std::set<std::string> begun;            // in this frame
    int lastEffectId = 0;

    Mix_Chunk* effect(const std::string& path) {
        if (!isOpen) return nullptr;
        const auto load = [](const char* file) { return Mix_LoadWAV(file); };
        if (!effects.contains(path)) effects.emplace(path, Effect(loadSound(path, load), Mix_FreeChunk));
        return effects.at(path).get();
    }

    bool isHeard() const { return started && !paused && music && Mix_PlayingMusic(); }

    void begin() {
        if (music) Mix_PlayMusic(music.get(), loops ? FOR_EVER : 1);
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
    Mix_Volume(ALL_CHANNELS, int(MIX_MAX_VOLUME * EFFECTS_VOLUME));
    Mix_VolumeMusic(int(MIX_MAX_VOLUME * MUSIC_VOLUME));
    state->isOpen = true;
}

void Mixer::close() {
    const bool wasOpen = state->isOpen;
    stop();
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
    if (path == state->track && state->music) return;
    state->track = path;
    state->music.reset(state->isOpen ? loadSound(path, Mix_LoadMUS) : nullptr);
}

void Mixer::play(const std::string& path, bool loop) {
    const bool isOver = state->music && !state->leaving && !Mix_PlayingMusic();
    if (state->started && path == state->track && !isOver) return resume();
    if (!state->leaving && state->isHeard()) {
        state->leaving = std::move(state->music);
        Mix_FadeOutMusic(FADE_MILLISECONDS);
    } else if (state->paused) {
        stop();
    }
    load(path);
    state->started = true;
    state->paused = false;
    state->loops = loop;
    if (!state->leaving) state->begin();
}

// The library itself would hold the frame until the old track has faded.
void Mixer::step() {
    state->begun.clear();
    if (!state->leaving || state->paused || Mix_PlayingMusic()) return;
    state->leaving.reset();
    state->begin();
}

void Mixer::stop() {
    state->started = state->paused = false;
    if (state->isOpen) Mix_HaltMusic();
    state->leaving.reset();
}

void Mixer::pause() {
    state->paused = state->started;
    if (state->isOpen) Mix_PauseMusic();
}

void Mixer::resume() {
    state->paused = false;
    if (state->isOpen) Mix_ResumeMusic();
}

// A track that cannot be heard plays until it is stopped.
bool Mixer::playing() const {
    return state->started && !state->paused && (!state->music || state->leaving || Mix_PlayingMusic());
}

const std::string& Mixer::track() const {
    return state->track;
}

int Mixer::effect(const std::string& path) {
    state->lastEffect = path;
    Mix_Chunk* sound = state->begun.insert(path).second ? state->effect(path) : nullptr;
    if (sound) Mix_PlayChannel(ANY_CHANNEL, sound, 0);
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
