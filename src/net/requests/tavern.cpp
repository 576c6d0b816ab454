/*
 * Sends the tavern's requests: food, gifts, news, treasure maps, captains, crew, side tasks and
 * dice. Each call fills one wire message and gives it to send(), with no state kept in between.
 * The switches such as refresh, useGold and fastHire are ints that are passed on as they are, not
 * bools. The last two dice requests change their asker through withoutLoading() first.
 */
#include "net/requests/tavern.h"

#include "net/requests/send.h"
#include "wire/tavern.h"

void request::getBarInfo(int refreshCaptain, Asker asker) {
    send(wire::GetBarInfo{.refreshCaptain = refreshCaptain}, asker);
}

void request::barConsume(int itemId, int actionCode, Asker asker) {
    // actionCode is written first because initializers must keep the order of the wire struct, not
    // that of the parameters.
    send(wire::BarConsume{.actionCode = actionCode, .itemId = itemId}, asker);
}

void request::treatBargirl(Asker asker) {
    send(wire::TreatBargirl{}, asker);
}

void request::giveBargirlGift(int itemId, int itemType, Asker asker) {
    send(wire::GiveBargirlGift{.itemId = itemId, .itemType = itemType}, asker);
}

void request::getIntelligence(std::optional<int> type, std::optional<int> param, Asker asker) {
    // An optional number travels as a flag and a value, so that a missing one differs from a real
    // 0. For example, no type and a param of 5 give has_type = false, type = 0, has_param = true,
    // param = 5, while a type of 0 gives has_type = true.
    send(wire::GetIntelligence{.has_type = type.has_value(),
             .type = type.value_or(0),
             .has_param = param.has_value(),
             .param = param.value_or(0)},
        asker);
}

void request::getAllTreasureMaps(Asker asker) {
    send(wire::GetAllTreasureMaps{}, asker);
}

void request::unlockTreasureMap(int id, int useGold, Asker asker) {
    send(wire::UnlockTreasureMap{.id = id, .use_gold = useGold}, asker);
}

void request::getCaptain(int index, Asker asker) {
    send(wire::GetCaptain{.index = index}, asker);
}

void request::refreshCaptainList(int useGold, Asker asker) {
    send(wire::RefreshCaptainList{.useGold = useGold}, asker);
}

void request::getHiredCaptains(Asker asker) {
    send(wire::GetHiredCaptains{}, asker);
}

void request::fireCaptain(int captainId, Asker asker) {
    send(wire::FireCaptain{.captainId = captainId}, asker);
}

void request::getAvailCrewNum(Asker asker) {
    send(wire::GetAvailCrewNum{}, asker);
}

void request::getCrew(int count, int fastHire, Asker asker) {
    send(wire::GetCrew{.count = count, .fastHire = fastHire}, asker);
}

void request::calFastHireCrew(Asker asker) {
    send(wire::CalFastHireCrew{}, asker);
}

void request::tarvenFireSailors(int fireCrewNum, Asker asker) {
    // The message is FireCrew, so look for that name when following this request to its reply.
    send(wire::FireCrew{.fire_crew_num = fireCrewNum}, asker);
}

void request::getTaskList(int refresh, Asker asker) {
    send(wire::GetTaskList{.refresh = refresh}, asker);
}

void request::handleTask(int taskId, int actionCode, Asker asker) {
    send(wire::HandleTask{.taskId = taskId, .actionCode = actionCode}, asker);
}

void request::GetPlayDiceDetail(int64_t betType, int64_t betNum, int diceNum, Asker asker) {
    // Type and amount of the bet are 64 bits wide all the way into the message, while the number
    // of dice is an int.
    send(wire::PlayDice{.bet_type = betType, .bet_num = betNum, .dice_num = diceNum}, asker);
}

void request::GetDiceResult(Asker asker) {
    // This sends a ConfirmDice message, so it is more than a plain query by its name on the wire.
    send(wire::ConfirmDice{}, withoutLoading(asker));
}

void request::GetDiceWinsResult(Asker asker) {
    send(wire::GetDiceWins{}, withoutLoading(asker));
}
