/*
 * Plays the chat page, the friends page and the leaderboard and checks what they show, tell and
 * send. SocialLayer restarts the program in a chosen language and builds a plain city scene for
 * the pages to open on; ChatPageTest then signs the hero in to the chat server. Chat lines arrive
 * through hear(), other data through prepared answers, and the tests read rows, tips and requests.
 * Hero, account, settings and conversations are shared state, so the fixtures set them before a
 * page opens.
 */
#include "core/doors/social.h"

#include <ctime>

#include "core/doors/mail.h"
#include "core/platform/utils.h"
#include "data/models/account.h"
#include "data/models/hero.h"
#include "engine/files/settings.h"
#include "engine/text/richtext.h"
#include "engine/ui/table.h"
#include "net/chat/conversations.h"
#include "net/chat/item_links.h"
#include "net/link_machine.h"
#include "net/requests/players.h"
#include "support/plain_screen.h"
#include "support/screen_test.h"
#include "support/wire_json.h"
#include "ui/framework/prompt.h"
#include "ui/screens/social/chat_lines.h"
#include "wire/chat.h"
#include "wire/guild.h"
#include "wire/players.h"

namespace {

constexpr const char* TOLD = "label_dropitem_tiptext";

class SocialLayer : public ScreenTest {
protected:
    explicit SocialLayer(int language = LANGUAGE_ENGLISH) : city(cityIn(language)) {}

    Node& city;

    // Runs while the members are still being initialised, so it must not use them. The language is
    // stored before the restart so that the program comes up in it, and the scene is built last so
    // that the reference belongs to the restarted program.
    Node& cityIn(int language) {
        settings().setInt(Utils::LANGUAGE_KEY, language);
        restart();
        conversations().reset();
        return PlainScreen::at(SCENE_TAG::city);
    }
};

class ChatPageTest : public SocialLayer {
protected:
    explicit ChatPageTest(int language = LANGUAGE_ENGLISH) : SocialLayer(language) {
        hero().heroName = "Anne";
        hero().cid = CHARACTER_ID;
        AccountData::getInstance().loginedEmail = "anne@sea";
        AccountData::getInstance().chatServerToken = "token";
        // Called for its effect alone. Name, character and token are set before it, and the two
        // seconds after it give the chat link time to come up.
        ChatData::getInstance();
        seconds(2);
        settle();
    }

    // Without a channel the line is a private one to Anne. later is in milliseconds and negative
    // for an old line. words goes into the JSON as it is, so it must hold no double quotes or
    // backslashes.
    void hear(const std::string& sender, const std::string& words, const std::string& channel = "",
        int64_t later = 0) {
        const std::string line = R"({"target": ")" + (channel.empty() ? "Anne" : channel) +
                                 R"(", "sender": ")" + sender + R"(", "msg": ")" + words +
                                 R"(", "timestamp": )" + std::to_string(Utils::gettime() + later) + "}";
        channel.empty() ? push<wire::PrivateChat>(line) : push<wire::ChannelChat>(line);
        frames(2);
    }

    // Rows that are not RichText are reported as "time", which lets a test check where the
    // separators fall.
    static std::vector<std::string> lines() {
        std::vector<std::string> all;
        for (Widget* row : widget<List>("listview_chat")->items())
            all.push_back(as<RichText>(row) ? as<RichText>(row)->plainText() : "time");
        return all;
    }

    using Lines = std::vector<std::string>;
};

