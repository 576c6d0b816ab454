/*
 * Builds channel names from the player's language, nation, place and guild. Nothing is stored, so
 * a name must be asked for again after any of these changes.
 */
#include "net/chat/channels.h"

#include "core/platform/utils.h"
#include "data/models/hero.h"
#include "net/protocol.h"

namespace {

// Both from 1.
constexpr const char* NATION_CHANNELS[] = {
    "#Portugal", "#Spain", "#England", "#Netherlands", "#Genoa", "#Venice", "#Sweden"};
constexpr const char* LANGUAGE_SUFFIXES[] = {
    "_zh", "_fr", "_it", "_ge", "_sp", "_du", "_ru", "_kr", "_jp", "_hg", "_pt", "_ab", "_ng", "_pl", "_tk"};

// Numbers count from 1, and one outside the table gives an empty text instead of reading past its
// end.
std::string entry(std::span<const char* const> texts, int number) {
    return number >= 1 && number <= std::ssize(texts) ? texts[number - 1] : "";
}

std::string wordOf(E_CHANNEL_TYPE type) {
    return type == E_CHANNEL_TYPE::city ? "CITY" : type == E_CHANNEL_TYPE::sea ? "SEA" : "GUILD";
}

int currentId(E_CHANNEL_TYPE type) {
    if (type == E_CHANNEL_TYPE::sea) return protocol().getSeaAreaIndex();
    return type == E_CHANNEL_TYPE::city ? hero().lastCityId : hero().guildId;
}

}  // namespace

std::string GetLangChannel() {
    const int language = Utils::getLanguage();
    if (language == LANGUAGE_ENGLISH) return "";
    if (language == LANGUAGE_TRADITIONAL_CHINESE) return CHINESE_CHANNEL;
    // Language 2 gives "#navrel_fr"; a language without a suffix falls back to the plain public
    // channel.
    return PUBLIC_CHANNEL + entry(LANGUAGE_SUFFIXES, language);
}

std::string GetCountryChannel() {
    return entry(NATION_CHANNELS, hero().nation);
}

std::string currentChannel(E_CHANNEL_TYPE type) {
    const int id = currentId(type);
    // Sea area 12 becomes "#SEA_12". An id of 0 or less means that he has no such channel now.
    return id > 0 ? "#" + wordOf(type) + "_" + std::to_string(id) : "";
}

bool isChannelOf(E_CHANNEL_TYPE type, const std::string& name) {
    return name.find(wordOf(type)) != name.npos;
}
