// Where the pictures and models of the game's things are. An id that its table lacks gives picture number 0,
// and a kind that does not exist an empty path.
#pragma once
#include <string>

#include "data/legacy/thing_names.h"

enum IMAGE_ICON_TYPE { IMAGE_ICON_SMALL = 1, IMAGE_ICON_BIG = 2 };

enum SHIP_MODEL_TYPE { SHIP_MODEL_LOW = 1, SHIP_MODEL_HIGH = 2 };

enum FIGUR_FALG {
    FIGUR_BARGIRL,  // in a village its boss
    FIGUR_CHIEFOFFICER,
    FIGUR_SOLDIER,
    FIGUR_SUPPLYOFFICER,
    FIGUR_MERCHANT,
    FIGUR_SHIPBOSS,
    FIGUR_BARGIRL_GAMBLE,  // her head, at the dice table
};

enum CITY_AREA_FALG { CITY_AREA_SHIPYARD, CITY_AREA_TAVERN, CITY_AREA_CITYHALL, CITY_AREA_DOCK };

// Things.
std::string getGoodsIconPath(int goodsId, IMAGE_ICON_TYPE size = IMAGE_ICON_SMALL);
std::string getShipIconPath(int shipId, IMAGE_ICON_TYPE size = IMAGE_ICON_SMALL);
std::string getItemIconPath(int itemId, IMAGE_ICON_TYPE size = IMAGE_ICON_SMALL);  // the currencies' too
std::string getThingIconPath(ThingKind kind, int id, IMAGE_ICON_TYPE size = IMAGE_ICON_SMALL);
std::string getNticketOrCoinPath(MoneyId money, int tier);  // a heap that grows up to tier 7

struct NameAndPath {
    std::string name, path;
};

NameAndPath getItemNameAndPath(ThingKind kind, int id);  // getThingName, and the small icon

// Ships.
std::string getShipTopIconPath(int shipId);
std::string getShipTopIconPath(int shipId, bool isMine, bool isHurt);  // in a fight; all have one size
std::string getShipSkewIconPath(int shipId, int direction);            // 1 to 8
std::string getShipTestModePath_3D(int modelId, SHIP_MODEL_TYPE detail);
std::string getCarbinTexturePath(int cabinKind);
std::string getPositionIconPath(int position);  // in the fleet
std::string getMoralIconPath(int morale);

// People.
std::string getPlayerIconPath(int iconIdx);
std::string getCharacterModePath(int gender);  // the hero's model
std::string getCompanionIconPath(int id, bool captain);
std::string getCompanionCardPath(int id, bool captain);
std::string getCompanionHeadPath(int companionId);
int getCaptainsFace(int captainId);                    // captains share six of each sex
std::string getCheifIconPath();                        // of the hero's first mate
std::string getCheifIconPath(int nation, int gender);  // the hero's
std::string getGraveCheifPath();                       // who brings bad news
std::string getCheifHeadPath();
std::string getNpcIconPath(int icon);
std::string getSkillIconPath(int skillId, SkillKind kind);

// Nations, guilds, cities and tasks.
std::string getCountryIconPath(int nation);
std::string getCountryIconByCityID(int cityId);  // of the nation that holds it now
std::string getGuildIconPath(int icon);
std::string getNpcPath(int cityId, FIGUR_FALG figure);
std::string getCityAreaBgPath(int cityId, CITY_AREA_FALG area);
std::string getTaskType(int questType);