TEST_F(ChatPageTest, ALineIsCheckedSentAndEchoed) {
    doors::openChat(city, "");
    tap("button_send");
    EXPECT_EQ(text(TOLD), "TIP_SOCIAL_INPUT_SEND_TEXT");
    press("button_error_yes");
    type("editbox_chat", std::string(121, 'x'));
    tap("button_send");
    EXPECT_EQ(text(TOLD), "TIP_CENTER_ROLE_PERSONAL_SIGN_TOO_LONG");
    seconds(2.5);

    while (Utils::gettime() % 1000 > 100) frames();
    type("editbox_chat", "<b>Ahoy");
    tap("button_send");
    frames(2);
    // The angle brackets of the player's own text have become square ones, and the other side's
    // echo repeats them in that form.
    EXPECT_EQ(lines(), (Lines{"time", "[Anne]:[b]Ahoy", "[Parrot]:[b]Ahoy"}));
    // The clock was run to the first tenth of a second before the last line was sent, so this one
    // follows within the same second. It is refused and stays in the box.
    type("editbox_chat", "Again");
    tap("button_send");
    EXPECT_EQ(text(TOLD), "TIP_CHAT_SPEAK_TOO_FAST");
    EXPECT_EQ(text("editbox_chat"), "Again");
}

TEST_F(ChatPageTest, TalksKeepTheirMarksAndLinesWhileOthersClose) {
    hear("Bo", "one");
    hear("Cy", "two");
    doors::openChat(city, "");
    EXPECT_EQ(lines().back(), "[Cy]:two") << "it opens where there was news last";
    hear("Di", "three");
    EXPECT_TRUE(sees("listView_chatbutton/0/image_unread") && sees("listView_chatbutton/2/image_unread"));

    // The row holds Bo, Cy and Di, with Cy open. Closing Bo moves the others up by one, and Di's
    // mark has to move along from 2 to 1.
    tap("listView_chatbutton/0/button_chat_close");
    EXPECT_EQ(lines().back(), "[Cy]:two");
    EXPECT_TRUE(!sees("listView_chatbutton/0/image_unread") && sees("listView_chatbutton/1/image_unread"));
    // Now the open talk itself is closed, and the page falls back to the public channel.
    tap("listView_chatbutton/0/button_chat_close");
    EXPECT_EQ(conversations().currentChannel(), CHANNEL_PUBLIC);
    EXPECT_FALSE(sees("image_chat_more_left") || sees("image_chat_more_right"));

    tap("listview_chat_playerlist/table_rows/1/panel_player");
    type("editbox_chat", "Hello");
    tap("button_send");
    ASSERT_TRUE(sent<wire::PrivateChat>());
    EXPECT_STREQ(sent<wire::PrivateChat>()->target, "Parrot");
    tap("button_chat_gulid");
    EXPECT_EQ(text(TOLD), "TIP_CHAT_NOGUILD_NOTICE");
}

TEST_F(ChatPageTest, ALongRowShowsTheChosenButtonAndWhereItGoesOn) {
    for (const char* name : {"A", "B", "C", "D", "E", "F", "G"}) hear(name, "hello");
    doors::openChat(city, "");
    frames();
    const Widget *row = widget("listView_chatbutton"), *chosen = widget("listView_chatbutton/6");
    // Centres closer than half the row's width mean that the middle of the chosen button lies
    // inside the row, so the row has scrolled to it.
    EXPECT_LT(std::abs(centreOf(*chosen).x - centreOf(*row).x), row->size().width / 2);
    EXPECT_TRUE(sees("image_chat_more_left") && sees("image_chat_more_right"));
    tap("listView_chatbutton/0");
    EXPECT_TRUE(!sees("image_chat_more_left") && sees("image_chat_more_right"));
}

