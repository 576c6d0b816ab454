// The four tables of texts, which Localization reads. Their ids are the text keys.
#pragma once
#include "data/static/record.h"

struct WordingColumns {
    std::string_view english, simplified, traditional;
};

inline constexpr WordingColumns DICTIONARY_COLUMNS = {"text_en_US", "text_zh_CN", "text_zh_HK"};
inline constexpr WordingColumns DESCRIPTION_COLUMNS = {"tip_en_US", "tip_zh_CN", "tips_zh_HK"};  // so spelt

// One text in the languages that the player may need.
struct Wordings {
    std::string english;
    std::string chinese;  // simplified or traditional, and read only for a player of that language
    std::string overlay;  // from the file of any other language

    void SelfLoad(RowReader& reader, const WordingColumns& columns, int language);
    const std::string& in(int language) const;
};

// The dictionary of the interface.
struct SDLangDict : NRStaticDataBase<SDLangDict> {
    static constexpr WordingColumns TEXT_COLUMNS = DICTIONARY_COLUMNS;

    COLUMN(std::string, ID);
    Wordings text;
    COLUMN(int, type);
    COLUMN(std::string, name);
};

// Its longer texts.
struct SDLangDesc : NRStaticDataBase<SDLangDesc> {
    static constexpr WordingColumns TEXT_COLUMNS = DESCRIPTION_COLUMNS;

    COLUMN(std::string, ID);
    Wordings text;
};

// Names and captions of the cut-scenes.
struct SDDramaTexts : NRStaticDataBase<SDDramaTexts> {
    static constexpr WordingColumns TEXT_COLUMNS = DICTIONARY_COLUMNS;

    COLUMN(std::string, ID);
    Wordings text;
    COLUMN(int, type);
    COLUMN(std::string, name);
};

// What is said in them.
struct SDDramaLines : NRStaticDataBase<SDDramaLines> {
    static constexpr WordingColumns TEXT_COLUMNS = DESCRIPTION_COLUMNS;

    COLUMN(std::string, ID);
    Wordings text;
};
