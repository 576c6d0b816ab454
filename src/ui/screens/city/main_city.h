// The port city: where the player stands between voyages, with every building and panel one tap away.
//
// It asks for the city's data and waits behind the loading picture. Each such reply builds the scene anew
// (showBarData) and starts the jobs that follow an arrival, one after the other (doNextJob). The class has
// one source file for each concern, and each block below names its file. What can stand alone is a small
// class beside it: the weather, the people in the street, the chat ticker, the guard's speech, the event
// column and its badges, the hint strip, the repair, the rating and the panels (city_panel.h). Its rules are
// in city_rules.h.
//
// The running scene owns it; other features reach it through app/doors/main_city.h alone. Main thread only.
#pragma once
#include <cstdint>
#include <memory>

#include "data/things.h"
#include "net/proto/message.h"
#include "ui/common/cities/tax_view.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/story_fades.h"
#include "ui/framework/tables.h"
#include "ui/screens/city/badges.h"
#include "ui/screens/city/city_rules.h"
#include "ui/screens/city/hint_strip.h"
#include "ui/screens/city/rating.h"

class ChatTicker;
class CityWeather;
class GuardSpeech;
class QuickRepair;
class Street;
enum class SCENE_TAG : int;

class UIMain : public UIBasicLayer {
public:
    // main_city.cpp
    static RefPtr<UIMain> createMainLayer();
    static UIMain* onShow();  // null anywhere but in the city
    UIMain();
    ~UIMain() override;
    bool init() override;
    void onEnter() override;
    void onExit() override;

    // touches.cpp
    void menuCall_func(Widget& touched) override;

    // job_queue.cpp. Whoever ends what a job has started goes on with the next.
    void notifyCompleted(int step) override;
    void newbieGuideEnd();  // the aide sees the novice off

    // status_panel.cpp
    void flushCionAndGold(Money purse);  // also stores it
    void flushExpAndRepLv();             // shows what the hero holds

    // marks.cpp
    void updateMailNumber();  // asks what is new; the reply sets the marks
    void flushVActivityBonus();

    // guard.cpp
    void openGuardChat(GuardChat from);  // the first that applies, from that one on
    void flushSudanMaskNum(int bought);

    bool isCityHostile() const { return standing().owesLandingFee; }

    // scenery.cpp
    void closeRainEffect();
    void showEscort(bool isUnderWay);

    // hints.cpp
    void updataDorpserviceTime(int64_t secondsLeft, int type);  // a drop-rate boost was bought

    // event_entries.cpp
    void showGiftPackBg(bool shown);
    void showVerify(bool shown);

    // For the quest book, which hands in the side task's goods too.
    bool getIsCanDeliverGoods() const { return tasks.m_isCanDeliverGoods; }

    void setIsCanDeliverGoods(bool can) { tasks.m_isCanDeliverGoods = can; }

    bool getIsMainDeliverGoods() const { return tasks.m_isMainDeliverGoods; }

    void setIsMainDeliverGoods(bool fromHere) { tasks.m_isMainDeliverGoods = fromHere; }

private:
    // What the server said last.
    wire::Owned<wire::GetCurrentCityDataResult> m_cityData;  // null before the first success
    wire::Owned<wire::CheckMailBoxResult> m_mailBox;         // likewise

    struct Arrival {
        bool m_isNewLanding = false;        // from the sea, not from a building
        bool isEscorted = false;            // the next data count as a landing
        bool m_waitCompanionItems = false;  // the city's data are asked for after these
        int m_cityKind = 0;                 // the type of the force that holds the city
        bool m_wantedByCityNation = false;
        int m_sudanMaskCount = 0;
    } arrival;

    struct Tasks {
        bool m_secondaryTaskReady = false;
        bool m_deliverQueryPending = true;  // nobody has asked yet whether the side task's goods are on board
        bool m_isCanDeliverGoods = false;   // they are
        bool m_isMainDeliverGoods = false;  // they are being handed in from here
    } tasks;

    struct Rewards {
        bool m_giftPackShown = false;
        bool m_activityBonusSeen = false;
        bool dailyRewardWaits = false;
        wire::Owned<wire::GetOnlineRewardListResult> m_onlineRewards;
        int m_onlineSeconds = 0;
        bool m_onlineRewardPending = false;  // one of them is not claimed yet
    } rewards;

    // main_city.cpp
    static const EventTable<UIMain> events;
    RefPtr<Node> sceneFile;  // joins the scene with the first city data
    Widget* root = nullptr;  // its main widget; null when the file is missing
    WeakPtr<Node> m_savedRefNode;
    void askForFirstData();
    void initRes();
    void prepareWidgets();
    void showBarData();
    void SetRefNode();
    void UnSetRefNode();

    // scenery.cpp
    RefPtr<CityWeather> weather;
    std::unique_ptr<Street> street;
    std::unique_ptr<ChatTicker> ticker;
    void bgMusicAndSound();
    void loadBackground();
    void loadCityInfo();
    void loadOtherInfo();
    void setMainLayerButton(bool bright);
    void checkBountyBoard();
    void checkBountyBoardSoon();

    // status_panel.cpp
    void updateCoinAndNticket();
    void ShowWantedStatus();

    // marks.cpp
    Badges badges;
    void getAllUnreadImage(const wire::CheckMailBoxResult* mailBox);  // null does nothing
    void showUnreadMarks(const wire::CheckMailBoxResult& mailBox);
    void showEventColumn(const wire::CheckMailBoxResult& mailBox);
    void showDailyRewardMark();
    void showRewardMark(bool shown);
    void askForSideTaskGoods(const wire::CheckMailBoxResult& mailBox);
    void showSideButtons();
    void FlushGetReward();
    void FlushDailyReward();