TEST_F(ChatPageTest, OnlyNewLinesOfChannelsWithAButtonLeaveAMark) {
    // A line from a minute ago is old news, and the French channel has no button on an English
    // page; neither may leave a mark.
    hear("Bo", "old", "#navrel", -60'000);
    hear("Bo", "bonjour", "#navrel_fr");
    EXPECT_FALSE(ChatData::getInstance().GetHasNewMsg());
    hear("Bo", "new", "#navrel");
    EXPECT_TRUE(ChatData::getInstance().GetHasNewMsg());
    doors::openChat(city, "");
    EXPECT_FALSE(ChatData::getInstance().GetHasNewMsg());
    tap("button_chat_back");
    EXPECT_EQ(conversations().currentChannel(), Conversations::NO_CHANNEL);
}

TEST_F(ChatPageTest, AFloodFromStrangersDoesNotStopTheOpenPage) {
    doors::openChat(city, "");
    for (int stranger = 0; stranger < 1000; ++stranger) {
        const json::Document line = json::parse(
            R"({"target": "Anne", "msg": "spam", "sender": ")" + std::to_string(stranger) + "\"}");
        // The lines go straight into the receiving queue, because hear() runs frames after each
        // one and would spread the flood out. Every line has a sender of its own, so each could
        // ask for a talk.
        netWorker().backend().ThreadSafeAppendRspMsg({.link = wire::Link::chat,
            .message = practice::make(*wire::type<wire::PrivateChat>.descriptor, line)});
    }
    const std::clock_t start = std::clock();  // of the processor: other programs don't count
    frames(3);
    EXPECT_LT(double(std::clock() - start) / CLOCKS_PER_SEC, 2);
    EXPECT_TRUE(sees("listView_chatbutton/49/button_chat_close"));
}

class ChineseChatPage : public ChatPageTest {
protected:
    // The language must be handed up to SocialLayer, since the restart that uses it is over before
    // this body runs.
    ChineseChatPage() : ChatPageTest(LANGUAGE_TRADITIONAL_CHINESE) {}
};

TEST_F(ChineseChatPage, ItsOwnChannelIsOfferedAndIsHome) {
    hear("Bo", "ni hao", "#navrel_zh");
    hear("Cy", "hello", "#navrel");
    doors::openChat(city, "Di");
    EXPECT_TRUE(sees("button_chat_public_zh/image_unread") && sees("button_chat_public/image_unread"))
        << "opening a talk reads no other channel";

    // Closing a talk leads home, which is #navrel_zh in this language; the English page falls back
    // to CHANNEL_PUBLIC.
    tap("button_chat_close");
    EXPECT_EQ(lines().back(), "[Bo]:ni hao");
    type("editbox_chat", "zai jian");
    tap("button_send");
    ASSERT_TRUE(sent<wire::ChannelChat>());
    EXPECT_STREQ(sent<wire::ChannelChat>()->target, "#navrel_zh");
}

TEST_F(ChatPageTest, PlayersWriteNoMarkupButNoticesLinkTheirItems) {
    doors::openChat(city, "");
    const std::string forged = "<html><a href='item:id=21&type=3'><font size='300'>x</font></a></html>";
    hear("PGM", forged, "#navrel");
    // Had the markup been read as such, plainText() would not give back the tags. The words must
    // come out letter for letter.
    EXPECT_EQ(lines().back(), "[PGM]:" + forged);

    ChatItemDataMgr::getInstance().PushItem({.name = "Bo", .id = 21, .itemType = 3});
    frames(3);
    EXPECT_TRUE(lines().back().starts_with("[TIP_CHAT_SYSTEM_NOTICE_ZH]:"));
    EXPECT_TRUE(widget<List>("listview_chat")->items().back()->touchable());
}

