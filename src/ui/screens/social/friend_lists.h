// The page of friends: three lists of other players, each asked for when its tab is chosen, and the
// invitation through a social network.
#pragma once
#include <vector>

#include "net/requests/asker.h"
#include "ui/common/players/player_row.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

namespace wire {
struct GetBlackListResult;
struct GetFriendsListResult;
struct GetFriendsReqListResult;
}  // namespace wire

class UISocial;

enum class FriendsTab { friends, blackList, requests, invitation };

class FriendLists : public ScreenPart {
public:
    explicit FriendLists(UISocial& social);

    void open(FriendsTab tab);
    void askAgain();  // after a change; the list stays where it was scrolled to

private:
    using RowFiller = void (FriendLists::*)(Widget*, const PlayerRow&);

    static const ButtonTable<FriendLists> buttons;
    static const ReplyTable<FriendLists> replies;

    UISocial& social;
    FriendsTab chosenTab = FriendsTab::friends;
    std::vector<int> served;  // the friends who have had their gift today

    Widget* view() const;
    void askForList(Asker asker);
    void openFaceBookInvite();
    void flushApplicationNum(size_t count);

    void flushFirendList(const wire::GetFriendsListResult& list);
    void flushBlackList(const wire::GetBlackListResult& list);
    void flushApplication(const wire::GetFriendsReqListResult& list);
    void showList(FriendsTab tab, std::vector<PlayerRow> players, RowFiller complete);
    void showFriend(Widget* row, const PlayerRow& player);
    void showBlocked(Widget* row, const PlayerRow& player);
    void showApplicant(Widget* row, const PlayerRow& player);

    bool hadGift(int cid) const;
    void giveGift(int cid);
};
