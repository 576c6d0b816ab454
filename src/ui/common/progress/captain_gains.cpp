// The experience that the captains have gained: for each a strip that rises, holds and fades. Screens wait
// for the event at the end, so it comes also when the panel is closed before that.
#include "ui/common/progress/captain_gains.h"

#include "engine/actions/actions.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/levels.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "wire/shared.h"

namespace {

constexpr const char* FILE_NAME = "common/navrelUI_common_exp_captian.csb";  // so spelt
constexpr double EVENT_AFTER_LAST_START = 0.8;
// One name for setting and cancelling the timer, which lets a new parade call off the event of the
// one before.
constexpr const char* EVENT_TIMER = "tradeOrBattleView";
constexpr std::array GAIN_TEXTS = {"label_exp", "label_exp_num"};
constexpr std::array LEVEL_MARKS = {"image_lvup", "image_levelup_2"};

// What a strip needs, copied from the server's record so that it can wait its turn without it.
struct CaptainGain {
    int protoId;
    bool isCaptain;  // or a companion
    bool hasNewLevel;
    int exp, position;
};

// Counts in heights of the anchor: with the anchor at y 50 and 20 high, 4 gives 130 and 4.5 gives
// 140. Without an anchor the panel stays where it is.
void standAboveAnchor(Widget& panel, float heights) {
    if (const Node* anchor = panel.child("image_vip_bg"))
        panel.setY(anchor->position().y + heights * anchor->size().height);
}

// The same strip serves every captain, so the texts fade in again and the marks hide, whatever the
// last gain left behind.
void fillStrip(Widget* strip, const CaptainGain& gain) {
    ui::setIcon(strip, "image_head_16", getCompanionIconPath(gain.protoId, gain.isCaptain));
    ui::setIcon(strip, "image_num_1", getPositionIconPath(gain.position));
    ui::setGain(strip, "label_exp_num", gain.exp);
    for (const char* text : GAIN_TEXTS) ui::run(strip, text, act::fadeIn(0.1));
    for (const char* mark : LEVEL_MARKS) ui::hide(strip, mark);
}

// The gain gives way to the marks of a new level.
void showLevelMarks(Widget* strip) {
    // The texts are gone after 0.5 seconds and the marks are full after 0.6, both within the hold
    // of 0.8 that a new level gets.
    for (const char* text : GAIN_TEXTS)
        ui::run(strip, text, act::sequence(act::wait(0.4), act::fadeOut(0.1)));
    for (const char* name : LEVEL_MARKS) {
        Widget* mark = ui::find(strip, name);
        if (!mark) continue;
        mark->setVisible(true);
        mark->setOpacity(0);
        mark->run(act::sequence(act::wait(0.4), act::fadeIn(0.2)));
    }
}

// A plain strip lasts 0.2 + 0.4 + 0.2 = 0.8 seconds, one with a new level 0.2 + 0.8 + 0.1 = 1.1.
// Either way it ends 120 higher than it began.
act::Ptr riseHoldAndFade(Widget* strip, bool hasNewLevel) {
    const double hold = hasNewLevel ? 0.8 : 0.4, fade = hasNewLevel ? 0.1 : 0.2;
    return act::sequence(
        act::together(act::ease(act::Curve::cubicIn, act::fadeIn(0.2)), act::moveBy({0, 100}, 0.2)),
        hasNewLevel ? act::call([strip] { showLevelMarks(strip); }) : nullptr, act::wait(hold),
        act::together(act::fadeOut(fade), act::moveBy({0, 20}, fade)));
}

// Plays the gains one after another on a single strip: the last step of each strip's action starts
// the next. It lies in the view, so closing the view ends the parade and pays the event if that is
// still owed.
class CaptainParade : public ViewKeeper {
public:
    static constexpr const char* NAME = "CaptainParade";

    CaptainParade(UICommon& layer, Widget* view, const UICommon::Answer& closed)
        : ViewKeeper(layer, view), tapLeadsOn(closed != nullptr) {
        setName(NAME);
        // The empty name stands for the view itself, so a tap anywhere on it does the same as the
        // skip button.
        for (const char* way : {"", "button_skip"}) layer.onAnswer(view, way, closed);
    }

