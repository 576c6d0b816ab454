// The sails that one ship can wear: tried on a model of it, bought, and put on. A child of the gear page,
// over the whole screen, until its close button. Buying and putting on do not hold the player up, so their
// replies are matched to the decoration that was asked about. Main thread only.
#pragma once
#include <set>

#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/shipyard/decoration/decorations.h"

namespace wire {
struct GetShipModListResult;
struct GetShipModResult;
struct UnlockShipMod;
struct UnlockShipModResult;
struct UpdateShipMod;
struct UpdateShipModResult;
}  // namespace wire

class UISkinChange : public UIBasicLayer {
public:
    // `changed` is called whenever the ship may look different, and at the close.
    UISkinChange(int shipId, int sid, std::function<void()> changed);
    void onEnter() override;

private:
    static const ButtonTable<UISkinChange> buttons;
    static const ReplyTable<UISkinChange> replies;

    const int m_shipId, m_sid;
    const std::function<void()> m_changed;
    wire::Owned<wire::GetShipModResult> m_shipModReply;
    std::vector<Decoration> m_decorations;  // those that have a row
    std::set<int> m_ordered;                // paid for, and not delivered yet
    int m_selectedId = 0, m_appliedId = 0;
    bool m_isOnEmblemTab = false;

    Widget* view() const;
    void openSailTab();
    void openEmblemTab();
    void showEmblemView(bool shown);
    void takeWorn(const wire::GetShipModResult& worn);
    void stopWaiting();
    void initf(const wire::GetShipModListResult& list);
    void showList();
    void fillRow(Widget* row, const Decoration& decoration);
    void preview(int decorationId);
    void close();

    void act(const Decoration& decoration);
    void tellHowToGet(int decorationId);
    void askToBuy(const Decoration& decoration);
    void buy(const Decoration& decoration);
    void bought(const wire::UnlockShipModResult& reply, const wire::UnlockShipMod& asked);
    void notBought(int code, const wire::UnlockShipMod& asked);
    void apply(int decorationId);
    void applied(const wire::UpdateShipModResult& reply, const wire::UpdateShipMod& asked);
};
