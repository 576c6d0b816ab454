// Shows for a moment the union points that the player has just earned. The parameter says by what, from 1.
#include "ui/common/progress/union_points.h"

#include "data/models/union.h"
#include "data/static/records/unions.h"
#include "ui/framework/numbers.h"
#include "ui/framework/parameters.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"

namespace {

struct Gain {
    TITLE_TYPE society;
    int PlayerUnionDetail::*points;
};

constexpr Gain GAINS[] = {
    {TITLE_TYPE::trade, &PlayerUnionDetail::sellItemScore},
    {TITLE_TYPE::trade, &PlayerUnionDetail::handleTaskTradeScore},
    {TITLE_TYPE::battle, &PlayerUnionDetail::handleTaskBattleSocre},
    {TITLE_TYPE::battle, &PlayerUnionDetail::endFightBattleSocre},
};

constexpr int APPEARS = 1063, DISAPPEARS = 1064;  // rows of SDUIAnim
constexpr double PAUSE_SECONDS = 0.4;

class UILevelUpAction : public IUIBase {
    int m_scoreKind = 0;
    bool isLeaving = false;

    void OnParam(const std::string& parameter) override { m_scoreKind = ui::Parameters(parameter).number(0); }

    void OnShow() override {
        ui::hide(m_mainWidget, "label_exp");
        ui::hide(m_mainWidget, "image_num_1");
        if (m_scoreKind >= 1 && m_scoreKind <= std::ssize(GAINS)) showGain(GAINS[m_scoreKind - 1]);
        PlayAnimWithID(APPEARS, [this](int, int) { pauseAction(); });
    }

    void showGain(const Gain& gain) {
        if (const SDUnion* row = SDUnion::GetElementByIntId(int(gain.society) + 1))
            ui::setIcon(m_mainWidget, "image_head_bg/image_head_16", row->union_points_icon);
        ui::setGain(
            m_mainWidget, "label_exp_num", UnionData::getInstance().detail(gain.society).*gain.points);
    }

    void pauseAction() {
        if (std::exchange(isLeaving, true)) return;
        after("pause", PAUSE_SECONDS, [this] { animationDisappears(); });
    }

    void animationDisappears() {
        PlayAnimWithID(DISAPPEARS, [this](int, int) { CloseMe(); });
    }
};

const Window<UILevelUpAction> window(_UI_LEVEL_UP_ACTION);

}  // namespace
