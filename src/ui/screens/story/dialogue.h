// One dialogue on its stage: it builds the scene of a script, and at each tap follows the script's directions
// to the next entry. What the script cannot do by itself it leaves to a director. It ends with its node.
#pragma once
#include <map>

#include "game/story/dialogue/dialogue_lines.h"
#include "game/story/dialogue/dialogue_script.h"
#include "ui/common/story/stage_pieces.h"

class Dialogue : public Node {
public:
    struct Director {
        std::function<bool(const std::string& question, int number)> holds;  // "unless"
        std::function<void(const std::string& how)> closed;                  // the dialogue is gone by then
        std::function<void()> held = [] {};                                  // "hold"
    };

    Dialogue(DialogueScript script, int scene, SpokenLines lines, Director director);

    int entry() const { return entryIndex; }

    bool takesTaps() const { return speakingBox; }

    // Breaks off what is being said, and goes on with this cue at that entry.
    void direct(int entry, std::string_view cue);

private:
    const DialogueScript script;
    const int sceneNumber;
    const SpokenLines lines;
    const Director director;

    std::map<std::string, RefPtr<Node>> cast;  // the actors of this scene, and the three boxes
    int portraitWidth = 0;                     // of the one built last: every slide is this long
    int entryIndex = 0;
    SpeechBox* speakingBox = nullptr;  // null while the stage is being set: taps wait
    bool isProvidedFor = false;        // a direction will show this entry, or offer the options
    bool isOver = false;

    bool init() override;  // false without that scene
    void build(const std::string& word);
    SpeechBox* box(const char* name) const;
    const SpokenLine& line(int entry) const;

    void noviceClickEvent();
    void dialogSentenceStepByStep(int entry);
    void presentSpeaker();
    const DialogueScript::Speaker* speakerOf(int entry, bool toGrey) const;
    void showDialog(SpeechBox& in);
    void showBranch();
    void close(const std::string& how, double seconds);

    void follow(std::string_view cue, int depth = 0);
    void follow(Direction direction, int depth);
    act::Ptr actionOf(const CueWord& word, Node& actor);
    act::Ptr speechAction(const CueWord& word, SpeechBox& in);
};
