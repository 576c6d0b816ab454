// The two trees of skills, one branch at a time. Here the player spends points, and buys them all back.
#pragma once
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/character/skills/rules.h"

namespace wire {
// Forward declarations are enough because this header only takes the replies by reference; code
// that reads their fields needs the full types.
struct AddSkillPointResult;
struct GetSkillsDetailsResult;
struct ResetSkillPointsResult;
}  // namespace wire

class UICenterCharactorSkill;

class SkillTree : public ScreenPart {
public:
    explicit SkillTree(UICenterCharactorSkill& page);

    void showPoints(int shown);
    void openSkillTreeView();  // the chosen branch

private:
    static const ButtonTable<SkillTree> buttons;
    static const ReplyTable<SkillTree> replies;

    // Held by reference, so the page must outlive this part, and one SkillTree can't be assigned
    // to another.
    UICenterCharactorSkill& page;
    // The fight tree and branch 0 are chosen from the start, so both fields hold a choice before
    // the player has pressed a button. Together they tell which branch is chosen, so a change of
    // tree has to leave m_branch fitting too.
    skills::Tree m_tree = skills::Tree::fight;
    int m_branch = 0;
    int m_freeResetTimes = 0;

    Widget* view() const;

    void enter();
    void pushResultInMap(const wire::GetSkillsDetailsResult& reply);
    void leave();

    void changeMainButtonState(skills::Tree tree);
    void changeMinorButtonState(int branch);
    void chooseFightTree();
    void chooseEconomicTree();
    void chooseBranch(int branch);
    void showPosition(Widget* position, Widget* link, int skillId) const;

    void openUpgradeView(Widget& icon);
    void addPoint(Widget& button);
    void pointAdded(const wire::AddSkillPointResult& reply);

    void askToReset();
    void reset();
    void wasReset(const wire::ResetSkillPointsResult& reply);
};
