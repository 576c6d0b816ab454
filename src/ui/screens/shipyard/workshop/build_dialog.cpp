/*
 * Shows what building a ship or a piece of equipment from a drawing takes, and lets the caller's
 * function run if nothing stands in the way. updateShipAndEquipDialog() replaces the view and
 * stores the offer, from which the later taps, repaints and checks read. A ship also gets a model,
 * put up by a timer that waits until no pop-up is open. Opening a pop-up from here hides the model
 * and starts the timer again; closing the dialog removes both.
 */
#include "ui/screens/shipyard/workshop/build_dialog.h"

#include <algorithm>

#include "data/global_config.h"
#include "data/legacy/shop_data.h"
#include "data/models/center_character.h"
#include "data/models/hero.h"
#include "data/models/hero_events.h"
#include "data/static/records/skills.h"
#include "net/requests/city.h"
#include "net/requests/skills.h"
#include "ui/common/details/good_info.h"
#include "ui/common/details/ship_icons.h"
#include "ui/common/notices/warnings.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/clocks.h"
#include "ui/framework/errand.h"
#include "ui/framework/inform.h"
#include "ui/framework/layout.h"
#include "ui/framework/lists.h"
#include "ui/framework/model_layers.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/screens/shipyard/page_parts.h"
#include "wire/skills.h"