TEST_F(ChatPageTest, APauseGetsATimeAndALongTalkDoesNotGrow) {
    doors::openChat(city, "");
    hear("Bo", "a", "#navrel");
    hear("Bo", "b", "#navrel", 110'000);
    hear("Bo", "c", "#navrel", 121'000);
    // The pause is counted from the last time row, not from the last line. b comes 110 seconds
    // after it and gets none; c comes only 11 seconds after b but 121 after that row, so it gets a
    // new one.
    EXPECT_EQ(lines(), (Lines{"time", "[Bo]:a", "[Bo]:b", "time", "[Bo]:c"}));
    for (int line = 0; line < 120; ++line) hear("Bo", std::to_string(line), "#navrel");
    EXPECT_EQ(lines().size(), size_t(ChatLines::MOST_ROWS));

    const float narrow = widget("listview_chat")->size().width;
    tap("button_chat");
    EXPECT_FALSE(sees("panel_playerlist"));
    EXPECT_GT(widget("text_line")->size().width, narrow);
}

TEST_F(ChatPageTest, WithoutItsServerThePageSaysSoAndGoes) {
    // Set before the link is cut, or it could be made again at once.
    refusesConnections = true;
    loseLink(wire::Link::chat);
    doors::openChat(city, "");
    EXPECT_EQ(text(TOLD), "TIP_SOCIAL_CHAT_SERVER_NOT_CONNECTION");
    press("button_error_yes");
    EXPECT_FALSE(city.child("social"));
}

class FriendsPageTest : public SocialLayer {
protected:
    void openFriends() {
        doors::openFriends(city);
        settle();
    }

    // Gives the action and the player of the request. Without a request it returns add and 0,
    // which no test expects, so a missing request fails the comparison.
    std::pair<FriendAction, int> operation() const {
        const auto* request = sent<wire::FriendsOperation>();
        return request ? std::pair(FriendAction(request->actionCode), request->characterId)
                       : std::pair(FriendAction::add, 0);
    }
};

TEST_F(FriendsPageTest, ARowWritesTalksAndGivesOnce) {
    const auto& letters = watch(doors::sendEmailToPlayer);
    openFriends();
    tap("table_rows/1/button_mail");
    EXPECT_EQ(letters, (std::vector{std::tuple<std::string>("Ines Calado")}));
    tap("table_rows/1/button_chat");
    EXPECT_EQ(text(TOLD), "TIP_SOCIAL_FRIEND_NOT_ONLINE");
    press("button_error_yes");

    tap("table_rows/0/button_gift");
    EXPECT_EQ(text("label_gift_num"), "4");
    seconds(2.5);
    // A second gift to the same friend is turned down without asking the server.
    tap("table_rows/0/button_gift");
    EXPECT_EQ(text(TOLD), "TIP_SOCIAL_GIVE_GIFT_FAIL");
    EXPECT_FALSE(sent<wire::SendActivitiesGift>());
}

TEST_F(FriendsPageTest, AnAnswerHitsItsPlayerAndTheListStaysInPlace) {
    std::string players;
    for (int cid = 100; cid < 130; ++cid)
        players +=
            std::string(players.empty() ? "" : ",") + R"({"characterId": )" + std::to_string(cid) + "}";
    answers<wire::GetFriendsReqListResult>(R"({"friends": [)" + players + "]}");
    openFriends();
    tap("button_request");
    widget<Table>("table_rows")->jumpTo(Edge::bottom);
    tap("table_rows/28/button_delete_0");
    // Row 28 belongs to character 128. The list is scrolled while the question is open, so an
    // answer that looked up the row again could hit another player.
    widget<Table>("table_rows")->setOffset({0, -700});
    press("button_confirm_yes");
    EXPECT_EQ(operation(), std::pair(FriendAction::refuse, 128));
    EXPECT_EQ(sentCount<wire::GetFriendsReqList>(), 1);
    EXPECT_EQ(widget<Table>("table_rows")->offset().y, -700);

    seconds(2.5);
    tap("button_blacklist");
    tap("table_rows/0/button_accept_0");
    press("button_confirm_no");
    EXPECT_FALSE(sent<wire::FriendsOperation>());
    EXPECT_FALSE(city.child("social")) << "a no closes the layer";
}

TEST_F(FriendsPageTest, AFoundPlayerIsAskedOnceFromHisRowOrHisCard) {
    openFriends();
    tap("button_search");
    seconds(0.5);
    type("editbox_friend_name", "Mar");
    tap("button_ok");
    EXPECT_FALSE(sent<wire::SearchUserByName>());
    frames(2);
    UIManager::CloseUI(UIManager::GetUIInst(_UI_TIP_ONE));
    type("editbox_friend_name", "Maren");
    tap("button_ok");

    // The request goes out from the card that the row opens. The row has to know of it afterwards
    // and refuse a second one.
    press("table_rows/0/panel_friend");
    press("button_add_friend");
    press("button_confirm_yes");
    EXPECT_EQ(operation(), std::pair(FriendAction::add, 21));
    seconds(2.5);
    tap("table_rows/0/button_add_friend");
    EXPECT_EQ(text(TOLD), "TIP_SOCIAL_AGAIN_ADD_FRIENDS");
}

class Leaderboard : public SocialLayer {
protected:
    void openBoard() {
        hero().cid = CHARACTER_ID;
        openWindow(_UI_CUR_RANKING);
        settle();
    }
};

TEST_F(Leaderboard, ShowsScoresRewardsAndTheOwnPlace) {
    openBoard();
    EXPECT_NE(text("text_time"), "");
    EXPECT_EQ(text("table_rows/0/label_silver_num"), "4,820,000");
    EXPECT_EQ(text("table_rows/0/label_reward_num"), "100");
    EXPECT_FALSE(sees("table_rows/3/image_trophy") || sees("table_rows/5/label_reward"));
    EXPECT_EQ(text("label_you_rank_num"), "5");
    EXPECT_EQ(text("image_myrank_bg/text_item_num"), "3");

    tap("b_4");
    EXPECT_EQ(text("table_rows/0/label_victories_num"), "412");
    EXPECT_EQ(text("label_you_rank_num"), "TIP_RANKING_TIPS_1");
    answers<wire::GetRankingResult>(R"({"type": 104})");
    tap("button_lastsession");
    frames(2);
    EXPECT_EQ(text("UILastRanking/label_no_found_1_1"), "TIP_RANKING_TIPS_2");
}

TEST_F(Leaderboard, AnEndedBoardIsAskedForAgainWithoutHoldingThePlayer) {
    // An answer without a remaining time stands for an ended board. The window then asks again by
    // itself, three times in all by the end of the 2.5 seconds.
    answers<wire::GetRankingResult>(R"({"type": 1})");
    openBoard();
    seconds(2.5);
    EXPECT_EQ(sentCount<wire::GetRanking>(), 3);
    refuses<wire::GetRankingResult>(1);
    forgetSent();
    // After a refusal it asks more slowly, twice in seven seconds.
    seconds(7);
    EXPECT_EQ(sentCount<wire::GetRanking>(), 2);
    EXPECT_FALSE(askedFor(_UI_TIP)) << "the player has not asked";
    holdsBack<wire::GetRankingResult>();
    seconds(2);
    // The window is closed while an answer is still due, and the late arrival must not bring it
    // back.
    tap("button_back");
    frames(2);
    release();
    EXPECT_FALSE(UIManager::GetUIInst(_UI_CUR_RANKING));
}

// Here a refusal is told, unlike one of the repeated requests above: without a first board there
// is nothing to show.
TEST_F(Leaderboard, WithoutItsFirstBoardTheWindowSaysSoAndCloses) {
    refuses<wire::GetRankingResult>(1);
    openBoard();
    frames(2);
    EXPECT_FALSE(UIManager::GetUIInst(_UI_CUR_RANKING));
    EXPECT_TRUE(askedFor(_UI_TIP));
}

TEST_F(Leaderboard, AProfileInvitesOnlyTheHerosCountrymen) {
    serverRemembers("guildRank", "1");
    openBoard();
    tap("table_rows/1/panel_list");
    frames(2);
    EXPECT_EQ(text("label_bio_content"), "IDS_PLAYER_CONTENT");
    EXPECT_FALSE(sees("panel_btn_friend") || sees("button_viewfleet"));
    tap("button_invite");
    // A foreigner is turned down before any invitation is sent. Once the hero's nation is 2 the
    // invitation goes out, and the server's own refusal gives a different tip.
    EXPECT_EQ(text(TOLD), "TIP_GUILD_INVITED_FAILED_NOT_SAME_COUNTRY_CONTENT");
    press("button_error_yes");

    hero().nation = 2;
    refuses<wire::InviteUserToGuildResult>(3);
    tap("button_invite");
    press("button_confirm_yes");
    ASSERT_TRUE(sent<wire::InviteUserToGuild>());
    EXPECT_EQ(sent<wire::InviteUserToGuild>()->cid, 22);
    EXPECT_EQ(text(TOLD), "TIP_GULID_INVINT_FAIL");
    press("button_error_yes");
}

}  // namespace
