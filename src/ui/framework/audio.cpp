/*
 * Turns requests for a kind of music or a sound into file paths for the mixer. Music by type goes
 * through pathOf, which reads the hero's city and nation from the shared data, and then through
 * vplayBGMusic, which notes the track even while music is off. That note is what switchMusic
 * starts when the player turns the music on. Guns, hits, gulls and sails pass a table of alike
 * sounds, and guns and hits a limit as well.
 */
#include "ui/framework/audio.h"

#include "core/app_helper.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/static/records/presentation.h"
#include "engine/audio/mixer.h"
#include "engine/core/log.h"
#include "engine/files/settings.h"

namespace {

// By Sound. The files are so spelt.
const std::string EFFECT_FILES[] = {
    "audio/bgEffect/01_button.wav",
    "audio/bgEffect/02_storm.wav",
    "audio/bgEffect/03_aground.wav",
    "audio/bgEffect/04_tussle.wav",
    "audio/bgEffect/05_mew.wav",
    "audio/bgEffect/06_mew.wav",
    "audio/bgEffect/07_fire_cannon.wav",
    "audio/bgEffect/08_fire_cannon.wav",
    "audio/bgEffect/09_fire_cannon.wav",
    "audio/bgEffect/10_fire_cannon.wav",
    "audio/bgEffect/11_connon_hit.wav",
    "audio/bgEffect/12_connon_hit.wav",
    "audio/bgEffect/13_connon_hit.wav",
    "audio/bgEffect/14_connon_hit.wav",
    "audio/bgEffect/16_gold.wav",
    "audio/bgEffect/17_in_combat.wav",
    "audio/bgEffect/18_crash.wav",
    "audio/bgEffect/19_float.wav",
    "audio/bgEffect/20_over_night.wav",
    "audio/bgEffect/21_used_prop.wav",
    "audio/bgEffect/22_emergency.wav",
    "audio/bgEffect/23_palyer_upgrade.wav",
    "audio/bgEffect/24_porp_reinforce.wav",
    "audio/bgEffect/25_loof.wav",
    "audio/bgEffect/26_loof.wav",
    "audio/bgEffect/27_win.mp3",
    "audio/bgEffect/28_fail.mp3",
    "audio/bgEffect/29_cannon_hit.wav",
    "audio/bgEffect/30_cannon_hit.wav",
    "audio/bgEffect/31_cannon_hit.wav",
    "audio/bgEffect/32_open_door.wav",
    "audio/bgEffect/33_close_door.wav",
    "audio/bgEffect/34_come_footstep.wav",
    "audio/bgEffect/35_go_footstep.wav",
    "audio/bgEffect/36_judgement.mp3",
    "audio/bgEffect/37_bloodreturn.wav",
    "audio/bgEffect/38_buff_bugle.wav",
    "audio/bgEffect/39_cannon_lead.wav",
    "audio/bgEffect/40_salvage_fail.wav",
    "audio/bgEffect/41_salvage_special.wav",
    "audio/bgEffect/42_salvage_succ.wav",
};
// A Sound is used as the index, not the number in the file name: there is no 15, so 16_gold stands
// at index 14. The check catches a row too many or too few, but not two rows in the wrong order.
static_assert(std::size(EFFECT_FILES) == int(Sound::salvageSucceeded) + 1);

// What is heard again and again takes turns when the first of a row is asked for.
struct Alike {
    // The first is the one that is looked up, so a row may not be empty. Asking for a later one,
    // such as cannon4, plays just that one.
    std::vector<Sound> sounds;
    bool isStrike = false;  // of guns and hits few are heard at once
};

const Alike ALIKE[] = {
    {{Sound::cannon1, Sound::cannon4}, true},
    {{Sound::cannon2, Sound::cannon3}, true},
    {{Sound::hit5, Sound::hit1, Sound::hit2, Sound::hit3, Sound::hit4, Sound::hit6, Sound::hit7}, true},
    {{Sound::gull2, Sound::gull1}},
    {{Sound::luff2, Sound::luff1}},
};

// Also the track for a nation or city without one of its own.
constexpr const char* EUROPE = "07_Europe.mp3";
constexpr const char* SUDAN = "08_Sudan.mp3";

// By nation, from 1.
constexpr const char* PORT_TRACKS[] = {"01_Lisbon.mp3", "02_Sevilla.mp3", "03_London.mp3",
    "04_Netherlands.mp3", "05_Genova.mp3", "06_Venice.mp3", EUROPE, SUDAN};

// The sea is heard for hours, so each stretch of a voyage has another.
constexpr const char* SEA_TRACKS[] = {"audio/sail_bgMusic/01_seiling.mp3",
    "audio/sail_bgMusic/02_seiling.mp3", "audio/sail_bgMusic/04_seiling.mp3"};

// The area noted with the hero comes first; at 0 the nation is read from the table row of the last
// city.
int cityNation() {
    return hero().curCityAreaId != 0 ? hero().curCityAreaId : tables().m_cities[hero().lastCityId].nation;
}

bool hasOwnHallMusic(int nation) {
    constexpr int FORCE_TYPE = 1;
    return tables().m_forces[nation].type == FORCE_TYPE;
}

// Nation 1 gives index 0 and nation 8 gives SUDAN; 0 or 9 lies outside the table and gives EUROPE.
std::string nationalTrack(int nation) {
    return nation >= 1 && nation <= std::ssize(PORT_TRACKS) ? PORT_TRACKS[nation - 1] : EUROPE;
}

std::string portTrack() {
    const int city = hero().lastCityId, nation = cityNation();
    logLine("AudioSingleMG city id:%d", city);
    // The first three nations are heard in the first three cities only, the next three in all of theirs.
    const bool national = (city >= 1 && city <= 3) || (nation >= 4 && nation <= 6) || hasOwnHallMusic(nation);
    // City 2 of nation 1 gets 01_Lisbon.mp3, but city 20 of the same nation gets EUROPE. Nation 5
    // gets 05_Genova.mp3 in whatever city.
    return national ? nationalTrack(nation) : EUROPE;
}

// Gives the bare file name only. pathOf puts the folder before it, since port, palace and bar each
// have their own.
std::string hallTrack() {
    return hasOwnHallMusic(cityNation()) ? SUDAN : EUROPE;
}

// In a tavern of Europe the port's own tune is played, if it has one.
std::string barTrack() {
    return hasOwnHallMusic(cityNation()) ? SUDAN : portTrack();
}

std::string pathOf(Music type, size_t voyage) {
    switch (type) {
        case Music::port: return "audio/nation_bgMusic/" + portTrack();
        case Music::palace: return "audio/palace_bgMusic/" + hallTrack();
        case Music::bar: return "audio/bar_bgMusic/" + barTrack();
        // Voyages 0, 1 and 2 take the three tracks in turn, and voyage 3 starts again with the
        // first.
        case Music::sailing: return SEA_TRACKS[voyage % std::size(SEA_TRACKS)];
        case Music::battle: return "audio/sail_bgMusic/03_battleing.mp3";
        case Music::afterBattle: return "audio/sail_bgMusic/05_afterbattle_bgm.mp3";
        case Music::start: return "audio/nation_bgMusic/start.mp3";
        case Music::beforeBattle: return "audio/sail_bgMusic/06_preliminaryBattle.mp3";
        default: return "";
    }
}

}  // namespace

