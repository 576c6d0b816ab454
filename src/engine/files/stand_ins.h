// Files that serve for others which the assets lack: one font for all faces, one picture for all languages.
// `stand_ins.json` in the asset folder lists under each such file the names that it serves for, with * and ?
// as in the shell. Inside the layer only. Any thread.
#pragma once
#include <string>
#include <string_view>

inline constexpr const char* STAND_INS_FILE = "stand_ins.json";

void setStandIns(std::string_view list);
std::string standInFor(const std::string& name);  // the first that fits; "" when none does
