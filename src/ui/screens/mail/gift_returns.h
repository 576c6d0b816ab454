// Answering a friend's gift with a gift. Whether the sender still is a friend is asked afresh each time.
#pragma once
#include <optional>
#include <vector>

#include "ui/framework/replies.h"
#include "ui/framework/screen.h"

namespace wire {
struct GetFriendsListResult;
}

class UIEmail;
struct Letter;

class GiftReturns : public ScreenPart {
public:
    explicit GiftReturns(UIEmail& mail);

    bool IsSentGift(const Letter& gift) const;  // its sender can't be given another today
    void giveBack(int cid);

private:
    static const ReplyTable<GiftReturns> replies;

    UIEmail& mail;
    std::vector<int> served;      // who can't be given another today
    std::optional<int> receiver;  // while the list of friends is on its way

    void friendsTold(const wire::GetFriendsListResult& list);
    void friendsRefused(int code);
};
