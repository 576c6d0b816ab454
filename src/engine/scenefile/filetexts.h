// Where the texts of scene files come from. A widget shows the first of these that is not empty: the game's
// answer for its text key, the table's entry for its name + "_" + tag, the text in the file.
#pragma once
#include <functional>
#include <string>
#include <unordered_map>

class FileTexts {
public:
    struct Entry {
        std::string text, font;
    };

    using LookUp = std::function<std::string(const std::string& key)>;

    // A json array of {"name", "text", "font"}, in place of the table before. False when there is none.
    bool load(const std::string& path);
    void setLookUp(LookUp lookUp);  // the game's own, which knows the language; null takes it away

    Entry entry(const std::string& name) const;  // of the table; empty when it has none
    Entry textFor(const std::string& key, const std::string& name, int tag, const std::string& written) const;

private:
    std::unordered_map<std::string, Entry> table;
    LookUp gameLookUp;
};

FileTexts& fileTexts();
