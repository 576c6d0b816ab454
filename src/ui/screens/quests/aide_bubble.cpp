// The aide steps in and speaks of a present, which a tap then shows. Its parameter is "text,side".
#include "app/doors/story.h"
#include "data/models/task.h"
#include "data/static/localization.h"
#include "engine/actions/actions.h"
#include "ui/framework/parameters.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window.h"

class UIShowAideGuide : public IUIBase {
    static constexpr int FROM_THE_LEFT = 1, FROM_THE_RIGHT = 2;

    ui::TextAndNumber speech;  // and its side

    void OnParam(const std::string& parameter) override { speech = ui::splitOffNumber(parameter); }

    void OnShow() override {
        ui::onTap(
            m_mainWidget, "panel_adjutant_dialog", [this] { goOn(); }, Sound::none);
        ui::setIcon(m_mainWidget, "image_bargirl", getCheifIconPath());
        ui::setText(m_mainWidget, "label_bargirl", Localization::firstMateName());
        ui::setDesc(m_mainWidget, "label_content", speech.text);
        ui::hide(m_mainWidget, "image_anchor");
        auto* aide = ui::find<Image>(m_mainWidget, "image_bargirl");
        Widget* bubble = ui::find(m_mainWidget, "image_dialog_bg");
        if (aide && bubble) slideIn(*aide, *bubble);
    }

    void slideIn(Image& aide, Widget& bubble) const {
        constexpr float BUBBLE_MARGIN = 52;
        constexpr double SECONDS = 0.5;
        aide.setOpacity(0);
        bubble.setOpacity(0);
        if (speech.number != FROM_THE_LEFT && speech.number != FROM_THE_RIGHT) return;

        const bool isLeft = speech.number == FROM_THE_LEFT;
        const float edge = isLeft ? 0 : DESIGN_SIZE.width, inward = isLeft ? 1 : -1,
                    width = aide.size().width;
        aide.setMirrored(!isLeft);
        aide.setX(edge - inward * width / 2);
        bubble.setAnchor({isLeft ? 0.f : 1.f, bubble.anchor().y});
        bubble.setX(edge + inward * BUBBLE_MARGIN);
        for (Widget* piece : {static_cast<Widget*>(&aide), &bubble})
            piece->run(act::together(act::fadeIn(SECONDS), act::moveBy({inward * width, 0}, SECONDS)));
    }

    void goOn() {
        if (doors::checkTaskAction()) NREventManager::PushEvent(EVT_MAIN_ACTION_RESUME);
        CloseMe();
        TaskDetailsData::getInstance().openKeptPresent(present_origin::QUEST_BOOK, PresentKind::mainTask);
    }
};

static const Window<UIShowAideGuide> window(_UI_SHOW_AIDE_GUIDE);
