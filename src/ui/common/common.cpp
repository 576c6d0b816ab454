/*
 * Keeps a layer of pop-ups under its owner, and opens and closes the views in it. openCommonView()
 * finds or makes the layer and by default empties it, then showView() opens a file in it. Taps
 * arrive through onAnswer() for wired buttons and menuCall_func() for the others, and both close a
 * view with closeViewOf().
 */
#include "ui/common/common.h"

#include "app/audio.h"
#include "ui/framework/inform.h"
#include "ui/framework/views.h"
#include "ui/framework/widgets.h"

namespace {

constexpr const char* LAYER_NAME = "UICommon";
constexpr int ABOVE_THE_OWNERS_VIEWS = 20;

}  // namespace

UICommon::UICommon() {
    // of() finds the layer by this name alone; without it openCommonView() would have no layer to
    // return.
    setName(LAYER_NAME);
    NREventManager::RegEvent0(
        EVT_LOGOUT, [this] { closeAllViews(); }, this);
}

UICommon* UICommon::of(const Node& owner) {
    return owner.child<UICommon>(LAYER_NAME);
}

UICommon& UICommon::openCommonView(Node& owner, bool closeOthers) {
    if (!of(owner)) owner.add(make<UICommon>());
    UICommon& layer = *of(owner);
    if (closeOthers) layer.closeAllViews();
    UIInform::closeAutoInform(owner);
    layer.setZ(ABOVE_THE_OWNERS_VIEWS);
    return layer;
}

Widget* UICommon::showView(const std::string& file, int z) {
    closeLegend();
    if (getView(file)) closeView(file);
    return openView(file, z);
}

void UICommon::closeViewOf(const Node& part) {
    closeLegend();
    // Climbs from the part to the direct child of this layer, whose name is the key for closing. A
    // part that lies in no view closes nothing but the legend.
    for (const Node* node = &part; node; node = node->parent())
        if (node->parent() == this) return closeView(node->name());
}

void UICommon::onAnswer(Widget* view, std::string_view button, Answer then, Sound sound) {
    ui::onTap(
        view, button,
        [this, view, then = std::move(then)] {
            closeViewOf(*view);
            if (then) then();
        },
        sound);
}

void UICommon::menuCall_func(Widget& touched) {
    audio().vplayButtonEffect(Sound::click);
    // Compares only the beginning, so that numbered variants such as button_close_2 close their
    // view too.
    if (touched.name().starts_with("button_close")) return closeViewOf(touched);
    if (auto* screen = as<UIBasicLayer>(parent())) screen->menuCall_func(touched);
}
