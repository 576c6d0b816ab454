// How the requests of senders.h leave: with the shared session, and counted for the loading window unless
// they are sent silently.
#pragma once
#include "net/requests/fields.h"
#include "net/requests/senders.h"
#include "net/worker.h"

namespace senders {

inline SendOptions optionsFor(Asker asker, int timeoutSec = 0) {
    return {.asker = asker.screen,
        .countsForLoading = asker.showsLoading,
        .forPlayer = asker.forPlayer,
        .pauseAfterRefusal = asker.pauseAfterRefusal,
        .timeoutSec = timeoutSec};
}

// Needs no session, and puts none in.
template <class M>
void post(const M& request, const SendOptions& options) {
    netWorker().AppendFrontedMsg(stamped(request).base, wire::type<M>, options);
}

template <class M>
void send(const M& request, const SendOptions& options) {
    if (const std::optional<UserSession>& session = netContext().session)
        post(withSession(request, *session), options);
}

template <class M>
void send(const M& request, Asker asker) {
    send(request, optionsFor(asker));
}

}  // namespace senders
