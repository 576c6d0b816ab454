#include "ui/screens/sailing/hud/discovery.h"

#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "engine/actions/actions.h"
#include "net/proto/wire.h"
#include "net/protocol.h"
#include "ui/common/common.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/sailing/encounters/result_rows.h"
#include "ui/screens/sailing/markers/city_markers.h"

namespace {

constexpr const char* CARD = CSB_SAILING[3];

}  // namespace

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

void Discovery::findNewCity(int cityId, Point onScreen) {
    m_foundCityId = cityId;
    hud.holdSea();
    Widget* card = hud.openView(CARD);
    if (!card) return confirm();
    card->setOpacity(0);
    card->run(act::fadeIn(1));
    ui::run(card, "image_light", act::forever(act::rotateBy(360, 2)));
    ui::setText(card, "button_findnew_city", "ok");
    ui::setText(card, "label_cityname", tables().m_cities[cityId].name);
    ui::setIcon(card, "button_cueta", cityIconPath(tables().m_cities[cityId]));
    ui::setPosition(card, "button_cueta", onScreen);
    ui::run(card, "button_cueta",
        act::sequence(act::moveTo(DESIGN_SIZE.centre(), 1), act::call([this] { revealName(); })));
}

// From now on a tap anywhere confirms.
void Discovery::revealName() {
    Widget* card = hud.getViewRoot(CARD);
    ui::run(card, "image_light", act::fadeIn(1));
    ui::run(card, "image_cityname_bg", act::fadeIn(1));
    ui::run(card, "label_content", act::sequence(act::wait(1), act::fadeIn(1)));
    hud.listenTo(card);
}

void Discovery::confirm() {
    protocol().addDiscoveredCity(m_foundCityId, &hud);
    hud.closeView(CARD);
}

void Discovery::refused() {
    hud.sailOn();
    ship().resumeInterruptedRoute();
}

void Discovery::rewarded(const wire::AddDiscoveredCityResult& reward) {
    hero().exp = reward.totalExp;
    hero().fame = reward.totalFame;
    UICommon::openCommonView(hud).flushPlayerAddExpOrFrame(
        hero().exp, hero().fame, reward.addedExp, reward.addedFame);
    findCityResult(reward);
    if (reward.newLevel != 0) hero().expLevel = reward.newLevel;
    if (reward.new_fame_level != 0) hero().fameLevel = reward.new_fame_level;
    hud.setPlayerLv(hero().expLevel, hero().fameLevel);
    hud.setExpAndFame(hero().exp, hero().fame);
}

void Discovery::findCityResult(const wire::AddDiscoveredCityResult& reward) {
    const auto closed = [this, hasNewLevel = reward.newLevel != 0, hasNewFame = reward.new_fame_level != 0] {
        UICommon::closeGainPanel(hud);
        showNotices(hasNewLevel, hasNewFame);
    };
    ResultRows rows(hud, ui::tip("TIP_SAILING_FINDNEWCITY_REWARD"), closed);
    rows.addExperience(reward.addedExp);
    rows.addFame(reward.addedFame);
    if (reward.n_captains > 0)
        UICommon::openCommonView(hud, false)
            .getCaptainAddexp()
            .flushCaptainLevelUp({reward.captains, reward.n_captains});
}

void Discovery::showNotices(bool hasNewLevel, bool hasNewFame) {
    if (hasNewLevel)
        UICommon::openCommonView(hud).flushPlayerLevelUp(
            nullptr, [this, hasNewFame] { showNotices(false, hasNewFame); });
    else if (hasNewFame)
        UICommon::openCommonView(hud).flushPrestigeLevelUp([this] { showNotices(false, false); });
    else
        hud.sailOnAfterResult();
}