// Both switches count as on when the device has no setting yet.
NRAudioManager::NRAudioManager()
    : musicOn(settings().getInt(MUSIC_KEY, 1)), effectsOn(settings().getInt(EFFECTS_KEY, 1)) {
    // No frame shall wait for a file, also once the player switches the effects on.
    mixer().preloadEffects({std::begin(EFFECT_FILES), std::end(EFFECT_FILES)});
}

void NRAudioManager::switchMusic(bool on) {
    settings().setInt(MUSIC_KEY, on);
    settings().flush();
    // Stopping leaves `wanted` as it is, so the track can be taken up again later.
    if (!on) return vstopBGMusic();
    // Must be set before the call below, which otherwise would only note the track and play
    // nothing.
    musicOn = true;
    vplayBGMusic(wanted.path, wanted.loops);
}

void NRAudioManager::switchEffects(bool on) {
    settings().setInt(EFFECTS_KEY, on);
    settings().flush();
    effectsOn = on;
    if (!on) mixer().stopEffects();
}

void NRAudioManager::vplayMusicByType(Music type) {
    logLine("play music : %d, last: %d", int(type), int(lastType));
    // A voyage counts as over when other music follows the sailing music, so sailing, battle,
    // sailing gives the second track after the battle. Asking for sailing twice in a row keeps the
    // track.
    if (lastType == Music::sailing && type != lastType) ++voyages;
    vplayBGMusic(pathOf(type, voyages));
    lastType = type;
}

