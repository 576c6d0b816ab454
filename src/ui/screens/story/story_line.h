// The layer of the scripted dialogues: those of the main story, those that the server triggers, and Red
// Beard's. It chooses script and lines, and when a dialogue has closed it tells the tasks and the screen
// below. A scene has one, which ends with it.
#pragma once
#include "game/story/dialogue/dialogue_lines.h"
#include "ui/framework/screen.h"
#include "ui/framework/story_fades.h"

class Dialogue;

class UIStoryLine : public UIBasicLayer {
public:
    static UIStoryLine& GetInstance();          // over the running scene
    static RefPtr<UIStoryLine> createNovice();  // one for a battle to add, which its help picture starts

    // False when there is no such dialogue. A companion's is dropped while another is open.
    bool onMainTaskMessage(int step) { return step > 0 && stepDialog(step); }

    bool onTriggerDialogMessage(int id) { return id > 0 && stepTriggerDialog(id); }

    bool onPartnerDialogMessage(int id) { return dialogue() || (id > 0 && stepPartnerDialog(id)); }

    bool stepDialog(int step);
    bool stepTriggerDialog(int id);
    bool stepPartnerDialog(int id);
    void stopAllAction();

    Dialogue* dialogue() const;  // null while none is open

private:
    JobIndex job = JOB_MAIN_TASK;
    bool startsBattle = false;

    bool open(JobIndex forJob, const std::string& script, int number, SpokenLines lines);
    bool holds(const std::string& question, int number);
    void closed(const std::string& how);
};
