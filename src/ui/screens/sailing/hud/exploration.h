// A salvage, a search or a scouting: the request, the crew at work, what may happen to it meanwhile, and the
// window with the result. While it lasts the ship lies still and nothing else begins. It is over when its
// last window has closed, or when the server does not grant it. Marks on the map, which lead into a maze too,
// are opened here.
#pragma once
#include "ui/screens/sailing/exploration/windows.h"
#include "ui/screens/sailing/hud/hud_part.h"

namespace wire {
struct GeographyResult;
struct NewSalvageResult;
struct SeaSearchResult;
}  // namespace wire

class Exploration : public HudPart {
public:
    explicit Exploration(UISailHUD& hud);

    void begin(CONFIRM_INDEX_EXPLORE kind);
    void openNote(const Entrance& entrance);

    void openCheifChat();  // the chief mate reminds the player of it
    void abandon();        // the link is lost, or the crew

private:
    static const ReplyTable<Exploration> replies;

    CONFIRM_INDEX_EXPLORE m_kind = {};
    Point m_place;
    Hold m_result;  // of the sea, from the result to the end
    Holdable m_running{[this](bool isOn) { isOn ? began() : ended(); }};  // the last member: it ends first

    void startExplore(CONFIRM_INDEX_EXPLORE kind);
    void began();
    void ended();
    void PackageOverSize();

    void salvaged(const wire::NewSalvageResult& reply);
    void searched(const wire::SeaSearchResult& reply);
    void scouted(const wire::GeographyResult& reply);
    template <class Result>
    void work(const Result& reply, void (Exploration::*show)(const Result&, const Hold&));
    template <class Result>
    void meetIncident(const Result& reply);
    void showSalvage(const wire::NewSalvageResult& result, const Hold& hold);
    void showSearch(const wire::SeaSearchResult& result, const Hold& hold);
    void showScouting(const wire::GeographyResult& result, const Hold& hold);
    template <class Result>
    void tellGainSoon(const Result& result);

    void offer(const Entrance& entrance, const Hold& hold);
    void prepareExpedition(const Entrance& entrance, const Hold& hold);
};
