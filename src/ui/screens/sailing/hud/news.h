// What reaches the fleet from the rest of the world: unread mail and tasks, the chat, the war of its nation,
// the price on the hero's head, and the maze that he has marked.
#pragma once
#include "ui/common/chat/chat_ticker.h"
#include "ui/screens/sailing/hud/hud_part.h"

namespace wire {
struct CheckMailBoxResult;
struct CompleteSecondaryTaskResult;
struct GetMyNationWarResult;
}  // namespace wire

class SeaNews : public HudPart {
public:
    explicit SeaNews(UISailHUD& hud);

private:
    static const ReplyTable<SeaNews> replies;
    static const EventTable<SeaNews> events;

    ChatTicker m_chat;
    bool m_secondaryTaskDone = false;

    void mailBoxTold(const wire::CheckMailBoxResult& mailBox);
    void setAllUnreadImage(const wire::CheckMailBoxResult& mailBox);
    void secondaryTaskTold(const wire::CompleteSecondaryTaskResult& task);
    void nationWarTold(const wire::GetMyNationWarResult& war);
    void warTimeEnded(bool wasAboutToStart);
    void ShowWantedStstus();
    void ShowMarkPoint();
};
