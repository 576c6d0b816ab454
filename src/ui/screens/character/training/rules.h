// The skills that grow with use (SDSkillType), and that scrolls can train: one point of practice a scroll.
#pragma once
#include <string>

struct SDSkillLevel;

// Where so much practice stands in a skill. A skill without levels is at its top, with all numbers 0.
struct SkillProgress {
    SkillProgress(int skillId, int exp);

    static SkillProgress reported(int skillId);  // by the server

    int total;
    int level = 0;
    int within = 0, needed = 0;  // of this level
    bool isTop = true;

    int percent() const;
    std::string text() const;         // 50/1,200
    std::string levelName() const;    // Level 2
    std::string description() const;  // of what the next level brings

private:
    int skillId, rowId = 0;
};

int trainingCap(int skillId);  // the practice beyond which scrolls are of no use
int mostScrolls(int skillId, int exp, int owned);
