// The port city: where the player stands between voyages, with every building and panel one tap away.
//
// It asks for the city's data and waits behind the loading picture. Each such reply builds the scene anew
// (showBarData) and starts the jobs that follow an arrival, one after the other. Each concern is a small
// class with tables of its own (parts.h), and they share a CityVisit; this one makes them, passes on what
// comes in, and has what other features call. Its rules are in city_rules.h.
//
// The running scene owns it; other features reach it through core/doors/main_city.h alone. Main thread only.
#pragma once
#include <memory>

#include "ui/common/dialogs/impasse.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/city/city_rules.h"

namespace wire {
struct CheckMailBoxResult;
struct GetCurrentCityDataResult;
}  // namespace wire

class UIMain : public UIBasicLayer {
public:
    static RefPtr<UIMain> createMainLayer();
    static UIMain* onShow();  // null anywhere but in the city

    UIMain();
    ~UIMain() override;
    bool init() override;
    void onEnter() override;
    void onExit() override;
    void menuCall_func(Widget& touched) override;
    void notifyCompleted(JobIndex ended) override;

    // What other features tell and ask (doors.cpp). How the player stands:
    void updateMailNumber();  // asks what is new; the reply sets the marks
    bool isCityHostile() const;
    void openGuardChat(GuardChat from);  // the first that applies, from that one on

    // What he bought elsewhere:
    void flushSudanMaskNum(int bought);
    void updataDorpserviceTime(int64_t secondsLeft, int type);  // a drop-rate boost
    void showEscort(bool isUnderWay);                           // out of sight until it ends
    void closeRainEffect();

    void showGiftPackBg(bool shown);  // an entry of the event column

    // The goods of the side task, which the quest book hands in too:
    bool getIsCanDeliverGoods() const;
    void setIsCanDeliverGoods(bool can);
    bool getIsMainDeliverGoods() const;
    void setIsMainDeliverGoods(bool fromHere);

private:
    struct Parts;
    static const ReplyTable<UIMain> replies;
    static const EventTable<UIMain> events;

    RefPtr<Node> sceneFile;  // joins the scene with the first city data
    std::unique_ptr<Parts> parts;
    Impasse impasse;
    bool m_waitCompanionItems = false;  // the city's data are asked for after these
    bool isEscorted = false;            // the next data count as a landing
    WeakPtr<Node> m_savedRefNode;

    void askForFirstData();
    void companionItemsTold();
    void initRes();
    void prepareWidgets(Widget* root);

    void cityDataTold(const wire::GetCurrentCityDataResult& city);
    void cityDataRefused(const Reply& refusal);
    void showBarData();
    void mailBoxTold(const wire::CheckMailBoxResult& mailBox);
    void getAllUnreadImage(const wire::CheckMailBoxResult* mailBox);  // null does nothing

    void startClocks();  // updateBySecond, until nothing counts any more
    void updateBySecond();
    void InitSailRacingStatus();

    void SetRefNode();
    void UnSetRefNode();
};
