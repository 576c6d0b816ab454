// The scene files of the older screens, below SCENE_FOLDER; windows find theirs in SDUIList. Arrays are read
// by position, and an empty entry keeps a place that is not used. The files are spelt as they stand here.
#pragma once
#include <array>

// There is no slash at the end, so one has to be put in when a path is joined: CSB_BANK[0] becomes
// "uiscenes/bank/navrelUI_bank.csb". Entries bring their own subfolder where they have one.
inline constexpr const char* SCENE_FOLDER = "uiscenes";

// These lack the ending ".csb".
inline constexpr std::array<const char*, 25> CSB_TOP = {
    "navrel_UI_signup",      // 0
    "navrel_UI_login",       // 1
    "navrelUI_create",       // 2
    "navrelUI_maincity",     // 3
    "navrelUI_hatch",        // 4
    "navrelUI_change",       // 5
    "navrelUI_mail",         // 6
    "navrelUI_exchange",     // 7
    "navrelUI_personal",     // 8
    "navrelUI_bar",          // 9
    "navrelUI_dock",         // 10
    "navrelUI_wharf",        // 11
    "navrelUI_sailing",      // 12
    "navrelUI_palace",       // 13
    "navrelUI_bank",         // 14
    "navrelUI_fight",        // 15
    "navrelUI_guild",        // 16
    "navrelUI_social",       // 17
    "navrelUI_map",          // 18
    "navrelUI_n_tickets",    // 19
    "navrelUI_load",         // 20
    "navrelUI_setting",      // 21
    "navrelUI_dailyreward",  // 22
    "navrelUI_start",        // 23
    "navrelUI_quest",        // 24
};

// This name and the two after it carry their ending, unlike those in CSB_TOP, so nothing may be
// appended to them.
inline constexpr const char* CSB_TUTORIAL = "tutorial/navrelUI_tutorial.csb";
inline constexpr const char* CSB_LOCAL_INFO = "navrelUI_localinfo.csb";
// The same file name as CSB_TOP[22], which has it without the ending. If the file is renamed, both
// places have to change.
inline constexpr const char* CSB_DAILY_REWARD = "navrelUI_dailyreward.csb";

