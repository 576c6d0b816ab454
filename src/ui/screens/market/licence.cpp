/*
 * Checks before a trade that the player holds a usable licence for it, and fetches the terms of
 * one if there is none.
 */
#include "ui/screens/market/licence.h"

#include "data/models/hero.h"
#include "net/requests/market.h"
#include "ui/common/cities/licence.h"
#include "wire/market.h"

namespace market {

const ReplyTable<Licence> Licence::replies = {
    on<wire::GetLicenseInfoResult>(&Licence::offer),
};

Licence::Licence(UIBasicLayer& market) : ScreenPart(market) {
    use(replies);
}

// Answers at once; the offer comes with a later reply, so a caller that gets false must drop the
// trade.
bool Licence::allowsTrade() {
    if (!hero().hasLicence)
        request::getLicenseInfo(hero().lastCityId, &screen);
    else if (!hero().canUseLicence)
        UIInform::openConfirmYes(screen, "TIP_PALACE_LICENSE_DO");
    return hero().hasLicence && hero().canUseLicence;
}

void Licence::offer(const wire::GetLicenseInfoResult& terms) {
    ui::offerLicence(screen, terms.price, terms.famelv);
}

}  // namespace market
