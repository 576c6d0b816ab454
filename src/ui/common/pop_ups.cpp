/*
 * Gives each owner one layer for its pop-ups, opens view files in it and closes them again.
 * Closing starts from any widget inside a view: the layer climbs to the view around it and closes
 * that by name. Touches that no view has wired end here or go on to the parent screen.
 */
#include "ui/common/pop_ups.h"

#include "core/doors/session.h"
#include "net/worker.h"
#include "ui/framework/audio.h"
#include "ui/framework/dialog.h"
#include "ui/framework/inform.h"
#include "ui/framework/model_layers.h"
#include "ui/framework/widgets.h"

namespace {

constexpr const char* LAYER_NAME = "UICommon";

// The shipyard hides its ship while a pop-up is open.
void showShipyardsModelAgain() {
    // Only when the shipyard's ship is the current model; otherwise the layer would come back with
    // another model in it.
    const Node* ship = models().getModelByType(LAYER_TYPE::shipyard);
    if (ship && ship == models().getCurModel()) models().showModelLayer(true);
}

}  // namespace

UICommon::UICommon() {
    setName(LAYER_NAME);
    NREventManager::RegEvent0(
        EVT_LOGOUT, [this] { closeEverything(); }, this);
}

UICommon* UICommon::of(const Node& owner) {
    return owner.child<UICommon>(LAYER_NAME);
}

UICommon& UICommon::openCommonView(Node& owner, bool closeOthers) {
    if (auto* layer = as<UICommon>(&owner)) return *layer;
    if (!of(owner)) owner.add(make<UICommon>());
    UICommon& layer = *of(owner);
    if (closeOthers) layer.closeEverything();
    UIInform::closeAutoInform(owner);
    ui::layOver(owner, &layer, Level::popUp);
    return layer;
}

Widget* UICommon::showView(const std::string& file, Level::Name level) {
    closeLegend();
    // A view is known by its file, so an open one has to go before the same file opens again.
    if (getView(file)) closeView(file);
    netWorker().noteTold();
    return openView(file, level);
}

void UICommon::closeLegend() {
    // The member is cleared before the dialog closes, so a second call finds nothing left to
    // close.
    ui::closeDialog(std::exchange(legend, nullptr));
}

void UICommon::closeEverything() {
    closeLegend();
    closeAllViews();
}

// The climb begins at the parent, so a node that hangs directly on the layer gets null.
Node* UICommon::viewAround(const Node& part) const {
    for (Node* node = part.parent(); node; node = node->parent())
        if (node->parent() == this) return node;
    return nullptr;
}

void UICommon::closeViewOf(const Node& part) {
    if (const Node* view = viewAround(part)) closeView(view->name());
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
    // Compares only the beginning, so a name such as "button_close_2" closes its view too.
    if (touched.name().starts_with("button_close") || touched.name().starts_with("button_rank_close")) {
        closeViewOf(touched);
        if (viewCount() == 0) showShipyardsModelAgain();
    } else if (auto* screen = as<UIBasicLayer>(parent())) {
        screen->menuCall_func(touched);
    }
}
