// The scene files of the fort's pages.
#pragma once
#include "data/static/catalogue/scene_files.h"

namespace nationwar {

inline constexpr const char *WAR_VIEW = CSB_WAR[2], *PREPARE_VIEW = CSB_WAR[3], *RULES_VIEW = CSB_WAR[5],
                            *REPORT_VIEW = CSB_WAR[6];

}  // namespace nationwar
