// The dialog in which the founder names administrators, and in which he or they remove members.
#pragma once
#include "ui/framework/replies.h"
#include "ui/screens/guild/frame.h"
#include "ui/screens/guild/rules.h"

namespace wire {
struct GetGuildMemberPermissionResult;
}

class GuildManagement : public GuildPart {
public:
    explicit GuildManagement(GuildFrame& frame) : GuildPart(frame) { use(replies); }

private:
    static const ReplyTable<GuildManagement> replies;

    // Outlives the dialog, so openManagerView clears it before a fresh opening.
    guild::Permissions m_permissions;
    // Set from every list the server sends, before the rows are drawn; the save button and the
    // button for rights in each row depend on it.
    bool m_isFounder = false;

    void openManagerView(const wire::GetGuildMemberPermissionResult& reply);
    void showRow(Widget* row, int index);
    void close();

    void askToSave();
    void save();
    void askToRemove(int cid);

    // Runs when the server has agreed; save tells the same text itself when there was no change.
    void saved() { showAnew("TIP_GUILD_SET_PERMISSION_SUCCESS"); }

    void removed() { showAnew("TIP_GUILD_REMOVE_MEMBER_SUCCESS"); }

    void showAnew(const char* news);
};
