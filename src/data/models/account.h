// The player's account and character as the server reports them: ids, money, levels and looks. The login
// reply also starts the session here and keys the link's cipher.
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "data/models/global_data.h"
#include "data/things.h"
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
    int64_t exp = 0, fame = 0;            // the server also calls fame "prestige"
    int expLv = 0, fameLv = 0;            // all four as of the login or the last arrival in a city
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

    int64_t getCoin() const { return purse.coins; }

    int64_t getNTicket() const { return purse.golds; }

    int64_t getSailorCoins() const { return sailorCoins; }

    Money money() const { return purse; }

    // Each pushes EVT_MONEY_CHANGED when it changes a total.
    void SetGoldAndSilver(int64_t golds, int64_t coins);
    void SetSailorCoin(int64_t total);

    // The request's type is its id on the game link.
    void ParseAccountDataByLoginResult(
        const wire::EmailLoginResult& reply, int requestType, bool wasLoggedIn);
    void ParseAccountByRegisterResult(const wire::RegisterUserResult& reply);
    void ParseAccountDataByCurrentCityResult(const wire::GetCurrentCityDataResult& reply);
    void ParseGetChangeLogResult(const wire::GetChangeLogResult& reply);

    // Only for the player's own hero: CharactorEquipData::ParseGetHeroEquipResult says whether it is.
    void ParseGetHeroEquipResult(const wire::GetHeroEquipResult& reply);
    void ParseEquipHeroResult(const wire::EquipHeroResult& reply);

    // Replies that carry totals. One that failed changes nothing, unless it is the store's.
    void SetMyMoney(const wire::GetMyMoneyResult& reply);
    void ParseComfirmDiceResult(const wire::ConfirmDiceResult& reply);
    void ParseAccountDataByStoreResult(const wire::BuyNTicketMarketItemResult& reply);
    void ParseAccountDataByMarkMailStatusResult(const wire::MarkMailStatusResult& reply);
    void ParseAccountDataByGetActivitiesPropsResult(const wire::GetActivitiesPropsResult& reply);
    void ParseAccountDataByGetNTicketMarketActivitiesResult(
        const wire::GetNTicketMarketActivitiesResult& reply);
    void ParseAccountDataByBuyNTicketMarketActivitiesResult(
        const wire::BuyNTicketMarketActivitiesResult& reply);
    void ParseAccountDataByFinalMyExploitScoreResult(const wire::FinalMyExploitScoreResult& reply);
    void ParseAccountDataByReduceInNationWarResult(const wire::ReduceInNationWarResult& reply);
    void ParseAccountDataByGetSecondaryTaskRewardResult(const wire::GetSecondaryTaskRewardResult& reply);
    void ParseAccountDataByRepairAllEquipment(const wire::RepairAllEquipmentResult& reply);

    void OnLogoutClear() override;

private:
    Money purse;
    int64_t sailorCoins = 0;

    void takeLoginValues(const wire::EmailLoginResult& reply);
    void takeProgress(int64_t totalExp, int64_t totalFame);
    void rememberForSupport() const;
};
