/*
 * The common base of the screens: it receives the server's replies from construction until
 * onExit(), and opens and closes views by their file names. When a view is made, its buttons are
 * wired to menuCall_func() and its check boxes to checkboxCall_func(). The list of views keeps the
 * order of opening, but entries can be null or have lost their parent, so each use checks for
 * that. The free functions at the end find a screen in the running scene or leave for the city.
 */
#include "ui/framework/screen.h"

#include "core/doors/session.h"
#include "core/shared_context.h"
#include "data/tutorial_stage.h"
#include "engine/actions/actions.h"
#include "engine/core/app.h"
#include "engine/ui/controls.h"
#include "net/protocol.h"
#include "ui/framework/audio.h"
#include "ui/framework/views.h"
#include "ui/scenes/scene_loader.h"
#include "ui/scenes/scene_manager.h"

namespace {

// Types without a case of their own get the port's music; `none` leaves the music as it is, see
// playAudio().
Music musicOf(UI_VIEW_TYPE type) {
    switch (type) {
        case UI_VIEW_TYPE::none: return Music::none;
        case UI_VIEW_TYPE::tavern: return Music::bar;
        case UI_VIEW_TYPE::sea: return Music::sailing;
        case UI_VIEW_TYPE::palace: return Music::palace;
        case UI_VIEW_TYPE::battle:
        case UI_VIEW_TYPE::nationWar: return Music::battle;
        case UI_VIEW_TYPE::nationWarStart: return Music::start;
        case UI_VIEW_TYPE::pirateAttack: return Music::beforeBattle;
        default: return Music::port;
    }
}

}  // namespace

UIBasicLayer::UIBasicLayer() {
    registerCallBack();
}

UIBasicLayer::~UIBasicLayer() {
    // Needed for a layer that registered in its constructor but is destroyed without onExit(). The
    // protocol may be gone by then, hence the check.
    if (ProtocolThread::exists()) protocol().unregisterMessageCallback(*this);
}

void UIBasicLayer::onExit() {
    unregisterCallBack();
    stopHearingEvents();
    Layer::onExit();
}

void UIBasicLayer::registerCallBack() {
    protocol().registerMessageCallback(*this, [this](const Reply& reply) { onServerEvent(reply); });
}

void UIBasicLayer::unregisterCallBack() {
    protocol().unregisterMessageCallback(*this);
}

ShownView* UIBasicLayer::shownView(const std::string& file) const {
    for (ShownView* view : views)
        if (view && view->parent() && view->name() == file) return view;
    return nullptr;
}

Node* UIBasicLayer::getView(const std::string& file) const {
    return shownView(file);
}

Widget* UIBasicLayer::getViewRoot(const std::string& file) const {
    const ShownView* view = shownView(file);
    return view ? view->main() : nullptr;
}

int UIBasicLayer::viewCount() const {
    return int(std::ranges::count_if(views, [](ShownView* view) { return view && view->parent(); }));
}

Widget* UIBasicLayer::openView(const std::string& file, Level::Name level) {
    RefPtr<ShownView> view = shownView(file);
    // A view that is already open is returned as it stands: the level is ignored, and its buttons
    // are not wired twice.
    if (!view) {
        view = make<ShownView>(file);
        if (!view) return nullptr;
        // Decided by the level that was asked for. A page raised to dialog level below does not
        // begin to hold touches by that.
        if (level == Level::dialog) view->holdTouches();
        const auto isDialog = [](const ShownView* open) { return open && open->holdsTouches(); };
        if (level == Level::page && (isDialog(view) || std::ranges::any_of(views, isDialog)))
            level = Level::dialog;  // what a dialog opens lies over it too
        ui::layOver(*this, view, level);
        addEventForChildren(view->main());
        views.push_back(view);
    }
    ShownView::announceOpened();
    return view->main();
}

