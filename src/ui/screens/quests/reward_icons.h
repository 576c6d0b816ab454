// The pictures of the currencies in the tracker and the pop-ups.
#pragma once

inline constexpr const char *SILVER_ICON = "login_ui/common/silver.png",
                            *GOLD_ICON = "login_ui/common/n_ticket.png",
                            *BADGE_ICON = "res/items_icon_256/items_10001.png";
