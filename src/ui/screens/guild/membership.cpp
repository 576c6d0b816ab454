/*
 * Shows the details of a guild and lets the player join, leave or dismiss one. showDetails only
 * sends a request; the dialog opens with the reply, and showOffer picks the button that fits the
 * player's relation to that guild. Each of the three actions asks first and sends its request only
 * after a yes. beWithoutGuild takes the screen back to the list of guilds.
 */
#include "ui/screens/guild/membership.h"

#include "net/reply.h"
#include "net/requests/guild.h"
#include "ui/common/players/card.h"
#include "ui/framework/foreign_text.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/texts.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/guild/widgets.h"
#include "wire/guild.h"

const ReplyTable<GuildMembership> GuildMembership::replies = {
    on<wire::GetGuildDetailsResult>(&GuildMembership::openGuildDetailView, "TIP_GUILD_GET_GUILD_DETAIL_FAIL"),
    on<wire::JoinGuildRequestResult>(&GuildMembership::applied, &GuildMembership::applicationRefused),
    onDone<wire::ExitFromGuildResult>(&GuildMembership::left, "TIP_GUILD_EXIT_GUILD_FAIL"),
    onDone<wire::DismissGuildResult>(&GuildMembership::dismissed, "TIP_GUILD_DISMISS_GUILD_FAIL"),
};

void GuildMembership::showDetails(int guildId) {
    request::getGuildDetails(guildId, &screen);
}

void GuildMembership::openGuildDetailView(const wire::GetGuildDetailsResult& details) {
    constexpr const char* VIEW = "common/navrelUI_common_viewguild.csb";
    // Positions in the list of facts, counted from 0, so they must follow the layout.
    constexpr int FOUNDER_ITEM = 1, MEMBERS_ITEM = 3;
    screen.closeView(VIEW);  // or another guild's introduction would stand for a missing one
    Widget* view = frame.openDialog(VIEW);

    Widget* head = ui::find(view, "panel_bio_info");
    ui::setIcon(head, "image_guild_head", getGuildIconPath(details.guildIcon));
    ui::showNationFlag(screen, ui::find(head, "image_flag"), details.nation);
    ui::setOneLine(head, "label_guild_name", details.name);
    // A null or empty introduction leaves the text that the layout brings with it.
    if (details.intro && *details.intro) ui::setText(head, "label_bio_content", ui::literally(details.intro));

    if (const List* facts = ui::find<List>(view, "listview_guild_name_num")) {
        showFounder(facts->item(FOUNDER_ITEM), details);
        ui::setFraction(facts->item(MEMBERS_ITEM), "label_time", details.currentMemNum, details.maxMemberNum);
    }
    showOffer(view, details);
    ui::addListViewBar(view, "listview_guild_info");
}

// The flag beside the founder is that of the guild's nation, as the reply's one nation field
// serves both places.
void GuildMembership::showFounder(Widget* item, const wire::GetGuildDetailsResult& details) {
    ui::setOneLine(item, "label_guild_name", details.creatorName);
    // Only the id is captured, because the tap comes long after the reply has been handled.
    ui::onTap(
        item, "label_guild_name", [this, cid = details.creatorId] { guild::openPlayerCard(screen, cid); });
    ui::showNationFlag(screen, ui::find(item, "image_guild_icon"), details.nation);
    // Follows the setting of the name, as the flag is placed by the label.
    ui::placeBefore(item, "image_guild_icon", "label_guild_name", 10);
}

// The offer is a single value, so at most one of the three buttons is visible. All three are tied
// regardless, and the hidden ones wait unused.
void GuildMembership::showOffer(Widget* view, const wire::GetGuildDetailsResult& details) {
    const guild::Offer offer = guild::offerOf(details.id, details.myGuildId, details.myStatus);
    ui::show(view, "button_join_guild", offer == guild::Offer::join);
    ui::show(view, "button_quit", offer == guild::Offer::leave);
    ui::show(view, "button_dismiss", offer == guild::Offer::dismiss);
    // The id is copied from the reply, so the button asks for the guild on show. Leaving and
    // dismissing need none, since they concern the player's own guild.
    ui::onTap(view, "button_join_guild", [this, id = details.id] { askToJoin(id); });
    ui::onTap(view, "button_quit", [this] { askToLeave(); });
    ui::onTap(view, "button_dismiss", [this] { askToDismiss(); });
}

void GuildMembership::askToJoin(int guildId) {
    UIInform::openConfirmYesOrNO(screen, {"TIP_GUILD_JOIN_GUILD", "TIP_GUILD_JOIN_GUILD"},
        [this, guildId] { request::joinGuildRequest(guildId, &screen); });
}

// Leaving and dismissing go through askBeforeLoss, while joining uses the ordinary question.
void GuildMembership::askToLeave() {
    UIInform::askBeforeLoss(screen, {"TIP_GUILD_EXIT_GUILD", "TIP_GUILD_EXIT_GUILD"},
        [this] { request::exitFromGuild(&screen); });
}

void GuildMembership::askToDismiss() {
    UIInform::askBeforeLoss(screen, {"TIP_GUILD_DISMISS_GUILD_TITLE", "TIP_GUILD_DISMISS_GUILD"},
        [this] { request::dismissGuild(&screen); });
}

// Codes belong to their request: 9 means here that the player has a guild already, while
// GuildDirectory reads it as searching too soon. Codes not listed get the general text.
void GuildMembership::applicationRefused(int code) {
    constexpr int APPLIED_BEFORE = 2, HAS_A_GUILD = 9, OTHER_NATION = 11;
    if (!isRefusal(code)) return;
    switch (code) {
        case APPLIED_BEFORE: return tell("TIP_SOCIAL_REQUEST_ADDFRIENDED");
        case HAS_A_GUILD: return tell("TIP_GUILD_ONLG_ONE_GUILD");
        case OTHER_NATION: return tell("TIP_JOIN_GUILD_FAILED_NOT_SAME_COUNTRY");
        default: return tell("TIP_GUILD_JOIN_GUILD_FAIL");
    }
}

// Dialogs and page go first, since they may still show the guild that is gone. The news comes
// after that, so the clearing cannot sweep it away, and the list follows with its reply.
void GuildMembership::beWithoutGuild(const char* news) {
    frame.closeAllButFrame();
    request::getGuildList(&screen);
    toast(news);
}
