/*
 * Sends the player's requests on trade, money, dice, sea positions, sales, skills and mazes, along
 * with two reports. All but SendCheckNickName and SendPing go through send, which adds the session
 * and does nothing without one; those two use post and carry no session. Requests wrapped in
 * silently are not counted for the loading window, so they can run behind the player's back.
 */
#include "net/requests/senders/send.h"

using namespace senders;

void NRMsgFunc1::SendFetchGlobalConfig(Asker asker) {
    send(wire::GetGlobalConf{}, asker);
}

void NRMsgFunc1::SendAutoTradeRequest(
    int crewNum, int cityIndex, int cityCount, int allowTrade, Asker asker) {
    // The message has another order than the parameters, and only the field names keep the four
    // ints apart. A call with 30, 1, 4, 1 gives crew_num 30, city_index 1, city_count 4 and
    // allow_trade 1. The crew number also needs its has_ flag.
    send(wire::AutoTrade{.city_count = cityCount,
             .city_index = cityIndex,
             .allow_trade = allowTrade,
             .has_crew_num = true,
             .crew_num = crewNum},
        withoutLoading(asker));
}

void NRMsgFunc1::SendSetAutoTradeStatus(int status, Asker asker) {
    send(wire::SetAutoTradeStatus{.status = status}, silently(asker));
}

void NRMsgFunc1::SendGetMyMoney(Asker asker) {
    send(wire::GetMyMoney{}, silently(asker));
}

void NRMsgFunc1::GetRankingInfo(int type, Asker asker) {
    send(wire::GetRanking{.type = type}, asker);
}

// The bet is 64 bits wide in both type and amount; only the number of dice is an int.
void NRMsgFunc1::GetPlayDiceDetail(int64_t betType, int64_t betNum, int diceNum, Asker asker) {
    send(wire::PlayDice{.bet_type = betType, .bet_num = betNum, .dice_num = diceNum}, asker);
}

// Despite its name this sends ConfirmDice, a message of its own beside the PlayDice of
// GetPlayDiceDetail.
void NRMsgFunc1::GetDiceResult(Asker asker) {
    send(wire::ConfirmDice{}, silently(asker));
}

void NRMsgFunc1::GetDiceWinsResult(Asker asker) {
    send(wire::GetDiceWins{}, silently(asker));
}

// The message points into param, which the caller keeps alive for the whole call.
void NRMsgFunc1::ReportNewPlayerAction(int action, const std::string& param, Asker asker) {
    send(wire::NewPlayerReport{.action = action, .param = param.c_str()}, silently(asker));
}

void NRMsgFunc1::SlowNetWorkReport(int action, int average, int peak, Asker asker) {
    send(wire::SlowNetworkReport{.action = action, .average = average, .peak = peak}, silently(asker));
}

void NRMsgFunc1::GetSeaSearch(int positionX, int positionY, Asker asker) {
    send(wire::SeaSearch{.position_x = positionX, .position_y = positionY}, asker);
}

void NRMsgFunc1::GetGeography(int positionX, int positionY, Asker asker) {
    send(wire::Geography{.position_x = positionX, .position_y = positionY}, asker);
}

void NRMsgFunc1::GetNewSalvage(int positionX, int positionY, Asker asker) {
    send(wire::NewSalvage{.position_x = positionX, .position_y = positionY}, asker);
}

void NRMsgFunc1::GetHolidaySaleData(Asker asker) {
    send(wire::GetHolidaySale{}, asker);
}

void NRMsgFunc1::GetBuyHolidaySaleItemData(int uniqueId, Asker asker) {
    send(wire::BuyHolidaySaleItem{.unique_id = uniqueId}, asker);
}

void NRMsgFunc1::GetPlayerSkillProficiencyResult(Asker asker) {
    send(wire::GetPlayerSkillProficiency{}, asker);
}

void NRMsgFunc1::TrainSkillPro(int skillId, int num, Asker asker) {
    send(wire::TrainSkillProficiency{.skill_id = skillId, .num = num}, asker);
}

void NRMsgFunc1::GetAllLandscapeInfo(Asker asker) {
    send(wire::GetAllLandscape{}, asker);
}

// Goes through post, so a name can be checked before there is a session. post has no overload for
// an Asker, hence the explicit optionsFor.
void NRMsgFunc1::SendCheckNickName(const std::string& name, Asker asker) {
    post(wire::CheckName{.name = name.c_str()}, optionsFor(asker));
}

void NRMsgFunc1::SendPing() {
    constexpr int TIMEOUT = 55;  // seconds
    // Only the timeout is given, so the other options keep their defaults and no asker is named.
    // With post the ping also works before a login.
    post(wire::PingServer{}, {.timeoutSec = TIMEOUT});
}

void NRMsgFunc1::SendGetMazeList(Asker asker) {
    send(wire::GetMazeNoteList{}, asker);
}

void NRMsgFunc1::SendGetUnlockMazeNote(int64_t itemId, Asker asker) {
    send(wire::UnlockMazeNote{.item_id = itemId}, asker);
}

void NRMsgFunc1::SendGetWantedStatus(int forceId, Asker asker) {
    send(wire::GetWantedStatus{.forceId = forceId}, asker);
}

void NRMsgFunc1::SendEngageInFightForTask(int npcId, Asker asker) {
    send(wire::EngageInFightForTask{.npcid = npcId}, asker);
}

// A maze position is a bookmark point in the message; SendGetMazePos asks for it by the same kind
// of id.
void NRMsgFunc1::SendSetMazePos(int id, int x, int y, Asker asker) {
    send(wire::SetBookmarkPoint{.id = id, .x = x, .y = y}, asker);
}

void NRMsgFunc1::SendGetMazePos(int id, Asker asker) {
    send(wire::GetBookmarkPoint{.id = id}, asker);
}
