// The last few packets and story steps, in "socket_debug.txt" in the writable folder. Only development builds
// write it. Any thread.
#pragma once
#include <cstdint>
#include <span>
#include <string_view>

namespace NRDebugUtils {

constexpr bool IsShowSendRecvLog() {
#ifdef NAVREL_CHECKED
    return true;
#else
    return false;
#endif
}

}  // namespace NRDebugUtils

namespace Utils {

void InitLogDebugFile();  // at the start: the next line begins a new file
void FileLogDebug(std::string_view tag, std::string_view text);

// Of the types that carry a password or a token only the type and the time are written.
void FileLogMsgDebug(unsigned type, std::span<const uint8_t> bytes, bool chat);

}  // namespace Utils
