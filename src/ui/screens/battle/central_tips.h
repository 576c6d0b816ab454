// The notices that rise from the middle of a battle's screen, one after the other: who has sunk whom, and how
// the captains' fights go.
#pragma once
#include <deque>

#include "game/battle/happenings.h"

class Widget;

class CentralTips {
public:
    explicit CentralTips(Widget* view) : view(view) {}

    void pushFightingCentralTips(const FIGHTING_CENTER_TIP_DATA& notice) { m_vCentralTips.push_back(notice); }

    void pass(double seconds);  // of the running battle

private:
    Widget* const view;
    std::deque<FIGHTING_CENTER_TIP_DATA> m_vCentralTips;
    double m_fCentralTipDelay = 0;

    void showFightingCentralTips();
};
