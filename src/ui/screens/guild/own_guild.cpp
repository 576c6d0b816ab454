/*
 * Shows the guild the player belongs to, with its members, and starts what can be done from there.
 * A reply with the guild's details goes through told to flushMyGuild, which fills the fields and
 * then has a new table built. The table asks the page for its rows, so m_members, m_capacity and
 * the flags must be set before reloadTable. Taps lead on to requests, chat, mail or
 * GuildMembership. The reply to an expansion changes only the capacity and builds the table again
 * from the members already held.
 */
#include "ui/screens/guild/own_guild.h"

#include "core/doors/mail.h"
#include "core/doors/social.h"
#include "data/models/hero.h"
#include "data/models/reading.h"
#include "net/reply.h"
#include "net/requests/guild.h"
#include "ui/common/notices/costs.h"
#include "ui/framework/foreign_text.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/guild/widgets.h"
#include "wire/guild.h"

namespace {

constexpr const char* OWN_VIEW = "guild/navrelUI_guild_myguild.csb";
constexpr float MEMBER_GAP = 6;
constexpr int HAS_NO_GUILD = 3;  // a refusal, and the page says so

guild::Member memberOf(const wire::GuildPersonalInfoDefine& person) {
    return {person.characterId, person.iconId, person.nationId, person.heroName,
        guild::rankOf(person.memberStatus), person.online != 0};
}

// A plain member gets neither icon nor title: both are hidden, so it does not matter that the
// lines below fill them as for an administrator. The words on the quit button depend on being the
// owner alone, as does the choice in quitGuildEvent.
void showRank(Widget* row, guild::Rank rank) {
    const bool isOwner = rank == guild::Rank::owner;
    ui::show(row, {"image_player_icon", "label_plauer_name"}, rank != guild::Rank::member);
    ui::setIcon(
        row, "image_player_icon", isOwner ? "res/shipAttIcon/personal.png" : "res/shipAttIcon/admin.png");
    ui::setPhrase(row, "label_plauer_name", isOwner ? "TIP_GUILD_GUILD_ONWER" : "TIP_GUILD_GUILD_ADM");
    ui::setPhrase(row, "button_quit", isOwner ? "TIP_GUILD_DISMISS" : "TIP_GUILD_QUIT");
}

}  // namespace

const ButtonTable<OwnGuildPage> OwnGuildPage::buttons = {
    {"button_edit", &OwnGuildPage::editIntroduction},
    {"button_add", &OwnGuildPage::askToExpand},
    {"button_manage", &OwnGuildPage::manage},
};

const ReplyTable<OwnGuildPage> OwnGuildPage::replies = {
    onOutcome(&OwnGuildPage::told, Told{HAS_NO_GUILD}),
    on<wire::ExpandGuildCapacityResult>(&OwnGuildPage::flushMembersNum, &OwnGuildPage::expansionRefused),
};

void OwnGuildPage::told(const wire::GetMyGuildDetailsResult& details) {
    // Having no guild is no failure: code 3 goes on to the empty page, while any other nonzero
    // code ends here with a message and leaves the page untouched.
    if (details.failed && details.failed != HAS_NO_GUILD) return tell("TIP_GUILD_GET_MYGUILD_DATA_FAIL");
    // Whether there is a guild is read from the hero's data, not from the code of the reply.
    flushMyGuild(details, hero().guildId != 0);
    frame.isButtonInListView("button_mgguild");
}

void OwnGuildPage::flushMyGuild(const wire::GetMyGuildDetailsResult& details, bool inGuild) {
    // Comes first, because reloadTable later fetches this same view by its name.
    Widget* view = frame.showPage(OWN_VIEW);
    // The count is that of the applications for a player in a guild, and that of the invitations
    // for one without.
    frame.flushLeftButton(
        inGuild, details.myStatus != 0, inGuild ? details.applicationNum : details.invitationNum);
    ui::show(view, {"image_title_bg", "panel_myguild"}, inGuild);
    // Title and table are hidden by now, so neither needs filling.
    if (!inGuild) return frame.sayEmpty("TIP_GUILD_MYGUILD_NO1", "TIP_GUILD_MYGUILD_NO2");
    take(details);
    showTitle(ui::find(view, "image_title_bg"), details);
    reloadTable();
}

