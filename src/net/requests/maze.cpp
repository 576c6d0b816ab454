/*
 * Turns the steps of an expedition on land into wire messages and hands them to send, which drops
 * them when there is no session. The team, bag and status requests take their contents from
 * LandWarriorData at the moment of the call, so the model must be up to date before they run.
 * Lists and nested items are built in locals that the message refers to, so these have to live
 * until send returns. Requests sent with nullptr have no screen behind them.
 */
#include "net/requests/maze.h"

#include "data/models/land_warrior.h"
#include "net/requests/send.h"
#include "wire/maze.h"
#include "wire/shared.h"

namespace {

// These numbers travel in ChangeBuff.type, so they are part of the protocol and must not be
// renumbered on this side alone.
constexpr int BUFF_GAINED = 1, BUFF_LOST = 2;
constexpr int WHOLE_PARTY = 0, CAPTAIN = 1, COMPANION = 2;  // the type of an ExploreTeamMember

// Shared by the team update and the status report, so that a member gets the same type in both: 1
// for a captain, 2 for anyone else.
int typeOf(const MemberData& member) {
    return member.isCaptain ? CAPTAIN : COMPANION;
}

}  // namespace

void request::SendGetExploreTeam(Asker asker) {
    send(wire::GetExploreTeam{}, asker);
}

// The flag keeps a missing id apart from an id of 0: nullopt goes out as has_extra_id false with
// 0, a given 0 as true with 0.
void request::SendStartMazeExplore(int type, int id, std::optional<int64_t> extraId, Asker asker) {
    send(
        wire::StartMazeExplore{
            .type = type, .id = id, .has_extra_id = extraId.has_value(), .extra_id = extraId.value_or(0)},
        asker);
}

void request::SendUpdateExploreTeam(Asker asker) {
    Records<wire::ExploreTeamMember> members;
    // Empty slots and the leader's slot get no record, and slot numbers are not sent. A captain,
    // an empty slot and a companion give two records, of types 1 and 2.
    for (const auto& [slot, member] : LandWarriorData::getInstance().team)
        if (member && slot != LandWarriorData::LEADER_SLOT)
            members.add({.type = typeOf(*member), .unique_id = member->id});
    send(wire::UpdateExploreTeam{.n_new_members = members.size(), .new_members = members.field()}, asker);
}

void request::SendMoveItemToMazeBag(Asker asker) {
    const LandWarriorData& maze = LandWarriorData::getInstance();
    Records<wire::ItemInfo> items;
    // Items with a count of 0 are skipped: counts of 3, 0 and 2 give two records. With no items
    // left the message still goes out, carrying the supplies.
    for (const ItemConfig& item : maze.prepItems)
        if (item.count > 0)
            items.add({.item_type = int(item.type), .item_id = item.id, .item_amount = item.count});
    send(
        wire::MoveItemToMazeBag{
            .n_items = items.size(), .items = items.field(), .supply_amount = maze.supplyCount},
        asker);
}

void request::SendListMazeBag(Asker asker) {
    send(wire::ListMazeBag{}, asker);
}

void request::SendUseItemInMaze(int itemId, int itemType, int amount, Asker asker) {
    // The id comes before the type in the parameters but after it in ItemInfo. Both are int, so a
    // swap would compile.
    auto item = stamped(wire::ItemInfo{.item_type = itemType, .item_id = itemId, .item_amount = amount});
    send(wire::UseItemInMaze{.use_item = &item}, asker);
}

void request::SendDropItemInMaze(int itemId, int itemType, int amount, Asker asker) {
    // The id alone decides, and itemType is ignored for supplies. Dropping 5 supplies sends
    // drop_supply 5 with an empty item; dropping 5 of another item puts the 5 in the item and
    // leaves drop_supply at 0.
    const bool isSupply = itemId == LandWarriorData::SUPPLY_ITEM;
    auto item =
        stamped(isSupply ? wire::ItemInfo{}
                         : wire::ItemInfo{.item_type = itemType, .item_id = itemId, .item_amount = amount});
    send(wire::DropItemInMaze{.drop_item = &item, .drop_supply = isSupply ? amount : 0}, asker);
}

void request::SendLWBattleRound(int monsterWaveId, Asker asker) {
    send(wire::MazeBattle{.monster_wave_id = monsterWaveId}, asker);
}

void request::SendMazeBattleConfirm(Asker asker) {
    send(wire::MazeBattleConfirm{}, asker);
}

void request::SendMazeOpenChest(int chestId, Asker asker) {
    send(wire::MazeOpenChest{.chest_id = chestId}, asker);
}

void request::SendCheckMazeTreasureOpenState(Asker asker) {
    send(wire::CheckMazeTreasureStatus{}, asker);
}

void request::SendMazeOpenTreasure(Asker asker) {
    send(wire::MazeOpenTreasure{}, withoutLoading(asker));
}

void request::SendMazeNpcExchangeItem(int exchangeId, int optionId, Asker asker) {
    // has_option_id is set whatever the option, so option 0 arrives as a real choice.
    send(wire::ExchangeItemInMaze{.exchange_id = exchangeId, .has_option_id = true, .option_id = optionId},
        asker);
}

void request::SendMazeBuffChange(int buffId, bool isGained) {
    send(wire::ChangeBuff{.type = isGained ? BUFF_GAINED : BUFF_LOST, .buff_id = buffId}, nullptr);
}

void request::SendReportMazeStatus() {
    const LandWarriorData& maze = LandWarriorData::getInstance();
    Records<wire::ExploreTeamMember> members;
    // Unlike the team update, this walks slot numbers in order and adds an empty record for a
    // vacant slot, so that a record's position tells its slot.
    for (int slot = LandWarriorData::LEADER_SLOT; slot <= std::ssize(maze.team); ++slot) {
        // A slot missing from the map and a slot holding an empty pointer both end up as null
        // here; at is reached only once the key is known to exist.
        const MemberData* member = maze.team.contains(slot) ? maze.team.at(slot).get() : nullptr;
        // Tested before the member, so the first record carries the party's hp whoever is entered
        // in that slot.
        if (slot == LandWarriorData::LEADER_SLOT)
            members.add({.type = WHOLE_PARTY, .hp = maze.teamHp});
        else if (member)
            members.add({.type = typeOf(*member),
                .unique_id = member->id,
                .hp = member->hp,
                .max_hp = member->maxHp});
        else
            members.add({});
    }
    send(
        wire::ReportMazeStatus{
            .supply = maze.supplyCount, .n_member_status = members.size(), .member_status = members.field()},
        nullptr);
}

void request::SendEndMazeExplore() {
    send(wire::EndMazeExplore{}, nullptr);
}

void request::SendGetMazeList(Asker asker) {
    send(wire::GetMazeNoteList{}, asker);
}

void request::SendGetUnlockMazeNote(int64_t itemId, Asker asker) {
    send(wire::UnlockMazeNote{.item_id = itemId}, asker);
}

void request::SendSetMazePos(int id, int x, int y, Asker asker) {
    send(wire::SetBookmarkPoint{.id = id, .x = x, .y = y}, asker);
}

void request::SendGetMazePos(int id, Asker asker) {
    send(wire::GetBookmarkPoint{.id = id}, asker);
}
