#include "ui/common/players/model_view.h"

#include "ui/framework/model_layers.h"

ModelView::ModelView(UICommon& layer, Widget* view) : ViewKeeper(layer, view), depth(layer.viewCount()) {}

void ModelView::openModelLayer() {
    models().openModelLayer();
    usesModelLayer = true;
    startUpdate();
}

void ModelView::update(double) {
    models().showModelLayer(wantsModel && layer.viewCount() <= depth);
}

// A screen whose own model waits in the layer brings that back when it is in front again.
void ModelView::onExit() {
    if (usesModelLayer && models().getNeedShowLayerType() == LAYER_TYPE::none)
        models().removeLayer();
    else if (usesModelLayer)
        models().showModelLayer(false);
    ViewKeeper::onExit();
}
