/*
 * Sends what happens in encounters and fights at sea: an event is triggered or finished, a fight
 * begun, ended or cancelled. Most functions fill one message and call send(). The report of a
 * fight needs more, since its message points to lists: FightRecord gathers them and must live
 * until send() has returned. endFight and cancelFight both build one.
 */
#include "net/requests/battle.h"

#include "net/requests/send.h"
#include "wire/battle.h"

namespace {

// The limit is inclusive: a report of 5 ships is sent, one of 6 is dropped before a record is
// built.
constexpr size_t MOST_SHIPS_IN_A_FIGHT = 5;

// A report as the wire has it, with the lists that it points to.
struct FightRecord {
    Records<wire::EndFightShipInfo> ships;
    Records<wire::PropsInfo> props;
    wire::EndFight message;

    explicit FightRecord(const request::FightReport& report) {
        // Bound by position, not by name: the order here must be that of the fields in
        // FightReport::Ship.
        for (const auto& [hp, sailorNum, shipId] : report.ships)
            ships.add({.hp = hp, .sailorNum = sailorNum, .shipId = shipId});
        for (const auto& [id, num, propId] : report.usedProps)
            props.add({.id = id, .num = num, .propId = propId});
        // Built last, because sizes and pointers are taken now; before the loops n_myships would
        // be 0 even for a report of 3 ships. The two lists of ids are not copied into the record,
        // so the report must outlive it.
        message = stamped(wire::EndFight{.reason = report.reason,
            .n_myships = ships.size(),
            .myships = ships.field(),
            .n_usedProps = props.size(),
            .usedProps = props.field(),
            .morale = report.morale,
            .fightType = report.fightType,
            .remainSec = report.remainSec,
            .attack_hurt = report.attackHurt,
            .attack_sailors = report.attackSailors,
            .n_catchShipIds = report.catchShipIds.size(),
            .catchShipIds = field(report.catchShipIds),
            .n_catchGoodsShipIds = report.catchGoodsShipIds.size(),
            .catchGoodsShipIds = field(report.catchGoodsShipIds),
            .useSec = report.useSec});
    }
};

}  // namespace

void request::triggerSeaEvent(int eventId, int propId, Asker asker) {
    send(wire::TriggerSeaEvent{.eventId = eventId, .propId = propId}, asker);
}

void request::triggerSeaEventWithProtect(int eventType, Asker asker) {
    send(wire::TriggerSeaEventWithProtect{.event_type = eventType}, asker);
}

void request::finishSeaEvent(Asker asker) {
    send(wire::FinishSeaEvent{}, asker);
}

void request::engageInFight(
    int eventId, int forceFight, int64_t version, int fightType, int fightLevel, Asker asker) {
    send(wire::EngageInFight{.forceFight = forceFight,
             .eventId = eventId,
             .version = version,
             .fightType = fightType,
             .fightLevel = fightLevel},
        asker);
}

void request::SendEngageInFightForTask(int npcId, Asker asker) {
    send(wire::EngageInFightForTask{.npcid = npcId}, asker);
}

void request::startAutoFight(Asker asker) {
    send(wire::StartAutoFight{}, asker);
}

void request::forceFightStatus(Asker asker) {
    send(wire::ForceFightStatus{}, asker);
}

void request::endFight(const FightReport& report, Asker asker) {
    if (report.ships.size() > MOST_SHIPS_IN_A_FIGHT) return;
    // The temporary record lives to the end of this statement, hence through send().
    send(FightRecord(report).message, asker);
}

void request::cancelFight(int type, const FightReport* lastFight, Asker asker) {
    // Declared outside the if so that the record still exists when send() reads its message;
    // without a last fight it stays empty and the pointer is null.
    std::optional<FightRecord> record;
    if (lastFight) record.emplace(*lastFight);
    send(wire::CancelFight{.type = type, .lastFightInfo = record ? &record->message : nullptr}, asker);
}

void request::notifyBattleLog(int fightType, Asker asker) {
    send(wire::NotifyBattleLog{.fightType = fightType}, asker);
}

void request::saveFailedFight(Asker asker) {
    send(wire::SaveFailedFight{}, asker);
}

void request::endFailedFightByNTicket(int useNTicket, int fightType, Asker asker) {
    send(wire::EndFailedFightByNTicket{.useNTicket = useNTicket, .fightType = fightType}, asker);
}

void request::getSoloTurns(int shipId1, int shipId2, Asker asker) {
    send(wire::SoloFight{.has_shipId1 = true, .shipId1 = shipId1, .has_shipId2 = true, .shipId2 = shipId2},
        withoutLoading(asker));
}
