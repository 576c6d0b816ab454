// The defence while the war is fought: the wall and its repairs, the super fire, and the way to the command
// room. A city that has fallen takes nothing more.
#pragma once
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/nationwar/amounts.h"
#include "ui/screens/nationwar/fort/war_clock.h"

namespace wire {
struct EnhanceAttackResult;
struct GetCityPrepareStatusResult;
struct RepairCityDefenseInWar;
struct RepairCityDefenseInWarResult;
}  // namespace wire

namespace nationwar {

class WarPage : public ScreenPart {
public:
    explicit WarPage(UIBasicLayer& fort);

    void openOnGoingWarPanel(Widget* page, const wire::GetCityPrepareStatusResult& status);
    void countSecond();

private:
    static const ButtonTable<WarPage> buttons;
    static const ReplyTable<WarPage> replies;

    bool m_hasFallen = false;
    int64_t m_maxHp = 0, m_maxPowerAttack = 0;
    SuperFire m_superFire = SuperFire::charging;
    int64_t m_repairSecondsLeft = 0, m_superFireSecondsLeft = 0;

    Widget* view() const;
    void showWall(int64_t hp);
    void showCharge(int64_t pool);
    void showTimers();
    void explainRepair();
    void explainSuperFire();

    bool refusesAsFallen();  // and says so
    void askForAmount(const AmountQuestion& question, AmountTyped confirmed);
    void closeAmountDialog();
    void tellNothingTyped(const char* text);
    void enterCommandRoom();
    void SuperFireByCoin();
    void repairWallByNticket(Currency currency);
    void BuyMercenary();

    void flushOnWarDurable(const wire::RepairCityDefenseInWarResult& reply);
    void flushOnWarGun(const wire::EnhanceAttackResult& reply);
    void repairRefused(int code, const wire::RepairCityDefenseInWar& asked);
    void refused(int code);
};

}  // namespace nationwar
