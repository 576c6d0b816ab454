// Ways in, characters, the player's password and e-mail address.
#pragma once
#include <string>

#include "net/requests/asker.h"

namespace request {

// Need no session. The password becomes the key of the link.
void SendUserEmailLogin(const std::string& email, const std::string& password, Asker asker = {});
void SendRegisterUser(const std::string& email, const std::string& password, Asker asker = {});
void SendTokenLogin(const std::string& email, const std::string& token, Asker asker = {});

// Characters
void SendCheckNickName(const std::string& name, Asker asker = {});  // needs no session
void SendInsertUserName(const std::string& userName, int gender, int iconIdx, Asker asker = {});
void SendCreateCharacter(int companionType, int nationIdx, Asker asker = {});
void GetRandomNation(Asker asker = {});
void SendCheckDeleteCharactersNum(Asker asker = {});
void SendDeleteUser(int deleteAccount, Asker asker = {});

// The account
void changePassword(const std::string& password, Asker asker);
void changeEmail(const std::string& newEmail, Asker asker);

// For security: sent without a session and without the loading window.
void authenticateAccount(const std::string& email, int forSecurity, Asker asker);

void getEmailVerifiedInfo(Asker asker);
void getEmailVerifiedReward(Asker asker);

}  // namespace request
