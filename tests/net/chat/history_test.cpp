/*
 * Checks how the chat history limits, orders and deduplicates its lines. A line goes through two
 * stages: appending leaves it pending, and takePending hands it out to be filed with
 * AppendHistoryChatMsg. The fixture's file() runs the second stage until nothing is pending, so
 * lines() is looked at only after that.
 */
#include "net/chat/history.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

using enum E_CHAT_TEXT_TYPE;

class History : public testing::Test {
protected:
    ChatHistory history;
    // Rises with each received line, because received lines equal in text and time count as
    // repeats and are dropped.
    int64_t clock = 0;

    void receive(int count, NRChatTextMsg line) {
        for (int i = 0; i < count; ++i) {
            line.time = ++clock;
            history.AppendReceivedChatMsg(line);
        }
        file();
    }

    void file() {
        while (const ChatLine line = history.takePending()) history.AppendHistoryChatMsg(line);
    }

    int kept(const std::string& text) const {
        return std::ranges::count(history.lines(), text, &NRChatTextMsg::text);
    }
};

}  // namespace

TEST_F(History, EachChannelKindAndPartnerHasItsOwnCap) {
    receive(1, {.text = "first", .channel = "#a"});
    receive(40, {.type = channelNotice, .text = "notice", .channel = "#a"});
    receive(40, {.text = "b", .channel = "#b"});
    receive(40, {.type = worldNotice, .text = "world"});
    EXPECT_EQ(kept("first"), 1);
    // With "first" these make 31 ordinary lines in #a, one above the cap of 30. The 40 notices
    // before them were in #a too, but count separately.
    receive(30, {.text = "a", .channel = "#a"});
    EXPECT_EQ(kept("first"), 0);
    for (const char* text : {"a", "b", "notice", "world"}) EXPECT_EQ(kept(text), 30) << text;

    // Both directions of a talk share a cap of 20: of 15 lines from Anne and 15 to her, the oldest
    // 10 go, which leaves 5 and 15. Jack's 15 take nothing from her.
    receive(15, {.type = privateLine, .text = "from Anne", .sender = "Anne"});
    receive(15, {.type = privateLine, .text = "to Anne", .channel = "Anne", .sender = "me"});
    receive(15, {.type = privateLine, .text = "to Jack", .channel = "Jack", .sender = "me"});
    EXPECT_EQ(kept("from Anne"), 5);
    EXPECT_EQ(kept("to Anne"), 15);
}

TEST_F(History, AFloodPushesOutItselfAndStrangersTheOldest) {
    history.AppendReceivedChatMsg({.type = privateLine, .text = "whisper", .sender = "Anne"});
    for (int i = 0; i < 100; ++i)
        history.AppendReceivedChatMsg({.text = "flood", .channel = "#a", .time = ++clock});
    int heard = 0;
    for (; const ChatLine line = history.takePending(); ++heard) history.AppendHistoryChatMsg(line);
    // The whisper and 30 of the 100 flood lines: the cap holds for pending lines already.
    EXPECT_EQ(heard, 31);
    EXPECT_EQ(kept("whisper"), 1);

    // With one line from each sender no partner's cap is reached, so the limit of 1000 for the
    // whole history decides.
    for (int i = 0; i < 2000; ++i)
        receive(1, {.type = privateLine, .text = "spam", .sender = std::to_string(i)});
    EXPECT_EQ(history.lines().size(), 1000);
    const std::string endless(4'000'000, 'a');
    receive(1, {.text = endless, .channel = "#a"});
    EXPECT_EQ(kept(endless), 0);
}

TEST_F(History, IsInTheOrderOfTimeAndThenOfArrival) {
    for (const auto& [text, time] : {std::pair("c", 20), {"a", 10}, {"d", 20}, {"b", 10}})
        history.AppendReceivedChatMsg({.text = text, .time = time});
    file();
    std::string order;
    for (const ChatLine& line : history.lines()) order += line->text;
    EXPECT_EQ(order, "abcd");
}

TEST_F(History, DropsWhatTheServerRepeatsButNotWhatThePlayerDoes) {
    for (int round = 0; round < 2; ++round) {
        for (int i = 0; i < 2; ++i) {
            history.AppendReceivedChatMsg({.text = "pushed", .time = 5});
            history.AppendReceivedChatMsg({.type = channelNotice, .text = "topic"});
            history.AppendSentChatMsg({.text = "own"});
        }
        // Filing between the rounds makes the second round's repeats meet lines that are already
        // filed.
        file();
    }
    EXPECT_EQ(kept("pushed"), 1);
    EXPECT_EQ(kept("topic"), 1);
    EXPECT_EQ(kept("own"), 4);
}