    // clocks.cpp
    struct Racing {
        bool m_racingStatusReady = false;
        int m_racingUseTime = 0, m_racingLeftTime = 0;  // seconds
        int64_t m_racingTimeToOpen = 0;
    } racing;

    void startClocks();  // updateBySecond, until nothing counts any more
    void updateBySecond();
    void countOnlineTime();
    void countBonusTimes();
    void countRacingTimes();
    void InitSailRacingStatus();

    // job_queue.cpp
    struct Jobs {
        int m_nextJobStep = 0;
        bool hasFadedIn = false;  // the scene's entry animation is over
        bool m_helpGuideChecked = false;
        bool m_mainTaskGuardShown = false;
    } jobs;

    RatingPrompt rating{*this};
    void startJobs();
    bool doNextJob(CityJob job);  // true when the next one follows at once
    void playDrama(JobIndex story);
    bool showOfflineReport();
    bool showTaskTracker();
    void IsShowMainAction();
    void OnDramaPlayEnd();
    void mainNpcgetPresentItem();
    bool initHelpText();  // once, when the scene stands still; true when it has gone on to the unlocks

    // guard.cpp
    std::unique_ptr<GuardSpeech> speech;
    GuardChat m_guardChatKind = GuardChat::none;
    bool m_presentItemsAsked = false;
    Standing standing() const;
    bool guardLetsPass(GuardChat objection);  // else he steps forward
    void say(GuardChat kind);
    void endGuardChat();
    void guardLineRead();
    void askForLandingFee();
    void askForDisguise();
    void askForPresents();

    // touches.cpp
    static const ButtonTable<UIMain> buildings, features, eventEntries, hintsAndPeople;
    bool isVillageWithout(const char* notice);
    bool enterGuarded(SCENE_TAG building);  // false when the player stays
    bool enterShipyard();                   // likewise
    void enterBank(Widget& touched);
    void takeUpEntry(const char* entry, Badge badge);
    void openCompanions();
    void openDailyReward();
    void openRacing();
    void openHolidaySale();
    void switchHelpTexts();
    void foldButtonBar();

    // quick_actions.cpp
    RefPtr<QuickRepair> repair;
    void addQuickRepair();
    void explainDamage();
    void explainCrewShortage();
    void explainOverweight();
    void askForQuickRepair();
    void offerBagExpansion();
    void offerDelivery();

    // replies.cpp
    static const ReplyTable<UIMain> replies;
    void cityDataTold(const wire::GetCurrentCityDataResult& city);
    void cityDataRefused(int code);
    void takeHolder(int nation);
    void mailBoxTold(const wire::CheckMailBoxResult& mailBox);
    void itemsCounted(const wire::QueryItemResult& reply, const wire::QueryItem& asked);
    void itemsNotCounted();
    void dailyRewardTold(const wire::GetDailyRewardResult& reply);
    void onlineRewardsTold(const wire::GetOnlineRewardListResult& reply);
    void bagExpanded(const wire::ExpandPackageSizeResult& reply);
    void bagNotExpanded(int code);

    // task_news.cpp
    struct TaskNews {
        bool mainTaskIsDone = false;  // and its reward waits
        wire::Owned<wire::TaskDefine> m_sideTask;
    } taskNews;

    static const ReplyTable<UIMain> taskReplies;
    void tasksTold(const wire::GetUserTasksResult& reply);
    void getMainTaskUnreadImage();
    bool hasTaskNews() const;
    void secondaryTaskCompleted();
    void secondaryTaskChecked(int code);
    void taskHandled(const wire::HandleTaskResult& reply);
    void showDeliveryFeedback(const wire::HandleTaskResult& reply);
    void presentsTold(const wire::GetPretaskItemsResult& reply);

    // landing.cpp
    static const ReplyTable<UIMain> landingReplies;
    void landingFeePaid(const wire::PayLandingFeeResult& reply);
    void disguiseWorn();
    void landingRefused(int code);
    void warLossesTold(const wire::ReduceInNationWarResult& reply);
    void warLossesRead();

    // hints.cpp
    HintStrip hints;
    void showSailorOrShipDur();
    void showBagOverWeight();
    void showDorpservice();
    void showInsuranceHints(const wire::CheckMailBoxResult& mailBox);
    void buttonImageNotifyShow();
    void initAndFlushDropRateView();
    void FlushServiceView();
    void showBuffNotice(const char* key, int64_t secondsLeft);

    // event_entries.cpp
    static const ReplyTable<UIMain> entryReplies;
    void showLimitPackTime(int64_t secondsLeft);
    void showFaceBookInvitedHints(bool shown);
    void openGetFaceBookReward();
    void inviteBonusGiven(const wire::GetInviteBonusResult& reply);
    void openFacebookInviteOthers(int bonus);
    void inviteOthers();
    void openNewFeatures();
    void pirateAttackTold(const wire::GetPirateAttackInfoResult& attack);

    // panels.cpp
    WeakPtr<Node> panel;
    const std::shared_ptr<std::vector<NationTax>> m_cityTax = std::make_shared<std::vector<NationTax>>();
    template <class Kind, class Argument>
    void openPanel(Argument argument);
    void warTold(const wire::GetCityPrepareStatusResult& war);
    void warRefused(int code);
    void warIsOver();
    void openCityInformation();
    void openFastHire();
    void crewHired(const wire::GetCrewResult& reply);
};
