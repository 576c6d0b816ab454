// Whoever has tables of buttons, replies and events (tables.h, replies.h): a screen, a window, or a part of
// either. It names them once, `use(buttons, replies, events)`, and its base does the rest.
#pragma once
#include <vector>

#include "core/events.h"

class Widget;
struct Reply;

class TableUser : public NRBasicObject {
public:
    TableUser(const TableUser&) = delete;
    ~TableUser() override;

protected:
    TableUser() = default;

    // A part hears what its whole hears, and must not outlive it.
    explicit TableUser(TableUser* whole) : m_whole(whole) {}

    // From now on. Tables are asked in the order in which they were named, also among parts; naming one
    // again does no harm.
    template <class... Tables>
    void use(const Tables&... tables) {
        (useOne(tables), ...);
    }

    bool pressButton(Widget& touched);  // the first row that fits; false when there is none
    void receiveReply(const Reply& reply);
    void stopHearingEvents();  // its parts too

private:
    struct InUse {
        TableUser* user;
        const void* table;
        bool (*press)(const InUse&, Widget&) = nullptr;
        void (*receive)(const InUse&, const Reply&) = nullptr;

        bool operator==(const InUse& other) const { return user == other.user && table == other.table; }
    };

    TableUser* m_whole = this;
    std::vector<InUse> m_tables;  // of a whole: its own and those of its parts

    void keep(const InUse& table);

    template <class Table>
    void useOne(const Table& table) {
        using User = typename Table::User;
        InUse entry{this, &table};
        if constexpr (requires { &Table::press; }) {
            entry.press = [](const InUse& in, Widget& touched) {
                return static_cast<const Table*>(in.table)->press(static_cast<User&>(*in.user), touched);
            };
        } else if constexpr (requires { &Table::receive; }) {
            entry.receive = [](const InUse& in, const Reply& reply) {
                static_cast<const Table*>(in.table)->receive(static_cast<User&>(*in.user), reply);
            };
        } else {
            table.listen(static_cast<User&>(*this));
        }
        keep(entry);
    }
};
