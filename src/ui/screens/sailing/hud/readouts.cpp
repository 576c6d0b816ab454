#include "ui/screens/sailing/hud/readouts.h"

#include "data/models/hero.h"
#include "data/picture_paths.h"
#include "net/proto/wire.h"
#include "net/protocol.h"
#include "ui/common/common.h"
#include "ui/common/details/good_info.h"
#include "ui/common/progress/gain_panel.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"

struct Readouts::Gauge {
    const char *numbers, *bar, *warning;
    float urgentBelow;  // percent
    WARNING_LV level, urgentLevel;
};

namespace {

constexpr const char *AMOUNT = "label_ship_durable_num_1", *MOST = "label_ship_durable_num_2";
constexpr Colour PLENTY = {255, 255, 255}, SHORT = {255, 0, 60}, NO_ITEM = {255, 60, 0};

}  // namespace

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

Readouts::Readouts(UISailHUD& hud) : HudPart(hud) {
    use(buttons, replies);
    hud.listenTo(ui::find(root(), "image_clock"));
    hud.listenTo(ui::find(root(), "image_coordinates"));
    ui::setPortrait(root(), "button_head_player_bg/image_head", hero().icon);
    showLevels(hero().expLevel, hero().fameLevel);
    protocol().getAvailCrewNum(silently(&hud));
}

void Readouts::crewNeedTold(const wire::GetAvailCrewNumResult& need) {
    m_requiredCrew = need.totalRequired;
    showStocks();
}

void Readouts::showStocks() {
    constexpr Gauge SUPPLIES = {"listview_supply_num", "image_progressbar_supply/progressbar_durable",
        "button_warning_1", 20, WARNING_LV::supply, WARNING_LV::urgentSupply};
    constexpr Gauge CREW = {"listview_sailor_num", "image_progressbar_sailor/progressbar_durable",
        "button_warning_2", 10, WARNING_LV::sailors, WARNING_LV::urgentSailors};
    const bool lacksSupplies = hud.m_curSupplies * 10LL < m_maxSupplies * 9LL;
    showStock(SUPPLIES, std::max(hud.m_curSupplies, 0), m_maxSupplies, m_requiredCrew && lacksSupplies);
    showStock(CREW, hud.m_curCrew, m_maxCrew, m_requiredCrew && hud.m_curCrew < *m_requiredCrew);
}

void Readouts::showStock(const Gauge& gauge, int amount, int most, bool isShort) {
    Widget* numbers = ui::find(root(), gauge.numbers);
    ui::setNumber(numbers, AMOUNT, amount);
    ui::setText(numbers, MOST, "/" + std::to_string(most));
    ui::setColour(numbers, AMOUNT, isShort ? SHORT : PLENTY);
    ui::setProgress(root(), gauge.bar, amount, most);

    const bool isUrgent = ui::percentOf(amount, most) < gauge.urgentBelow;
    Widget* warning = ui::find(root(), gauge.warning);
    ui::show(warning, "", isShort);
    ui::setBright(warning, "", !isUrgent);
    ui::show(warning, "image_urgent", isUrgent);
    ui::setTag(warning, "", int(isUrgent ? gauge.urgentLevel : gauge.level));
}

void Readouts::showGauges(int64_t exp, int64_t fame) {
    ui::showLevelGauges(ui::find(root(), "button_head_player_bg"), exp, fame);
}

void Readouts::showLevels(int expLevel, int fameLevel) {
    ui::setNumber(root(), "image_head_lv/label_lv", expLevel);
    ui::setNumber(root(), "image_head_lv/label_lv_r", fameLevel);
}

void Readouts::showPosition(Point position) {
    ui::setText(root(), "label_coordinates_num",
        std::to_string(int64_t(position.x)) + "," + std::to_string(int64_t(position.y)));
}

bool Readouts::showDay(int day) {
    if (std::exchange(m_lastSailingDay, day) == day) return false;
    ui::setText(root(), "label_ship_days_num_1", std::to_string(day) + "  " + ui::tip("TIP_DAY"));
    return true;
}

void Readouts::ShowSeaProp(const wire::QueryItemResult& counts) {
    Widget* row = ui::find(root(), "image_item");
    ui::show(row, "");
    int place = 0;
    for (const int itemId : UISailManage::SEA_PROPS) {
        int count = 0;
        for (const wire::Items& held : wire::list(counts.itemBack, counts.n_itemBack))
            if (held.item_id == itemId && held.item_count > 0) count = held.item_count;
        Widget* cell = ui::find(row, "image_item" + std::to_string(place++));
        ui::setIcon(cell, "", getItemIconPath(itemId));
        ui::setTag(cell, "", itemId);
        hud.listenTo(cell);
        ui::setNumber(cell, "label_num", count);
        ui::setColour(cell, "label_num", count > 0 ? PLENTY : NO_ITEM);
        ui::setOutline(cell, "label_num", 3);
    }
}

void Readouts::explainWarning(Widget& button) {
    UICommon::openCommonView(hud).flushWarning(WARNING_LV(button.tag()));
}

void Readouts::explainIcon(Widget& icon) {
    UICommon::openCommonView(hud).flushImageDetail(icon);
}
