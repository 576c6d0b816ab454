#include "data/models/account.h"

#include "app/events.h"
#include "app/platform/utils.h"
#include "app/server_list.h"
#include "app/util/data_utils.h"
#include "data/models/character_equip.h"
#include "data/models/hero.h"
#include "engine/files/json.h"
#include "net/proto/wire.h"
#include "net/protocol.h"
#include "ui/framework/window_manager.h"

void AccountData::ParseAccountDataByLoginResult(
    const wire::EmailLoginResult& reply, int requestType, bool wasLoggedIn) {
    takeLoginValues(reply);
    netContext().session = {userId, sessionId, cid};

    // A new character on an account that is logged in goes on under the running key.
    const bool keyRuns = wasLoggedIn && requestType == wire::type<wire::CreateCharacter>.id;
    if (!keyRuns) netContext().keyLink(linkPassword);
    rememberForSupport();
}

void AccountData::takeLoginValues(const wire::EmailLoginResult& reply) {
    userId = reply.userId;
    cid = reply.cid;
    sessionId = reply.sessionId;
    logType = reply.logType;
    if (reply.email && *reply.email) loginedEmail = reply.email;
    chatServerToken = reply.chatServerToken;
    fbInviteCode = reply.fbInviteCode;
    curServerDataVersion = reply.currentServerDataVersion;
    curCharacterDataVersion = reply.currentCharacterDataVersion;
    needCreateCharacter = reply.needCreateCharacter;
    authenticated = reply.authenticated;
    isGameMaster = reply.isGameMaster;
    hasContinuousReward = reply.has_continuous_reward;

    heroName = DataUtils::SafeString(reply.heroName);
    nation = reply.nation;
    icon = reply.iconIdx;
    sex = reply.gender;
    mainTaskStatus = reply.mainTaskStatus;
    packageSize = reply.packageSize;
    bankSize = reply.bankSize;

    curCityId = reply.lastCityId;
    curCityFriendValue = 0;
    shipX = reply.shipx;
    shipY = reply.shipy;
    waitForBattleSeconds = reply.waitForBattleSeconds;
    attackedTimes = reply.attackedTimes;
    delegateCoins = reply.delegateCoins;
}

// Who is playing, for crash reports and for the customer service, which reads it from the settings.
void AccountData::rememberForSupport() const {
    const ServerInfo* selected = ServerManager::CurSelectedServer();
    const std::string server = selected ? selected->name : "";
    Utils::setConnectedZoneName(server);

    const struct {
        const char *reportKey, *settingKey;
        std::string value;
    } facts[] = {
        {"level", "yet_another_character_level", std::to_string(hero().expLevel())},
        {"nation", "yet_another_character_nation", std::to_string(nation)},
        {"character", "yet_another_character_name", heroName},
        {"uid", "yet_another_uid", std::to_string(userId)},
        {"server", "yet_another_server", server},
    };

    for (const auto& fact : facts) {
        Utils::addCustomMetadata(fact.reportKey, fact.value);
        DataUtils::SetStringForKey(fact.settingKey, fact.value, Scope::device);
    }
}

void AccountData::ParseAccountByRegisterResult(const wire::RegisterUserResult&) {
    netContext().keyLink(linkPassword);
}

void AccountData::OnLogoutClear() {
    cid = 0;
    loginedEmail.clear();
    chatServerToken.clear();
}

void AccountData::ParseAccountDataByCurrentCityResult(const wire::GetCurrentCityDataResult& reply) {
    if (reply.failed) return;
    isNewLanding = reply.isNewLanding;
}

void AccountData::ParseGetChangeLogResult(const wire::GetChangeLogResult& reply) {
    changeLogLines.clear();
    const json::Document log = json::parse(reply.changelog_str);
    for (const json::Value& change : json::getArray(log, "changes")) {
        changeLogLines.push_back(std::string("* ") + (change.IsString() ? change.GetString() : ""));
    }
}

void AccountData::ParseGetHeroEquipResult(const wire::GetHeroEquipResult& reply) {
    if (reply.failed) return;
    hp = reply.hp;
    attack = reply.attack;
    defense = reply.defense;
}

void AccountData::ParseEquipHeroResult(const wire::EquipHeroResult& reply) {
    CharactorEquipData::getInstance().settleChange(!reply.failed);
    if (!CharactorEquipData::getInstance().viewState.requestPending) return;
    if (reply.failed) return UIManager::ShowTipsOneBtn("TIP_CENTER_ROLL_EQUIP_SAVE_FAIL");
    hp = reply.hp;
    attack = reply.attack;
    defense = reply.defense;
    NREventManager::PushEvent(EVT_HERO_EQUIPPED);
}
