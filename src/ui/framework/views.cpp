/*
 * Puts a scene file on show and decides which cameras draw it. init loads the file, adopts a dark
 * mask that the file brings, and lets appear start the motion that the table asks for; the camera
 * mask waits for onEnter, when the parent is known. The free functions below serve the same views:
 * masks for what is put in front, holds that last as long as a panel is in the scene, and the two
 * pop-in motions.
 */
#include "ui/framework/views.h"

#include <algorithm>

#include "core/doors/task_tracker.h"
#include "core/events.h"
#include "data/static/records/windows.h"
#include "engine/actions/actions.h"
#include "engine/core/app.h"
#include "engine/scene/camera.h"
#include "engine/scenefile/scenefile.h"
#include "engine/ui/controls.h"
#include "engine/ui/theme.h"
#include "ui/framework/moving_world.h"

namespace {

// The columns "available" and "action" of SDCSBPath.
constexpr int OVER_MASK = 1, FADING_IN = 2;
// These count only together with OVER_MASK. Any other number leaves the first panel as the file
// has it.
constexpr int POP_IN = 1, QUICK_POP_IN = 2;

constexpr int DEFAULT_CAMERA = 1;
constexpr const char* HUD_CAMERA_NAME = "HUD camera";  // the models over a page have one with that flag too
constexpr double POP_SECONDS = 0.3, QUICK_SECONDS = 0.2;

// Only prepares the panel: it is invisible at once, so no frame shows it in full size, and stays
// so until the caller runs the returned motion.
act::Ptr grow(Widget& panel, double seconds) {
    panel.setScale(0);
    panel.setOpacity(0);
    return act::ease(act::Curve::cubicOut, act::together(act::fadeIn(seconds), act::scaleTo(1, seconds)));
}

// The position is in the parent's coordinates, so the middle is that of the screen only under a
// parent that starts at the screen's corner.
act::Ptr growInTheMiddle(Widget& panel, double seconds) {
    panel.setAnchor({0.5, 0.5});
    panel.setPosition(DESIGN_SIZE.centre());
    return grow(panel, seconds);
}

void popIn(int motion, Widget* panel, Widget* shownAfterwards = nullptr) {
    if (motion == POP_IN) ui::csbRunActionOne(panel);
    if (motion == QUICK_POP_IN) ui::csbRunActionTwo(panel, shownAfterwards);
}

void popInBoth(int motion, Widget& dialog) {
    const auto panels = dialog.children();
    Widget* second = panels.size() > 1 ? as<Widget>(panels[1]) : nullptr;
    if (second) {
        // Only the quick pop-in shows it again.
        if (second->name() == "panel_2") second->setVisible(false);
        // Grows where the file put it, not in the middle. Its 0.3 seconds start now, even while it
        // is hidden: when the quick pop-in shows it after 0.2, it has run two thirds of its time.
        second->run(grow(*second, POP_SECONDS));
    }
    if (!panels.empty()) popIn(motion, as<Widget>(panels[0]), second);
}

// Ties a Hold to the life of a panel in the scene. It lets go on exit, not on destruction, since a
// reference elsewhere may keep the node alive longer. A panel that enters again does not get the
// hold back.
struct Holder : Node {
    Hold hold;

    explicit Holder(Hold hold) : hold(std::move(hold)) {}

    void onExit() override {
        hold.reset();
        Node::onExit();
    }
};

// Many files bring a dark mask of their own.
bool isVeil(const Widget& widget) {
    return widget.fill() == theme::SHADE && widget.touchable() && widget.size() == DESIGN_SIZE;
}

// Made by the first feature that adds to it.
std::vector<const Door<Hold()>*>& movingWorlds() {
    // Inside the function the list exists from the first call on, even if that call comes while
    // globals are still being built.
    static std::vector<const Door<Hold()>*> worlds;
    return worlds;
}

void bringBack(Node& node, int drawnMasks) {
    for (Node* child : node.childrenInPlace()) bringBack(*child, drawnMasks);
    // One common bit is enough to be drawn. With cameras of flags 1 and 4 the drawn masks are 5: a
    // node with mask 4 stays as it is, one with mask 2 gets the front mask.
    if (node.mask() & drawnMasks) return;
    // Without its children, which have each been judged on their own above.
    node.setMask(ui::frontMask(), false);
    node.setMaskForLater(node.mask());
}

}  // namespace

ShownView::ShownView(const std::string& file) {
    setName(file);
}

bool ShownView::init() {
    const std::string path = ui::scenePath(name());
    const RefPtr<View> view = SceneFile::load(path);
    if (!view || !view->main()) return false;
    mainWidget = view->main();
    add(view);
    // Must come before appear, which may put a pane of its own in place of this one.
    if (isVeil(*mainWidget)) backdrop = mainWidget;
    // The table may name the file with or without its folder. A view without a row shows at once,
    // with neither motion nor added mask.
    const auto isMine = [&](const SDCSBPath& row) { return row.path == path || row.path == name(); };
    if (const SDCSBPath* row = SDCSBPath::GetIntTable().findIf(isMine)) appear(row->available, row->action);
    return true;
}

