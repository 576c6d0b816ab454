// The fleet, where it is and what it finds.
#include "app/doors/auto_trade.h"
#include "data/models/account.h"
#include "data/models/ship.h"
#include "net/protocol.h"
#include "net/receivers/receiver.h"
#include "net/requests/senders.h"

namespace {

void moveTo(int x, int y) {
    AccountData::getInstance().seaCoord = Point(x, y);
}

void loggedIn(const wire::EmailLoginResult& reply) {
    if (isAccepted(reply)) moveTo(reply.shipx, reply.shipy);
}

void voyageTold(const wire::GetSailInfoResult& reply) {
    if (reply.seaData) moveTo(reply.seaData->shipX, reply.seaData->shipY);
}

void sailedOn(const wire::GetNextMapBlockResult& reply) {
    if (reply.blockInfo) moveTo(reply.blockInfo->x, reply.blockInfo->y);
}

// The reply has no total of the sailor coins.
void salvaged(const wire::NewSalvageResult& reply) {
    if (reply.discovery) NRMsgFunc1::SendGetMyMoney();
}

}  // namespace

NRNetRecver receivers::NRSeaRecver() {
    return {
        on<wire::EmailLoginResult>(loggedIn),
        onAgreed<wire::GetSailInfoResult>(voyageTold),
        onAgreed<wire::GetNextMapBlockResult>(sailedOn),
    };
}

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
        onAgreed<wire::ShipUpgradeResult>([] { NRMsgFunc1::SendGetMyMoney(); }),  // which tells no totals
        onAgreed<wire::ShipEquipUpgradeResult>([] { NRMsgFunc1::SendGetMyMoney(); }),
    };
}
