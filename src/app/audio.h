// Music and effects: audio(). It keeps the player's two switches, chooses the music of a place, and does not
// start a track again that is playing. Main thread only.
#pragma once
#include <string>

#include "app/singleton.h"
#include "app/sounds.h"

class NRAudioManager : public SingletonPtr2<NRAudioManager> {
public:
    // The keys of the switches in the device's settings; 0 is off. The settings screen writes them.
    static constexpr const char* MUSIC_KEY = "Bg_music";
    static constexpr const char* EFFECTS_KEY = "Sound_efffect";  // so spelt on players' devices
    static constexpr int NO_EFFECT = -1;

    bool musicOn, effectsOn;

    NRAudioManager();

    void vplayMusicByType(Music type);
    void PlayBGMWithID(int id, bool loop = true);                  // a row of SDAudioBGM
    void vplayBGMusic(const std::string& path, bool loop = true);  // tracks differ by their file name alone
    void vplayShipYardBGMusic();  // the own track of the city's nation; also for exchange and bank
    void vstopBGMusic();          // also turns musicOn off
    bool isPlayingBGMusic() const;

    // These are silent without effectsOn.
    void vplayButtonEffect(Sound sound = Sound::click);
    void PlayAudioEffectWithID(int id);  // a row of SDAudioEffect
    void VplayEffectByPath(const std::string& path);
    int iplayEffect(const std::string& path);  // its id, or NO_EFFECT

    // These play whatever the switch says.
    void vPlayEffect(const std::string& path);
    void vplayEffectByType(Sound sound);

    // These read the file ahead of its first use.
    void vpreLoadBGMusic(const std::string& path);  // ends the music that plays
    void vpreLoadEffect(const std::string& path);
    void vpurgeEffect(const std::string& path);

private:
    static constexpr int NO_TRACK = -1;

    Music lastType = Music::none;  // for the log
    int track = NO_TRACK;          // the hash of its file name
};

inline NRAudioManager& audio() {
    return NRAudioManager::getInstance();
}
