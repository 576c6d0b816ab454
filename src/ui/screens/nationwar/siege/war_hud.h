// What lies over a siege: the wall, the hero's ships, the time until he may retreat safely, the chat, and the
// notice of every end. It shows a turn's losses only as the shots land. The battle owns it and hears its
// replies.
#pragma once
#include <optional>

#include "ui/common/chat/chat_ticker.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/nationwar/siege/siege_rules.h"

namespace wire {
struct StartAttackCityResult;
}

class WarManage;

class UINationWarHUD : public UIBasicLayer {
public:
    enum class Notice { timeOver, fleetSunk, cityBreached, retreat, silentServer };

    static RefPtr<UINationWarHUD> createWarUI(WarManage& battle, const wire::StartAttackCityResult& start);

    UINationWarHUD(WarManage& battle, const wire::StartAttackCityResult& start);
    bool init() override;
    void onExit() override;

    bool closeLoadingView();  // false when it was closed before
    void setCityAndShipFleetInfo(const nationwar::CityWall& wall, const nationwar::SiegeFleet& fleet);

    void cityAttackShip(int64_t damage, size_t shipIndex);
    void shipAttackCity(int64_t damage);
    void showWallRecovering();
    void breachIfWallFell();  // at the end of a turn, also by fleets that are not on the map
    void cityDied();          // if it has, the siege ends
    void ShowCityBreached();

    void openTipsView(Notice notice);
    void countryWarStop();

private:
    static const ButtonTable<UINationWarHUD> buttons;

    WarManage& battle;
    nationwar::CityWall m_wall;     // its `startHp` is what is shown
    nationwar::SiegeFleet m_fleet;  // likewise the `hp` of its ships
    int64_t m_warSecondsLeft;
    int m_retreatSecondsLeft = 180;
    int m_loadingTip = 0;
    bool m_hasPlayerDied = false;
    std::optional<ChatTicker> m_chat;

    Widget* view() const;
    void showFleet();
    void updateShipDuable(size_t shipIndex);
    void updateCityDuable();
    void openLoadingView();
    void changeLabel();
    void updateBySecond();
};
