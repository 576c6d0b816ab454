// The screen of the two pirate events, in a scene of its own: their boss, who is attacked at sea
// (boss_event.cpp), and their siege of a city (siege_event.cpp). This is what both have: the bar with the
// event's state, the first mate's introduction, three main buttons whose panels slide in from the left, and
// the way into the battle. Opened through core/doors/pirates.h. Main thread only.
#pragma once
#include <array>

#include "data/fight_kinds.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

namespace wire {
struct EngageInFightResult;
}

class List;

class UIPriate : public UIBasicLayer {
public:
    static void showInOwnScene(const RefPtr<UIPriate>& screen);

    void menuCall_func(Widget& touched) override;

protected:
    static constexpr const char *FIRST_BUTTON = "button_city_info", *SECOND_BUTTON = "button_hall_of_honor",
                                *THIRD_BUTTON = "button_investment";
    static constexpr int NONE = -1;

    struct Setting {
        std::string title;
        const char* backdrop;
        const char* introduction;             // a text key
        std::array<const char*, 3> captions;  // the keys of the main buttons
    };

    bool m_buttonsEnabled = true;  // not while a panel is on its way

    void setUp(const Setting& setting);  // also starts the ticks
    virtual void updateBySecond() = 0;
    void stopTicks();

    Widget* stateBar() const;
    void showState(bool isOn);
    void showTimeLeft(const std::string& text);

    // Selects the main button and opens its panel, for the caller to fill while it slides in.
    Widget* presentPanel(const char* button, const char* file);
    // Each item of its "listview_rules" gets the text of the stem and its number, from 1.
    static List* listRules(Widget* panel, const std::string& keyStem);

    void attack(int eventId, FightType type, int level);

private:
    static const ReplyTable<UIPriate> replies;

    const char* m_currentPanel = nullptr;  // its scene file

    void attackPirateGuardEnterScene(const char* introduction);
    void attackPirateGuardExitScene();
    void changeMainButtonState(std::string_view selected);
    void fightBegins(const wire::EngageInFightResult& fight);
    void fightRefused(int code);
};
