// The hero: purse, profile, equipment and titles.
#pragma once
#include <optional>
#include <string>

#include "net/requests/asker.h"

namespace request {

void SendGetMyMoney(Asker asker = insistently(nullptr));
void getPersonalInfo(Asker asker);
void setBioInfo(const std::string& bio, Asker asker);
void SendGetTitles(std::optional<int> targetCid, Asker asker = {});
void SendSetTitle(int titleId, Asker asker = {});
void SendGetWantedStatus(int forceId, Asker asker = {});

void equipHero(int headId, int clothesId, int weaponId, int accessId, int shoeId, Asker asker);
void getHeroEquip(int characterId, Asker asker);  // 0 is the player's own hero

}  // namespace request
