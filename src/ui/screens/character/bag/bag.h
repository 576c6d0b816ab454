// The bag tab: what the player owns, one category at a time, and how heavy it is. It is a child of the
// character centre or of its guided copy, and starts on the goods.
#pragma once
#include "ui/framework/replies.h"
#include "ui/framework/screen.h"
#include "ui/framework/tables.h"
#include "ui/screens/character/bag/contents.h"
#include "ui/screens/character/bag/disposal.h"

namespace wire {
struct GetPersonalItemResult;
}

class UICenterItem : public UIBasicLayer {
public:
    static RefPtr<UICenterItem> createItem();

    void onEnter() override;

private:
    static const ButtonTable<UICenterItem> buttons;
    static const ReplyTable<UICenterItem> replies;
    static const EventTable<UICenterItem> events;

    wire::Owned<wire::GetPersonalItemResult> m_pPersonalItems;  // what the list shows

    Widget* view() const;

    void openCreateItem();
    void chooseCategory(Widget& tab);
    void askAgain();
    void updateItemsView(const wire::GetPersonalItemResult& bag);
    void updateBagAndShipCapacity();
    void showCargoSkills();

    void showDetails(const BagThing& owned);
    void showDropItem(const BagThing& owned);
    void dropped();

    void dismantle(const Dismantling& job);
    template <class Result>
    void dismantled(const Result& reply);

    void askToExpand();
};
