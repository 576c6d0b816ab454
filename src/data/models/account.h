// The account that has logged in, and what its login told beside the hero, who is in hero().
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "data/models/global_data.h"
#include "engine/core/geometry.h"

namespace wire {
struct EmailLoginResult;
struct EquipHeroResult;
struct GetChangeLogResult;
struct GetHeroEquipResult;
}  // namespace wire

// What the screens that create a character choose, one after the other.
struct NewCharacter {
    std::string name;
    int sex = 0;  // MAN or WOMAN
    int icon = 0;
    int nation = 0;
    int firstMate = 0;
};

class AccountData : public GlobalData, public PlayerData<AccountData> {
public:
    std::string loginedEmail, chatServerToken;  // empty after a logout
    std::string linkPassword;                   // of the login under way; the key of the link
    bool needCreateCharacter = false;
    NewCharacter newCharacter;

    int hp = 0, attack = 0, defense = 0;  // of the hero, with what he wears
    int curCityFriendValue = 0;

    // What happened while the player was away.
    int attackedTimes = 0;
    int64_t delegateCoins = 0;
    bool offlineReportPending = false;  // he is told once a login, if it earned him anything

    std::vector<std::string> changeLogLines;

    // The hint at a button that a new level has unlocked: its scene file and its place.
    std::string curCsbStr;
    Point curLvlUnlockButton;
    std::string loadingContent;

    void ParseAccountDataByLoginResult(const wire::EmailLoginResult& reply);
    void ParseGetChangeLogResult(const wire::GetChangeLogResult& reply);

    // Only for the player's own hero: CharactorEquipData::ParseGetHeroEquipResult says whether it is.
    void ParseGetHeroEquipResult(const wire::GetHeroEquipResult& reply);
    void ParseEquipHeroResult(const wire::EquipHeroResult& reply);

    void OnLogoutClear() override;
};
