// The social layer: the chat and the friends, over the screen that opened it. That screen owns it; one is
// open at a time, and every opening makes a new one. What the chat keeps in between is in Conversations. Main
// thread only.
#pragma once
#include <optional>

#include "core/doors/maze_scene.h"
#include "net/requests/players.h"
#include "ui/common/players/relations.h"
#include "ui/screens/social/chat_page.h"
#include "ui/screens/social/friend_lists.h"
#include "ui/screens/social/player_search.h"

class UISocial : public UIBasicLayer {
public:
    static UISocial& openSocialLayer(Node& owner);  // with no page yet

    static UISocial* onShow() {
        return m_pSocialLayer && m_pSocialLayer->parent() ? m_pSocialLayer.get() : nullptr;
    }

    void setChatCall(const std::string& partner);  // "" for the channel that was on show last

    void setFirendCall() { friends.open(FriendsTab::friends); }

    void setFaceBookInvite() { friends.open(FriendsTab::invitation); }

    void CloseUISocial();

    // For the pages.
    void showCard(int cid);
    void askAbout(const CardPress& press);
    void ask(const Question& question, int cid, FriendAction action);

private:
    static inline WeakPtr<UISocial> m_pSocialLayer;
    static const ButtonTable<UISocial> buttons;
    static const EventTable<UISocial> events;

    const Hold maze = doors::holdMaze();
    FriendLists friends{*this};
    PlayerSearch search{*this};
    std::optional<ChatPage> chatPage;
    bool coversModel = false;  // the screen beneath had a 3D model on show

    void onEnter() override;
    void onExit() override;
    void restoreModel();
    RelationHandlers relationHandlers();
};
