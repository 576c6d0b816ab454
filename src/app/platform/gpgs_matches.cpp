/*
 * Starts turn-based matches, keeps the latest one as the manager's current match and tells the
 * screens about it by named notices. A quick match, an invitation and the inbox each ask the
 * service and end in a handler that onMainThread brings back to the main thread. A handler stores
 * the match before it posts the notice of the outcome, so a listener can read it. The other
 * operations act on that stored match and do not change it.
 */
#include "app/platform/gpgs_manager.h"
#include "engine/core/app.h"
#include "engine/core/log.h"
#include "engine/core/notices.h"

namespace {

using MatchAction = GamesService::MatchAction;
using MatchConfig = GamesService::MatchConfig;
using Status = TurnBasedMatch::Status;

TurnBasedMatch& current() {
    return GPGSManager::getInstance().currentMatch;
}

// A handler that the service may call on any thread.
template <class Answer>
std::function<void(int, const Answer&)> onMainThread(void (*handler)(int, const Answer&)) {
    // The answer is copied into the posted task, since the service's reference need not last until
    // the main thread gets to it.
    return [handler](int status, const Answer& answer) { app().post([=] { handler(status, answer); }); };
}

// Asks the service for the player and waits for the answer, so the calling thread stands still
// meanwhile.
void logOwnName(int seat) {
    if (const auto service = GPGSManager::GetGameServices())
        logLine("player%d name:%s", seat, service->FetchSelfBlocking().name.c_str());
}

void quickMatchMade(int status, const TurnBasedMatch& match) {
    if (status != GamesService::VALID) {
        logLine("quick match failed with a result of %d", status);
        return notices().post("QFailed");
    }
    current() = match;
    // Data in the match mean that somebody has already taken a turn, so this player joined as
    // number 2; without data the player opened it and is number 1.
    logOwnName(match.hasData ? 2 : 1);
    notices().post(match.hasData ? "Q2Success" : "Q1Success");
}

void invitationMade(int status, const TurnBasedMatch& match) {
    if (status != GamesService::VALID) return notices().post("showInviteFailedPopWindow");
    current() = match;
    logOwnName(1);
    notices().post("showInviteSuccessPopWindow");
}

void createMatch(const MatchConfig& config, void (*made)(int, const TurnBasedMatch&)) {
    const auto service = GPGSManager::GetGameServices();
    if (!service) return;
    notices().post("showConnectingPopWindow");
    // `made` runs later, and only if there was a service to ask; without one neither the
    // connecting notice nor an outcome is posted.
    service->CreateTurnBasedMatch(config, onMainThread(made));
}

void playersSelected(int status, const MatchConfig& config) {
    logLine("selected match %d", status);
    // An invitation takes two answers: the selection gives the config, and creating the match from
    // it leads to invitationMade. A selection that fails is only logged.
    if (status == GamesService::VALID) createMatch(config, invitationMade);
}

void matchChosen(int status, const TurnBasedMatch& match) {
    if (status != GamesService::VALID) return logLine("match inbox closed with a result of %d", status);
    notices().post("showConnectingPopWindow");
    current() = match;
    // Statuses without a case of their own, such as invited or pendingCompletion, go on to
    // "enterGame".
    switch (match.status) {
        case Status::theirTurn: return notices().post("showNotYourTurnPopWindow");
        case Status::myTurn: logOwnName(1); return notices().post("enterWagonSelect_1");
        case Status::completed: return notices().post("showItsCompletedPopWindow");
        default: return notices().post("enterGame");
    }
}

void actOnMatch(MatchAction action, const char* done) {
    const auto service = GPGSManager::GetGameServices();
    if (!service) return;
    // This answer may come on any thread and is not posted to the main one, as it only logs.
    // `done` is kept as a bare pointer, so callers must pass text that lasts, such as a literal.
    service->ActOnMatch(action, current(), [done](int status) {
        if (status == GamesService::VALID) return logLine("%s", done);
        logLine("match action failed with a result of %d", status);
    });
}

}  // namespace

void GPGSManager::QuickMatch() {
    createMatch({.minimumAutomatching = 1, .maximumAutomatching = 1}, quickMatchMade);
}

void GPGSManager::InviteFriend() {
    if (const auto service = GetGameServices())
        service->ShowPlayerSelectUI(1, 1, onMainThread(playersSelected));
}

void GPGSManager::ShowMatchInbox() {
    if (const auto service = GetGameServices()) service->ShowMatchInboxUI(onMainThread(matchChosen));
}

void GPGSManager::LeaveMatch() {
    // The service has separate actions for leaving in and out of turn. Any status but myTurn
    // counts as out of turn.
    const bool myTurn = current().status == Status::myTurn;
    actOnMatch(myTurn ? MatchAction::leaveInMyTurn : MatchAction::leaveInTheirTurn, "Left the game");
}

void GPGSManager::CancelMatch() {
    actOnMatch(MatchAction::cancel, "Match cancelled");
}

void GPGSManager::DismissMatch() {
    actOnMatch(MatchAction::dismiss, "Match dismissed");
}

void GPGSManager::Rematch() {
    actOnMatch(MatchAction::rematch, "Rematch made");
}

void GPGSManager::ConfirmPendingCompletion() {
    actOnMatch(MatchAction::confirmCompletion, "Completion confirmed");
}

int GPGSManager::GetNextParticipant() {
    const auto service = GetGameServices();
    const std::string ownId = service ? service->FetchSelfBlocking().id : "";
    const auto& participants = current().participants;
    const int count = participants.size();
    logLine("# of participants: %d", count);

    // Ends at -1 when no participant has the player's id.
    int own = count - 1;
    while (own >= 0 && participants[own].playerId != ownId) --own;
    if (own < 0) {
        logLine("Local player not found in a match?");
        return NEXT_IS_AUTOMATCHED;
    }
    // Goes backwards from the seat before the player's own and stops before reaching it. With 3
    // participants and own = 1, `ahead` 2 gives index 0 and `ahead` 1 gives index 2. With a single
    // participant the loop does not run.
    for (int ahead = count - 1; ahead > 0; --ahead) {  // the last one round the table
        const int index = (own + ahead) % count;
        if (participants[index].canPlay) return index;
    }
    // Nobody else can play, so the result depends on whether a seat is still open for
    // automatching.
    return current().automatchingSlots > 0 ? NEXT_IS_AUTOMATCHED : NO_NEXT_PARTICIPANT;
}

void GPGSManager::TakeTurn() {
    if (!GetGameServices()) return;
    notices().post("gameshowpopwindowlistener");
    notices().post("wagonselectshowpopwindowlistener");
    logLine("next participant: %d", GetNextParticipant());
}
