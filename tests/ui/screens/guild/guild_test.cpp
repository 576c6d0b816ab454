/*
 * Plays the guild screens from the list of guilds to the founder's own dialogs. A test sets the
 * replies, opens the layer and presses its way through, then checks the request sent, the notice
 * shown or the player's own figures. The hero's guild id decides which page opens, and the
 * server's replies write it back, so tests set it before entering. Replies changed halfway through
 * a test stand for a server whose data has moved on, which shows whether a dialog fetched again or
 * kept its own state.
 */
#include "core/doors/guild.h"

#include "core/doors/mail.h"
#include "core/doors/session.h"
#include "core/doors/social.h"
#include "core/events.h"
#include "data/models/hero.h"
#include "engine/ui/editbox.h"
#include "engine/ui/table.h"
#include "net/requests/guild.h"
#include "support/screen_test.h"
#include "ui/framework/widgets.h"
#include "wire/guild.h"
#include "wire/players.h"

namespace {

class GuildTest : public ScreenTest {
protected:
    static constexpr const char *SAID = "label_dropitem_tiptext", *YES = "button_confirm_yes";

    // The hero must be the same person as in the replies, where Anne is a member with characterId
    // 9.
    GuildTest() { hero().cid = CHARACTER_ID, hero().heroName = "Anne"; }

    void enter() {
        doors::openGuildLayer();
        settle();
    }

    // Anne, an administrator who is online, and a member who is not.
    void enterOwnGuild(bool isFounder) {
        // The founder has memberStatus 2 and also gets the creator fields at the end of the reply;
        // a plain member has 0 and none of them. The last piece closes the JSON in both cases.
        const std::string rank = isFounder ? "2" : "0";
        hero().guildId = 7;
        answers<wire::GetMyGuildDetailsResult>(
            R"({"id": 7, "intro": "Old words", "maxMemberNum": 20, "applicationNum": 1, "members": [
                {"characterId": 31, "heroName": "Ben", "memberStatus": 1, "online": 1},
                {"characterId": 32, "heroName": "Cora"},
                {"characterId": 9, "heroName": "Anne", "online": 1, "memberStatus": )" +
            rank + "}]" + (isFounder ? R"(, "creatorId": 9, "creatorName": "Anne", "myStatus": 1})" : "}"));
        enter();
    }

    // For buttons that ask first: the request goes out with the yes, not with the first press.
    void confirm(std::string_view button) {
        press(button);
        press(YES);
    }

    // Also closes the notice, so that the next press reaches the dialog beneath it.
    void expectNotice(const char* key) {
        EXPECT_EQ(text(SAID), key);
        press("button_error_yes");
    }
};

}  // namespace

TEST_F(GuildTest, ClosesWithAllItsDialogsAndTheChat) {
    const auto& chatsClosed = watch(doors::CloseUISocial);
    refuses<wire::GetGuildListResult>(1);
    enter();
    expectNotice("TIP_GUILD_GET_GUILD_LIST_FAIL");
    // Without a list there is nothing to show, and the layer closes itself along with the notice.
    EXPECT_FALSE(sees("button_back"));

    answers<wire::GetGuildListResult>("{}");
    enter();
    EXPECT_EQ(text("label_no_found_1_1"), "TIP_GUILD_GUILDLIST_NO1");
    press("button_search");
    // Logging out must take the open search dialog down with the layer. The chat has then been
    // closed twice, once for each time the layer went.
    NREventManager::PushEvent(EVT_LOGOUT);
    EXPECT_FALSE(scene().find("UIGuild"));
    EXPECT_EQ(chatsClosed.size(), 2u);
}

TEST_F(GuildTest, TheThirdTabFollowsGuildAndRights) {
    // The columns are the reply, whether invitations show, whether applications show, and whether
    // the unread mark shows. Without a guild only invitations count, so the second row has no
    // mark. Inside a guild the applications belong to administrators, and a plain member sees
    // neither tab nor mark.
    const std::tuple<const char*, bool, bool, bool> CASES[] = {
        {R"({"invitationNum": 2})", true, false, true},
        {R"({"applicationNum": 2})", true, false, false},
        {R"({"guildid": 7, "memberStatus": 1, "applicationNum": 2})", false, true, true},
        {R"({"guildid": 7, "applicationNum": 2})", false, false, false},
    };
    for (const auto& [reply, invitations, applications, unread] : CASES) {
        SCOPED_TRACE(reply);
        // A reply with a guildid is stored in the hero, so each round starts again from no guild.
        hero().guildId = 0;
        answers<wire::GetGuildListResult>(reply);
        enter();
        EXPECT_EQ(sees("button_invitation"), invitations);
        EXPECT_EQ(sees("button_request"), applications);
        EXPECT_EQ(sees("image_unread"), unread);
    }
    EXPECT_EQ(hero().guildId, 7);
}

