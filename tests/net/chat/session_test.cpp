/*
 * Checks the life of the chat, from login and channels to the strip and notifications, against
 * scripted replies. The Chat fixture fills in the hero and the account, the tests decide with
 * answers, refuses, holdsBack and push what the server says, and play() lets time pass. The tests
 * then look at the messages sent and at the chat's own state. A reply has to be scripted before
 * the play() in which its request goes out.
 */
#include "core/doors/session.h"

#include <ctime>

#include "core/global_state.h"
#include "data/legacy/shop_data.h"
#include "data/models/account.h"
#include "data/models/hero.h"
#include "engine/java/java.h"
#include "net/chat/background_notice.h"
#include "net/chat/conversations.h"
#include "net/chat/holder.h"
#include "net/chat/item_links.h"
#include "net/chat/messages.h"
#include "net/chat/strip.h"
#include "net/link_machine.h"
#include "net/protocol.h"
#include "net/requests/fields.h"
#include "support/game_test.h"
#include "support/test_tables.h"
#include "support/wire_json.h"
#include "wire/chat.h"

namespace {

using Texts = std::vector<std::string>;

struct Listener : NRChatTextListener {
    std::function<void(const ChatLine&)> hear;

    // The member is set before the body registers the listener, so a line can't reach it without a
    // function to call.
    explicit Listener(std::function<void(const ChatLine&)> hear) : hear(hear) { chat().RegListener(this); }

    void OnChatMessage(const ChatLine& line) override { hear(line); }

    void OnChannelUsers() override {}
};

class Chat : public GameTest {
protected:
    AccountData& account = AccountData::getInstance();

    Chat() {
        hero().cid = CHARACTER_ID;
        hero().heroName = "Marco";
        account.loginedEmail = "marco@sea";
        account.chatServerToken = "token";
    }

    // Time passes first and settling follows, so that replies to what the passing time has
    // triggered are in when the test looks.
    void play(double time = 0.1) {
        seconds(time);
        settle();
    }

    // A channel without known users counts as not joined, so a join has to bring at least one
    // member.
    bool isIn(const std::string& channel) { return !chat().channelUsers(channel).empty(); }

    // The text is pasted into the JSON without escaping, so it must not contain quotes or
    // backslashes.
    void hear(const std::string& channel, const std::string& text) {
        push<wire::ChannelChat>(
            R"({"sender": "Anne", "target": ")" + channel + R"(", "msg": ")" + text + "\"}");
        frames();
    }

    // Empties the queue of the strip: each line is given out once, and a second call shows just
    // what has come since.
    static Texts strip() {
        Texts shown;
        while (const auto line = ChatData::getInstance().GetCurrentChatMsg())
            shown.push_back(line->label + line->speaker + ":" + line->text);
        return shown;
    }
};

}  // namespace

TEST_F(Chat, JoinsTheChannelsOfThePlayerAndFollowsHim) {
    hero().nation = 2;
    hero().lastCityId = 12;
    hero().guildId = 4;
    play();
    EXPECT_TRUE(isIn("#navrel") && isIn("#Spain") && isIn("#CITY_12") && isIn("#GUILD_4"));
    EXPECT_EQ(sentCount<wire::JoinChannel>(), 4);

    forgetSent();
    hero().lastCityId = 15;
    protocol().getSeaIndex(3);
    // A change of place isn't followed at once: nothing goes out within 14 seconds, and everything
    // is there after 20 more.
    play(14);
    EXPECT_EQ(sentText(), "");
    play(20);
    // The old city is left, the new city and the sea are joined, and the nation and #navrel stay
    // untouched.
    EXPECT_EQ(sentNames(), Texts({"ExitChannel", "JoinChannel", "JoinChannel"}));
    EXPECT_STREQ(sent<wire::ExitChannel>()->channelName, "#CITY_12");
    EXPECT_TRUE(isIn("#CITY_15") && isIn("#SEA_3"));
}

TEST_F(Chat, AGuildsChannelIsEnteredAndLeftWithTheGuild) {
    play();
    hero().guildId = 4;
    // Two seconds more than the 14 that were too short in the test above are enough for the next
    // look at the player's channels.
    play(16);
    EXPECT_EQ(ChatData::GetChannelIID(CHANNEL_GUILD), "#GUILD_4");
    EXPECT_TRUE(isIn("#GUILD_4"));

    forgetSent();
    // Guild 0 means no guild: the old channel is left and no #GUILD_0 is joined.
    hero().guildId = 0;
    play(40);
    ASSERT_EQ(sentNames(), Texts({"ExitChannel"}));
    EXPECT_STREQ(sent<wire::ExitChannel>()->channelName, "#GUILD_4");
}

