// The sea of the tutorial's first voyage. It leads the player along a lane (course.h): whenever the ship lies
// still and nothing else is on show, a marker waits for a tap. On the way come one fight and one discovery.
// Its scene owns it. Main thread only.
#pragma once
#include <optional>

#include "game/sea/sea_event.h"
#include "ui/screens/sailing/voyage_screen.h"
#include "ui/screens/tutorial/sea/course.h"
#include "ui/screens/tutorial/sea/guide_sail_hud.h"

namespace wire {
struct EmailLoginResult;
struct EndFightResult;
struct GetNextMapBlockResult;
struct GetSailInfoResult;
struct LeaveCityResult;
struct ReachCityResult;
struct SeaBlockInfo;
struct TriggerSeaEventResult;
}  // namespace wire

class CityIcons;
class UIGuideShip;
class UINPCShip;

class UIGuideSailManage : public VoyageScreen {
public:
    explicit UIGuideSailManage(Point position = NO_POSITION, bool resumes = false);
    ~UIGuideSailManage() override;

    // These two exist once the server has answered.
    UIGuideShip& ship() const { return *m_ship; }

    UIGuideSailHUD& hud() const { return *m_hud; }

    bool isFarFromEnemy() const;

    // How the server has answered to the fight.
    void leaveEnemyBehind() { m_course->leaveEnemyBehind(); }

    void meetEnemyAgain();

    void showMarker();  // for a ship that lies still, unless the sea is held

    // What the ship comes to.
    void setHandPicPosByNationId(Point from, Point to);
    void openfindNewCity(int cityId);
    void openDialog(int cityId);

    bool init() override;
    void update(double frameTime) override;

private:
    static const ReplyTable<UIGuideSailManage> replies, voyageReplies;

    std::optional<GuidedCourse> m_course;
    NRGuideSeaEventManage m_seaEventManage;

    RefPtr<Node> m_seaObjectLayer;  // in the world
    RefPtr<CityIcons> m_cities;
    RefPtr<UIGuideShip> m_ship;
    RefPtr<UIGuideSailHUD> m_hud;
    RefPtr<Widget> m_guideMarker;
    std::vector<RefPtr<UINPCShip>> m_guardShips;

    int m_lastFightEventId = 0;
    bool m_guardFightStarted = false;
    bool m_returnToCity = false;

    // departure.cpp
    void leftCity(const wire::LeaveCityResult& departure) override;
    void resumed(const wire::GetSailInfoResult& voyage) override;
    void loginAnswered(const wire::EmailLoginResult& login);
    void initNetworkData(const wire::LeaveCityResult& departure);
    void buildSea(const wire::LeaveCityResult& departure);
    void initStatic(int fightNpcId);
    void takeSeaData(const wire::LeaveCityResult& departure);  // also when it is told again

    // guide_sail_manage.cpp
    void standStill(bool isHeld) override;
    void hideMarker();
    void markerTouched();
    void genenrateEvent(const wire::SeaBlockInfo* block);
    void checkGuardShip();

    void positionReported(const wire::GetNextMapBlockResult& report);
    void eventResolved(const wire::TriggerSeaEventResult& outcome);
    void fightEnded(const wire::EndFightResult& result);
    void arrived(const wire::ReachCityResult& arrival);
    void arrivalRefused(int code);
};
