// What the command room asks of its quantity dialog. That window's parameter is one of these and the most
// that can be chosen: "SendMercenary,5".
#pragma once

namespace nationwar {

inline constexpr const char *SEND_ORDER = "SendMercenary", *BUY_ORDER = "BuyMercenary";
inline constexpr const char* NO_MERCENARIES_LEFT = "ISD_WAR_NAVY_NOT";

}  // namespace nationwar
