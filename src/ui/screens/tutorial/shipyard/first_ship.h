// The ship that the story gives a newcomer, as the guided screens show it, and the three pieces that are
// fitted to it. The server hears of none of this.
#pragma once
#include <array>
#include <string>

class Widget;

class FirstShip {
public:
    struct Fitting {
        const char *slot, *emptyMark;  // its widgets in the gear view
        int itemId;
        int inBag;           // how many the bag holds before
        double handSeconds;  // before the hand shows how to fit it
        int attack = 0, defence = 0;
    };

    static constexpr std::array<Fitting, 3> FITTINGS = {{
        {"button_armor_1", "button_add_armor", 1025, 1, 0.3, 0, 25},
        {"button_gun_1", "button_add_gun", 1001, 2, 0, 100, 0},
        {"button_gun_2", "button_add_gun", 1001, 1, 0.3, 100, 0},
    }};

    static int classId();  // by the hero's nation

    void showCard(Widget* card) const;  // of the dock or of the fleet
    void showGear(Widget* view) const;

    // The chooser for the next piece: with that in the bag, and once the player has picked it.
    void showBag(Widget* chooser) const;
    void showChosen(Widget* chooser) const;

    void fitNext();

private:
    size_t fitted = 0;
    int m_shipAttack = 0, m_shipDefense = 100;

    const Fitting& next() const { return FITTINGS[std::min(fitted, FITTINGS.size() - 1)]; }
};
