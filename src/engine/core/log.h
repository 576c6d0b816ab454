// The log. Any thread. Formats are those of printf, and always literals. A very long line is cut.
#pragma once
#include <functional>
#include <string_view>

[[gnu::format(printf, 1, 2)]] void logLine(const char* format, ...);
[[gnu::format(printf, 1, 2)]] void logOnce(const char* format, ...);        // the same line never again
[[gnu::format(printf, 1, 2)]] void logEveryFrame(const char* format, ...);  // only for readers of serveLog()

// Takes the lines in place of the platform's log; null ends that. What logOnce has written is forgotten.
void setLogSink(std::function<void(std::string_view line)> sink);

// Repeats the log to whoever connects to this port of the loopback address.
void serveLog(int port);
