// The app's Java activity, which loads this library.
#pragma once
#include <atomic>

inline constexpr const char* ACTIVITY_CLASS = "com/qelgames/navrel/AppActivity";

// The activity is checking the player's Google account. It says so on its own threads, also before the
// launch.
extern std::atomic<bool> googleAccountIsChecking;
