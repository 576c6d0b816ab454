/*
 * Formats lines and hands them on: to the connected readers, then to the sink if there is one, or
 * else to the file and stderr. One recursive lock guards the shared state. Lines of logOnce are
 * also remembered as finished text and count as warnings, while those of logEveryFrame go to the
 * readers alone.
 */
#include "engine/core/log.h"

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <cerrno>
#include <cstdarg>
#include <cstdio>
#include <fstream>
#include <mutex>
#include <string>
#include <unordered_set>
#include <vector>

#include "engine/core/log_file.h"
#include "engine/files/files.h"

namespace {

constexpr int WAITING_READERS = 4;

struct Log {
    // Recursive because logOnce and serveLog write lines while they hold it.
    std::recursive_mutex lock;
    std::function<void(std::string_view)> sink;
    std::ofstream file;
    std::unordered_set<std::string> writtenOnce;
    std::atomic<bool> everyFrame = false;
    int listener = -1;
    std::vector<int> readers;
};

Log& theLog() {
    static Log& instance = *new Log;  // threads and static destructors log to the very end
    return instance;
}

std::string formatted(const char* format, va_list arguments) {
    // The first pass only measures, and uses up `arguments`, so the second needs this copy. A
    // failed format counts as length 0. Of 5000 characters, 4000 are kept and "..." follows.
    va_list again;
    va_copy(again, arguments);
    constexpr int LONGEST = 4000;
    const int length = std::max(std::vsnprintf(nullptr, 0, format, arguments), 0);
    std::string line(std::min(length, LONGEST), '\0');
    std::vsnprintf(line.data(), line.size() + 1, format, again);
    va_end(again);
    if (length > LONGEST) line += "...";
    if (line.ends_with('\n')) line.pop_back();
    return line;
}

// Never waits: a reader that does not keep up misses lines.
void repeatToReaders(Log& log, const std::string& line) {
    for (int reader; (reader = accept4(log.listener, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC)) >= 0;)
        log.readers.push_back(reader);
    std::erase_if(log.readers, [&](int reader) {
        // A full buffer keeps the reader; another error, such as a closed connection, drops it.
        // MSG_NOSIGNAL stops a reader that has gone from raising SIGPIPE.
        if (send(reader, line.data(), line.size(), MSG_NOSIGNAL) >= 0 || errno == EAGAIN) return false;
        close(reader);
        return true;
    });
}

void writeLine(const std::string& line, bool isWarning = false) {
    Log& log = theLog();
    const std::lock_guard locked(log.lock);
    if (log.listener >= 0) repeatToReaders(log, line + '\n');
    // The sink replaces both the file and stderr, even for warnings.
    if (log.sink) return log.sink(line);
    log.file.clear();  // a full disk may have room again
    if (log.file.is_open()) log.file << line << std::endl;
    // With a file open, only warnings come here; without one, every line does.
    if (isWarning || !log.file.is_open()) std::fprintf(stderr, "%s\n", line.c_str());
}

}  // namespace

void logLine(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    writeLine(formatted(format, arguments));
    va_end(arguments);
}

void logOnce(const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    const std::string line = formatted(format, arguments);
    va_end(arguments);
    const std::lock_guard locked(theLog().lock);
    // insert tells whether the line is new. Finished text is compared, so the same format with
    // other arguments is written again.
    if (theLog().writtenOnce.insert(line).second) writeLine(line, true);
}

void logEveryFrame(const char* format, ...) {
    Log& log = theLog();
    const std::lock_guard locked(log.lock);
    // Leaves before formatting, so that a call costs little while nobody can listen.
    if (log.listener < 0) return;
    va_list arguments;
    va_start(arguments, format);
    repeatToReaders(log, formatted(format, arguments) + '\n');
    va_end(arguments);
}

void setLogSink(std::function<void(std::string_view)> sink) {
    const std::lock_guard locked(theLog().lock);
    theLog().sink = std::move(sink);
    theLog().writtenOnce.clear();
}

void logToFile(const std::string& path) {
    const std::lock_guard locked(theLog().lock);
    theLog().file = Files::openNotes(path);
}

std::vector<std::string> loggedWarnings() {
    const std::lock_guard locked(theLog().lock);
    return {theLog().writtenOnce.begin(), theLog().writtenOnce.end()};
}

void serveLog(int port) {
    Log& log = theLog();
    const std::lock_guard locked(log.lock);
    if (log.listener >= 0) return;
    const int listener = socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
    const int on = 1;
    setsockopt(listener, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
    const sockaddr_in address = {AF_INET, htons(uint16_t(port)), {htonl(INADDR_LOOPBACK)}};
    // If socket() has failed, bind fails on the -1 as well, and the end of the function reports
    // it.
    if (bind(listener, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0 &&
        listen(listener, WAITING_READERS) == 0) {
        log.listener = listener;
        return;
    }
    close(listener);
    logOnce("The log cannot be served on port %d", port);
}
