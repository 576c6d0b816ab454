// The cut-scenes. Their lines are in texts.h.
#pragma once
#include "data/static/record.h"

// A cut-scene: the SDDramaData rows from start_id to end_id, both included.
struct SDDramasIndex : NRStaticDataBase<SDDramasIndex> {
    COLUMN(int, id);
    COLUMN(int, start_id);
    COLUMN(int, end_id);
};

// A step of a cut-scene.
struct SDDramaData : NRStaticDataBase<SDDramaData> {
    COLUMN(int, id);
    COLUMN(int, queue);  // steps that share it form one frame
    COLUMN(int, mark);   // 1 start point, 2 end point
    COLUMN(int, act_func);
    COLUMN(int, act_p1);
    COLUMN(int, act_p2);
    COLUMN(std::string, content);
};

// A sound or a piece of music that a step plays.
struct SDDramaSound : NRStaticDataBase<SDDramaSound> {
    COLUMN(int, id);
    COLUMN(int, AudioID);
};

// Music of the cut-scenes.
struct SDDramaBgm : NRStaticDataBase<SDDramaBgm> {
    COLUMN(int, id);
    COLUMN(std::string, path);
};

// A background or an illustration.
struct SDDramaBackground : NRStaticDataBase<SDDramaBackground> {
    COLUMN(int, id);
    COLUMN(std::string, name_cn);
    COLUMN(std::string, path);
};

// A role. Type 1 goes by the hero's nation and gender, 2 by the last city, 3 by the portrait.
struct SDDramaNpc : NRStaticDataBase<SDDramaNpc> {
    COLUMN(int, id);
    COLUMN(int, type);
    COLUMN(int, subtype);
    COLUMN(int, related_p1);
    COLUMN(int, related_p2);
    COLUMN(std::string, name);
    COLUMN(std::string, path_image);
    COLUMN(std::string, path_icon);
    COLUMN(std::string, path_sound);
};
