// The account, the link and the place, as they change.
#pragma once
#include "core/events.h"

// Signals without a value, so listeners take them with RegEvent0. NRGlobalState answers
// EVT_NET_ERROR by going to logged out, and pushes EVT_LOGIN and EVT_LOGOUT itself. The bus keys
// subscriptions by the text, so each text must stay unique.
inline constexpr Event<> EVT_LOW_MEMORY{"EVT_LOW_MEMORY"};
inline constexpr Event<> EVT_SERVER_LIST_RECEIVED{"EVT_SERVER_LIST_RECEIVED"};
inline constexpr Event<> EVT_SERVER_SELECTED{"EVT_SERVER_SELECTED"};
inline constexpr Event<> EVT_CONNECT_SELECTED_SERVER{"EVT_CONNECT_SELECTED_SERVER"};
inline constexpr Event<> EVT_RECONNECT{"EVT_RECONNECT"};
inline constexpr Event<> EVT_NET_ERROR{"EVT_NET_ERROR"};
inline constexpr Event<> EVT_GOOGLE_LOGIN{"EVT_GOOGLE_LOGIN"};
inline constexpr Event<> EVT_LOGIN{"EVT_LOGIN"};
inline constexpr Event<> EVT_LOGOUT{"EVT_LOGOUT"};
inline constexpr Event<> EVT_REQUEST_REFUSED{"EVT_REQUEST_REFUSED"};
inline constexpr Event<> EVT_SCENE_WILL_CHANGE{"EVT_SCENE_WILL_CHANGE"};
