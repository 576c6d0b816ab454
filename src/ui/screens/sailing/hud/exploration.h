// A salvage, a search or a scouting, from its request to EVT_EXPLORE_END. The sea is held meanwhile. SailData
// reads the reply and the windows under sailing/exploration show it; this opens each of them when the one
// before says so. It also opens what is marked on the map, and points out the first wreck.
#pragma once
#include <set>

#include "data/models/sail.h"
#include "ui/screens/sailing/hud/hud_part.h"

class Exploration : public HudPart {
public:
    explicit Exploration(UISailHUD& hud);

    void begin(CONFIRM_INDEX_EXPLORE kind);

    bool isPending() const { return !m_pending.empty(); }

    void openCheifChat();  // the chief mate reminds the player of it
    void forget();         // the model outlives the voyage
    void abandon();        // the link is lost

private:
    static const ButtonTable<Exploration> buttons;
    static const ReplyTable<Exploration> replies;
    static const EventTable<Exploration> events;

    std::set<CONFIRM_INDEX_EXPLORE> m_pending;

    void setPending(CONFIRM_INDEX_EXPLORE kind, bool isPending);
    void startExplore(CONFIRM_INDEX_EXPLORE kind);
    void send(CONFIRM_INDEX_EXPLORE kind);
    void refused();
    void salvageConditionTold(const wire::GetSalvageConditionResult& condition);
    void PackageOverSize();
    void openExploreEventsDelay();
    void openSearchResult();
    void openScoutResult();
    void openSalvageResult();
    void getCurSailFloating();
    void setExploreCrew();
    void exploreEnd();
    void openNote(Widget& mark);
    void showBackGroundChlippingNode();
    void removeChlippingNode();
};
