/*
 * Carries guild requests from plain arguments to wire messages: finding and founding guilds,
 * joining, and managing members. Texts and lists are borrowed from the caller for the length of
 * the send, and only the member rights need records built here first. Apart from these no call
 * holds anything, and the asker is passed on as it came.
 */
#include "net/requests/guild.h"

#include "net/requests/send.h"
#include "wire/guild.h"

void request::getGuildList(Asker asker) {
    send(wire::GetGuildList{}, asker);
}

void request::getSearchGuildList(const std::string& keyword, Asker asker) {
    // An empty keyword goes out as an empty text, not as a null pointer, since unlessEmpty is not
    // used here.
    send(wire::GetSearchGuildList{.keyword = keyword.c_str()}, asker);
}

void request::getGuildDetails(int guildId, Asker asker) {
    send(wire::GetGuildDetails{.guildId = guildId}, asker);
}

void request::testCreateNewGuild(Asker asker) {
    send(wire::TestCreateNewGuild{}, asker);
}

void request::createNewGuild(
    const std::string& guildName, int guildIconIdx, const std::string& guildIntro, Asker asker) {
    // The name and the introduction point into the caller's strings; the message has no copy of
    // its own.
    send(
        wire::CreateNewGuild{
            .guildName = guildName.c_str(), .guildIconIdx = guildIconIdx, .guildIntro = guildIntro.c_str()},
        asker);
}

void request::joinGuildRequest(int guildId, Asker asker) {
    send(wire::JoinGuildRequest{.guildId = guildId}, asker);
}

void request::getApplyInfo(Asker asker) {
    send(wire::GetApplyInfo{}, asker);
}

void request::dealWithGuildJoin(int accept, int joinId, int characterId, int guildId, Asker asker) {
    // Here accept is the first parameter, whereas dealWithInvitation takes it second. All are
    // ints, so mixing up the two orders would compile.
    send(
        wire::DealWithGuildJoin{
            .join_id = joinId, .accept = accept, .character_id = characterId, .guild_id = guildId},
        asker);
}

void request::inviteUserToGuild(int cid, Asker asker) {
    send(wire::InviteUserToGuild{.cid = cid}, asker);
}

void request::getInvitationList(Asker asker) {
    send(wire::GetInvitationList{}, asker);
}

void request::dealWithInvitation(int invitationId, int accept, Asker asker) {
    send(wire::DealWithInvitation{.accept = accept, .invitationId = invitationId}, asker);
}

void request::getMyGuildDetails(Asker asker) {
    send(wire::GetMyGuildDetails{}, asker);
}

void request::changeGuildIntro(const std::string& newIntro, Asker asker) {
    // Takes no guild id, unlike the announcement below, which names its guild.
    send(wire::ChangeGuildIntro{.newIntro = newIntro.c_str()}, asker);
}

void request::changeGuildAnnouncement(int guildId, const std::string& newAnnouncement, Asker asker) {
    send(
        wire::ChangeGuildAnnouncement{.guildId = guildId, .newAnnouncement = newAnnouncement.c_str()}, asker);
}

void request::expandGuildCapacity(Asker asker) {
    send(wire::ExpandGuildCapacity{}, asker);
}

void request::getGuildMemberPermission(Asker asker) {
    send(wire::GetGuildMemberPermission{}, asker);
}

void request::setGuildMemberPermission(const std::vector<MemberRights>& members, Asker asker) {
    // Owns the entries while the message points to them, so it has to live until send returns.
    Records<wire::SetGuildPermissionDefine> records;
    // One record is made for each member in the order given, duplicates included. Two members give
    // n_members 2, an empty list gives 0.
    for (const MemberRights& member : members)
        records.add({.character_id = member.characterId,
            .admin = member.admin,
            .deposit_item = member.depositItem,
            .withdraw_item = member.withdrawItem,
            .deposit_cash = member.depositCash,
            .withdraw_cash = member.withdrawCash});
    send(wire::SetGuildMemberPermission{.n_members = records.size(), .members = records.field()}, asker);
}

void request::removeGuildMember(int guildId, int memberCharacterId, Asker asker) {
    send(wire::RemoveGuildMember{.guildId = guildId, .memberCharacterId = memberCharacterId}, asker);
}

void request::exitFromGuild(Asker asker) {
    send(wire::ExitFromGuild{}, asker);
}

void request::dismissGuild(Asker asker) {
    send(wire::DismissGuild{}, asker);
}