// Place 49 is empty. Joined to the folder it would give just "uiscenes/", so an entry has to be
// tested before it is loaded. Taking the empty line out would move the four after it down by one,
// and a reader of 50 would get guide_thanks instead of guide_evaluation. Some names differ by
// little and still mean separate files: expcaptian at 10 and exp_captian at 52, dialogwarning at 7
// and dialogwarning_2 at 37, confirm_textbtn at 31 and confirm_textbtn_2 at 40.
inline constexpr std::array<const char*, 54> CSB_COMMON = {
    "common/navrelUI_common_confirm.csb",                // 0
    "common/navrelUI_common_confirmcoin.csb",            // 1
    "common/navrelUI_common_confirmticket.csb",          // 2
    "common/navrelUI_common_dialogescort.csb",           // 3
    "common/navrelUI_common_dialoghelp.csb",             // 4
    "common/navrelUI_common_dialogprovide.csb",          // 5
    "common/navrelUI_common_dialogskill.csb",            // 6
    "common/navrelUI_common_dialogwarning.csb",          // 7
    "common/navrelUI_common_dialoginfobtn_pic.csb",      // 8
    "common/navrelUI_common_exp.csb",                    // 9
    "common/navrelUI_common_expcaptian.csb",             // 10
    "common/navrelUI_common_getitems.csb",               // 11
    "common/navrelUI_common_legend.csb",                 // 12
    "common/navrelUI_common_leveldown_rep.csb",          // 13
    "common/navrelUI_common_levelup_exp.csb",            // 14
    "common/navrelUI_common_levelup_rep.csb",            // 15
    "common/navrelUI_common_numpad.csb",                 // 16
    "common/navrelUI_common_result.csb",                 // 17
    "common/navrelUI_common_resultlist.csb",             // 18
    "common/navrelUI_common_resulttext.csb",             // 19
    "common/navrelUI_common_selectitem.csb",             // 20
    "common/navrelUI_common_viewblueprint.csb",          // 21
    "common/navrelUI_common_viewequip.csb",              // 22
    "common/navrelUI_common_viewgoods.csb",              // 23
    "common/navrelUI_common_viewguild.csb",              // 24
    "common/navrelUI_common_viewnoweight.csb",           // 25
    "common/navrelUI_common_viewplayer.csb",             // 26
    "common/navrelUI_common_viewship.csb",               // 27
    "common/navrelUI_common_viewenhance.csb",            // 28
    "common/navrelUI_common_broken.csb",                 // 29
    "common/navrelUI_common_pause.csb",                  // 30
    "common/navrelUI_common_confirm_textbtn.csb",        // 31
    "common/navrelUI_common_confirmcoin_concise.csb",    // 32
    "common/navrelUI_common_result_salvage.csb",         // 33
    "common/navrelUI_common_confirmstore.csb",           // 34
    "common/navrelUI_common_resultreward.csb",           // 35
    "common/navrelUI_common_maintain.csb",               // 36
    "common/navrelUI_common_dialogwarning_2.csb",        // 37
    "common/navrelUI_common_confirmrepair.csb",          // 38
    "common/navrelUI_common_importantnotify.csb",        // 39
    "common/navrelUI_common_confirm_textbtn_2.csb",      // 40
    "common/navrelUI_common_viewship_cabins.csb",        // 41
    "common/navrelUI_common_viewship_parts.csb",         // 42
    "common/navrelUI_common_dialogloading.csb",          // 43
    "common/navrelUI_common_confirm_multiplelines.csb",  // 44
    "common/navrelUI_common_viewplayer_equip.csb",       // 45
    "common/navrelUI_common_viewplayer_fleet.csb",       // 46
    "common/navrelUI_common_viewforcestatus.csb",        // 47
    "common/navrelUI_common_dialog_cityinfobonus.csb",   // 48
    "",                                                  // 49
    "common/navrelUI_common_guide_evaluation.csb",       // 50
    "common/navrelUI_common_guide_thanks.csb",           // 51
    "common/navrelUI_common_exp_captian.csb",            // 52
    "common/navrelUI_common_popular.csb",                // 53
};

// The error with a confirmation comes first, at 0, and the plain error second, at 1. The toast is
// at 2.
inline constexpr std::array<const char*, 3> CSB_INFORM = {
    "inform/navrelUI_inform_error_confirm.csb",
    "inform/navrelUI_inform_error.csb",
    "inform/navrelUI_inform_toast.csb",
};

// Both files lie directly in SCENE_FOLDER, without a subfolder. The start screen itself is not
// here but in CSB_TOP, at 23, and there it lacks the ending.
inline constexpr std::array<const char*, 2> CSB_START = {
    "navrelUI_start_abnormalaccount.csb",
    "navrelUI_start_update.csb",
};

// The steps count from 1 and the places from 0, so step n is read at n - 1: step 3 at 2. A step 4
// would read past the end.
inline constexpr std::array<const char*, 3> CSB_CREATE_ROLE = {
    "navrelUI_createrole_step1.csb",
    "navrelUI_createrole_step2.csb",
    "navrelUI_createrole_step3.csb",
};

