// Turns text keys into the player's language. A key that no table holds reads as itself, and one shorter
// than two characters as "". The service itself only answers the scene-file loader, for as long as it lives.
// Dictionary, descriptions and the tips table (tables().tip) stand in for each other: a key needs a row in
// one.
#pragma once
#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "core/singleton.h"

// Placeholders that a cut-scene fills by itself, and their values.
using NRDramaUserDict = std::map<std::string, std::string>;

class Localization : public SingletonPtr<Localization> {
public:
    Localization();
    ~Localization() override;

    static void Init();  // makes the scene-file loader ask GetLocalDict

    static std::string GetLocalDict(std::string_view key);  // the dictionary first, then the descriptions
    static std::string GetLocalDesc(std::string_view key);  // the other way round

    static std::string GetLocalDictImpl(std::string_view key);  // the dictionary alone, else the key
    static std::string GetLocalDescImpl(std::string_view key);  // the descriptions alone

    // The dictionary alone.
    static std::optional<std::string> GetLocalizationString(std::string_view key);

    // With the names of the hero, the first mate and the city's bar girl filled in.
    static std::string GetLocalDramaTextLine(std::string_view key, const NRDramaUserDict* dict = nullptr);

    static std::string firstMateName();

    static std::string GetLocalImagePath(std::string_view key);
};
