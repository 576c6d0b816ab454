// For writing a request as one expression: wire::QueryItem{.n_item_id = ids.size(), .item_id = field(ids)}.
// A record only points to its texts and lists. That is enough, since sending packs it at once.
#pragma once
#include <list>
#include <vector>

#include "core/shared_context.h"
#include "net/proto/message.h"
#include "net/requests/ids.h"

// Tells a record that was written as an expression which type it is.
template <class M>
M stamped(M record) {
    record.base.descriptor = wire::type<M>.descriptor;
    return record;
}

// Puts the session's ids into a request, if it has fields for them.
template <class M>
M withSession(M request, const UserSession& session) {
    if constexpr (requires { request.sessionId; }) {
        request.userId = session.userId;
        request.sessionId = session.sessionId;
    }
    if constexpr (requires { request.has_sessionId; }) request.has_userId = request.has_sessionId = true;
    return stamped(request);
}

// Packing does not write to it.
inline int32_t* field(const Ids& numbers) {
    return const_cast<int32_t*>(numbers.data());
}

inline const char* unlessEmpty(const std::string& text) {
    return text.empty() ? nullptr : text.c_str();
}

// Holds the entries of a repeated field of records.
template <class M>
class Records {
public:
    Records() = default;
    Records(const Records&) = delete;

    void add(const M& record) { pointers.push_back(&records.emplace_back(stamped(record))); }

    size_t size() const { return pointers.size(); }

    M** field() { return pointers.data(); }

private:
    std::list<M> records;  // M may still be incomplete where one is a member
    std::vector<M*> pointers;
};
