// Web addresses, read by the same parser that makes the connection.
#pragma once
#include <string>

bool isLoopback(const std::string& address);
bool isSecure(const std::string& address);  // over HTTPS, or to this machine

// The page to which a link in that page leads. "" when it cannot be read.
std::string resolveLink(const std::string& page, const std::string& link);
