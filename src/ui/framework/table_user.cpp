/*
 * Keeps the tables of a whole and its parts in one list and passes touches and replies along it. A
 * part's entries go when it is destroyed, so nothing is sent to a dead user.
 */
#include "ui/framework/table_user.h"

#include <algorithm>

TableUser::~TableUser() {
    std::erase_if(m_whole->m_tables, [this](const InUse& table) { return table.user == this; });
}

void TableUser::keep(const InUse& table) {
    if (!std::ranges::count(m_whole->m_tables, table)) m_whole->m_tables.push_back(table);
}

bool TableUser::pressButton(Widget& touched) {
    for (const InUse& table : std::vector(m_tables))
        if (table.press && table.press(table, touched)) return true;
    return false;
}

// A handler may make parts and end them.
void TableUser::receiveReply(const Reply& reply) {
    // Walks a copy because handlers may change the list, and looks each entry up again to skip
    // parts that have ended meanwhile.
    for (const InUse& table : std::vector(m_tables))
        if (table.receive && std::ranges::count(m_tables, table)) table.receive(table, reply);
}

void TableUser::stopHearingEvents() {
    NREventManager::UnRegEventByRefObj(this);
    for (const InUse& table : m_tables) NREventManager::UnRegEventByRefObj(table.user);
}
