// What the fort and the landing do for the command room: while it shows, windows hang on their screen.
#pragma once
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

namespace nationwar {

// Asks how the nation's mercenaries stand. The answer opens the room, or only redraws an open one.
void openCommandRoom();
void refreshCommandRoom();

class CommandRoomHost : public ScreenPart {
public:
    explicit CommandRoomHost(UIBasicLayer& screen);

private:
    static const EventTable<CommandRoomHost> events;

    WeakPtr<Node> m_formerRefNode;

    void SetRefNode();
    void UnSetRefNode();
};

}  // namespace nationwar
