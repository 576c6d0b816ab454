// What any screen may meet, whatever it asked: the lost link, a fresh login, and the reward for a story
// dialog. A place names them before its own replies:
//
//     use(buttons, ui::baseReplies, replies);
//
// When several layers of a scene pass a reply on, the first one acts on it.
#pragma once

class UIBasicLayer;
struct Reply;

namespace ui {

void handleBaseReply(UIBasicLayer& screen, const Reply& reply);

struct BaseReplies {
    using User = UIBasicLayer;

    void receive(UIBasicLayer& screen, const Reply& reply) const { handleBaseReply(screen, reply); }
};

inline constexpr BaseReplies baseReplies;

}  // namespace ui
