// Buys the dock's supplies, hires and dismisses its sailors, and keeps the fleet's figures up with the
// answers. Of an order for both, the sailors follow when the supplies are aboard. It also answers for what
// the automatic trade's window orders.
#pragma once
#include <functional>

#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/screens/dock/purchase_rules.h"

namespace wire {
struct AddSupplyResult;
struct FireCrewResult;
struct GetCrew;
struct GetCrewResult;
}  // namespace wire

class Purser : public ScreenPart {
public:
    Purser(UIBasicLayer& dock, FleetInPort& fleet);

    void order(Purchase purchase);

    // The automatic purchase: once a visit, if it is on. `then` follows when all is aboard, or refused.
    void supplyAndSailorFresh(std::function<void()> then = [] {});

private:
    static const ReplyTable<Purser> replies;

    FleetInPort& fleet;
    bool m_autoBuyDone = false;
    std::function<void()> afterAutoBuy;  // while it goes on

    void changeCrew(int sailors);
    void supplied(const wire::AddSupplyResult& reply);
    void suppliesRefused(int code);
    void showFleet() const;
    void hired(const wire::GetCrewResult&, const wire::GetCrew& asked);
    void hiringRefused(const Reply& reply);
    void dismissed(const wire::FireCrewResult& reply);
    void fastHireReckoned();
    void endAutoBuy();
};
