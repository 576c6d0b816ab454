// What the plantation's windows have in common; out of reach, since the city hides its button. They show the
// model, and follow EVT_PLANTATION_CHANGED. They keep ids, and look a building up at each use.
#pragma once
#include <cstdint>
#include <functional>
#include <set>
#include <string>

#include "data/models/plantation_helper.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window_manager.h"

struct SDPlantBuilding;

namespace plantation {

using Status = _E_PLANTATION_BUILDING_STATUS;

inline constexpr double PROGRESS_INTERVAL = 1 / 6.0;  // seconds

enum class UpgradeKind { hall = 1, building = 2 };

const NRCityPlantation& current();                       // an empty one where the player has none
const NRPlantationBuilding* buildingOf(int instanceId);  // null when it is gone
const SDPlantHallLevelUp* nextHallLevel();               // null at the highest

bool isHeldUp(Status status);                 // for want of materials, workers or silver
int percentDone(int secondsLeft, int total);  // 0 to 100
int64_t storedAmount(int goodsId);            // in this city's warehouse

std::string labelled(const char* key, const std::string& value);  // "Materials: Wheatx10"
std::string nameAndLevel(const NRPlantationBuilding& building);
std::string productName(int typeId);
std::string materialsText(int typeId);
std::string productivityText(const NRPlantationBuilding& building);
std::string workersText(const NRPlantationBuilding& building);  // at work, of how many

void showType(Widget* card, const SDPlantBuilding& type);  // its "Image_base" and "Text_name"
void showProduct(Widget* panel, int typeId);               // on its "button_good_bg"
void showHoldUp(Widget* view, Status status);              // its "panel_notify"
void showProgress(Widget* panel, const PlantationOperation& work, int total, const std::string& caption = "");
void showCheckMark(Widget* condition, bool isMet);

// Asks how the plantation stands when the work is done, and a second after each answer in which it goes on.
void awaitEnd(Node& window, const PlantationOperation& work);

void openProductDetail(Node& window, int typeId);
void openBuildings(int typeId);
void openBuilding(int instanceId);
void offerToBuild(int typeId);
void openUpgrade(UpgradeKind kind, int instanceId);
void openNewBuildingChoice(const std::set<int>& typeIds);
void offerSpeedUp(const PlantationOperation& work, std::function<void()> yes);

}  // namespace plantation
