/*
 * Gives the picture files that are to be loaded ahead for a place. preloadList chooses by scene
 * tag between fixed tables and the market's list, which is put together on demand, and paths turns
 * the names into full file paths. Names are written in two ways: those of the city and the market
 * carry their own folder, while the others are bare and get one folder from the switch. Repeated
 * names are kept, so a list may be longer than the number of different pictures in it.
 */
#include "ui/screens/loading/preload_lists.h"

#include <span>

namespace {

using Names = std::vector<const char*>;

// Each name has its folder in front, because the city draws on several, and paths is therefore
// called without one. Some names, such as "city/gantanhao", stand here several times, and each of
// them yields an entry.
constexpr const char* res_city[] = {"city/bj1", "common/headcircle", "common/head_reputation_progress",
    "common/head_exp_progress", "common/head_lv_bg", "city/gantanhao", "city/diaban", "city/city", "store/v",
    "city/info btn", "store/silver", "city/info btn", "city/xinfeng2", "social_720/unread", "city/friends",
    "city/guild", "city/xinfeng", "city/gantanhao", "city/city_bg", "city/flag_bg", "city/junqi",
    "city/village", "city/mainbtn_bg", "city/DOCK", "city/market", "city/market2", "city/gantanhao",
    "city/shipyard", "city/shipyard2", "city/gantanhao", "city/Tavern", "city/Tavern2", "city/gantanhao",
    "city/palace2", "city/palace22", "city/bank", "city/bank2", "common/property_bg", "city/libao",
    "city/cityhall", "city/cityhall2", "city/cityhall_village", "city/cityhall_village2", "city/Tavern",
    "city/Tavern2", "city/setting", "city/shop", "city/ditu", "city/gantanhao", "city/xiaoxi",
    "social_720/unread", "city/chat_bg", "palace_720/soldier", "palace_720/no_mayor_dialog_bg",
    "dock_720/anchor", "palace_720/dialog_bg_2", "common/dialog_title_bg", "common/close", "common/goods_bg",
    "common/item", "common/div_1", "palace_720/city_population", "palace_720/city_trade",
    "palace_720/city_manufacture", "common/div_1", "common/flag-en", "palace_720/city_trade",
    "common/pull_down-bar_bg", "common/pull_down-bar"};

// Bare names, all from one folder: "num_2" becomes "login_ui/shipyard_720/num_2.png". A picture
// from another folder cannot be listed here as long as the switch adds this one.
constexpr const char* res_shipyard_720[] = {"num_2", "enhance_slot_add", "div_fleet", "enhance_slot",
    "equip_armor", "num_3", "change_btn_bg", "fleet_title_bg", "yes", "caption_head_bg", "butter_num",
    "build-ship_bg", "num_5", "btn_accelerate", "btn_building_dialog", "status_bar_knot_1", "div_gear-equip",
    "build", "gear-equip_bg", "head_bg", "repair_V_btn_black", "num_4", "btn_building_dialog_off",
    "change_off", "equip_ram", "enhance_bg", "equip_firsthead", "build_black", "repair_V_btn",
    "div_ship_build", "yes_black", "fleet_ship_bg_on_2", "dock_ship_bg_2", "dock_ship_bg_on_2", "head_no",
    "dock_bg", "caption_lv", "repair_btn", "num_1", "change", "equip_bg", "equip_gun", "fleet_ship_bg_2",
    "choose-equip_house_bg", "equip_sails", "btn_accelerate_1", "btn_list_on"};

// The tavern's pictures. Their folder is "bar_720", so "fire" becomes "login_ui/bar_720/fire.png".
constexpr const char* res_bar_720[] = {"fire", "order_list_bg", "plus_hire", "div_chat", "bargirl_dialog_btn",
    "bar_bg", "task_info_bg", "div_left", "task_left_btn_on", "bargirl", "food_1", "order_list_bg_on", "up",
    "chief-mate", "bargirl_dialog_btn_off", "div_order"};

// Six of these, "city_trade" and "soldier" among them, are also in the city's list with
// "palace_720/" in front and give the same paths there.
constexpr const char* res_palace_720[] = {"palace_btn_1", "ranklist_bg", "palace_bg", "top_bg",
    "forces-relation_bg_country", "city_trade", "city_manufacture", "palace_btn_on", "back", "palace_btn_off",
    "business_license", "div_weeka", "silver_bg", "city_population", "no_mayor_dialog_bg", "base",
    "dialog_bg_2", "soldier", "light_effect_1", "light_effect_2", "actionbar_bg"};

// Used for the bank alone, which has no guided counterpart in the switch.
constexpr const char* res_bank_720[] = {"bank_title_bar_butter_off", "loglist_guild_bg",
    "goods_warehouse_lock_bg", "bank_title_bar_butter_no", "bank_title_bar_butter_on", "sliders_bg_2",
    "sliders_2", "goods_warehouse_lock_bg_no", "loglist_personal_bg"};

// The dock's pictures. "anchor" here is a different file from the city's "dock_720/anchor", since
// this table gets the folder "wharf_720".
constexpr const char* res_wharf_720[] = {"city_eourp_e", "city_otttoman", "left_2_1", "city_eourp", "left_2",
    "wharf_bg", "left_2_3", "left_2_2", "dock_map_bg", "map_bg", "Buy-Supplies_bg", "title_bg", "set-off",
    "map_1", "div_map", "anchor", "map_1_bg", "div_map_2", "dock_title_bg", "ship", "left"};

// Serves all three sea tags. "ship", "map_bg" and "title_bg" also occur in the dock's table, but
// the folder keeps the paths apart.
constexpr const char* res_sailing_720[] = {"marine_incident_content_bg", "mail", "div_1", "pk_bg", "point2",
    "attack-range_m", "shipinfo_bg", "combat", "day_bg", "sailor_ic", "attack-range_l", "attack-range_s",
    "coordinates", "supply", "moral_2", "btn_bg", "pk_title_bg", "direct1", "fleet_info", "moral_3",
    "cityname_bg", "moral_bg", "marine_incident_bg_2", "sailor", "ship_ic", "map_bg", "light_3", "moral_1",
    "landing_black", "landing", "supply_over", "fleet_ship_dialog_bg", "speed-up", "title_bg", "btn_battle",
    "ic_cueta", "moral_ic", "coordinates_1", "flag_bg", "clock", "div_npc", "warning", "quest", "zoom_out",
    "location_bg", "ship", "point", "moral", "ic_sevellia", "supply_2day", "actionbar_bg", "shipinfo_bg_on"};

// The market borrows some of these, such as "back" and "personal_bg", and spells them out with
// "player_720/". A picture renamed here has to be renamed there too.
constexpr const char* res_player_720[] = {"lock", "goods_warehouse_bg", "skill", "personal_bg",
    "skill_line_1_off", "personal-weight", "bio_bg_2", "goods_warehouse_bg_nt", "equip_xiezi", "addskill_bg",
    "skill_line_2", "skill_on", "capacity_bg", "skill_2", "title-bar_butter_off", "two-butter_on",
    "title-bar_butter_on", "equip_maozi", "pull_down-bar_warehouse", "skill_initiative_bg_2", "back",
    "friend", "skill_add2", "skill_name_bg", "skill_initiative_bg_black", "skill_line_2_off", "equip_wuqi",
    "equip_shoushi", "dropdialog_bg", "goods_warehouse_bg_on", "equipment_female_bg", "skill_line_1",
    "goods_house_bg_off", "lock_1", "skill_initiative_bg", "equipment_male_bg", "enemy", "warehouse_bg",
    "equip_bg", "pull_down-bar_bg_warehouse", "equip_yifu", "goods_house_bg_on", "ship-weight", "capacity",
    "forces-relation_bg", "skill_initiative_bg_2_black", "title-bar_bg", "two-butter_off_2", "skill_add"};

// The market has three pages with the same tabs and buttons.
Names res_exchange_720() {
    // Only pointers to string literals are collected, so they stay valid when the list is
    // returned. The calls below add up to 123 names.
    Names names;
    // Appends the whole group as often as asked, in order: a group of 3 added 3 times gives 9
    // names. A count of 0 or less adds nothing.
    const auto add = [&names](const Names& more, int times = 1) {
        while (times-- > 0) names.insert(names.end(), more.begin(), more.end());
    };
    // The first group is repeated for each tab, the second comes once. With 7 tabs that makes 7 *
    // 4 + 5 = 33 names, with 2 tabs 13.
    const auto addTabs = [&add](int count) {
        add({"common/div_butter", "player_720/two-butter_off_2", "player_720/two-butter_on",
                "player_720/two-butter_on"},
            count);
        add({"common/div_butter", "common/pull_down-bar_bg", "common/pull_down-bar", "common/list_div_1",
            "common/list_div_2"});
    };
    add({"player_720/personal_bg", "player_720/title-bar_bg"});
    // Three buttons for each of the three pages, one off and two on.
    add({"player_720/title-bar_butter_off", "player_720/title-bar_butter_on",
            "player_720/title-bar_butter_on"},
        3);
    add({"player_720/back"}, 3);
    // The bar with the player's money: "silver_bg" and "add" come twice, once with the silver and
    // once with the n_ticket picture.
    add({"market_720/div_sliver", "market_720/silver_bg", "common/silver", "market_720/add",
        "market_720/silver_bg", "common/n_ticket", "market_720/add"});
    // Here begins the first of three blocks, one for each page: its tabs, then the pictures of its
    // goods rows.
    addTabs(7);
    add({"common/btn_list_on", "common/goods_bg", "common/goods_bg_epic", "common/item", "common/silver",
        "common/weight", "common/butter", "market_720/btn_info"});
    addTabs(7);
    // The same pictures as in the first block, but with reputation in place of weight.
    add({"common/goods_bg", "common/goods_bg_epic", "common/item", "common/silver", "common/reputation_2",
        "common/btn_list_on", "common/butter", "market_720/btn_info"});
    addTabs(2);
    // The shortest block, with neither weight nor reputation and without the info button.
    add({"common/list_div_2", "common/goods_bg", "common/goods_bg_epic", "common/item", "common/silver",
        "common/btn_list_on", "common/butter"});
    return names;
}

// The span takes a fixed array as well as the market's vector without copying it. A temporary
// vector is fine as an argument, because the names are copied into strings before the call ends.
std::vector<std::string> paths(std::span<const char* const> names, const std::string& folder = "") {
    std::vector<std::string> all;
    // "sliders_2" with the folder "bank_720/" becomes "login_ui/bank_720/sliders_2.png". The
    // folder must bring its own slash at the end; left empty, the name has to contain the folder.
    for (const char* name : names) all.push_back("login_ui/" + folder + name + ".png");
    return all;
}

}  // namespace

// The guided places share the list of their ordinary counterpart, and battle, nation war and tile
// map take the city's. The strings are built anew at each call, and the caller owns them.
std::vector<std::string> preloadList(SCENE_TAG place) {
    using enum SCENE_TAG;
    switch (place) {
        case city:
        case guidedCity:
        case battle:
        case nationWar:
        case tileMap: return paths(res_city);
        case market:
        case guidedMarket: return paths(res_exchange_720());
        case shipyard:
        case guidedShipyard: return paths(res_shipyard_720, "shipyard_720/");
        case tavern:
        case guidedTavern: return paths(res_bar_720, "bar_720/");
        case palace:
        case guidedPalace: return paths(res_palace_720, "palace_720/");
        case bank: return paths(res_bank_720, "bank_720/");
        case dock:
        case guidedDock: return paths(res_wharf_720, "wharf_720/");
        case sea:
        case resumeAtSea:
        case guidedSea: return paths(res_sailing_720, "sailing_720/");
        case characterCentre:
        case guidedSkills: return paths(res_player_720, "player_720/");
        // A place without a list gets an empty one, which is no error. A new tag lands here
        // silently until it is given a case.
        default: return {};
    }
}
