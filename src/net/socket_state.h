// The state of the game link. Usually: init, retrying, connecting, connected; when it ends, disconnecting for
// one tick and then disconnected, until somebody asks for a new connection.
#pragma once

enum class E_SOCKET_STATE {
    init = 1,
    connecting = 2,
    connected = 3,
    disconnecting = 4,
    disconnected = 5,
    retrying = 6,  // the old connection is closed, the new one starts at the next tick
};
