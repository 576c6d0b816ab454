/*
 * Shows the cabins of one ship as a map with a details view, and lets the player unlock them and
 * seat officers. Entering asks the server for the cabins; takeCabins stores the reply in m_plan,
 * opens the map if there is none yet and draws the selected cabin. Unlocking and seating change
 * nothing locally: when they succeed the cabins are asked for again, and the new reply brings the
 * display up to date. m_selectedCabin links the map, the details, the room help, the unlocking and
 * the chooser.
 */
#include "ui/screens/shipyard/cabins/cabin_layer.h"

#include <algorithm>
#include <cmath>

#include "data/legacy/shop_data.h"
#include "engine/ui/scroll.h"
#include "net/requests/companions.h"
#include "ui/common/chat/chat_hint.h"
#include "ui/common/money/purse_strip.h"
#include "ui/common/notices/costs.h"
#include "ui/common/notices/help.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/levels.h"
#include "ui/framework/widgets.h"
#include "ui/screens/shipyard/cabins/cabin_views.h"
#include "wire/companions.h"

namespace {

using Cabins = UIShipyardFleetCabin;

constexpr const char* NAME = "cabins";
constexpr const char* DETAILS = "shipyard/navrelUI_shipyard_fleet_gear_cabin.csb";
constexpr const char* CHOOSER = "shipyard/navrelUI_shipyard_fleet_gear_cabin_choose.csb";
constexpr float LEAST_ZOOM = 0.75, MOST_ZOOM = 2;

// Type 3 gives the l map, type 2 the m map and any other type the s map. The name is also the key
// by which map() finds the open view again.
std::string mapFileOf(int sid) {
    const int shipType = tables().m_ships[sid].type;
    const char* size = shipType == 3 ? "l" : shipType == 2 ? "m" : "s";
    return std::string("shipyard/navrelUI_shipyard_fleet_gear_cabin_") + size + ".csb";
}

}  // namespace

// The panel behind the map stands for cabin 0, while the cabin buttons carry their number in the
// tag.
const ButtonTable<Cabins> Cabins::buttons = {
    {"button_back", &Cabins::leave},
    {"button_info", &Cabins::showHelp},
    {"button_room_info", &Cabins::showRoomHelp},
    {"panel_cabin", [](Cabins& cabins) { cabins.select(0); }},
    {"button_cabin_", [](Cabins& cabins, Widget& cabin) { cabins.select(cabin.tag()); }},
    {"button_head_player", &Cabins::askForOfficers},
    {"button_accept", &Cabins::askToUnlock},
    {"button_close", &Cabins::closeChooser},
};

const ReplyTable<Cabins> Cabins::replies = {
    on<wire::GetShipCompanionsResult>(&Cabins::takeCabins, &Cabins::cabinsRefused),
    onDone<wire::UnlockShipCabinResult>(&Cabins::unlocked, &Cabins::notUnlocked),
    on<wire::GetCompaniesResult>(&Cabins::openChooser),
    onDone<wire::SetShipCompanionsResult>(&Cabins::seated),
};

// The name allows one layer a page; while it is there, another call does nothing and its callback
// is dropped.
void Cabins::createFleetCabin(Node& page, int sid, std::function<void()> left) {
    if (!page.child(NAME)) ui::layOver(page, make<Cabins>(sid, std::move(left)));
}

Cabins::UIShipyardFleetCabin(int sid, std::function<void()> left) : m_plan(sid), m_left(std::move(left)) {
    setName(NAME);
}

void Cabins::onEnter() {
    UIBasicLayer::onEnter();
    use(buttons, replies);
    listenAllTouches(*this, std::bind_front(&Cabins::pinch, this));
    request::getShipCompanions(wished(this));
}

// Null until the first reply has opened the map, which other methods use as their test for that.
Widget* Cabins::map() const {
    return getViewRoot(mapFileOf(m_plan.sid()));
}

void Cabins::takeCabins(const wire::GetShipCompanionsResult& reply) {
    // The plan has to be filled before select draws from it. Later replies find the map open and
    // only redraw, so the player's zoom and position are kept.
    m_plan.take(reply);
    if (!map()) openMap();
    select(m_selectedCabin);
}

// Without a map there is no back button either.
void Cabins::cabinsRefused() {
    // A refusal after the map has opened changes nothing: the last known cabins stay in view.
    if (!map()) remove();
}

void Cabins::openMap() {
    listenTo(ui::find(openView(mapFileOf(m_plan.sid())), "panel_cabin"));
    if (auto* scroller = ui::find<ScrollView>(map(), "scrollView_cabin")) {
        scroller->setDirection(Direction::both);
        scroller->jumpToPercent(50, 100);
    }
    openView(DETAILS);
    add(UIChatHint::createHint(), Level::bar);
}

