/*
 * Finds with FriBidi which way each part of a text reads, and from that how the parts stand in a
 * line. readingLevels gives one paragraph after the other to addParagraph, which appends a level
 * for each byte. standingOrder works on parts that each have a single level.
 */
#include "engine/text/reading_order.h"

#include <fribidi/fribidi.h>

#include <algorithm>
#include <numeric>

#include "engine/text/utf8.h"

namespace {

// The rules are for one paragraph at a time.
void addParagraph(std::string_view text, std::vector<int8_t>& levels) {
    std::vector<FriBidiChar> characters;
    std::vector<size_t> sizes;
    for (size_t at = 0; at < text.size();) {
        const size_t begin = at;
        characters.push_back(nextCharacter(text, at));
        sizes.push_back(at - begin);
    }

    const auto count = FriBidiStrIndex(characters.size());
    std::vector<FriBidiCharType> types(count);
    std::vector<FriBidiBracketType> brackets(count);
    std::vector<FriBidiLevel> found(count);
    fribidi_get_bidi_types(characters.data(), count, types.data());
    fribidi_get_bracket_types(characters.data(), count, types.data(), brackets.data());
    FriBidiParType direction = FRIBIDI_PAR_ON;  // that of the first letter
    // 0 means failure; the paragraph then reads from left to right.
    if (!fribidi_get_par_embedding_levels_ex(types.data(), brackets.data(), count, &direction, found.data()))
        std::ranges::fill(found, 0);
    // Repeated for all bytes of a character, so that levels can be looked up by position in the
    // text.
    for (size_t index = 0; index < sizes.size(); ++index)
        levels.insert(levels.end(), sizes[index], found[index]);
}

}  // namespace

std::vector<int8_t> readingLevels(std::string_view text) {
    constexpr uint8_t FIRST_OF_HEBREW = 0xD6;  // no character before reads from right to left
    std::vector<int8_t> levels;
    // In UTF-8 the bytes within a character are below 0xC0, so only a first byte can reach this
    // bound.
    if (std::ranges::all_of(text, [](uint8_t byte) { return byte < FIRST_OF_HEBREW; })) return levels;

    levels.reserve(text.size());
    while (levels.size() < text.size()) {
        const size_t begin = levels.size();
        // The line feed belongs to the paragraph it ends. Without one, find gives npos and end
        // becomes the text's size.
        const size_t end = std::min(text.find('\n', begin), text.size() - 1) + 1;
        addParagraph(text.substr(begin, end - begin), levels);
    }
    return levels;
}

std::vector<int> standingOrder(std::span<const int8_t> levels) {
    std::vector<int> order(levels.size());
    std::iota(order.begin(), order.end(), 0);
    const int deepest = levels.empty() ? 0 : std::ranges::max(levels);
    // From the deepest level up, each stretch at least that deep is reversed. Levels 1 2 2 give 0
    // 2 1 and then 1 2 0, so the inner two keep their own order.
    for (int level = deepest; level > 0; --level) {
        const auto liesWithin = [&](int part) { return levels[part] >= level; };
        for (auto at = order.begin(); at != order.end();) {
            const auto begin = std::find_if(at, order.end(), liesWithin);
            at = std::find_if_not(begin, order.end(), liesWithin);
            std::reverse(begin, at);
        }
    }
    return order;
}
