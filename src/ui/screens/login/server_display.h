// How a server of the list looks to the player.
#pragma once
#include <string>

#include "core/server_list.h"

std::string regionName(const ServerInfo& server);  // empty for an unknown region
std::string statusText(const ServerInfo& server);
std::string statusIcon(const ServerInfo& server);  // a picture's path, empty when the table has none

std::string maintenanceNotice(const std::string& end);