void OwnGuildPage::take(const wire::GetMyGuildDetailsResult& details) {
    // The order is settled here once, and a table row then finds its member by place alone.
    m_members = guild::inOrderOfRank(
        collect(details.members, details.n_members, memberOf), details.creatorId, hero().cid);
    m_capacity = details.maxMemberNum;
    // Status 0 is the one that rankOf turns into a plain member; every other status gives rights.
    m_hasRights = details.myStatus != 0;
    m_mayExpand = details.myStatus == 1 && hero().heroName == details.creatorName;
    m_introduction.take(details.intro);
}

void OwnGuildPage::showTitle(Widget* title, const wire::GetMyGuildDetailsResult& details) {
    ui::setIcon(title, "image_guild_head", getGuildIconPath(details.guildIcon));
    ui::setFlag(title, "image_flag", details.nation);
    if (auto* name = ui::find<Text>(title, "label_guild_name")) name->setFont("");  // the device's own
    ui::setOneLine(title, "label_guild_name", details.name);
    // The id is copied because details is only a reference to the reply, and the tap comes later.
    ui::onTap(title, "button_info", [this, id = details.id] { membership.showDetails(id); });
}

// The rows differ in height, which ui::fillTable does not provide for.
void OwnGuildPage::reloadTable() {
    Widget* view = screen.getViewRoot(OWN_VIEW);
    Widget* place = ui::find(view, "listview_myguild_info");
    m_headerTemplate = ui::find(view, "panel_templates/panel_myguild_info");
    m_memberTemplate = ui::find(view, "panel_templates/panel_myguild_item");
    if (!place || !m_headerTemplate || !m_memberTemplate) return;

    const auto table = make<Table>(place->size());
    table->setName("table_members");
    table->setAnchor({});
    table->setFill(Colour{0, 0, 0, 0});
    // Each reload builds a new table, so the previous one has to leave the list before this one
    // goes in.
    place->removeAll();
    place->add(table);
    // The source must be set before the reload, which makes the table ask it for the number, sizes
    // and contents of the rows.
    table->setSource(this);
    table->reload();
    ui::addListViewBar(table, ui::find(view, "image_pulldown"));
}

int OwnGuildPage::numberOfCellsInTableView(Table&) {
    // Row 0 is the guild's own, so row n shows m_members[n - 1]: three members make four rows, 0
    // to 3.
    return 1 + int(m_members.size());
}

Size OwnGuildPage::tableCellSizeForIndex(Table&, int row) {
    const Widget* pattern = row == 0 ? m_headerTemplate : m_memberTemplate;
    // The gap is part of the cell: a template 80 high gives a cell of 86, and tableCellAtIndex
    // sets the copy 6 away from the cell's origin to leave that space free.
    return pattern ? Size{pattern->size().width, pattern->size().height + MEMBER_GAP} : Size();
}

RefPtr<TableCell> OwnGuildPage::tableCellAtIndex(Table& table, int row) {
    const RefPtr<TableCell> spare = table.reusableCell(), cell = spare ? spare : make<TableCell>();
    // A spare cell may have held the header or another member, so it is emptied and gets a new
    // copy of the right template.
    cell->removeAll();
    const Widget* pattern = row == 0 ? m_headerTemplate : m_memberTemplate;
    // The last valid row equals the number of members. A row beyond it, or a template that is
    // gone, yields an empty cell instead of a read past the end.
    if (!pattern || row > std::ssize(m_members)) return cell;
    const RefPtr<Widget> copy = pattern->clone();
    copy->setPosition({0, MEMBER_GAP});
    cell->add(copy);
    row == 0 ? showHeader(copy) : showMember(copy, m_members[row - 1]);
    return cell;
}

