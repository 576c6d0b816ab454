// What any screen may meet, whatever it asked: the lost link, a fresh login, and the reward for a story
// dialog.
//
//     void UIBank::onServerEvent(const Reply& reply) {
//         ui::handleBaseReply(*this, reply);
//         replies.receive(*this, reply);
//     }
//
// When several layers of a scene pass a reply on, the first one acts on it.
#pragma once

class UIBasicLayer;
struct Reply;

namespace ui {

void handleBaseReply(UIBasicLayer& screen, const Reply& reply);

}  // namespace ui
