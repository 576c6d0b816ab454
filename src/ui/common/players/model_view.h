// The keeper of a view that shows a 3D model of another player's. The model layer lies over all views, so the
// model hides while a further view covers this one, and goes when it closes.
#pragma once
#include "ui/common/pop_ups.h"

class ModelView : public ViewKeeper {
public:
    ModelView(UICommon& layer, Widget* view);

    void update(double frameTime) override;
    void onExit() override;

protected:
    bool wantsModel = true;  // off while the view shows something else in its place

    void openModelLayer();  // before a model is added

private:
    const int depth;  // of its view among the layer's
    bool usesModelLayer = false;
};
