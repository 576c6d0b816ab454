// Mark-up and small facts that the book, the tracker and the pop-ups share.
#pragma once
#include <string>

#include "ui/framework/rich_wrap.h"

// The colour is an index into TEXT_COLOR_CODES.
std::string wrapTaskText(const std::string& text, ui::RichTag tag, int colour = 0);

inline std::string wrapNoticeText(const std::string& text, ui::RichTag tag, int colour = 0, int size = 24) {
    return ui::wrapRichText(text, tag, colour, size);
}

namespace task_colour {
inline constexpr int BODY = 1, HEADING = 2, DONE = 3, NAME = 20;
}

std::string stateMark(const std::string& state);  // "(New) ", before a name

// "(New) Red Sails", with the mark in green.
std::string withNewMark(const std::string& name);
std::string withFinishedMark(const std::string& name);

std::string numbered(const char* keyStem, int number);
std::string companionKey(const char* keyStem, int companionId, int taskId);

// The last row of the guide's tasks is no task, but says that there are no more.
int closingGuideTask();
