/*
 * Draws an outfit into whatever view it is handed: the slot buttons, the three figures with their
 * legend icons, and the hero's 3D model. Nothing is stored here, so callers redraw after a change
 * by calling FlushEquipItem and AddCharacter3DModel again with the new outfit.
 */
#include "ui/screens/character/equipment/outfit_view.h"

#include "data/models/hero.h"
#include "ui/common/models/character_model.h"
#include "ui/framework/thing_cells.h"
#include "ui/screens/character/page_tools.h"

void FlushEquipItem(Widget* view, const Outfit& outfit) {
    constexpr ui::ThingCell PIECE = {.icon = "image_equip", .frame = "Image_23"};
    for (const EquipSlot& slot : EQUIP_SLOTS) {
        Widget* button = ui::find(view, slot.button);
        const int itemId = outfit[slot.place()].iid;
        if (itemId != 0) ui::setThing(button, PIECE, {ThingKind::characterEquipment, itemId});
        ui::show(button, {PIECE.icon, PIECE.frame}, itemId != 0);
        ui::show(button, "image_add", itemId == 0);
        ui::setBright(button, "", itemId == 0);
    }
}

void onSlotTap(Widget* view, const std::function<void(const EquipSlot&)>& open) {
    // The handler outlives the loop, yet may hold slot by reference because it refers into
    // EQUIP_SLOTS, which lasts as long as the program.
    for (const EquipSlot& slot : EQUIP_SLOTS) ui::onTap(view, slot.button, [open, &slot] { open(slot); });
}

void FlushHps(Widget* view, const EquipValues& values) {
    ui::setNumber(view, "label_speed_num", values.speed);
    ui::setNumber(view, "label_atk_num", values.attack);
    ui::setNumber(view, "label_defnum", values.defence);
}

void explainEquipValues(Node& owner, Widget* view) {
    // The third value is hit points on a person, so the icon named for speed explains health.
    explainByLegend(owner, ui::find(view, "image_speed"), Legend::health);
    explainByLegend(owner, ui::find(view, "image_atk"), Legend::attackPower);
    explainByLegend(owner, ui::find(view, "image_def"), Legend::defencePower);
}

void AddCharacter3DModel(Widget* view, const Outfit& outfit) {
    // The names bind by position, so they must follow the order of EQUIP_SLOTS; CharacterEquiment
    // takes the same pieces in a different order.
    const auto& [head, clothes, weapon, accessory, shoes] = static_cast<const Outfit::array&>(outfit);
    const CharacterEquiment dress = {
        clothes.iid, head.iid, accessory.iid, shoes.iid, weapon.iid, hero().gender, hero().icon};
    models().openModelLayer();
    auto* captain = as<CharacterModel>(models().getModelByType(LAYER_TYPE::captain));
    if (!captain) return models().addCharacter(ui::find(view, "image_male"), LAYER_TYPE::captain, dress);
    captain->wear(dress);
    models().operaModels(LAYER_TYPE::captain);
}

void bringCaptainBack() {
    if (models().getNeedShowLayerType() != LAYER_TYPE::none)
        models().operaModels(models().getNeedShowLayerType());
}
