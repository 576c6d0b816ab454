/*
 * Runs the dialog of the guild's members and their rights. Ticks change only m_permissions until
 * the founder confirms that he wants to save, whereas a removal is sent as soon as its question is
 * answered. Both end in showAnew, whose request brings a new list into the open dialog. Closing by
 * b_close asks for the guild's details again, so that the page below follows the changes.
 */
#include "ui/screens/guild/management.h"

#include "data/models/hero.h"
#include "data/models/reading.h"
#include "net/requests/guild.h"
#include "ui/framework/table_rows.h"
#include "wire/guild.h"

namespace {

constexpr const char* MANAGER_VIEW = "guild/navrelUI_guild_manager.csb";

guild::Permissions::Row permissionOf(const wire::GuildMemberPermissionDefine& member) {
    return {{.cid = member.character_id,
                .name = member.heroName,
                .level = member.level,
                .icon = member.iconIdx,
                .nation = member.nation},
        member.admin != 0};
}

// The caption beside a ticked box is fully opaque, beside an empty one about half, 127 of 255.
void shadeCaption(const CheckBox& box) {
    constexpr int PALE = 127, OPAQUE = 255;
    if (Node* caption = box.parent()->child("label_manager"))
        caption->setOpacity(box.selected() ? OPAQUE : PALE);
}

}  // namespace

const ReplyTable<GuildManagement> GuildManagement::replies = {
    on<wire::GetGuildMemberPermissionResult>(
        &GuildManagement::openManagerView, "TIP_GUILD_GET_PERMISSION_FAIL"),
    onDone<wire::SetGuildMemberPermissionResult>(&GuildManagement::saved, "TIP_GUILD_SET_PERMISSION_FAIL"),
    onDone<wire::RemoveGuildMemberResult>(&GuildManagement::removed, "TIP_GUILD_REMOVE_MEMBER_FAIL"),
};

void GuildManagement::openManagerView(const wire::GetGuildMemberPermissionResult& reply) {
    m_isFounder = reply.create_id == hero().cid;
    // Ticks left from a dialog that was closed are dropped here. While it is open the old state
    // stays for refill to work on, so this must be tested before openDialog.
    if (!screen.getViewRoot(MANAGER_VIEW)) m_permissions = {};
    m_permissions.refill(collect(reply.members, reply.n_members, permissionOf), m_isFounder);
    const int count = int(m_permissions.rows().size());

    Widget* view = frame.openDialog(MANAGER_VIEW);
    // openDialog ties its own plain closing to button_close. This button needs another, which also
    // asks for the details.
    ui::onTap(view, "b_close", [this] { close(); });
    ui::onTap(view, "button_ok", [this] { askToSave(); });
    ui::show(view, "button_ok", m_isFounder && count > 0);
    ui::show(view, "panel_search_no", count == 0);
    ui::fillTable(view, "listview_guild", "panel_2/panel_player", count,
        [this](Widget* row, int index) { showRow(row, index); }, {.gap = 6});
}

void GuildManagement::showRow(Widget* row, int index) {
    const guild::Permissions::Row& member = m_permissions.rows()[index];
    member.player.show(row);
    // The id is captured, not the index or the reference, since a refill may change the rows while
    // the question is open.
    ui::onTap(row, "button_delete", [this, cid = member.player.cid] { askToRemove(cid); });
    ui::show(row, "button_manager", m_isFounder);

    auto* box = ui::find<CheckBox>(row, "checkbox_268");
    if (!box) return;
    // Set before the handler is attached, so that filling a row is not taken for a choice of the
    // player.
    box->setSelected(member.isAdmin);
    shadeCaption(*box);
    // The index counts in m_permissions.rows(), so the table must be filled again whenever these
    // rows are, as openManagerView does.
    box->onChange([this, index](CheckBox& changed) {
        m_permissions.setAdmin(index, changed.selected());
        shadeCaption(changed);
    });
    ui::onTap(row, "button_manager", [box] { box->toggle(); });
}

void GuildManagement::close() {
    screen.closeView(MANAGER_VIEW);
    request::getMyGuildDetails(&screen);
}

void GuildManagement::askToSave() {
    UIInform::openConfirmYesOrNO(screen, {"TIP_GUILD_SAVE_TITLE", "TIP_GUILD_SAVE"}, [this] { save(); });
}

void GuildManagement::save() {
    const std::vector<request::MemberRights> changes = m_permissions.changes();
    // With nothing changed there is nothing to send, and success is told at once.
    if (changes.empty()) return tell("TIP_GUILD_SET_PERMISSION_SUCCESS");
    request::setGuildMemberPermission(changes, &screen);
}

void GuildManagement::askToRemove(int cid) {
    UIInform::askBeforeLoss(screen, {"TIP_GUILD_REMOVE_TITLE", "TIP_GUILD_REMOVE"},
        [this, cid] { request::removeGuildMember(hero().guildId, cid, &screen); });
}

void GuildManagement::showAnew(const char* news) {
    toast(news);
    request::getGuildMemberPermission(&screen);
}
