/*
 * Runs senders of NRMsgFunc1 and compares what leaves with a literal text: the message's name,
 * then its fields as JSON. Arguments are mostly small and different from one another, so swapping
 * two of them changes the text. Fields stand in the message's order, which is often not that of
 * the arguments. The maze reports take no arguments and read LandWarriorData instead, so their
 * test must fill that singleton before it sends.
 */
#include "data/models/land_warrior.h"
#include "request_test.h"

using Senders = RequestTest;

// The second argument of SendInsertUserName is the gender and the third the icon, though the text
// shows them the other way round. SendCreateCharacter adds an osType that its caller does not
// pass.
TEST_F(Senders, Account) {
    expectSent({
        {[] { NRMsgFunc1::SendInsertUserName("Anne", 2, 3); },
            R"(InsertUserName {"userName": "Anne", "iconIdx": 3, "gender": 2})"},
        {[] { NRMsgFunc1::SendCreateCharacter(2, 3); },
            R"(CreateCharacter {"companionType": 2, "nationIdx": 3, "osType": 1})"},
    });
}

TEST_F(Senders, City) {
    expectSent({
        {[] { NRMsgFunc1::SendGetBuildRequire(1, 2); }, R"(GetBuildRequire {"type": 1, "item_id": 2})"},
        {[] { NRMsgFunc1::SendBuyFromUnionShop(1, 2, 3); },
            R"(BuyFromUnionShop {"unique_id": 1, "type": 2, "amount": 3})"},
        {[] { NRMsgFunc1::SendGetTitles({}); }, "GetTitles {}"},
    });
}

TEST_F(Senders, Events) {
    expectSent({
        {[] { NRMsgFunc1::SendGetRacingRanking(1, 2); }, R"(GetRacingRanking {"type": 1, "level": 2})"},
        {[] { NRMsgFunc1::SendSendMercenary(1, 2); }, R"(SendMercenary {"city_id": 1, "mercenary_num": 2})"},
        {[] { NRMsgFunc1::SendDisassemBleWithShip(1, 2); },
            R"(DisassembleShip {"ship_unique_id": 1, "ship_id": 2})"},
        {[] { NRMsgFunc1::SendDisassemBleWithEquip(1, 2); },
            R"(DisassembleShipPart {"unique_id": 1, "item_id": 2})"},
        {[] { NRMsgFunc1::SendUnionBuyBack(1, 2, 3, 4); },
            R"(UnionBuyBack {"item_id": 1, "item_amount": 2, "item_type": 3, "type": 4})"},
    });
}

// Items are given as id, type, amount: (506, 3, 2) becomes item_type 3, item_id 506, item_amount
// 2. Item 508 counts as supply: its 7 goes to drop_supply, and drop_item stays present but empty.
// An empty third argument drops extra_id, whereas an option_id of 0 is still written.
TEST_F(Senders, Maze) {
    expectSent({
        {[] { NRMsgFunc1::SendStartMazeExplore(1, 2, 3); },
            R"(StartMazeExplore {"type": 1, "id": 2, "extra_id": 3})"},
        {[] { NRMsgFunc1::SendStartMazeExplore(1, 2, {}); }, R"(StartMazeExplore {"type": 1, "id": 2})"},
        {[] { NRMsgFunc1::SendUseItemInMaze(506, 3, 2); },
            R"(UseItemInMaze {"use_item": {"item_type": 3, "item_id": 506, "item_amount": 2}})"},
        {[] { NRMsgFunc1::SendDropItemInMaze(505, 3, 2); },
            R"(DropItemInMaze {"drop_item": {"item_type": 3, "item_id": 505, "item_amount": 2}})"},
        {[] { NRMsgFunc1::SendDropItemInMaze(508, 3, 7); },
            R"(DropItemInMaze {"drop_item": {}, "drop_supply": 7})"},
        {[] { NRMsgFunc1::SendMazeNpcExchangeItem(4, 0, true); },
            R"(ExchangeItemInMaze {"exchange_id": 4, "option_id": 0})"},
        {[] { NRMsgFunc1::SendMazeBuffChange(12, false); }, R"(ChangeBuff {"type": 2, "buff_id": 12})"},
    });
}

