// The tables that a screen consists of: what its buttons do, and which events it hears. What it does with
// replies is a table too (replies.h). A handler is a member function, or a lambda that takes the screen
// first. A screen names its tables in `use` (table_user.h).
#pragma once
#include <cassert>
#include <functional>
#include <string_view>
#include <type_traits>
#include <vector>

#include "core/events.h"
#include "engine/ui/widget.h"
#include "ui/framework/audio.h"

// What happens when a widget is touched whose name begins with `name`.
template <class Screen>
struct ButtonRow {
    std::string_view name;
    std::function<void(Screen&, Widget&)> press;
    Sound sound;

    // The handler may take the touched widget or nothing.
    template <class Handler>
    ButtonRow(std::string_view name, Handler handler, Sound sound = Sound::click) : name(name), sound(sound) {
        if constexpr (std::is_invocable_v<Handler, Screen&, Widget&>)
            press = handler;
        else
            press = [handler](Screen& screen, Widget&) { std::invoke(handler, screen); };
    }
};

// The first row that fits wins.
template <class Screen>
class ButtonTable {
public:
    using User = Screen;

    ButtonTable(std::initializer_list<ButtonRow<Screen>> list) : rows(list) {
        for (auto row = rows.begin(); row != rows.end(); ++row)
            for (auto earlier = rows.begin(); earlier != row; ++earlier)
                assert(!row->name.starts_with(earlier->name) &&
                       "an earlier, shorter name takes this row's touches");
    }

    // False when no row fits.
    bool press(Screen& screen, Widget& touched) const {
        for (const auto& row : rows) {
            if (!touched.name().starts_with(row.name)) continue;
            if constexpr (!requires { Screen::SOUNDS_ITS_BUTTONS; }) audio().vplayButtonEffect(row.sound);
            row.press(screen, touched);
            return true;
        }
        return false;
    }

private:
    std::vector<ButtonRow<Screen>> rows;
};

// What a screen does when something in the game changed.
template <class Screen>
struct EventRow {
    std::function<void(Screen&)> subscribe;

    // The handler may take the event's value or nothing.
    template <class Value, class Handler>
    EventRow(const Event<Value>& event, Handler handler) {
        subscribe = [event, handler](Screen& screen) {
            if constexpr (std::is_invocable_v<Handler, Screen&>)
                NREventManager::RegEvent0(event, std::bind_front(handler, std::ref(screen)), &screen);
            else
                NREventManager::RegEvent1(event, std::bind_front(handler, std::ref(screen)), &screen);
        };
    }
};

template <class Screen>
class EventTable {
public:
    using User = Screen;

    EventTable(std::initializer_list<EventRow<Screen>> list) : rows(list) {}

    // Until the screen leaves the scene, or the window closes.
    void listen(Screen& screen) const {
        for (const auto& row : rows) row.subscribe(screen);
    }

private:
    std::vector<EventRow<Screen>> rows;
};
