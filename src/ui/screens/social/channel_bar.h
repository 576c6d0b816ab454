// The row of channel buttons on the chat page, with their unread marks and the arrows that say it goes on.
#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/ui/scroll.h"

class ChannelBar {
public:
    using Chosen = std::function<void(int index)>;
    using Closed = std::function<void(const std::string& partner)>;

    ChannelBar(Widget* view, Chosen chosen, Closed closed);

    void LoadChatButton();  // as the conversations stand now; a button that stays is not made anew
    void revealChosen();

private:
    const WeakPtr<Widget> view;
    const Chosen chosen;
    const Closed closed;
    std::vector<std::string> shown;  // for each button: a partner's name, or "" for a public channel

    List* row() const;
    void addButton(int index);
    void flushChatLifeAndRight();
};