TEST_F(Chat, RefusalsAreRepeatedAfterAPause) {
    hero().lastCityId = 12;
    refuses<wire::LoginResult>(1);
    refuses<wire::JoinChannelResult>(1);
    play(14);
    EXPECT_EQ(sentCount<wire::Login>(), 1);
    // Without a login the line is not sent.
    chat().SendChannelChatTo("#navrel", "anybody?");
    EXPECT_FALSE(sent<wire::ChannelChat>());

    answers<wire::LoginResult>("{}");
    // Now 16 seconds have passed since the refusal, and the login is repeated. Joins are still
    // refused.
    play(2);
    EXPECT_TRUE(chat().isLoggedIn());
    forgetSent();
    play(16);
    EXPECT_EQ(sentNames(), Texts({"JoinChannel"}));
}

TEST_F(Chat, ATokenThatCannotBeSentDoesNotBlockTheNext) {
    account.chatServerToken = "abc";
    play();
    EXPECT_FALSE(sent<wire::Login>());
    // The next token is tried within a moment: a token that was never sent causes no pause like
    // the one after a refusal.
    account.chatServerToken = "abcd";
    play();
    EXPECT_TRUE(chat().isLoggedIn());
    EXPECT_EQ(logged("abcd"), 0);
}

TEST_F(Chat, ALinkLostWithRequestsUnderWayIsNotTheEnd) {
    hero().lastCityId = 12;
    holdsBack<wire::LoginResult>();
    play();
    loseLink(wire::Link::chat);
    release();
    // Set before the play() that logs in again, so that the second loss hits joins still waiting
    // for their replies.
    holdsBack<wire::JoinChannelResult>();
    play(3);
    ASSERT_TRUE(chat().isLoggedIn());
    loseLink(wire::Link::chat);
    release();
    play(3);
    EXPECT_TRUE(isIn("#CITY_12"));
}

TEST_F(Chat, AServerThatIsGoneIsTriedEverMoreRarely) {
    play();
    refusesConnections = true;
    loseLink(wire::Link::chat);
    // Each failed attempt lengthens the pause. After 100 seconds of them the 3 seconds that were
    // enough in the test above no longer are, but another 60 are.
    play(100);
    refusesConnections = false;
    play(3);
    EXPECT_FALSE(chat().isLoggedIn());
    play(60);
    EXPECT_TRUE(chat().isLoggedIn());
}

