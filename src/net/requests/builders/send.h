// How the requests of builders.h leave: only in a session, and the player waits only where a screen does.
#pragma once
#include "net/protocol.h"
#include "net/requests/fields.h"
#include "net/worker.h"

namespace builders {

inline bool post(const ProtobufCMessage& request, const wire::Type& type, Asker asker) {
    return netWorker().AppendFrontendReqMsg(request, type,
        {.asker = asker.screen,
            .countsForLoading = asker.screen && asker.showsLoading,
            .forPlayer = asker.screen && asker.forPlayer,
            .pauseAfterRefusal = asker.pauseAfterRefusal});
}

template <class M>
bool sendAs(const UserSession& session, const M& request, Asker asker) {
    return post(withSession(request, session).base, wire::type<M>, asker);
}

// False when nothing was sent.
template <class M>
bool send(const M& request, Asker asker) {
    const std::optional<UserSession>& session = netContext().session;
    return session && sendAs(*session, request, asker);
}

}  // namespace builders
