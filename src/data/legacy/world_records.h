// Places, the forces that hold them, and the texts that go with them.
#pragma once
#include <array>

#include "data/table_row.h"

// A port. Positions are on the sea map.
struct CITYINFO : TableRow {
    COLUMN(int, id);
    COLUMN(int, x);
    COLUMN(int, y);
    COLUMN(int, dock_x);
    COLUMN(int, dock_y);
    COLUMN(int, leave_x);
    COLUMN(int, leave_y);
    COLUMN(std::string, name);
    COLUMN(int, nation);
    COLUMN(std::string, bargirl);  // her name
    COLUMN(int, palace_type);
    COLUMN(int, type);
};

// The numbers of a city's pictures.
struct CITY_AREA_RESOURCE : TableRow {
    COLUMN(int, id);
    COLUMN(int, background_id);
    COLUMN(int, background_village);
    COLUMN(int, building_id);  // of all its buildings; 0 is the usual set
    COLUMN(int, shipyard_id);
    COLUMN(int, bank_id);
    COLUMN(int, dock_id);
    COLUMN(int, tavern_id);
    COLUMN(int, cityhall_id);
    COLUMN(int, supplyofficer_id);
    COLUMN(int, soldier_id);
    COLUMN(int, villageboss_id);
    COLUMN(int, chiefofficer_id);
    COLUMN(int, merchant_id);
    COLUMN(int, icon_id);
    COLUMN(int, icon_village);
    COLUMN(int, market_id);
    COLUMN(int, shipboss_id);
    COLUMN(int, bargirl_id);
};

// A named stretch of the sea.
struct LANDINfO : TableRow {
    COLUMN(int, id);
    COLUMN(int, left_down_x);
    COLUMN(int, left_down_y);
    COLUMN(int, right_up_x);
    COLUMN(int, right_up_y);
    COLUMN(std::string, name);
};

// A nation or a faction.
struct FORCES_INFO : TableRow {
    COLUMN(int, id);
    COLUMN(std::string, name);
    COLUMN(int, type);
};

// A fleet that no player sails.
struct BATTLENPCINFO : TableRow {
    COLUMN(int, id);
    COLUMN(std::string, name);
    COLUMN(int, type);
    COLUMN(int, force_id);
    COLUMN(int, is_vs_open);  // not 0: its captains fight no duels
};

struct POSITION_EXAMPLE {
    int x = 0, y = 0, r = 0;
};

// Where the ships lie before a city at war.
struct CITY_WAR_POSITION : TableRow {
    COLUMN(int, id);
    std::array<POSITION_EXAMPLE, 5> positions = {{
        {column<int>("x1"), column<int>("y1"), column<int>("r1")},
        {column<int>("x2"), column<int>("y2"), column<int>("r2")},
        {column<int>("x3"), column<int>("y3"), column<int>("r3")},
        {column<int>("x4"), column<int>("y4"), column<int>("r4")},
        {column<int>("x5"), column<int>("y5"), column<int>("r5")},
    }};
};

struct SHIP_POSITION {
    int x = 0, y = 0;
};

// The course of a ship in a war.
struct SHIP_WAR_POSITION : TableRow {
    COLUMN(int, model_id);
    COLUMN(int, direction);
    std::array<SHIP_POSITION, 6> points = {{
        {column<int>("A_x"), column<int>("A_y")},
        {column<int>("B_x"), column<int>("B_y")},
        {column<int>("C_x"), column<int>("C_y")},
        {column<int>("D_x"), column<int>("D_y")},
        {column<int>("E_x"), column<int>("E_y")},
        {column<int>("F_x"), column<int>("F_y")},
    }};
    int id = 0;  // its place in the file, from 1
};

// A sea zone, or a dish or drink of the tavern.
struct NamedRow : TableRow {
    COLUMN(int, id);
    COLUMN(std::string, name);
};

// A symbol that the legend in the settings explains.
struct SETTING_LENGEND : TableRow {
    COLUMN(int, id);
    COLUMN(int, type);
    COLUMN(std::string, name);
    COLUMN(std::string, path);
};

// A text and its key.
struct TipRow : TableRow {
    COLUMN(std::string, name);
    COLUMN(std::string, tip);
};
