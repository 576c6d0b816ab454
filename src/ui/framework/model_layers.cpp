/*
 * Keeps one model layer in the running scene and decides which kind of model shows in it. Adding a
 * ship or a figure shows its kind alone and enters it in pending, the set of models whose screens
 * are still open. closeModel takes a kind out, then shows the one that getNeedShowLayerType picks,
 * or removes the layer when none waits.
 */
#include "ui/framework/model_layers.h"

#include "core/doors/models.h"
#include "engine/core/app.h"
#include "ui/framework/views.h"

using enum LAYER_TYPE;

ModelLayerBase* ModeLayerManger::layer() const {
    // A layer that has left the scene counts as none, so openModelLayer makes a new one after a
    // change of scene.
    return opened && opened->onScene() ? opened.get() : nullptr;
}

void ModeLayerManger::openModelLayer() {
    if (layer()) return layer()->setVisible(true);
    // What waited belonged to the former layer, whose models are gone.
    pending.clear();
    const RefPtr<Node> made = app().scene() ? doors::modelLayer() : nullptr;
    opened = as<ModelLayerBase>(made);
    if (!opened) return;
    opened->setName("modelLayer");
    app().scene()->add(opened);
}

void ModeLayerManger::removeLayer() {
    if (!layer()) return;
    layer()->remove();
    ui::keepInSight(*app().scene());  // the camera of the dialogs above the models has gone with the layer
}

void ModeLayerManger::showModelLayer(bool show) {
    if (layer()) layer()->setVisible(show);
    if (Node* model = getCurModel()) model->setVisible(show);
}

void ModeLayerManger::addShip(Widget* anchor, int shipId, LAYER_TYPE kind) {
    if (!layer()) return;
    layer()->addShipModel(anchor, shipId, kind);
    showAdded(kind);
}

void ModeLayerManger::addCharacter(Widget* anchor, LAYER_TYPE kind, const CharacterEquiment& equipment) {
    if (!layer()) return;
    layer()->addCharacterModel(anchor, kind, equipment);
    showAdded(kind);
}

// These are not entered in pending, so closeModel does not bring them back.
void ModeLayerManger::openModelGamble(int animationId, bool left, int face, LAYER_TYPE kind) {
    if (!layer()) return;
    layer()->create3DMesh(animationId, left, face, kind);
    showOnly(layer()->layerType());
}

// Call it after the model is added, since it shows the kind that the layer then reports as
// current.
void ModeLayerManger::showAdded(LAYER_TYPE kind) {
    showOnly(layer()->layerType());
    pending.insert(kind);
}

// A kind without a slot, such as dice or none, hides the models in all the slots.
void ModeLayerManger::showOnly(LAYER_TYPE kind) const {
    for (const LAYER_TYPE slot : {captain, otherCaptain, shipEquipment, shipDetail, shipSkin, shipyard})
        if (Node* model = getModelByType(slot)) model->setVisible(slot == kind);
}

void ModeLayerManger::operaModels(LAYER_TYPE kind) {
    if (!layer()) return;
    layer()->setVisible(true);
    showOnly(kind);
    layer()->setLayerType(kind);
}

Node* ModeLayerManger::getCurModel() const {
    return layer() ? layer()->currentModel() : nullptr;
}

Node* ModeLayerManger::getModelByType(LAYER_TYPE kind) const {
    return layer() ? layer()->modelIn(kind) : nullptr;
}

void ModeLayerManger::closeLayer(LAYER_TYPE kind) {
    pending.erase(kind);
}

// With captain, shipEquipment and shipSkin pending it gives shipSkin; once that closes,
// shipEquipment; then captain. otherCaptain and shipDetail are never picked, so they do not keep
// the layer open.
LAYER_TYPE ModeLayerManger::getNeedShowLayerType() const {
    if (!layer()) return none;
    // The skins are opened from the ship's equipment, and count only above it.
    if (pending.contains(shipEquipment)) return pending.contains(shipSkin) ? shipSkin : shipEquipment;
    if (pending.contains(shipyard)) return shipyard;
    return pending.contains(captain) ? captain : none;
}

void ModeLayerManger::closeModel(LAYER_TYPE kind) {
    // Taken out first, or the closing model could be picked again.
    closeLayer(kind);
    const LAYER_TYPE waiting = getNeedShowLayerType();
    if (waiting == none)
        removeLayer();
    else
        operaModels(waiting);
}
