// The base of the screens: the city, its buildings, the sea, battles, and their pages. What opens over any of
// them by its number is a window (window.h).
//
// A screen is a stack of views, each a scene file laid over the ones below. It hears the buttons of its
// views, the server's replies and the events that it subscribed to, from its creation until it leaves the
// scene. That scene owns it. Main thread only.
#pragma once
#include <string>
#include <vector>

#include "engine/scene/scene.h"
#include "engine/ui/widget.h"
#include "net/reply.h"
#include "ui/framework/levels.h"
#include "ui/framework/table_user.h"

class CheckBox;
class ShownView;
enum JobIndex : int;
enum class SCENE_TAG : int;

// The kind of a screen, which chooses its music.
enum class UI_VIEW_TYPE {
    none = 0,
    city = 1,
    bank = 2,
    dock = 3,
    shipyard = 4,
    market = 5,
    tavern = 6,
    characterCentre = 9,
    sea = 10,
    palace = 11,
    battle = 12,
    nationWarStart = 13,
    pirateAttack = 14,
    nationWar = 15,
};

class UIBasicLayer : public Layer, public TableUser {
public:
    UIBasicLayer();
    ~UIBasicLayer() override;
    void onExit() override;

    // Views, by their file below assets/uiscenes. The widget is the view's main one. An open view is reused;
    // null without such a file. What has a dark mask is a dialog at least. Nothing behind a dialog takes
    // touches.
    Widget* openView(const std::string& file, Level::Name level = Level::page);

    Widget* getViewRoot(const std::string& file) const;         // null while it is closed
    Node* getView(const std::string& file) const;               // the node that holds it, and its mask
    void closeView(const std::string& file, double delay = 0);  // counts as closed at once
    void closeView();                                           // the one opened last
    void closeAllViews();
    int viewCount() const;

    // A finger left the widget that it had pressed. All widgets named "button_..." come here, and go on to
    // the button tables in use.
    virtual void menuCall_func(Widget& touched) { pressButton(touched); }

    // The player changed a check box named "checkbox_...".
    virtual void checkboxCall_func(CheckBox&) {}

    // Every reply of the game link, whoever asked. It goes on to the reply tables in use.
    virtual void onServerEvent(const Reply& reply) { receiveReply(reply); }

    // This job has ended (story_fades.h): the screen goes on with the next one that it has.
    virtual void notifyCompleted(JobIndex /*ended*/) {}

    // Its panels fade out for a step, or come back after the delay: so does the host of a building.
    virtual void showHost(bool /*shown*/, double /*delay*/) {}

    void listenTo(Widget* widget);           // its touches reach menuCall_func too
    void addEventForChildren(Node* parent);  // wires what was built outside a view, as openView does

    void setUIType(UI_VIEW_TYPE kind) { type = kind; }

    void playAudio() const;  // the music of its kind

protected:
    void unregisterCallBack();  // no more replies; events still come
    void registerCallBack();    // replies again, after that or after it had left the scene
    void button_callBack();     // leaves for the city

    // For a screen that asks by itself what to do about a lost link. The second serves that view's buttons.
    void reConnect();  // on a fresh link, to the login
    void reconnectGameOrExit(Widget& touched);

private:
    std::vector<WeakPtr<ShownView>> views;  // in the order of opening
    UI_VIEW_TYPE type = UI_VIEW_TYPE::none;

    ShownView* shownView(const std::string& file) const;
};

// One concern or page of a large screen, with state and tables of its own. It is a member of that screen and
// works on its views. It asks the server in the screen's name, `&screen`, so all parts hear the reply.
class ScreenPart : public TableUser {
public:
    explicit ScreenPart(UIBasicLayer& screen) : TableUser(&screen), screen(screen) {}

    UIBasicLayer& screen;
};

// The city, or its guided copy while the tutorial lasts.
void leaveForCity();

// The screen of a place in the running scene. Null when the player is elsewhere.
UIBasicLayer* screenOf(SCENE_TAG place);
UIBasicLayer* seaScreen();  // whichever way the player came to the sea
