// Windows, their scene files and their timelines.
#pragma once
#include "data/static/record.h"

// A window, by its id.
struct SDUIList : NRStaticDataBase<SDUIList> {
    COLUMN(int, ID);
    COLUMN(std::string, IDStr);
    COLUMN(std::string, UIResPath);  // scene file; none when shorter than 6 characters
    COLUMN(int, Zorder);
    COLUMN(int, PopType);          // 0 full screen, 2 popup, 4 overlay: see UIManager
    COLUMN(int, BGM);              // SDAudioBGM; below 1 none
    COLUMN(int, UIAnim);           // SDUIAnim
    COLUMN(int, NodesManageType);  // 1 hides, 2 shows the linked nodes
    COLUMN(int, NodesLinkDefine);  // the first SDUILinkedNodes row
    COLUMN(int, UIAddition);       // SDUIAddition; below 1 none
};

// A further scene file laid over a window.
struct SDUIAddition : NRStaticDataBase<SDUIAddition> {
    COLUMN(int, ID);
    COLUMN(std::string, AdditionCSB);
    COLUMN(int, ZOrder);
};

// A link in a chain of widgets that a window hides or shows.
struct SDUILinkedNodes : NRStaticDataBase<SDUILinkedNodes> {
    COLUMN(int, ID);
    COLUMN(std::string, Node);  // path of a widget
    COLUMN(int, LinkID);        // id of the next row of the chain; below 1 ends it
};

// A link in the chain of fragments that make a window's timeline.
struct SDUIAnim : NRStaticDataBase<SDUIAnim> {
    COLUMN(int, ID);
    COLUMN(int, FrameStart);
    COLUMN(int, FrameEnd);
    COLUMN(std::string, UIAmimCSB);
    COLUMN(int, Duration);
    COLUMN(int, LinkID);     // next fragment; below 1 ends the chain
    COLUMN(int, TriggerID);  // SDUIAnimFrameTrigger
};

// A link in the chain of a fragment's triggers.
struct SDUIAnimFrameTrigger : NRStaticDataBase<SDUIAnimFrameTrigger> {
    COLUMN(int, ID);
    COLUMN(int, TriggerFrame);
    COLUMN(int, TriggerType);
    COLUMN(int, TriggerEventID);  // an SDUIAnimEvent id
    COLUMN(int, LinkID);          // next trigger of the same fragment; below 1 ends
};

// What a frame trigger does.
struct SDUIAnimEvent : NRStaticDataBase<SDUIAnimEvent> {
    COLUMN(int, ID);
    COLUMN(int, EventAction);  // 1 plays an effect, 2 music
    COLUMN(int, ResID);        // an SDAudioEffect or SDAudioBGM id
};

// A picture in three languages. Text ids.
struct SDUIResLocalizationPath : NRStaticDataBase<SDUIResLocalizationPath> {
    COLUMN(std::string, tag);
    COLUMN(std::string, path_en);
    COLUMN(std::string, path_cn);
    COLUMN(std::string, path_hk);
};

// How a scene file appears when it is opened as a view.
struct SDCSBPath : NRStaticDataBase<SDCSBPath> {
    COLUMN(int, id);
    COLUMN(int, available);  // 1 over a dark mask, 2 fading in
    COLUMN(std::string, path);
    COLUMN(int, action);  // how its panel moves in
};

// A named picture. Text ids.
struct SDModulePath : NRStaticDataBase<SDModulePath> {
    COLUMN(std::string, tag);
    COLUMN(std::string, path);
    COLUMN(int, x);
    COLUMN(int, y);
};

// A button of the city that unlocks with the player's level.
struct SDButtonunlock : NRStaticDataBase<SDButtonunlock> {
    COLUMN(int, id);
    COLUMN(std::string, none);
    COLUMN(std::string, lock_path);
    COLUMN(std::string, lock_name);
    COLUMN(std::string, point);
    COLUMN(std::string, button_name);
    COLUMN(std::string, csb_path);
    COLUMN(std::string, png_path);
    COLUMN(int, unlock_level);
    COLUMN(std::string, button_text);  // text key
    COLUMN(std::string, description);
    COLUMN(int, button_type);
    COLUMN(int, is_open);
};
