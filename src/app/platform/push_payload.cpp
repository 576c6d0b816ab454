/*
 * Turns the JSON of a push into link records for the chat: one for each entry of a find, one for a
 * built ship or a deal.
 */
#include "app/platform/push_payload.h"

#include "core/things.h"
#include "engine/files/json.h"
#include "net/chat/item_links.h"

void Utils::ParseGCM(int type, std::string_view payload) {
    using Kind = ChatItemData::Kind;
    using json::getInt;

    const json::Document news = json::parse(payload);
    if (!news.IsObject()) return;
    const std::string name = json::getText(news, "name");
    // The cast takes any number; one without a case below leaves the switch and pushes nothing.
    const auto kind = Kind(type);
    ChatItemDataMgr& links = ChatItemDataMgr::getInstance();
    switch (kind) {
        case Kind::dropped:
            for (const json::Value& item : json::getArray(news, "items"))
                links.PushItem({name, getInt(item, "item_id"), getInt(item, "item_type"), kind});
            break;
        // The type is filled in here, as the news is only asked for the ship's id.
        case Kind::built: links.PushItem({name, getInt(news, "ship_id"), int(ThingKind::ship), kind}); break;
        case Kind::sold:
        case Kind::bought:
            links.PushItem({name, getInt(news, "item_id"), getInt(news, "item_type"), kind,
                getInt(news, "item_price"), getInt(news, "count"), getInt(news, "city_id")});
            break;
    }
}
