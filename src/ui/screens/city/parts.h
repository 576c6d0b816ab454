// What the city consists of. Buttons and replies are offered to them in this order: "image_head_player_bg" is
// of the buildings, and what else begins with "image_head" of the delivery.
#pragma once
#include "ui/common/chat/chat_ticker.h"
#include "ui/screens/city/event_entries.h"
#include "ui/screens/city/feature_buttons.h"
#include "ui/screens/city/invitation.h"
#include "ui/screens/city/job_queue.h"
#include "ui/screens/city/latest_notice.h"
#include "ui/screens/city/main_city.h"
#include "ui/screens/city/quick_actions.h"
#include "ui/screens/city/race_clock.h"
#include "ui/screens/city/rewards.h"
#include "ui/screens/city/task_news.h"
#include "ui/screens/city/war_losses.h"
#include "ui/screens/city/weather.h"

struct UIMain::Parts {
    CityVisit visit;
    RefPtr<CityWeather> weather = make<CityWeather>();
    ChatTicker ticker{visit.screen, visit.root, keepLatestNotice};
    Badges badges{visit.root};                           // what moves in the event column
    StatusPanel status{visit};                           // portrait, money, levels, the wanted sign
    Street street{visit};                                // the two people who wait there
    CityGuard guard{visit, street};                      // and the first mate
    Buildings buildings{visit, guard};                   // the ways into them
    FeatureButtons features{visit};                      // quests, mail, store, map, ...
    Hints hints{visit};                                  // the icons under the purse
    QuickActions quickActions{visit, buildings, hints};  // what some of them offer
    GoodsDelivery delivery{visit};                       // of the side task
    TaskNews tasks{visit, delivery};                     // the dot on the quest book
    CityRewards rewards{visit, badges};                  // the marks of those that wait
    EventEntries entries{visit, badges};                 // the event column
    Invitation invitation{visit};                        // of friends
    CityRaceClock race{visit};
    WarLosses warLosses{visit, status};
    HelpTexts helpTexts{visit};
    JobQueue jobs{visit, guard, street, helpTexts};  // what follows an arrival
};
