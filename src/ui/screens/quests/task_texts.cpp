/*
 * Builds the marked-up names and phrase keys that the quest screens share.
 */
#include "ui/screens/quests/task_texts.h"

#include "data/static/records/tasks.h"
#include "ui/framework/widgets.h"

namespace {

using enum ui::RichTag;

// Mark and name each get their own font colour; the html wrap goes around the joined pair.
std::string withMark(const std::string& state, const std::string& name) {
    return wrapTaskText(
        wrapTaskText(stateMark(state), font, task_colour::DONE) + wrapTaskText(name, font, task_colour::NAME),
        html);
}

}  // namespace

std::string wrapTaskText(const std::string& text, ui::RichTag tag, int colour) {
    return ui::wrapRichText(text, tag, colour);
}

std::string stateMark(const std::string& state) {
    return "(" + state + ") ";
}

std::string withNewMark(const std::string& name) {
    return withMark(ui::phrase("IDS_NEW_TASK"), name);
}

std::string withFinishedMark(const std::string& name) {
    return withMark(ui::phrase("TIP_PUP_TASK_FINISH"), name);
}

std::string numbered(const char* keyStem, int number) {
    return keyStem + std::to_string(number);
}

// Stem "KEY_" with companion 3 and task 12 gives "KEY_3_12".
std::string companionKey(const char* keyStem, int companionId, int taskId) {
    return numbered(keyStem, companionId) + numbered("_", taskId);
}

// Takes the row count as the last id, which holds while ids run from 1 without a gap.
int closingGuideTask() {
    return int(SDGuideTasks::GetIntTable().size());
}
