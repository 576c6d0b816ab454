// The shipyard's two pages about one ship of the fleet: its gear, and its appearance. Both are drawn from a
// GearEdit. A change of the gear is sent at once; one that the server has not taken stays on show, and is
// sent again before another ship or page opens. If that fails too, it is put aside until its ship is back. A
// child of the shipyard for as long as that stands. Main thread only.
#pragma once
#include <optional>

#include "ui/framework/tables.h"
#include "ui/screens/shipyard/gear/chooser.h"
#include "ui/screens/shipyard/gear/ship_tabs.h"
#include "ui/screens/shipyard/hosted_page.h"

namespace wire {
struct GetEquipShipInfo;
struct GetEquipShipInfoResult;
struct GetEquipableItems;
struct GetEquipableItemsResult;
struct GetShipListResult;
struct GetShipMod;
struct GetShipModResult;
struct UpdateShipMod;
struct UpdateShipModResult;
}  // namespace wire

class UIShipyardEquip : public HostedPage {
public:
    enum class Side { gear, appearance };

    void onEnter() override;

    // Asks for the flagship. When that has come, `arrived` runs and then the page shows; after a refusal
    // neither happens.
    void open(Side side, Then arrived);
    void callOffOpening();

    void save(Then then) override;
    void sendWhatWasPutAside();  // as the player leaves: nobody waits for the answers
    void hide() override;

    bool hasShipModels() const { return m_bShipModReceived; }  // a ship's decorations have come

private:
    static const ButtonTable<UIShipyardEquip> buttons;
    static const ReplyTable<UIShipyardEquip> replies;

    struct Slot {
        GearKind kind;
        int fittedId;
    };

    struct Opening {
        Side side;
        Then arrived;
        std::optional<int> flagshipId = std::nullopt;  // once it has been asked for
    };

    std::optional<Opening> m_opening;  // until the flagship has come
    std::vector<ShipTab> m_ships;
    GearEdit m_edit;
    std::map<int, GearEdit> m_putAside;  // by ship
    std::optional<Slot> m_pressedSlot;   // whose pieces have been asked for
    std::optional<EquipChooser> m_chooser;
    bool m_bShipModReceived = false;

    Widget* view() const;
    void askForFlagship(const wire::GetShipListResult& fleet);
    void shipRefused(int code);
    void setShipEquipView();
    void setShipAppearenceView();
    void take(int shipId, const wire::GetEquipShipInfoResult& reply);
    void edit(GearEdit fresh);
    void selectShip(int shipId);
    void shipArrived(const wire::GetEquipShipInfoResult& reply, const wire::GetEquipShipInfo& asked);

    void showGear();
    void unfoldGuns();
    void foldGuns();
    void ShowShipGunView();
    void openCabins();

    void askForPieces(GearKind kind, int fittedId);
    void setEquipView(const wire::GetEquipableItemsResult& bag, const wire::GetEquipableItems& asked);
    void closeChooser();
    void fit(Slot slot, int id);

    void submitDataToserver(const GearEdit& fitting, Node* asker);
    void reflushShipInfo();
    void notSaved(int code);

    void flushAppearenceShipInfo();
    void showShipModel(int sid);
    void showShipModelSaill(const wire::GetShipModResult& worn, const wire::GetShipMod& asked);
    void decorated(const wire::UpdateShipModResult&, const wire::UpdateShipMod& asked);
    void FlushShipSail();
    void openDecorations();
};
