/*
 * Plays one scripted conversation by turning cue text into actions on the nodes of its cast. init
 * builds the actors and the three speech boxes, then follows the scene's opening; after that a tap
 * leads to the next entry, whose cue is parsed and run. speakingBox and isProvidedFor carry the
 * state between these steps: the first is null from the dismissal of one line until showDialog
 * puts up the next, the second tells the step that a direction has already seen to the entry, so
 * that no default box is opened. Every ending goes through close, which reports to the director.
 */
#include "ui/screens/story/dialogue.h"

#include <algorithm>

#include "core/util/strings.h"
#include "data/legacy/shop_data.h"
#include "engine/core/log.h"
#include "engine/scene/scene.h"
#include "ui/framework/audio.h"
#include "ui/framework/widgets.h"
#include "ui/screens/story/stage_words.h"

namespace {

constexpr const char *LEFT_BOX = "leftBox", *RIGHT_BOX = "rightBox", *ASIDE = "aside";
constexpr int DEEPEST_ROUTINE = 4;

double letterSeconds() {
    const bool isChinese = tables().m_languageKind != 0;
    return isChinese ? 0.1 : 1.0 / 30;
}

// The opacity has to go to 0 too: "narrate" takes a box at 255 as already on show and would skip
// its fade.
void putAway(SpeechBox& box) {
    box.setVisible(false);
    box.setOpacity(0);
}

}  // namespace

Dialogue::Dialogue(DialogueScript script, int scene, SpokenLines lines, Director director)
    : script(std::move(script)), sceneNumber(scene), lines(std::move(lines)), director(std::move(director)) {}

bool Dialogue::init() {
    if (!script.scenes.contains(sceneNumber)) return false;
    const DialogueScript::Scene& scene = script.scenes.at(sceneNumber);
    setName("story_dialogue");
    add(make<ColourLayer>(Colour{0, 0, 0, 150}));
    add(makeTapCatcher([this] { noviceClickEvent(); }));
    for (const std::string& word : StrUtils::SplitString(scene.stage, ' ')) build(word);

    for (const auto& [name, kind] : {std::pair(LEFT_BOX, SpeechBox::dialogueLeft),
             std::pair(RIGHT_BOX, SpeechBox::dialogueRight), std::pair(ASIDE, SpeechBox::dialogueAside)}) {
        // The boxes join the cast under their own names, so a cue can begin with leftBox just as
        // with an actor, and box() can count on finding all three.
        const auto speech = make<SpeechBox>(kind, letterSeconds());
        putAway(*speech);
        add(cast[name] = speech);
    }
    // Set before the opening is followed, because a goto in it may change the index and "speak"
    // shows whatever entry the index holds when it runs.
    entryIndex = scene.firstEntry;
    follow(scene.opening);
    if (!isProvidedFor) follow("leftBox open");
    return true;
}

// "dock!" is on show from the start; "major=PICTURE" has a picture of this scene's own.
void Dialogue::build(const std::string& word) {
    const bool isOnShow = word.ends_with('!');
    // The bool counts as 1, so "dock!" loses its mark. Without a '=' the find below gives npos and
    // name is the whole text, which selects the actor's own picture; in "major=a.png" the picture
    // starts at index 6.
    const std::string text = word.substr(0, word.size() - isOnShow);
    const std::string name = text.substr(0, text.find('='));
    const auto known = script.actors.find(name);
    if (known == script.actors.end()) return logOnce("A story's stage has no %s", name.c_str());

    const DialogueScript::Actor& actor = known->second;
    const RefPtr<Node> node =
        makeActor(actor.kind, name == text ? actor.picture : text.substr(name.size() + 1));
    node->setName(name);
    if (isOnShow) node->setOpacity(255);
    if (const auto* portrait = as<Portrait>(node); portrait && actor.setsWidth)
        portraitWidth = portrait->width();
    add(cast[name] = node);
}

SpeechBox* Dialogue::box(const char* name) const {
    return as<SpeechBox>(cast.at(name));
}

// Any index may be asked for. After a goto to entry 0, presentSpeaker asks for entry -1 and gets
// the empty line, which is static so that the reference stays valid.
const SpokenLine& Dialogue::line(int entry) const {
    static const SpokenLine none;
    return entry >= 0 && entry < int(lines.size()) ? lines[size_t(entry)] : none;
}

