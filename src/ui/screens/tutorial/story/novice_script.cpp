/*
 * Joins the directions of a story step with the sentences they refer to. Step 1 uses the nation's
 * opening; later steps use common directions, whose entries count from the first sentence after
 * that opening.
 */
#include "ui/screens/tutorial/story/novice_script.h"

#include <algorithm>

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"

namespace {

// Those of two nations differ for a man and a woman.
DialogueScript nationsOpening() {
    const int nation = hero().nation;
    // Nation 1 loads "novice/dialogSpeakOrder1_0"; nation 2 loads "..2_1" for a man and "..2_2"
    // otherwise.
    const char* variant = nation != 2 && nation != 5 ? "_0" : hero().gender == MAN ? "_1" : "_2";
    return DialogueScript::load("novice/dialogSpeakOrder" + std::to_string(nation) + variant);
}

}  // namespace

NoviceScript NoviceScript::of(int step) {
    NoviceScript script = {nationsOpening(), replaceJsonString(tables().m_guideDialog)};
    if (step == 1 || script.directions.cues.empty()) return script;

    // The last cue's key is the opening's length: with 12, the first 12 sentences go.
    const int openingLength = script.directions.cues.rbegin()->first;
    script.lines.erase(
        script.lines.begin(), script.lines.begin() + std::min(openingLength, int(script.lines.size())));
    script.directions = DialogueScript::load("novice/steps");
    return script;
}

bool NoviceScript::tells(int step) const {
    const auto scene = directions.scenes.find(step);
    return scene != directions.scenes.end() && scene->second.firstEntry < std::ssize(lines);
}
