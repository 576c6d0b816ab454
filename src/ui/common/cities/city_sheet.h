// The blocks that tell of the hero's city, with their help buttons and legends. The city's information panel
// and the palace's have scene files of their own, in which these blocks bear the same names. Each block may
// be filled again, and none is while the view is closed.
#pragma once
#include <functional>
#include <span>

#include "ui/common/cities/nation_cities.h"
#include "ui/common/cities/tax_view.h"
#include "ui/framework/tables.h"

namespace wire {
struct GetFriendValueResult;
struct GetPalaceInfoResult;
}  // namespace wire

class CitySheet : public ScreenPart {
public:
    // What differs between the files.
    struct Layout {
        const char *file, *title, *list, *developmentHelp, *taxHelp;
        int marksWithRoomToTheRight;  // the legends of the other nations' marks open to the left
    };

    CitySheet(UIBasicLayer& screen, const Layout& layout);

    Widget* view() const { return screen.getViewRoot(layout.file); }

    void showHeader(int flag, int ruler);                       // both are nations
    void showFigures(const wire::GetPalaceInfoResult& palace);  // and the bonus of a capital
    void linkTo(NationCities& cities);  // after those two: from the ruler and the bonus
    void showPalacePopularGood(std::span<const int> goodsIds);
    void showMayor(const wire::GetPalaceInfoResult& palace, std::function<void()> nameTouched = nullptr);
    void showDirection(int number);
    void cityFriendshipShow(const wire::GetFriendValueResult& friends);
    void InitTaxRate(std::span<const NationTax> taxes);  // the hero's own

    // For the like of these blocks elsewhere.
    static Widget* goodsSlot(Widget* row, int index);
    static void showGoods(Widget* slot, int goodsId);
    static void showDirection(Widget* row, int number);

private:
    static const ButtonTable<CitySheet> buttons;

    const Layout layout;

    void showBonus(int amount);
    void explain(std::string_view icon, int legendTag);
    void offerHelp(const char* button, std::string title, std::string text);
    void showAllPopularGoods();
};
