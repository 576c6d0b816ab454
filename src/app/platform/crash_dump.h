// When the process crashes, a text file "crash-<time>-<process>.dmp" is left in a folder: the signal, the
// registers, the call stack and the loaded modules. Each frame is a module and an offset, which name the
// source line:
//
//     addr2line -Cfe libnavrel.so 0x1a2b3c
//
// After that the crash goes on to whoever handled the signal before.
#pragma once
#include <string>

// Any thread. A second call only changes the folder.
void setUpCrashDumps(const std::string& folder);
