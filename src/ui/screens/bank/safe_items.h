// What lies in a safe box, and the box itself: slots in rows of eight, which are bought one by one.
#pragma once
#include <string>
#include <vector>

#include "core/things.h"

namespace wire {
struct BankItemDefine;
struct ToSellItemsDefine;
}  // namespace wire

// A thing in the box, or on its way in or out.
struct BankItem {
    ThingKind itemType = ThingKind::item;
    int characterItemId = 0;  // this very piece or stack
    int iid = 0;              // its row in the table of ships or items
    int num = 0;
    int durability = 0, max_durability = 0;
    int speed = 0, attack = 0, defense = 0, steer_speed = 0;
    int optional_item = 0, optional_num = 0;  // its enhancement
    std::string optional_value = "";
    int level = 0, rarity = 0;

    static BankItem of(const wire::BankItemDefine& stored);
    static BankItem of(const wire::ToSellItemsDefine& carried, ThingKind kind);  // with the table's figures
};

struct SafeItems {
    static constexpr int SLOTS_IN_ROW = 8;

    enum class Slot { item, empty, nextToBuy, locked };

    std::vector<BankItem> items = {};  // as they are shown
    int maxItemNum = 0;

    static bool Greatermark(const BankItem& a, const BankItem& b);  // by kind, level, rarity; lowest first

    void pushItems_vector(std::vector<BankItem> stored);  // in place of all, sorted
    void inserItem_vector(const BankItem& item);          // onto its stack, or else behind the last
    void deleteItem_vector(const BankItem& item);         // so many of it; the later ones move up

    bool isFull() const { return std::ssize(items) >= maxItemNum; }

    int slotsShown() const;  // whole rows, with every thing and the slot that can be bought next
    Slot slotAt(int index) const;
    int64_t expansionPrice(bool isPersonal) const;  // gold, for one more slot
};

// Some nations open the box to the holders of their permit only; the others to all but their enemies.
bool mayUseSafeBox(int nation, bool hasPermit, int friendValue);
