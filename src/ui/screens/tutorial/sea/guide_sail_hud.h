// The interface over the first voyage: the real HUD's view with every button locked and full stocks, and the
// panels of the fight, the discovery, the landing and the arrival, each with the hand on its one way on. The
// guided sea owns it. Main thread only.
#pragma once
#include <optional>

#include "core/hold.h"
#include "net/proto/message.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/sailing/hud/main_view.h"

namespace wire {
struct AddDiscoveredCityResult;
struct EngageInFightResult;
struct GetCityStatusResult;
struct ReachCityResult;
}  // namespace wire

struct NRSeaEvent;
class UIGuideSailManage;

class UIGuideSailHUD : public UIBasicLayer {
public:
    // The sea reads and writes these.
    int64_t m_eventVersion = 0;  // of the sea's block
    int m_fightNpcId = 0;        // from 1 on: that fight is still open, and is taken up in the next frame

    explicit UIGuideSailHUD(UIGuideSailManage& sea) : sea(sea) {}

    void setShipPositon(Point position);
    void setSailingDay(int days);
    void setCrew(int crew, int most);
    void setSupplies(int supplies);

    void showSeaEvent(const NRSeaEvent& event);
    void closeFightPreview();  // the server has settled the fight
    void holdSea();  // for a fight, a discovery or a landing, of which no other one begins meanwhile
    void findNewCity(int cityId, Point onScreen);
    void openCountUI(const wire::ReachCityResult& arrival);
    void sailOnAfterRefusal(int code, const char* notice);  // which is read first, if the server refused

    bool init() override;
    void update(double frameTime) override;

private:
    static const ButtonTable<UIGuideSailHUD> buttons;
    static const ReplyTable<UIGuideSailHUD> replies;

    UIGuideSailManage& sea;
    std::optional<sea_view::MiniMap> m_miniMap;
    Hold m_encounter;
    bool m_inSafeArea = true;
    int m_discoveredCityId = 0;  // until its reward is given
    int m_landCityId = 0;
    wire::Owned<wire::EngageInFightResult> m_fightResult;  // while its preview is open

    Widget* root() const { return getViewRoot(HUD_VIEW); }

    void ShowSeaProp();
    void setExpAndFame();
    void sailOn();

    // panels.cpp
    void engage(int eventId, int forceFight);
    void flushBattleVS(const wire::EngageInFightResult& fight);
    void notEngaged(int code);
    void InitBattleWithLoading();
    void confirmDiscovery();
    void rewarded(const wire::AddDiscoveredCityResult& discovery);
    void findCityResult();
    void landCity(const wire::GetCityStatusResult& city);
    void land();
    void enterCity();
};
