// The e-mail address and the password that are being tried. After a good login they go into the device's
// settings, the password only wrapped, and come back from there at the next start.
#pragma once
#include <string>

#include "core/singleton.h"

class AccountHelper : public SingletonPtr2<AccountHelper> {
public:
    static void SetPendingEmail(const std::string& email);
    static void SetPendingPassword(const std::string& password);
    static std::string GetEmail();
    static std::string GetPassword();

    static void ConfirmUserAndPwd();    // stores them; those of a platform's account are not kept for a login
    static void ClearEmailAndPasswd();  // forgets both, the stored ones too
    static void ReLoad();               // takes the ones stored for the selected server

private:
    std::string pendingEmail, pendingPassword;
};