TEST_F(GuildTest, WhoWasThrownOutIsToldSoOnHisPage) {
    enterOwnGuild(false);
    refuses<wire::GetMyGuildDetailsResult>(3);
    press("button_guilds");
    // Set again after the visit to the list, whose reply may change it, so that the page still
    // asks for guild 7 and meets the refusal.
    hero().guildId = 7;
    press("button_mgguild");
    EXPECT_EQ(text("label_no_found_1_1"), "TIP_GUILD_MYGUILD_NO1");
    // Code 3 is told on the page itself, without a notice, and the stale guild id is cleared.
    EXPECT_FALSE(sees("table_members") || sees(SAID));
    EXPECT_EQ(hero().guildId, 0);
}

TEST_F(GuildTest, TheSearchChecksItsKeywordAndLeadsToAnApplication) {
    enter();
    press("button_search");
    seconds(0.4);
    type("editbox_keyword", "<font>");
    expectNotice("TIP_INPUT_ILLEGAL_CHARACTER");
    // The rejected text has not become the keyword, so searching now fails for a different reason.
    press("button_ok");
    expectNotice("TIP_SOCIAL_HEATCHINPUT_FAIL");
    type("editbox_keyword", "Silver");
    refuses<wire::GetSearchGuildListResult>(9);
    press("button_ok");
    expectNotice("TIP_GUILD_SEARCH_FREQUENTLY");

    answers<wire::GetSearchGuildListResult>(
        R"({"guilds": [{"id": 1}, {"id": 2}, {"id": 3}, {"id": 4}, {"id": 5}]})");
    press("button_ok");
    EXPECT_FALSE(sees("editbox_keyword"));
    press("button_pagedown");
    // Codes 2, 9 and 11 have notices of their own, and 1 gets the general one. A refusal leaves
    // the result in place, so each round can apply to guild 5 again, the one reached by paging
    // down.
    for (const auto& [code, notice] :
        {std::pair(2, "TIP_SOCIAL_REQUEST_ADDFRIENDED"), {9, "TIP_GUILD_ONLG_ONE_GUILD"},
            {11, "TIP_JOIN_GUILD_FAILED_NOT_SAME_COUNTRY"}, {1, "TIP_GUILD_JOIN_GUILD_FAIL"}}) {
        refuses<wire::JoinGuildRequestResult>(code);
        confirm("button_add_guild");
        EXPECT_EQ(sentText(), R"(JoinGuildRequest {"guildId": 5})");
        expectNotice(notice);
    }
}

TEST_F(GuildTest, DetailsOfferWhatFitsThePlayer) {
    enter();
    // The offer depends on the player's own guild: none allows joining, another guild allows
    // nothing, and in this one status 1 may quit while status 2 may dismiss it.
    const std::pair<const char*, std::string> CASES[] = {
        {R"({"id": 7, "intro": "Ours"})", "button_join_guild"},
        {R"({"id": 7, "myGuildId": 8, "myStatus": 2})", ""},
        {R"({"id": 7, "myGuildId": 7, "myStatus": 1})", "button_quit"},
        {R"({"id": 7, "myGuildId": 7, "myStatus": 2})", "button_dismiss"},
    };
    for (const auto& [details, offer] : CASES) {
        if (sees("button_close")) press("button_close");
        answers<wire::GetGuildDetailsResult>(details);
        press("listview_friend/0/button_more");
        for (const char* button : {"button_join_guild", "button_quit", "button_dismiss"})
            EXPECT_EQ(sees(button), button == offer) << details;
    }
    // The loop ends with the details of the player's own guild still open, which is what this
    // needs.
    confirm("button_dismiss");
    // After the dismissal the list is fetched anew, because the player is back among those without
    // a guild.
    EXPECT_EQ(sentNames(), (std::vector<std::string>{"DismissGuild", "GetGuildList"}));
    EXPECT_FALSE(sees("button_dismiss"));
    EXPECT_TRUE(sees("button_search"));
}

