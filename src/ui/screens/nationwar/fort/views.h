// The scene files of the fort's pages.
#pragma once

namespace nationwar {

inline constexpr const char* WAR_VIEW = "war/navrelUI_events_war_defend.csb";
inline constexpr const char* PREPARE_VIEW = "war/navrelUI_events_war_prepare.csb";
inline constexpr const char* RULES_VIEW = "war/navrelUI_events_war_rules.csb";
inline constexpr const char* REPORT_VIEW = "war/navrelUI_events_war_report.csb";

}  // namespace nationwar
