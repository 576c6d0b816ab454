// The fleet, and what it finds.
#include "core/doors/auto_trade.h"
#include "data/models/ship.h"
#include "net/receivers/receiver.h"
#include "net/requests/hero.h"

namespace {

// The reply has no total of the sailor coins.
void salvaged(const wire::NewSalvageResult& reply) {
    if (reply.discovery) request::SendGetMyMoney();
}

}  // namespace

NRNetRecver receivers::NRSailRecver() {
    return {
        on<wire::AutoTradeResult>(std::cref(doors::autoTradeResult)),
        onAgreed<wire::NewSalvageResult>(salvaged),
    };
}

NRNetRecver receivers::NRShipRecver() {
    return {
        on<wire::GetEquipShipInfoResult>(&ShipData::ParseShipEquipInfo),
        on<wire::GetProficiencyValuesResult>(&ShipData::ParsePlayerProficiencyLevel),
        onAgreed<wire::ShipUpgradeResult>([] { request::SendGetMyMoney(); }),  // which tells no totals
        onAgreed<wire::ShipEquipUpgradeResult>([] { request::SendGetMyMoney(); }),
    };
}