    // Can be called again while a strip is playing: the new gains replace those still waiting, and
    // an event already on its timer is called off. An empty list still owes the event.
    void start(std::vector<CaptainGain> gains) {
        waiting = std::move(gains);
        owesEvent = true;
        layer.cancel(EVENT_TIMER);
        standAboveAnchor(*view, 4);
        moveItemAction();
    }

private:
    // With a function to run on closing, the panel stays after the last strip until the player
    // taps; without one it closes by itself.
    const bool tapLeadsOn;
    std::vector<CaptainGain> waiting;  // the last comes first
    bool owesEvent = false;

    // The event is timed from the start of the last strip. With two gains, the first call leaves
    // one waiting and times nothing; the second empties the list and sets the timer. A missing
    // strip also sets it, since no action would ever call this again.
    void moveItemAction() {
        Widget* strip = ui::find(view, "panel_addexp");
        if (strip && !waiting.empty()) {
            showStrip(*strip, waiting.back());
            waiting.pop_back();
        }
        if (!strip || waiting.empty()) announceEnd(EVENT_AFTER_LAST_START);
    }

    void showStrip(Widget& strip, const CaptainGain& gain) {
        // Also drops the old action's final step, which would otherwise move the parade on a
        // second time.
        strip.stopActions();
        strip.setVisible(true);
        strip.setOpacity(0);
        // Undoes the rise of the strip before; without it each captain's strip would start higher
        // than the last.
        standAboveAnchor(strip, 4.5);
        fillStrip(&strip, gain);
        const act::Ptr next = act::call(*this, [this] {
            if (!waiting.empty())
                moveItemAction();
            else if (!tapLeadsOn)
                layer.closeViewOf(*this);  // empty, it would take the next tap
        });
        strip.run(act::sequence(riseHoldAndFade(&strip, gain.hasNewLevel), next));
    }

    void onExit() override {
        // Closed early, the parade still owes its event and sends it without delay. Once the timer
        // has been set this does nothing.
        announceEnd(0);
        ViewKeeper::onExit();
    }

    // The layer keeps the time: it outlives the panel, but not the screen.
    void announceEnd(double delay) {
        // Clearing the debt as it is paid keeps it to one event for each start.
        if (std::exchange(owesEvent, false)) ui::pushEvent(layer, delay);
    }
};

}  // namespace

void ui::getCaptainAddexp(
    Node& owner, std::span<wire::CaptainInfo* const> captains, std::function<void()> closed) {
    UICommon& layer = UICommon::openCommonView(owner);
    if (Widget* view = layer.showView(FILE_NAME, Level::dialog))
        layer.getView(FILE_NAME)->add(make<CaptainParade>(layer, view, closed));
    flushCaptainLevelUp(layer, captains);
}

// Does nothing, and sends no event, when the panel isn't open or the list is empty.
void ui::flushCaptainLevelUp(UICommon& layer, std::span<wire::CaptainInfo* const> captains) {
    const Node* view = layer.getView(FILE_NAME);
    auto* parade = view ? view->child<CaptainParade>(CaptainParade::NAME) : nullptr;
    if (!parade || captains.empty()) return;
    std::vector<CaptainGain> gains;
    for (const wire::CaptainInfo* info : captains) {
        // Captains who gained nothing get no strip. If that leaves none, the parade is still
        // started for the sake of its event.
        if (info->lootExp == 0 || !info->captain) continue;
        gains.push_back({info->captain->protoId, info->captain->isCaptain != 0, info->newLevel != 0,
            info->lootExp, info->position});
    }
    // Read before the move, after which the list's content can't be relied on.
    const bool isIdle = gains.empty();
    parade->start(std::move(gains));
    // Comes after start(), which has already put the event on the layer's timer; closing the view
    // therefore neither loses nor hastens it.
    if (isIdle) layer.closeView(FILE_NAME);  // unseen, it would take the next tap
}

// The timer belongs to the node passed in, so a parade can call it off only when that node is its
// own layer.
void ui::pushEvent(Node& screen, double delay) {
    screen.after(EVENT_TIMER, delay, [] { NREventManager::PushEvent(EVT_OPEN_TRADE_OR_BATTLE_VIEW); });
}
