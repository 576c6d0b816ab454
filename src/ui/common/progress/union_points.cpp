/*
 * Opens a window that shows points earned for a union and closes by itself. showUnionGain picks a
 * row of SOURCES, which decides the icon, the phrase and the field that holds the number. From
 * then on each step starts the next: an animation, a pause, a second animation, CloseMe. The
 * number is read in OnShow, so the union's detail must hold the new score before the window opens.
 */
#include "ui/common/progress/union_points.h"

#include "data/models/union.h"
#include "data/static/records/unions.h"
#include "ui/framework/loading_window.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/toast.h"
#include "ui/framework/window.h"

namespace {

struct Source {
    TITLE_TYPE society;
    int PlayerUnionDetail::*points;
};

// Indexed by the value of UnionGain, so both must keep the same order: byBattleTask is 2 and takes
// the third row.
constexpr Source SOURCES[] = {
    // by UnionGain
    {TITLE_TYPE::trade, &PlayerUnionDetail::sellItemScore},
    {TITLE_TYPE::trade, &PlayerUnionDetail::handleTaskTradeScore},
    {TITLE_TYPE::battle, &PlayerUnionDetail::handleTaskBattleSocre},
    {TITLE_TYPE::battle, &PlayerUnionDetail::endFightBattleSocre},
};

constexpr int APPEARS = 1063, DISAPPEARS = 1064;  // rows of SDUIAnim
constexpr double PAUSE_SECONDS = 0.4;
constexpr float UP_TO_THE_BAR = 84;

class UILevelUpAction : public IUIBase {
public:
    explicit UILevelUpAction(UnionGain gain = UnionGain::bySale) : source(SOURCES[int(gain)]) {}

private:
    const Source& source;
    bool isLeaving = false;

    void OnShow() override {
        ui::hide(m_mainWidget, "label_exp");
        ui::hide(m_mainWidget, "image_num_1");
        // The id is the society's value plus one. Without such a row the icon and the phrase stay
        // as they are, and the number is still set.
        if (const SDUnion* row = SDUnion::GetElementByIntId(int(source.society) + 1)) {
            ui::setIcon(m_mainWidget, "image_head_bg/image_head_16", row->union_points_icon);
            ui::setPhrase(m_mainWidget, "label_points", row->union_points);
        }
        ui::setGain(
            m_mainWidget, "label_exp_num", UnionData::getInstance().detail(source.society).*source.points);
        ui::keepOffTexts(m_mainWidget, "panel_gain", {0, UP_TO_THE_BAR});
        ui::beginInSight(
            m_mainWidget, [this] { PlayAnimWithID(APPEARS, [this](int, int) { pauseAction(); }); });
    }

    void pauseAction() {
        // Only the first call starts the pause, so a repeated callback cannot begin a second way
        // out.
        if (std::exchange(isLeaving, true)) return;
        after("pause", PAUSE_SECONDS, [this] { animationDisappears(); });
    }

    void animationDisappears() {
        PlayAnimWithID(DISAPPEARS, [this](int, int) { CloseMe(); });
    }
};

const Window<UILevelUpAction> window(_UI_LEVEL_UP_ACTION);

}  // namespace

void ui::showUnionGain(UnionGain gain) {
    UIManager::OpenUI(_UI_LEVEL_UP_ACTION, make<UILevelUpAction>(gain));
}
