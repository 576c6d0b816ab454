// The chat against the practice server, over real sockets.
#include "core/app_helper.h"
#include "net/chat/holder.h"
#include "support/socket_test.h"
#include "wire/chat.h"

namespace {

// Replies come over real sockets in their own time, so the helpers poll with until() where the
// other chat tests just let frames pass.
class ChatOverSockets : public LoginTest {
protected:
    ChatOverSockets() { server.remember("needCreateCharacter", "0"); }  // without a captain nobody chats

    static bool isIn(const char* channel) {
        return until([&] { return !chat().channelUsers(channel).empty(); });
    }

    // Compares the whole history in its order, so an extra or repeated line fails as well. Channel
    // notices are left out.
    static bool historyBecomes(const std::vector<std::string>& wanted) {
        return until([&] {
            std::vector<std::string> said;
            for (const ChatLine& line : chat().historyLines())
                if (line->type != E_CHAT_TEXT_TYPE::channelNotice)
                    said.push_back(line->sender + ">" + line->receiver + " " + line->text);
            return said == wanted;
        });
    }

    // Waits for exactly this count: if the server has already heard more, the condition can't
    // become true any more.
    bool serverHears(const char* name, int times) {
        return until([&] { return heardByServer(name) == times; });
    }
};

}  // namespace

TEST_F(ChatOverSockets, TalksInPublicAndInPrivateAndComesBackAfterACut) {
    startLogin();
    ASSERT_TRUE(isIn("#navrel") && isIn("#Portugal"));
    EXPECT_EQ(chat().GetChannelUserByName("Parrot")->cid, 501);

    std::vector<std::string> lines = {"Marco>#navrel ahoy", "Parrot>#navrel ahoy"};
    // The blanks around the name are trimmed, as the first of the expected lines shows.
    chat().SendChannelChatTo(" #navrel ", "ahoy");
    EXPECT_TRUE(historyBecomes(lines));
    chat().SendPrivateChatTo("Parrot", "psst");
    lines.insert(lines.end(), {"Marco>Parrot psst", "Parrot>Marco psst"});
    EXPECT_TRUE(historyBecomes(lines));
    // The client acknowledges what it is sent, here one echo in the channel and one in private.
    EXPECT_TRUE(serverHears("ChannelChatResult", 1) && serverHears("PrivateChatResult", 1));

    server.cut(wire::Link::chat);
    // The server hears the second login before the client has its reply, so both are waited for.
    // The history outlives the cut, so the list of expected lines goes on growing.
    ASSERT_TRUE(serverHears("Login", 2) && until([] { return chat().isLoggedIn(); }));
    chat().SendChannelChatTo("#navrel", "back");
    lines.insert(lines.end(), {"Marco>#navrel back", "Parrot>#navrel back"});
    EXPECT_TRUE(historyBecomes(lines));
    EXPECT_TRUE(protocol().getConnectionStatus());
}

TEST_F(ChatOverSockets, ARefusedLoginIsRepeatedAfterAPause) {
    server.answers(wire::type<wire::LoginResult>, R"({"failed": 1})");
    startLogin();
    ASSERT_TRUE(serverHears("Login", 1) && hears("GetBlackListResult 0"));
    // Real time has to pass first, so that the refusal can arrive through the socket before game
    // time is moved on.
    const double soon = AppHelper::time() + 0.2;
    until([&] { return AppHelper::time() > soon; });
    seconds(10);
    EXPECT_EQ(heardByServer("Login"), 1);
    EXPECT_FALSE(chat().isLoggedIn());

    server.answers(wire::type<wire::LoginResult>, "{}");
    // Makes 15 seconds of game time with the 10 above, which were too short for a second login.
    seconds(5);
    EXPECT_TRUE(isIn("#navrel"));
    EXPECT_EQ(heardByServer("Login"), 2);
}
