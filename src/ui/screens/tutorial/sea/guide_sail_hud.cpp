// The HUD's main view on the first voyage. What opens over it is in panels.cpp.
#include "ui/screens/tutorial/sea/guide_sail_hud.h"

#include "data/data_utils.h"
#include "data/models/hero.h"
#include "engine/audio/mixer.h"
#include "ui/framework/guide_hints.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/sailing/encounters/encounter_rules.h"
#include "ui/screens/tutorial/button_lock.h"
#include "ui/screens/tutorial/progress.h"
#include "ui/screens/tutorial/sea/guide_sail_manage.h"
#include "ui/screens/tutorial/sea/guide_ship.h"

bool UIGuideSailHUD::init() {
    constexpr double GULL_SECONDS = 15;
    setName("UIGuideSailHUD");
    use(buttons, replies);
    // The view is opened first, because locking its buttons needs its root.
    setButtonsDisable(openView(HUD_VIEW));
    m_miniMap.emplace(root());
    ui::setPortrait(root(), "button_head_player_bg/image_head", hero().icon);
    sea_view::showSafety(root(), m_inSafeArea);
    setExpAndFame();
    setSailingDay(0);
    ShowSeaProp();
    every("mewSound", GULL_SECONDS, [] { audio().vplayButtonEffect(Sound::gull2); });
    every("position", sea_view::POSITION_SECONDS, [this] { setShipPositon(sea.ship().position()); });
    startUpdate();
    return true;
}

void UIGuideSailHUD::update(double) {
    constexpr int NO_EVENT = -1;
    hero().seaPosition = sea.ship().position();
    m_miniMap->follow(hero().seaPosition);
    const bool isSafe = sea.isFarFromEnemy();
    // std::exchange stores the new state and returns the old one, so the sign is redrawn only when
    // it changes. init() has drawn the starting state already.
    if (std::exchange(m_inSafeArea, isSafe) != isSafe) sea_view::showSafety(root(), isSafe);
    // Reading the number also clears it. With 12 the fight is engaged in this frame, and the next
    // one reads 0 and leaves it alone. No sea event led here, hence NO_EVENT.
    if (std::exchange(m_fightNpcId, 0) >= 1) engage(NO_EVENT, int(FightExit::ransom));
}

void UIGuideSailHUD::ShowSeaProp() {
    for (size_t place = 0; place < sea_view::SEA_PROPS.size(); ++place)
        sea_view::showSeaProp(root(), place, 0);
    ui::hide(root(), "panel_1");
}

void UIGuideSailHUD::setExpAndFame() {
    // Gauges and levels come from the same saved amounts, so they agree. Save new amounts before
    // calling this, as rewarded() does.
    const tutorial::Amounts saved = tutorial::savedAmounts();
    sea_view::showGauges(root(), saved.exp, saved.fame);
    sea_view::showLevels(root(), DataUtils::GetExpLevel(saved.exp), DataUtils::GetFameLevel(saved.fame));
}

void UIGuideSailHUD::setShipPositon(Point position) {
    sea_view::showPosition(root(), position);
}

void UIGuideSailHUD::setSailingDay(int days) {
    sea_view::showDay(root(), days);
}

void UIGuideSailHUD::setCrew(int crew, int most) {
    sea_view::showStock(root(), sea_view::CREW, crew, most);
}

void UIGuideSailHUD::setSupplies(int supplies) {
    // The one number serves as stock and as maximum: 350 shows as 350 of 350.
    sea_view::showStock(root(), sea_view::SUPPLIES, supplies, supplies);
}

void UIGuideSailHUD::holdSea() {
    // Dropping the course keeps the ship from sailing on by itself once the hold is released.
    sea.ship().forgetCourse();
    m_encounter = sea.hold();
}

void UIGuideSailHUD::sailOn() {
    ui::closeGuideHints(*this);
    mixer().resume();
    // The hold has to go before showMarker(), which does nothing while the sea is held. A hold of
    // someone else still keeps the marker away.
    m_encounter.reset();
    sea.showMarker();
}

void UIGuideSailHUD::sailOnAfterRefusal(int code, const char* notice) {
    // A code that is no refusal sails on without a notice. After a refusal the sea stays held
    // until the player has confirmed the text.
    if (!isRefusal(code)) return sailOn();
    UIInform::openConfirmYes(*this, notice, [this] { sailOn(); });
}
