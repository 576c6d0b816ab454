#pragma once

// The equipment of the fleet, ship by ship, with what needs repair. It opens on the ship with that id.
void openEquipmentRepair(int shipId);
