#include "ui/common/cities/licence.h"

#include "data/models/hero.h"
#include "net/requests/market.h"
#include "ui/common/notices/costs.h"
#include "ui/framework/errand.h"
#include "ui/framework/inform.h"
#include "wire/market.h"

void ui::offerLicence(Node& owner, int price, int fameLevel, std::function<void()> bought) {
    if (hero().fameLevel() < fameLevel) return UIInform::openConfirmYes(owner, "TIP_PALACE_NOT_PRESTIGE");
    if (hero().coins() < price) return UIInform::openSilverNotEnoughYesOrNo("TIP_COIN_NOT");
    ui::flushSilverConfirmView(owner,
        {"TIP_PALACE_BUY_LICENSE_TITLE", "TIP_PALACE_BUY_LICENSE_CONTENT", price, Sound::coins},
        [&owner, bought = std::move(bought)] {
            const auto done = [&owner, bought](const wire::BuyCityLicenseResult&) {
                UIInform::openViewAutoClose(owner, "TIP_PALACE_BUY_LICENSE_SUCCESS");
                if (bought) bought();
            };
            request::buyCityLicense(Errand::under<wire::BuyCityLicenseResult>(owner, done));
        });
}
