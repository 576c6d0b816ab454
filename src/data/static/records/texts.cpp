/*
 * Reads one text row into the wordings that the given language can need, and later picks among
 * them, with English as the fallback.
 */
#include "data/static/records/texts.h"

#include "data/row_reader.h"
#include "data/static/language.h"

void Wordings::SelfLoad(RowReader& reader, const WordingColumns& columns, int language) {
    english = reader.nextText(columns.english);
    // A row that was never translated lacks the column. An empty text is meant to be empty.
    const auto translated = [&](std::string_view column) {
        const json::Value* text = reader.nextColumn(column);
        return text && text->IsString() ? std::string(text->GetString()) : english;
    };
    if (language == LANGUAGE_SIMPLIFIED_CHINESE) chinese = translated(columns.simplified);
    if (language == LANGUAGE_TRADITIONAL_CHINESE) chinese = translated(columns.traditional);
    overlay = reader.nextText("lang_text");
}

// Expects the language that SelfLoad was given: a row loaded for English has an empty chinese, and
// asking for Chinese then returns that, not the English.
const std::string& Wordings::in(int language) const {
    if (language == LANGUAGE_SIMPLIFIED_CHINESE || language == LANGUAGE_TRADITIONAL_CHINESE) return chinese;
    return language == LANGUAGE_ENGLISH || overlay.empty() ? english : overlay;
}
