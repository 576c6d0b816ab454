/*
 * Asks the server for a revenge by the number of its log entry, and later judges the reply: a
 * forbidden raid or a reply without battle data ends in a notice, anything else goes on to the
 * battle.
 */
#include "ui/common/players/revenge.h"

#include "core/doors/sea.h"
#include "net/requests/pirates.h"
#include "ui/framework/inform.h"
#include "ui/framework/screen.h"
#include "ui/scenes/enter_battle.h"
#include "wire/pirates.h"

namespace {

enum RevengeRefusal { NO_REVENGE_NOW = 2, RAIDER_IS_PROTECTED = 3 };

}  // namespace

namespace ui {

void askForRevenge(UIBasicLayer& screen, int logId) {
    if (doors::isInEncounter()) return UIInform::openConfirmYes(screen, "TIP_REVENGE_LATER");
    request::startRevengeOnLootPlayer(logId, &screen);
}

bool startRevenge(Node& owner, const wire::FindLootPlayerResult& revenge) {
    // Tested before the battle data, so that a protected raider is named as the reason even when
    // the data is absent too. A reply without info passes.
    if (revenge.info && revenge.info->lootForbid) {
        tellRevengeRefused(owner, RAIDER_IS_PROTECTED);
        return false;
    }
    if (!revenge.battleData) {
        UIInform::openConfirmYes(owner, "TIP_SERVER_DATA_FIAL");
        return false;
    }
    return enterBattle(*revenge.battleData, {});
}

void tellRevengeRefused(Node& owner, int code) {
    if (code == NO_REVENGE_NOW) UIInform::openConfirmYes(owner, "TIP_LOOT_PLAYER_INFO");
    if (code == RAIDER_IS_PROTECTED) UIInform::openConfirmYes(owner, "TIP_CANNOT_LOOT_PLAYER_INFO");
}

}  // namespace ui
