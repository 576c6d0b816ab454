// The HUD's numbers: the hero's levels, supplies and crew with their warnings, the day, the place, and the
// items that help at sea.
#pragma once
#include <optional>

#include "ui/screens/sailing/hud/hud_part.h"

namespace wire {
struct GetAvailCrewNumResult;
struct QueryItemResult;
}  // namespace wire

class Readouts : public HudPart {
public:
    explicit Readouts(UISailHUD& hud);

    void showStocks();      // supplies and crew
    bool showDay(int day);  // false when that is on show already

private:
    struct Gauge;
    static const ButtonTable<Readouts> buttons;
    static const ReplyTable<Readouts> replies;
    static const EventTable<Readouts> events;

    std::optional<int> m_requiredCrew;  // there are no warnings before the server has told it
    std::optional<int> m_lastSailingDay;

    void showStock(const Gauge& gauge, int amount, int most, bool isShort);
    void setOpenPic(const Gauge& gauge, bool isUrgent);  // the look of its warning
    void showProgress();
    void crewNeedTold(const wire::GetAvailCrewNumResult& need);
    void ShowSeaProp(const wire::QueryItemResult& counts);
    void explainWarning(Widget& button);
    void explainIcon(Widget& icon);
};
