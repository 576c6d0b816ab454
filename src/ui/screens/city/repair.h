// Repairing the fleet without a walk to the shipyard. The server lists the ships, and the player is offered
// what silver can mend; when that is done, or there is nothing of the kind, what only premium currency can.
//
// It has no view. It is a child of the city, over which its questions open, so that it hears its own replies.
#pragma once
#include <functional>

#include "net/proto/message.h"
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"

class QuickRepair : public UIBasicLayer {
public:
    struct News {
        std::function<void()> fleetListed;  // an offer may follow
        std::function<void()> nothingLeft;  // to repair
    };

    QuickRepair(UIBasicLayer& city, News news) : city(city), news(std::move(news)) { use(replies); }

    void begin();

private:
    static const ReplyTable<QuickRepair> replies;

    UIBasicLayer& city;
    News news;

    void offer(const wire::GetFleetAndDockShipsResult& fleet);
};