TEST_F(GuildTest, FoundingTellsWhatIsMissing) {
    enter();
    // The level is reached, 10 of 10, but the fame is not, 9 of 50, so the requirements are shown
    // instead of the form.
    answers<wire::TestCreateNewGuildResult>(
        R"({"failed": 1, "reqLv": 10, "curLv": 10, "reqFame": 50, "curFame": 9})");
    press("button_create");
    EXPECT_EQ(text("label_lv"), "TIP_CREATE_GUILD_REQUIRE_HERO_EXP_LV    Lv. 10");
    press("button_yes");

    // Now nothing is short, and the form opens although the reply still carries failed: the
    // figures decide.
    answers<wire::TestCreateNewGuildResult>(R"({"failed": 1, "reqLv": 10, "curLv": 10})");
    press("button_create");
    press("button_creat");
    expectNotice("TIP_GUILD_GUILD_NAME_TOO_LONGOR_SHORT");
    type("editbox_name", "Taken");
    type("editbox_slogon", "Fair winds");
    press("button_creat");
    // The practice server refuses this name. The form stays open with what was typed, so the next
    // attempt needs only a press.
    expectNotice("TIP_GUILD_GUILD_NAME_NOTILLEGAL");

    answers<wire::CreateNewGuildResult>(R"({"guildId": 7, "curCoins": 12})");
    answers<wire::GetGuildListResult>(R"({"guildid": 7})");
    press("button_creat");
    EXPECT_STREQ(sent<wire::CreateNewGuild>()->guildIntro, "Fair winds");
    EXPECT_FALSE(sees("button_creat"));
    // The price of founding is not subtracted here; the hero takes over the amount the server
    // reports.
    EXPECT_EQ(hero().coins(), 12);
}

TEST_F(GuildTest, ARefusedAnswerFetchesTheApplicationsAgain) {
    enterOwnGuild(true);
    answers<wire::GetApplyInfoResult>(
        R"({"guild_id": 7, "applications": [{"id": 1, "characterId": 41}, {"id": 2, "characterId": 42}]})");
    press("button_request");
    // Set after the first list has been loaded, so the shorter list can only appear if the refusal
    // makes the dialog fetch it again.
    answers<wire::GetApplyInfoResult>(R"({"guild_id": 7, "applications": [{"id": 2, "characterId": 42}]})");
    refuses<wire::DealWithGuildJoinResult>(1);
    confirm("table_rows/1/button_refuse");
    const auto* answer = sent<wire::DealWithGuildJoin>();
    // Row 1 is the second application. The answer carries the ids of the application, the
    // applicant and the guild, and accept 0 for a refusal.
    EXPECT_EQ(std::tuple(answer->join_id, answer->character_id, answer->guild_id, answer->accept),
        std::tuple(2, 42, 7, 0));
    EXPECT_FALSE(sees("table_rows/1"));
}

TEST_F(GuildTest, AnAnswerIsForTheApplicantWhoWasAskedAbout) {
    enterOwnGuild(true);
    answers<wire::GetApplyInfoResult>(R"({"guild_id": 7, "applications": [{"id": 1, "characterId": 41}]})");
    press("button_request");
    press("table_rows/0/button_accept");

    // The list changes while the question is open, and row 0 now belongs to someone else. The yes
    // must still go to 41, so the question has to remember the applicant and not the row.
    answers<wire::GetApplyInfoResult>(R"({"guild_id": 7, "applications": [{"id": 2, "characterId": 42}]})");
    request::getApplyInfo(scene().find("UIGuild"));
    settle();
    press(YES);
    EXPECT_EQ(sent<wire::DealWithGuildJoin>()->character_id, 41);
}

TEST_F(GuildTest, AMemberReachesTheOthersButRunsNothing) {
    std::string partner;
    hang(doors::openChat, [&](Node&, const std::string& name) { partner = name; });
    const auto& mails = watch(doors::sendEmailToPlayer);
    enterOwnGuild(false);
    EXPECT_FALSE(sees("button_edit") || sees("button_manage") || widget("button_add")->touchable());
    // Rows in the table do not follow the reply's order: Ben is in row 1 and Cora in row 3.
    press("table_members/1/button_chat");
    EXPECT_EQ(partner, "Ben");
    press("table_members/3/button_chat");
    expectNotice("TIP_SOCIAL_FRIEND_NOT_ONLINE");
    press("table_members/3/button_mail");
    EXPECT_EQ(mails, std::vector{std::tuple<std::string>("Cora")});

    press("table_members/1/button_player_info");
    refuses<wire::FriendsOperationResult>(1);
    confirm("button_stranger_block");
    press("button_error_yes");
    // Pressed without a confirmation: the notice comes at once this time, with no question before
    // it.
    press("button_stranger_block");
    EXPECT_EQ(text(SAID), "TIP_SOCAIL_ADD_BLOCK_LIST_ED");
}