// The main settings screen is at 1, not at 0, where the account screen stands. Screens that belong
// together are scattered: account at 0, 10 and 11, help at 2, 3, 6 and 7, info at 4, 5 and 8.
// Sorting them would change what each position opens, whereas a new screen added at the end leaves
// the positions before it alone.
inline constexpr std::array<const char*, 13> CSB_SETTINGS = {
    "settings/navrelUI_settings_account.csb",                   // 0
    "settings/navrelUI_settings.csb",                           // 1
    "settings/navrelUI_settings_help.csb",                      // 2
    "settings/navrelUI_settings_help_legend.csb",               // 3
    "settings/navrelUI_settings_info.csb",                      // 4
    "settings/navrelUI_settings_info_credits.csb",              // 5
    "settings/navrelUI_settings_help_customservice.csb",        // 6
    "settings/navrelUI_settings_help_customservice_write.csb",  // 7
    "settings/navrelUI_settings_info_eula.csb",                 // 8
    "settings/navrelUI_settings_language.csb",                  // 9
    "settings/navrelUI_settings_account_password.csb",          // 10
    "settings/navrelUI_settings_account_mail.csb",              // 11
    "settings/navrelUI_settings_notification.csb",              // 12
};

// After the main screen come three blocks: buying from 1 to 5, orders from 6 to 9, selling from 10
// to 13. The blocks are not built alike, so no fixed step leads from a buying screen to its
// selling counterpart. The info screens are nine apart, 2 and 11, but the views of goods are eight
// apart, 4 and 12, because buying has a view of equipment in between.
inline constexpr std::array<const char*, 14> CSB_MARKET = {
    "market/navrelUI_market.csb",                        // 0
    "market/navrelUI_market_buy.csb",                    // 1
    "market/navrelUI_market_buy_info.csb",               // 2
    "market/navrelUI_market_buy_viewequip.csb",          // 3
    "market/navrelUI_market_buy_viewgoods.csb",          // 4
    "market/navrelUI_market_buy_viewship.csb",           // 5
    "market/navrelUI_market_order.csb",                  // 6
    "market/navrelUI_market_order_buy.csb",              // 7
    "market/navrelUI_market_order_sell.csb",             // 8
    "market/navrelUI_market_order_view.csb",             // 9
    "market/navrelUI_market_sell.csb",                   // 10
    "market/navrelUI_market_sell_info.csb",              // 11
    "market/navrelUI_market_sell_viewgoods.csb",         // 12
    "market/navrelUI_market_sell_viewgoodspopular.csb",  // 13
};

// The first entry has the same file name as CSB_TOP[10] but lies in the subfolder "dock", so the
// two are different files and the subfolder must not be dropped. Supplies at 2 and sailor supplies
// at 4 are likewise two screens.
inline constexpr std::array<const char*, 7> CSB_DOCK = {
    "dock/navrelUI_dock.csb",                 // 0
    "dock/navrelUI_dock_map.csb",             // 1
    "dock/navrelUI_dock_supplies.csb",        // 2
    "dock/navrelUI_dock_autopilot.csb",       // 3
    "dock/navrelUI_dock_sailorsupplies.csb",  // 4
    "dock/navrelUI_dock_autobuysetting.csb",  // 5
    "dock/navrelUI_dock_escort.csb",          // 6
};

