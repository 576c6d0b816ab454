// The HUD's figures: hit points, supplies, the bag and what has been found. Most follow an event.
#pragma once
#include "ui/screens/maze/hud/part.h"

// Of the slots 2 to 4.
inline constexpr const char* MAZE_MEMBER_PANELS[] = {"panel_com_1", "panel_com_1_0", "panel_com_1_1"};

std::string mazeStageName();

class MazeStatus : public MazeHudPart {
public:
    explicit MazeStatus(IUIBase& hud);

    void UpdateFindTreasure();
    void UpdateSecretCnt();

private:
    static const EventTable<MazeStatus> events;

    Widget* panelOf(int slot) const;  // null for the leader's, and for one that there is not

    void UpdateMainHp();
    void UpdateMemberHp(int slot);
    void UpdatePackageSize();
    void UpdateSupplyCnt();
};
