// Out of reach: no screen leads here. A village's office or its tavern, for whoever makes one to add.
#pragma once
#include <optional>

#include "ui/screens/village/office.h"
#include "ui/screens/village/village_tavern.h"

enum class VillageHalf { office = 1, tavern = 2 };

class UIVillage : public UIBasicLayer {
public:
    static RefPtr<UIVillage> createVillage(VillageHalf half) { return make<UIVillage>(half); }

    explicit UIVillage(VillageHalf half) : m_nVillageType(half) {}

    void onEnter() override;

private:
    static const ButtonTable<UIVillage> buttons;

    const VillageHalf m_nVillageType;
    std::optional<VillageOffice> office;
    std::optional<VillageTavern> tavern;

    void showHelp();
    void leave();
};
