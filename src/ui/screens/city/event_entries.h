// The column of running events and offers at the side: which entries stand there, in which order, and what a
// touch opens.
#pragma once
#include "ui/screens/city/badges.h"
#include "ui/screens/city/visit.h"

namespace wire {
struct CheckMailBoxResult;
struct GetCityPrepareStatusResult;
struct GetPirateAttackInfoResult;
}  // namespace wire

class EventEntries : public CityPart {
public:
    EventEntries(CityVisit& visit, Badges& badges);

    void showEventColumn(const wire::CheckMailBoxResult& mailBox);
    void showGiftPackBg(bool shown);
    void showLimitPackTime(int64_t secondsLeft);  // of the gift pack, which shows until then
    void showVerify(bool shown);

private:
    static const ButtonTable<EventEntries> buttons;
    static const ReplyTable<EventEntries> replies;

    Badges& badges;
    bool m_giftPackShown = false;
    bool m_activityBonusSeen = false;

    void runIfNew(Badge badge, const char* entry);
    void takeUp(Badge badge, const char* entry);
    void openDailyReward();
    void openRacing();
    void openHolidaySale();
    void openBonusCentre();
    void openNewFeatures();
    void flushVActivityBonus();  // the one for the first purchase
    void pirateAttackTold(const wire::GetPirateAttackInfoResult& attack);
    void warTold(const wire::GetCityPrepareStatusResult& war);
    void warRefused(int code);
    void warIsOver();
};