// Only here is it certain which cameras will draw it.
void ShownView::onEnter() {
    // Any other mask was chosen by whoever opened the view, and stays.
    if (mask() == DEFAULT_CAMERA) ui::setCameraMask(*this, ui::maskWithin(*parent()));
    Layer::onEnter();
}

// The part itself counts, so a ShownView finds itself.
ShownView* ShownView::around(Node* part) {
    while (part && !as<ShownView>(part)) part = part->parent();
    return as<ShownView>(part);
}

void ShownView::announceOpened() {
    NREventManager::PushEvent(EVT_TASK_TRACKER_HIDE);
}

void ShownView::announceClosed() {
    NREventManager::PushEvent(EVT_TASK_TRACKER_SHOW_CHOSEN);
}

void ShownView::appear(int look, int motion) {
    if (app().isPaused()) {  // nothing would move, and a question must be answered to end the pause
        if (look == OVER_MASK) darkenBehind();
    } else if (look == FADING_IN) {
        mainWidget->setOpacity(0);
        mainWidget->run(act::fadeIn(QUICK_SECONDS));
    } else if (look == OVER_MASK && mainWidget->name() == "panel_dialog01") {
        darkenBehind();
        popIn(motion, mainWidget);
    } else if (look == OVER_MASK && mainWidget->name() == "panel_dialog02") {
        popInBoth(motion, *mainWidget);
    }
}

void ShownView::holdTouches() {
    // One backdrop is enough, be it the file's own mask or a pane from an earlier call.
    if (backdrop) return;
    const auto pane = make<Panel>();
    pane->setName("background");
    pane->setSize(DESIGN_SIZE);
    pane->setTouchable(true);
    // Behind the view, so it catches only those touches that the view lets through.
    add(pane, -1);
    backdrop = pane.get();
}

void ShownView::darkenBehind() {
    // Forgets a mask adopted in init, because holdTouches makes no pane while there is a backdrop.
    backdrop = nullptr;
    holdTouches();
    backdrop->setFill(Colour{0, 0, 0, 125});
    // A main widget as large as the screen would darken it a second time.
    if (mainWidget->size() == DESIGN_SIZE) mainWidget->setFill(Colour{0, 0, 0, 0});
}

namespace ui {

std::string scenePath(const std::string& file) {
    return "uiscenes/" + file;
}

RefPtr<Node> hudCamera() {
    const RefPtr<Camera> camera = Camera::flat(DESIGN_SIZE.width, DESIGN_SIZE.height, -1024, 1024);
    camera->setName(HUD_CAMERA_NAME);
    camera->setFlag(HUD_CAMERA);
    camera->setDepth(HUD_CAMERA);
    return camera;
}

int screenMask() {
    if (!app().scene()) return DEFAULT_CAMERA;
    const auto cameras = app().scene()->cameras();
    const bool hasHud = std::ranges::count(cameras, HUD_CAMERA_NAME, &Camera::name) > 0;
    return hasHud ? HUD_CAMERA : DEFAULT_CAMERA;
}

int frontMask() {
    const Scene* scene = app().scene();
    if (!scene) return DEFAULT_CAMERA;
    const auto cameras = scene->cameras();
    // Takes the last camera in the scene's list as the one in front. With a single camera there is
    // nothing to choose.
    return cameras.size() < 2 ? DEFAULT_CAMERA : cameras.back()->flag();
}

int maskWithin(const Node& holder) {
    // A holder in front passes its own mask on, so that its contents do not fall behind it.
    return holder.mask() == DEFAULT_CAMERA ? screenMask() : holder.mask();
}

void setCameraMask(Node& node, int mask) {
    node.setMask(mask);
    node.setMaskForLater(mask);
}

void keepInSight(Node& node) {
    if (!app().scene()) return;
    int drawnMasks = 0;
    for (const Camera* camera : app().scene()->cameras()) drawnMasks |= camera->flag();
    bringBack(node, drawnMasks);
}

void letTradeGoOn(Widget* view) {
    if (ShownView* shown = ShownView::around(view)) shown->letsTradeGoOn = true;
}

void holdWhileOpen(Node& panel, Hold hold) {
    panel.add(make<Holder>(std::move(hold)));
}

void haltWhileOpen(Node& panel) {
    for (const Door<Hold()>* world : movingWorlds())
        if (const Hold hold = (*world)()) holdWhileOpen(panel, hold);
}

// Keeps the address alone, so the door must live as long as the program may halt worlds.
MovingWorld::MovingWorld(const Door<Hold()>& hold) {
    movingWorlds().push_back(&hold);
}

void csbRunActionOne(Widget* panel) {
    if (panel) panel->run(growInTheMiddle(*panel, POP_SECONDS));
}

void csbRunActionTwo(Widget* panel, Widget* shownAfterwards) {
    if (!panel) return;
    // The other widget may be gone before the panel has grown, hence the weak pointer.
    const act::Ptr reveal = act::call([other = WeakPtr(shownAfterwards)] {
        if (other) other->setVisible(true);
    });
    panel->run(act::sequence(growInTheMiddle(*panel, QUICK_SECONDS), reveal));
}

}  // namespace ui
