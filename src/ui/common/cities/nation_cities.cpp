/*
 * Sends the request first and opens a pop-up only when the answer arrives. show() notes which view
 * is wanted and told() reads that note, so a second show() before the answer decides what opens.
 * The card handlers serve only the views of figures and investors.
 */
#include "ui/common/cities/nation_cities.h"

#include "data/models/hero.h"
#include "net/requests/city.h"
#include "ui/common/cities/force_status.h"
#include "ui/common/cities/manufacture_bonus.h"
#include "ui/common/players/card.h"
#include "wire/city.h"

const ReplyTable<NationCities> NationCities::replies = {on<wire::GetForceCityResult>(&NationCities::told)};

NationCities::NationCities(UIBasicLayer& screen, CardHandlers cards)
    : ScreenPart(screen), cards(std::move(cards)) {
    use(replies);
}

void NationCities::show(Shown what) {
    wanted = what;
    request::getForceCity(hero().curCityAreaId, &screen);
}

void NationCities::told(const wire::GetForceCityResult& force) {
    if (wanted == Shown::manufactureBonus) return ui::openManufactureView(screen, force);
    ui::openCestatusView(
        screen, force, wanted == Shown::figures ? ForceView::cities : ForceView::topInvestors, cards);
}
