// The views that the city opens over itself, and that its close button closes.
#pragma once

inline constexpr const char* HINT_VIEW = "common/navrelUI_common_confirm_textbtn.csb";
inline constexpr const char* DELIVERY_VIEW = "common/navrelUI_common_confirm.csb";
inline constexpr const char* RATING_VIEW = "common/navrelUI_common_guide_evaluation.csb";
inline constexpr const char* THANKS_VIEW = "common/navrelUI_common_guide_thanks.csb";
