/*
 * Turns the numbers of the hero and the voyage into texts, gauges and warning buttons under the
 * HUD's root. The constructor draws the levels and asks the server how many sailors are needed;
 * that reply redraws the stocks, which can carry warnings only from then on. Later redraws come
 * from the HUD through showStocks and showDay, or from the progress event.
 */
#include "ui/screens/sailing/hud/readouts.h"

#include "data/models/hero.h"
#include "data/models/hero_events.h"
#include "net/requests/tavern.h"
#include "ui/common/details/good_info.h"
#include "ui/common/details/legend.h"
#include "ui/common/notices/warning_level.h"
#include "ui/common/notices/warnings.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "wire/items.h"
#include "wire/tavern.h"

// What differs between supplies and crew, so that showStock and setOpenPic can serve both.
struct Readouts::Gauge {
    sea_view::StockWidgets widgets;
    const char* warning;
    float urgentBelow;  // percent
    WARNING_LV level, urgentLevel;
};

const ButtonTable<Readouts> Readouts::buttons = {
    {"button_warning_", &Readouts::explainWarning},
    {"image_clock", &Readouts::explainIcon, Sound::none},
    {"image_coordinates", &Readouts::explainIcon, Sound::none},
    {"image_item",
        [](Readouts& self, Widget& cell) { ui::openGoodInfo(self.hud, ThingKind::item, cell.tag()); }},
};

const ReplyTable<Readouts> Readouts::replies = {
    on<wire::GetAvailCrewNumResult>(&Readouts::crewNeedTold),
    on<wire::QueryItemResult>(&Readouts::ShowSeaProp),
};

const EventTable<Readouts> Readouts::events = {{EVT_PROGRESS_CHANGED, &Readouts::showProgress}};

Readouts::Readouts(UISailHUD& hud) : HudPart(hud) {
    use(buttons, replies, events);
    hud.listenTo(ui::find(root(), "image_clock"));
    hud.listenTo(ui::find(root(), "image_coordinates"));
    ui::setPortrait(root(), "button_head_player_bg/image_head", hero().icon);
    showProgress();
    request::getAvailCrewNum(patiently(insistently(&hud)));
}

void Readouts::showProgress() {
    sea_view::showLevels(root(), hero().expLevel(), hero().fameLevel());
    sea_view::showGauges(root(), hero().exp(), hero().fame());
}

void Readouts::crewNeedTold(const wire::GetAvailCrewNumResult& need) {
    m_requiredCrew = need.totalRequired;
    showStocks();
}

void Readouts::showStocks() {
    constexpr Gauge SUPPLIES = {
        sea_view::SUPPLIES, "button_warning_1", 20, WARNING_LV::supply, WARNING_LV::urgentSupply};
    constexpr Gauge CREW = {
        sea_view::CREW, "button_warning_2", 10, WARNING_LV::sailors, WARNING_LV::urgentSailors};
    const Voyage::Stock supplies = voyage().supplies, crew = voyage().crew;
    // Short means below nine tenths. Multiplying avoids the rounding of an integer division, and
    // the long long factors keep large stocks from overflowing: of 50, 44 is short (440 < 450) and
    // 45 is not.
    const bool lacksSupplies = supplies.amount * 10LL < supplies.most * 9LL;
    // The optional is tested for being there, not for its value, so a need of zero counts as told.
    // Supplies wait for that reply too, although their own limit does not use it.
    showStock(SUPPLIES, std::max(supplies.amount, 0), supplies.most, m_requiredCrew && lacksSupplies);
    showStock(CREW, crew.amount, crew.most, m_requiredCrew && crew.amount < *m_requiredCrew);
}

void Readouts::showStock(const Gauge& gauge, int amount, int most, bool isShort) {
    sea_view::showStock(root(), gauge.widgets, amount, most, isShort);
    ui::show(root(), gauge.warning, isShort);
    // The limit itself is not urgent: with supplies, 9 of 50 is 18 percent and urgent, while 10 of
    // 50 is 20 percent and is not.
    setOpenPic(gauge, ui::percentOf(amount, most) < gauge.urgentBelow);
}

void Readouts::setOpenPic(const Gauge& gauge, bool isUrgent) {
    Widget* warning = ui::find(root(), gauge.warning);
    ui::setBright(warning, "", !isUrgent);
    ui::show(warning, "image_urgent", isUrgent);
    // The tag carries the level to explainWarning, which casts it back when the button is tapped.
    // Look and tag must therefore change together.
    ui::setTag(warning, "", int(isUrgent ? gauge.urgentLevel : gauge.level));
}

bool Readouts::showDay(int day) {
    // An empty optional equals no day, so the first call always draws, whatever the day. The HUD
    // also uses the result to tell the chief mate of a new day.
    if (std::exchange(m_lastSailingDay, day) == day) return false;
    sea_view::showDay(root(), day);
    return true;
}

void Readouts::ShowSeaProp(const wire::QueryItemResult& counts) {
    for (size_t place = 0; place < sea_view::SEA_PROPS.size(); ++place) {
        // Starts from zero for each place, so an item that the reply leaves out is shown as none.
        // If an item is listed twice, the last positive count stands; they are not added up.
        int count = 0;
        for (const wire::Items& held : wire::list(counts.itemBack, counts.n_itemBack))
            if (held.item_id == sea_view::SEA_PROPS[place] && held.item_count > 0) count = held.item_count;
        hud.listenTo(sea_view::showSeaProp(root(), place, count));
    }
}

void Readouts::explainWarning(Widget& button) {
    ui::flushWarning(hud, WARNING_LV(button.tag()));
}

void Readouts::explainIcon(Widget& icon) {
    ui::flushImageDetail(hud, icon);
}
