// Tells what a ship or a piece of equipment has become. A tap closes it.
#include "ui/framework/thing_cells.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/shipyard/upgrade/upgrade_dialog.h"

namespace {

constexpr _E_WINDOWS _UI_UOGRANDE_ACTION{244};

constexpr int ANIMATION = 3703;

class UIUpgradeAction : public IUIBase {
public:
    explicit UIUpgradeAction(const NameAndPath& thing = {}, std::function<void()> read = nullptr)
        : thing(thing), read(std::move(read)) {}

private:
    static const ButtonTable<UIUpgradeAction> buttons;

    // The name and the icon path are looked up before the window opens, so it need not know
    // whether it shows a ship or equipment.
    const NameAndPath thing;
    const std::function<void()> read;

    void OnShow() override {
        use(buttons);
        ui::setIcon(m_mainWidget, "image_union", thing.path);
        ui::setPhrase(m_mainWidget, "text_name", "IDS_UP_SUCCESS_TITLE");
        ui::setPhrase(m_mainWidget, "text_miaoshu", "IDS_UP_SUCCESS_DESC", {{"[name]", thing.name}});
        PlayAnimWithID(ANIMATION);
        SetCallbackForWidget(m_mainWidget);
    }

    // Closes before it calls `read`, so that a list which refreshes itself there does so after the
    // notice has gone. An empty `read` is allowed and skipped.
    void dismiss() {
        CloseNow();
        if (read) read();
    }
};

// The panel itself takes the tap, not a button on it.
const ButtonTable<UIUpgradeAction> UIUpgradeAction::buttons = {
    {"panel_p_levelup", &UIUpgradeAction::dismiss}};

const Window<UIUpgradeAction> window(_UI_UOGRANDE_ACTION);

}  // namespace

void showUpgraded(ThingKind kind, int newId, std::function<void()> read) {
    const NameAndPath thing = {getThingName(kind, newId), getThingIconPath(kind, newId, IMAGE_ICON_BIG)};
    UIManager::OpenUI(_UI_UOGRANDE_ACTION, make<UIUpgradeAction>(thing, std::move(read)));
}
