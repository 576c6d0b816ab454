/*
 * Hosts one panel at a time, the character or the bag, and swaps them when a tab is chosen. The
 * objects at file level register the scene and its doors as they are constructed, so other code
 * can open the centre or ask about it without knowing this class. Whether it was entered from the
 * sea is fixed at creation and decides where leaving leads.
 */
#include "ui/screens/character/centre.h"

#include "core/doors/places.h"
#include "data/models/hero.h"
#include "ui/common/base_replies.h"
#include "ui/common/chat/chat_hint.h"
#include "ui/common/voyages/back_to_sea.h"
#include "ui/framework/levels.h"
#include "ui/scenes/places.h"
#include "ui/scenes/scene.h"
#include "ui/scenes/scene_loader.h"
#include "ui/screens/character/bag/bag.h"
#include "ui/screens/character/character_panel.h"
#include "ui/screens/character/page_tools.h"

namespace {

constexpr const char* VIEW = "player/navrelUI_player.csb";

void enter(UICenter::Tab first, bool isFromSea) {
    // The arguments are captured by value, so the scene loader may build the centre after this
    // function has returned.
    NRSceneLoader::changeToSceneByTag(
        SCENE_TAG::characterCentre, [=] { return make<UICenter>(first, isFromSea); });
}

const Place place(SCENE_TAG::characterCentre, &UICenter::createCenter);
const Hang bag(doors::bag, [] { enter(UICenter::Tab::bag, false); });
const Hang fromSea(doors::characterFromSea, [] { enter(UICenter::Tab::character, true); });
const Hang atSea(doors::isCentreAtSea, [] {
    const auto* centre = as<UICenter>(screenOf(SCENE_TAG::characterCentre));
    // Also false if the scene's screen is absent or of another class.
    return centre && centre->isFromSea;
});

}  // namespace

const ButtonTable<UICenter> UICenter::buttons = {
    {"button_back", &UICenter::leave},
    {"button_role", [](UICenter& centre) { centre.scrollToView(Tab::character); }},
    {"button_items", [](UICenter& centre) { centre.scrollToView(Tab::bag); }},
};

RefPtr<UICenter> UICenter::createCenter() {
    return make<UICenter>();
}

UICenter::UICenter(Tab first, bool isFromSea) : isFromSea(isFromSea), m_first(first) {
    setUIType(UI_VIEW_TYPE::characterCentre);
}

void UICenter::onEnter() {
    UIBasicLayer::onEnter();
    use(buttons, ui::baseReplies);
    // Paired with the call in onExit; the two have to stay together.
    NRScene::SetSceneRootRefNode(this);
    openView(VIEW);
    scrollToView(m_first);
    add(UIChatHint::createHint(), Level::bar);
}

void UICenter::onExit() {
    NRScene::UnSetSceneRootRefNode(this, false);
    UIBasicLayer::onExit();
}

void UICenter::scrollToView(Tab tab) {
    // The pointer is weak, since the node tree owns the panel. It is empty at the first call, when
    // there is nothing to take down.
    if (m_panel) {
        // Windows hang on the centre and not on the panel, so removing the panel wouldn't close
        // them.
        UICenterCharactor::closeWindowPages();
        m_panel->remove();
    }
    TAB_CAPTIONS.choose(
        ui::find(getViewRoot(VIEW), "panel_tabs"), tab == Tab::bag ? "button_items" : "button_role");
    // Both branches are converted to the base type, because a conditional needs one common type.
    // The strong pointer keeps the new panel alive until add() takes it.
    const RefPtr<Node> panel = tab == Tab::bag ? RefPtr<Node>(UICenterItem::createItem())
                                               : RefPtr<Node>(UICenterCharactor::createCharactor());
    m_panel = panel;
    add(panel, Level::hostedPage);
}

void UICenter::leave() {
    UICenterCharactor::closeWindowPages();
    constexpr int DAYS_BELOW_DECK = 1;
    if (!isFromSea) return button_callBack();
    unregisterCallBack();
    // The city is the way out if the return to sea reports failure.
    if (!ui::backToSea(hero().seaPosition, DAYS_BELOW_DECK)) leaveForCity();
}