void NRAudioManager::PlayBGMWithID(int id, bool loop) {
    if (const auto* row = SDAudioBGM::GetElementByIntId(id)) vplayBGMusic("audio/" + row->AudioBGMPath, loop);
}

void NRAudioManager::vplayBGMusic(const std::string& path, bool loop) {
    if (path.empty()) return;
    // Noted before the switch is looked at. switchMusic passes the path out of `wanted` itself;
    // that works because the new Track is built as a copy before it is assigned.
    wanted = {path, loop};
    if (musicOn) mixer().play(path, loop);
}

// Unlike portTrack, this asks for no particular city: each city of nations 1 to 3 gets the
// nation's track here.
void NRAudioManager::vplayShipYardBGMusic() {
    vplayBGMusic("audio/nation_bgMusic/" + nationalTrack(cityNation()));
}

// Not stored in the settings, unlike switchMusic(false). Tracks asked for afterwards are only
// noted until musicOn is true again. As lastType is cleared too, a stop during a voyage doesn't
// count as its end.
void NRAudioManager::vstopBGMusic() {
    mixer().stop();
    musicOn = false;
    lastType = Music::none;
}

bool NRAudioManager::isPlayingBGMusic() const {
    return mixer().playing();
}

void NRAudioManager::vplayButtonEffect(Sound sound) {
    if (!effectsOn) return;
    const auto* alike = std::ranges::find(ALIKE, sound, [](const Alike& row) { return row.sounds.front(); });
    if (alike == std::end(ALIKE)) return vplayEffectByType(sound);
    // Must come before the volume is worked out, because it records this strike. So lastStrikes
    // holds one to three entries below, and the volume is 1, 1/2 or 1/3.
    if (alike->isStrike && isTooLoud()) return;
    // One counter serves all rows. A strike that was dropped above doesn't advance it.
    const Sound next = alike->sounds[++turns % alike->sounds.size()];
    // The second and the third are softer, or three on one moment would clip.
    mixer().effect(EFFECT_FILES[size_t(next)], alike->isStrike ? 1.0 / lastStrikes.size() : 1);
}

// Not a mere question: a false answer also records the strike. Guns and hits share the one list.
bool NRAudioManager::isTooLoud() {
    constexpr size_t AT_ONCE = 3;
    constexpr double SECONDS = 0.5;
    const double now = AppHelper::time();
    while (!lastStrikes.empty() && now - lastStrikes.front() >= SECONDS) lastStrikes.pop_front();
    // After strikes at 0, 0.1 and 0.2 seconds one at 0.3 is refused; at 0.5 the first has left the
    // list and there is room again. Refused strikes aren't recorded, so steady fire can't silence
    // itself.
    if (lastStrikes.size() == AT_ONCE) return true;
    lastStrikes.push_back(now);
    return false;
}

void NRAudioManager::PlayAudioEffectWithID(int id) {
    if (const auto* row = SDAudioEffect::GetElementByIntId(id))
        VplayEffectByPath("audio/" + row->AudioEffectPath);
}

void NRAudioManager::VplayEffectByPath(const std::string& path) {
    iplayEffect(path);
}

int NRAudioManager::iplayEffect(const std::string& path) {
    // The mixer's id is passed on, so the caller can tell an effect that was begun from one that
    // the switch held back.
    return effectsOn ? mixer().effect(path) : NO_EFFECT;
}

void NRAudioManager::vPlayEffect(const std::string& path) {
    mixer().effect(path);
}

void NRAudioManager::vplayEffectByType(Sound sound) {
    // The cast turns a negative value into a huge one, so one comparison guards both ends of the
    // table.
    if (size_t(sound) < std::size(EFFECT_FILES)) vPlayEffect(EFFECT_FILES[size_t(sound)]);
}

void NRAudioManager::vpreLoadBGMusic(const std::string& path) {
    mixer().preload(path);
}

void NRAudioManager::vpreLoadEffect(const std::string& path) {
    mixer().preloadEffects({path});
}

void NRAudioManager::vpurgeEffect(const std::string& path) {
    mixer().unloadEffect(path);
}
