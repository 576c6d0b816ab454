/*
 * Checks which model is visible when several screens with models lie on each other, and that
 * nothing breaks when the layer or its scene has gone. The fixture hangs BoxLayer into
 * doors::modelLayer, so models() works on plain nodes whose visibility can be read. A model can
 * only be added after openModelLayer; closing one brings back the one below, and pop-ups bring
 * back a hidden one.
 */
#include "ui/framework/model_layers.h"

#include <map>

#include "core/doors/models.h"
#include "core/doors/reconnection.h"
#include "engine/scene/camera.h"
#include "support/plain_screen.h"
#include "support/screen_test.h"
#include "ui/common/details/good_info.h"
#include "ui/framework/inform.h"
#include "ui/framework/pause.h"
#include "ui/framework/views.h"

namespace {

using enum LAYER_TYPE;

void addCamera(Node& parent, int flag, int depth) {
    const RefPtr<Camera> camera = Camera::standard();
    camera->setFlag(flag);
    camera->setDepth(depth);
    parent.add(camera);
}

// Plain nodes for models, and a camera for what covers them.
class BoxLayer : public ModelLayerBase {
    std::map<LAYER_TYPE, RefPtr<Node>> slots;
    LAYER_TYPE current = none;

    bool init() override {
        // Chooses a flag that differs from the current screen mask, both on land and at sea, so
        // this camera is never the one that draws the screens.
        addCamera(*this, ui::screenMask() == HUD_CAMERA ? 16 : HUD_CAMERA, 8);
        return true;
    }

    // Records the kind as current and stores the node in one step, so currentModel() finds the
    // newest model.
    void addShipModel(Widget*, int, LAYER_TYPE kind) override { add(slots[current = kind] = make<Node>()); }

    void addCharacterModel(Widget*, LAYER_TYPE kind, const CharacterEquiment&) override {
        addShipModel(nullptr, 0, kind);
    }

    void create3DMesh(int, bool, int, LAYER_TYPE) override {}

    void setLayerType(LAYER_TYPE kind) override { current = kind; }

    LAYER_TYPE layerType() const override { return current; }

    Node* currentModel() const override { return modelIn(current); }

    // Gives null for a kind that was never added, as const access must not create an entry.
    Node* modelIn(LAYER_TYPE slot) const override { return slots.contains(slot) ? slots.at(slot) : nullptr; }
};

class ModelLayersTest : public ScreenTest {
protected:
    PlainScreen& screen = PlainScreen::at(SCENE_TAG::shipyard);

    ModelLayersTest() {
        hang(doors::modelLayer, [] { return RefPtr<Node>(make<BoxLayer>()); });
    }

    static void showShip(LAYER_TYPE kind) {
        models().openModelLayer();
        models().addShip(nullptr, 1, kind);
    }

    // Needs an open layer that holds the kind; otherwise there is no model to ask.
    static bool shows(LAYER_TYPE kind) { return models().getModelByType(kind)->shown(); }
};

TEST_F(ModelLayersTest, TheModelOfTheScreenBeneathComesBack) {
    // The order is that of the screens, lowest first; the loop below closes them from the top.
    for (const LAYER_TYPE kind : {shipyard, shipEquipment, shipSkin, shipDetail}) showShip(kind);
    EXPECT_TRUE(shows(shipDetail));
    for (const auto& [closed, next] :
        {std::pair(shipDetail, shipSkin), {shipSkin, shipEquipment}, {shipEquipment, shipyard}}) {
        models().closeModel(closed);
        // A closed model is hidden but keeps its slot, or this call would have nothing to look at.
        EXPECT_FALSE(shows(closed));
        EXPECT_TRUE(shows(next));
    }
    showShip(shipSkin);  // counts only above the ship's equipment
    // Closing the lowest model takes the whole layer off the scene, although the skin was added
    // after it.
    models().closeModel(shipyard);
    EXPECT_FALSE(scene().child("modelLayer"));
}

TEST_F(ModelLayersTest, TheShipyardsModelComesBackAfterAPopUp) {
    showShip(shipyard);
    models().showModelLayer(false);
    ui::openGoodInfo(screen, ThingKind::goods, 1);
    tap("button_close");
    EXPECT_TRUE(shows(shipyard));
}

TEST_F(ModelLayersTest, NothingWaitsOnceTheSceneHasGone) {
    showShip(shipyard);
    // The new scene takes the old layer away while models() lives on. The calls below find no
    // layer; they must do nothing and also leave nothing noted that a later layer would show.
    app().show(make<Scene>());
    frames();
    models().addShip(nullptr, 1, shipEquipment);
    models().addCharacter(nullptr, captain, {});
    models().openModelGamble(1, true, 6);
    models().operaModels(shipyard);
    EXPECT_FALSE(models().getCurModel());
    models().openModelLayer();
    EXPECT_EQ(models().getNeedShowLayerType(), none);
}

TEST_F(ModelLayersTest, AYesShowsTheHiddenModelAgain) {
    showShip(shipyard);
    models().showModelLayer(false);
    bool wasShown = false;
    // Visibility is recorded inside the handler, because the model has to be back before the
    // handler runs, not merely afterwards.
    UIInform::openConfirmYesOrNO(screen, {"TITLE", "TEXT"}, [&] { wasShown = shows(shipyard); });
    tap("button_confirm_yes");
    EXPECT_TRUE(wasShown);
}

TEST_F(ModelLayersTest, WhatCoveredAModelCanBeAnsweredWhenTheLayerHasGone) {
    for (const bool atSea : {false, true}) {
        // The second turn has the upper camera, which changes the screen mask and with it the flag
        // that BoxLayer picks.
        if (atSea) scene().add(ui::hudCamera());
        showShip(shipyard);
        UIInform::openConfirmYes(screen, "TEXT");
        ui::openGamePauseLayer();
        // Both windows opened over a model and would bring it back when answered, but by then the
        // layer is gone. The pause menu lies on top, so it is answered first.
        models().removeLayer();
        tap("button_1");
        tap("button_error_yes");
    }
}

TEST_F(ModelLayersTest, TheLostLinkRemovesTheLayerAndCanBeAnswered) {
    showShip(shipyard);
    openWindow(_UI_RECONNECT);
    EXPECT_FALSE(models().layer());
    tap("button_two_no");
    EXPECT_TRUE(app().isQuitting());
}

}  // namespace
