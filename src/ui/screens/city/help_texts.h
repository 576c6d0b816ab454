// The help texts on the city's buttons, their switch, and the one-time guide that points the player to it
// with a glow and a bubble.
#pragma once
#include "ui/screens/city/visit.h"

class HelpTexts : public CityPart {
public:
    explicit HelpTexts(CityVisit& visit);

    void sceneStandsStill() { hasFadedIn = true; }  // its entry animation is over

    bool initHelpText();  // once, when the scene stands still; false until then, and after
    void CheckHelpTextButtonGuide();

private:
    static const ButtonTable<HelpTexts> buttons;

    bool hasFadedIn = false, m_helpGuideChecked = false;

    void switchHelpTexts();
};
