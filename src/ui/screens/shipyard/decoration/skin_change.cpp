/*
 * Lets the player preview, buy and apply a shading for one ship. Opening the sail tab asks what
 * the ship wears; takeWorn() keeps that answer and asks for the list, and initf() needs both to
 * build the rows and the model. After that the selected and the applied id drive every redraw:
 * preview() moves the first at once, while applied() moves the second only when the server has
 * agreed. m_ordered holds the purchases whose answer is still due.
 */
#include "ui/screens/shipyard/decoration/skin_change.h"

#include "core/doors/store.h"
#include "data/data_utils.h"
#include "data/global_config.h"
#include "data/models/hero.h"
#include "data/static/records/ships.h"
#include "net/requests/ships.h"
#include "ui/common/chat/chat_hint.h"
#include "ui/common/looks/tab_colours.h"
#include "ui/common/models/ship_model.h"
#include "ui/common/money/purse_strip.h"
#include "ui/common/notices/costs.h"
#include "ui/common/pop_ups.h"
#include "ui/framework/levels.h"
#include "ui/framework/loading_indicator.h"
#include "ui/framework/model_layers.h"
#include "ui/framework/numbers.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/views.h"
#include "ui/screens/shipyard/skin_guide.h"
#include "wire/ships.h"

namespace {

constexpr const char* VIEW = "shipyard/navrelUI_shipyard_fleet_equip_customize.csb";
constexpr int SHADING = int(MESHTYPE::shading);
constexpr int SPECIAL_DECORATION = 39;  // has a hint of its own

// Changes only the model on the screen, and does nothing while no ship stands in the shipSkin
// layer.
void shipMeshChange(int decorationId) {
    if (auto* ship = as<Ship3DModel>(models().getModelByType(LAYER_TYPE::shipSkin)))
        ship->wearShading(decorationId);
}

// The shipyard leads the player here until it has been seen once.
void endGuidance() {
    constexpr const char* SEEN = "ship_sail_changed";
    // The flag is kept per player, so the hint is switched off here just once and later visits
    // return early.
    if (DataUtils::GetBoolForKey(SEEN, false, Scope::player)) return;
    shipyard::SkinGuide::skinHint() = false;
    DataUtils::SetBoolForKey(SEEN, true, Scope::player);
}

}  // namespace

const ButtonTable<UISkinChange> UISkinChange::buttons = {
    {"button_last_widget", &UISkinChange::close},
    {"button_sail", &UISkinChange::openSailTab},
    {"button_emblem", &UISkinChange::openEmblemTab},
};

// A refused list still has to take the loading indicator away, and a refused purchase has to free
// its decoration for another try.
const ReplyTable<UISkinChange> UISkinChange::replies = {
    on<wire::GetShipModResult>(&UISkinChange::takeWorn),
    on<wire::GetShipModListResult>(&UISkinChange::initf, &UISkinChange::stopWaiting),
    on<wire::UnlockShipModResult>(&UISkinChange::bought, &UISkinChange::notBought),
    on<wire::UpdateShipModResult>(&UISkinChange::applied),
};

UISkinChange::UISkinChange(int shipId, int sid, std::function<void()> changed)
    : m_shipId(shipId), m_sid(sid), m_changed(std::move(changed)) {}

void UISkinChange::onEnter() {
    UIBasicLayer::onEnter();
    use(buttons, replies);
    openView(VIEW);
    add(UIChatHint::createHint(), Level::bar);
    openSailTab();
}

Widget* UISkinChange::view() const {
    return getViewRoot(VIEW);
}

// Each opening asks the server anew. When the player comes from the emblem tab, its view stays
// until initf() has the list and switches back.
void UISkinChange::openSailTab() {
    TAB_CAPTIONS.choose(ui::find(view(), "listview_two_butter"), "button_sail");
    m_isOnEmblemTab = false;
    request::getShipMode(m_shipId, this);
}

void UISkinChange::openEmblemTab() {
    TAB_CAPTIONS.choose(ui::find(view(), "listview_two_butter"), "button_emblem");
    m_isOnEmblemTab = true;
    showEmblemView(true);
}

void UISkinChange::showEmblemView(bool shown) {
    // The model is not part of the view's widgets, so it has to be hidden and shown along with
    // them.
    models().showModelLayer(!shown);
    ui::show(view(),
        {"label_preview", "image_preview_bg", "listview_item", "image_customize_bg", "image_div_1"}, !shown);
    ui::show(view(), "panel_no", shown);
}