void Dialogue::noviceClickEvent() {
    if (!speakingBox) return;
    audio().vplayButtonEffect();
    // The box decides what a tap means. The dialogue moves on only when tap returns true, so one
    // entry can take several taps.
    if (speakingBox->tap()) dialogSentenceStepByStep(entryIndex + 1);
}

void Dialogue::dialogSentenceStepByStep(int entry) {
    // Needs a speaking box, as the pointer is dereferenced at once. Leaving null behind makes
    // further taps idle until showDialog runs again, so a quick double tap cannot skip an entry.
    SpeechBox& lastBox = *std::exchange(speakingBox, nullptr);
    const bool hasCast = !script.speakers.empty();
    entryIndex = entry;
    isProvidedFor = false;
    lastBox.clear();
    // The next speaker's cue opens a box afresh, so the old one goes. The aside stays up unless
    // the script narrates anew, which lets narration run on without a second fade. Without
    // speakers the same box simply speaks again.
    if (hasCast && (&lastBox != box(ASIDE) || script.narratesAnew)) putAway(lastBox);

    if (const auto cue = script.cues.find(entry); cue != script.cues.end()) follow(cue->second);
    if (isOver) return;
    // A goto in the cue moves entryIndex but not entry: the lines are checked against where the
    // dialogue now stands, the cues against where it arrived. With the last cue at 12, arriving at
    // 13 closes it.
    if (script.endsWithItsLines && entryIndex >= std::ssize(lines)) return close("", 0);
    if (script.cues.empty() || entry > script.cues.rbegin()->first) return close("", 0);  // it has no end
    if (hasCast) presentSpeaker();
    if (!isProvidedFor) hasCast ? follow("leftBox open") : showDialog(lastBox);
}

void Dialogue::direct(int entry, std::string_view cue) {
    if (SpeechBox* lastBox = std::exchange(speakingBox, nullptr)) {
        lastBox->clear();
        putAway(*lastBox);
    }
    // Unlike a step, this has no default box to fall back on, so the cue itself has to make one
    // speak.
    entryIndex = entry;
    follow(cue);
}

void Dialogue::presentSpeaker() {
    const auto light = [this](const DialogueScript::Speaker* speaker, bool lit) {
        if (auto* portrait = speaker ? as<Portrait>(cast.at(speaker->who)) : nullptr) portrait->setLit(lit);
    };
    const DialogueScript::Speaker* speaker = speakerOf(entryIndex, false);
    // Grey first, then light: when the same portrait speaks twice running, it must end up lit.
    light(speakerOf(entryIndex - 1, true), false);
    light(speaker, true);
    if (box(ASIDE)->visible() && (!speaker || speaker->who != ASIDE)) follow("aside out 0.1");
    if (!speaker) return logOnce("A story's entry %d has no speaker on the stage", entryIndex);
    // The entry's own cue has seen to the text already; only the lights were still due.
    if (isProvidedFor) return;
    const auto special = speaker->cueAt.find(entryIndex);
    follow(special != speaker->cueAt.end() ? special->second : speaker->cue);
}

const DialogueScript::Speaker* Dialogue::speakerOf(int entry, bool toGrey) const {
    const std::string& name = line(entry).speaker;
    const auto hasThatName = [&](int reference) { return line(reference).speaker == name; };
    for (const DialogueScript::Speaker& speaker : script.speakers)
        if (!name.empty() && (toGrey || !speaker.cue.empty()) && cast.contains(speaker.who) &&
            std::ranges::any_of(speaker.like, hasThatName))
            return &speaker;
    return nullptr;
}

void Dialogue::showDialog(SpeechBox& in) {
    speakingBox = &in;
    in.say(line(entryIndex).speaker, line(entryIndex).text);
}

