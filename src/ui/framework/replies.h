// What a screen does with the server's answers, as a table:
//
//     const ReplyTable<UIBank> UIBank::replies = {
//         on<wire::DepositMoneyResult>(&UIBank::deposited, &UIBank::depositRefused),
//     };
#pragma once
#include <algorithm>
#include <functional>
#include <type_traits>
#include <vector>

#include "engine/core/cause.h"
#include "net/proto/message.h"
#include "net/receivers/error_handler.h"
#include "net/reply.h"
#include "ui/framework/inform.h"

// The layer that asks and that owns the notices: the screen or window itself, or that of a part.
template <class Screen>
Node& askerOf(Screen& user) {
    if constexpr (std::is_base_of_v<Node, Screen>)
        return user;
    else if constexpr (requires { user.window; })
        return user.window;
    else
        return user.screen;
}

struct AsToast {
    const char* key;
};

// The server's codes that the player sees by the page itself, such as by its saying why it is empty, or that
// mean success. Nobody else speaks of them. Without codes: all.
struct Told {
    std::vector<int> codes;

    Told(std::initializer_list<int> codes) : codes(codes) {}

    bool covers(int code) const { return codes.empty() || std::ranges::count(codes, code) > 0; }
};

// What a screen does when the server refused what it asked. Either it shows the text of a key, as a notice or
// AsToast, unless the common table has a better one, such as the way to the store. Or it calls a function
// with the server's code, or the whole reply, and with the request when it takes one. The function also hears
// of TIMED_OUT and LINK_LOST, which the common dialogs have already told the player.
template <class Screen>
struct Refusal {
    std::function<void(Screen&, const Reply&)> tell = [](Screen&, const Reply&) {};

    Refusal() = default;

    Refusal(const char* key) {
        tell = [key](Screen& screen, const Reply& reply) {
            if (NRErrorHandler::isForPage(reply)) UIInform::openConfirmYes(askerOf(screen), key);
        };
    }

    Refusal(AsToast toast) {
        tell = [toast](Screen& screen, const Reply& reply) {
            if (NRErrorHandler::isForPage(reply)) UIInform::openViewAutoClose(askerOf(screen), toast.key);
        };
    }

    // {&UIShop::listRefused, Told{CLOSED}}
    Refusal(Refusal refused, Told told) {
        tell = [refused, told](Screen& screen, const Reply& reply) {
            refused.tell(screen, reply);
            reply.isTold |= told.covers(reply.failed);
        };
    }

    Refusal(void (Screen::*handler)(int code)) {
        tell = [handler](Screen& screen, const Reply& reply) { (screen.*handler)(reply.failed); };
    }

    Refusal(void (Screen::*handler)(const Reply& reply)) {
        tell = [handler](Screen& screen, const Reply& reply) { (screen.*handler)(reply); };
    }

    Refusal(void (Screen::*handler)()) {
        tell = [handler](Screen& screen, const Reply&) { (screen.*handler)(); };
    }

    template <class Request>
    Refusal(void (Screen::*handler)(int code, const Request& asked)) {
        tell = [handler](Screen& screen, const Reply& reply) {
            if (const auto* asked = wire::as<Request>(reply.request)) (screen.*handler)(reply.failed, *asked);
        };
    }
};

template <class Screen>
struct ReplyRow {
    const ProtobufCMessageDescriptor* message;
    std::function<void(Screen&, const Reply&)> succeeded;
    Refusal<Screen> refused;
    bool anybodys = false;  // also when another screen asked, or nobody
    bool isDone = false;    // the player has got what he wished for
};

// The row of a reply to what this screen asked: on<wire::XResult>(&Screen::done, what to do when it was
// refused). `done` runs only on success. It takes the reply, and the request when it has a second argument.
template <class Message, class Screen>
ReplyRow<Screen> on(
    void (Screen::*done)(const Message&), std::type_identity_t<Refusal<Screen>> refused = {}) {
    const auto call = [done](Screen& screen, const Reply& reply) {
        if (const auto* message = wire::as<Message>(reply.message)) (screen.*done)(*message);
    };
    return {wire::type<Message>.descriptor, call, refused};
}

template <class Message, class Screen, class Request>
ReplyRow<Screen> on(void (Screen::*done)(const Message&, const Request& asked),
    std::type_identity_t<Refusal<Screen>> refused = {}) {
    const auto call = [done](Screen& screen, const Reply& reply) {
        const auto* message = wire::as<Message>(reply.message);
        const auto* asked = wire::as<Request>(reply.request);
        if (message && asked) (screen.*done)(*message, *asked);
    };
    return {wire::type<Message>.descriptor, call, refused};
}

// The same for a reply whose arrival says it all.
template <class Message, class Screen>
ReplyRow<Screen> on(void (Screen::*done)(), std::type_identity_t<Refusal<Screen>> refused = {}) {
    return {
        wire::type<Message>.descriptor, [done](Screen& screen, const Reply&) { (screen.*done)(); }, refused};
}

// The same where something has been done, such as bought. What the screen asks now only shows the change, and
// may be refused without a word. What it asks after all other replies is the next step of the player's wish.
template <class Message, class Screen, class... Arguments>
ReplyRow<Screen> onDone(
    void (Screen::*done)(Arguments...), std::type_identity_t<Refusal<Screen>> refused = {}) {
    ReplyRow<Screen> row = on<Message>(done, refused);
    row.isDone = true;
    return row;
}

// The same for pushes and for what others asked.
template <class Message, class Screen, class... Arguments>
ReplyRow<Screen> onAny(
    void (Screen::*done)(Arguments...), std::type_identity_t<Refusal<Screen>> refused = {}) {
    ReplyRow<Screen> row = on<Message>(done, refused);
    row.anybodys = true;
    return row;
}

// For a reply whose codes are outcomes rather than refusals: `handler` reads the code itself.
template <class Message, class Screen>
ReplyRow<Screen> onOutcome(void (Screen::*handler)(const Message&)) {
    ReplyRow<Screen> row = on<Message>(handler);
    row.refused.tell = row.succeeded;
    return row;
}

template <class Message, class Screen>
ReplyRow<Screen> onOutcome(void (Screen::*handler)(const Message&), Told told) {
    ReplyRow<Screen> row = onOutcome<Message>(handler);
    row.refused = {row.refused, told};
    return row;
}

template <class Message, class Screen>
ReplyRow<Screen> onAnyOutcome(void (Screen::*told)(const Message&)) {
    ReplyRow<Screen> row = onOutcome<Message>(told);
    row.anybodys = true;
    return row;
}

template <class Screen>
class ReplyTable {
public:
    using User = Screen;

    ReplyTable(std::initializer_list<ReplyRow<Screen>> list) : rows(list) {}

    void receive(Screen& screen, const Reply& reply) const {
        const Node* asker = &askerOf(screen);
        for (const auto& row : rows) {
            if (reply.type != row.message || (!row.anybodys && reply.asker != asker)) continue;
            if (reply.failed) {
                row.refused.tell(screen, reply);
                continue;
            }
            const Because now(row.isDone ? Cause::game : cause());
            row.succeeded(screen, reply);
        }
    }

private:
    std::vector<ReplyRow<Screen>> rows;
};
