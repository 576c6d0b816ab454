// What the city consists of. Buttons and replies are offered to them in this order: "image_head_player_bg" is
// of the buildings, and what else begins with "image_head" of the delivery.
#pragma once
#include "ui/common/chat_ticker.h"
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
    Badges badges{visit.root};
    StatusPanel status{visit};
    Street street{visit};
    CityGuard guard{visit, street};
    Buildings buildings{visit, guard};
    FeatureButtons features{visit};
    Hints hints{visit};
    QuickActions quickActions{visit, buildings, hints};
    GoodsDelivery delivery{visit};
    TaskNews tasks{visit, delivery};
    CityRewards rewards{visit, badges};
    EventEntries entries{visit, badges};
    Invitation invitation{visit};
    CityRaceClock race{visit};
    WarLosses warLosses{visit, status};
    HelpTexts helpTexts{visit};
    JobQueue jobs{visit, guard, street, helpTexts};
};
