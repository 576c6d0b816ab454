// The dialog in which the player says how full the automatic purchase is to make the fleet.
#pragma once
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/dock/purchase_rules.h"

class AutoBuySettings : public UIBasicLayer {
public:
    explicit AutoBuySettings(const FleetInPort& fleet) : fleet(fleet) {}

    void onEnter() override;

private:
    struct Row {
        const char *label, *slider, *warning;  // its widgets
        Shortage (*shortageAt)(int percent);
        int percent = 100;
    };

    static const ButtonTable<AutoBuySettings> buttons;

    const FleetInPort& fleet;
    // In the scene file the labels, sliders and steps of each row bear the name of the other.
    Row supplies = {
        "label_goods_num_sailors", "slider_dropitem_sailors_num", "button_hints_supply", supplyShortage};
    Row sailors = {
        "label_goods_num_supply", "slider_dropitem_supply_num", "button_hints_sailors", crewShortage};

    void setUp(Row& row, int stored);
    void choose(Row& row, int percent);
    void step(Row& row, int by);

    AutoBuy chosen() const { return {supplies.percent, sailors.percent}; }

    void save();
};
