// The last lesson: the character centre with its real pages, from the statistics through the skill tree and
// out into the real city.
#pragma once
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/screens/tutorial/guided_screen.h"
#include "ui/screens/tutorial/skills/aside_dialog.h"

class UICenterCharactor;
class UICenterCharactorSkill;

class UIGuideCenterCharactorSkill : public GuidedScreen {
public:
    static RefPtr<UIGuideCenterCharactorSkill> createCenter() { return make<UIGuideCenterCharactorSkill>(); }

    bool init() override;
    void onEnter() override;
    void onExit() override;

    void openAsideLayer(std::vector<std::string> lines);  // its end runs the next step

private:
    using Centre = UIGuideCenterCharactorSkill;

    static const Lesson<Centre> lesson;
    static const ButtonTable<Centre> buttons;
    static const ReplyTable<Centre> replies;
    static const EventTable<Centre> events;

    WeakPtr<UIBasicLayer> m_panel;  // of the chosen tab
    SceneDialogFile sceneDialog;
    AsideDialog aside{*this};
    bool m_backPressed = false;

    UICenterCharactor* charactorPanel() const;
    UICenterCharactorSkill* skillPage() const;

    void scrollToView(bool toBag);
    void distributeEvent(Widget& touched);

    void begin();
    void initGuideInfo();
    void prepareSkillPage();
    void clickSkillEconomic();
    void openSkillTreeView();

    void slotsTold();
    void slotsRefused();
    void treeTold();
    void treeRefused();

    void reportEnd();
    void endReported();
    void endRefused(int code);
};