TEST_F(Chat, AFloodOfLinesAndMembersDoesNotStopTheGame) {
    play();
    const auto takesLessThan = [](double limit, const std::function<void()>& work) {
        const std::clock_t start = std::clock();  // of the processor: other programs don't count
        work();
        return double(std::clock() - start) / CLOCKS_PER_SEC < limit;
    };
    for (int number = 0; number < 20'000; ++number) {
        const json::Document line = json::parse(
            R"({"sender": "Anne", "target": "#navrel", "msg": ")" + std::to_string(number) + "\"}");
        // Puts the lines straight into the queue of received messages with no frame in between, so
        // that all 20,000 wait for the two frames below.
        netWorker().backend().ThreadSafeAppendRspMsg({.link = wire::Link::chat,
            .message = practice::make(*wire::type<wire::ChannelChat>.descriptor, line)});
    }
    EXPECT_TRUE(takesLessThan(4, [] { frames(2); }));
    EXPECT_EQ(chat().historyLines().back()->text, "19999");

    std::vector<NRChatUser> users(30'000);
    for (int number = 0; number < std::ssize(users); ++number)
        users[number] = {.name = std::to_string(number), .cid = number};
    ChannelMembers members;
    EXPECT_TRUE(takesLessThan(2, [&] {
        members.replace("#navrel", users);
        // Searching the whole list for each user could take up to 30,000 times 30,000 comparisons,
        // far too many for the limit. The size checked below shows that adding a member again
        // makes no second entry.
        for (const NRChatUser& user : users) {  // each comes back
            members.refresh(user);
            members.add("#navrel", user);
        }
    }));
    EXPECT_EQ(members.of("#navrel").size(), users.size());
}

TEST_F(Chat, StrangersCloseTheOldestTalksButNotTheOneOnShow) {
    conversations().openPage("Anne");
    for (int number = 0; number < 60; ++number) conversations().PushPrivateChatName(std::to_string(number));
    const int channels = CHANNEL_COUNT - 1;  // without the Chinese one
    // Of 61 talks 50 remain: Anne, although she is the oldest, and the newest 49, which are "11"
    // to "59". So "0" to "10" were closed.
    EXPECT_EQ(conversations().offered().size(), 50 + channels);
    EXPECT_EQ(conversations().GetChannelIID(conversations().currentChannel()), "Anne");
    EXPECT_EQ(conversations().GetChannelIID(CHANNEL_COUNT + 1), "11");
    EXPECT_EQ(conversations().GetChannelIID(CHANNEL_COUNT + 49), "59");
}

TEST_F(Chat, AnotherZoneGetsANewLink) {
    play();
    NREventManager::PushEvent(EVT_SERVER_SELECTED);
    play(3);
    EXPECT_EQ(sentCount<wire::Login>(), 2);
    EXPECT_TRUE(chat().isLoggedIn());
}

TEST_F(Chat, ALogoutEndsAll) {
    play();
    // Gives the history a line, so that finding it empty after the logout means something.
    hear("#navrel", "ahoy");
    globalState().setLoginState(E_G_LOGIN_STATE::loggedOut);
    play(3);
    EXPECT_FALSE(chat().isLoggedIn() || isIn("#navrel") || netWorker().IsConnectedChatServer());
    EXPECT_TRUE(chat().historyLines().empty());
}

TEST_F(Chat, ANewCaptainLogsInForHimself) {
    play();
    account.needCreateCharacter = true;
    play(3);
    EXPECT_FALSE(chat().isLoggedIn());
    account.needCreateCharacter = false;
    play(3);
    EXPECT_TRUE(chat().isLoggedIn());
    EXPECT_EQ(sentCount<wire::Login>(), 2);
}

TEST_F(Chat, MembersComeAndGo) {
    hero().nation = 2;
    play();
    const size_t members = chat().channelUsers("#Spain").size();
    // Type 1 with a known cid is a new name for the same member, so the count stays as it was.
    push<wire::ChannelChange>(
        R"({"type": 1, "channelName": "#Spain", "user": {"name": "Polly", "cid": 501}})");
    EXPECT_FALSE(chat().GetChannelUserByName("Parrot"));  // renamed in every channel
    EXPECT_EQ(chat().channelUsers("#Spain").size(), members);

    // Type 2 takes Polly out of #Spain alone. She is still found by name below, because she
    // remains in another channel.
    push<wire::ChannelChange>(R"({"type": 2, "channelName": "#Spain", "user": {"cid": 501}})");
    // A change in a channel that the player isn't in adds nobody, but is acknowledged like the
    // others, which makes three results for three pushes.
    push<wire::ChannelChange>(R"({"type": 1, "channelName": "#other", "user": {"name": "Jack", "cid": 5}})");
    EXPECT_EQ(chat().channelUsers("#Spain").size(), members - 1);
    EXPECT_TRUE(chat().GetChannelUserByName("Polly"));
    EXPECT_FALSE(chat().GetChannelUserByName("Jack"));
    EXPECT_EQ(sentCount<wire::ChannelChangeResult>(), 3);

    const std::string endless(5000, 'J');
    push<wire::ChannelChange>(
        R"({"type": 1, "channelName": "#Spain", "user": {"cid": 5, "name": ")" + endless + "\"}}");
    EXPECT_FALSE(chat().GetChannelUserByName(endless));
}

TEST_F(Chat, AListenerEndedByAnotherHearsNothing) {
    play();
    // Declared before the first listener, whose callback captures it, and filled after it, so that
    // it is registered second and its turn would come later in the same pass.
    std::unique_ptr<Listener> second;
    Texts heard;
    const Listener first([&](const ChatLine& line) {
        heard.push_back(line->text);
        second.reset();
    });
    second = std::make_unique<Listener>([&](const ChatLine&) { heard.push_back("second"); });
    hear("#navrel", "ahoy");
    EXPECT_EQ(heard, Texts({"ahoy"}));
}

TEST_F(Chat, TheStripShowsWhatOthersSayOnce) {
    ChatData::getInstance().Reset();
    // The world notice, the topic and the line with the old timestamp must all stay off the strip.
    answers<wire::LoginResult>(R"({"noticeWorldMsg": [{"message": "world"}]})");
    answers<wire::JoinChannelResult>(R"({"channelName": "#navrel", "topic": "topic"})");
    play();
    push<wire::ChannelChat>(R"({"sender": "Anne", "target": "#navrel", "msg": "old", "timestamp": 5})");
    chat().SendPrivateChatTo("Parrot", "hello");
    play();
    hear("#navrel_fr", "salut");
    // The line from Parrot is the practice server's echo. What the player sent himself is not
    // shown.
    EXPECT_EQ(strip(), Texts({"[TIP_SOCIAL_CHANEL_PRIVATE]Parrot:hello", "[]Anne:salut"}));

    // A channel keeps 30 lines, so from the 31st on the history has a constant length, and a strip
    // that watched the length would miss new lines.
    for (int i = 0; i < 40; ++i) {  // also when the history no longer grows
        hear("#navrel", std::to_string(i));
        ASSERT_EQ(strip(), Texts({"[TIP_SOCIAL_CHANEL_PUBLIC]Anne:" + std::to_string(i)}));
    }
}

TEST_F(Chat, TheUnreadBadgeIsOverruledForOneFrame) {
    ChatData& data = ChatData::getInstance();
    data.GetVHasNewMsg()[CHANNEL_ZONE] = true;
    // The answer given by hand wins over the flag set above until the next frame, when the flags
    // are looked at again.
    data.SetHasNewMsg(false);
    EXPECT_FALSE(data.GetHasNewMsg());
    frames();
    EXPECT_TRUE(data.GetHasNewMsg());
}

TEST_F(Chat, TheHubSendsOneLineASecondAndEncodesNames) {
    play();
    const int64_t start = chatTimeNow();
    EXPECT_TRUE(protocol().sendPrivateChat("Jos\xE9 (1)", "hola"));
    const bool isTaken = protocol().sendChat(CHANNEL_PUBLIC, "ahoy");
    // Two lines in the same second must not both be taken. The clock is read again after the
    // second attempt, so if it has moved on in between, nothing is claimed.
    EXPECT_FALSE(isTaken && chatTimeNow() == start);
    // The name is encoded byte by byte: E9 and the space become %E9 and %20, while the brackets
    // stay.
    EXPECT_STREQ(sent<wire::PrivateChat>()->target, "Jos%E9%20(1)");
}

TEST_F(Chat, TheHubsCallbackOutlastsALogoutAndMayEndItself) {
    Texts heard;
    protocol().registerChatMessageCallback([&](const std::string& data) {
        // The callback uses its captures after this, so the function must stay alive until it
        // returns, even though it is no longer registered.
        protocol().unregisterChatMessageCallback();
        heard.push_back(data);
    });
    protocol().logout();
    protocol().dispatchChatMessageCallbacks("first");
    protocol().dispatchChatMessageCallbacks("second");
    EXPECT_EQ(heard, Texts({"first"}));
}

TEST_F(Chat, MembersCanBeListedAndTheChatLeft) {
    NRMsgChatFunc::SendExitChat();
    EXPECT_FALSE(sent<wire::ExitChat>());
    answers<wire::LoginResult>(R"({"user": {"name": "Marco"}})");
    // The practice server puts the channel name of the request in this place, so the list is
    // stored under #Genoa, which was never joined.
    answers<wire::ListChannelUsersResult>(
        R"({"channelName": "$request.channelName", "users": [{"cid": 5}]})");
    play();
    NRMsgChatFunc::ListChannelUsersByName("#Genoa");
    NRMsgChatFunc::SendPing();
    NRMsgChatFunc::SendExitChat();
    play();
    EXPECT_TRUE(isIn("#Genoa") && sent<wire::Ping>());
    EXPECT_STREQ(sent<wire::ExitChat>()->name, "Marco");
}

TEST_F(Chat, RareItemsBecomeNoticesWithALink) {
    // Just the placeholders of the template are replaced. The [num] inside the player's name stays
    // as it is, and his <b> is escaped, so a name can't bring its own markup or values into the
    // notice.
    putText("TIP_RARE_SELL_NOTE", "[player] [num] [price] [item]");
    tables().m_ships.put(3, {.name = "Gull", .rarity = 2});
    ChatData::getInstance().Reset();
    ChatItemDataMgr::getInstance().PushItem(
        {.name = "<b>[num]", .id = 3, .itemType = 1, .kind = ChatItemData::Kind::sold, .count = 2});
    play();
    play();
    EXPECT_EQ(strip(),
        Texts({"[TIP_SOCIAL_CHANEL_PUBLIC]TIP_CHAT_SYSTEM_NOTICE_ZH:&lt;b&gt;[num] 2 [price] "
               "<a href='item:id=3&type=1'><u ><font size='26' color='#28A02D'>Gull</font></u></a>"}));
}

TEST_F(Chat, APrivateLineInTheBackgroundIsANotification) {
    Texts notified;
    java().answer("PushNotification", [&](const JavaArguments& arguments) {
        notified.push_back(std::get<std::string>(arguments[0]) + "/" + std::get<std::string>(arguments[1]));
        return JavaValue();
    });
    const auto arrives = [](const char* text) {
        NRBgMsgDispatcher::DispatchChatMessageCallbacks(
            stamped(wire::PrivateChat{.target = "Marco", .sender = "Anne", .msg = text}).base);
    };
    arrives("seen anyway");
    NRBgMsgDispatcher::notifyUnder("New message");
    // An empty line gives no notification, even in the background.
    arrives("");
    arrives("ahoy");
    NRBgMsgDispatcher::notifyUnder(std::nullopt);
    arrives("seen again");
    EXPECT_EQ(notified, Texts({"New message/Anne:ahoy"}));
}
