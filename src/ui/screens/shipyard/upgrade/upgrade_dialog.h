// What the dialogs for upgrading a ship and a piece of equipment share: the scene file, the bill and the
// button. A dialog asks what the upgrade takes and fills itself with the answer. It closes before the order
// goes out, which is for the list that has opened it.
#pragma once
#include "data/models/ship.h"
#include "ui/framework/replies.h"
#include "ui/framework/tables.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/shipyard/upgrade/upgrade_bill.h"

namespace wire {
struct QueryItemResult;
}

inline constexpr _E_WINDOWS _UI_SHIPYARD_SHIP_UPGRADE{240};
inline constexpr _E_WINDOWS _UI_SHIPYARD_ENHANCE_UPGRADE{242};
inline constexpr _E_WINDOWS _UI_SHIPYARD_ENHANCE_UPGRADE_DIALOG{243};

class UpgradeDialog : public IUIBase {
public:
    using Ordered = std::function<void(int becomes)>;  // the row of its table

protected:
    struct Kind {
        const char *title, *card;
    };

    UpgradeDialog(const Kind& kind, Ordered ordered) : m_kind(kind), m_ordered(std::move(ordered)) {}

    int m_becomes = 0;

    void OnShow() override;
    virtual void askForRequirements() = 0;
    virtual bool showCard(Widget* card) = 0;  // false when the tables do not know what it becomes
    virtual const char* warning() const = 0;  // why the hero could not use the result, or null

    static void showRequiredLevel(Widget* card, int level);

private:
    static const ButtonTable<UpgradeDialog> buttons;
    static const ReplyTable<UpgradeDialog> replies;

    const Kind m_kind;
    const Ordered m_ordered;
    UpgradeBill m_bill;
    bool m_canUpgrade = false;

    template <class Requirements>
    void requirementsTold(const Requirements& required);
    void stockTold(const wire::QueryItemResult& stock);
    void upgrade();
};

struct OwnGear {
    int uniqueId = 0, itemId = 0;
    bool isInBag = false;  // and not fitted
    int enhancementId = 0;
    std::string enhancement;
};

void openShipUpgrade(const ShipDefineData& ship, UpgradeDialog::Ordered ordered);
void openGearUpgrade(const OwnGear& piece, UpgradeDialog::Ordered ordered);

// Tells what has become of it. `read` runs when the player has closed that.
void showUpgraded(ThingKind kind, int newId, std::function<void()> read);
