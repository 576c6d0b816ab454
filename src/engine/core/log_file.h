// For the host: the log in a file, and its warnings.
#pragma once
#include <string>
#include <vector>

// Begins the file anew, for its owner only, and writes all lines there. The platform's log then gets only the
// warnings, which are the lines of logOnce. An empty path, or one that cannot be written, ends that.
void logToFile(const std::string& path);

std::vector<std::string> loggedWarnings();  // all so far, in no order
