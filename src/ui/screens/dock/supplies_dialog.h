// The dialog in which the player chooses how many supplies and sailors the fleet is to have.
#pragma once
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/dock/purser.h"

namespace wire {
struct GetAvailCrewNumResult;
}

class SuppliesDialog : public UIBasicLayer {
public:
    // The fleet and the purser are the dock's, whose child it is.
    SuppliesDialog(const FleetInPort& fleet, Purser& purser, const wire::GetAvailCrewNumResult& crewInfo);

    void onEnter() override;
    void checkboxCall_func(CheckBox& box) override;

private:
    struct Row {
        const char *panel, *total, *room, *slider, *plus;  // its widgets
        const Stock& stock;
        int target = stock.aboard;
    };

    static const ButtonTable<SuppliesDialog> buttons;

    const FleetInPort& fleet;
    Purser& purser;
    const int crewPrice, crewRequired;
    Row supplies, sailors;

    Widget* view() const;
    Purchase purchase() const;
    int64_t supplyAndSailorCount() const;  // what it costs
    void setUp(Row& row);
    void supplySliderChange(Row& row, int percent);
    void step(Row& row, int by);
    void showChoice();
    void checkHintSupply();
    void checkHintSailors();
    void buy();
    void cancel();
};
