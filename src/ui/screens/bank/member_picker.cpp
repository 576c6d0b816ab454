#include "ui/screens/bank/member_picker.h"

#include "data/models/hero.h"
#include "data/models/reading.h"
#include "data/static/catalogue/scene_files.h"
#include "net/protocol.h"
#include "ui/common/common.h"
#include "ui/framework/foreign_text.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/thing_cells.h"

namespace bank {

namespace {

constexpr const char *MEMBER_VIEW = CSB_MAIL[1], *MEMBER_LIST = "listview_friend";

}  // namespace

const ReplyTable<MemberPicker> MemberPicker::replies = {
    on<wire::GetMyGuildDetailsResult>(&MemberPicker::guildMenberFind, "TIP_GUILD_GET_MYGUILD_DATA_FAIL"),
};

MemberPicker::MemberPicker(UIBasicLayer& bank) : ScreenPart(bank) {
    use(replies);
}

void MemberPicker::open(Chosen chosen) {
    m_chosen = std::move(chosen);
    protocol().getMyGuildDetails(&screen);
}

void MemberPicker::close() {
    m_chosen = nullptr;
    screen.closeView(MEMBER_VIEW);
}

void MemberPicker::guildMenberFind(const wire::GetMyGuildDetailsResult& guild) {
    hero().guildId = guild.id;
    if (!m_chosen) return;
    std::vector<Row> rows = collect(guild.members, guild.n_members, [](const auto& member) {
        return Row{{member.characterId, member.heroName}, member.iconId, member.nationId, member.level};
    });
    std::erase_if(rows, [](const Row& row) { return row.member.cid == hero().cid || row.member.cid == 0; });

    m_chosenCid = 0;
    Widget* view = screen.openView(MEMBER_VIEW);
    ui::setDesc(view, "label_title_firends", "TIP_GUILD_SEND_CHOOSE_TITLE");
    ui::onTap(view, "button_friend_choose_close", [this] { close(); });
    ui::fillTable(view, MEMBER_LIST, "panel_friend", std::move(rows),
        std::bind_front(&MemberPicker::showRow, this), {.gap = 6});
}

void MemberPicker::showRow(Widget* view, const Row& row) {
    ui::setPortrait(view, "image_head", row.icon);
    ui::setFlag(view, "image_flag", row.nation);
    ui::setOneLine(view, "label_player_name", row.member.name);
    ui::setLevel(view, "label_lv", row.level);
    ui::show(view, "image_press", row.member.cid == m_chosenCid);
    ui::onTap(view, "", [this, member = row.member] { choose(member); });
    ui::onTap(view, "image_head",
        [this, cid = row.member.cid] { UICommon::openCommonView(screen).askForPlayerCard(cid); });
}

void MemberPicker::choose(const Member& member) {
    m_chosenCid = member.cid;
    ui::refreshTable(screen.getViewRoot(MEMBER_VIEW), MEMBER_LIST);
    if (m_chosen) m_chosen(member);
}

}  // namespace bank
