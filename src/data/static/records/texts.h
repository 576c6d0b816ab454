// The four tables of texts, which Localization reads. Their ids are the text keys.
#pragma once
#include "data/static/record.h"

// One text in the languages that the player may need.
struct Wordings {
    std::string english;
    std::string chinese;  // simplified or traditional, and read only for a player of that language
    std::string overlay;  // from the file of any other language

    const std::string& in(int language) const;
};

// The dictionary of the interface.
struct SDLangDict : NRStaticDataBase<SDLangDict> {
    COLUMN(std::string, ID);
    Wordings text;
    COLUMN(int, type);
    COLUMN(std::string, name);
};

// Its longer texts.
struct SDLangDesc : NRStaticDataBase<SDLangDesc> {
    COLUMN(std::string, ID);
    Wordings text;
};

// Names and captions of the cut-scenes.
struct SDDramaTexts : NRStaticDataBase<SDDramaTexts> {
    COLUMN(std::string, ID);
    Wordings text;
    COLUMN(int, type);
    COLUMN(std::string, name);
};

// What is said in them.
struct SDDramaLines : NRStaticDataBase<SDDramaLines> {
    COLUMN(std::string, ID);
    Wordings text;
};
