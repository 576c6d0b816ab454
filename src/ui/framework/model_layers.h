// The 3D models that screens show over their views: a captain, a ship, the dice. All of them stand in one
// layer of the running scene, one slot for each kind, and one kind shows at a time:
//
//     models().openModelLayer();
//     models().addShip(ui::find(view, "image_3d_bg"), shipId, LAYER_TYPE::shipyard);
//     ...
//     models().closeModel(LAYER_TYPE::shipyard);  // the model of the screen beneath comes back
//
// Without a layer every operation does nothing. What has to cover a model is drawn with ui::frontMask().
// Main thread only.
#pragma once
#include <set>

#include "core/singleton.h"
#include "engine/scene/scene.h"

class Widget;

enum class LAYER_TYPE : int {
    none = -1,
    captain = 0,
    otherCaptain = 1,
    shipEquipment = 2,
    shipDetail = 3,
    shipSkin = 4,
    shipyard = 5,
    dice = 6,  // has no slot
};

// What dresses a figure: rows of the items table, 0 for nothing.
struct CharacterEquiment {
    int clothes = 0, hat = 0, accessory = 0, shoes = 0, weapon = 0;
    int sex = 0, icon = 0;
};

// What the manager asks of the layer that doors::modelLayer makes. Adding a ship or a figure makes its kind
// the current one.
class ModelLayerBase : public Layer {
public:
    virtual void addShipModel(Widget* anchor, int shipId, LAYER_TYPE kind) = 0;
    virtual void addCharacterModel(Widget* anchor, LAYER_TYPE kind, const CharacterEquiment& equipment) = 0;
    virtual void create3DMesh(int animationId, bool left, int face, LAYER_TYPE kind) = 0;
    virtual void setLayerType(LAYER_TYPE kind) = 0;

    virtual LAYER_TYPE layerType() const = 0;
    virtual Node* currentModel() const = 0;
    virtual Node* modelIn(LAYER_TYPE slot) const = 0;  // null for an empty slot, and for a kind without one
};

class ModeLayerManger : public SingletonPtr2<ModeLayerManger> {
public:
    void openModelLayer();  // makes it in the running scene, or shows the one that is there
    void removeLayer();
    void showModelLayer(bool show);

    // The new model becomes the one on show.
    void addShip(Widget* anchor, int shipId, LAYER_TYPE kind);
    void addCharacter(Widget* anchor, LAYER_TYPE kind, const CharacterEquiment& equipment);
    void openModelGamble(int animationId, bool left, int face, LAYER_TYPE kind = LAYER_TYPE::dice);

    void operaModels(LAYER_TYPE kind);  // shows the layer, and in it this kind alone

    ModelLayerBase* layer() const;  // null once it or its scene has gone
    Node* getCurModel() const;
    Node* getModelByType(LAYER_TYPE kind) const;

    // The models of screens, unlike those of pop-ups, wait to be shown again until their screen closes.
    void closeLayer(LAYER_TYPE kind);
    LAYER_TYPE getNeedShowLayerType() const;
    void closeModel(LAYER_TYPE kind);  // closeLayer, then shows the model that waits or removes the layer

private:
    WeakPtr<ModelLayerBase> opened;
    std::set<LAYER_TYPE> pending;

    void showOnly(LAYER_TYPE kind) const;
    void showAdded(LAYER_TYPE kind);
};

inline ModeLayerManger& models() {
    return ModeLayerManger::getInstance();
}
