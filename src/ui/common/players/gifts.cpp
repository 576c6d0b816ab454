/*
 * Sends a gift to one player and turns the reply into either a toast with the caller's follow-up
 * or a notice picked by the refusal's code.
 */
#include "ui/common/players/gifts.h"

#include "net/requests/players.h"
#include "ui/framework/errand.h"
#include "ui/framework/inform.h"
#include "wire/players.h"

// given is called without a test, so it has to hold a function.
void ui::giveGift(Node& owner, int cid, std::function<void()> given) {
    const auto done = [&owner, given = std::move(given)](const wire::SendActivitiesGiftResult&) {
        UIInform::openViewAutoClose(owner, "TIP_SOCIAL_GIVE_GIFT_SUCCESS");
        given();
    };
    const auto refused = [&owner](int code) {
        constexpr int GIVEN_TODAY = 101;
        UIInform::openConfirmYes(
            owner, code == GIVEN_TODAY ? "TIP_SOCIAL_GIVE_GIFT_FAIL" : "TIP_PUP_YOUR_GIFT_HAVE_GIVEOUT");
    };
    request::sendActivitiesGift(cid, Errand::under<wire::SendActivitiesGiftResult>(owner, done, refused));
}
