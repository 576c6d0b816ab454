// Out of reach, with village.h. The village's tavern, where sailors are hired: at once, or after a round of
// food and drink, which draws more of them for the rest of the visit.
#pragma once
#include <optional>

#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

namespace wire {
struct BarConsumeResult;
struct GetAvailCrewNumResult;
struct GetBarInfoResult;
struct GetCrewResult;
}  // namespace wire

class VillageTavern : public ScreenPart {
public:
    explicit VillageTavern(UIBasicLayer& village);

    bool warnsBeforeLeaving();  // once, that the round would be wasted

private:
    enum class HireMode { none, normal, withTreat };

    struct Terms {
        int guests = 0, hireFee = 0, treatCost = 0;
    };

    static const ButtonTable<VillageTavern> buttons;
    static const ReplyTable<VillageTavern> replies;

    std::optional<Terms> terms;  // none before the first answer
    HireMode m_nHireMode = HireMode::none;
    int64_t m_nTotalCrewNum = 0;
    bool m_bHosted = false, m_bExitWarning = false;
    int refusals = 0;

    void barTold(const wire::GetBarInfoResult& reply);
    void barRefused(int code);
    void flushVillagePup();
    void startHire(HireMode mode);
    void crewTold(const wire::GetAvailCrewNumResult& reply);
    void crewRefused(const Reply& reply);
    void offerTreat(const wire::GetAvailCrewNumResult& crew);
    void treated(const wire::BarConsumeResult& reply);
    void openSailorConfirm(const wire::GetAvailCrewNumResult& reply);
    void hired(const wire::GetCrewResult& reply);
    void hireRefused(const Reply& reply);
};
