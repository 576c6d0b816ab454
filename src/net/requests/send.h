// How requests leave. Only their own source files include this.
#pragma once
#include "engine/core/cause.h"
#include "engine/scene/node.h"
#include "net/requests/asker.h"
#include "net/requests/fields.h"
#include "net/worker.h"

namespace request {

// A screen that is being made has no wishes yet.
inline bool isWish(const Asker& asker) {
    return asker.isWish.value_or(cause() == Cause::player && (!asker.screen || asker.screen->onScene()));
}

inline SendOptions optionsFor(Asker asker, int timeoutSec = 0) {
    return {.asker = asker.screen,
        .countsForLoading = asker.showsLoading,
        .forPlayer = isWish(asker),
        .pauseAfterRefusal = asker.pauseAfterRefusal,
        .letsOthersPass = asker.letsOthersPass,
        .timeoutSec = timeoutSec};
}

// As it stands, with a session or without. False when nothing was sent.
template <class M>
bool post(const M& message, const SendOptions& options) {
    return netWorker().AppendFrontedMsg(stamped(message).base, wire::type<M>, options);
}

// In the name of the session, and only in one.
template <class M>
bool send(const M& message, Asker asker) {
    const std::optional<UserSession>& session = netContext().session;
    return session && post(withSession(message, *session), optionsFor(asker));
}

}  // namespace request