void Dialogue::showBranch() {
    const DialogueScript::Scene& scene = script.scenes.at(sceneNumber);
    std::vector<std::string> titles;
    for (const DialogueScript::Option& option : scene.options) titles.push_back(ui::phrase(option.key));
    if (titles.empty()) return;
    isProvidedFor = true;
    // Titles keep the order of the options, so the chosen index fits both lists. The scene may be
    // held by reference because it lives in the script member.
    add(make<OptionPanel>(titles, [this, &scene](int chosen) {
        audio().vplayButtonEffect();
        entryIndex = scene.options[size_t(chosen)].entry;
        follow(scene.chosen);
    }));
}

void Dialogue::close(const std::string& how, double seconds) {
    // Set first, so that the directions left in the same cue are dropped even while the curtain is
    // still falling.
    isOver = true;
    const auto leave = [this, how] {
        remove();
        director.closed(how);
    };
    if (seconds <= 0) return leave();
    const auto curtain = make<ColourLayer>(Colour{0, 0, 0, 0});
    add(curtain);
    curtain->run(act::sequence(act::fadeIn(seconds), act::call(leave)));
}

void Dialogue::follow(std::string_view cue, int depth) {
    // The cue itself is depth 0 and routines run at 1 to 4. A call at 5 is dropped, which stops a
    // routine that calls itself.
    if (depth > DEEPEST_ROUTINE) return;
    for (Direction& direction : parseCue(cue))
        if (!isOver) follow(std::move(direction), depth);
}

void Dialogue::follow(Direction direction, int depth) {
    std::vector<CueWord>& start = direction.front();
    if (start.size() > 2 && start[0].word == "unless") {
        // A yes drops the whole direction; a no strips the two words and goes on with the rest.
        // Asking can have an effect: UIStoryLine::holds spends coins on "pays".
        if (director.holds(start[1].word, int(start[1].number.value_or(0)))) return;
        start.erase(start.begin(), start.begin() + 2);
    }
    const CueWord first = start.front(), last = start.back();
    if (first.word == "options") return showBranch();
    if (first.word == "hold") {
        isProvidedFor = true;
        return director.held();
    }
    // In a bare "end" the first and last word are the same, so the director is told "end", after
    // half a second.
    if (first.word == "end") return close(last.word, last.number.value_or(0.5));
    if (first.word == "do" && script.routines.contains(last.word))
        return follow(script.routines.at(last.word), depth + 1);
    if (first.word == "goto") {
        entryIndex = int(first.number.value_or(entryIndex));
        return;
    }

    // Without an actor's name the direction runs on the dialogue node itself. "aside out 0.1"
    // picks the aside, drops that word and fades the box out.
    Node* actor = this;
    if (cast.contains(first.word)) {
        actor = cast.at(first.word);
        start.erase(start.begin());
    } else if (script.actors.contains(first.word)) {
        return;  // not in this scene
    }
    // Words within a beat run together, and the beats run one after the other.
    std::vector<act::Ptr> beats;
    for (const std::vector<CueWord>& beat : direction) {
        std::vector<act::Ptr> actions;
        for (const CueWord& word : beat) actions.push_back(actionOf(word, *actor));
        beats.push_back(act::together(actions));
    }
    actor->run(act::sequence(beats));
}

act::Ptr Dialogue::actionOf(const CueWord& word, Node& actor) {
    auto* speech = as<SpeechBox>(&actor);
    act::Ptr action = speech ? speechAction(word, *speech) : nullptr;
    if (!action) action = stageAction(word, actor, portraitWidth);
    if (!action) logOnce("A story's cue has the unknown word %s", word.word.c_str());
    return action;
}

act::Ptr Dialogue::speechAction(const CueWord& word, SpeechBox& in) {
    const act::Ptr speak = act::call([this, &in] { showDialog(in); });
    act::Ptr action;
    if (word.word == "speak") action = speak;
    if (word.word == "open")
        action = act::sequence(
            act::wait(word.number.value_or(0.3)), act::show(), act::fadeIn(0.5), act::wait(0.3), speak);
    if (word.word == "narrate")
        action = in.opacity() == 255 ? speak : act::sequence(act::show(), act::fadeIn(1), speak);
    // Noted when the action is made, not when the box speaks: "open" speaks only after 0.3 + 0.5 +
    // 0.3 = 1.1 seconds, but the caller tests the flag straight away.
    isProvidedFor |= action != nullptr;
    return action;
}
