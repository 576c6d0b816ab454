#include "ui/screens/character/centre.h"

#include "data/models/hero.h"
#include "ui/common/base_replies.h"
#include "ui/common/chat/chat_hint.h"
#include "ui/common/voyages/back_to_sea.h"
#include "ui/framework/levels.h"
#include "ui/scenes/scene.h"
#include "ui/screens/character/bag/bag.h"
#include "ui/screens/character/character_panel.h"
#include "ui/screens/character/page_tools.h"
#include "ui/screens/loading/places.h"

namespace {

constexpr const char* VIEW = "player/navrelUI_player.csb";

const Place place(SCENE_TAG::characterCentre, &UICenter::createCenter);

}  // namespace

const ButtonTable<UICenter> UICenter::buttons = {
    {"button_back", &UICenter::leave},
    {"button_role", [](UICenter& centre) { centre.scrollToView(Tab::character); }},
    {"button_items", [](UICenter& centre) { centre.scrollToView(Tab::bag); }},
};

RefPtr<UICenter> UICenter::createCenter() {
    return make<UICenter>();
}

UICenter::UICenter() {
    setUIType(UI_VIEW_TYPE::characterCentre);
    if (std::exchange(hero().atSea, false)) hero().left3DScene = true;
}

void UICenter::onEnter() {
    UIBasicLayer::onEnter();
    use(buttons, ui::baseReplies);
    NRScene::SetSceneRootRefNode(this);
    openView(VIEW);
    scrollToView(std::exchange(hero().isOpenCenterItem, false) ? Tab::bag : Tab::character);
    add(UIChatHint::createHint(), Level::bar);
}

void UICenter::onExit() {
    NRScene::UnSetSceneRootRefNode(this, false);
    UIBasicLayer::onExit();
}

void UICenter::scrollToView(Tab tab) {
    if (m_panel) {
        UICenterCharactor::closeWindowPages();
        m_panel->remove();
    }
    TOP_TABS.choose(
        ui::find(getViewRoot(VIEW), "panel_tabs"), tab == Tab::bag ? "button_items" : "button_role");
    const RefPtr<Node> panel = tab == Tab::bag ? RefPtr<Node>(UICenterItem::createItem())
                                               : RefPtr<Node>(UICenterCharactor::createCharactor());
    m_panel = panel;
    add(panel, Level::hostedPage);
}

void UICenter::leave() {
    UICenterCharactor::closeWindowPages();
    if (!std::exchange(hero().returnToSea, false)) return button_callBack();
    hero().resumeSailing = true;
    unregisterCallBack();
    if (!ui::backToSea()) leaveForCity();
}
