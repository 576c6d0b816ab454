// What one session leaves for the next.
#include "net/account_helper.h"
#include "net/login_handler.h"
#include "net/requests/account.h"
#include "support/game_test.h"
#include "wire/account.h"

using NextSession = GameTest;

TEST_F(NextSession, UsesTheLastPasswordThatTheServerAccepted) {
    NRLoginHandler::getInstance().loginMethod = LoginMethod::email;
    request::changePassword("accepted-one", nullptr);
    settle();
    // From here on changes are refused, so the second password must not replace the first.
    refuses<wire::ChangePasswordResult>(1);
    request::changePassword("refused-one", nullptr);
    settle();
    // Loads the account anew, so the check sees what the next session would start with.
    AccountHelper::ReLoad();
    EXPECT_EQ(AccountHelper::GetPassword(), "accepted-one");
}
