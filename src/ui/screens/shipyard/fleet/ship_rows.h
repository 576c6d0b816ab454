// How a ship of the formation looks in its row. What the row's buttons do is the page's business.
#pragma once
#include "ui/screens/shipyard/fleet/formation.h"

namespace wire {
struct ShipDefine;
}

class Widget;

void showShipRow(Widget* row, const wire::ShipDefine& ship, const std::string& name);
void showCommander(Widget* row, const std::string& name, int level, const std::string& portrait);

void updateFleetShipInfo(Widget* row, const Formation& formation, int position);
void updateFleetCatchShipInfo(Widget* row, const Formation& formation, int shipId);
void updateDockShipInfo(Widget* row, const Formation& formation, int shipId);
