// What the game server tells all players unasked. News of wars and announcements join the hero's queue for
// the banner; the server's reasons to end a session open the dialog of the lost link, which logs the player
// out.
#include <optional>

#include "core/doors/nation_war.h"
#include "core/doors/reconnection.h"
#include "core/doors/world_notice.h"
#include "core/util/strings.h"
#include "data/data_utils.h"
#include "data/models/hero.h"
#include "engine/files/json.h"
#include "ui/framework/levels.h"
#include "ui/framework/window_manager.h"
#include "ui/scenes/scene.h"
#include "wire/login.h"

namespace {

// Compared with the type of the server's message. The type decides which of the two lists below
// its index belongs to, and a message of another type is passed over.
enum Type { FROM_OPERATOR = 0, WAR_NEWS = 1 };

// The index of a message from the operator. Numbers in between have no case in takeOperatorMessage
// and are ignored.
enum OperatorIndex { LOGGED_IN_ELSEWHERE = 0, SECOND_CONNECTION = 16, MAINTENANCE = 32, ANNOUNCEMENT = 64 };

enum WarIndex { WAR_ENDED = 1, CITY_FELL = 2, WAR_STARTED = 3, WAR_GOES_ON = 4 };

constexpr size_t MOST_WAITING_NOTICES = 100;  // far more than the banner can show while they are news

// Queues the notice and makes sure that a banner exists to show it. A banner already in the scene
// reads the same queue, so a second one is not added.
void announce(const SYSTEM_IFNO& notice) {
    // At the limit the newest notice is dropped: with 100 waiting, the 101st is lost and the older
    // ones keep their turn.
    if (hero().worldNotices.size() < MOST_WAITING_NOTICES) hero().worldNotices.push_back(notice);

    Node* root = NRScene::curSceneRootNode();
    if (root && !root->child(WORLD_NOTICE_NAME)) root->add(doors::worldNotice(), Level::notice);
}

// Gives nullopt for an index without a case, which ends the handling of the news. A fallen city
// carries only the city and leaves the nations at their defaults.
std::optional<SYSTEM_IFNO> warNotice(int index, const json::Value& news) {
    const int nation1 = json::getInt(news, "nation1"), nation2 = json::getInt(news, "nation2");
    switch (index) {
        case WAR_ENDED: return SYSTEM_IFNO{NoticeKind::warEnded, nation1, nation2};
        case WAR_STARTED: return SYSTEM_IFNO{NoticeKind::warStarted, nation1, nation2};
        case WAR_GOES_ON: return SYSTEM_IFNO{NoticeKind::warInProgress, nation1, nation2};
        case CITY_FELL:
            return SYSTEM_IFNO{.kind = NoticeKind::cityFallen, .city = json::getInt(news, "city")};
        default: return std::nullopt;
    }
}

// True only while the war layer is part of the current scene. A fallen city concerns the hero if
// it is the very target, other news if either side is the hero's nation: for nation 3, a war of 5
// against 3 counts.
bool isFightingIn(const SYSTEM_IFNO& war) {
    const Node* root = NRScene::curSceneRootNode();
    if (!root || !root->child(NATION_WAR_LAYER_NAME)) return false;
    if (war.kind == NoticeKind::cityFallen) return war.city == hero().warTargetCityId;
    return war.nation1 == hero().nation || war.nation2 == hero().nation;
}

void takeWarNews(int index, const std::string& parameter) {
    const json::Document news = json::parse(parameter);
    if (!news.IsObject()) return;
    std::optional<SYSTEM_IFNO> notice = warNotice(index, news);
    if (!notice) return;
    // This has to come before announce, because the queue takes a copy. The flag is settled on
    // arrival and not worked out again when the notice's turn comes.
    notice->suppressed = isFightingIn(*notice);
    announce(*notice);
}

// The parameter matters only to an announcement, where it is a number for the text. The other
// cases differ just in the key handed to the dialog.
void takeOperatorMessage(int index, const std::string& parameter) {
    switch (index) {
        case LOGGED_IN_ELSEWHERE: UIManager::PushUI(_UI_RECONNECT, "TIP_USER_LOGINED"); break;
        case SECOND_CONNECTION: UIManager::PushUI(_UI_RECONNECT, "MULTI_CONNECTION"); break;
        case MAINTENANCE: UIManager::PushUI(_UI_RECONNECT, "SYS_MAINTENANCE"); break;
        case ANNOUNCEMENT:
            announce({.kind = NoticeKind::systemInfo, .number = StrUtils::toInt(parameter)});
            break;
    }
}

void HandleSysMessage(const wire::SysMessage& message) {
    const std::string parameter = DataUtils::SafeString(message.param);
    if (message.type == WAR_NEWS) takeWarNews(message.index, parameter);
    if (message.type == FROM_OPERATOR) takeOperatorMessage(message.index, parameter);
}

const Hang hang(doors::systemMessage, HandleSysMessage);

}  // namespace
