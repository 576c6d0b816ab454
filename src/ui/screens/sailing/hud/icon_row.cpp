/*
 * Fills and arranges a row of icons on the HUD. The skill icons are cloned from a pattern, while
 * the others are widgets of the scene that are shown or hidden. Replies, the end of an auto trade
 * and a timer of one second each change a part of the row, and arrange() then closes the gaps. The
 * remaining times start from the departure data and are counted down here, in services.
 */
#include "ui/screens/sailing/hud/icon_row.h"

#include "core/doors/auto_trade.h"
#include "game/sea/auto_trade.h"
#include "net/protocol.h"
#include "ui/common/details/skill.h"
#include "ui/common/looks/boosts.h"
#include "ui/common/looks/skill_icons.h"
#include "ui/common/money/larger_bag.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/sailing/hud/navigation.h"
#include "ui/screens/sailing/hud/voyage_rules.h"
#include "wire/mail.h"
#include "wire/sailing.h"

namespace {

constexpr const char *SKILL = "image_skill_bg", *INSURANCE = "image_hints_insurance",
                     *DROP_RATE = "image_dorp_service", *UNION_SCORE = "service_union",
                     *OVERWEIGHT = "image_bag_over_weight";
constexpr const char* SERVICE_TIMER = "updateBySecond";
// Lower than zero, so that the cloned skills stand ahead of the services when arrange() walks
// along the row.
constexpr int BEFORE_THE_SERVICES = -1;  // a z-order

}  // namespace

const ButtonTable<IconRow> IconRow::buttons = {
    {SKILL, &IconRow::explainSkill},
    {DROP_RATE, &IconRow::initAndFlushDropRateView},
    {UNION_SCORE, &IconRow::FlushServiceView},
    {OVERWEIGHT, &IconRow::explainOverweight},
};

const ReplyTable<IconRow> IconRow::replies = {
    onAny<wire::CheckMailBoxResult>(&IconRow::showInsurance),  // the whole client polls it
};

const EventTable<IconRow> IconRow::events = {{EVT_AUTO_TRADE_FINISHED, &IconRow::setSkillLv}};

IconRow::IconRow(UISailHUD& hud)
    : HudPart(hud),
      services{
          sea.departure()->drop_rate_increase_ramian_time, sea.departure()->service_union_score_left_time} {
    use(buttons, replies, events);
    for (const char* name : {DROP_RATE, UNION_SCORE, OVERWEIGHT}) hud.listenTo(ui::find(row(), name));
    // The last known mailbox status is used at once, so the insurance need not wait for the next
    // poll.
    if (protocol().mailBoxStatus) showInsurance(*protocol().mailBoxStatus);
    hud.every(SERVICE_TIMER, 1, [this] { updateBySecond(); });
    setSkillLv();
}

// Builds the skills anew, at the start and again after an auto trade, because the trade's state is
// one of the inputs of skillsAtSea(). The old clones are removed by name first, or they would pile
// up.
void IconRow::setSkillLv() {
    const Widget* pattern = ui::find(root(), "panel_patterns/image_skill_bg");
    if (!row() || !pattern) return;
    while (Node* old = row()->child(SKILL)) old->remove();
    m_skillRow = skillsAtSea(*sea.departure(), autoTrade().IsStartedAutoTrade());
    for (int index = 0; const SKILL_DEFINE& skill : m_skillRow) {
        const RefPtr<Widget> icon = pattern->clone();
        // The index becomes the icon's tag, by which explainSkill() finds the skill in m_skillRow.
        // The list and the icons must therefore be rebuilt together.
        row()->add(icon, BEFORE_THE_SERVICES, index++);
        hud.listenTo(icon);
        ui::showSkill(icon, skill);
    }
    showServices();
    showBagOverWeight();
}

// Side by side, without gaps for those that are hidden.
void IconRow::arrange() {
    // The step is the icon's width and a tenth more. Visible icons 40 and 60 wide get their
    // centres at 20 and 74: the second begins at 44, which leaves a gap of 4.
    constexpr float PITCH = 1.1f;
    if (!row()) return;
    float left = 0;
    for (Node* icon : row()->childrenInPlace()) {
        if (!icon->visible()) continue;
        icon->setX(left + icon->size().width / 2);
        left += PITCH * icon->size().width;
    }
}

void IconRow::showInsurance(const wire::CheckMailBoxResult& mailBox) {
    ui::show(row(), INSURANCE, mailBox.insuranceStatus != 0);
    arrange();
}

void IconRow::showServices() {
    ui::show(row(), DROP_RATE, services.drop_rate_increase_ramian_time > 0);
    ui::setIcon(row(), DROP_RATE, boosts::dropRatePicture(sea.departure()->drop_rate_increase_type));
    ui::show(row(), UNION_SCORE, services.service_union_score_left_time > 0);
    arrange();
}

void IconRow::updateBySecond() {
    if (boosts::passSecond(services)) showServices();
    // Once neither service has time left, the timer has nothing to count and is taken off.
    if (!boosts::areRunning(services)) hud.cancel(SERVICE_TIMER);
}

void IconRow::showBagOverWeight() {
    // A bag that is exactly full is not overloaded: 100 of 100 shows no mark, 101 does.
    ui::show(row(), OVERWEIGHT, voyage().bag.amount > voyage().bag.most);
    arrange();
}

void IconRow::explainSkill(Widget& icon) {
    if (icon.tag() >= 0 && icon.tag() < std::ssize(m_skillRow))
        ui::flushSkillView(hud, m_skillRow[icon.tag()]);
}

void IconRow::initAndFlushDropRateView() {
    // Takes the seconds still left from services, since the departure data keeps the value from
    // the start.
    boosts::explainDropRate(
        hud, sea.departure()->drop_rate_increase_type, services.drop_rate_increase_ramian_time);
}

void IconRow::FlushServiceView() {
    boosts::explainUnionScore(
        hud, sea.departure()->service_unio_score_level, services.service_union_score_left_time);
}

void IconRow::explainOverweight() {
    // Only the capacity changes here; the amount in the bag is passed on as it was.
    const auto enlarged = [this](int capacity) { hud.setBag(voyage().bag.amount, capacity); };
    ui::explainOverweight(hud, voyage().bag.most, enlarged, [this] { leaveForCharacter(hud, sea); });
}
