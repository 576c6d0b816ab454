// Out of reach: nobody opens window 136. A detail view whose whole content is in its scene file.
#include "core/doors/details.h"
#include "ui/framework/window.h"

namespace {

class UIImageDetails : public IUIBase {
    void OnShow() override { m_mainWidget->setTouchable(false); }

    void OnMenuCallback(Widget& touched) override {
        if (touched.name().starts_with("button_close")) CloseMe();
    }
};

const Window<UIImageDetails> window(_UI_COMMON_ICON_DETAILS);

}  // namespace
