/*
 * Takes a newly sighted city from its card to the server's reward and on to the level notices.
 * findNewCity() opens the card, confirm() asks for the reward, and the reply leads to the result
 * rows, whose closing starts the notices. The hold on the sea is passed from each step to the
 * next, so that she does not sail on in between. A refusal ends the chain early and resumes the
 * route.
 */
#include "ui/screens/sailing/hud/discovery.h"

#include "data/models/hero.h"
#include "net/requests/sailing.h"
#include "ui/common/pop_ups.h"
#include "ui/common/progress/captain_gains.h"
#include "ui/common/progress/gain_panel.h"
#include "ui/common/progress/level_notices.h"
#include "ui/screens/sailing/encounters/result_rows.h"
#include "ui/screens/sailing/hud/city_views.h"
#include "wire/sailing.h"

const ButtonTable<Discovery> Discovery::buttons = {
    {"button_findnew_city", &Discovery::confirm},
    {"panel_found_newcity", &Discovery::confirm},
};

const ReplyTable<Discovery> Discovery::replies = {
    on<wire::AddDiscoveredCityResult>(&Discovery::rewarded, &Discovery::refused),
};

Discovery::Discovery(UISailHUD& hud) : HudPart(hud) {
    use(buttons, replies);
}

Discovery::~Discovery() {
    // The status is counted from 0 and the city ids from 1, so city 7 has status 6.
    for (int cityId : refusedCities) hero().setFindCityStatus(cityId - 1, false);
}

void Discovery::findNewCity(int cityId, Point onScreen) {
    m_foundCityId = cityId;
    held = hud.encounter();
    Widget* card = sea_view::openDiscovery(hud, cityId, onScreen);
    // The card takes over the hold while it is open. If there is no card, nobody could tap it, so
    // the reward is asked for at once.
    card ? handHoldTo(card) : confirm();
}

void Discovery::confirm() {
    // A new hold is taken before the card closes, because the first one was handed to the card.
    // The wait for the reply is then covered as well.
    held = hud.encounter();
    request::addDiscoveredCity(m_foundCityId, &hud);
    hud.closeView(sea_view::DISCOVERY);
}

void Discovery::refused() {
    stopWaiting();
    refusedCities.push_back(m_foundCityId);
    voyage().resumeRoute();
}

void Discovery::rewarded(const wire::AddDiscoveredCityResult& reward) {
    ui::flushPlayerAddExpOrFrame(hud, reward.addedExp, reward.addedFame);
    findCityResult(reward);
}

void Discovery::findCityResult(const wire::AddDiscoveredCityResult& reward) {
    // The rows are closed long after this call, so the closure takes the hold with it and copies
    // the two flags instead of referring to the reply.
    const auto closed = [this, hold = std::move(held), hasNewLevel = reward.newLevel != 0,
                            hasNewFame = reward.new_fame_level != 0] {
        ui::closeGainPanel(hud);
        showNotices(hold, hasNewLevel, hasNewFame);
    };
    ResultRows rows(hud, ui::phrase("TIP_SAILING_FINDNEWCITY_REWARD"), closed);
    rows.addExperience(reward.addedExp);
    rows.addFame(reward.addedFame);
    if (reward.n_captains > 0)
        ui::getCaptainAddexp(UICommon::openCommonView(hud, false), {reward.captains, reward.n_captains});
}

// Each notice calls back with its own flag cleared. With both levels new, the calls go (true,
// true), (false, true), (false, false), and only the last one sails on. The hold is copied into
// each callback on the way.
void Discovery::showNotices(const Hold& hold, bool hasNewLevel, bool hasNewFame) {
    if (hasNewLevel)
        ui::flushPlayerLevelUp(
            hud, nullptr, [this, hold, hasNewFame] { showNotices(hold, false, hasNewFame); });
    else if (hasNewFame)
        ui::flushPrestigeLevelUp(hud, [this, hold] { showNotices(hold, false, false); });
    else
        hud.sailOnAfterResult();
}
