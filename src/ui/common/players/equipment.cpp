// What another player's hero wears, around the figure so dressed. The hero's values stay private.
#include "ui/common/players/equipment.h"

#include "data/models/hero.h"
#include "ui/common/details/item.h"
#include "ui/common/details/legend.h"
#include "ui/common/players/model_view.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/model_layers.h"
#include "ui/framework/thing_cells.h"
#include "wire/hero.h"
#include "wire/shared.h"

namespace {

constexpr const char* FILE_NAME = "common/navrelUI_common_viewplayer_equip.csb";
constexpr double FIGURE_DELAY = 0.2;

// Ties each button to the field of the dress that it shows, so that one loop can fill them all
// through dress.*item.
constexpr std::pair<const char*, int CharacterEquiment::*> SLOTS[] = {
    {"button_yifu", &CharacterEquiment::clothes},
    {"button_maozi", &CharacterEquiment::hat},
    {"button_xiezi", &CharacterEquiment::shoes},
    {"button_shoushi", &CharacterEquiment::accessory},
    {"button_wuqi", &CharacterEquiment::weapon},
};

constexpr struct {
    const char *icon, *label;
    Legend legend;
} VALUES[] = {
    {"image_speed", "label_speed_num", Legend::health},
    {"image_atk", "label_atk_num", Legend::attackPower},
    {"image_def", "label_defnum", Legend::defencePower},
};

// Turns the reply into the form that the model and the slots both read. A missing pair becomes
// item 0, which fillSlot takes for an empty slot.
CharacterEquiment dressOf(const wire::GetHeroEquipResult& worn, int icon) {
    constexpr int LAST_MALE_ICON = 4;
    const auto item = [](const wire::ItemIdPair* pair) { return pair ? pair->iid : 0; };
    return {.clothes = item(worn.clothes),
        .hat = item(worn.head),
        .accessory = item(worn.access),
        .shoes = item(worn.shoe),
        .weapon = item(worn.weapon),
        .sex = icon > LAST_MALE_ICON ? WOMAN : MAN,
        .icon = icon};
}

// Places the dressed figure a moment after the view has opened. The dress is captured by value, as
// the caller's own is gone when the 0.2 seconds are over.
class HeroFigure : public ModelView {
public:
    HeroFigure(UICommon& layer, Widget* view, const CharacterEquiment& dress) : ModelView(layer, view) {
        after("figure", FIGURE_DELAY, [this, dress] { place(dress); });
    }

private:
    void place(const CharacterEquiment& dress) {
        // The layer has to be open before models() is asked to put a figure on it.
        openModelLayer();
        models().addCharacter(ui::find(view, "image_male"), LAYER_TYPE::otherCaptain, dress);
    }
};

// The slot takes no touches itself; only the picture of the item in it does, and it leads to the
// item's details. An empty slot therefore has nothing to tap.
void fillSlot(UICommon& layer, Widget* slot, int itemId) {
    ui::setTouchable(slot, "", false);
    ui::show(slot, "image_equip", itemId != 0);
    // An empty slot loses its frame as well, and the rest is for items only.
    if (itemId == 0) return ui::hide(slot, "Image_1_0");
    ui::show(slot, "");
    ui::setBright(slot, "", false);
    ui::setThing(
        slot, {.icon = "image_equip", .frame = "Image_1_0"}, {ThingKind::characterEquipment, itemId});
    ui::onTap(slot, "image_equip", [&layer, itemId] { ui::flushItemsDetail(layer, itemId); });
}

}  // namespace

void ui::flushCharacterModelView(Node& owner, const wire::GetHeroEquipResult& worn, int icon) {
    UICommon& layer = UICommon::openCommonView(owner);
    Widget* view = layer.showView(FILE_NAME);
    if (!view) return;
    const CharacterEquiment dress = dressOf(worn, icon);
    for (const auto& [name, item] : SLOTS) fillSlot(layer, ui::find(view, name), dress.*item);
    for (const auto& value : VALUES) {
        // The numbers are not told, but touching a value's icon still explains what the value is.
        ui::setText(view, value.label, "???");
        ui::explainOnTouch(layer, ui::find(view, value.icon), legendTag(value.legend));
    }
    // Added below the view's node, so that the pending figure belongs to the view and not to the
    // layer.
    layer.getView(FILE_NAME)->add(make<HeroFigure>(layer, view, dress));
}