TEST_F(GuildTest, TheIntroductionIsCheckedAndOutlastsItsRow) {
    enterOwnGuild(true);
    // Types an introduction and tells whether it was sent, so each rule below is one line.
    const auto write = [&](const std::string& words) {
        press("button_edit");
        as<EditBox>(scene().find("editbox_intro"))->enter(words);
        settle();
        return sent<wire::ChangeGuildIntro>() != nullptr;
    };
    EXPECT_FALSE(write("<font>"));
    expectNotice("TIP_INPUT_ILLEGAL_CHARACTER");
    const std::string tooLong(600, 'x');
    // Too long a text is not sent and the shown introduction stays, but the words are kept for
    // shortening.
    EXPECT_FALSE(write(tooLong));
    EXPECT_EQ(text("text_announce"), "Old words");
    press("button_edit");  // what was typed is not lost
    EXPECT_EQ(as<EditBox>(scene().find("editbox_intro"))->text(), tooLong);
    // An empty introduction is allowed and is sent like any other.
    EXPECT_TRUE(write(""));
    EXPECT_TRUE(write("New words"));
    seconds(2.5);

    answers<wire::ExpandGuildCapacityResult>(R"({"newCapacity": 30, "coins": 5, "gold": 6})");
    press("button_add");
    press("button_s_yes");
    EXPECT_EQ(text("label_num"), "(3/30)");
    // The new capacity redraws the row, 3 members of 30. The reply that opened the page still said
    // "Old words", so the row must be drawn from the changed introduction.
    EXPECT_EQ(text("text_announce"), "New words");
    EXPECT_EQ(hero().money(), (Money{5, 6}));
}

TEST_F(GuildTest, TicksOutlastTheScrollingOfALongList) {
    enterOwnGuild(true);
    std::string members = R"({"character_id": 100, "admin": 1})";
    // Ids 100 to 1200 make 1,101 rows, far more than fit on the screen, so row 1100 is character
    // 1200.
    for (int cid = 101; cid <= 1200; ++cid) members += R"(, {"character_id": )" + std::to_string(cid) + "}";
    answers<wire::GetGuildMemberPermissionResult>(R"({"create_id": 9, "members": [)" + members + "]}");
    press("button_manage");
    // Ticked and unticked again, the member is as before. Nothing differs, so nothing is sent, yet
    // the player still hears of success.
    for (int twice = 0; twice < 2; ++twice) press("table_rows/1/checkbox_268");
    confirm("button_ok");
    EXPECT_EQ(sentText(), "");
    expectNotice("TIP_GUILD_SET_PERMISSION_SUCCESS");

    press("table_rows/0/button_manager");
    // Scrolling to the far end and back takes both changed rows out of view. The ticks must
    // therefore be kept for each member and not in the row's checkbox.
    widget<Table>("table_rows")->jumpTo(Edge::bottom);
    press("table_rows/1100/button_manager");
    widget<Table>("table_rows")->jumpTo(Edge::top);
    confirm("button_ok");
    const auto* saved = sent<wire::SetGuildMemberPermission>();
    // Only the two changes are sent, not the whole list: 100 loses the right and 1200 gains it.
    ASSERT_TRUE(saved && saved->n_members == 2);
    EXPECT_EQ(std::pair(saved->members[0]->character_id, saved->members[0]->admin), std::pair(100, 0));
    EXPECT_EQ(std::pair(saved->members[1]->character_id, saved->members[1]->admin), std::pair(1200, 1));
}

TEST_F(GuildTest, TicksStayWhenAnotherMemberIsRemoved) {
    enterOwnGuild(true);
    const auto lists = [this](const char* members) {
        answers<wire::GetGuildMemberPermissionResult>(
            ui::fill(R"({"create_id": 9, "members": [MEMBERS]})", {{"MEMBERS", members}}));
    };
    lists(R"({"character_id": 31}, {"character_id": 32})");
    press("button_manage");
    press("table_rows/1/checkbox_268");
    // The list that the removal fetches. Character 32 moves from row 1 to row 0, and the tick has
    // to move along.
    lists(R"({"character_id": 32})");
    confirm("table_rows/0/button_delete");
    confirm("button_ok");
    const auto* saved = sent<wire::SetGuildMemberPermission>();
    ASSERT_TRUE(saved && saved->n_members == 1);
    EXPECT_EQ(std::pair(saved->members[0]->character_id, saved->members[0]->admin), std::pair(32, 1));

    press("b_close");
    press("button_manage");
    // The server's list still shows 32 without the right, and a newly opened dialog starts from
    // that list, not from earlier ticks.
    EXPECT_FALSE(widget<CheckBox>("table_rows/0/checkbox_268")->selected())
        << "what was not saved is forgotten";
}

TEST_F(GuildTest, AnAdministratorOnlyRemovesPlainMembers) {
    enterOwnGuild(true);
    // Here 31 is the founder, so Anne manages the guild without having founded it. The dialog goes
    // by this create_id, not by the creatorId in the guild's details.
    answers<wire::GetGuildMemberPermissionResult>(
        R"({"create_id": 31, "members": [{"character_id": 31, "admin": 1}, {"character_id": 32}]})");
    press("button_manage");
    // The founder is not listed, which leaves one row, and only a founder may hand out rights and
    // save them.
    EXPECT_FALSE(sees("button_manager") || sees("button_ok") || sees("table_rows/1"));
    confirm("button_delete");
    EXPECT_EQ(sent<wire::RemoveGuildMember>()->memberCharacterId, 32);
    EXPECT_EQ(sent<wire::RemoveGuildMember>()->guildId, 7);
}
