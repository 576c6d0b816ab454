// Backgrounds, speakers and frames of the story screens, which pick them by position.
#pragma once
#include <array>

// Three groups follow each other: scenes from 0 to 16, people from 17 to 34, and from 35 on the
// frames, buttons and other parts of the screen. An entry added inside a group shifts all that
// come after it, so story data that holds positions would show a wrong picture. Numbered files
// keep an offset: person_n stands at 16 + n, so person_5 is at 21. The left dialog box is at 36
// and the right one at 37. Folders do not mark the groups, since "res_lua" holds both scenes and
// frames.
inline constexpr std::array<const char*, 44> STORY_IMAGES = {
    "res_lua/seaboat.jpg",               // 0
    "res_lua/findMadela.jpg",            // 1
    "res_lua/findFodejiao.jpg",          // 2
    "res_lua/CeutaBattle.jpg",           // 3
    "res_lua/attackXibanya.jpg",         // 4
    "res_lua/yinxiWar.jpg",              // 5
    "res_lua/shenpan.jpg",               // 6
    "res_lua/boatteam.jpg",              // 7
    "res_lua/winehouse.jpg",             // 8
    "res_lua/bedroom.jpg",               // 9
    "res_lua/findXindidao.jpg",          // 10
    "res_lua/findSvalbard.jpg",          // 11
    "res_lua/redBeardFleetNavrel.jpg",   // 12
    "res_lua/redBeardWar1.jpg",          // 13
    "res_lua/redBeardWar2.jpg",          // 14
    "res_lua/redBeardPrison.jpg",        // 15
    "res_lua/fight.png",                 // 16
    "res/npc/drama/person_1.png",        // 17
    "res/npc/drama/person_2.png",        // 18
    "res/npc/drama/person_3.png",        // 19
    "res/npc/drama/person_4.png",        // 20
    "res/npc/drama/person_5.png",        // 21
    "res/npc/king/Spain.png",            // 22
    "res/npc/king/monarch.png",          // 23
    "res/npc/chief/civilian_1.png",      // 24
    "res/npc/chief/civilian_2.png",      // 25
    "res/npc/drama/Merchant.png",        // 26
    "res/npc/drama/Sailor.png",          // 27
    "res/npc/drama/TopHatMan.png",       // 28
    "res/npc/drama/Chancellor.png",      // 29
    "res/npc/chief/npc_6_1.png",         // 30
    "res/npc/partner/red_beard.png",     // 31
    "res/npc/drama/Captain.png",         // 32
    "res/npc/chief/ruffian_1.png",       // 33
    "res/npc/chief/ruffian_2.png",       // 34
    "login_ui/start_720/aside_bg.png",   // 35
    "res_lua/dboxLeft.png",              // 36
    "res_lua/dboxRight.png",             // 37
    "res_lua/anchr.png",                 // 38
    "login_ui/start_720/skip_btn.png",   // 39
    "res_lua/mask.png",                  // 40
    "login_ui/start_720/hand_icon.png",  // 41
    "res_lua/dialogzhixian.png",         // 42
    "login_ui/city_720/libao.png",       // 43
};
