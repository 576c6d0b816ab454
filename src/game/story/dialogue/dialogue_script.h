// The stage directions of a table of dialogues, as read from assets/story/. README.md there has the words.
#pragma once
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

struct CueWord {
    std::string word;
    std::optional<double> number = {};
};

// "hero wait 0.5, left & white": beats in turn, of words at the same time.
using Direction = std::vector<std::vector<CueWord>>;

std::vector<Direction> parseCue(std::string_view cue);  // no direction is empty, nor is its first beat

struct DialogueScript {
    struct Actor {
        enum class Kind { backdrop, left, right, prop } kind = Kind::backdrop;
        std::string picture;
        bool setsWidth = true;  // of all slides
    };

    struct Speaker {
        std::string who;
        std::vector<int> like;  // entries that this one speaks
        std::string cue;        // none: the rule only tells whom to grey
        std::map<int, std::string> cueAt;
    };

    struct Option {
        std::string key;
        int entry = 0;
    };

    struct Scene {
        int firstEntry = 0;
        std::string stage, opening;
        std::vector<Option> options;
        std::string chosen;  // the cue after any of them
    };

    std::map<std::string, Actor> actors;
    std::map<std::string, std::string> routines;
    std::vector<Speaker> speakers;  // the first that fits counts
    std::map<int, Scene> scenes;    // by the dialogue's number
    std::map<int, std::string> cues;
    bool narratesAnew = false;      // the narrator's strip fades in for each of his entries
    bool endsWithItsLines = false;  // else an entry that the table lacks is shown empty

    static DialogueScript load(const std::string& name);  // without scenes when there is no such file
};
