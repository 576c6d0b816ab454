/*
 * Puts the settings into the running scene as a single named layer and manages their stack of
 * pages. openSettingLayer adds the layer or raises the one already there; onEnter then opens the
 * main view, connects the tables of buttons, replies and events, and makes the layer the scene's
 * root reference node. Touches arrive in menuCall_func and go on to the button tables. The layer
 * goes away through CloseUISetting, or through leaveWhenEmpty once no page is left, and onExit
 * gives the reference node back.
 */
#include "ui/screens/settings/settings.h"

#include "core/deployment.h"
#include "core/doors/session.h"
#include "core/doors/settings.h"
#include "core/platform/utils.h"
#include "engine/core/app.h"
#include "engine/device/device.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window_manager.h"
#include "ui/scenes/scene.h"

namespace {

constexpr const char* NAME = "UISetting";
constexpr const char* MAIN_VIEW = "settings/navrelUI_settings.csb";

// Joins a panel and its check box to a flag of the audio manager through a pointer to member, so
// one loop can set up both switches.
struct Switch {
    const char *panel, *box;
    bool NRAudioManager::*isOn;

    void show(Widget& panel) const { ui::setSelected(&panel, box, audio().*isOn); }
};

constexpr Switch MUSIC = {"panel_music", "checkbox_1", &NRAudioManager::musicOn};
constexpr Switch EFFECTS = {"panel_sound_effect", "checkbox_2", &NRAudioManager::effectsOn};

const Hang opening(doors::openSettingLayer, &UISetting::openSettingLayer);
// Without open settings there are no terms to close, and the door does nothing.
const Hang closingTerms(doors::closeSettingTerms, [] {
    if (UISetting* layer = UISetting::shown()) layer->closeTerms();
});

}  // namespace

// The odd spellings are those of the scene files.
const ButtonTable<UISetting> UISetting::mainButtons = {
    {MUSIC.panel, &UISetting::switchMusic},
    {EFFECTS.panel, &UISetting::switchEffects},
    {"button_connect_googleplay", [](UISetting&) {}},
    {"button_connect",
        [](UISetting&) {
            const std::string page = deployment::value(deployment::SOCIAL_PAGE);
            page.empty() ? UIManager::ShowTips("IDS_NOBODY_HERE") : device::openAddress(page);
        }},
    {"button_language",
        [](UISetting& layer) {
            layer.SetMainGlobalZOrder();  // over the settings, whatever has closed meanwhile
            UIManager::PushUI(_UI_SETTING_LANGUAGE);
        }},
    {"button_Seting_close", &UISetting::CloseUISetting},
    {"button_close", &UISetting::closePage},
    {"button_agreement_close", &UISetting::closePage},
    {"button_reject", &UISetting::closePage},
    {"button_accept", &UISetting::closePage},
    {"button_reset_no", &UISetting::closePage},
    {"button_backcity", &UISetting::closePage},
    {"button_village_close", &UISetting::closePage},
};

const EventTable<UISetting> UISetting::events = {
    {EVT_LOGOUT, &UISetting::CloseUISetting},
};

// Without a scene nothing opens. A second call adds no second layer, it only lifts the existing
// one.
void UISetting::openSettingLayer() {
    if (!app().scene()) return;
    if (UISetting* open = shown()) return open->setZ(Level::menu);  // the pause menu may have come over it
    const auto layer = make<UISetting>();
    // shown() finds the layer by this name, so without it each call would add another.
    layer->setName(NAME);
    ui::setCameraMask(*layer, ui::frontMask());
    app().scene()->add(layer, Level::menu);
}

// The scene is searched each time and no pointer is kept, so the answer cannot outlive the layer
// or its scene.
UISetting* UISetting::shown() {
    return app().scene() ? app().scene()->child<UISetting>(NAME) : nullptr;
}

void UISetting::onEnter() {
    UIBasicLayer::onEnter();
    firstSettingView();
    use(mainButtons, accountButtons, informationButtons, supportButtons);
    use(accountReplies, informationReplies, supportReplies, events);
    // Must come before SetMainGlobalZOrder, or the layer would save itself as the node to go back
    // to.
    m_savedRootRefNode = NRScene::GetSceneRootRefNode();
    SetMainGlobalZOrder();
}

void UISetting::onExit() {
    UIBasicLayer::onExit();
    UnSetMainGlobalZOrder();
    // The saved node returns only if the place is empty once this layer has given it up. Another
    // node that has taken it meanwhile stays.
    if (!NRScene::GetSceneRootRefNode()) NRScene::SetSceneRootRefNode(m_savedRootRefNode);
}

// The general click sounds only for touches that pressButton reports as not handled.
void UISetting::menuCall_func(Widget& touched) {
    if (!pressButton(touched)) audio().vplayButtonEffect();
}

void UISetting::firstSettingView() {
    Widget* view = openView(MAIN_VIEW);
    if (auto* account = ui::find<Button>(view, "button_account")) account->setTitle("");
    // The panel takes the tap and the box merely shows the state, so a touch on either part ends
    // in the same handler.
    for (const Switch& each : {MUSIC, EFFECTS}) {
        Widget* panel = ui::find(view, each.panel);
        listenTo(panel);
        ui::setTouchable(panel, each.box, false);
        if (panel) each.show(*panel);
    }
}

void UISetting::SetMainGlobalZOrder() {
    NRScene::SetSceneRootRefNode(this);
}

void UISetting::UnSetMainGlobalZOrder() {
    NRScene::UnSetSceneRootRefNode(this);
}

// Leaves whatever other pages are still open, unlike closePage, which removes the layer only after
// its last view.
void UISetting::CloseUISetting() {
    closeMainView();
    remove();
}

void UISetting::closeMainView() {
    closeView(MAIN_VIEW);
}

void UISetting::closePage() {
    closeView();
    leaveWhenEmpty();
}

// After a page that stood alone.
void UISetting::leaveWhenEmpty() {
    // With the main view underneath, closing a page leaves a count of 1 and the settings stay. A
    // page that replaced the main view leaves 0, and the layer goes with it.
    if (viewCount() == 0) remove();
}

void UISetting::switchMusic(Widget& panel) {
    // The box is not toggled by itself: show() reads the flag again after the switch, so the mark
    // follows what the audio manager holds.
    audio().switchMusic(!audio().musicOn);
    MUSIC.show(panel);
}

void UISetting::switchEffects(Widget& panel) {
    audio().switchEffects(!audio().effectsOn);
    EFFECTS.show(panel);
}
