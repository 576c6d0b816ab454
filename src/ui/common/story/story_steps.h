// The steps of the story for which no panel of the screen fades away (framework/story_fades.h).
#pragma once

class Node;

namespace ui {

bool playMainTaskStep();               // false when none is due
void playTriggerDialog(Node& screen);  // if the hero has one pending

}  // namespace ui
