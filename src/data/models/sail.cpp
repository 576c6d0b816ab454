/*
 * Takes the server's answers about exploring at sea into the model that the screens read. Search,
 * scouting and salvage follow one path: a failed reply is dropped, the result event is pushed, the
 * fields of that action are written, and takeAftermath finishes with skills, sailors, supply and a
 * possible event at sea. As the result event goes out before the writing, its listeners should not
 * read the new values at that moment. Treasure maps and wrecks are separate lists, announced after
 * they have changed.
 */
#include "data/models/sail.h"

#include "app/events.h"
#include "data/models/reading.h"
#include "net/requests/senders.h"

namespace {

TreasureMapData treasureMap(const wire::TreasureMaps& map) {
    const auto piece = [](const wire::TreasureMapPiece& piece) {
        return ThingAmount{ThingKind::item, piece.item_id, piece.item_amount};
    };
    return {map.id, map.status, map.location_x, map.location_y,
        collect(map.needed_pieces, map.n_needed_pieces, piece)};
}

}  // namespace

// What all three actions end with.
template <class Result>
void SailData::takeAftermath(const Result& reply) {
    // A reply without skills leaves the list of an earlier action standing.
    if (reply.n_skills > 0)
        exploreSkills = collect(reply.skills, reply.n_skills, SkillProficiencyDetail::from);
    aboutModel.sailors = reply.sailors;
    aboutModel.supply = reply.supply;
    // Without an event the earlier one stays as it is, hasEvent included, so a reply can raise
    // that flag here but not lower it.
    if (!reply.event) return;
    aboutModel.hasEvent = true;
    aboutModel.eventId = reply.event->id;
    aboutModel.eventSailorChange = reply.event->sailor_change;
    aboutModel.eventSupplyChange = reply.event->supply_change;
    // Pushed after its fields are written, unlike the result events, so a listener can read them
    // at once.
    NREventManager::PushEvent(EVT_EXPLORE_EVENT_RECEIVED);
}

void SailData::ParseSeaSearchResult(const wire::SeaSearchResult& reply) {
    if (reply.failed) return;
    NREventManager::PushEvent(EVT_SEARCH_RESULT);
    aboutModel.hasEntrance = reply.entrance;
    // With no entrance the old id remains, so entranceId means something only while hasEntrance is
    // true.
    if (reply.entrance) aboutModel.entranceId = reply.entrance->id;
    aboutModel.nearbyX = float(reply.something_nearby_x);
    aboutModel.nearbyY = float(reply.something_nearby_y);
    takeAftermath(reply);
}

void SailData::ParseGeographyResult(const wire::GeographyResult& reply) {
    if (reply.failed) return;
    NREventManager::PushEvent(EVT_SCOUT_RESULT);
    aboutModel.hasDiscovery = reply.discovery;
    if (reply.discovery) aboutModel.discoveryId = reply.discovery->id;
    aboutModel.nearbyX = float(reply.something_nearby_x);
    aboutModel.nearbyY = float(reply.something_nearby_y);
    takeAftermath(reply);
}

void SailData::ParseNewSalvageResult(const wire::NewSalvageResult& reply) {
    if (reply.failed) return;
    if (reply.discovery) NRMsgFunc1::SendGetMyMoney();  // the reply has no total of the sailor coins
    aboutModel.currentPackageSize = reply.currentpackagesize;
    aboutModel.packageSize = reply.packagesize;
    // Equality counts as full: 20 of 20 stops here, 19 of 20 goes on. Both sizes are already
    // written when EVT_BAG_FULL goes out.
    if (reply.currentpackagesize >= reply.packagesize) return NREventManager::PushEvent(EVT_BAG_FULL);
    NREventManager::PushEvent(EVT_SALVAGE_RESULT);
    aboutModel.hasSalvageDiscovery = reply.discovery;
    if (reply.discovery) takeSalvage(*reply.discovery);
    takeAftermath(reply);
}

void SailData::takeSalvage(const wire::NewSalvageDiscovery& find) {
    salvageItems = collect(find.item, find.n_item);
    aboutModel.salvageCoins = find.coins;
    aboutModel.salvageSupply = find.supply;
    aboutModel.sailorCoinNum = find.sailor_coins;
    aboutModel.hasConsumedFloating = find.has_consumed_floating;
    // consumedFloating and, below, wreckNumId keep their old values when their flag is false, so
    // read the flag first.
    if (find.has_consumed_floating) aboutModel.consumedFloating = find.consumed_floating;
    aboutModel.getSailWreck = find.has_consumed_wreck;
    if (find.has_consumed_wreck) aboutModel.wreckNumId = find.consumed_wreck;
}

void SailData::ParseAllTreasureMapResult(const wire::GetAllTreasureMapsResult& reply) {
    if (reply.failed) return;
    treasureMaps = collect(reply.maps, reply.n_maps, treasureMap);
    // An empty reply still empties the list, but silently.
    if (!treasureMaps.empty()) NREventManager::PushEvent(EVT_TREASURE_MAPS_RECEIVED);
}

// Announced wreck by wreck: the screens see the list grow.
void SailData::ParseGetWrecksResult(const wire::GetWrecksResult& reply) {
    // A reply without wrecks keeps the list already there.
    if (reply.failed || reply.n_wrecks == 0) return;
    wrecks.clear();
    for (const wire::WreckInfo& wreck : wire::list(reply.wrecks, reply.n_wrecks)) {
        // A wreck with no life left is not listed, yet its round still reaches the events below.
        // Lives of 5, 0 and 3 push the sea event three times, with 1, 1 and 2 wrecks listed.
        if (wreck.life > 0)
            wrecks.push_back({wreck.id, wreck.npc_id, wreck.cid, wreck.life, wreck.x, wreck.y});
        if (aboutModel.firstShowWreck) NREventManager::PushEvent(EVT_WRECKS_RECEIVED_HUD);
        if (!wrecks.empty()) NREventManager::PushEvent(EVT_WRECKS_RECEIVED_SEA);
    }
}
