// Hiring sailors without a walk to the tavern: the server names its terms, a slider chooses how many.
#pragma once
#include <functional>

#include "ui/common/cities/city_panel.h"
#include "ui/common/crew/crew_rules.h"

namespace wire {
struct CalFastHireCrewResult;
struct GetCrewResult;
}  // namespace wire

class FastCrewHire : public CityPanel {
public:
    using Hired = std::function<void(const wire::GetCrewResult&)>;

    enum class NoBatchSize { meansOne, meansNoOffer };  // in the server's terms

    explicit FastCrewHire(Hired hired, NoBatchSize noBatchSize = NoBatchSize::meansOne);
    bool init() override;

private:
    static const ButtonTable<FastCrewHire> buttons;
    static const ReplyTable<FastCrewHire> replies;

    Hired hired;
    NoBatchSize noBatchSize;
    CrewQuote m_fastHireInfo;
    int m_fastHireCount = 0;

    void quoted(const wire::CalFastHireCrewResult& terms);
    void showFastHirePanelData();
    void fastHireCrewSliderChange(int percent);
    void choose(int count, int percent);
    void hire();
    void crewCame(const wire::GetCrewResult& reply);
    void refused(const Reply& reply);
    void endWithNotice(const char* key);
};
