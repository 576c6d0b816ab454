#include "net/chat/background_notice.h"

#include "core/global_state.h"
#include "core/platform/utils.h"
#include "data/data_utils.h"
#include "data/static/localization.h"
#include "wire/chat.h"

void NRBgMsgDispatcher::DispatchChatMessageCallbacks(const ProtobufCMessage& message) {
    const auto* line = wire::as<wire::PrivateChat>(&message);
    if (!line || !globalState().getAppBackGround()) return;
    const std::string sender = DataUtils::SafeString(line->sender), text = DataUtils::SafeString(line->msg);
    if (sender.empty() || text.empty() || DataUtils::SafeString(line->target).empty()) return;
    Utils::PushNotification(Localization::GetLocalDict("IDS_NEW_PRIVATE_MESSAGE"), sender + ":" + text);
}
