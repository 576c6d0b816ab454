#include "ui/screens/market/licence.h"

#include "app/audio.h"
#include "data/models/hero.h"
#include "net/proto/wire.h"
#include "net/protocol.h"
#include "ui/common/common.h"
#include "ui/screens/market/prices.h"

namespace market {

const ReplyTable<Licence> Licence::replies = {
    on<wire::GetLicenseInfoResult>(&Licence::offer),
    on<wire::BuyCityLicenseResult>(&Licence::bought),
};

Licence::Licence(UIBasicLayer& market) : ScreenPart(market) {
    use(replies);
}

bool Licence::allowsTrade() {
    if (!hero().hasLicence)
        protocol().getLicenseInfo(hero().lastCityId, &screen);
    else if (!hero().canUseLicence)
        UIInform::openConfirmYes(screen, "TIP_PALACE_LICENSE_DO");
    return hero().hasLicence && hero().canUseLicence;
}

void Licence::offer(const wire::GetLicenseInfoResult& terms) {
    price = terms.price;
    UICommon::openCommonView(screen).flushSilverConfirmView(
        {"TIP_PALACE_BUY_LICENSE_TITLE", "TIP_PALACE_BUY_LICENSE_CONTENT", price},
        [this, fameLevel = terms.famelv] { buy(fameLevel); });
}

void Licence::buy(int fameLevel) {
    if (hero().fameLevel() < fameLevel) return UIInform::openConfirmYes(screen, "TIP_PALACE_NOT_PRESTIGE");
    if (hero().coins() < price) return UIInform::openSilverNotEnoughYesOrNo("TIP_COIN_NOT");
    protocol().buyCityLicense(&screen);
}

void Licence::bought() {
    audio().vplayButtonEffect(Sound::coins);
    UIInform::openViewAutoClose(screen, "TIP_PALACE_BUY_LICENSE_SUCCESS");
}

}  // namespace market
