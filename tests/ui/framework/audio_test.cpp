/*
 * Checks what reaches the mixer when a place, an id or a sound is asked for, and when it must stay
 * silent. Calls go in through audio(), results are read from mixer(), and places also depend on
 * the hero and the table rows. The audio object remembers its last track and its switches, so the
 * order of calls inside a test matters.
 */
#include "ui/framework/audio.h"

#include "app/registry.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/static/records/presentation.h"
#include "engine/audio/mixer.h"
#include "engine/files/settings.h"
#include "support/game_test.h"
#include "support/test_tables.h"

namespace {

using GameAudio = GameTest;

TEST_F(GameAudio, APlaceSoundsOfTheNationThatHoldsItsCity) {
    // The type chooses the folder, the nation the file. City 2 has holder 0 and falls back to its
    // own nation, 8, hence 08_Sudan. Cities 3 and 9 are both held by 1 but sound different, so the
    // holder alone does not decide. For holder 8, force type 1 gives 08_Sudan and type 2 gives
    // 07_Europe.
    const struct {
        int city, heldBy, forceType;
        Music type;
        const char* track;
    } cases[] = {
        {2, 0, 0, Music::port, "audio/nation_bgMusic/08_Sudan.mp3"},
        {3, 1, 0, Music::port, "audio/nation_bgMusic/01_Lisbon.mp3"},
        {9, 1, 0, Music::port, "audio/nation_bgMusic/07_Europe.mp3"},
        {9, 5, 0, Music::port, "audio/nation_bgMusic/05_Genova.mp3"},
        {9, 8, 1, Music::port, "audio/nation_bgMusic/08_Sudan.mp3"},
        {1, 14, 1, Music::port, "audio/nation_bgMusic/07_Europe.mp3"},
        {9, 8, 1, Music::palace, "audio/palace_bgMusic/08_Sudan.mp3"},
        {9, 8, 2, Music::bar, "audio/bar_bgMusic/07_Europe.mp3"},
    };

    tables().m_cities.put(2, {.nation = 8});
    for (const auto& place : cases) {
        tables().m_forces.put(place.heldBy, {.type = place.forceType});
        hero().lastCityId = place.city;
        hero().curCityAreaId = place.heldBy;
        // Every row starts from the sailing track, so its own track is a real change of music.
        audio().vplayMusicByType(Music::sailing);
        audio().vplayMusicByType(place.type);
        EXPECT_EQ(mixer().track(), place.track);
    }
}

TEST_F(GameAudio, ATrackIsKnownByItsWholePathAndStartsAgainWhenItWasStopped) {
    putRow(7, SDAudioBGM{.AudioBGMPath = "story/theme.mp3"});
    // Has the same file name as row 7 but another folder; comparing names alone would take row 7
    // for already playing.
    audio().vplayBGMusic("elsewhere/theme.mp3");
    audio().PlayBGMWithID(7);
    audio().PlayBGMWithID(999);
    audio().vplayMusicByType(Music(9));
    EXPECT_EQ(mixer().track(), "audio/story/theme.mp3");

    // Stops the mixer directly, without telling audio(). Asking for the same track must then start
    // it again.
    mixer().stop();
    audio().PlayBGMWithID(7);
    EXPECT_TRUE(audio().isPlayingBGMusic());

    audio().vpreLoadBGMusic("next.mp3");
    audio().PlayBGMWithID(7);
    EXPECT_EQ(mixer().track(), "audio/story/theme.mp3");
}

TEST_F(GameAudio, WhatAPlaceAskedForWhileTheMusicWasOffBeginsWithTheSwitch) {
    audio().vplayMusicByType(Music::sailing);
    audio().switchMusic(false);
    audio().vplayMusicByType(Music::battle);
    EXPECT_FALSE(audio().isPlayingBGMusic());
    restart();
    // The switch stays off across the restart, but the request is remembered: the track that
    // begins later is this one, not the battle's.
    audio().vplayMusicByType(Music::start);
    EXPECT_FALSE(audio().isPlayingBGMusic());
    audio().switchMusic(true);
    EXPECT_TRUE(audio().isPlayingBGMusic());
    EXPECT_EQ(mixer().track(), "audio/nation_bgMusic/start.mp3");
}

TEST_F(GameAudio, OfManyGunsAndHitsThreeAreHeardInHalfASecond) {
    const int before = mixer().effect("bell.wav");
    // Ten requests with no time between them; guns and hits share one allowance of three.
    for (int gun = 0; gun < 5; ++gun)
        for (const Sound sound : {Sound::cannon1, Sound::hit5}) audio().vplayButtonEffect(sound);
    audio().vplayButtonEffect(Sound::click);
    seconds(0.6);
    audio().vplayButtonEffect(Sound::cannon2);
    // Effect numbers run on by one, so the difference counts effects: three guns or hits, the
    // click, the later cannon, and this bell itself.
    EXPECT_EQ(mixer().effect("bell.wav"), before + 3 + 1 + 1 + 1);
}

TEST_F(GameAudio, GullsTakeTurns) {
    std::set<std::string> heard;
    for (int cry = 0; cry < 2; ++cry) {
        audio().vplayButtonEffect(Sound::gull2);
        heard.insert(mixer().lastEffect());
    }
    EXPECT_EQ(heard.size(), 2u);
}

TEST_F(GameAudio, EffectsFollowTheStoredSwitchAndUnknownOnesAreSilent) {
    // Written straight to the settings under the key's exact spelling, to show that the stored
    // value is what counts.
    settings().setBool("Sound_efffect", false);
    audio().vplayButtonEffect(Sound::click);
    EXPECT_EQ(mixer().lastEffect(), "");

    audio().effectsOn = true;
    for (const Sound sound : {Sound::coins, Sound::none, Sound(41)}) audio().vplayButtonEffect(sound);
    audio().PlayAudioEffectWithID(999);
    EXPECT_EQ(mixer().lastEffect(), "audio/bgEffect/16_gold.wav");

    // Setting effectsOn did not change the stored switch, so after this call effects are off
    // again. The storm still sounds, because vplayEffectByType does not heed the switch.
    NRSingle::InitUserSettings();
    EXPECT_EQ(audio().iplayEffect("bell.wav"), NRAudioManager::NO_EFFECT);
    audio().vplayEffectByType(Sound::storm);
    EXPECT_EQ(mixer().lastEffect(), "audio/bgEffect/02_storm.wav");
}

}  // namespace
