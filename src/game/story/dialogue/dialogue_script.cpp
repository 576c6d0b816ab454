/*
 * Reads the stage directions of dialogues from JSON and splits cue texts into directions, beats
 * and words. Loading goes through two files, first the common one and then the one asked for, both
 * into the same script. What the second file does to the first depends on the container, so the
 * order of the two reads matters. Cues are kept as text here, and parseCue takes them apart on
 * request.
 */
#include "game/story/dialogue/dialogue_script.h"

#include <cctype>
#include <cstdlib>

#include "core/util/strings.h"
#include "engine/files/files.h"
#include "engine/files/json.h"

namespace {

using StrUtils::SplitString;

std::vector<int> numbersIn(std::string_view text) {
    std::vector<int> numbers;
    for (const std::string& piece : SplitString(text, ' ')) numbers.push_back(StrUtils::toInt(piece));
    return numbers;
}

// The visitor gets the member's name and the whole object, and looks the value up itself by that
// name. Anything but an object is passed over without a visit.
template <class Visit>
void forEachMember(const json::Value& parent, std::string_view object, Visit visit) {
    const json::Value& members = json::member(parent, object);
    if (!members.IsObject()) return;
    for (const auto& member : members.GetObject()) visit(std::string(member.name.GetString()), members);
}

// {"7 24": cue} gives the cue to both entries.
std::map<int, std::string> cuesByEntry(const json::Value& parent, std::string_view object) {
    std::map<int, std::string> cues;
    forEachMember(parent, object, [&](const std::string& entries, const json::Value& all) {
        // When two keys name the same entry, the one visited later wins.
        for (const int entry : numbersIn(entries)) cues[entry] = json::getText(all, entries);
    });
    return cues;
}

DialogueScript::Actor readActor(const json::Value& source) {
    using enum DialogueScript::Actor::Kind;
    const std::string kind = json::getText(source, "kind");
    // An unknown or absent kind becomes a backdrop.
    const auto known = kind == "left" ? left : kind == "right" ? right : kind == "prop" ? prop : backdrop;
    return {known, json::getText(source, "picture"), json::getInt(source, "setsWidth", 1) != 0};
}

void readScene(DialogueScript& script, const json::Value& source) {
    DialogueScript::Scene scene = {0, json::getText(source, "stage"), json::getText(source, "opening"), {},
        json::getText(source, "chosen")};
    forEachMember(source, "options", [&](const std::string& key, const json::Value& all) {
        scene.options.push_back({key, json::getInt(all, key)});
    });
    // One source can serve several dialogues: {"3": 12, "4": 20} stores two scenes that differ in
    // firstEntry alone. The options must be complete before this, because each dialogue gets a
    // copy of the scene as it stands.
    forEachMember(source, "first", [&](const std::string& number, const json::Value& all) {
        scene.firstEntry = json::getInt(all, number);
        script.scenes[StrUtils::toInt(number)] = scene;
    });
}

void readInto(DialogueScript& script, const std::string& name) {
    const json::Document root = json::parse(files().readText("story/" + name + ".json"));
    forEachMember(root, "actors", [&](const std::string& actor, const json::Value& all) {
        // Assignment lets the file read later replace an actor of the same name; routines and
        // scenes behave likewise.
        script.actors[actor] = readActor(json::member(all, actor));
    });
    forEachMember(root, "routines", [&](const std::string& routine, const json::Value& all) {
        script.routines[routine] = json::getText(all, routine);
    });
    // Speakers are appended, so those of the common file stand first, and the first that fits
    // counts.
    for (const json::Value& speaker : json::getArray(root, "speakers"))
        script.speakers.push_back({json::getText(speaker, "who"), numbersIn(json::getText(speaker, "like")),
            json::getText(speaker, "cue"), cuesByEntry(speaker, "at")});
    for (const json::Value& scene : json::getArray(root, "scenes")) readScene(script, scene);
    // Unlike an assignment, merge keeps a cue that is already there: the common file's cue for an
    // entry stays.
    script.cues.merge(cuesByEntry(root, "cues"));
    // Both flags are set anew by each file, so the values after the last read are the ones that
    // hold.
    script.narratesAnew = json::getInt(root, "narratesAnew") != 0;
    script.endsWithItsLines = json::getInt(root, "endsWithItsLines") != 0;
}

std::vector<CueWord> parseBeat(std::string_view text) {
    std::vector<CueWord> words;
    // A number belongs to the word before it: "hero wait 0.5" gives hero without a number and wait
    // with 0.5. With no word before it, it becomes a word itself, as does "-3", which does not
    // begin with a digit.
    for (const std::string& piece : SplitString(text, ' ', '&')) {
        if (std::isdigit(static_cast<unsigned char>(piece[0])) && !words.empty())
            words.back().number = std::strtod(piece.c_str(), nullptr);
        else
            words.push_back({piece});
    }
    return words;
}

}  // namespace

std::vector<Direction> parseCue(std::string_view cue) {
    std::vector<Direction> directions;
    // Semicolons part directions and commas part beats. "hero wait 0.5, left & white" is one
    // direction of two beats, each with two words.
    for (const std::string& text : SplitString(cue, ';')) {
        Direction direction;
        for (const std::string& beat : SplitString(text, ','))
            if (auto words = parseBeat(beat); !words.empty()) direction.push_back(std::move(words));
        if (!direction.empty()) directions.push_back(std::move(direction));
    }
    return directions;
}

DialogueScript DialogueScript::load(const std::string& name) {
    DialogueScript script;
    readInto(script, "common");
    readInto(script, name);
    return script;
}
