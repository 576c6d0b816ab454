// Asks for the cities of the nation that holds the hero's city, and opens one of the pop-ups that list them.
#pragma once
#include "ui/common/players/card.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"

namespace wire {
struct GetForceCityResult;
}

class NationCities : public ScreenPart {
public:
    enum class Shown { figures, manufactureBonus, topInvestors };

    explicit NationCities(UIBasicLayer& screen, CardHandlers cards = {});  // for the cards of the investors

    void show(Shown what);

private:
    static const ReplyTable<NationCities> replies;

    const CardHandlers cards;
    Shown wanted = Shown::figures;

    void told(const wire::GetForceCityResult& force);
};