void UISkinChange::takeWorn(const wire::GetShipModResult& worn) {
    UICommon::openCommonView(*this);
    // The list arrives in a later reply, after this handler has returned, so initf() needs a copy
    // of its own.
    m_shipModReply = wire::copy(worn);
    UILoadingIndicator::showSelf(*this);
    request::getShipModeList(this);
}

void UISkinChange::stopWaiting() {
    UILoadingIndicator::removeSelf(*this);
}

void UISkinChange::initf(const wire::GetShipModListResult& list) {
    stopWaiting();
    // The player may have gone to the emblem tab while the list was on its way; going on would
    // bring the sail view back over it. The list also cannot be sorted without knowing what is
    // worn.
    if (!m_shipModReply || m_isOnEmblemTab) return;
    m_decorations = reSetData(list, *m_shipModReply);
    // Dropped are other types of decoration, those neither owned nor locked, and those without a
    // static row (id 0), which would have neither picture nor name.
    std::erase_if(m_decorations, [](const Decoration& one) {
        return one.type != SHADING || !(one.isOwned || one.isLocked) ||
               SDShipDecorationShading::row(one.id).id == 0;
    });
    // Starts from 0 so that a ship without a shading marks no row as applied, rather than keeping
    // the id from an earlier load.
    m_appliedId = 0;
    for (const wire::ShipMod& worn : wire::list(m_shipModReply->mods, m_shipModReply->n_mods))
        if (worn.type == SHADING) m_appliedId = worn.id;
    // A fresh load ends any preview: the selection returns to what the ship really wears.
    m_selectedId = m_appliedId;

    models().openModelLayer();
    models().addShip(ui::find(view(), "image_preview_bg"), m_sid, LAYER_TYPE::shipSkin);
    // The ship was added just before, so it is the current model. It gets everything it wears, not
    // only the shading.
    if (auto* ship = as<Ship3DModel>(models().getCurModel())) ship->changeSkin(*m_shipModReply);
    showEmblemView(false);
    showList();
    endGuidance();
}

void UISkinChange::showList() {
    ui::fillTable(view(), "listview_item", "panel_city_1", m_decorations,
        std::bind_front(&UISkinChange::fillRow, this), {.gap = 6});
}

// The selected row and the applied row are marked separately, so during a preview they differ. A
// row that can be bought keeps the button text from the layout; only owned ones and those not for
// sale get another.
void UISkinChange::fillRow(Widget* row, const Decoration& decoration) {
    const SDShipDecorationShading& shading = SDShipDecorationShading::row(decoration.id);
    const bool isApplied = decoration.isOwned && decoration.id == m_appliedId;
    ui::setIcon(row, "image_emblem_1", shading.path);
    ui::show(row, "image_press", decoration.id == m_selectedId);
    ui::show(row, "right_yesorno", isApplied);
    ui::show(row, "button_apply", !isApplied);
    ui::show(row, "label_texture_1", decoration.isOwned);
    ui::show(row, {"image_silver", "label_texture_silvernum_2", "label_texture_2"}, !decoration.isOwned);
    for (const char* name : {"label_texture_1", "label_texture_2"}) ui::setPhrase(row, name, shading.name);
    ui::setMoney(row, "label_texture_silvernum_2", decoration.price);
    if (decoration.currency == Decoration::PREMIUM)
        ui::setIcon(row, "image_silver", "res/Nticket_coin/n_ticket.png");
    if (decoration.isOwned) {
        ui::setPhrase(row, "button_apply", "IDS_SHIP_DECORATION__BUTTON_2");
    } else if (!decoration.isForSale) {
        ui::setPhrase(row, "button_apply", "IDS_UNLOCK");
        ui::setBright(row, "button_apply", false);
    }
    // The handlers hold copies, so they do not depend on m_decorations, which the next list
    // replaces.
    ui::onTap(row, "", [this, id = decoration.id] { preview(id); });
    ui::onTap(row, "button_apply", [this, decoration] { act(decoration); });
}

// Nothing is sent to the server here. The rows are filled again to move the mark to the new
// selection.
void UISkinChange::preview(int decorationId) {
    m_selectedId = decorationId;
    shipMeshChange(decorationId);
    showList();
}

void UISkinChange::close() {
    models().closeModel(LAYER_TYPE::shipSkin);
    closeAllViews();
    remove();
    m_changed();
}

