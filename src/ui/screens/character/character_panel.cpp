#include "ui/screens/character/character_panel.h"

#include "data/data_utils.h"
#include "engine/ui/scroll.h"
#include "ui/framework/model_layers.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/character/page_tools.h"
#include "ui/screens/character/proficiency/page.h"
#include "ui/screens/character/role/role.h"
#include "ui/screens/character/skills/page.h"
#include "ui/screens/character/windows.h"

namespace {

using Page = UICenterCharactor::Page;

constexpr const char* VIEW = "player/navrelUI_player_charactor.csb";

// By Page.
constexpr const char* PAGE_BUTTONS[] = {"button_stastics", "button_equipment", "button_main_skill",
    "button_main_ship_proficiency", "button_main_equip_proficiency", "button_main_equip_proficiency_0",
    "button_title"};

constexpr const char* buttonOf(Page page) {
    return PAGE_BUTTONS[int(page)];
}

// The settings behind the two marks. The city reads the second too.
constexpr const char *NEW_SKILL_POINT = "skill_new_point", *TRAINING_SEEN = buttonOf(Page::training);
constexpr int SEEN = 1, UNSEEN = 2;

}  // namespace

const ButtonTable<UICenterCharactor> UICenterCharactor::buttons = [] {
    const auto row = [](Page page) -> ButtonRow<UICenterCharactor> {
        return {buttonOf(page), [page](UICenterCharactor& panel) { panel.scrollToView(page); }};
    };
    return ButtonTable<UICenterCharactor>{
        row(Page::statistics),
        row(Page::equipment),
        {buttonOf(Page::skills), &UICenterCharactor::chooseSkills},
        row(Page::shipProficiency),
        {buttonOf(Page::training), &UICenterCharactor::chooseTraining},
        row(Page::equipProficiency),
        row(Page::titles),
    };
}();

RefPtr<UICenterCharactor> UICenterCharactor::createCharactor() {
    return make<UICenterCharactor>();
}

void UICenterCharactor::closeWindowPages() {
    models().closeLayer(LAYER_TYPE::captain);
    models().removeLayer();
    for (const _E_WINDOWS page :
        {_UI_CENTER_CHARACTOR_EQUIP, _UI_CENTER_CHARACTOR_INFO, _UI_CENTER_UNION_TITLE})
        UIManager::CloseCmd(page);
}

void UICenterCharactor::onEnter() {
    UIBasicLayer::onEnter();
    use(buttons);
    openCenterCharactor();
}

void UICenterCharactor::openCenterCharactor() {
    Widget* view = openView(VIEW);
    hintAtMore(view);
    ui::show(ui::find(view, buttonOf(Page::training)), "image_notify",
        DataUtils::GetIntForKey(TRAINING_SEEN, UNSEEN, Scope::player) == UNSEEN);
    openPage(Page::statistics);
}

void UICenterCharactor::scrollToView(Page page) {
    if (m_page) m_page->remove();
    m_page = nullptr;
    closeWindowPages();
    openPage(page);
}

void UICenterCharactor::openPage(Page page) {
    TAB_CAPTIONS.choose(ui::find(getViewRoot(VIEW), SIDE_LIST), buttonOf(page));
    switch (page) {
        case Page::statistics:
            ui::show(ui::find(getViewRoot(VIEW), buttonOf(Page::skills)), "image_notify",
                DataUtils::GetBoolForKey(NEW_SKILL_POINT, false, Scope::player));
            showPage(make<UICenterCharactorRole>([this] { JopToTitle(); }));
            break;
        case Page::equipment: UIManager::PushUI(_UI_CENTER_CHARACTOR_EQUIP); break;
        case Page::skills: showPage(make<UICenterCharactorSkill>()); break;
        case Page::shipProficiency: showPage(make<ProficiencyPage>(ProficiencyKind::ship)); break;
        case Page::equipProficiency: showPage(make<ProficiencyPage>(ProficiencyKind::equipment)); break;
        case Page::training: UIManager::PushUI(_UI_CENTER_CHARACTOR_INFO); break;
        case Page::titles: UIManager::PushUI(_UI_CENTER_UNION_TITLE); break;
    }
}

void UICenterCharactor::showPage(const RefPtr<UIBasicLayer>& page) {
    m_page = page;
    add(page, 1);
}

void UICenterCharactor::chooseSkills(Widget& button) {
    scrollToView(Page::skills);
    DataUtils::SetBoolForKey(NEW_SKILL_POINT, false, Scope::player);
    ui::hide(&button, "image_notify");
}

// Its mark stays until the tab is next opened.
void UICenterCharactor::chooseTraining() {
    DataUtils::SetIntForKey(TRAINING_SEEN, SEEN, Scope::player);
    scrollToView(Page::training);
}

void UICenterCharactor::JopToTitle() {
    if (auto* list = ui::find<List>(getViewRoot(VIEW), SIDE_LIST)) list->jumpTo(Edge::bottom);
    scrollToView(Page::titles);
}
