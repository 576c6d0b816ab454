// The bank. A withdrawal with a receiver goes to that member of the guild; 0 is the player.
#pragma once
#include <cstdint>

#include "net/requests/asker.h"

namespace request {

void depositMoney(int64_t money, bool isPersonal, Asker asker);
void withdrawMoney(int64_t money, bool isPersonal, int receiver, Asker asker);
void depositItem(int id, int iid, int type, int num, bool isPersonal, Asker asker);
void withdrawItem(int id, int type, int num, bool isPersonal, int receiver, Asker asker);
void expandBank(bool isPersonal, Asker asker);
void getBankInfo(bool isPersonal, Asker asker);
void getBankLog(bool isPersonal, Asker asker);
void buyInsurance(int64_t count, int days, int percent, int protectDelegate, Asker asker);

}  // namespace request
