// Login, loading and settings.
#pragma once
#include "data/static/record.h"

// A tip of the loading screen.
struct SDLoadingTips : NRStaticDataBase<SDLoadingTips> {
    COLUMN(int, id);
    COLUMN(int, scene_id);
    COLUMN(std::string, tip);  // text key
};

// A picture of the loading screen.
struct SDLoadingPictures : NRStaticDataBase<SDLoadingPictures> {
    COLUMN(int, id);
    COLUMN(int, scene_id);
    COLUMN(std::string, name_cn);
    COLUMN(std::string, path);
    COLUMN(int, use_tips);
    COLUMN(int, action_type);
};

// A kind of loading screen. Scenes above 11 use row 1.
struct SDLoadingScenes : NRStaticDataBase<SDLoadingScenes> {
    COLUMN(int, id);
    COLUMN(std::string, name_cn);
    COLUMN(int, type);  // 2 shows all the scene's pictures one after another
};

// Which prompt a refused request brings up.
struct SDServerErrorCode : NRStaticDataBase<SDServerErrorCode> {
    COLUMN(int, ID);
    COLUMN(int, ErrorID);  // 101 no silver, 102 no gold, 103 a notice of the dice game
    COLUMN(int, msgType);
    COLUMN(int, ServerErrorCode);
};

// A notification switch of the settings.
struct SDPushNotification : NRStaticDataBase<SDPushNotification> {
    COLUMN(int, ID);
    COLUMN(std::string, IDStr);
    COLUMN(std::string, Key);
};

// A value that may differ between platforms.
struct SDGlobalConfig : NRStaticDataBase<SDGlobalConfig> {
    COLUMN(std::string, Key);
    COLUMN(std::string, Value);
    COLUMN(std::string, AndroidValue);
    COLUMN(std::string, iOSValue);
};

// A language on offer.
struct SDMorelanguage : NRStaticDataBase<SDMorelanguage> {
    COLUMN(int, id);
    COLUMN(int, type);
    COLUMN(std::string, name);
    COLUMN(std::string, content);
    COLUMN(std::string, translation_title);
    COLUMN(std::string, translation_content);
    COLUMN(std::string, translation_button);
};

// A nation on offer to a new hero.
struct SDCountryChose : NRStaticDataBase<SDCountryChose> {
    COLUMN(int, id);
    COLUMN(std::string, country_name);
    COLUMN(std::string, captial_name);
    COLUMN(std::string, advantage_description1);
    COLUMN(std::string, country_description1);
    COLUMN(int, background_id);
};
