/*
 * Looks through the chat's history for public notices and stores the text of the last one on the
 * device, writing only when it differs from what is stored.
 */
#include "ui/screens/city/latest_notice.h"

#include "data/data_utils.h"
#include "net/chat/holder.h"
#include "net/chat/strip.h"

namespace {

bool isPublicNotice(const NRChatTextMsg& line) {
    return line.type == E_CHAT_TEXT_TYPE::channelNotice && line.sender != ITEM_NOTICE_SENDER &&
           (line.channel == ChatData::GetChannelIID(CHANNEL_CHINESE) ||
               line.channel == ChatData::GetChannelIID(CHANNEL_PUBLIC));
}

}  // namespace

void keepLatestNotice() {
    const NRChatTextMsg* latest = nullptr;
    // The loop does not stop at a match, so the last one in the history wins.
    for (const ChatLine& line : NRChatHolder::getInstance().historyLines())
        if (isPublicNotice(*line)) latest = line.get();
    if (latest && latest->text != DataUtils::GetStringForKey("notice", "", Scope::device))
        DataUtils::SetStringForKey("notice", latest->text, Scope::device);
}
