// The hero's skills: where they stand in the trees, what holds them back, and what they do at a level. The
// levels are those of hero().cur_level.
#pragma once
#include <array>
#include <span>
#include <string>

struct SKILL_TREE;

namespace skills {

enum class Tree { fight, economic };

// One tab of a tree. Its rows each begin with a root, and go on with the skills that build on it; 0 is none.
struct Branch {
    const char* title;  // a key
    std::array<std::array<int, 4>, 3> rows;

    bool fansOut() const { return rows[1][2] != 0; }  // it needs the wider of the view's two layouts
};

std::span<const Branch> branchesOf(Tree tree);

int levelOf(int skillId);

bool isMastered(const SKILL_TREE& skill);
bool lacksHeroLevel(const SKILL_TREE& skill);
bool lacksBaseSkill(const SKILL_TREE& skill);
const char* whyNoUpgrade(const SKILL_TREE& skill);  // a key; null when the server is to decide

bool hasSpentNothing(int unspentPoints);

std::string describe(const SKILL_TREE& skill, int level);           // for the upgrade view
std::string describeCandidate(const SKILL_TREE& skill, int level);  // for a slot

}  // namespace skills
