// The fleet.
#include "core/doors/auto_trade.h"
#include "data/models/ship.h"
#include "net/receivers/receiver.h"
#include "wire/sailing.h"
#include "wire/ships.h"
#include "wire/skills.h"

NRNetRecver receivers::NRSailRecver() {
    // The reference makes the row call what doors::autoTradeResult holds when the reply arrives.
    return {
        on<wire::AutoTradeResult>(std::cref(doors::autoTradeResult)),
    };
}

NRNetRecver receivers::NRShipRecver() {
    // Both parsers also get refused replies and have to test `failed` before they store anything.
    return {
        on<wire::GetEquipShipInfoResult>(&ShipData::ParseShipEquipInfo),
        on<wire::GetProficiencyValuesResult>(&ShipData::ParsePlayerProficiencyLevel),
    };
}