// The result of building stands at 16, behind the four enhancement screens from 12 to 15, and not
// beside the other building screens at 9 to 11. A loop over the building screens as one range
// would therefore miss it or take in the others. The cabin screens run l, m, s from 20 to 22, the
// reverse of the s, m, l order of the attack ranges in SHIP_SPRITES, so an index for the size
// cannot be shared between them.
inline constexpr std::array<const char*, 27> CSB_SHIPYARD = {
    "shipyard/navrelUI_shipyard.csb",                                // 0
    "shipyard/navrelUI_shipyard_fleet.csb",                          // 1
    "shipyard/navrelUI_shipyard_fleet_formation.csb",                // 2
    "shipyard/navrelUI_shipyard_fleet_formation_choosecaptain.csb",  // 3
    "shipyard/navrelUI_shipyard_fleet_formation_postion.csb",        // 4
    "shipyard/navrelUI_shipyard_fleet_gear.csb",                     // 5
    "shipyard/navrelUI_shipyard_fleet_gear_change.csb",              // 6
    "shipyard/navrelUI_shipyard_repair.csb",                         // 7
    "shipyard/navrelUI_shipyard_workshop.csb",                       // 8
    "shipyard/navrelUI_shipyard_workshop_build.csb",                 // 9
    "shipyard/navrelUI_shipyard_workshop_build_dialog.csb",          // 10
    "shipyard/navrelUI_shipyard_workshop_build_slot.csb",            // 11
    "shipyard/navrelUI_shipyard_workshop_enhance.csb",               // 12
    "shipyard/navrelUI_shipyard_workshop_enhance_choose.csb",        // 13
    "shipyard/navrelUI_shipyard_workshop_enhance_result.csb",        // 14
    "shipyard/navrelUI_shipyard_workshop_enhance_slot.csb",          // 15
    "shipyard/navrelUI_shipyard_workshop_build_result.csb",          // 16
    "shipyard/navrelUI_shipyard_dialog.csb",                         // 17
    "shipyard/navrelUI_shipyard_fleet_gear_cabin.csb",               // 18
    "shipyard/navrelUI_shipyard_fleet_gear_cabin_choose.csb",        // 19
    "shipyard/navrelUI_shipyard_fleet_gear_cabin_l.csb",             // 20
    "shipyard/navrelUI_shipyard_fleet_gear_cabin_m.csb",             // 21
    "shipyard/navrelUI_shipyard_fleet_gear_cabin_s.csb",             // 22
    "shipyard/navrelUI_shipyard_fleet_equip_customize.csb",          // 23
    "shipyard/navrelUI_shipyard_fleet_appearence.csb",               // 24
    "shipyard/navrelUI_shipyard_fleet_gear_guns_unfolded.csb",       // 25
    "shipyard/navrelUI_shipyard_fleet_gear_guide.csb",               // 26
};

// Folder and file names are spelt "tarven", except that the file at 14 has "tavern" in its name
// while its folder keeps the other spelling. A path built from a common prefix would therefore
// miss it. Two groups are broken up: the quest screens are at 10 and 13, those for recruiting at
// 11, 12 and 14.
inline constexpr std::array<const char*, 15> CSB_TAVERN = {
    "tarven/navrelUI_tarven.csb",                   // 0
    "tarven/navrelUI_tarven_2.csb",                 // 1
    "tarven/navrelUI_tarven_chat.csb",              // 2
    "tarven/navrelUI_tarven_chat_gift.csb",         // 3
    "tarven/navrelUI_tarven_chat_result.csb",       // 4
    "tarven/navrelUI_tarven_hire.csb",              // 5
    "tarven/navrelUI_tarven_hire_confirmfire.csb",  // 6
    "tarven/navrelUI_tarven_hire_dialog.csb",       // 7
    "tarven/navrelUI_tarven_order.csb",             // 8
    "tarven/navrelUI_tarven_order_result.csb",      // 9
    "tarven/navrelUI_tarven_quest.csb",             // 10
    "tarven/navrelUI_tarven_recruit.csb",           // 11
    "tarven/navrelUI_tarven_recruit_dialog.csb",    // 12
    "tarven/navrelUI_tarven_quest_accept.csb",      // 13
    "tarven/navrelUI_tavern_recruit_dismiss.csb",   // 14
};