// An owned decoration is applied at once. Any other is previewed first, even when its purchase is
// still under way; the check of m_ordered then keeps the player from being asked to pay for it
// twice.
void UISkinChange::act(const Decoration& decoration) {
    if (decoration.isOwned) return apply(decoration.id);
    preview(decoration.id);
    if (m_ordered.contains(decoration.id)) return;
    decoration.isForSale ? askToBuy(decoration) : tellHowToGet(decoration.id);
}

void UISkinChange::tellHowToGet(int decorationId) {
    // This one returns before its static row is looked up, since its hint is a fixed phrase.
    if (decorationId == SPECIAL_DECORATION)
        return UIInform::openViewAutoClose(*this, "TIP_SHIPDECORATION_SPECIALNOTE");
    const SDShipDecorationShading& shading = SDShipDecorationShading::row(decorationId);
    const bool isFeast = NRGlobalConfig::GetConfigValue("christmas_event") != 0;
    UIInform::openViewAutoClose(*this, isFeast ? shading.sail_locked : shading.sail_unlocked);
}

void UISkinChange::askToBuy(const Decoration& decoration) {
    UICommon& common = UICommon::openCommonView(*this);
    ui::setCameraMask(common, ui::frontMask());
    const CostQuestion question = {
        "TIP_SHIP_DECORATION__BUY_TITLE", "TIP_SHIP_DECORATION__BUY_CONTENT", decoration.price};
    // The purse strip must go whichever way the player answers, so `yes` calls `no` before it
    // buys.
    const auto no = [&common] { ui::hideCoinAndGold(common); };
    const auto yes = [this, no, decoration] {
        no();
        buy(decoration);
    };
    if (decoration.currency == Decoration::SILVER)
        ui::flushSilverConfirmView(common, question, yes, no);
    else
        ui::flushNConfirmView(common, question, yes, no);
    ui::showCoinAndGold(common);
}

// The purse is checked after the player has agreed, not before the question. Having exactly the
// price is enough: 500 coins buy a decoration for 500. Too little silver only brings a message,
// while too little premium money offers the way to the store, for which the model is hidden.
void UISkinChange::buy(const Decoration& decoration) {
    if (decoration.currency == Decoration::SILVER && hero().coins() < decoration.price)
        return UIInform::openConfirmYes(*this, "TIP_SHIP_DECORATION_NOMONEY_TOAST");
    if (decoration.currency == Decoration::PREMIUM && hero().golds() < decoration.price) {
        return UIInform::openGoldNotEnoughYesOrNo(*this, decoration.price, [] {
            models().showModelLayer(false);
            doors::store(StorePage::gold);
        });
    }
    // Noted before the request goes out; bought() or notBought() takes it off again.
    m_ordered.insert(decoration.id);
    request::unlockShipMode(decoration.id, this);
}

void UISkinChange::bought(const wire::UnlockShipModResult&, const wire::UnlockShipMod& asked) {
    m_ordered.erase(asked.mod_id);
    UIInform::openViewAutoClose(*this, "TIP_SHIP_DECORATION__BUY_DONE");
    // The purchase is entered in the list already held instead of asking for a new one, so the row
    // stays where it is and is sorted among the owned only at the next load. isOwned alone is
    // enough, as fillRow() and act() test it first.
    for (Decoration& decoration : m_decorations)
        if (decoration.id == asked.mod_id) decoration.isOwned = true;
    showList();
    UIInform::openConfirmYesOrNO(*this,
        {"TIP_SHIP_DECORATION_USERIGHTNOW_TITLE", "TIP_SHIP_DECORATION_USERIGHTNOW_TEXT"},
        [this, id = asked.mod_id] { apply(id); });
}

void UISkinChange::notBought(int, const wire::UnlockShipMod& asked) {
    m_ordered.erase(asked.mod_id);
}

// The model changes before the server answers, but the applied mark stays on the old row until
// applied().
void UISkinChange::apply(int decorationId) {
    preview(decorationId);
    request::updateShipMode(m_shipId, decorationId, SHADING, this);
    m_changed();
}

void UISkinChange::applied(const wire::UpdateShipModResult&, const wire::UpdateShipMod& asked) {
    UIInform::openViewAutoClose(*this, "TIP_SHIP_DECORATION__APPLY_DONE");
    // The id comes from the request that was answered, not from the current selection, which the
    // player may have changed by another preview meanwhile.
    m_appliedId = asked.mod_id;
    showList();
}
