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

namespace {

// Who is playing, for crash reports and for the customer service, which reads it from the settings.
void rememberForSupport(const wire::EmailLoginResult& login) {
    const ServerInfo* selected = ServerManager::CurSelectedServer();
    const std::string server = selected ? selected->name : "";
    Utils::setConnectedZoneName(server);

    const struct {
        const char *reportKey, *settingKey;
        std::string value;
    } facts[] = {
        {"level", "yet_another_character_level", std::to_string(hero().expLevel())},
        {"nation", "yet_another_character_nation", std::to_string(login.nation)},
        {"character", "yet_another_character_name", DataUtils::SafeString(login.heroName)},
        {"uid", "yet_another_uid", std::to_string(login.userId)},
        {"server", "yet_another_server", server},
    };

    for (const auto& fact : facts) {
        Utils::addCustomMetadata(fact.reportKey, fact.value);
        DataUtils::SetStringForKey(fact.settingKey, fact.value, Scope::device);
    }
}

}  // namespace

void AccountData::ParseAccountDataByLoginResult(
    const wire::EmailLoginResult& reply, int requestType, bool wasLoggedIn) {
    takeLoginValues(reply);
    netContext().session = {reply.userId, reply.sessionId, reply.cid};

    // A new character on an account that is logged in goes on under the running key.
    const bool keyRuns = wasLoggedIn && requestType == wire::type<wire::CreateCharacter>.id;
    if (!keyRuns) netContext().keyLink(linkPassword);
    rememberForSupport(reply);
}

void AccountData::takeLoginValues(const wire::EmailLoginResult& reply) {
    if (reply.email && *reply.email) loginedEmail = reply.email;
    chatServerToken = reply.chatServerToken;
    needCreateCharacter = reply.needCreateCharacter;
    curCityFriendValue = 0;
    shipX = reply.shipx;
    shipY = reply.shipy;
    attackedTimes = reply.attackedTimes;
    delegateCoins = reply.delegateCoins;
}

void AccountData::ParseAccountByRegisterResult(const wire::RegisterUserResult&) {
    netContext().keyLink(linkPassword);
}

void AccountData::OnLogoutClear() {
    loginedEmail.clear();
    chatServerToken.clear();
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
    if (reply.failed) return;
    hp = reply.hp;
    attack = reply.attack;
    defense = reply.defense;
}
