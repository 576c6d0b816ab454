/*
 * Nothing here keeps track of which card is open: any outcome of the card's own request, even a
 * failed one, asks for the ranking list, and that answer settles whether a later press on invite
 * goes on to the shared dialogue.
 */
#include "ui/screens/palace/player_cards.h"

#include "net/requests/city.h"
#include "ui/common/players/card.h"
#include "ui/common/players/relations.h"
#include "wire/city.h"
#include "wire/players.h"

namespace palace {

const ReplyTable<PlayerCards> PlayerCards::replies = {
    onAnyOutcome<wire::GetUserInfoByIdResult>(&PlayerCards::cardTold),  // the card asks for itself
    on<wire::GetRankListResult>(&PlayerCards::ranksTold),
};

PlayerCards::PlayerCards(UIBasicLayer& palace) : ScreenPart(palace) {
    use(replies);
}

void PlayerCards::open(int cid) {
    ui::askForPlayerCard(screen, cid, handlers());
}

CardHandlers PlayerCards::handlers() {
    return {.pressed = [this](const CardPress& press) { pressed(press); }};
}

void PlayerCards::cardTold(const wire::GetUserInfoByIdResult&) {
    request::getRankList(&screen);
}

void PlayerCards::ranksTold(const wire::GetRankListResult& ranking) {
    isAdmin = ranking.isAdmin != 0;
}

void PlayerCards::pressed(const CardPress& press) {
    if (press.action == CardAction::invite) {
        // Until a first ranking list has come, a press on invite does nothing. After that the last
        // answer stays in force while a newer one is on its way.
        if (!isAdmin.has_value()) return;
        if (!*isAdmin) return UIInform::openConfirmYes(screen, "TIP_PALACE_INVITEGUILD_FAIL_NO_ADMIN");
    }
    ui::askAboutPlayer(screen, press, {.inviteTitle = "TIP_GULID_BUTTON_INVITATIONS"});
}

}  // namespace palace
