// What differs from one release of the game to another: hosts, keys, the ids of the games service. They ship
// in the asset "deployment.json"; a value of the same name in the device's settings goes first, which is how
// the desktop program and tests point the client at a server of their own.
#pragma once
#include <string>
#include <string_view>

namespace deployment {

// Each is a name or an address, with ":port" where it needs one.
inline constexpr std::string_view STATUS_HOST = "status_host";
inline constexpr std::string_view CN_STATUS_HOST = "cn_status_host";  // without port; see server_list.h
inline constexpr std::string_view PROBE_HOST = "probe_host";
inline constexpr std::string_view TRACE_HOST = "trace_host";
inline constexpr std::string_view WEB_HOST = "web_host";  // the terms of use, the help with updates

// A whole address: where players are invited to help with the translations.
inline constexpr std::string_view TRANSLATION_PAGE = "translation_page";

// What the settings tell of the maker: two whole addresses, and a line of text.
inline constexpr std::string_view WEB_SITE = "web_site", SOCIAL_PAGE = "social_page";
inline constexpr std::string_view RIGHTS_NOTICE = "rights_notice";

inline constexpr std::string_view STORE_PAGE = "store_page";  // the whole address at which the app is rated

std::string value(std::string_view name);  // "" when it is not set

// The host of that setting and the path, over HTTPS; over plain HTTP for the loopback address. "" without a
// host.
std::string webAddress(std::string_view hostSetting, std::string_view path);

}  // namespace deployment