// The office screens stand from 5 to 8. The one at 8 is written "officenotmayor" without the
// underscore that follows "office" at 6 and 7, so a search for "palace_office_" does not find it.
// The war screens fill 9 to 13. One more file with "palace_war" in its name, the status, lies in
// the folder "war" and is read from CSB_WAR[7].
inline constexpr std::array<const char*, 15> CSB_PALACE = {
    "palace/navrelUI_palace.csb",                         // 0
    "palace/navrelUI_palace_hall.csb",                    // 1
    "palace/navrelUI_palace_info.csb",                    // 2
    "palace/navrelUI_palace_invest.csb",                  // 3
    "palace/navrelUI_palace_invest_dialog.csb",           // 4
    "palace/navrelUI_palace_office.csb",                  // 5
    "palace/navrelUI_palace_office_changepolicy.csb",     // 6
    "palace/navrelUI_palace_office_officeundecided.csb",  // 7
    "palace/navrelUI_palace_officenotmayor.csb",          // 8
    "palace/navrelUI_palace_war.csb",                     // 9
    "palace/navrelUI_palace_war_launchwar.csb",           // 10
    "palace/navrelUI_palace_war_launchwar_result.csb",    // 11
    "palace/navrelUI_palace_war_ranking.csb",             // 12
    "palace/navrelUI_palace_war_rules.csb",               // 13
    "palace/navrelUI_palace_taxrate.csb",                 // 14
};

// A screen and the one that goes deeper into it are neighbours here: the safe at 3 with its slot
// at 4, insurance at 5 with its purchase at 6.
inline constexpr std::array<const char*, 8> CSB_BANK = {
    "bank/navrelUI_bank.csb",                // 0
    "bank/navrelUI_bank_currency.csb",       // 1
    "bank/navrelUI_bank_logguild.csb",       // 2
    "bank/navrelUI_bank_safe.csb",           // 3
    "bank/navrelUI_bank_safe_slot.csb",      // 4
    "bank/navrelUI_bank_insurance.csb",      // 5
    "bank/navrelUI_bank_insurance_buy.csb",  // 6
    "bank/navrelUI_bank_give_firends.csb",   // 7
};

// The skill screens stand together from 4 to 7, but the statistics are split: the screen at 8, its
// detail at 15. The two "charactorshipp" screens at 13 and 14 differ from the plain "charactor" at
// 1 by more than the ending, so a search by the shorter name also finds them, along with
// equipment, skills and statistics.
inline constexpr std::array<const char*, 16> CSB_PLAYER = {
    "player/navrelUI_player.csb",                                // 0
    "player/navrelUI_player_charactor.csb",                      // 1
    "player/navrelUI_player_charactorequip.csb",                 // 2
    "player/navrelUI_player_charactorequip_change.csb",          // 3
    "player/navrelUI_player_charactorskill.csb",                 // 4
    "player/navrelUI_player_charactorskill_slotchange.csb",      // 5
    "player/navrelUI_player_charactorskill_tree.csb",            // 6
    "player/navrelUI_player_charactorskill_tree_viewskill.csb",  // 7
    "player/navrelUI_player_charactorstastics.csb",              // 8
    "player/navrelUI_player_dropitem.csb",                       // 9
    "player/navrelUI_player_inventory.csb",                      // 10
    "player/navrelUI_player_warehouse.csb",                      // 11
    "player/navrelUI_player_warehouse_viewitem.csb",             // 12
    "player/navrelUI_player_charactorshipp.csb",                 // 13
    "player/navrelUI_player_charactorshipp_learn.csb",           // 14
    "player/navrelUI_player_charactorstastics_bl_detail.csb",    // 15
};

// Two folders share this array: "companions" up to 2 and "handbook" from 3. The handbook therefore
// starts at 3, and a companion screen put in before it would shift both of its entries.
inline constexpr std::array<const char*, 5> CSB_COMPANIONS = {
    "companions/navrelUI_companions.csb",
    "companions/navrelUI_companions_details.csb",
    "companions/navrelUI_companions_details_viewcard.csb",
    "handbook/navrelUI_handbook.csb",
    "handbook/navrelUI_handbook_insufficient.csb",
};

