/*
 * Stores announced items until the chat fetches them, and turns each into a channel notice with
 * mark-up. The kind of the item picks a localized template, whose placeholders are then filled one
 * after the other, the item's as a link.
 */
#include "net/chat/item_links.h"

#include "core/util/strings.h"
#include "core/util/thousands.h"
#include "data/legacy/thing_names.h"
#include "data/static/catalogue/fonts.h"
#include "data/static/localization.h"
#include "data/static/records/cities.h"
#include "engine/text/markup.h"

namespace {

constexpr size_t MOST_WAITING = 100;

const char* templateKey(ChatItemData::Kind kind) {
    switch (kind) {
        case ChatItemData::Kind::built: return "TIP_RARE_MANUFACTURE_NOTE";
        case ChatItemData::Kind::sold: return "TIP_RARE_SELL_NOTE";
        case ChatItemData::Kind::bought: return "TIP_RARE_BUY_NOTE";
        default: return "TIP_RARE_DROP_NOTE";
    }
}

// The target carries what is needed to find the thing again: id 7 of type 2 gives
// "item:id=7&type=2". The name is escaped because it stands inside mark-up.
std::string linkTo(int id, ThingKind kind) {
    const std::string name = getThingName(kind, id);
    const std::string target = "id=" + std::to_string(id) + "&type=" + std::to_string(int(kind));
    const std::string color = TEXT_COLOR_CODES[GetItemColorByIdAndType(id, kind)];
    return "<a href='item:" + target + "'><u ><font size='26' color='" + color + "'>" + markup::escape(name) +
           "</font></u></a>";
}

std::string textOf(const ChatItemData& item) {
    std::string text = Localization::GetLocalDesc(templateKey(item.kind));
    const auto put = [&](const char* placeholder, const std::string& value) {
        text = StrUtils::ReplaceString(text, value, placeholder);
    };
    put("[item]", linkTo(item.id, ThingKind(item.itemType)));
    // A count, city or price of 0 is not filled in, so a template that names it would keep the
    // bare placeholder.
    if (item.count > 0) put("[num]", inThousands(item.count));
    if (item.cityId > 0) put("[city]", Localization::GetLocalDict(SDCityInfo::row(item.cityId).comment_cn));
    if (item.price > 0) put("[price]", inThousands(item.price));
    put("[player]", markup::escape(item.name));  // last: a name may look like a placeholder
    return text;
}

}  // namespace

void ChatItemDataMgr::PushItem(ChatItemData item) {
    // The 101st item pushes out the first.
    if (items.size() >= MOST_WAITING) items.erase(items.begin());
    items.push_back(std::move(item));
}

NRChatTextMsg itemNotice(const ChatItemData& item, const std::string& channel) {
    // The time goes into the line's hash, so the same deal announced in a later second is a new
    // line.
    return {.type = E_CHAT_TEXT_TYPE::channelNotice,
        .text = textOf(item),
        .channel = channel,
        .sender = ITEM_NOTICE_SENDER,
        .time = chatTimeNow(),
        .itemType = item.itemType,
        .itemId = item.id};
}
