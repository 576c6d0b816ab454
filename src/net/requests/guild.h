// Guilds.
#pragma once
#include <string>
#include <vector>

#include "net/requests/asker.h"

namespace request {

// One member's complete set of rights, as setGuildMemberPermission sends it. All five flags are
// copied into the record, so a right left unset here goes out as false and not as "unchanged".
struct MemberRights {
    // Has to be filled in by the caller: it is what ties the flags to a member.
    int characterId = 0;
    bool admin = false, depositItem = false, withdrawItem = false, depositCash = false, withdrawCash = false;
};

void getGuildList(Asker asker);
void getSearchGuildList(const std::string& keyword, Asker asker);
void getGuildDetails(int guildId, Asker asker);
void testCreateNewGuild(Asker asker);
void createNewGuild(
    const std::string& guildName, int guildIconIdx, const std::string& guildIntro, Asker asker);

// Joining
void joinGuildRequest(int guildId, Asker asker);
void getApplyInfo(Asker asker);
// The answer comes first and the three ids after it.
void dealWithGuildJoin(int accept, int joinId, int characterId, int guildId, Asker asker);
void inviteUserToGuild(int cid, Asker asker);
void getInvitationList(Asker asker);
// The id comes first and the answer second, the reverse of dealWithGuildJoin.
void dealWithInvitation(int invitationId, int accept, Asker asker);

// The player's own
void getMyGuildDetails(Asker asker);
void changeGuildIntro(const std::string& newIntro, Asker asker);
void changeGuildAnnouncement(int guildId, const std::string& newAnnouncement, Asker asker);
void expandGuildCapacity(Asker asker);
void getGuildMemberPermission(Asker asker);
// Send the rights in full for each member listed, including those that stay as they are.
void setGuildMemberPermission(const std::vector<MemberRights>& members, Asker asker);
void removeGuildMember(int guildId, int memberCharacterId, Asker asker);
void exitFromGuild(Asker asker);
void dismissGuild(Asker asker);

}  // namespace request