// Also called with the unchanged number after a reply, to redraw both views from the new plan.
void Cabins::select(int cabinNo) {
    m_selectedCabin = cabinNo;
    shipCabinView(map(), m_plan, cabinNo);
    companionDetails(*this, getViewRoot(DETAILS), m_plan, cabinNo);
}

// An event names only the fingers that it is about.
void Cabins::pinch(TouchPhase phase, std::span<const Touch> touches) {
    // The last place of each finger is remembered, because the distance needs two fingers even
    // when only one of them moved. A finger that is lifted drops out in the same step.
    for (const Touch& touch : touches) {
        m_fingers[touch.finger] = touch.point;
        if (phase == TouchPhase::ended || phase == TouchPhase::cancelled) m_fingers.erase(touch.finger);
    }
    Widget* scroller = ui::find(map(), "scrollView_cabin");
    // One finger alone is no pinch and leaves the scale as it is.
    if (!scroller || m_fingers.size() < 2) return;
    // If more than two fingers are down, the first two of the map decide.
    const Point between = m_fingers.begin()->second - std::next(m_fingers.begin())->second;
    const float distance = std::hypot(between.x, between.y);
    // Whenever a finger comes or goes while two remain, the measuring starts afresh from the
    // present scale. Otherwise a change in the measured pair would make the map jump.
    if (phase != TouchPhase::moved) {
        m_dPinchStartDistance = distance;
        m_scaleAtPinchStart = scroller->scale().x;
    } else if (m_dPinchStartDistance > 0) {
        // The scale follows from the start of the pinch, not from the previous event. Fingers that
        // start 200 apart at scale 1 give 1.5 at 300; at 500 they would give 2.5, which is held at
        // 2. A start distance of 0 is kept out above, as it would divide by zero.
        scroller->setScale(
            std::clamp(m_scaleAtPinchStart * distance / m_dPinchStartDistance, LEAST_ZOOM, MOST_ZOOM));
    }
}

void Cabins::showHelp() {
    ui::flushInfoBtnView(*this, "TIP_DOCK_FLEET_CABIN_TITLE", "TIP_DOCK_FLEET_CABIN_CONTENT");
}

void Cabins::showRoomHelp() {
    ui::flushInfoBtnView(*this, "NULL", "NULL", m_plan.roomTypeOf(m_selectedCabin));
}

void Cabins::leave() {
    // The callback is optional, and it runs while the layer and its views still exist.
    if (m_left) m_left();
    closeAllViews();
    remove();
}

// The number is copied when the question opens, so the answer applies to the cabin that was asked
// about even if the selection changes. The purse shown at the end is hidden again by the second
// callback, or by unlocked and notUnlocked when the reply comes.
void Cabins::askToUnlock() {
    UICommon& common = UICommon::openCommonView(*this);
    ui::flushSilverConfirmView(
        common,
        {"TIP_DOCK_FELLT_CABIN_UNLOCK_FEE_TITLE", "TIP_DOCK_FELLT_CABIN_UNLOCK_FEE_CONTENT",
            m_plan.unlockFee(), Sound::coins},
        [this, cabinNo = m_selectedCabin] {
            request::unlockShipCabin(m_plan.shipId(), m_plan.sid(), cabinNo, this);
        },
        [&common] { ui::hideCoinAndGold(common); });
    ui::showCoinAndGold(common);
}

void Cabins::unlocked() {
    ui::hideCoinAndGold(UICommon::openCommonView(*this, false));
    UIInform::openViewAutoClose(*this, "TIP_DOCK_FELLT_CABIN_UNLOCK_FEE_SUCCESS");
    request::getShipCompanions(this);
}

void Cabins::notUnlocked() {
    ui::hideCoinAndGold(UICommon::openCommonView(*this, false));
}

void Cabins::askForOfficers() {
    request::getCompanies(this);
}

void Cabins::openChooser(const wire::GetCompaniesResult& reply) {
    // Judged when the reply arrives, because the selection or the plan may have changed since the
    // request. A cabin in any state but these two gets no chooser.
    const CabinPlan::State state = m_plan.stateOf(m_selectedCabin);
    if (state != CabinPlan::State::empty && state != CabinPlan::State::manned) return;
    // An earlier chooser may still be open, for instance after two taps on the officer's head.
    closeChooser();
    // The chooser keeps the cabin it was opened for, so the officer is sent there whatever is
    // selected later.
    configCompanion(*this, openView(CHOOSER), m_plan, m_selectedCabin, CabinPlan::candidatesOf(reply),
        [this, cabinNo = m_selectedCabin](const Officer& officer) {
            request::setShipCompanions(officer.id, cabinNo, officer.isCaptain, m_plan.shipId(), this);
        });
}

void Cabins::closeChooser() {
    closeView(CHOOSER);
}

// The chooser closes only on success; the renewed request then brings the new officer into the
// plan.
void Cabins::seated() {
    closeChooser();
    request::getShipCompanions(this);
}
