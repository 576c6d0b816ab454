// Out of reach, since nothing sends a player to see the ship's decorations. It leads him there: behind a veil
// it presses two buttons for him, each when it has appeared. It goes when it has arrived, or when the server
// refuses something on the way.
#pragma once
#include "ui/screens/shipyard/gear/equip.h"

namespace shipyard {

class SkinGuide : public UIBasicLayer {
public:
    static bool& skinHint();  // he was sent, and has not been there
    static bool isDue();

    SkinGuide(UIBasicLayer& yard, UIShipyardEquip& gear);
    void onServerEvent(const Reply& reply) override;

private:
    UIBasicLayer& yard;
    UIShipyardEquip& gear;
    bool hasPressedTab = false;

    void guideForChangeSkin();
};

}  // namespace shipyard
