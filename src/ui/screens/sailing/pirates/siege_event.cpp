// The pirates' siege of a city: the three levels of its defence, the glory won so far, and the rules.
#include "core/doors/pirates.h"
#include "ui/framework/clocks.h"
#include "ui/framework/layout.h"
#include "ui/framework/numbers.h"
#include "ui/screens/sailing/pirates/pirate_event.h"
#include "wire/pirates.h"

namespace {

constexpr const char* LEVELS = "activity/navrelUI_activity_attackpirates_attack.csb";
constexpr const char* GLORY = "activity/navrelUI_activity_attackpirates_gloryscore.csb";
constexpr const char* RULES = "activity/navrelUI_activity_attackpirates_rules.csb";

// The opening reply brings all the figures that the panels show, so the three main buttons open
// theirs at once and only an attack goes to the server.
class PirateSiegeScreen : public UIPriate {
public:
    explicit PirateSiegeScreen(const wire::GetPirateAttackInfoResult& siege)
        : m_secondsLeft(siege.disToEnd), m_glory(siege.myExploitScore) {
        // Copies at most three entries, however many the server sends; when it sends fewer, the
        // rest stay 0.
        std::copy_n(siege.exploitSection, std::min(siege.n_exploitSection, m_tiers.size()), m_tiers.begin());
    }

    bool init() override {
        use(buttons);
        setUp({.title = ui::phrase("TIP_ACTIVITY_PIRATE_ATTACK_TITLE"),
            .backdrop = "res/activity_bg/pirate_1.jpg",
            .introduction = "TIP_PIRATE_ATTACT_AIDE_CONTENT",
            .captions = {"TIP_PIRATE_ATTACT_BUTTON_ATTACK", "TIP_PIRATE_ATTACT_BUTTON_SCORE",
                "TIP_PIRATE_ATTACT_BUTTON_RULES"}});
        return true;
    }

private:
    static const ButtonTable<PirateSiegeScreen> buttons;

    int64_t m_secondsLeft;
    int m_glory;
    std::array<int, 3> m_tiers = {};  // the glory that each reward takes

    // Counts down to 0 and shows it; the next tick finds nothing left, changes the bar to its
    // closed texts and stops the ticks. Unlike the boss's cycle, this one does not begin again. A
    // siege that is over on arrival goes that way in the first call, from setUp.
    void updateBySecond() override {
        showState(m_secondsLeft > 0);
        if (m_secondsLeft > 0) return showTimeLeft(ui::clockText(--m_secondsLeft % ui::DAY));
        ui::setPhrase(stateBar(), "image_time_off/label_event_0", "TIP_PIRATE_ATTACT_NOSTART_TITLE2");
        ui::setPhrase(stateBar(), "image_time_off/label_event_0_0", "TIP_PIRATE_ATTACT_NOSTART_TITLE3");
        stopTicks();
    }

    void openChooseLevel() { presentPanel(FIRST_BUTTON, LEVELS); }

    // The level is the tag of the touched button, so one entry in the button table can serve
    // buttons of different levels. The buttons stay off until fightRefused gives them back or the
    // battle begins.
    void attackAtLevel(Widget& button) {
        m_buttonsEnabled = false;
        attack(NONE, FightType::pirateAttack, button.tag());
    }

    void openFeatsOfIntegral() {
        constexpr float GAP = 10;
        Widget* panel = presentPanel(SECOND_BUTTON, GLORY);
        ui::setNumber(panel, "text_gp_num", m_glory);
        // The last tier is the full bar: with tiers of 10, 30 and 100, a glory of 50 fills half of
        // it.
        ui::setProgress(panel, "loadingbar_feats", m_glory, m_tiers.back());
        // The labels count from 1, so tier 0 goes into "text_gp_num_1_0".
        for (size_t tier = 0; tier < m_tiers.size(); ++tier)
            ui::setNumber(panel, "text_gp_num_" + std::to_string(tier + 1) + "_0", m_tiers[tier]);
        for (const char* paragraph : {"text_explanation_1", "text_explanation_1_0"})
            ui::SetTextContentSize(panel, paragraph, GAP);
    }

    // The panel has to be open first, as listRules fills the list inside it.
    void openPirateAttackRule() { listRules(presentPanel(THIRD_BUTTON, RULES), "TIP_PIRATE_ATTACT_RULES_"); }
};

const ButtonTable<PirateSiegeScreen> PirateSiegeScreen::buttons = {
    {FIRST_BUTTON, &PirateSiegeScreen::openChooseLevel},
    {SECOND_BUTTON, &PirateSiegeScreen::openFeatsOfIntegral},
    {THIRD_BUTTON, &PirateSiegeScreen::openPirateAttackRule},
    {"button_attack", &PirateSiegeScreen::attackAtLevel},
    {"button_backcity", &PirateSiegeScreen::button_callBack},
};

// Like the boss's screen, this one is reached through its door alone, and the reply need not
// outlive the call, since the constructor copies its figures.
const Hang hang(doors::pirateAttack, [](const wire::GetPirateAttackInfoResult& siege) {
    UIPriate::showInOwnScene(make<PirateSiegeScreen>(siege));
});

}  // namespace
