/*
 * Handles the replies that matter whichever screen is up. A lost link ends the screen's listening;
 * any other reply is claimed by the first screen on scene that gets it. An accepted login enters
 * the game, and the answer to a story dialog settles the pending dialog, shows coins or gold won,
 * and lets the place behind the dialog go on.
 */
#include "ui/common/base_replies.h"

#include "core/doors/tavern.h"
#include "core/scene_tags.h"
#include "net/protocol.h"
#include "ui/common/dialogs/result_list.h"
#include "ui/common/pop_ups.h"
#include "ui/common/progress/gain_panel.h"
#include "ui/framework/inform.h"
#include "ui/framework/story_fades.h"
#include "ui/framework/thing_cells.h"
#include "ui/scenes/enter_game.h"
#include "wire/login.h"
#include "wire/tasks.h"

namespace {

void goOnAfterDialog(UIBasicLayer* place) {
    if (place) place->notifyCompleted(JOB_TRIGGER_DIALOG);
}

void closeRawardEvent(UIBasicLayer& screen) {
    if (UICommon* popUps = UICommon::of(screen)) popUps->closeView();
    UIBasicLayer* city = screenOf(SCENE_TAG::city);
    goOnAfterDialog(city ? city : seaScreen());
}

void showRewards(UIBasicLayer& screen, const wire::CompleteDialogsResult& reply) {
    ui::flushPlayerAddExpOrFrame(screen, reply.rewardExp, reply.rewardFame);

    Widget* view = ui::openResultList(
        screen, ui::phrase("TIP_PUP_REWARD_TITLE"), {}, [&screen] { closeRawardEvent(screen); });
    if (reply.rewardCoin) ui::appendReward(view, reply.rewardCoin);
    if (reply.rewardGold) ui::appendReward(view, reply.rewardGold, getNticketOrCoinPath(MoneyId::premium, 1));
}

void dialogCompleted(UIBasicLayer& screen, const wire::CompleteDialogsResult& reply) {
    constexpr int DATA_FAULTS[] = {2, 3};
    UIBasicLayer* place = ui::storyScreen();
    // Read the pending id here, before it is cleared below: a refusal leaves that id as the heard
    // one, a success leaves 0.
    ui::heardDialogId() = reply.failed ? ui::pendingDialog().dialogId : 0;
    if (std::ranges::count(DATA_FAULTS, reply.failed))
        UIInform::openViewAutoClose(screen, "TIP_SERVER_DATA_FIAL");
    // A refusal keeps the pending dialog as it is, yet the place must still be told, whatever the
    // code was.
    if (reply.failed) return goOnAfterDialog(place);

    ui::pendingDialog() = {};
    if (reply.rewardCoin > 0 || reply.rewardGold > 0) showRewards(screen, reply);
    // Both lookups can give null, and two nulls would compare equal, so the place is tested first.
    if (place && place == screenOf(SCENE_TAG::tavern)) doors::setBarGirlFavour(reply.bargirlprestige);
    goOnAfterDialog(place);
}

}  // namespace

namespace ui {

void handleBaseReply(UIBasicLayer& screen, const Reply& reply) {
    if (reply.failed == LINK_LOST) {
        logLine("network is disconnect...");
        return protocol().unregisterMessageCallback(screen);
    }
    // The order matters: a screen off scene returns before the exchange and so leaves the reply
    // unclaimed for the next one.
    if (!screen.onScene() || std::exchange(reply.isBaseHandled, true)) return;

    if (const auto* login = wire::as<wire::EmailLoginResult>(reply.message); login && isAccepted(*login))
        enterGame(login->mainTaskStatus);
    if (const auto* dialog = wire::as<wire::CompleteDialogsResult>(reply.message))
        dialogCompleted(screen, *dialog);
    else if (reply.type == wire::type<wire::CompleteDialogsResult>.descriptor)
        goOnAfterDialog(ui::storyScreen());  // the answer never came
}

}  // namespace ui
