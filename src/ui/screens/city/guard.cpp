/*
 * Leads the conversation at the landing. openGuardChat picks a line from the visit's standing, say
 * hands it to the GuardSpeech, and guardLineRead decides by m_guardChatKind what follows once it
 * has been read: a question, another line or the end. The replies to fee and disguise mark the
 * city data and reopen the conversation from a given point. The novice's presents are fetched
 * alongside, and may come before or after the touch that opens them.
 */
#include "ui/screens/city/guard.h"

#include "data/global_config.h"
#include "data/models/hero.h"
#include "data/picture_paths.h"
#include "data/static/localization.h"
#include "data/sums.h"
#include "net/requests/items.h"
#include "net/requests/sailing.h"
#include "net/requests/tasks.h"
#include "ui/framework/story_fades.h"
#include "ui/framework/texts.h"
#include "ui/screens/city/scenery.h"
#include "wire/city.h"
#include "wire/items.h"
#include "wire/sailing.h"
#include "wire/tasks.h"

namespace {

constexpr int NOVICE_SEEN_OFF = 10;  // a state of the main task

// Soldier's lines carry the portrait of the city where the hero is; all others are spoken by the
// first mate.
GuardLine lineOf(GuardChat kind) {
    const std::string text =
        ui::fill(ui::phrase(guardTextKey(kind)), {{"[heroname]", ui::literally(hero().heroName)}});
    if (isSoldiersLine(kind))
        return {getNpcPath(hero().lastCityId, FIGUR_SOLDIER), ui::phrase("TIP_MAIN_GUARD"), text};
    return {getCheifIconPath(), Localization::firstMateName(), text};
}

}  // namespace

// After a refusal the guard still stands there: a touch brings his question back.
const ReplyTable<CityGuard> CityGuard::replies = {
    on<wire::PayLandingFeeResult>(&CityGuard::landingFeePaid),
    on<wire::QueryItemResult>(&CityGuard::disguisesCounted),
    on<wire::UseSudanMaskResult>(&CityGuard::disguiseWorn),
    on<wire::GetPretaskItemsResult>(&CityGuard::presentsTold, &CityGuard::presentsRefused),
};

CityGuard::CityGuard(CityVisit& visit, Street& street)
    : CityPart(visit),
      street(street),
      speech(screen, ui::find(root, "panel_dialog"), [this] { guardLineRead(); }) {
    use(replies);
}

// More than a question: any objection but none starts the guard's line at once.
bool CityGuard::letsPass(GuardChat objection) {
    if (objection != GuardChat::none) say(objection);
    return objection == GuardChat::none;
}

void CityGuard::openGuardChat(GuardChat from) {
    Standing now = visit.standing();
    // now is a copy, so clearing the two flags leaves the visit itself untouched.
    if (speech.isOnStage()) now.lostFight = now.wonTaskBattle = false;  // news only opens a conversation
    const GuardChat kind = now.conversationFrom(from);
    if (kind == GuardChat::none) return endGuardChat();
    // The detour below is only for a soldier's line that would open the conversation with a wanted
    // player. Once somebody is on stage, the line is said as it is.
    if (!isSoldiersLine(kind) || !now.isWanted || speech.isOnStage()) return say(kind);

    // Neither fee nor disguise helps who is wanted: the soldier comes, and the aide says so.
    m_guardChatKind = GuardChat::wanted;
    GuardLine line = lineOf(GuardChat::wanted);
    // Only the portrait is the soldier's; name and text remain those of the wanted line. When it
    // has been read, guardLineRead falls to its default and ends the chat.
    line.portrait = lineOf(kind).portrait;
    speech.say(std::move(line));
}

void CityGuard::newbieGuideEnd() {
    say(GuardChat::firstWord);
}

void CityGuard::say(GuardChat kind) {
    // Stored first, since guardLineRead later goes by it.
    m_guardChatKind = kind;
    GuardLine line = lineOf(kind);
    // The request goes out when the last letter has been typed, without waiting for a touch, so
    // the presents may already be there when the player touches.
    if (kind == GuardChat::secondWord) line.typed = [this] { askForPresents(); };
    speech.say(std::move(line));
}

// Also reached when there was nothing to say. leave() then does nothing, but the bounty board and
// the greeting job still get their turn.
void CityGuard::endGuardChat() {
    speech.leave();
    street.checkBountyBoardSoon();
    screen.notifyCompleted(JOB_GREETING);
}

// After a lost fight, for example, the chat goes on from hostile; if that line is said and read,
// the fee is asked for, and paying it continues from over.
void CityGuard::guardLineRead() {
    switch (m_guardChatKind) {
        case GuardChat::hostile: return askForLandingFee();
        case GuardChat::disguise: return askForDisguise();
        case GuardChat::firstWord: return say(GuardChat::secondWord);
        case GuardChat::lostFight:
        case GuardChat::taskBattle: return openGuardChat(GuardChat::hostile);
        case GuardChat::secondWord: handOverPresents(); return endGuardChat();
        default: return endGuardChat();
    }
}

