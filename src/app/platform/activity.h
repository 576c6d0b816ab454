// The app's Java activity, which loads this library.
#pragma once
inline constexpr const char* ACTIVITY_CLASS = "com/qelgames/navrel/AppActivity";