// Five names are spelt "sailling", those at 11, 14, 22, 23 and 24, and the rest "sailing", so no
// common prefix fits them all, though the folder is the same throughout. Variants stand far from
// their model: battleresult1 is at 1, while its forms "_m" and "_robbery" are at 20 and 21. The
// pair battleresult1 and battleresult2 is at 1 and 2, and the offline pair at 18 and 19, so in
// both the second part is one place after the first.
inline constexpr std::array<const char*, 30> CSB_SAILING = {
    "sailing/navrelUI_sailing.csb",                              // 0
    "sailing/navrelUI_sailing_battleresult1.csb",                // 1
    "sailing/navrelUI_sailing_battleresult2.csb",                // 2
    "sailing/navrelUI_sailing_discover.csb",                     // 3
    "sailing/navrelUI_sailing_event.csb",                        // 4
    "sailing/navrelUI_sailing_fleetinfo.csb",                    // 5
    "sailing/navrelUI_sailing_fleetinfo_ship.csb",               // 6
    "sailing/navrelUI_sailing_land.csb",                         // 7
    "sailing/navrelUI_sailing_land_result.csb",                  // 8
    "sailing/navrelUI_sailing_npcinfo.csb",                      // 9
    "sailing/navrelUI_sailing_startbattle.csb",                  // 10
    "sailing/navrelUI_sailling_die_result.csb",                  // 11
    "sailing/navrelUI_sailing_battlefield.csb",                  // 12
    "sailing/navrelUI_sailing_battlefield_skillfx.csb",          // 13
    "sailing/navrelUI_sailling_defeat.csb",                      // 14
    "sailing/navrelUI_sailing_battleresult_scene_pirata.csb",    // 15
    "sailing/navrelUI_sailing_battleresult_scene_siege.csb",     // 16
    "sailing/navrelUI_sailing_startrob.csb",                     // 17
    "sailing/navrelUI_sailing_offlineresult1.csb",               // 18
    "sailing/navrelUI_sailing_offlineresult2.csb",               // 19
    "sailing/navrelUI_sailing_battleresult1_m.csb",              // 20
    "sailing/navrelUI_sailing_battleresult1_robbery.csb",        // 21
    "sailing/navrelUI_sailling_land_war.csb",                    // 22
    "sailing/navrelUI_sailling_land_war_depot.csb",              // 23
    "sailing/navrelUI_sailling_land_war_depot_repair.csb",       // 24
    "sailing/navrelUI_sailing_battleonmap.csb",                  // 25
    "sailing/navrelUI_sailing_battleboard.csb",                  // 26
    "sailing/navrelUI_sailing_battleboard_win.csb",              // 27
    "sailing/navrelUI_sailing_battle_onboard_skilleffects.csb",  // 28
    "sailing/navrelUI_sailing_attleboard_animation.csb",         // 29
};

// A mail from a player and one from the system have separate screens, at 2 and 3. The "viewplayer"
// here is not the one at 26 in CSB_COMMON, which lies in another folder.
inline constexpr std::array<const char*, 5> CSB_MAIL = {
    "mail/navrelUI_mail.csb",
    "mail/navrelUI_mail_choosefriend.csb",
    "mail/navrelUI_mail_viewplayer.csb",
    "mail/navrelUI_mail_viewsystem.csb",
    "mail/navrelUI_mail_write.csb",
};

// Each of two screens has its outcome right behind it: creating at 2 with the failure at 3,
// searching at 8 with the result at 9. An entry put between them would break any reader that adds
// one.
inline constexpr std::array<const char*, 10> CSB_GUILD = {
    "guild/navrelUI_guild.csb",                // 0
    "guild/navrelUI_guild_applications.csb",   // 1
    "guild/navrelUI_guild_creat.csb",          // 2
    "guild/navrelUI_guild_creat_failed.csb",   // 3
    "guild/navrelUI_guild_invitations.csb",    // 4
    "guild/navrelUI_guild_list.csb",           // 5
    "guild/navrelUI_guild_manager.csb",        // 6
    "guild/navrelUI_guild_myguild.csb",        // 7
    "guild/navrelUI_guild_search.csb",         // 8
    "guild/navrelUI_guild_search_result.csb",  // 9
};

