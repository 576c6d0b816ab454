// Sounds, animated figures and festival decorations.
#pragma once
#include "data/static/record.h"

// A sound effect.
struct SDAudioEffect : NRStaticDataBase<SDAudioEffect> {
    COLUMN(int, ID);
    COLUMN(std::string, AudioEffectPath);
    COLUMN(float, Volume);
};

// A piece of music.
struct SDAudioBGM : NRStaticDataBase<SDAudioBGM> {
    COLUMN(int, ID);
    COLUMN(std::string, AudioBGMPath);
    COLUMN(float, Volume);
};

// An animated figure and the names of its animations.
struct SDSpineRes : NRStaticDataBase<SDSpineRes> {
    COLUMN(int, ID);
    COLUMN(int, Type);
    COLUMN(int, Related_ID);
    COLUMN(std::string, Name);
    COLUMN(std::string, JsonPath);
    COLUMN(std::string, AtlasPath);
    COLUMN(int, NeedFlip);
    COLUMN(std::string, Attack_1);
    COLUMN(std::string, Attack_2);
    COLUMN(std::string, Stand);
    COLUMN(std::string, Walk);
    COLUMN(std::string, Defence);
    COLUMN(std::string, Hit);
    COLUMN(std::string, Skill1);
    COLUMN(std::string, Death);
    COLUMN(std::string, Skill2);
    COLUMN(std::string, Effect_point);
    COLUMN(int, Event_Type);
    COLUMN(std::string, Portrait_Path);
};

// An effect of the duels. Text ids.
struct SDSpineEffect : NRStaticDataBase<SDSpineEffect> {
    COLUMN(std::string, Id);
    COLUMN(std::string, Name);
    COLUMN(int, SounfEffect);  // an SDAudioEffect id played with the effect
    COLUMN(std::string, AniEffect);
};

// An event in a duel's animation.
struct SDSpineEvent : NRStaticDataBase<SDSpineEvent> {
    COLUMN(int, Id);
    COLUMN(int, Type);
    COLUMN(std::string, Name);
    COLUMN(int, Event1);
    COLUMN(int, Event2);
    COLUMN(int, Event3);
};

// The animated bar girl of a tavern.
struct SDCitySpineRes : NRStaticDataBase<SDCitySpineRes> {
    COLUMN(int, id);
    COLUMN(std::string, character_body);
    COLUMN(int, character_is_flip);
    COLUMN(std::string, InitAnim);
};

// A festival decoration. Row 4 is the city's background, 5 the sea events, 6 the city's button, 7 the login.
struct SDFestivalSwitch : NRStaticDataBase<SDFestivalSwitch> {
    COLUMN(int, Id);
    COLUMN(std::string, NeedcityId);  // "3,5"; empty for every city
    COLUMN(std::string, ResourcePath);
    COLUMN(int, ResourceNumber);
    COLUMN(int, IsOpen);  // 1 switches the row on
};
