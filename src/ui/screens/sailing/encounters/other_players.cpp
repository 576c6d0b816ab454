/*
 * Runs two separate errands, each started by a request that waits with the sea held. For a card,
 * the caller's hold passes through held into the card's callback. For a robbery, lookOut leaves
 * the route and asks for a target, openLootView stores the fight and shows the comparison, and rob
 * asks the server's leave before robberyBegins opens the fight. Looking again replaces the target
 * on show.
 */
#include "ui/screens/sailing/encounters/other_players.h"

#include "data/models/hero.h"
#include "net/requests/battle.h"
#include "net/requests/pirates.h"
#include "net/requests/players.h"
#include "ui/common/notices/help.h"
#include "ui/common/players/card.h"
#include "ui/common/players/relations.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/screens/sailing/encounters/encounter_rules.h"
#include "ui/screens/sailing/fight_comparison.h"
#include "wire/pirates.h"
#include "wire/players.h"

namespace {

constexpr const char* VIEW = "sailing/navrelUI_sailing_startrob.csb";
constexpr const char* ROB = "button_start_rob";
// Codes of the server's refusals. openLootView also uses the first for a reply that lacks the
// target or one of the sides.
constexpr int CANNOT_LOOT_NOW = 2, TARGET_PROTECTED = 20;

}  // namespace

const ButtonTable<OtherPlayers> OtherPlayers::buttons = {
    {"button_outlook", &OtherPlayers::lookOut},
    {"button_refresh", &OtherPlayers::lookOut},
    {ROB, &OtherPlayers::rob},
    {"button_quit", &OtherPlayers::quit},
    {"button_rob_info", &OtherPlayers::explain},
};

const ReplyTable<OtherPlayers> OtherPlayers::replies = {
    on<wire::GetUserInfoByIdResult>(&OtherPlayers::cardTold, &OtherPlayers::cardRefused),
    on<wire::FindLootPlayerResult>(&OtherPlayers::openLootView, &OtherPlayers::nobodyFound),
    on<wire::LootPlayerResult>(&OtherPlayers::robberyBegins, &OtherPlayers::robberyRefused),
};

OtherPlayers::OtherPlayers(UISailHUD& hud) : HudPart(hud) {
    use(buttons, replies);
}

void OtherPlayers::askForCard(int cid, Hold hold) {
    held = std::move(hold);
    request::getUserInfoById(cid, &hud);
}

void OtherPlayers::cardTold(const wire::GetUserInfoByIdResult& player) {
    // The hold moves into the callback, so the sea stays held for as long as the card keeps that
    // callback, and held is left empty.
    const auto pressed = [this, hold = std::move(held)](
                             const CardPress& press) { ui::askAboutPlayer(hud, press); };
    ui::flushFriendDetail(hud, player, player.userCid == hero().cid, {pressed});
}

void OtherPlayers::cardRefused(int code) {
    tellRefusal(code, "TIP_SOCIAL_PLAYER_INFO_FAIL");
}

void OtherPlayers::lookOut() {
    // An open lookout makes the screen busy by itself, so being busy stops a first search but not
    // a refresh.
    const bool looksForAnother = hud.getView(VIEW);
    if ((hud.isBusy() && !looksForAnother) || hud.objectsToAutoTrade() || hud.objectsToExploring()) return;
    // The hold is taken and the request sent only once the route has been left.
    sea.leaveRouteFor([this](const Hold&) {
        held = hud.encounter();
        request::findLootPlayer(&hud);
    });
}

void OtherPlayers::openLootView(const wire::FindLootPlayerResult& target) {
    if (!target.info || !target.battleData || !hasBothSides(*target.battleData))
        return nobodyFound(CANNOT_LOOT_NOW);
    m_engageResult = wire::copy(*target.battleData);
    // The block belonged to the previous target. It is lifted here together with the button, which
    // robberyRefused may have dimmed.
    m_lootBlocked = false;
    Widget* view = hud.openView(VIEW);
    handHoldTo(view);
    showFightComparison(view, *m_engageResult, {target.info->nation, target.info->heroName});
    ui::setMoney(view, "label_speed_num", target.canBeLooted);
    ui::setActive(view, ROB, true);
    ui::setPhrase(view, "labe_ranson", "TIP_SAILING_BATTLE_NOT_LOSE_NEW");
    ui::placeAfter(view, "button_rob_info", "labe_ranson");
}

// When the player looked for another one, the first is still on show.
void OtherPlayers::nobodyFound(int code) {
    if (code == CANNOT_LOOT_NOW) UIInform::openConfirmYes(hud, "TIP_LOOT_PLAYER_INFO");
    stopWaiting();
}

void OtherPlayers::rob() {
    m_lootBlocked ? UIInform::openViewAutoClose(hud, "TIP_LOOT_PLAYER_FORBID") : request::lootPlayer(&hud);
}

void OtherPlayers::robberyBegins() {
    // The view takes its own hold with it when it closes, so another is needed until the fight has
    // been opened.
    const Hold hold = hud.encounter();
    hud.closeView(VIEW);
    if (m_engageResult) hud.openFightEvent(*m_engageResult);
}

void OtherPlayers::robberyRefused(int code) {
    if (code == CANNOT_LOOT_NOW) UIInform::openConfirmYes(hud, "TIP_LOOT_PLAYER_INFO");
    if (code != TARGET_PROTECTED) return;
    m_lootBlocked = true;
    // The button is dimmed but not disabled, so a further touch still reaches rob, which repeats
    // the notice without asking the server again.
    ui::setBright(hud.getViewRoot(VIEW), ROB, false);
    UIInform::openViewAutoClose(hud, "TIP_LOOT_PLAYER_FORBID");
}

void OtherPlayers::quit() {
    hud.closeView(VIEW);
    m_engageResult.reset();
    // The server still has the fight that the search opened. No report goes along, since the
    // robbery hasn't begun, and NpcEncounter::calledOff takes the reply.
    request::cancelFight(int(FightExit::cancel), nullptr, &hud);
}

void OtherPlayers::explain() {
    ui::flushInfoBtnView(hud, "TIP_SAILING_BATTLE_NOT_LOSE_TITLE", "TIP_SAILING_BATTLE_NOT_LOSE_CONTENT_NEW");
}