void UIBasicLayer::closeView(const std::string& file, double delay) {
    if (ShownView* view = shownView(file)) {
        // Leaves the list before the delay starts, so the view counts as closed at once, and
        // openView() of the same file makes a new one while the old is still on show.
        std::erase_if(views, [view](ShownView* other) { return !other || other == view; });
        if (delay > 0)
            view->run(act::sequence(act::wait(delay), act::removeSelf()));
        else
            view->remove();
    }
    // Announced even when no view of that name was open.
    ShownView::announceClosed();
}

void UIBasicLayer::closeView() {
    // Dead entries go first, so that back() is the view opened last among those still shown.
    std::erase_if(views, [](ShownView* view) { return !view || !view->parent(); });
    if (!views.empty()) closeView(views.back()->name());
}

void UIBasicLayer::closeAllViews() {
    // The count is taken once, so the loop ends even if closing a view causes another to open.
    for (int left = viewCount(); left > 0; --left) closeView();
}

void UIBasicLayer::listenTo(Widget* widget) {
    if (!widget) return;
    widget->setTouchable(true);
    // The widget may outlive the screen, so the handler holds it weakly.
    widget->onTouch([self = WeakPtr(this)](Widget& touched, TouchPhase phase) {
        if (self && phase == TouchPhase::ended) self->menuCall_func(touched);
    });
}

// What lies in a button or a check box is its picture and text: it is not searched.
void UIBasicLayer::addEventForChildren(Node* parent) {
    if (!parent) return;
    for (const RefPtr<Node>& child : parent->children()) {
        auto* widget = as<Widget>(child);
        // A child that is no widget ends the search there: buttons below it are not found.
        if (!widget) continue;
        if (widget->name().starts_with("button_")) {
            // listenTo() makes the button touchable; putting the old value back keeps a button
            // deaf that the view file has switched off.
            const bool touchable = widget->touchable();
            listenTo(widget);
            widget->setTouchable(touchable);
        } else if (!widget->name().starts_with("checkbox_")) {
            addEventForChildren(widget);
        } else if (auto* box = as<CheckBox>(widget)) {
            box->onChange([self = WeakPtr(this)](CheckBox& changed) {
                if (self) self->checkboxCall_func(changed);
            });
        }
    }
}

void UIBasicLayer::playAudio() const {
    if (const Music music = musicOf(type); music != Music::none) audio().vplayMusicByType(music);
}

void UIBasicLayer::button_callBack() {
    // First of all, so that a late reply does not reach a screen that is being left.
    unregisterCallBack();
    leaveForCity();
}

// Resembles ui::backToLogin(), but makes the screen deaf first and pushes EVT_RECONNECT before the
// session is reset; it does not call ReConnect() itself.
void UIBasicLayer::reConnect() {
    unregisterCallBack();
    NREventManager::PushEvent(EVT_RECONNECT);
    netContext().resetSession();
    NRSceneManager::setNextScene(SCENE_TAG::login);
}

// Any touched button closes the question; one with neither name does nothing more.
void UIBasicLayer::reconnectGameOrExit(Widget& touched) {
    constexpr const char* QUESTION = "common/navrelUI_common_confirm_textbtn.csb";
    audio().vplayButtonEffect(Sound::click);
    closeView(QUESTION);
    if (touched.name().starts_with("button_game_reconn")) reConnect();
    if (touched.name().starts_with("button_game_exit")) app().quit();
}

void leaveForCity() {
    using enum tutorial::Stage;
    // Both limits are exclusive: a novice at notBegun or at finished goes to the ordinary city.
    const bool isGuided = protocol().isNovice && tutorial::stage() > notBegun && tutorial::stage() < finished;
    NRSceneLoader::changeToSceneByTag(isGuided ? SCENE_TAG::guidedCity : SCENE_TAG::city);
}

UIBasicLayer* screenOf(SCENE_TAG place) {
    return app().scene() ? app().scene()->child<UIBasicLayer>(layerTag(place)) : nullptr;
}

// The screen may stand under either of two tags; null means that neither is in the running scene.
UIBasicLayer* seaScreen() {
    UIBasicLayer* sea = screenOf(SCENE_TAG::sea);
    return sea ? sea : screenOf(SCENE_TAG::resumeAtSea);
}
