/*
 * Turns a Licence value into the look of the licence block: its texts, its colours and the widgets
 * that belong to each state. The block with the price stays in the list only while the licence is
 * for sale.
 */
#include "ui/screens/palace/info_view.h"

#include "data/models/hero.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "wire/city.h"

namespace palace {

void showBussinessliceView(
    Widget* view, Licence licence, int price, const wire::GetPalaceInfoResult& palace) {
    constexpr Colour REQUIRED = {46, 29, 14}, OWNED = {46, 125, 50}, LACKING = {255, 0, 0};
    const bool isForSale = licence == Licence::forSale, isSuspended = licence == Licence::suspended;

    ui::setPhrase(view, "label_license", isSuspended ? "TIP_PALACE_LICENSE_DISABLED" : "TIP_PALACE_LICENSE");
    ui::setLook(view, "image_license", isSuspended ? Look::grey : Look::normal);
    ui::setPhrase(view, "label_require",
        isForSale     ? "TIP_PALACE_LICENSE_REQUIRE"
        : isSuspended ? "TIP_LOADING_TEXT_16"
                      : "TIP_PALACE_LICENSE_QWNED");
    // A suspended licence is owned as well, so it shares this colour; the red is left for the fame
    // that is lacking.
    ui::setColour(view, "label_require", isForSale ? REQUIRED : OWNED);
    ui::show(view, "right_yesorno", licence == Licence::held);

    ui::show(view, {"image_r", "label_r_lv_0", "button_yesorno"}, isForSale);
    ui::setTextSizeAndOutline(view, "label_r_lv_0", palace.licenseRequiredFameLv);
    // With level 5 required, a hero at 5 gets the bright button and one at 4 the grey one.
    const bool isFamous = hero().fameLevel() >= palace.licenseRequiredFameLv;
    ui::setBright(view, "button_yesorno", isFamous);
    ui::setLook(view, "button_yesorno", isFamous ? Look::normal : Look::grey);

    ui::show(view, {"image_r_2", "label_require_0"}, isSuspended);
    // This sets fames against the required fame, while the test above compares levels.
    ui::setFraction(view, "label_require_0", palace.fames, palace.licenseRequiredFame);
    ui::setColour(view, "label_require_0", LACKING);

    if (!isForSale) return removeBlock(view, "panel_license_1");
    ui::setPhrase(view, "label_license_1", "TIP_PALACE_LICENSE_NO");
    ui::setMoney(view, "Label_33", price);
}

void removeBlock(Widget* view, const char* name) {
    List* blocks = ui::find<List>(view, "listview_content");
    // A second call no longer finds the block and removes nothing, so the view can be redrawn
    // often.
    if (Widget* block = ui::find(blocks, name)) blocks->remove(block);
    ui::addListViewBar(view, "listview_content");
}

}  // namespace palace
