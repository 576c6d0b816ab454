/*
 * Turns the server's answer to a gift into a notice that closes by itself; a code other than the
 * two named here passes without a word.
 */
#include "ui/screens/nationwar/fort/gifts.h"

#include "ui/framework/inform.h"

namespace nationwar {

void thankForGift(Node& fort, int64_t merit) {
    UIInform::openViewAutoClose(fort, "TIP_COUNTRY_WAR_INVEST_SUCCESS", {.addScore = merit});
}

void tellGiftRefused(Node& fort, int code) {
    constexpr int NOT_AT_WAR = 4, FUND_IS_FULL = 20;
    if (code == NOT_AT_WAR) UIInform::openViewAutoClose(fort, "TIP_PALACE_COUNTRY_YOU_NOT_IN_WAR");
    if (code == FUND_IS_FULL) UIInform::openViewAutoClose(fort, "TIP_COUNTRY_WAR_INVEST_HAVE_BEEN_FULL");
}

}  // namespace nationwar
