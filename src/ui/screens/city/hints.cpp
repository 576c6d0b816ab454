// The strip of small icons under the purse, which point at what wants doing or at a boost that runs, and the
// mark on the shipyard.
#include <algorithm>

#include "app/util/data_utils.h"
#include "data/static/localization.h"
#include "net/proto/wire.h"
#include "ui/framework/clocks.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "ui/screens/city/fleet_rules.h"
#include "ui/screens/city/main_city.h"

namespace {

constexpr const char *DAMAGE = "image_hints_dua", *CREW = "image_hints_sailor",
                     *INSURANCE = "image_hints_insurance";

// From left to right. The city makes those for the bag and the union when it needs them.
constexpr const char* HINTS[] = {
    DAMAGE, CREW, "image_bag_over_weight", INSURANCE, "image_dorp_service", "service_union"};

// Battles and voyages note it for each place of the fleet. The key's spelling is that of stored settings.
bool hasBrokenEquipment() {
    constexpr int FLEET_PLACES = 5;
    for (int place = 1; place <= FLEET_PLACES; ++place)
        if (DataUtils::GetBoolForKey(
                "ship_postion_equip_broken_" + std::to_string(place), false, Scope::player))
            return true;
    return false;
}

}  // namespace

void UIMain::updateMarkPos() {
    const Widget* strip = ui::find(root, "panel_hints");
    if (!strip) return;
    auto slot = m_statusIconPositions.begin();
    for (const char* name : HINTS) {
        Node* icon = strip->child(name);
        if (icon && icon->visible() && slot != m_statusIconPositions.end()) icon->setPosition(*slot++);
    }
}

void UIMain::showHint(const char* icon, bool shown) {
    listenTo(ui::find(root, icon));
    ui::show(root, icon, shown);
    updateMarkPos();
}

void UIMain::showSailorOrShipDur() {
    const Crew crew = {.aboard = m_cityData->currentCrewNum, .room = m_cityData->maxCrewNum};
    showDamageHint(m_cityData->needRepiredShip);
    showCrewHint(m_cityData->needAddSailors, crew.isAlmostGone());
}

void UIMain::showDamageHint(bool shown) {
    showHint(DAMAGE, shown);
}

void UIMain::showCrewHint(bool shown, bool isUrgent) {
    ui::setIcon(root, CREW,
        ui::scenePath(
            isUrgent ? "login_ui/common/hints_sailor_2.png" : "login_ui/common/hints_sailor_1.png"));
    showHint(CREW, shown);
}

void UIMain::showInsuranceHints(const wire::CheckMailBoxResult& mailBox) {
    showHint(INSURANCE, mailBox.insuranceStatus > 0);
}

void UIMain::buttonImageNotifyShow() {
    ui::show(root, "image_notify_shipyard", hasBrokenEquipment());
}

void UIMain::updataDorpserviceTime(int64_t secondsLeft, int type) {
    if (!m_cityData) return;
    m_cityData->drop_rate_increase_ramian_time = secondsLeft;
    m_cityData->drop_rate_increase_type = type;
    startClocks();
    showDorpservice();
    showBagOverWeight();
}

void UIMain::initAndFlushDropRateView() {
    if (!m_cityData) return;
    const bool isLow = m_cityData->drop_rate_increase_type == 1;
    showBuffNotice(isLow ? "TIP_DROPBUFF_1" : "TIP_DROPBUFF_2", m_cityData->drop_rate_increase_ramian_time);
}

void UIMain::FlushServiceView() {
    if (!m_cityData) return;
    const bool isLow = m_cityData->service_unio_score_level == 1;
    showBuffNotice(isLow ? "IDS_ITEM_DESC_BUFF_2003" : "IDS_ITEM_DESC_BUFF_2004",
        m_cityData->service_union_score_left_time);
}

void UIMain::showBuffNotice(const char* key, int64_t secondsLeft) {
    const std::string text =
        ui::fill(Localization::GetLocalDesc(key), {{"[time]", ui::clockText(secondsLeft)}});
    NREventManager::PushEvent(EVT_TASK_TRACKER_HIDE);
    UIInform::openConfirmYes(*this, text, [] { NREventManager::PushEvent(EVT_TASK_TRACKER_SHOW_CHOSEN); });
}
