#include "ui/common/cities/nation_cities.h"

#include "data/models/hero.h"
#include "net/proto/wire.h"
#include "net/requests/city.h"
#include "ui/common/common.h"

const ReplyTable<NationCities> NationCities::replies = {on<wire::GetForceCityResult>(&NationCities::told)};

NationCities::NationCities(UIBasicLayer& screen, CardHandlers cards)
    : ScreenPart(screen), cards(std::move(cards)) {
    use(replies);
}

void NationCities::show(Shown what) {
    wanted = what;
    request::getForceCity(hero().curCityAreaId, withoutLoading(&screen));
}

void NationCities::told(const wire::GetForceCityResult& force) {
    UICommon& popUps = UICommon::openCommonView(screen);
    if (wanted == Shown::manufactureBonus) return popUps.openManufactureView(force);
    popUps.openCestatusView(
        force, wanted == Shown::figures ? ForceView::cities : ForceView::topInvestors, cards);
}
