// What the HUD consists of. Their buttons are asked in this order.
#pragma once
#include "ui/screens/sailing/encounters/fleet_view.h"
#include "ui/screens/sailing/encounters/lost_fight.h"
#include "ui/screens/sailing/encounters/npc_encounter.h"
#include "ui/screens/sailing/encounters/other_players.h"
#include "ui/screens/sailing/encounters/sea_events.h"
#include "ui/screens/sailing/hud/chief_mate.h"
#include "ui/screens/sailing/hud/discovery.h"
#include "ui/screens/sailing/hud/exploration.h"
#include "ui/screens/sailing/hud/explore_panel.h"
#include "ui/screens/sailing/hud/icon_row.h"
#include "ui/screens/sailing/hud/landing.h"
#include "ui/screens/sailing/hud/navigation.h"
#include "ui/screens/sailing/hud/news.h"
#include "ui/screens/sailing/hud/race_clock.h"
#include "ui/screens/sailing/hud/readouts.h"
#include "ui/screens/sailing/hud/sea_area.h"

// Members are built from top to bottom and destroyed in reverse. Two of them take an earlier one
// by reference, explorePanel from exploration and landing from race, so those must stay ahead of
// their users. While the parts are being built the HUD's m_parts is still null, so a part's
// constructor must not call a HUD method that goes through it.
struct UISailHUD::Parts {
    UISailHUD& hud;
    Navigation navigation{hud};
    Readouts readouts{hud};
    SeaArea area{hud};
    IconRow icons{hud};
    SeaNews news{hud};
    RaceClock race{hud};
    ChiefMate mate{hud};
    Exploration exploration{hud};
    ExplorePanel explorePanel{hud, exploration};
    Landing landing{hud, race};
    Discovery discovery{hud};
    NpcEncounter encounter{hud};
    LostFight lostFight{hud};
    OtherPlayers players{hud};
    SeaEvents seaEvents{hud};
    FleetView fleet{hud};

    // Nothing enters a part here by itself. A new part whose waiting must end with a lost link has
    // to be added to the list by hand.
    void stopWaiting() {
        for (HudPart* part : std::initializer_list<HudPart*>{&exploration, &explorePanel, &landing,
                 &discovery, &encounter, &lostFight, &players, &seaEvents, &fleet})
            part->stopWaiting();
    }
};
