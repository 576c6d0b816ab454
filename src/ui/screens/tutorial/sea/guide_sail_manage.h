// The sea of the tutorial's first voyage. It shares the real sea's ground, cities, ship and views, and leads
// the player along a lane (course.h): whenever the ship lies still and nothing else is on show, a marker
// waits for a tap. On the way come one fight and one discovery. Its scene owns it. Main thread only.
#pragma once
#include <optional>

#include "game/sea/sea_event.h"
#include "ui/screens/tutorial/sea/course.h"
#include "ui/screens/tutorial/sea/guide_sail_hud.h"

class CityIcons;
class UIGuideShip;
class UINPCShip;

class UIGuideSailManage : public UIBasicLayer {
public:
    // Without a position it leaves the hero's city. With one, the voyage goes on from there.
    explicit UIGuideSailManage(std::optional<Point> position = std::nullopt);
    ~UIGuideSailManage() override;

    // These two exist once the server has answered.
    UIGuideShip& ship() const { return *m_ship; }

    UIGuideSailHUD& hud() const { return *m_hud; }

    // Whatever holds the sea ends in the second, on every way out. A ship that lies still gets its marker.
    void seaEventStart();
    void seaEventEnd();

    bool isFarFromEnemy() const;
    void GoBackCity();

    // What the ship comes to.
    void setHandPicPosByNationId(Point from, Point to);
    void openfindNewCity(int cityId);
    void openDialog(int cityId);

    bool init() override;
    void onEnter() override;
    void update(double frameTime) override;

private:
    static const ReplyTable<UIGuideSailManage> replies, voyageReplies;
    static const EventTable<UIGuideSailManage> events;

    const std::optional<Point> m_startPos;
    std::optional<GuidedCourse> m_course;
    NRGuideSeaEventManage m_seaEventManage;

    RefPtr<Node> m_mapLayer, m_seaObjectLayer;  // the second lies in the first
    RefPtr<CityIcons> m_cities;
    RefPtr<UIGuideShip> m_ship;
    RefPtr<UIGuideSailHUD> m_hud;
    RefPtr<Widget> m_guideMarker;
    std::vector<RefPtr<UINPCShip>> m_guardShips;

    int m_lastFightEventId = 0;
    bool m_guardFightStarted = false;
    bool m_returnToCity = false;

    // departure.cpp
    void leftCity(const wire::LeaveCityResult& departure);
    void resumed(const wire::GetSailInfoResult& voyage);
    void loginAnswered(const wire::EmailLoginResult& login);
    void departureFailed(int code);
    void initNetworkData(const wire::LeaveCityResult& departure);
    void buildWorld(const wire::LeaveCityResult& departure);
    void initStatic(int fightNpcId);
    void takeSeaData(const wire::LeaveCityResult& departure);  // also when it is told again

    // guide_sail_manage.cpp
    void showMarker();
    void markerTouched();
    void genenrateEvent(const wire::SeaBlockInfo* block);
    void checkGuardShip();
    void showSeaEvent(const NRSeaEvent& event);
    void leaveEnemyBehind();

    void positionReported(const wire::GetNextMapBlockResult& report);
    void eventResolved(const wire::TriggerSeaEventResult& outcome);
    void fightEnded(const wire::EndFightResult& result);
    void arrived(const wire::ReachCityResult& arrival);
    void arrivalRefused(int code);
};
