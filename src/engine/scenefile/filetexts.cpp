/*
 * Holds one table of texts and fonts, filled by load, and picks what a widget shows. textFor takes
 * the row for name and tag, lets the game's answer replace its text, and falls back to the written
 * one; the font is the row's in each case.
 */
#include "engine/scenefile/filetexts.h"

#include "engine/files/files.h"
#include "engine/files/json.h"

bool FileTexts::load(const std::string& path) {
    const json::Document rows = json::parse(files().readText(path));
    // Tested before the table is cleared, so a failed load leaves the old rows.
    if (!rows.IsArray()) return false;
    table.clear();
    // Of two rows with one name, the first stays.
    for (const json::Value& row : json::elements(rows))
        table.emplace(
            json::getText(row, "name"), Entry{json::getText(row, "text"), json::getText(row, "font")});
    return true;
}

void FileTexts::setLookUp(LookUp lookUp) {
    gameLookUp = std::move(lookUp);
}

FileTexts::Entry FileTexts::entry(const std::string& name) const {
    const auto row = table.find(name);
    return row == table.end() ? Entry{} : row->second;
}

FileTexts::Entry FileTexts::textFor(
    const std::string& key, const std::string& name, int tag, const std::string& written) const {
    // The name "title" with tag 5 looks for "title_5".
    const auto row = table.empty() ? table.end() : table.find(name + "_" + std::to_string(tag));
    Entry entry = row == table.end() ? Entry{} : row->second;
    if (std::string answer = gameLookUp && !key.empty() ? gameLookUp(key) : ""; !answer.empty())
        entry.text = std::move(answer);
    // In every language: the scene files here have many captions that no table translates yet.
    if (entry.text.empty()) entry.text = written;
    return entry;
}

FileTexts& fileTexts() {
    static FileTexts texts;
    return texts;
}
