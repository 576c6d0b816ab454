// Lists of other players and their mail at their longest, from the server's reply to the first frame, and an
// hour of chat. Nothing is drawn.
#include "ui/screens/social/social.h"

#include <benchmark/benchmark.h>

#include "client.h"
#include "core/doors/mail.h"
#include "net/chat/conversations.h"
#include "screens.h"
#include "ui/framework/window_manager.h"
#include "wire/chat.h"
#include "wire/mail.h"
#include "wire/players.h"

namespace {

// In `row`, "#" stands for its number.
std::string jsonRows(int count, const std::string& row) {
    // Every "#" is replaced, also inside quotes and more than once in a row. Numbers go up from 1,
    // so two rows of "900#" give [9001,9002].
    std::string rows;
    for (int number = 1; number <= count; ++number) {
        for (const char letter : row) rows += letter == '#' ? std::to_string(number) : std::string(1, letter);
        rows += number < count ? "," : "";
    }
    return "[" + rows + "]";
}

// The reply is made once: reading it from json is no work of the client's.
void measureOpening(benchmark::State& state, const wire::Type& type, const std::string& json, auto open) {
    // `open` gets a function instead of a finished reply, because the asker is a screen that
    // exists only once `open` has made it. Each reply points into `said`, which therefore has to
    // outlive all the rounds.
    const Client client;
    const practice::Said said = practice::Answers::say(type, json);
    const auto openOnce = [&] {
        open([&](const Node* asker) {
            return Reply{.type = type.descriptor, .message = said.message.get(), .asker = asker};
        });
        UIManager::DismissLoading();
        app().step();
    };
    // The first opening is timed by itself, in processor time of this thread, and stays out of the
    // loop's average. The node count is taken after the last round and covers the whole scene.
    state.counters["first_ms"] = millisecondsOf(openOnce);
    for (auto _ : state) openOnce();
    state.counters["nodes"] = nodesBelow(*app().scene());
}

void mailOfAThousand(benchmark::State& state) {
    // The prefix 900 keeps the two lists' ids apart: the inbox has 1 to 1000, the system's mail
    // starts at 9001. The system's message is itself json held as text, hence the escaped quotes.
    const std::string list =
        R"({"inbox": )" + jsonRows(1000, R"({"mailId": #, "peerName": "Captain #", "title": "Letter #"})") +
        R"(, "system": )" + jsonRows(1000, R"({"mailId": 900#, "title": "8", "message": "{\"days\": #}"})") +
        "}";
    measureOpening(state, wire::type<wire::GetMailListResult>, list, [](auto replyTo) {
        // The view must be open before the reply is sent, since it is the asker. The inbox button
        // is pressed last, when the list has already arrived.
        doors::openEmailView();
        auto* mail = app().scene()->child<UIBasicLayer>("email");
        protocol().dispatchResponseCallbacks(replyTo(mail));
        mail->menuCall_func(*mail->find<Widget>("button_inbox"));
    });
}

void friendsOfAThousand(benchmark::State& state) {
    const std::string list =
        R"({"friends": )" + jsonRows(1000, R"({"characterId": #, "heroName": "Captain #"})") + "}";
    measureOpening(state, wire::type<wire::GetFriendsListResult>, list, [](auto replyTo) {
        UISocial& social = UISocial::openSocialLayer(*app().scene());
        social.setFirendCall();
        protocol().dispatchResponseCallbacks(replyTo(&social));
    });
}

void channelOfFiveThousand(benchmark::State& state) {
    // The "#" of the channel's name is not passed through jsonRows and so stays as it is.
    const std::string list = R"({"channelName": "#navrel", "users": )" +
                             jsonRows(5000, R"({"cid": #, "name": "Captain #"})") + "}";
    measureOpening(state, wire::type<wire::ListChannelUsersResult>, list, [&](auto replyTo) {
        // This reply goes straight to the chat, without an asker and before any layer is open. The
        // counter then shows how many users the chat holds for the channel.
        chat().OnChatMessage(replyTo(nullptr));
        state.counters["users"] = double(chat().channelUsers(PUBLIC_CHANNEL).size());
        UISocial& social = UISocial::openSocialLayer(*app().scene());
        ChatPage page(social);
        page.PushChatButton("");
        // A frame with the list still open. After the layer is removed, measureOpening steps once
        // more, so a round has two frames and "nodes" is counted without this layer.
        app().step();
        social.remove();
    });
}

// A line a second.
void chatOfAnHour(benchmark::State& state) {
    const Client client;
    UISocial& social = UISocial::openSocialLayer(*app().scene());
    ChatLines lines(social, social.openView("navrelUI_chat.csb"));
    // One round stands for one second, and the time is handed over in milliseconds: round 600 is
    // ten minutes and has the time 600000. The two node counts, then and after the last round,
    // show whether the page still grows.
    int64_t second = 0;
    for (auto _ : state) {
        ++second;
        lines.FlushChat({.text = "Pepper for sale, lot " + std::to_string(second),
            .sender = "Maren",
            .time = second * 1000});
        app().step();
        if (second == 600) state.counters["nodes_at_10_min"] = nodesBelow(social);
    }
    state.counters["nodes_at_the_end"] = nodesBelow(social);
}

BENCHMARK(mailOfAThousand)->Unit(benchmark::kMillisecond);
BENCHMARK(friendsOfAThousand)->Unit(benchmark::kMillisecond);
BENCHMARK(channelOfFiveThousand)->Unit(benchmark::kMillisecond);
// 3600 rounds of one second each make the hour; with fewer than 600 the count at ten minutes would
// be missing.
BENCHMARK(chatOfAnHour)->Unit(benchmark::kMillisecond)->Iterations(3600);

}  // namespace
