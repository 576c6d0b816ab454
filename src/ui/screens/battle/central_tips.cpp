/*
 * Shows a battle's queued notices one at a time, each on a clone of a panel from the battle's
 * view. pass() counts the delay down in the battle's time; when it has run out and a notice waits,
 * the oldest is taken and the delay starts anew. Each clone removes itself after its animation, so
 * no list of them is kept.
 */
#include "ui/screens/battle/central_tips.h"

#include "data/static/records/characters.h"
#include "engine/actions/actions.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"

namespace {

using Notice = FIGHTING_CENTER_TIP_DATA;

constexpr double BETWEEN_NOTICES = 3;
constexpr float BESIDE_THE_TEXT = 20;
// By their kind.
constexpr const char* TEXTS[] = {"TIP_BATTLE_CENTER_TIP_DESTROYED", "TIP_BATTLE_CENTER_TIP_SINGLED_START",
    "TIP_BATTLE_CENTER_TIP_SINGLED_SUCC", "TIP_BATTLE_CENTER_TIP_SINGLED_DARW"};

std::string portraitOf(const Notice::Party& party) {
    switch (party.captainKind) {
        case Notice::Portrait::companion: return getCompanionIconPath(party.captainId, false);
        case Notice::Portrait::captain: return getCompanionIconPath(party.captainId, true);
        case Notice::Portrait::player: return getPlayerIconPath(party.captainId);
        case Notice::Portrait::npc: {
            const SDNpcCaptains* row = SDNpcCaptains::GetElementByIntId(party.captainId);
            // Without a row the captain's id itself serves as the icon's id.
            return getNpcIconPath(row ? row->IconId : party.captainId);
        }
    }
    return " ";
}

// `side` is -1 for the left of the text, and 1 for its right.
void showParty(Widget* box, const Widget* text, float side, const Notice::Party& party, bool asShip) {
    if (!box || !text) return;
    ui::setIcon(box, "image_ship", asShip ? getShipIconPath(party.sid) : portraitOf(party));
    ui::setIcon(box, "image_num", getPositionIconPath(party.number));
    // With a text 200 wide and a box 60 wide the centres are (200 + 60) / 2 + 20 = 150 apart,
    // which leaves a gap of 20.
    box->setX(text->position().x + side * ((text->size().width + box->size().width) / 2 + BESIDE_THE_TEXT));
}

}  // namespace

void CentralTips::pass(double seconds) {
    // The call that uses up the delay shows nothing yet; the next one does. The delay starts at 0,
    // so the first notice needs no wait.
    if (m_fCentralTipDelay > 0)
        m_fCentralTipDelay -= seconds;
    else if (!m_vCentralTips.empty())
        showFightingCentralTips();
}

// A sinking reads from the left as "this ship, sunk by that one".
void CentralTips::showFightingCentralTips() {
    const Notice notice = m_vCentralTips.front();
    m_vCentralTips.pop_front();
    // Set before the panel is looked up, so a notice without a panel is dropped and still takes
    // its turn.
    m_fCentralTipDelay = BETWEEN_NOTICES;
    const Widget* pattern = ui::find(view, "panel_fudong");
    if (!pattern) return;

    const RefPtr<Widget> panel = pattern->clone();
    const bool isSinking = notice.kind == Notice::Kind::destroyed;
    // The kind is the index into TEXTS, whose order must therefore match that of Notice::Kind.
    ui::setPhrase(panel, "text_13", TEXTS[int(notice.kind)]);
    const Widget* text = ui::find(panel, "text_13");
    showParty(
        ui::find(panel, "image_ship_bg"), text, -1, isSinking ? notice.second : notice.first, isSinking);
    showParty(
        ui::find(panel, "image_ship_bg_0"), text, 1, isSinking ? notice.first : notice.second, isSinking);

    panel->setName("notice");
    panel->setVisible(true);
    panel->setOpacity(0);
    // The fade out starts after 0.5 + 2.5 = 3 seconds, the same as BETWEEN_NOTICES, so the next
    // notice can rise while this one fades.
    panel->run(act::sequence(act::together(act::moveBy({0, 30}, 0.5), act::fadeIn(0.5)), act::wait(2.5),
        act::fadeOut(1), act::removeSelf()));
    view->add(panel);
}
