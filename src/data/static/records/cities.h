// The ports: where they are, how they look and what befalls them.
#pragma once
#include "data/static/record.h"

// A city, by its id.
struct SDCityInfo : NRStaticDataBase<SDCityInfo> {
    COLUMN(int, id);
    COLUMN(std::string, comment_cn);  // text key
    COLUMN(int, dev_level);
    COLUMN(int, nation);
    COLUMN(int, type);
    COLUMN(std::string, xy);  // "x,y", y from the world's north edge
    COLUMN(std::string, dock_xy);
    COLUMN(std::string, leave_xy);
    COLUMN(int, license_req_lv);
    COLUMN(int, license_price);
    COLUMN(int, order_eng);  // its place in English lists
    COLUMN(int, order_ch);   // and in Chinese ones
};

// The numbers of a city's pictures; each fills the "[x]" of an SDCityResPath.
struct SDCityRes : NRStaticDataBase<SDCityRes> {
    COLUMN(int, id);
    COLUMN(int, icon_id);
    COLUMN(int, background_id);
    COLUMN(int, market_id);
    COLUMN(int, shipyard_id);
    COLUMN(int, tavern_id);
    COLUMN(int, cityhall_id);
    COLUMN(int, bank_id);
    COLUMN(int, dock_id);
    COLUMN(int, merchant_id);
    COLUMN(int, shipboss_id);
    COLUMN(int, bargirl_res_type);
    COLUMN(int, bargirl_spine_id);
    COLUMN(int, bargirl_id);
    COLUMN(int, soldier_id);
    COLUMN(int, chiefofficer_id);
    COLUMN(int, supplyofficer_id);
    COLUMN(int, villageboss_id);
    COLUMN(int, icon_village);
    COLUMN(int, background_village);
    COLUMN(int, gamblebabargirl_id);
};

// The path of one kind of city picture, with "[x]" for its number.
struct SDCityResPath : NRStaticDataBase<SDCityResPath> {
    COLUMN(int, id);
    COLUMN(std::string, name);
    COLUMN(std::string, path);
};

// A spot on a city's screen. Those of city c are the five rows from (c - 1) * 5 + 1.
struct SDcitycoordinate : NRStaticDataBase<SDcitycoordinate> {
    COLUMN(int, id);
    COLUMN(std::string, name);
    COLUMN(float, x);
    COLUMN(float, y);
};

// A figure at the bounty board.
struct SDCitycoordnpc : NRStaticDataBase<SDCitycoordnpc> {
    COLUMN(int, id);
    COLUMN(int, gender);
    COLUMN(int, city);
    COLUMN(std::string, Head_portrait);
};

// A city's weather.
struct SDCityWeather : NRStaticDataBase<SDCityWeather> {
    COLUMN(int, id);
    COLUMN(int, curWeatherType);  // 2 shows row 2 of SDCityWeatherDetails
};

// The particles of a kind of weather.
struct SDCityWeatherDetails : NRStaticDataBase<SDCityWeatherDetails> {
    COLUMN(int, id);
    COLUMN(std::string, res_path_plist);
    COLUMN(std::string, res_path_png);
    COLUMN(int, isround);
};

// How far a building of a city can grow.
struct SDCityBuilding : NRStaticDataBase<SDCityBuilding> {
    COLUMN(int, id);
    COLUMN(int, city_id);
    COLUMN(int, building_id);
    COLUMN(int, building_max_level);
};

// The region of a city.
struct SDCityRegion : NRStaticDataBase<SDCityRegion> {
    COLUMN(int, id);
    COLUMN(int, region);
};

// A region.
struct SDCityRegionDefine : NRStaticDataBase<SDCityRegionDefine> {
    COLUMN(int, id);
    COLUMN(std::string, name);
    COLUMN(int, visible_bargirl);
};

// An event that strikes cities.
struct SDCityevent : NRStaticDataBase<SDCityevent> {
    COLUMN(int, id);
    COLUMN(std::string, name);
    COLUMN(std::string, note);
    COLUMN(int, type);
    COLUMN(int, good_type);
    COLUMN(int, probability);
    COLUMN(int, damage);
    COLUMN(int, defeat_common);
    COLUMN(int, defeat_badly);
    COLUMN(std::string, description_common);
    COLUMN(std::string, description_badly);
    COLUMN(std::string, path_image);
};

// A kind of city event.
struct SDCityeventtype : NRStaticDataBase<SDCityeventtype> {
    COLUMN(int, id);
    COLUMN(std::string, type_name);
    COLUMN(std::string, solution_content);
    COLUMN(std::string, path_icon);
};

// A pirate siege.
struct SDCityeventpirate : NRStaticDataBase<SDCityeventpirate> {
    COLUMN(int, id);
    COLUMN(std::string, title_name);
    COLUMN(std::string, battle_npc);
};
