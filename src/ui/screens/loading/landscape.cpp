// The last loading picture with a tip, while the scene manager passes through its loading scene.
#include "core/doors/loading.h"
#include "ui/framework/loading_indicator.h"
#include "ui/framework/window.h"

namespace {

class UISceneLoadingLandscape : public IUIBase {
    void OnInit() override {
        const auto bare = make<Widget>();
        add(bare);
        m_mainWidget = bare;
    }

    void OnShow() override { add(make<UILoadingIndicator>(UILoadingIndicator::Kind::full)); }
};

const Window<UISceneLoadingLandscape> window(_UI_LOADING_LANDSCAPE);

}  // namespace
