// A scene file on show in a screen or as a dialog, and the cameras that draw the interface. Screens get their
// views from UIBasicLayer::openView and ui::openDialog, which both come here.
#pragma once
#include <string>

#include "core/hold.h"
#include "engine/scene/scene.h"
#include "engine/ui/widget.h"

// Holds the view, and under it the dark mask that SDCSBPath may ask for, so the two come and go together.
// It bears the file's name.
class ShownView : public Layer {
public:
    explicit ShownView(const std::string& file);  // below assets/uiscenes
    bool init() override;                         // false without such a file
    void onEnter() override;

    Widget* main() const { return mainWidget; }

    void holdTouches();  // so that none reaches what lies behind it

    bool holdsTouches() const { return backdrop; }

    static ShownView* around(Node* part);  // null for what is in none

    bool letsTradeGoOn = false;  // an automatic one, and its report; they wait behind any other view

    // The task tracker makes way for every view and dialog.
    static void announceOpened();
    static void announceClosed();

private:
    WeakPtr<Widget> mainWidget, backdrop;

    void appear(int look, int motion);
    void darkenBehind();
};

// The flag of the HUD's camera, and its depth.
inline constexpr int HUD_CAMERA = 4;

namespace ui {

RefPtr<Node> hudCamera();  // a screen with a world below its views adds it

std::string scenePath(const std::string& file);  // as the engine looks for it

// Camera masks. Whatever opens a view or a window sets one; screens never do.
int screenMask();  // of screens, their views and windows: that of the HUD's camera, where there is one
int frontMask();   // of what must also cover a 3D model: dialogs, prompts, the loading window
int maskWithin(const Node& holder);        // screenMask(), unless the holder has been put in front
void setCameraMask(Node& node, int mask);  // of all below it, now and later
void keepInSight(Node& node);              // what no camera of the running scene draws gets the front mask

void letTradeGoOn(Widget* view);             // the automatic one
void holdWhileOpen(Node& panel, Hold hold);  // lets go when the panel leaves the scene
void haltWhileOpen(Node& panel);             // the voyage and the maze, under what lets the player do nothing

// The panel grows and fades in, in the middle of the screen. The second form is the quicker one.
void csbRunActionOne(Widget* panel);
void csbRunActionTwo(Widget* panel, Widget* shownAfterwards = nullptr);

}  // namespace ui
