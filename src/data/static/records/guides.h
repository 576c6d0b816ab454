// Guided steps, help and the teaching centre.
#pragma once
#include "data/static/record.h"

// A step of a tour over a window.
struct SDUIGuide : NRStaticDataBase<SDUIGuide> {
    COLUMN(int, id);
    COLUMN(int, guideNum);
    COLUMN(std::string, csb_name);
    COLUMN(float, guide_delay);
    COLUMN(int, guide_id);
    COLUMN(int, part_amount);
    COLUMN(int, part_id);
    COLUMN(int, way);
    COLUMN(int, way_w);
    COLUMN(int, way_h);
    COLUMN(int, direction);
    COLUMN(int, position_x);
    COLUMN(int, position_y);
    COLUMN(std::string, guide_desc);
    COLUMN(std::string, key);
};

// A mask over the screen during a guided step.
struct SDGuideMask : NRStaticDataBase<SDGuideMask> {
    COLUMN(int, shape_type);
    COLUMN(int, pos_x);
    COLUMN(int, pos_y);
    COLUMN(int, length_r);
    COLUMN(int, length_x);
    COLUMN(int, length_y);
    COLUMN(int, director_type);
    COLUMN(int, flow_id);
    COLUMN(int, director_dir);
};

// The order of the guided steps.
struct SDGuideFlow : NRStaticDataBase<SDGuideFlow> {
    COLUMN(int, id);
    COLUMN(int, queue);
    COLUMN(int, mark);
    COLUMN(int, view_func);
    COLUMN(int, mask_id);
    COLUMN(int, drama_id);
    COLUMN(std::string, note);
};

// The name under which a tutorial step is reported.
struct SDNewGuideTrack : NRStaticDataBase<SDNewGuideTrack> {
    COLUMN(int, id);
    COLUMN(int, track_id);
    COLUMN(std::string, track_name);
    COLUMN(std::string, null);
};

// An entry of the help list.
struct SDHelpHint : NRStaticDataBase<SDHelpHint> {
    COLUMN(int, id);
    COLUMN(std::string, title);    // text key
    COLUMN(std::string, content);  // text key
};

// A help text laid over a screen.
struct SDHelpText : NRStaticDataBase<SDHelpText> {
    COLUMN(int, id);
    COLUMN(std::string, text);  // text key
    COLUMN(std::string, point);
    COLUMN(std::string, csb_path);
    COLUMN(int, movable);  // not 0: on the widget at `point`
    COLUMN(int, type);
    COLUMN(int, position_x);  // times 100
    COLUMN(int, position_y);  // times 100
    COLUMN(int, alignment);   // 0 centred, 1 left, 2 right
};

// A page of the rules of exploration.
struct SDRuleSetting : NRStaticDataBase<SDRuleSetting> {
    COLUMN(int, id);
    COLUMN(int, rules_type);
    COLUMN(std::string, rules_title);  // text key
    COLUMN(std::string, rules_desc);   // text key
    COLUMN(std::string, rules_pic_path);
};

// A page of a course.
struct SDTeachingContent : NRStaticDataBase<SDTeachingContent> {
    COLUMN(int, id);
    COLUMN(int, center_id);  // the SDTeachingCenter course the page belongs to
    COLUMN(std::string, title);
    COLUMN(std::string, image);
    COLUMN(std::string, desc);
};

// A course of the teaching centre.
struct SDTeachingCenter : NRStaticDataBase<SDTeachingCenter> {
    COLUMN(int, teaching_id);
    COLUMN(int, type);
    COLUMN(std::string, type_title);
    COLUMN(std::string, teaching_title);  // text key
    COLUMN(std::string, teaching_desc);   // text key
    COLUMN(int, unlocked_lv);
};
