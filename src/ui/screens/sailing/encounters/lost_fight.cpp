/*
 * Leads the player from one prompt to another until an answer can be sent. settle takes the price
 * from the voyage and holds the sea; offer, pay and askAgain then hand over to one another until
 * send carries a yes or a no. A refusal by the server leads back to the offer. An accepted answer
 * clears the saved fight and goes on to the closing dialog, or to a city when a war target is set.
 */
#include "ui/screens/sailing/encounters/lost_fight.h"

#include "core/doors/store.h"
#include "data/fight_kinds.h"
#include "data/models/hero.h"
#include "game/battle/saved_fight.h"
#include "net/reply.h"
#include "net/requests/battle.h"
#include "net/requests/sailing.h"
#include "ui/common/notices/costs.h"
#include "ui/common/voyages/trip_home.h"
#include "wire/battle.h"
#include "wire/sailing.h"

// settled returns early when it asks to reach a city, so a refusal of that request must end the
// wait here.
const ReplyTable<LostFight> LostFight::replies = {
    on<wire::EndFailedFightByNTicketResult>(&LostFight::settled, &LostFight::refused),
    onRefused<wire::ReachCityResult, LostFight>(&LostFight::stopWaiting),
};

LostFight::LostFight(UISailHUD& hud) : HudPart(hud) {
    use(replies);
}

void LostFight::settle(const wire::GetSailInfoResult& voyage) {
    m_saveShipCost = voyage.saveShipCost;
    held = hud.encounter();
    offer();
}

void LostFight::offer() {
    ui::flushNConfirmView(
        hud,
        {"TIP_SAILING_BATTLE_SAVE_SHIP_TITLE", "TIP_SAILING_BATTLE_SAVE_SHIP_CONTENT", m_saveShipCost,
            Sound::none},
        [this] { pay(); }, [this] { askAgain(); });
}

void LostFight::pay() {
    // Equality is enough: at a cost of 50, a purse of 50 pays, while 49 brings the offer back with
    // the store opened after it.
    if (hero().golds() >= m_saveShipCost) return send(true);
    offer();
    doors::store(StorePage::gold);
}

void LostFight::askAgain() {
    // Backing out of this question returns to the offer, so neither prompt can be closed without
    // an answer.
    UIInform::askBeforeLoss(
        hud, {"TIP_RANSOM", "ARE_YOU_OK"}, [this] { send(false); }, [this] { offer(); });
}

void LostFight::send(bool pays) {
    request::endFailedFightByNTicket(pays, int(FightType::npc), &hud);
}

// For want of money a prompt leads to the store, and the offer stays behind it.
void LostFight::refused(const Reply& refusal) {
    const auto offerAgain = [this] { offer(); };
    NRErrorHandler::isForPage(refusal) ? impasse.tell(hud, "TIP_SERVER_DATA_FIAL", offerAgain)
                                       : hud.after("offer", 0, offerAgain);
}

void LostFight::settled(const wire::EndFailedFightByNTicketResult& result) {
    // Whether he paid is read from the server's result, not from what send asked for.
    const bool hasPaid = result.useNTicket >= 1;
    hero().lastSafeCityId = result.last_safe_city;
    SavedFight::clear({result.user_positive_skills, result.n_user_positive_skills});
    if (hero().warTargetCityId) return request::reachCity(-1, -1, &hud);
    ui::openSaillingDialog(
        hud, {hasPaid ? FailedVoyage::ransomPaid : FailedVoyage::ransomRefused, result.lostCoin});
    stopWaiting();
}
