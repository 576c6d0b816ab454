// The statistics page: levels, money, licences, the nations' goodwill, the signature, and who hunts the hero.
// While the tutorial lasts it draws nothing, and the guided screen fills the view.
#pragma once
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/character/role/signature.h"

namespace wire {
struct GetPersonalInfoResult;
}

class UICenterCharactorRole : public UIBasicLayer {
public:
    explicit UICenterCharactorRole(std::function<void()> openTitles) : openTitles(std::move(openTitles)) {}

    void onEnter() override;

private:
    static const ButtonTable<UICenterCharactorRole> buttons;
    static const ReplyTable<UICenterCharactorRole> replies;
    static const EventTable<UICenterCharactorRole> events;

    const std::function<void()> openTitles;
    wire::Owned<wire::GetPersonalInfoResult> m_personalInfo;
    Signature m_signature{*this};
    int m_attempts = 0;

    Widget* view() const;

    void openCenterRole();
    void infoRefused(int code);
    void flushRoleInfomation(const wire::GetPersonalInfoResult& info);
    void showHead(const wire::GetPersonalInfoResult& info);
    void showFigures(const wire::GetPersonalInfoResult& info);
    void showRelations(const wire::GetPersonalInfoResult& info);
    void FlushPlayerTitle();
    void openBussinessView();

    void ShowWantedInfo();
    void showWantedPanel(bool shown);
};
