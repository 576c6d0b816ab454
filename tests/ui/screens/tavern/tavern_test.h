// The player in the tavern of Kingsmouth, with 50,000 silver, 120 gold and 26 of 60 sailors.
#pragma once
#include "core/doors/story.h"
#include "data/models/hero.h"
#include "support/screen_test.h"
#include "support/test_tables.h"
#include "ui/screens/tavern/tavern.h"

namespace wire {
struct GetBarInfoResult;
}

class TavernTest : public ScreenTest {
protected:
    static constexpr int KINGSMOUTH = 3, VILLAGE = 12;

    WeakPtr<UITavern> tavern;

    TavernTest() {
        hero().lastCityId = KINGSMOUTH;
        hero().curCityAreaId = 3;
        hero().gender = MAN;
        hang(doors::checkTaskAction, [] { return 0; });
        hang(doors::checkCompanionTaskAction, [] { return 0; });
    }

    // These members take the place of the practice server's.
    void enter(const std::string& members = R"("failed": 0)") {
        answers<wire::GetBarInfoResult>(R"({"$like": "GetBarInfoResult", )" + members + "}");
        if (tavern) tavern->remove();
        tavern = &open<UITavern>();
        seconds(0.6);
    }

    static std::string notice() { return text("label_dropitem_tiptext"); }
};