// The chat at 3 lies directly in SCENE_FOLDER, the three before it in "social". For this reason
// the subfolder is part of the entries and cannot be put in front of the whole array.
inline constexpr std::array<const char*, 4> CSB_SOCIAL = {
    "social/navrelUI_social.csb",
    "social/navrelUI_social_search.csb",
    "social/navrelUI_social_search_result.csb",
    "navrelUI_chat.csb",
};

// Neither file has a subfolder. The confirmation of the store is kept with the common dialogs, at
// 34 in CSB_COMMON.
inline constexpr std::array<const char*, 2> CSB_STORE = {
    "navrelUI_store.csb",
    "navrelUI_store_category.csb",
};

// Two activities share the array: "attackpirates" from 0 to 4 and "siegeofpirates" from 5 to 7.
// Both have rules of their own, at 4 and at 7, so the right one depends on the activity. The
// ranking at 6 belongs to the siege, the glory score at 3 to the attack.
inline constexpr std::array<const char*, 8> CSB_PIRATE = {
    "activity/navrelUI_activity_attackpirates.csb",             // 0
    "activity/navrelUI_activity_attackpirates_2.csb",           // 1
    "activity/navrelUI_activity_attackpirates_attack.csb",      // 2
    "activity/navrelUI_activity_attackpirates_gloryscore.csb",  // 3
    "activity/navrelUI_activity_attackpirates_rules.csb",       // 4
    "activity/navrelUI_activity_siegeofpirates_boss.csb",       // 5
    "activity/navrelUI_activity_siegeofpirates_ranking.csb",    // 6
    "activity/navrelUI_activity_siegeofpirates_rules.csb",      // 7
};

// The screen at 4 goes with the preparation at 3. The last one is named after the palace but lies
// in "war", so it is found here and not in CSB_PALACE.
inline constexpr std::array<const char*, 8> CSB_WAR = {
    "war/navrelUI_events_war.csb",                                 // 0
    "war/navrelUI_events_war_2.csb",                               // 1
    "war/navrelUI_events_war_defend.csb",                          // 2
    "war/navrelUI_events_war_prepare.csb",                         // 3
    "war/navrelUI_events_war_prepare_defense_upgrade_amount.csb",  // 4
    "war/navrelUI_events_war_rules.csb",                           // 5
    "war/navrelUI_events_war_report.csb",                          // 6
    "war/navrelUI_palace_war_status.csb",                          // 7
};

// The village has a tavern screen of its own at 1, separate from those in CSB_TAVERN.
inline constexpr std::array<const char*, 2> CSB_VILLAGE = {
    "village/navrelUI_village_governor.csb",
    "village/navrelUI_village_tarven.csb",
};

// Places 4 and 6 are empty, so a reader has to test the entry before loading it. The one at the
// end counts too: without it, and with the 7 left in the type, the element would be a null
// pointer, which cannot be turned into a string, whereas "" can. The preparation for war at 3 is a
// different file from CSB_WAR[3], which lies in "war".
inline constexpr std::array<const char*, 7> CSB_EVENT = {
    "event/navrelUI_promotion.csb",          // 0
    "event/navrelUI_event_lottery.csb",      // 1
    "event/navrelUI_event_bonus.csb",        // 2
    "event/navrelUI_event_war_prepare.csb",  // 3
    "",                                      // 4
    "event/navrelUI_event_newfeatures.csb",  // 5
    "",                                      // 6
};

// These files lie in the same folder "event" as those of CSB_EVENT, but the positions start again
// from 0, so an index for one array means nothing in the other. The invitation is at 1 and its
// reward at 2.
inline constexpr std::array<const char*, 3> CSB_EVENT_ACCOUNT = {
    "event/navrelUI_event_verifyaccount.csb",
    "event/navrelUI_event_invited.csb",
    "event/navrelUI_event_invited_reward.csb",
};