void OwnGuildPage::showHeader(Widget* row) {
    m_introduction.showIn(ui::find(row, "text_announce"));
    ui::show(row, {"button_edit", "button_manage"}, m_hasRights);
    ui::setText(row, "label_num", guild::headCount(int(m_members.size()), m_capacity));
    ui::setActive(row, "button_add", m_mayExpand);
    // Runs after the count is written, as the room label_num takes depends on its text.
    ui::LayoutFormat(row, {"label_title_member", "label_num", "button_add"}, ui::ICON_GAP);
}

void OwnGuildPage::showMember(Widget* row, const guild::Member& member) {
    const bool isHero = member.cid == hero().cid;
    ui::setPortrait(row, "image_head", member.icon);
    ui::setFlag(row, "image_flag", member.nation);
    ui::setOneLine(row, "label_player_name", member.name);
    showRank(row, member.rank);
    ui::setBright(row, "button_line", member.online);
    ui::setPhrase(row, "button_line", member.online ? "IDS_GUILD_ONLINE" : "IDS_GUILD_OFFLINE");
    // Nobody chats with himself or writes to himself, and only the hero's row shows the quit
    // button, so the rank handed to quitGuildEvent below is the hero's own.
    ui::show(row, {"button_chat", "button_mail"}, !isHero);
    ui::show(row, "button_quit", isHero);

    // The taps copy what they need: member refers into m_members, which the next reply replaces.
    for (const char* part : {"image_guild_head", "button_player_info"})
        ui::onTap(row, part, [this, cid = member.cid] { guild::openPlayerCard(screen, cid); });
    ui::onTap(row, "button_chat", [this, member] { chatWith(member); });
    ui::onTap(row, "button_mail", [name = member.name] { doors::sendEmailToPlayer(name); });
    ui::onTap(row, "button_quit", [this, rank = member.rank] { quitGuildEvent(rank); });
}

bool OwnGuildPage::checkRights() const {
    if (!m_hasRights) tell("TIP_GUILD_NOT_ACCESS");
    return m_hasRights;
}

void OwnGuildPage::editIntroduction() {
    if (checkRights()) m_introduction.edit();
}

// Only sends the question; this page's reply table has no entry for the answer.
void OwnGuildPage::manage() {
    if (checkRights()) request::getGuildMemberPermission(&screen);
}

void OwnGuildPage::chatWith(const guild::Member& member) {
    // Presence is as old as the last details from the server, since nothing updates the members in
    // between.
    if (!member.online) return tell("TIP_SOCIAL_FRIEND_NOT_ONLINE");
    doors::openChat(screen, member.name);
}

void OwnGuildPage::quitGuildEvent(guild::Rank rank) {
    rank == guild::Rank::owner ? membership.askToDismiss() : membership.askToLeave();
}

// The request leaves only after the player has confirmed the price of 1,000,000 silver.
void OwnGuildPage::askToExpand() {
    ui::flushSilverConfirmView(screen,
        {"TIP_GUILD_EXPAND_CAPACITY_TITLE", "TIP_GUILD_EXPAND_CAPACITY_CONTENT", guild::EXPANSION_PRICE},
        [this] { request::expandGuildCapacity(&screen); });
}

// The count is written when the header's cell is made, so the table is built anew: with 20 members
// and a new capacity of 30 it reads (20/30).
void OwnGuildPage::flushMembersNum(const wire::ExpandGuildCapacityResult& result) {
    m_capacity = result.newCapacity;
    reloadTable();
    toast("TIP_GUILD_EXPAND_SUCCESS");
}

// A refusal is answered with the offer for too little silver; other failure codes pass without a
// word from here.
void OwnGuildPage::expansionRefused(int code) {
    if (isRefusal(code)) UIInform::openSilverNotEnoughYesOrNo("TIP_COIN_NOT");
}
