// The shipyard's page on which the fleet is arranged: its order, its captains and strategies, the ships'
// names, and what lies in the dock. The rows are drawn from a Formation, which reaches the server as a whole
// when the player leaves the page. A child of the shipyard for as long as that stands. Main thread only.
#pragma once
#include <optional>

#include "ui/common/typing/editable_text.h"
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/screens/shipyard/fleet/formation.h"
#include "ui/screens/shipyard/hosted_page.h"

namespace wire {
struct FleetFormation;
struct FleetFormationResult;
struct GetFleetAndDockShipsResult;
}  // namespace wire

class UIShipyardFleet : public HostedPage {
public:
    void onEnter() override;

    // Shows the page. It runs for every list of ships that comes while this page is the chosen one.
    void updateFleetAndDockView(const wire::GetFleetAndDockShipsResult& reply);
    void save(Then then) override;
    void hide() override;

private:
    static const ButtonTable<UIShipyardFleet> buttons;
    static const ReplyTable<UIShipyardFleet> replies;

    Formation m_formation;
    std::vector<int> m_markedOrder;  // the fleet that the marks of broken equipment stand for
    std::optional<int> m_selectedShipId;
    bool m_cancelDockWarned = false;
    int m_renameTarget = 0;
    EditableText m_name{*this, {.boxName = "editbox_ship_name",
                                   .accepted = std::bind_front(&UIShipyardFleet::textFiledEvent, this)}};

    Widget* view() const;
    void flushFleetShipInfo();
    void flushDockShipInfo();
    void wireRow(Widget* row, int shipId);
    void wireFleetRow(Widget* row, int position);
    void updateFee();
    void select(std::optional<int> shipId);
    void changed();

    void moveSelectedShip();
    void moveOutOfFleet(int shipId);
    void moveOutOfDock(int shipId);
    void move(void (Formation::*how)(int), int shipId);
    void choosePosition(int position);
    void chooseCaptain(int position);

    void InitShipStrategy();
    void storeStrategies() const;
    void chooseStrategy(int position);
    void OnChooseStrategy(int position, NR_SHIP_STRATEGY strategy);

    void askForName(int shipId, Widget* label);
    void textFiledEvent(const std::string& name);

    void showShipDetail(int shipId);
    void showHelp();
    void openCabins();

    void sendDataToServer();
    void saved(const wire::FleetFormationResult& reply, const wire::FleetFormation& asked);
    void notSaved(int code);
};