void CityGuard::askForLandingFee() {
    const std::string text = ui::fill(ui::phrase("TIP_HOSTILITY_LANDED_COST"),
        {{"[num]", NRGlobalConfig::GetConfigValue("city_landing_fee")}});
    const auto pay = [this] {
        // The standing is read again at the tap: if the fee is no longer owed by then, the chat
        // ends without a payment.
        visit.standing().owesLandingFee ? request::payLandingFee(&screen) : endGuardChat();
    };
    UIInform::openConfirmYesOrNO(screen,
        {.title = "IDS_HOSTILITY_LANDED_COST", .text = text, .isLiteral = true}, pay,
        [this] { endGuardChat(); });
}

void CityGuard::landingFeePaid() {
    UIInform::openViewAutoClose(screen, "TIP_MAIN_LANDING_FEES");
    setMainLayerButton(root, true);
    if (visit.m_cityData) visit.m_cityData->paid_landing_fee = 1;
    openGuardChat(GuardChat::over);
}

void CityGuard::askForDisguises() {
    request::queryItem(int(ThingKind::item), {DISGUISE_ITEM}, CARRIED, 0, &screen);
}

void CityGuard::disguisesCounted(const wire::QueryItemResult& reply, const wire::QueryItem& asked) {
    // Counts of goods arrive in the same reply type and must not overwrite the number of
    // disguises.
    if (ThingKind(asked.item_type) != ThingKind::item || reply.n_itemBack != 1) return;
    if (reply.itemBack[0]->item_id == DISGUISE_ITEM) m_sudanMaskCount = reply.itemBack[0]->item_count;
}

void CityGuard::flushSudanMaskNum(int bought) {
    m_sudanMaskCount = limitedSum(m_sudanMaskCount, bought);
}

void CityGuard::askForDisguise() {
    if (m_sudanMaskCount == 0) {
        // The guard stays on stage behind the notice. With the kind set to over, the next touch
        // ends the chat instead of bringing the notice again.
        m_guardChatKind = GuardChat::over;
        return UIInform::openConfirmYes(screen, "TIP_MAIN_USE_PROP2");
    }
    UIInform::openConfirmYesOrNO(
        screen, {"TIP_MAIN_USE_PROP1_TITLE", "TIP_MAIN_USE_PROP1"},
        [this] { request::useSudanMask(DISGUISE_ITEM, &screen); }, [this] { endGuardChat(); });
}

void CityGuard::disguiseWorn() {
    UIInform::openViewAutoClose(screen, "TIP_MAIN_USE_PROP_SUCCESS");
    setMainLayerButton(root, true);
    if (visit.m_cityData) visit.m_cityData->hasSudanMask = 1;
    // Goes on from lostFight, not from over as after the fee, so further objections can still be
    // raised.
    openGuardChat(GuardChat::lostFight);
}

// The gifts with which a novice leaves the story.
void CityGuard::askForPresents() {
    request::getPretaskItems(&screen);
}

// They open when the player has heard of them. The server gives them once, and may have done so by then.
void CityGuard::handOverPresents() {
    // If the answer to the first request is here, the presents open now. Otherwise the mark is set
    // and the request repeated, and presentsTold opens them on arrival.
    if (m_presents) return openPresents();
    m_presentItemsAsked = true;
    askForPresents();
}

// Whoever leaves before that hears it all again.
void CityGuard::presentsTold(const wire::GetPretaskItemsResult& reply) {
    // Sent before the test for emptiness, so an empty answer moves the main task on as well.
    request::setMainTaskStatus("", NOVICE_SEEN_OFF, insistently(nullptr));
    const Present present = Present::of(reply);
    if (present.isEmpty()) return ui::resumeStory();
    m_presents = present;
    if (std::exchange(m_presentItemsAsked, false)) openPresents();
}

// For the second time, since the first goes unnoticed.
void CityGuard::presentsRefused(int code) {
    // A refusal of the early request finds the mark unset and does nothing, because
    // handOverPresents will ask again. Only a refusal after that moves the main task on without
    // presents.
    if (isRefusal(code) && std::exchange(m_presentItemsAsked, false))
        request::setMainTaskStatus("", NOVICE_SEEN_OFF, insistently(nullptr));
}

void CityGuard::openPresents() {
    // Both callers make sure that m_presents is set. The exchange empties it, so the same presents
    // do not open twice.
    ui::showPresent(*std::exchange(m_presents, std::nullopt));
}
