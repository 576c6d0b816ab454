/*
 * Fetches the guild's members, lists them and reports the one that is tapped. open only stores the
 * callback and sends the request; the view appears with the reply. close drops the callback, which
 * also marks the picker as closed, so that a reply that comes late opens nothing. A tap moves the
 * mark by redrawing the table, where showRow compares each row with the chosen cid.
 */
#include "ui/screens/bank/member_picker.h"

#include "data/models/hero.h"
#include "data/models/reading.h"
#include "net/requests/guild.h"
#include "ui/common/players/card.h"
#include "ui/common/players/player_row.h"
#include "ui/framework/table_rows.h"
#include "wire/guild.h"

namespace bank {

namespace {

constexpr const char* MEMBER_VIEW = "mail/navrelUI_mail_choosefriend.csb";
constexpr const char* MEMBER_LIST = "listview_friend";

}  // namespace

const ReplyTable<MemberPicker> MemberPicker::replies = {
    on<wire::GetMyGuildDetailsResult>(&MemberPicker::guildMenberFind, "TIP_GUILD_GET_MYGUILD_DATA_FAIL"),
};

MemberPicker::MemberPicker(UIBasicLayer& bank) : ScreenPart(bank) {
    use(replies);
}

void MemberPicker::open(Chosen chosen) {
    m_chosen = std::move(chosen);
    request::getMyGuildDetails(&screen);
}

void MemberPicker::close() {
    m_chosen = nullptr;
    screen.closeView(MEMBER_VIEW);
}

void MemberPicker::guildMenberFind(const wire::GetMyGuildDetailsResult& guild) {
    if (!m_chosen) return;
    std::vector<PlayerRow> members = collect(guild.members, guild.n_members, [](const auto& member) {
        return PlayerRow{member.characterId, member.heroName, member.level, member.iconId, member.nationId};
    });
    // The player is left out, and so is a cid of 0: that number stands for no choice in
    // m_chosenCid, and such a row would look pressed from the start.
    std::erase_if(
        members, [](const PlayerRow& member) { return member.cid == hero().cid || member.cid == 0; });

    m_chosenCid = 0;
    Widget* view = screen.openView(MEMBER_VIEW);
    ui::setPhrase(view, "label_title_firends", "TIP_GUILD_SEND_CHOOSE_TITLE");
    ui::onTap(view, "button_friend_choose_close", [this] { close(); });
    ui::fillTable(view, MEMBER_LIST, "panel_friend", std::move(members),
        std::bind_front(&MemberPicker::showRow, this), {.gap = 6});
}

void MemberPicker::showRow(Widget* row, const PlayerRow& player) {
    player.show(row);
    ui::show(row, "image_press", player.cid == m_chosenCid);
    // The row's player is copied into both taps, as the reference is good only during this call.
    ui::onTap(row, "", [this, member = Member{player.cid, player.name}] { choose(member); });
    ui::onTap(row, "image_head", [this, cid = player.cid] { ui::askForPlayerCard(screen, cid); });
}

void MemberPicker::choose(const Member& member) {
    // The mark is set before the refresh, or showRow would still light the row chosen before.
    m_chosenCid = member.cid;
    ui::refreshTable(screen.getViewRoot(MEMBER_VIEW), MEMBER_LIST);
    if (m_chosen) m_chosen(member);
}

}  // namespace bank
