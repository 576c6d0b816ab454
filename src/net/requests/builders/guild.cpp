/*
 * Sends guild requests, from searching and joining to permissions and dismissal, along with
 * friend, user lookup, leaderboard and blacklist requests. Scalars are copied into the message,
 * strings are lent as C pointers, and the member rights list is first converted into wire records.
 * Everything then goes through send, which posts only while a session exists. No guild state is
 * held here, so where an id is needed the caller supplies it.
 */
#include "net/requests/builders/send.h"

using namespace builders;

void RequestBuilders::getGuildList(Asker asker) {
    send(wire::GetGuildList{}, asker);
}

// An empty keyword is not filtered out; it is sent as an empty string.
void RequestBuilders::getSearchGuildList(const std::string& keyword, Asker asker) {
    send(wire::GetSearchGuildList{.keyword = keyword.c_str()}, asker);
}

void RequestBuilders::getGuildDetails(int guildId, Asker asker) {
    send(wire::GetGuildDetails{.guildId = guildId}, asker);
}

void RequestBuilders::getMyGuildDetails(Asker asker) {
    send(wire::GetMyGuildDetails{}, asker);
}

void RequestBuilders::testCreateNewGuild(Asker asker) {
    send(wire::TestCreateNewGuild{}, asker);
}

void RequestBuilders::createNewGuild(
    const std::string& guildName, int guildIconIdx, const std::string& guildIntro, Asker asker) {
    // Both pointers refer to the caller's strings, which must stay unchanged until the call
    // returns.
    send(
        wire::CreateNewGuild{
            .guildName = guildName.c_str(), .guildIconIdx = guildIconIdx, .guildIntro = guildIntro.c_str()},
        asker);
}

void RequestBuilders::joinGuildRequest(int guildId, Asker asker) {
    send(wire::JoinGuildRequest{.guildId = guildId}, asker);
}

void RequestBuilders::getApplyInfo(Asker asker) {
    send(wire::GetApplyInfo{}, asker);
}

// Four ints in a row, and accept comes before joinId here but after join_id in the message. Check
// the order at call sites, since the compiler cannot spot a swap.
void RequestBuilders::dealWithGuildJoin(int accept, int joinId, int characterId, int guildId, Asker asker) {
    send(
        wire::DealWithGuildJoin{
            .join_id = joinId, .accept = accept, .character_id = characterId, .guild_id = guildId},
        asker);
}

void RequestBuilders::inviteUserToGuild(int cid, Asker asker) {
    send(wire::InviteUserToGuild{.cid = cid}, asker);
}

void RequestBuilders::getInvitationList(Asker asker) {
    send(wire::GetInvitationList{}, asker);
}

// Here the id comes first and accept second, the reverse of dealWithGuildJoin.
void RequestBuilders::dealWithInvitation(int invitationId, int accept, Asker asker) {
    send(wire::DealWithInvitation{.accept = accept, .invitationId = invitationId}, asker);
}

void RequestBuilders::changeGuildIntro(const std::string& newIntro, Asker asker) {
    send(wire::ChangeGuildIntro{.newIntro = newIntro.c_str()}, asker);
}

// Takes the guild id explicitly, whereas changeGuildIntro sends only the text.
void RequestBuilders::changeGuildAnnouncement(int guildId, const std::string& newAnnouncement, Asker asker) {
    send(
        wire::ChangeGuildAnnouncement{.guildId = guildId, .newAnnouncement = newAnnouncement.c_str()}, asker);
}

void RequestBuilders::expandGuildCapacity(Asker asker) {
    send(wire::ExpandGuildCapacity{}, asker);
}

void RequestBuilders::getGuildMemberPermission(Asker asker) {
    send(wire::GetGuildMemberPermission{}, asker);
}

void RequestBuilders::setGuildMemberPermission(
    const std::vector<request::MemberRights>& members, Asker asker) {
    // Owns the converted records. The message only points at them, so this must outlive the send
    // below.
    Records<wire::SetGuildPermissionDefine> records;
    for (const request::MemberRights& member : members)
        records.add({.character_id = member.characterId,
            .admin = member.admin,
            .deposit_item = member.depositItem,
            .withdraw_item = member.withdrawItem,
            .deposit_cash = member.depositCash,
            .withdraw_cash = member.withdrawCash});
    // Size and pointer are taken after the loop so that they cover each record added. Two members
    // give n_members = 2; an empty vector gives 0, and the request is still sent.
    send(wire::SetGuildMemberPermission{.n_members = records.size(), .members = records.field()}, asker);
}

// Removes by guild and character id; exitFromGuild sends neither, so the two are not
// interchangeable.
void RequestBuilders::removeGuildMember(int guildId, int memberCharacterId, Asker asker) {
    send(wire::RemoveGuildMember{.guildId = guildId, .memberCharacterId = memberCharacterId}, asker);
}

void RequestBuilders::exitFromGuild(Asker asker) {
    send(wire::ExitFromGuild{}, asker);
}

void RequestBuilders::dismissGuild(Asker asker) {
    send(wire::DismissGuild{}, asker);
}

void RequestBuilders::getFriendsList(Asker asker) {
    send(wire::GetFriendsList{}, asker);
}

void RequestBuilders::getFriendsReqList(Asker asker) {
    send(wire::GetFriendsReqList{}, asker);
}

void RequestBuilders::friendsOperation(int characterId, FriendAction action, Asker asker) {
    // The wire field is a plain integer, so the numeric values of FriendAction are part of the
    // protocol. Renumbering the enum would change what is asked for.
    send(wire::FriendsOperation{.actionCode = int(action), .characterId = characterId}, asker);
}

void RequestBuilders::searchUserByName(const std::string& heroName, Asker asker) {
    send(wire::SearchUserByName{.heroName = heroName.c_str()}, asker);
}

void RequestBuilders::getUserInfoById(int cid, Asker asker) {
    send(wire::GetUserInfoById{.cid = cid}, asker);
}

// byCoins is a 64-bit integer and not a bool, and it is forwarded without conversion.
void RequestBuilders::getLeaderboard(int64_t byCoins, Asker asker) {
    send(wire::GetLeaderboard{.byCoins = byCoins}, asker);
}

void RequestBuilders::getBlackList(Asker asker) {
    send(wire::GetBlackList{}, asker);
}
