// The last step before a build: the product, where it can be built, and the time, silver and materials that
// it takes.
#pragma once
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/shipyard/workshop/build_rules.h"

namespace shipyard {

class BuildDialog : public ScreenPart {
public:
    explicit BuildDialog(UIBasicLayer& yard) : ScreenPart(yard) {}

    // `build` runs when the player confirms and nothing is lacking.
    void updateShipAndEquipDialog(BuildOffer shown, std::function<void()> build);
    void close();

private:
    static const EventTable<BuildDialog> events;

    BuildOffer offer;

    Widget* view() const;
    void askForPractice();
    void showShip(Widget* panel);
    void showEquipment(Widget* panel);
    void showMaterial(int slot, const Material& material);
    void showCost(Colour enough, Colour lacking);
    void showDetails(ThingKind kind, int id);
    void hideModel();
    void DelayShowShipMode();
    void removeModel();
    bool checkBuild();  // tells the player what is lacking
};

}  // namespace shipyard
