// Whether client and practice server agree on the player's money, experience and fame.
#pragma once
#include <string>

namespace practice {
class Server;
}

std::string moneyFault(practice::Server& server);  // what the player holds otherwise than the server, or ""
