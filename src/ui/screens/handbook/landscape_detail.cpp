// The landscapes of one sea area, as strips of their pictures. One that the player has found opens to its
// full size; the others are veiled, with a hint where to look.
#include "data/static/records/sailing.h"
#include "engine/actions/actions.h"
#include "ui/framework/inform.h"
#include "ui/framework/table_rows.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/widgets.h"
#include "ui/framework/window.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/handbook/landscapes.h"

constexpr _E_WINDOWS _UI_LANDSCAPE_VIEW{154};

namespace handbook {

namespace {

// Lists the strips of one area and enlarges a found one within the same window. The zoom panel
// exists once and is used again for each picture, so PushImageView() has to set all of it anew.
// The found ids are a copy, so the caller's set may change or end while the window is open.
class UILandScapeDetail : public IUIBase {
public:
    explicit UILandScapeDetail(int areaId = 0, const Landscapes& found = {}) : areaId(areaId), found(found) {}

private:
    static constexpr int OPENING_ANIMATION = 1501;
    static const ButtonTable<UILandScapeDetail> buttons;

    const int areaId;
    const Landscapes found;

    void OnShow() override {
        use(buttons);
        PlayAnimWithID(OPENING_ANIMATION);
        ui::setPhrase(m_mainWidget, "label_repair", "IDS_LANDSCAPE_TITLE_2",
            {{"[area]", ui::phrase(SDLandScapeType::row(areaId).AreaName)}});
        // Only the ids are collected, and each row looks up its landscape when it is filled. An
        // area without landscapes gives an empty list.
        std::vector<int> ids;
        for (const SDLandSpcapeDetails& landscape : SDLandSpcapeDetails::GetIntTable())
            if (landscape.AreaID == areaId) ids.push_back(landscape.LandSpaceID);
        ui::fillTable(m_mainWidget, "listview_1", "panel_scenes", std::move(ids),
            [this](Widget* row, int id) { fillRow(row, SDLandSpcapeDetails::row(id)); }, {.gap = 10});
        // With this a tap on the enlarged panel itself closes it, as its corner button does.
        SetCallbackForWidget(ui::find(m_mainWidget, "panel_newscene"));
    }

    // Sets the veil, lock and hint for both cases, so the result does not depend on what the row
    // showed before.
    void fillRow(Widget* row, const SDLandSpcapeDetails& landscape) {
        const bool isLocked = !found.contains(landscape.LandSpaceID);
        ui::setIcon(row, "image_bg", landscape.LandSpacePath);  // its frame cuts it
        ui::setPhrase(row, "text_scenes_name", landscape.LandSpaceName);
        ui::setPhrase(row, "text_scenes_tips", landscape.LandSpaceTips);
        for (const char* label : {"text_scenes_name", "text_scenes_tips"}) ui::setOutline(row, label, 2);
        ui::show(row, {"panel_mb", "image_lock", "text_scenes_tips"}, isLocked);
        ui::setTag(row, "image_bg_2", landscape.LandSpaceID);
        // Only one of the two gets the callback: a veiled strip answers with the notice that it is
        // not found, and an open one is enlarged. The tag set above tells PushImageView() which
        // landscape it is.
        SetCallbackForWidget(ui::find(row, isLocked ? "panel_mb" : "image_bg_2"));
    }

    // The picture grows from its strip to the middle, and then its frame and description fade in.
    void PushImageView(Widget& strip) {
        constexpr double ZOOM_SECONDS = 0.8, FADE_SECONDS = 0.5;
        constexpr Point ENLARGED = {1.31f, 1.3f};
        const SDLandSpcapeDetails& landscape = SDLandSpcapeDetails::row(strip.tag());
        Widget* zoom = ui::find(m_mainWidget, "panel_newscene");
        Widget* picture = ui::find(zoom, "image_scene");
        if (!picture) return;
        zoom->setVisible(true);
        ui::setIcon(picture, "", landscape.LandSpacePath);
        // An earlier zoom may still be running and would go on pulling at the picture. Its scale
        // and position are also left from the last time, so both are set back to those of a strip
        // before the new movement starts.
        picture->stopActions();
        picture->setScale(1);
        picture->setPosition(strip.worldPosition());
        // Growth and movement run side by side for 0.8 seconds and end together, with the picture
        // at the panel's centre, 1.31 times as wide and 1.3 times as high.
        picture->run(act::ease(act::Curve::cubicOut, act::together(act::scaleTo(ENLARGED, ZOOM_SECONDS),
                                                         act::moveTo(zoom->size().centre(), ZOOM_SECONDS))));

        ui::setPhrase(zoom, "text_5", landscape.LandSpaceDescription);
        ui::setOutline(zoom, "text_5", 2);
        for (const char* name : {"image_scene_bg", "button_corner_0", "text_5"}) {
            Widget* trimming = ui::find(zoom, name);
            if (!trimming) continue;
            trimming->stopActions();
            // Made transparent at once, the trimmings wait for the 0.8 seconds of the zoom and
            // then fade in for 0.5, so they are fully visible after 1.3 seconds. Without the reset
            // they would still show from the picture before.
            trimming->setOpacity(0);
            trimming->run(act::sequence(act::wait(ZOOM_SECONDS), act::fadeIn(FADE_SECONDS)));
        }
    }

    // The panel is only hidden and its actions are not stopped here, which is why PushImageView()
    // stops them before it starts new ones.
    void closeZoom() { ui::hide(m_mainWidget, "panel_newscene"); }
};

const ButtonTable<UILandScapeDetail> UILandScapeDetail::buttons = {
    {"image_bg", &UILandScapeDetail::PushImageView},
    {"panel_mb", [](UILandScapeDetail& self) { UIInform::openViewAutoClose(self, "TIP_NOTFOUND"); }},
    {"button_close", &UILandScapeDetail::CloseMe},
    {"button_corner_0", &UILandScapeDetail::closeZoom},
    {"panel_newscene", &UILandScapeDetail::closeZoom},
};

const Window<UILandScapeDetail> landscapeDetailWindow(_UI_LANDSCAPE_VIEW);

}  // namespace

void openLandscapes(int areaId, const Landscapes& found) {
    UIManager::OpenUI(_UI_LANDSCAPE_VIEW, make<UILandScapeDetail>(areaId, found));
}

}  // namespace handbook
