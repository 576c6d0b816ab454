// One detail view while it is being filled, with the pieces that most of them have. The pop-up and the window
// of a thing are filled by the same function; this class knows in what the two frames differ.
#pragma once
#include "core/things.h"
#include "ui/common/details/attributes.h"
#include "ui/common/details/disposal.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/window.h"

struct ITEM_RES;

class DetailView {
public:
    DetailView(UICommon& layer, const std::string& file);  // opens the pop-up
    explicit DetailView(Widget* windowsView);

    Widget* const root;  // null without the scene file
    const TextSource text;

    static std::string shortTitle(std::string_view name);

    bool isPopUp() const { return layer != nullptr; }

    void showStory(
        std::string_view list, std::string_view label, const std::string& story, float extra = 0) const;
    void showWeight(std::string_view label, float hundredths) const;
    void showUntradable(int noTrade) const;
    void showRequiredLevel(int level) const;
    void showProficiency(std::initializer_list<int> proficiencyIds, int level) const;
    void showEnhancements(int slotCount, std::span<const EnhancementSlot> slots) const;
    void showTrend(std::string_view label, Trend trend) const;
    void showAttribute(std::string_view icon, Attribute attribute) const;

    // The numbers are those of the window that tells where a thing can be had.
    enum class Source { items = 1, goods = 2, ships = 3, specials = 4 };
    void offerSources(Source table, int id) const;

    // In a window there are no such buttons, and icons explain nothing.
    void offerDisposal(const Disposal& disposal) const;
    void explain(std::string_view icon, Legend attribute) const;

private:
    UICommon* const layer = nullptr;
};

// What an item is. It closes again when there is no such item.
class ItemWindow : public IUIBase {
public:
    explicit ItemWindow(int itemId = 0) : itemId(itemId) {}

private:
    const int itemId;

    virtual void fill(const DetailView& view, const ITEM_RES& item) = 0;

    void OnShow() override;
    void OnMenuCallback(Widget& touched) override;
};
