// Talk, finds and sights at sea.
#pragma once
#include "data/static/record.h"

// A text of the first voyage's guide.
struct SDSailGuide : NRStaticDataBase<SDSailGuide> {
    COLUMN(int, Id);
    COLUMN(int, explore_type);
    COLUMN(std::string, guide_description);  // text key
    COLUMN(std::string, click_description);  // text key
};

// When the crew talks.
struct SDSailingScenes : NRStaticDataBase<SDSailingScenes> {
    COLUMN(int, id);
    COLUMN(int, type);
    COLUMN(int, parameter);  // fires when the count modulo this is 1
};

// A line of such a talk.
struct SDSailingDialog : NRStaticDataBase<SDSailingDialog> {
    COLUMN(int, id);
    COLUMN(int, scene_id);        // scene (SDSailingScenes)
    COLUMN(std::string, dialog);  // text key
};

// What may happen while exploring.
struct SDExploreEvents : NRStaticDataBase<SDExploreEvents> {
    COLUMN(int, id);
    COLUMN(std::string, explore_events_description);  // text key
    COLUMN(int, occur_probability);
    COLUMN(int, sailor_change);
    COLUMN(int, supply_change);
    COLUMN(std::string, explore_events_bg);
};

// A treasure that a search finds.
struct SDSearchResult : NRStaticDataBase<SDSearchResult> {
    COLUMN(int, Id);
    COLUMN(std::string, treasure_name);         // text key
    COLUMN(std::string, treasure_description);  // text key
    COLUMN(std::string, treasure_path);
};

// The picture of a failed search (row 1) or scouting (row 2).
struct SDSailResult : NRStaticDataBase<SDSailResult> {
    COLUMN(int, Id);
    COLUMN(int, explore_type);
    COLUMN(std::string, bg_path);
    COLUMN(std::string, description);  // text key
};

// An area of the handbook of sights.
struct SDLandScapeType : NRStaticDataBase<SDLandScapeType> {
    COLUMN(int, ID);
    COLUMN(std::string, AreaName);  // text key
    COLUMN(float, PositionX);
    COLUMN(float, PositionY);
    COLUMN(int, IsOpen);  // 1: the area is open
    COLUMN(int, RewardTyle);
    COLUMN(int, RewardItemID);
    COLUMN(int, RewardINumber);
};

// A sight.
struct SDLandSpcapeDetails : NRStaticDataBase<SDLandSpcapeDetails> {
    COLUMN(int, LandSpaceID);
    COLUMN(int, AreaID);                 // area (SDLandScapeType)
    COLUMN(std::string, LandSpaceName);  // text key
    COLUMN(std::string, LandSpacePath);
    COLUMN(std::string, LandSpaceTips);         // text key
    COLUMN(std::string, LandSpaceDescription);  // text key
    COLUMN(std::string, ShortDescription);      // text key
    COLUMN(int, landscape_grade);
    COLUMN(int, landscape_grade_exp);
    COLUMN(int, landscape_parameter);
    COLUMN(int, location_x);
    COLUMN(int, location_y);
};
