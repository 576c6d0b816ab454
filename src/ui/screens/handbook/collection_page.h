// What the pages of companions and of treasure maps have in common: cells to choose from on the left, and on
// the right a column about the chosen one, with a card and the items that unlock it.
#pragma once
#include "ui/framework/screen.h"
#include "ui/screens/handbook/unlock_rules.h"

class List;

namespace handbook {

inline constexpr const char* CARD_VIEW = "companions/navrelUI_companions_details_viewcard.csb";
inline constexpr const char* MAIN_VIEW = "handbook/navrelUI_handbook.csb";
inline constexpr const char* MISSING_ITEMS_VIEW = "handbook/navrelUI_handbook_insufficient.csb";

class CollectionPage : public ScreenPart {
public:
    using ScreenPart::ScreenPart;

protected:
    static constexpr size_t CELLS_A_ROW = 3;
    static constexpr const char *LACKING_BADGE = "lock_1.png", *READY_BADGE = "lock_2.png";

    Widget* view() const { return screen.getViewRoot(MAIN_VIEW); }

    static std::string picture(const std::string& file);  // of the handbook's own

    // Appends rows of the template to the left list, until there are so many cells, and returns those.
    std::vector<Widget*> appendCells(const char* rowTemplate, const std::string& cellName, size_t count);
    static void showBadge(Widget* cell, const char* file);  // null for none
    void changeSelectButtonState(Widget* cell);

    // The column keeps its first items. A section is a copy of a template below them.
    List* resetColumn(const char* name, int fixedItems);
    Widget* appendSection(List* column, const std::string& sectionTemplate);
    void showStorycluse(Widget* panel, const Pieces& pieces);

    // The card flies out of the touched widget, into that image of the card view.
    void openCompanionCard(const char* image, const std::string& card, const Widget& touched);

private:
    WeakPtr<Widget> m_pSelectedButton;
};

}  // namespace handbook
