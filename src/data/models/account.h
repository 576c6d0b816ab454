// The player's account and character as the server reports them: ids, looks and place. What the player has is
// in hero(). The login reply also starts the session here and keys the link's cipher.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "data/models/global_data.h"
#include "engine/core/geometry.h"
#include "net/proto/message.h"

class AccountData : public GlobalData, public SingletonPtr2<AccountData> {
public:
    int userId = 0;
    int cid = 0;  // the character's id; 0 after a logout
    int sessionId = 0;
    int logType = 0;
    std::string loginedEmail, chatServerToken;  // empty after a logout
    std::string linkPassword;                   // of the login under way; the key of the link
    std::string fbInviteCode;
    int curServerDataVersion = 0, curCharacterDataVersion = 0;
    bool needCreateCharacter = false;
    bool authenticated = false;  // the e-mail address is verified
    bool isGameMaster = false;
    bool hasContinuousReward = false;

    // The screens that create a character fill in name, nation, icon, sex and first mate.
    std::string heroName;
    int nation = 0;
    int icon = 0;
    int sex = 0;  // 1 man, 2 woman
    int firstmate = 0;
    int hp = 0, attack = 0, defense = 0;  // with what the hero wears
    int mainTaskStatus = 0;
    int packageSize = 0, bankSize = 0;

    int curCityId = 0;
    int curCityFriendValue = 0;
    bool isNewLanding = false;
    int shipX = 0, shipY = 0;  // at the login
    Point seaCoord;            // by the latest reply from the sea

    // What happened while the player was away.
    int waitForBattleSeconds = 0, attackedTimes = 0;
    int64_t delegateCoins = 0;

    std::vector<std::string> changeLogLines;
    bool isClickSettingAbout = false;  // the log was asked for in the settings, not by the login

    // The hint at a button that a new level has unlocked: its scene file and its place.
    std::string curCsbStr;
    Point curLvlUnlockButton;
    std::string loadingContent;

    // The request's type is its id on the game link.
    void ParseAccountDataByLoginResult(
        const wire::EmailLoginResult& reply, int requestType, bool wasLoggedIn);
    void ParseAccountByRegisterResult(const wire::RegisterUserResult& reply);
    void ParseAccountDataByCurrentCityResult(const wire::GetCurrentCityDataResult& reply);
    void ParseGetChangeLogResult(const wire::GetChangeLogResult& reply);

    // Only for the player's own hero: CharactorEquipData::ParseGetHeroEquipResult says whether it is.
    void ParseGetHeroEquipResult(const wire::GetHeroEquipResult& reply);
    void ParseEquipHeroResult(const wire::EquipHeroResult& reply);

    void OnLogoutClear() override;

private:
    void takeLoginValues(const wire::EmailLoginResult& reply);
    void rememberForSupport() const;
};
