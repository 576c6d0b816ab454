#include "data/static/records/texts.h"

#include "data/row_reader.h"
#include "data/static/language.h"

void Wordings::SelfLoad(RowReader& reader, const WordingColumns& columns, int language) {
    english = reader.nextText(columns.english);
    if (language == LANGUAGE_SIMPLIFIED_CHINESE) chinese = reader.nextText(columns.simplified);
    if (language == LANGUAGE_TRADITIONAL_CHINESE) chinese = reader.nextText(columns.traditional);
    overlay = reader.nextText("lang_text");
}

const std::string& Wordings::in(int language) const {
    if (language == LANGUAGE_SIMPLIFIED_CHINESE || language == LANGUAGE_TRADITIONAL_CHINESE) return chinese;
    return language == LANGUAGE_ENGLISH || overlay.empty() ? english : overlay;
}
