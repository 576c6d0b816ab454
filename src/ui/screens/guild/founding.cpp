/*
 * Takes the player from the wish to found a guild to the request for it. A first button has the
 * server test him, and tested then opens either the requirements or the form. The chosen emblem is
 * kept in m_guildIcon, while name and introduction stay in their text boxes until create reads,
 * checks and sends them. Success closes the form and asks for the guild list; a refusal leaves the
 * form open for another try.
 */
#include "ui/screens/guild/founding.h"

#include "data/models/hero.h"
#include "engine/core/random.h"
#include "net/reply.h"
#include "net/requests/guild.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/guild/widgets.h"
#include "wire/guild.h"

namespace {

constexpr const char* FORM_VIEW = "guild/navrelUI_guild_creat.csb";
constexpr const char* REQUIREMENTS_VIEW = "guild/navrelUI_guild_creat_failed.csb";
constexpr const char *NAME_BOX = "editbox_name", *INTRO_BOX = "editbox_slogon";

const char* markOf(bool isMet) {
    return isMet ? "login_ui/guild_720/right.png" : "login_ui/guild_720/wrong.png";
}

}  // namespace

// Two names differ by one letter only: button_create asks for the test, button_creat sends the
// filled form.
const ButtonTable<GuildFounding> GuildFounding::buttons = {
    {"button_create", [](GuildFounding& self) { request::testCreateNewGuild(&self.screen); }},
    {"button_creat", &GuildFounding::create},
    {"button_left",
        [](GuildFounding& self) { self.chooseEmblem(guild::emblemBeside(self.m_guildIcon, -1)); }},
    {"button_right",
        [](GuildFounding& self) { self.chooseEmblem(guild::emblemBeside(self.m_guildIcon, 1)); }},
};

const ReplyTable<GuildFounding> GuildFounding::replies = {
    onOutcome(&GuildFounding::tested, Told{}),
    onDone<wire::CreateNewGuildResult>(&GuildFounding::created, &GuildFounding::creationRefused),
};

// Whoever is refused for no reason that can be shown gets the form all the same.
void GuildFounding::tested(const wire::TestCreateNewGuildResult& reply) {
    const bool qualifies =
        hero().guildId == 0 && reply.reqLv <= reply.curLv && reply.reqFame <= reply.curFame;
    // The server's verdict counts first. With reqLv 20 and curLv 18 a failed test shows the
    // requirements, but the same numbers without a failure open the form.
    if (reply.failed && !qualifies) return openCreateGuildFailView(reply);
    openCreateGuildView();
}

void GuildFounding::openCreateGuildFailView(const wire::TestCreateNewGuildResult& reply) {
    Widget* view = frame.openDialog(REQUIREMENTS_VIEW, "button_yes");
    ui::show(view, "label_no", hero().guildId != 0);
    ui::show(view, "label_require", hero().guildId == 0);
    ui::setText(view, "label_lv",
        ui::phrase("TIP_CREATE_GUILD_REQUIRE_HERO_EXP_LV") + "    " + ui::LvFormat(reply.reqLv));
    ui::setText(view, "label_silver",
        ui::phrase("TIP_CREATE_GUILD_REQUIRE_FAMES") + "    " + ui::numSegment(reply.reqFame));
    // The widget names do not tell the result: image_right carries the mark for the level and
    // image_wrong the one for fame, and each can show either picture.
    ui::setIcon(view, "image_right", markOf(reply.reqLv <= reply.curLv));
    ui::setIcon(view, "image_wrong", markOf(reply.reqFame <= reply.curFame));
}

void GuildFounding::openCreateGuildView() {
    constexpr Colour TOO_DEAR = {255, 48, 0}, AFFORDABLE = {255, 255, 255};
    // An open form is closed first, so that its text boxes are not added twice.
    screen.closeView(FORM_VIEW);
    Widget* view = frame.openDialog(FORM_VIEW);
    // Needs the form to be open, since it sets the picture there. Each new form draws its emblem
    // anew instead of keeping the last choice.
    chooseEmblem(randomInt(1, guild::EMBLEMS));
    ui::placeAfter(view, "panel_guild_name/label_content", "label_guild_name");
    ui::placeAfter(view, "panel_slogon/label_content", "label_slogon");
    ui::setMoney(view, "label_price", guild::FOUNDING_PRICE);
    // Too few coins only change the colour of the price; the form opens all the same.
    ui::setColour(view, "label_price", hero().coins() < guild::FOUNDING_PRICE ? TOO_DEAR : AFFORDABLE);
    guild::addCheckedBox(screen, view, "textfield_guild_name", NAME_BOX);
    guild::addCheckedBox(screen, view, "textfield_guild_slogon", INTRO_BOX);
}

// The arrows and the opening of the form both go through here, which keeps the number that will be
// sent and the picture on show the same.
void GuildFounding::chooseEmblem(int emblem) {
    m_guildIcon = emblem;
    ui::setIcon(screen.getViewRoot(FORM_VIEW), "image_guild_head", getGuildIconPath(emblem));
}

void GuildFounding::create() {
    Widget* view = screen.getViewRoot(FORM_VIEW);
    const std::string name = guild::typedInto(view, NAME_BOX), intro = guild::typedInto(view, INTRO_BOX);
    // The check yields the key of the text to tell, or null when name and introduction can be
    // sent.
    if (const char* fault = guild::faultOfFounding(name, intro)) return tell(fault);
    request::createNewGuild(name, m_guildIcon, intro, &screen);
}

void GuildFounding::created() {
    screen.closeView(FORM_VIEW);
    toast("TIP_GUILD_CREATE_GUILD_SUCCESS");
    // The reply to this also sets the third tab, which must turn from invitations to applications
    // now that the player has a guild.
    request::getGuildList(&screen);
}

void GuildFounding::creationRefused(const Reply& reply) {
    constexpr int BAD_NAME = 10;
    if (NRErrorHandler::isForPage(reply))
        tell(reply.failed == BAD_NAME ? "TIP_GUILD_GUILD_NAME_NOTILLEGAL" : "TIP_GUILD_CREATE_GUILD_FAIL");
}
