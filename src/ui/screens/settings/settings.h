// The settings: a main view with the two sound switches, and pages that are stacked on it. They lie over the
// running scene, which owns them, and while they show, windows attach to them. Others open them by the doors
// of core/doors/settings.h.
//
//     settings.cpp      opening and closing, the switches
//     account.cpp       the account, its password and address, the logout
//     information.cpp   help, legend, about, change log, credits, terms
//     support.cpp       notifications, the help desks, the feedback form, the built-in languages
#pragma once
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"

namespace wire {
struct GetChangeLogResult;
}

class UISetting : public UIBasicLayer {
public:
    static void openSettingLayer();
    static UISetting* shown();  // null while they are closed

    void onEnter() override;
    void onExit() override;
    void menuCall_func(Widget& touched) override;

    void closeTerms();

    // For other screens: no button of the settings leads to these.
    void openCustomService();                // the feedback form, beginning with its categories
    void customServiceFeedBack(bool alone);  // its writing page; alone, it stands in place of the settings
    void showLanguage(int language);         // the three built-in languages, only to look at
    void getChangeLogInfo(bool closing);     // opens the change log, and may make way for it
    void openChangLogView(const std::string& changeLog);  // the changes alone, as a plain page

private:
    static const ButtonTable<UISetting> mainButtons, accountButtons, informationButtons, supportButtons;
    static const ReplyTable<UISetting> accountReplies, informationReplies, supportReplies;
    static const EventTable<UISetting> events;

    WeakPtr<Node> m_savedRootRefNode;
    int m_feedbackCategory = 0;

    // settings.cpp
    void firstSettingView();
    void SetMainGlobalZOrder();
    void UnSetMainGlobalZOrder();
    void CloseUISetting();
    void closeMainView();
    void closePage();
    void leaveWhenEmpty();
    void switchMusic(Widget& panel);
    void switchEffects(Widget& panel);

    // account.cpp
    void viewMyAccount();
    void openResetAccount();
    void openPassword();
    void changePassword();
    void passwordChanged();
    void askLogout();
    void logout();

    // information.cpp
    void askAbout();
    void changeLogTold(const wire::GetChangeLogResult& reply);
    void changeLogRefused();
    void showInfoPanel(const std::string& changeLog);
    void openGameCredit();
    void useLicenseAgreement();
    void legendItemDetail();

    // support.cpp
    void openPushNotification();
    void sendFeedback();
    void feedbackTaken();
};
