/*
 * Writes one line for each packet or story step into a small file that keeps starting over. Both
 * log functions return at once in builds without the log, and otherwise hand a finished line to
 * debugFile. Its lock guards the count and the writing, so lines from several threads do not mix.
 */
#include "core/debug_log.h"

#include <algorithm>
#include <iomanip>
#include <mutex>
#include <sstream>

#include "core/app_helper.h"
#include "core/crypt.h"
#include "engine/files/files.h"

namespace {

// Logins, registrations and changes of the password, with their replies.
constexpr unsigned SECRET_GAME_TYPES[] = {1, 7, 8, 12, 287, 288, 343};
constexpr unsigned SECRET_CHAT_TYPE = 1;

// A file that is emptied every few lines.
class RollingFile {
public:
    // Touches only the state; the old file stays until the next line is written.
    void restart() {
        const std::lock_guard guard(lock);
        begun = false;
        lines = 0;
    }

    void write(const std::string& line) {
        const std::lock_guard guard(lock);
        if (++lines % LINES_A_FILE == 0) begun = false;
        std::ofstream file = Files::openNotes(
            files().writableFolder() + "socket_debug.txt", begun ? std::ios::app : std::ios::trunc);
        // After a failed write the next line begins the file anew.
        begun = bool(file << line << "\r\n");
    }

private:
    static constexpr unsigned LINES_A_FILE = 16;

    std::mutex lock;
    bool begun = false;
    unsigned lines = 0;
} debugFile;

std::string clockText() {
    std::ostringstream text;
    text << std::fixed << std::setprecision(2) << AppHelper::time();
    return text.str();
}

// Game and chat number their types separately: 7 is secret in the game, but not in the chat.
bool isSecret(unsigned type, bool chat) {
    return chat ? type == SECRET_CHAT_TYPE : std::ranges::count(SECRET_GAME_TYPES, type) > 0;
}

}  // namespace

void Utils::InitLogDebugFile() {
    debugFile.restart();
}

void Utils::FileLogDebug(std::string_view tag, std::string_view text) {
    if (!NRDebugUtils::IsShowSendRecvLog()) return;
    debugFile.write("oStr:" + std::string(tag) + " @" + clockText() + "->" + std::string(text));
}

void Utils::FileLogMsgDebug(unsigned type, std::span<const uint8_t> bytes, bool chat) {
    if (!NRDebugUtils::IsShowSendRecvLog() || bytes.empty()) return;
    const std::string payload = isSecret(type, chat) ? "" : base64_encode(bytes);
    debugFile.write((chat ? "chat " : "game ") + std::to_string(type) + "->" + clockText() + "->" + payload);
}
