/*
 * Notes who can't be given another gift and gives gifts in return. Both rest on the friend list:
 * each list that arrives renews served and redraws the mail, and if giveBack has left a receiver,
 * it also decides whether he is still a friend and gets the gift.
 */
#include "ui/screens/mail/gift_returns.h"

#include <algorithm>
#include <utility>

#include "net/reply.h"
#include "net/requests/players.h"
#include "ui/common/players/gifts.h"
#include "ui/screens/mail/email.h"
#include "wire/players.h"

const ReplyTable<GiftReturns> GiftReturns::replies = {
    on<wire::GetFriendsListResult>(&GiftReturns::friendsTold, &GiftReturns::friendsRefused),
};

GiftReturns::GiftReturns(UIEmail& mail) : ScreenPart(mail), mail(mail) {
    use(replies);
}

bool GiftReturns::IsSentGift(const Letter& gift) const {
    return std::ranges::count(served, gift.giftSender()) > 0;
}

void GiftReturns::giveBack(int cid) {
    receiver = cid;
    request::getFriendsList(&screen);
}

void GiftReturns::friendsTold(const wire::GetFriendsListResult& list) {
    served.assign(list.can_not_send_cid, list.can_not_send_cid + list.n_can_not_send_cid);
    mail.refresh();
    // Emptied at once, so that a later list, such as the one asked for after the gift, renews
    // served without giving again.
    const std::optional<int> cid = std::exchange(receiver, std::nullopt);
    if (!cid) return;
    for (const wire::FriendsDefine& player : wire::list(list.friends, list.n_friends))
        if (player.characterId == *cid)
            return ui::giveGift(screen, *cid, [this] { request::getFriendsList(&screen); });
    UIInform::openViewAutoClose(screen, "TIP_NOT_FRIEND_CANNOT_SEND_GIFT");
}

// At the opening of the mail they only mark who has had a gift.
void GiftReturns::friendsRefused(int code) {
    // The exchange stands first, so that the waiting receiver is dropped on every failure, even
    // one that shows no message.
    if (std::exchange(receiver, std::nullopt) && isRefusal(code))
        UIInform::openConfirmYes(screen, "TIP_SOCIAL_FRIEND_LIST_FAIL");
}
