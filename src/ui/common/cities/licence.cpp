/*
 * Sells a city licence: asks for confirmation of the price, checks fame and coins, sends the
 * request and reports success.
 */
#include "ui/common/cities/licence.h"

#include "data/models/hero.h"
#include "net/requests/market.h"
#include "ui/common/notices/costs.h"
#include "ui/framework/errand.h"
#include "ui/framework/inform.h"
#include "wire/market.h"

// Fame is tested first, so a hero who lacks both hears only of fame.
bool ui::canBuyLicence(Node& owner, int price, int fameLevel) {
    const bool isFamous = hero().fameLevel() >= fameLevel, isRich = hero().coins() >= price;
    if (!isFamous)
        UIInform::openConfirmYes(owner, "TIP_PALACE_NOT_PRESTIGE");
    else if (!isRich)
        UIInform::openSilverNotEnoughYesOrNo("TIP_COIN_NOT");
    return isFamous && isRich;
}

void ui::offerLicence(Node& owner, int price, int fameLevel, std::function<void()> bought) {
    ui::flushSilverConfirmView(owner,
        {"TIP_PALACE_BUY_LICENSE_TITLE", "TIP_PALACE_BUY_LICENSE_CONTENT", price, Sound::coins},
        [&owner, price, fameLevel, bought = std::move(bought)] {
            // Checked at the moment of confirming, as fame or coins may have changed while the
            // question stood open.
            if (!canBuyLicence(owner, price, fameLevel)) return;
            // `owner` is held by reference and must outlive both the question and the request.
            // `bought` may be empty, and runs only on success.
            const auto done = [&owner, bought](const wire::BuyCityLicenseResult&) {
                UIInform::openViewAutoClose(owner, "TIP_PALACE_BUY_LICENSE_SUCCESS");
                if (bought) bought();
            };
            request::buyCityLicense(Errand::under<wire::BuyCityLicenseResult>(owner, done));
        });
}
