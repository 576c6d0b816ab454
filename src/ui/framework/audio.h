// Music and effects: audio(). It keeps the player's two switches, chooses the music of a place, and sees to
// it that ten guns don't drown all else. Whoever asks need not look at the switches. Main thread only.
#pragma once
#include <deque>
#include <string>

#include "core/singleton.h"
#include "ui/framework/sounds.h"

class NRAudioManager : public SingletonPtr2<NRAudioManager> {
public:
    // The keys of the switches in the device's settings; 0 is off.
    static constexpr const char* MUSIC_KEY = "Bg_music";
    static constexpr const char* EFFECTS_KEY = "Sound_efffect";  // so spelt on players' devices
    static constexpr int NO_EFFECT = -1;

    bool musicOn, effectsOn;

    NRAudioManager();

    // These are stored, and hold at once: what a place asked for while the music was off begins now.
    void switchMusic(bool on);
    void switchEffects(bool on);

    void vplayMusicByType(Music type);
    void PlayBGMWithID(int id, bool loop = true);                  // a row of SDAudioBGM
    void vplayBGMusic(const std::string& path, bool loop = true);  // one that is playing goes on
    void vplayShipYardBGMusic();  // the own track of the city's nation; also for exchange and bank
    void vstopBGMusic();          // also turns musicOn off
    bool isPlayingBGMusic() const;

    // These are silent without effectsOn. Guns that are alike take turns; so do hits, gulls and sails.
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
    struct Track {
        std::string path;
        bool loops = true;
    };

    bool isTooLoud();

    Music lastType = Music::none;    // for the log
    Track wanted;                    // also while the music is off
    std::deque<double> lastStrikes;  // when guns and hits were heard
    size_t turns = 0, voyages = 0;
};

inline NRAudioManager& audio() {
    return NRAudioManager::getInstance();
}
