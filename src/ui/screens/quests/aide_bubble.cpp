/*
 * Opens a window in which the aide slides in and announces what a task begins with; a tap then
 * resumes the story, closes the window and shows the present itself. The present is built from the
 * server's reply before the window opens and travels with it, together with the callback for what
 * follows. A reply that brings nothing opens no window and only resumes the story.
 */
#include "ui/screens/quests/aide_bubble.h"

#include "data/static/localization.h"
#include "engine/actions/actions.h"
#include "ui/common/story/present.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "wire/tasks.h"

namespace {

constexpr _E_WINDOWS _UI_SHOW_AIDE_GUIDE{218};

class UIShowAideGuide : public IUIBase {
public:
    explicit UIShowAideGuide(const Present& present = {}, std::function<void()> shown = nullptr)
        : present(present), shown(std::move(shown)) {}

private:
    const Present present;
    const std::function<void()> shown;

    void OnShow() override {
        ui::onTap(
            m_mainWidget, "panel_adjutant_dialog", [this] { goOn(); }, Sound::none);
        ui::setIcon(m_mainWidget, "image_bargirl", getCheifIconPath());
        ui::setText(m_mainWidget, "label_bargirl", Localization::firstMateName());
        ui::setPhrase(m_mainWidget, "label_content", "TIP_GET_PRE_ITEM");
        ui::hide(m_mainWidget, "image_anchor");
        auto* aide = ui::find<Image>(m_mainWidget, "image_bargirl");
        Widget* bubble = ui::find(m_mainWidget, "image_dialog_bg");
        if (aide && bubble) slideIn(*aide, *bubble);
    }

    // From the left.
    static void slideIn(Image& aide, Widget& bubble) {
        constexpr float BUBBLE_MARGIN = 52;
        constexpr double SECONDS = 0.5;
        const float width = aide.size().width;
        aide.setMirrored(false);
        // The aide starts half her width to the left of zero and both pieces move by her full
        // width, so their distance stays the same. For a width of 200 she goes from -100 to 100,
        // and the bubble's left edge from 52 to 252.
        aide.setX(-width / 2);
        bubble.setAnchor({0, bubble.anchor().y});
        bubble.setX(BUBBLE_MARGIN);
        for (Widget* piece : {static_cast<Widget*>(&aide), &bubble}) {
            piece->setOpacity(0);
            piece->run(act::together(act::fadeIn(SECONDS), act::moveBy({width, 0}, SECONDS)));
        }
    }

    void goOn() {
        ui::resumeStory();
        CloseMe();
        ui::showPresent(present, shown);
    }
};

const Window<UIShowAideGuide> window(_UI_SHOW_AIDE_GUIDE);

}  // namespace

void announcePresent(const wire::GetPretaskItemsResult& reply, std::function<void()> shown) {
    const Present present = Present::of(reply);
    // The bank amount is tested apart from the present, so a reply with nothing but that still
    // brings the aide. On this early return the callback is not called.
    if (present.isEmpty() && reply.bank <= 0) return ui::resumeStory();
    UIManager::OpenUI(_UI_SHOW_AIDE_GUIDE, make<UIShowAideGuide>(present, std::move(shown)));
}