// The bets lie above 4294967295, the largest number of 32 bits: cut to that width, 5000000001
// would arrive as 705032705.
TEST_F(Senders, Player) {
    expectSent({
        {[] { NRMsgFunc1::SendAutoTradeRequest(1, 2, 3, 4); },
            R"(AutoTrade {"city_count": 3, "city_index": 2, "allow_trade": 4, "crew_num": 1})"},
        {[] { NRMsgFunc1::GetPlayDiceDetail(5000000001, 5000000002, 3); },
            R"(PlayDice {"bet_type": 5000000001, "bet_num": 5000000002, "dice_num": 3})"},
        {[] { NRMsgFunc1::ReportNewPlayerAction(1, "b"); }, R"(NewPlayerReport {"action": 1, "param": "b"})"},
        {[] { NRMsgFunc1::SlowNetWorkReport(1, 2, 3); },
            R"(SlowNetworkReport {"action": 1, "average": 2, "peak": 3})"},
        {[] { NRMsgFunc1::GetSeaSearch(1, 2); }, R"(SeaSearch {"position_x": 1, "position_y": 2})"},
        {[] { NRMsgFunc1::GetGeography(1, 2); }, R"(Geography {"position_x": 1, "position_y": 2})"},
        {[] { NRMsgFunc1::GetNewSalvage(1, 2); }, R"(NewSalvage {"position_x": 1, "position_y": 2})"},
        {[] { NRMsgFunc1::TrainSkillPro(1, 2); }, R"(TrainSkillProficiency {"skill_id": 1, "num": 2})"},
        {[] { NRMsgFunc1::SendSetMazePos(1, 2, 3); }, R"(SetBookmarkPoint {"id": 1, "x": 2, "y": 3})"},
    });
}

TEST_F(Senders, MazeReportsComeFromTheModel) {
    LandWarriorData& maze = LandWarriorData::getInstance();
    // Member 9 shows up in neither list below. Captain 20 is reported as type 1, member 30 as type
    // 2.
    maze.team[1] = std::make_shared<MemberData>(MemberData{.id = 9, .hp = 1});
    maze.team[2] = std::make_shared<MemberData>(MemberData{.id = 20, .isCaptain = true, .hp = 5, .maxHp = 6});
    maze.team[3] = std::make_shared<MemberData>(MemberData{.id = 30, .hp = 7, .maxHp = 8});
    // Equals 1 + 5 + 7, the hp of the three members. The status report has it as its first entry,
    // without type or unique_id.
    maze.teamHp = 13;
    maze.supplyCount = 40;
    // Item 505 has a count of 0 and is therefore left out of the items sent.
    maze.prepItems = {{.id = 505, .count = 0}, {.id = 506, .count = 2}};
    expectSent({
        {[] { NRMsgFunc1::SendUpdateExploreTeam(); },
            R"(UpdateExploreTeam {"new_members": [{"type": 1, "unique_id": 20}, {"type": 2, "unique_id": 30}]})"},
        {[] { NRMsgFunc1::SendMoveItemToMazeBag(); },
            R"(MoveItemToMazeBag {"items": [{"item_type": 3, "item_id": 506, "item_amount": 2}], "supply_amount": 40})"},
        {[] { NRMsgFunc1::SendReportMazeStatus(); },
            R"(ReportMazeStatus {"supply": 40, "member_status": [{"hp": 13}, {"type": 1, "unique_id": 20, "hp": 5, "max_hp": 6}, {"type": 2, "unique_id": 30, "hp": 7, "max_hp": 8}]})"},
    });
}

TEST_F(Senders, ThoseThatNoScreenCalls) {
    expectSent({
        {[] { NRMsgFunc1::SendStartRacingEvent(); }, "StartRacingEvent {}"},
        {[] { NRMsgFunc1::GetDiceResult(); }, "ConfirmDice {}"},
    });
}
