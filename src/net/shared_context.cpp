#include "net/shared_context.h"

#include "net/link_machine.h"
#include "net/worker.h"

void NRNetSharedContext::keyLink(std::string_view linkPassword) {
    netWorker().backend().cipher.InitRC4(linkPassword);
}

void NRNetSharedContext::resetSession() {
    session.reset();  // the key goes with the link, since the last requests still need it
}
