// The windows over the list of skills that scrolls can train.
#pragma once
#include <functional>
#include <string>

// How many scrolls to spend on the skill, and where they would take it. `trained` gets the practice gained.
void openTraining(int skillId, std::function<void(int addedExp)> trained);

void openTrainingHelp(const std::string& text, const std::string& title = "");  // text keys
