/*
 * Locks the buttons that the hero's level does not reach yet and announces a newly opened one. The
 * public functions that walk the buttons first build their gates afresh from the table and the
 * scene on show, so AccountData::curCsbStr must name the right file beforehand. Both ways of
 * announcing end in announce(), which saves the level for the player, and that saved level keeps
 * the same news from coming twice.
 */
#include "ui/screens/city/unlocks.h"

#include "data/data_utils.h"
#include "data/models/account.h"
#include "data/models/hero.h"
#include "data/static/records/windows.h"
#include "ui/common/progress/unlock_window.h"
#include "ui/framework/screen.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window_manager.h"

namespace {

constexpr const char* ANNOUNCED_LEVEL = "played_unlock_level";
constexpr Colour LOCKED_TINT = {180, 180, 180};

struct Gate {
    const SDButtonunlock& row;
    Button& button;
    Widget* lock;

    bool isGated() const { return row.is_open >= 1; }

    // The unlock level itself is enough: with unlock_level 10, a hero at 9 is too low and a hero
    // at 10 is not.
    bool isTooHigh() const { return hero().expLevel() < row.unlock_level; }

    // Only the exact level is news. With unlock_level 10, a hero at 10 gets it until 10 is saved
    // as announced; a hero at 11 does not.
    bool isNews() const {
        return isGated() && hero().expLevel() == row.unlock_level &&
               hero().expLevel() != DataUtils::GetIntForKey(ANNOUNCED_LEVEL, 0, Scope::player);
    }

    void setLocked(bool locked) const {
        if (lock) lock->setVisible(locked);
        // A locked button no longer takes touches, so the lock picture, which the screen listens
        // to, answers with the tip instead.
        button.setTint(locked ? LOCKED_TINT : Colour{});
        button.setTouchable(!locked);
    }
};

std::vector<Gate> gatesOf(Widget* root) {
    std::vector<Gate> gates;
    for (const SDButtonunlock& row : SDButtonunlock::GetIntTable()) {
        if (!root || row.csb_path != AccountData::getInstance().curCsbStr) continue;
        // A row whose button is not in the scene is skipped. A missing lock is kept as null, and
        // the users of the gate have to test it.
        if (auto* button = root->at<Button>(row.point))
            gates.push_back({row, *button, root->at<Image>(row.lock_path)});
    }
    return gates;
}

void announce(const Gate& gate) {
    // The position is stored before the window is pushed, so it is there when the window opens.
    AccountData::getInstance().curLvlUnlockButton = gate.button.worldPosition();
    UIManager::PushUI(_UI_COMMON_UNLOCK_BUTTON);
    DataUtils::SetIntForKey(ANNOUNCED_LEVEL, hero().expLevel(), Scope::player);
}

}  // namespace

void InitUnlockButtonStatus(UIBasicLayer& screen, Widget* root) {
    const std::vector<Gate> gates = gatesOf(root);
    const Gate* opened = nullptr;
    for (const Gate& gate : gates) {
        // A button without a lock picture is left untouched here, and its level is not announced.
        if (!gate.lock) continue;
        screen.listenTo(gate.lock);
        gate.setLocked(gate.isGated() && gate.isTooHigh());
        // If several buttons open at this level, the last row wins, as only one window is pushed.
        // ShowUnlockButtonAnimation takes the first instead.
        if (gate.isNews()) opened = &gate;
    }
    if (opened) announce(*opened);
}

void ShowUnlockButtonAnimation(Widget* root) {
    for (const Gate& gate : gatesOf(root)) {
        if (!gate.isNews()) continue;
        gate.setLocked(false);
        return announce(gate);
    }
}

void HideUnlockButtonHint(Widget* root) {
    for (const Gate& gate : gatesOf(root)) {
        if (!gate.isTooHigh()) continue;
        for (Node* part : gate.button.childrenInPlace())
            if (part->name().starts_with("image_unread")) part->setVisible(false);
    }
}

std::string unlockTip(const std::string& lockName) {
    const SDButtonunlock* row = SDButtonunlock::GetIntTable().findIf(
        [&](const SDButtonunlock& other) { return ui::phrase(other.lock_name) == lockName; });
    // An unknown lock name falls back on row 1, so the result is empty only when that row is
    // missing too.
    if (!row) row = SDButtonunlock::GetElementByIntId(1);
    if (!row) return "";
    return ui::fill(ui::phrase("IDS_BUTTON_UNLOCK_TIPS"),
        {{"[level]", row->unlock_level}, {"[name]", ui::phrase(row->button_text)}});
}
