// The tavern's lesson: the newcomer stands a round and hires a crew. Every figure is fixed, and the server
// hears nothing of it.
#pragma once
#include "ui/screens/tutorial/guided_screen.h"

class UIGuideTarven : public GuidedScreen {
public:
    static RefPtr<UIGuideTarven> createPupLayerGuide() { return make<UIGuideTarven>(); }

    bool init() override;

    void showHost(bool shown, double delay) override;

private:
    static const Lesson<UIGuideTarven> lesson;

    bool areTreated = false;

    void initStatic();
    void updateCoin();

    Widget* chat() const;
    void showChat(const std::string& portrait, const std::string& speaker, const char* key);
    void showBarGirlChat();
    void showAideChat();
    void anchorAction();
    void closeBarGirlChat();

    void mainButtonMoveToLeft();
    void mainButtonMoveToRight();
    void openOtherMainButton();

    void openSailorDialog();
    void initSailor(Widget* room);
    void askForDrinks();
    void payForDrinks();
    void openSailorConfirm();
    void crewSailorsAccount();
    void finish();
};