namespace shipyard {

namespace {

constexpr const char* VIEW = "shipyard/navrelUI_shipyard_workshop_build_dialog.csb";
constexpr const char *BUILD_BUTTON = "button_building_cofirm", *MODEL_TIMER = "ship on the slipway";
// Both the wait before the model first appears and the interval at which it is tried again while a
// pop-up is open.
constexpr double MODEL_AFTER = 0.5;
constexpr Colour PLAIN = {56, 28, 1}, SPENT = {198, 2, 5};

// By Attribute.
constexpr const char* SHIP_FIGURES[] = {"label_atk_num", "label_defnum", "label_sailors_num_0",
    "label_speed_num", "label_steering_num", "label_sailors_num", "label_ship_weight_num_1",
    "label_ship_supply_num_1"};

void showTime(Widget* view, int minutes) {
    ui::setText(view, "label_clock_num", ui::formatHourMinuteSecond(minutes * ui::MINUTE));
}

// The player's practice in building ships, or equipment.
void showProficiency(Widget* panel, ThingKind kind) {
    // Row 1 of the table is the skill of building ships, row 2 that of building equipment.
    const SDSkillType& skill = SDSkillType::GetIntTable()[kind == ThingKind::ship ? 1 : 2];
    const int practice = CenterCharactorData::getInstance().getCurExpFromSever(skill.SkillId);
    const SDSkillLevel* level = CenterCharactorData::getCurExpProInfo(practice, skill.SkillId);
    // Practice for which no level is found hides the whole panel, and the rest would have nothing
    // to show.
    ui::show(panel, "", level != nullptr);
    if (!level) return;
    ui::setIcon(panel, "image_city_crafting", skill.SkillIConpath);
    ui::setText(
        panel, "label_crafting_num_1", ui::phrase(skill.SkillName) + " " + ui::LvFormat(level->SkillLevel));
    ui::setPhrase(panel, "label_crafting_num_1_0", level->SkillLevelDescription,
        {{"[level]", level->SkillLevel}, {"[num1]", level->SkillMaterialEffect},
            {"[num2]", level->SkillTimeEffect}});
    ui::shrinkToHeight(panel, "label_crafting_num_1_0");
}

// The city's craftsmanship against what the drawing asks.
void showManufacture(Widget* panel, const Drawing& drawing) {
    // A factor above 1 means that the city falls short of what the drawing asks.
    const float factor =
        drawing.manufactureFactor(NRGlobalConfig::GetConfigValue("dev_reduce_manufacture_factor"));
    const bool isWeak = factor > 1;
    // A weak city is shown with at least level 1, so 0 against 40 reads as 1 against 40.
    const int level = isWeak ? std::max(drawing.cityManufacture, 1) : drawing.cityManufacture;
    // A factor of 1.25 gives 125%, without decimals; one of 0.955 gives 95.5%.
    const std::string percent = ui::withDecimals(factor * 100, isWeak ? 0 : 1) + "%";
    ui::setFraction(
        panel, "label_crafting_num_1", "label_crafting_num_2", level, drawing.requiredManufacture);
    ui::setColour(panel, "label_crafting_num_1", isWeak ? PLAIN : ENOUGH);
    ui::setColour(panel, "label_crafting_num_2", isWeak ? SHORT : ENOUGH);
    ui::show(panel, "image_gt", isWeak);
    // Both placeholders get the same percentage, so either phrase is filled whichever of the two
    // it holds.
    ui::setPhrase(panel, "label_crafting_num_1_0",
        isWeak ? "TIP_SHIPYARD_BUILD_CRAFT_CONTENT" : "IDS_DEVELOPMENT_LEVEL_ENOUGH_V2",
        {{"[item]", percent}, {"[coin]", percent}});
    ui::shrinkToHeight(panel, "label_crafting_num_1_0");
}

}  // namespace

// Money affects the price and the button, so just these are painted again. The counts of the
// materials stay as the offer gave them.
const EventTable<BuildDialog> BuildDialog::events = {
    {EVT_MONEY_CHANGED, [](BuildDialog& dialog) { dialog.showCost(PLAIN, SPENT); }},
};

void BuildDialog::updateShipAndEquipDialog(BuildOffer shown, std::function<void()> build) {
    use(events);
    // Has to come before the new offer and view: it stops the timer and takes away the model of
    // the former drawing.
    close();
    offer = std::move(shown);
    request::getCityTax(hero().lastCityId, silently(&screen));

    Widget* dialog = openDialog(screen, VIEW, [this] { removeModel(); });
    const Drawing& drawing = offer.drawing;
    const bool isShip = drawing.kind == ThingKind::ship;
    ui::setPhrase(dialog, "label_build_ship", isShip ? "TIP_DOCK_BUILDING_SHIP" : "TIP_DOCK_BUILDING_EQUIP");
    if (isShip)
        showShip(ui::find(dialog, "image_ship_info_bg"));
    else
        showEquipment(ui::find(dialog, "image_gear_info_bg"));

    ui::setItemParagraph(dialog, "label_city",
        ui::fill(ui::phrase("TIP_COMMON_CITY_WORKSHOP"), {{"[city]", cityNames(drawing.workshopCities())}}));
    // A hero who is exactly at the level has enough. The level is 0 to the eye of neither panel
    // below; it is shown here for ships and equipment alike.
    const int level = requiredLevelOf(drawing.productId, drawing.kind);
    ui::setLevel(dialog, "label_require_lv", level);
    ui::setColour(dialog, "label_require_lv", level > hero().expLevel() ? SHORT : ENOUGH);
    showTime(dialog, offer.minutes);
    showCost(ENOUGH, SHORT);
    askForPractice();
    showManufacture(ui::find(dialog, "panel_city_crafting"), drawing);
    // The slots of the offer count from 0, the widgets from 1.
    for (int i = 0; i < BuildOffer::MATERIAL_SLOTS; ++i) showMaterial(i + 1, offer.materials[i]);
    ui::addListViewBar(dialog, "listview_working_slot");

    explainIcon(screen, dialog, "panel_city_crafting/image_city_crafting", Legend::cityManufacture);
    explainIcon(screen, dialog, "image_silver", Legend::coins);
    explainIcon(screen, dialog, "image_clock", Legend::buildTime);
    ui::onTap(
        dialog, "button_warning",
        [this] {
            hideModel();
            ui::flushWarningLongText(screen, "TIP_DOCK_BUILD_SHIP_OR_EQUIP_HIGHCOST_TITLE",
                "TIP_DOCK_BUILD_SHIP_OR_EQUIP_HIGHCOST_CONTENT");
        },
        Sound::none);
    // The check runs at each tap and not when the dialog opens, because the hero's money can
    // change while it is up.
    ui::onTap(dialog, BUILD_BUTTON, [this, build = std::move(build)] {
        if (checkBuild()) build();
    });
}

// Every build adds to it.
void BuildDialog::askForPractice() {
    // Used twice: at once with the practice known so far, and again when the server's figure has
    // come. The panel is thus not empty while the request is under way.
    const auto show = [this] {
        showProficiency(ui::find(view(), "panel_city_crafting_0"), offer.drawing.kind);
    };
    show();
    request::GetPlayerSkillProficiencyResult(silently(Errand::under<wire::GetPlayerSkillProficiencyResult>(
        screen, [show](const wire::GetPlayerSkillProficiencyResult&) { show(); })));
}

// Does nothing when the view is not open, so it can be called before each opening. The offer is
// kept.
void BuildDialog::close() {
    if (!view()) return;
    screen.closeView(VIEW);
    removeModel();
}

Widget* BuildDialog::view() const {
    return screen.getViewRoot(VIEW);
}

void BuildDialog::showShip(Widget* panel) {
    constexpr ui::ThingCell CELL = {
        .icon = "image_ship", .frame = "image_draw_bg_1", .name = "label_ship_name"};
    const int shipId = offer.drawing.productId;
    ui::show(panel, "");
    ui::setThing(panel, CELL, {ThingKind::ship, shipId});
    ui::onTap(panel, CELL.frame, [this, shipId] { showDetails(ThingKind::ship, shipId); });
    // The counter moves along with the labels: label_atk_num gets Attribute(0), label_defnum gets
    // Attribute(1), and so on. The order of SHIP_FIGURES must therefore follow the enumeration.
    for (int attribute = 0; const char* label : SHIP_FIGURES)
        ui::setNumber(panel, label, offer.drawing.figure(Attribute(attribute++)));
    ui::explainShipIcons(screen, panel);
    // Repeats until DelayShowShipMode() cancels it, which it does once the way is clear.
    screen.every(MODEL_TIMER, MODEL_AFTER, [this] { DelayShowShipMode(); });
}

void BuildDialog::showEquipment(Widget* panel) {
    constexpr ui::ThingCell CELL = {.icon = "image_ship",
        .frame = "image_draw_bg_2",
        .name = "label_ship_name",
        .iconSize = IMAGE_ICON_BIG};
    const int itemId = offer.drawing.productId;
    // The table gives the kind, the durability and a cannon's range. The other figures come from
    // the drawing.
    const ITEM_RES& item = tables().m_items[itemId];
    ui::show(panel, "");
    ui::setThing(panel, CELL, {ThingKind::shipEquipment, itemId});
    ui::onTap(panel, CELL.frame, [this, itemId] { showDetails(ThingKind::shipEquipment, itemId); });
    // A new piece is intact, so both halves of the fraction are the maximum.
    ui::setFraction(panel, "label_sailors_num_0", item.max_durability, item.max_durability);
    explainIcon(screen, panel, "image_durable", Legend::durability);

    const auto show = [&](int line, Attribute attribute) {
        showProperty(screen, panel, line, attribute, offer.drawing.figure(attribute));
    };
    // A sail is the one kind with two lines, and a cannon shows its range besides its attack. A
    // kind that is not named here shows no figures.
    switch (EquipmentKind(item.sub_type)) {
        case EquipmentKind::figurehead:
        case EquipmentKind::bowGun: return show(1, Attribute::attack);
        case EquipmentKind::sail: show(1, Attribute::speed); return show(2, Attribute::steering);
        case EquipmentKind::armour: return show(1, Attribute::defence);
        case EquipmentKind::cannon: showRange(panel, item.property1); return show(1, Attribute::attack);
    }
}

void BuildDialog::showMaterial(int slot, const Material& material) {
    Widget* frame = showMaterialSlot(view(), slot, material.itemId, material.owned, material.needed);
    ui::onTap(frame, "image_material_" + std::to_string(slot),
        [this, id = material.itemId] { showDetails(ThingKind::item, id); });
}

// A dim button still takes taps, to tell what is lacking.
void BuildDialog::showCost(Colour enough, Colour lacking) {
    // Having exactly the cost is enough. If silver and materials are both short, the button speaks
    // of the materials, as checkBuild() does.
    const bool hasSilver = hero().coins() >= offer.cost;
    ui::setMoney(view(), "label_silver_num_1", offer.cost);
    ui::setColour(view(), "label_silver_num_1", hasSilver ? enough : lacking);
    ui::setBright(view(), BUILD_BUTTON, hasSilver && offer.hasMaterials());
    const char* withMaterials = hasSilver ? "IDS_SHIPYARD_BUILD" : "IDS_BUILD_UNABLE_COIN";
    ui::setPhrase(view(), "Text_16", offer.hasMaterials() ? withMaterials : "IDS_BUILD_UNABLE");
}

void BuildDialog::showDetails(ThingKind kind, int id) {
    // Comes first, or the model would cover the details. The timer that it starts brings the model
    // back after they are closed.
    hideModel();
    ui::openGoodInfo(screen, kind, id);
}

// The ship would stand over a pop-up.
void BuildDialog::hideModel() {
    // Equipment has no model, and without this the timer would put one up for it.
    if (offer.drawing.kind != ThingKind::ship) return;
    // The layer is hidden and the model in it is kept, so that it need not be loaded again.
    models().showModelLayer(false);
    screen.every(MODEL_TIMER, MODEL_AFTER, [this] { DelayShowShipMode(); });
}

// Runs until no pop-up is in the way.
void BuildDialog::DelayShowShipMode() {
    // Returns without cancelling the timer, so the next tick tries again. A screen without a
    // UICommon has no pop-ups to wait for.
    if (const UICommon* popUps = UICommon::of(screen); popUps && popUps->viewCount() > 0) return;
    screen.cancel(MODEL_TIMER);
    // After a pop-up the model is still there and is just taken up again; the lines below are for
    // the first time.
    if (models().getModelByType(LAYER_TYPE::shipyard)) return models().operaModels(LAYER_TYPE::shipyard);
    models().openModelLayer();
    models().addShip(ui::find(view(), "Image_2"), offer.drawing.productId, LAYER_TYPE::shipyard);
}

void BuildDialog::removeModel() {
    // The timer goes as well, or it would put up a model after the dialog had closed.
    screen.cancel(MODEL_TIMER);
    if (models().getModelByType(LAYER_TYPE::shipyard)) models().closeModel(LAYER_TYPE::shipyard);
}

// Tells the first obstacle it finds, in the order materials, city, silver. The city has no part in
// the brightness of the button, so a player in the wrong one learns of it here. For want of silver
// a question is opened in place of a notice, and the build does not go on from it.
bool BuildDialog::checkBuild() {
    if (!offer.hasMaterials())
        UIInform::openViewAutoClose(screen, "TIP_DOCK_BUILD_SHIP_OR_EQUIP_MATERIAL_NOT_ENOUGH");
    else if (!std::ranges::count(offer.drawing.workshopCities(), hero().lastCityId))
        UIInform::openViewAutoClose(screen, "TIP_DOCK_BUILD_SHIP_OR_EQUIP_NOT_RIGHT_CITY");
    else if (hero().coins() < offer.cost)
        UIInform::openSilverNotEnoughYesOrNo();
    else
        return true;
    return false;
}

}  // namespace shipyard
