// The base of the windows, which lie over whatever place the player is in; a place is a UIBasicLayer
// (screen.h). Each has a number, by which any part of the game opens it through UIManager, and a row of
// SDUIList with its scene file, z-order, music and opening animation.
//
// Every opening makes a new window. Closing takes it out of the scene, which ends its timers, animations and
// subscriptions; its widgets can still be used until the frame ends. Main thread only.
#pragma once
#include <functional>
#include <map>
#include <string>
#include <typeinfo>

#include "engine/scene/scene.h"
#include "engine/ui/widget.h"
#include "ui/framework/table_user.h"
#include "ui/framework/window_animation.h"
#include "ui/framework/window_manager.h"

struct SDUIList;

class IUIBase : public Layer, public TableUser {
public:
    static constexpr bool SOUNDS_ITS_BUTTONS = true;  // so its ButtonTable does not

    // The hooks, in their order. An override has no base to call.
    virtual void OnPreInit() {}  // nothing is loaded yet, and its root is not chosen

    virtual void OnInit() {}  // the view stands and its buttons are heard

    virtual void OnParam(const std::string&) {}  // only when it was opened with a parameter

    virtual void OnShow() {}

    virtual void OnAfterShow() {}

    virtual void OnUpdate() {}  // in every frame

    // A finger left the button that it had pressed. It goes on to the button tables in use.
    virtual void OnMenuCallback(Widget& touched) { pressButton(touched); }

    virtual void OnHide() {}  // it was closed or replaced, or its scene ends; it still hears events

    virtual void OnClean() {}  // after that, out of the scene

    _E_WINDOWS windowId() const { return m_windowId; }

    bool isOpen() const { return m_open; }

    void CloseMe();   // in the next tick
    void CloseNow();  // at once; from OnInit or OnParam it keeps the window from showing

    // Calls the handler without parameter, then, when there is a parameter, the one that takes it.
    void SendUIMessage(const std::string& name, const std::string& parameter = "");

    void onExit() override;

protected:
    // Look everything up from here. A window without a scene file sets it in OnInit.
    Widget* m_mainWidget = nullptr;

    // Their touches reach OnMenuCallback too, as those of the view's own buttons do.
    void SetCallbackForWidget(Widget* widget);
    void SetCallbackForButton(Node& node);  // all buttons below it

    // What other code can ask of the window by UIManager::SendUIMessage. The first handler of a name stays.
    // One that is registered as "UIWarehouse::Refresh" is sent as "Refresh".
    void RegUIMessage(const std::string& name, std::function<void()> handler);
    void RegUIMessageWithParam(const std::string& name, std::function<void(const std::string&)> handler);

    // For whoever is to answer this window: the function, which does nothing once the window has closed.
    template <class Function>
    auto whileOpen(Function function) {
        return [self = WeakPtr<IUIBase>(this), function](const auto&... arguments) {
            if (self && self->m_open) function(arguments...);
        };
    }

    // Plays a chain of SDUIAnim rows in place of the one that plays. Null when there is no such animation.
    RefPtr<IUIBaseCCSTimeline> PlayAnimWithID(int id, IUIBaseCCSTimeline::FragmentEnded ended = nullptr);
    static void PlayEffectWithID(int id);  // a row of SDAudioEffect

private:
    friend class UIManager;
    friend class WindowPart;

    _E_WINDOWS m_windowId = _UI_BEGIN;
    int m_popType = 0;
    bool m_open = false, m_shown = false;
    RefPtr<IUIBaseCCSTimeline> m_animation;
    std::map<std::string, std::function<void()>> m_uiMessages;
    std::map<std::string, std::function<void(const std::string&)>> m_uiMessagesWithParam;

    bool LoadCsb(const SDUIList& row);
    void show(const SDUIList& row, const std::string& parameter);
    void end();
};

// One concern or page of a large window, with state and tables of its own. It is a member of that window.
class WindowPart : public TableUser {
public:
    static constexpr bool SOUNDS_ITS_BUTTONS = true;

    IUIBase& window;

    explicit WindowPart(IUIBase& window) : TableUser(&window), window(window) {}

protected:
    Widget* view() const { return window.m_mainWidget; }

    void SetCallbackForWidget(Widget* widget) { window.SetCallbackForWidget(widget); }

    template <class Function>
    auto whileOpen(Function function) {
        return window.whileOpen(function);
    }
};

// One line at the end of a window's own source file makes it known:
//
//     static const Window<UISettingLanguage> window(_UI_SETTING_LANGUAGE);
//
// In the scene the window bears the name of its class.
struct WindowRegistry {
    using Factory = RefPtr<IUIBase> (*)();

    static void add(_E_WINDOWS id, const std::type_info& type, Factory factory);  // the first of an id stays
    static RefPtr<IUIBase> create(_E_WINDOWS id);                                 // null for an unknown id
    static std::vector<_E_WINDOWS> ids();
    static std::string className(_E_WINDOWS id);  // "" for an unknown id
};

template <class Type>
struct Window {
    explicit Window(_E_WINDOWS id) {
        WindowRegistry::add(id, typeid(Type), [] { return RefPtr<IUIBase>(make<Type>()); });
    }
};
