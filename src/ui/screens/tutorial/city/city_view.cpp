/*
 * Opens the city scene for the tutorial and fills its header, its building buttons and the guard's
 * speech panel. open() has to come first: it puts the view on the ground level, and the other
 * methods find it again by its file name through root(). Levels and gauges come from the hero, but
 * silver and gold come from tutorial::amounts(). Nothing here watches those amounts, so
 * updateUserInfo() must be called again after they change.
 */
#include "ui/screens/tutorial/city/city_view.h"

#include "data/legacy/shop_data.h"
#include "data/models/account.h"
#include "data/models/hero.h"
#include "data/static/records/windows.h"
#include "engine/actions/actions.h"
#include "engine/scenefile/timeline.h"
#include "ui/common/cities/city_picture.h"
#include "ui/common/progress/gain_panel.h"
#include "ui/framework/levels.h"
#include "ui/framework/numbers.h"
#include "ui/framework/screen.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"
#include "ui/screens/city/city_rules.h"
#include "ui/screens/city/scenery.h"
#include "ui/screens/tutorial/progress.h"

Widget* GuidedCityView::root() const {
    return screen.getViewRoot(CITY_SCENE_FILE);
}

void GuidedCityView::open() {
    constexpr int LAST_ENTRY_FRAME = 12;
    Widget* view = screen.openView(CITY_SCENE_FILE, Level::ground);
    if (!view) return;
    // InitButtonUnlockStatus() compares each row with this path, so it has to be set before that
    // call below.
    AccountData::getInstance().curCsbStr = ui::scenePath(CITY_SCENE_FILE);
    if (const RefPtr<Timeline> entry = Timeline::of(ui::scenePath(CITY_SCENE_FILE))) {
        entry->play(0, LAST_ENTRY_FRAME, false);
        entry->runOn(*view);
    }
    ui::hide(view, {"image_hints_sailor", "image_hints_dua", "listview_event", "button_events",
                       "panel_newfeatures", "node_snow", "button_productionbase"});
    ui::setText(
        view, "button_switch/label_change_0", ui::phrase("IDS_UI_TIP") + ui::phrase("IDS_COMMON_OFF"));
    ui::setActive(view, "button_switch", false);
    ui::setPortrait(view, "image_head", hero().icon);
    showBackGround();
    updateUserInfo();
    InitButtonUnlockStatus();
}

void GuidedCityView::showBackGround() {
    const int cityId = hero().lastCityId;
    ui::setIcon(root(), "image_main_city_bg", getCityBgPath(cityId));
    // Flag and name both come from the row of the hero's last city, so the flag is that of the
    // city's nation.
    ui::setFlag(root(), "image_flag", tables().m_cities[cityId].nation);
    ui::setText(root(), "label_city_name", tables().m_cities[cityId].name);
    ui::hide(root(), {"button_libao", "image_libao_bg", "label_libao_time"});
    setMainLayerButton(root(), true);
    villageButtonShow(root());
}

void GuidedCityView::updateUserInfo() {
    ui::showLevelGauges(root(), hero().exp(), hero().fame());
    ui::setNumber(root(), "label_lv", hero().expLevel());
    ui::setNumber(root(), "label_lv_r", hero().fameLevel());
    const tutorial::Amounts now = tutorial::amounts();
    ui::setMoney(root(), "label_coin_num", now.silver);
    ui::setMoney(root(), "label_gold_num", now.gold);
}

// Whatever opens with a level looks locked. That nothing answers is the lesson's matter.
void GuidedCityView::InitButtonUnlockStatus() {
    constexpr Colour LOCKED = {180, 180, 180};
    for (const SDButtonunlock& row : SDButtonunlock::GetIntTable()) {
        auto* padlock = root()->at<Image>(row.lock_path);
        auto* button = root()->at<Button>(row.point);
        // The table also holds rows for other scenes, whose widgets need not exist here. They are
        // skipped, as is a row with only one of its two widgets.
        if (row.csb_path != AccountData::getInstance().curCsbStr || !padlock || !button) continue;
        // From 1 upwards the padlock shows and the button turns grey; at 0 the padlock is hidden
        // and the tint goes back to the default colour.
        padlock->setVisible(row.is_open >= 1);
        button->setTint(row.is_open >= 1 ? LOCKED : Colour{});
    }
}

void GuidedCityView::showMark(bool shown) {
    ui::show(root(), TASK_DOT, shown);
}

bool GuidedCityView::hasCityHall() const {
    const Widget* hall = ui::find(root(), "button_cityhall");
    return hall && hall->visible();
}

void GuidedCityView::chatFadeOut() {
    Widget* chat = ui::find(root(), "panel_dialog");
    if (Widget* speaker = ui::find(chat, "image_soldier"))
        speaker->run(act::sequence(act::wait(0.1), act::moveBy({-speaker->bounds().width, 0}, 0.5)));
    ui::run(chat, "image_dialog_bg", act::fadeOut(0.1));
    for (const char* part : {"label_guard", "label_content", "image_anchor"})
        ui::run(chat, part, act::fadeOut(0.01));
    // The panel is moved out of the way and not removed, so it can still be found by its name
    // afterwards.
    ui::run(chat, "", act::sequence(act::wait(0.5), act::moveTo({0, 1000}, 0)));
}
