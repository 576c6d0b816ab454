// Explains the three ways to explore, or the rules of salvaging.
#include "data/static/records/guides.h"
#include "data/static/records/skills.h"
#include "ui/framework/lists.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/screens/sailing/exploration/windows.h"

namespace {

// One row of the list. Skills and rules are both brought into this form, so showTopics needs to
// know neither table.
struct Topic {
    std::string name, description, picture;
};

class UISailExploreInfo : public IUIBase {
public:
    explicit UISailExploreInfo(bool isAboutWrecks = false) : isAboutWrecks(isAboutWrecks) {}

private:
    static const ButtonTable<UISailExploreInfo> buttons;
    // Chosen when the window is made: false lists the ways to explore, true the rules of
    // salvaging.
    const bool isAboutWrecks;

    void OnShow() override {
        use(buttons);
        isAboutWrecks ? showWreck() : showExploreInfo();
        // Comes after either branch, when the list has its rows.
        ui::addListViewBar(m_mainWidget, "listview_content");
    }

    void showExploreInfo() {
        constexpr int SKILLS[] = {3, 4, 5};
        std::vector<Topic> topics;
        // A skill that the table lacks is left out and the others close up: without 4, the list
        // has 3 and 5.
        for (const int id : SKILLS)
            if (const SDSkillType* skill = SDSkillType::GetElementByIntId(id))
                topics.push_back({skill->SkillName, skill->SkillDescription, skill->SkillIConpath});
        showTopics("IDS_EXPLORE_TITLE_TIPS", topics);
    }

    void showWreck() {
        std::vector<Topic> topics;
        // Takes the table whole, so a rule added there appears here without a change to the code.
        for (const SDRuleSetting& rule : SDRuleSetting::GetIntTable())
            topics.push_back({rule.rules_title, rule.rules_desc, rule.rules_pic_path});
        showTopics("IDS_SALVAGE_TITLES", topics);
    }

    void showTopics(const char* title, const std::vector<Topic>& topics) {
        ui::setPhrase(m_mainWidget, "label_title", title);
        ui::fillList(m_mainWidget, "listview_content", topics, [](Widget* row, const Topic& topic) {
            ui::setPhrase(row, "label_name", topic.name);
            ui::setPhrase(row, "label_content", topic.description);
            // Has to follow the text, because the height to shrink from depends on it.
            ui::shrinkToHeight(row, "label_content");
            ui::setIcon(row, "image_pic", topic.picture);
        });
    }
};

const ButtonTable<UISailExploreInfo> UISailExploreInfo::buttons = {
    {"button_close", &UISailExploreInfo::CloseMe},
};

const Window<UISailExploreInfo> window(_UI_SAIL_EXPLORE_INFO);

}  // namespace

// Relies on the constructor's default, which stands for exploring.
void explainExploring() {
    UIManager::OpenUI(_UI_SAIL_EXPLORE_INFO, make<UISailExploreInfo>());
}

// Opens the same window id as explainExploring; the flag alone makes the difference.
void explainSalvaging() {
    UIManager::OpenUI(_UI_SAIL_EXPLORE_INFO, make<UISailExploreInfo>(true));
}
