// Sailors: a round for those in the tavern, hiring and dismissal. Each begins by asking for the fleet's
// figures.
#pragma once
#include "ui/screens/tavern/page.h"
#include "ui/screens/tavern/speech_bubble.h"

namespace wire {
struct BarConsumeResult;
struct FireCrewResult;
struct GetAvailCrewNumResult;
struct GetCrewResult;
}  // namespace wire

namespace tavern {

class SailorsPage : public Page {
public:
    SailorsPage(UIBasicLayer& tavern, Visit& visit, SpeechBubble& bubble);

    void open() override;

private:
    enum class Errand { treat, hire, dismiss };

    static const ReplyTable<SailorsPage> replies;

    SpeechBubble& bubble;
    Errand errand = Errand::hire;  // the request does not tell
    bool areTreated = false;       // once a visit

    int guests() const;
    void showTreatState();
    void begin(Errand chosen);
    void crewTold(const wire::GetAvailCrewNumResult& figures);
    void crewRefused(int code);
    void openSailorConfirm(const wire::GetAvailCrewNumResult& figures);
    void treated(const wire::BarConsumeResult& reply);
    void hired(const wire::GetCrewResult& reply);
    void hiringRefused(int code);
    void dismissed(const wire::FireCrewResult& reply);
};

}  // namespace tavern
