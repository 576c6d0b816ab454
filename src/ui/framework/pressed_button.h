// The one button of a building's bar that is pressed in, and deaf meanwhile.
#pragma once
#include "engine/ui/widget.h"

namespace ui {

class PressedButton {
public:
    void change(Widget* next);  // null for none
    void listenAgain();         // though it stays pressed in

private:
    WeakPtr<Widget> button;
};

}  // namespace ui
