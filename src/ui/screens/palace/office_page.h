// The office. On the first day of a cycle the mayor chooses the city's policy here; on the others everybody
// delivers the goods that it calls for.
#pragma once
#include "ui/screens/palace/demands.h"

namespace wire {
struct GetDevGoodsInfoResult;
}

namespace palace {

class OfficePage : public Page {
public:
    explicit OfficePage(Visit& visit);

    void open() override;

    void palaceTold() override { officeChoose(); }

    void timeShow() override;

private:
    static const ButtonTable<OfficePage> buttons;
    static const ReplyTable<OfficePage> replies;

    Demands demands{screen};
    int m_chosenDevDirection = 0;

    void officeChoose();
    void firstDayChosse(Widget* view);
    void demandsTold(const wire::GetDevGoodsInfoResult& told);
    void showAnnouncement(Widget* view, const char* label, const wire::GetDevGoodsInfoResult& told);
    void showOfficeAnnouncement(Widget* view, const wire::GetDevGoodsInfoResult& told);

    void firstDaybuttonChange();
    void chooseDirection(int number);
    void confirmDirection();
    void directionChanged();
};

}  // namespace palace
