// The character centre: a frame with two tabs, the character (character_panel.h) and the bag (bag/bag.h).
//
// The panel of the chosen tab is a child of the centre, and the chosen page a child of that panel. Each has
// its own views, requests and dialogs, and they end with it. Three pages are windows, which hang on the
// centre. The scene owns the centre. Main thread only.
#pragma once
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

class UICenter : public UIBasicLayer {
public:
    enum class Tab { character, bag };

    const bool isFromSea;  // and leads back there

    static RefPtr<UICenter> createCenter();

    explicit UICenter(Tab first = Tab::character, bool isFromSea = false);
    void onEnter() override;
    void onExit() override;

private:
    static const ButtonTable<UICenter> buttons;

    const Tab m_first;
    WeakPtr<Node> m_panel;

    void scrollToView(Tab tab);
    void leave();
};
