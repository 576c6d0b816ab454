// Pictures with words on them. Each has three versions, of which tables().m_languageKind picks one.
#pragma once
#include <array>

using LanguagePictures = std::array<const char*, 3>;  // English, simplified and traditional Chinese

// The first battle, the first voyage.
inline constexpr std::array<LanguagePictures, 2> STORY_HELP = {{
    {"guide/guide_battle.png", "guide/guide_battle.zh_CN.png", "guide/guide_battle.zh_HK.png"},
    {"guide/guide_sailing.png", "guide/guide_sailing.zh_CN.png", "guide/guide_sailing.zh_HK.png"},
}};

// Victory, draw, flight, defeat.
inline constexpr std::array<LanguagePictures, 4> RESULT_TITLES = {{
    {"image_language/title_victory.png", "image_language/title_victory.zh_cn.png",
        "image_language/title_victory.zh_hk.png"},
    {"image_language/title_draw.png", "image_language/title_draw.zh_cn.png",
        "image_language/title_draw.zh_hk.png"},
    {"image_language/title_flee.png", "image_language/title_flee.zh_cn.png",
        "image_language/title_flee.zh_hk.png"},
    {"image_language/title_defeated.png", "image_language/title_defeated.zh_cn.png",
        "image_language/title_defeated.zh_hk.png"},
}};

// The same after a robbery.
inline constexpr std::array<LanguagePictures, 4> ROB_TITLES = {{
    {"image_language/rob_title/title_victory.png", "image_language/rob_title/title_victory_cn.png",
        "image_language/rob_title/title_victory_hk.png"},
    {"image_language/rob_title/title_draw.png", "image_language/rob_title/title_draw_cn.png",
        "image_language/rob_title/title_draw_hk.png"},
    {"image_language/rob_title/title_flee.png", "image_language/rob_title/title_flee_cn.png",
        "image_language/rob_title/title_flee_hk.png"},
    {"image_language/rob_title/title_defeated.png", "image_language/rob_title/title_defeated_cn.png",
        "image_language/rob_title/title_defeated_hk.png"},
}};

// Up, down.
inline constexpr std::array<LanguagePictures, 2> LEVEL_BANNERS = {{
    {"image_language/level_up.png", "image_language/level_up.zh_cn.png", "image_language/level_up.zh_hk.png"},
    {"image_language/level_dowm.png", "image_language/level_dowm.zh_cn.png",
        "image_language/level_dowm.zh_hk.png"},
}};

// The buildings of a city, below the scene folder.
inline constexpr std::array<LanguagePictures, 13> CITY_BUTTONS = {{
    {"login_ui/city_720/bank.png", "login_ui/city_720/bank_zh_cn.png", "login_ui/city_720/bank_zh_hk.png"},
    {"login_ui/city_720/bank2.png", "login_ui/city_720/bank2_zh_cn.png", "login_ui/city_720/bank2_zh_hk.png"},
    {"login_ui/city_720/cityhall.png", "login_ui/city_720/cityhall_zh_cn.png",
        "login_ui/city_720/cityhall_zh_hk.png"},
    {"login_ui/city_720/cityhall2.png", "login_ui/city_720/cityhall2_zh_cn.png",
        "login_ui/city_720/cityhall2_zh_hk.png"},
    {"login_ui/city_720/dock.png", "login_ui/city_720/dock_zh_cn.png", "login_ui/city_720/dock_zh_hk.png"},
    {"login_ui/city_720/market.png", "login_ui/city_720/market_zh_cn.png",
        "login_ui/city_720/market_zh_hk.png"},
    {"login_ui/city_720/market2.png", "login_ui/city_720/market2_zh_cn.png",
        "login_ui/city_720/market2_zh_hk.png"},
    {"login_ui/city_720/palace.png", "login_ui/city_720/palace_zh_cn.png",
        "login_ui/city_720/palace_zh_hk.png"},
    {"login_ui/city_720/palace2.png", "login_ui/city_720/palace2_zh_cn.png",
        "login_ui/city_720/palace2_zh_hk.png"},
    {"login_ui/city_720/shipyard.png", "login_ui/city_720/shipyard_zh_cn.png",
        "login_ui/city_720/shipyard_zh_hk.png"},
    {"login_ui/city_720/shipyard2.png", "login_ui/city_720/shipyard2_zh_cn.png",
        "login_ui/city_720/shipyard2_zh_hk.png"},
    {"login_ui/city_720/tavern.png", "login_ui/city_720/tavern_zh_cn.png",
        "login_ui/city_720/tavern_zh_hk.png"},
    {"login_ui/city_720/tavern2.png", "login_ui/city_720/tavern2_zh_cn.png",
        "login_ui/city_720/tavern2_zh_hk.png"},
}};

// The same during a festival.
inline constexpr std::array<LanguagePictures, 7> FESTIVAL_BUTTONS = {{
    {"festival_resources/CityButtonIcon/English/bank.png",
        "festival_resources/CityButtonIcon/Chinese/bank_c.png",
        "festival_resources/CityButtonIcon/Chinese_HK/bank.png"},
    {"festival_resources/CityButtonIcon/English/cityhall.png",
        "festival_resources/CityButtonIcon/Chinese/cityhall_c.png",
        "festival_resources/CityButtonIcon/Chinese_HK/cityhall.png"},
    {"festival_resources/CityButtonIcon/English/dock.png",
        "festival_resources/CityButtonIcon/Chinese/dock_c.png",
        "festival_resources/CityButtonIcon/Chinese_HK/dock.png"},
    {"festival_resources/CityButtonIcon/English/market.png",
        "festival_resources/CityButtonIcon/Chinese/market_c.png",
        "festival_resources/CityButtonIcon/Chinese_HK/market.png"},
    {"festival_resources/CityButtonIcon/English/palace.png",
        "festival_resources/CityButtonIcon/Chinese/palace_c.png",
        "festival_resources/CityButtonIcon/Chinese_HK/palace.png"},
    {"festival_resources/CityButtonIcon/English/shipyard.png",
        "festival_resources/CityButtonIcon/Chinese/shipyard_c.png",
        "festival_resources/CityButtonIcon/Chinese_HK/shipyard.png"},
    {"festival_resources/CityButtonIcon/English/tavern.png",
        "festival_resources/CityButtonIcon/Chinese/tavern_c.png",
        "festival_resources/CityButtonIcon/Chinese_HK/tavern.png"},
}};

// Buildings without words, below the scene folder.
inline constexpr std::array<const char*, 6> PLAIN_BUILDINGS = {
    "login_ui/city_720/not_official_bank.png",      // 0
    "login_ui/city_720/not_official_dock.png",      // 1
    "login_ui/city_720/not_official_market.png",    // 2
    "login_ui/city_720/not_official_palace.png",    // 3
    "login_ui/city_720/not_official_shipyard.png",  // 4
    "login_ui/city_720/not_official_Tavern.png",    // 5
};
