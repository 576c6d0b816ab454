// The landscape that a scouting has discovered, and then the notice that it is new in the handbook.
#include "data/static/records/sailing.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/sailing/exploration/result_window.h"
#include "ui/screens/sailing/exploration/windows.h"

namespace {

// The second of the two windows, opened by UISailScoutResult::confirm() with the same landscape id
// and the same hold. It only plays its animation and fills in a picture and a name, and closing it
// ends the chain.
class UINewLandSpace : public ExploreResultWindow {
public:
    explicit UINewLandSpace(int landscapeId = 0, const Hold& hold = nullptr)
        : ExploreResultWindow(hold), landscapeId(landscapeId) {}

private:
    static constexpr int ANIMATION = 1060;
    static const ButtonTable<UINewLandSpace> buttons;
    const int landscapeId;

    void OnShow() override {
        use(buttons);
        SetCallbackForWidget(m_mainWidget);
        PlayAnimWithID(ANIMATION);
        const SDLandSpcapeDetails& landscape = SDLandSpcapeDetails::row(landscapeId);
        ui::setIcon(m_mainWidget, "pic_node/image_companions", landscape.LandSpacePath);
        ui::setPhrase(m_mainWidget, "image_name_bg/text_name", landscape.LandSpaceName);
    }
};

const ButtonTable<UINewLandSpace> UINewLandSpace::buttons = {
    {"panel_newscene", &UINewLandSpace::CloseMe},
};

// The first window shows one picture twice, small and large, both from LandSpacePath. The small
// picture and its corner button enlarge, and the large one and its corner button shrink again.
// Neither leaves the window: that is for the confirming button, which goes on to the notice.
class UISailScoutResult : public ExploreResultWindow {
public:
    explicit UISailScoutResult(int landscapeId = 0, const Hold& hold = nullptr)
        : ExploreResultWindow(hold), landscapeId(landscapeId) {}

private:
    static constexpr int ENLARGING = 1055, SHRINKING = 1056;
    static constexpr const char *SMALL = "image_bgPic", *LARGE = "image_scene";
    static const ButtonTable<UISailScoutResult> buttons;
    const int landscapeId;

    void OnShow() override {
        use(buttons);
        for (const char* picture : {SMALL, LARGE}) SetCallbackForWidget(ui::find(m_mainWidget, picture));
        const SDLandSpcapeDetails& landscape = SDLandSpcapeDetails::row(landscapeId);
        PlayEffectWithID(FOUND_EFFECT);
        for (const char* picture : {SMALL, LARGE})
            ui::setIcon(m_mainWidget, picture, landscape.LandSpacePath);
        ui::setPhrase(m_mainWidget, "label_result", "IDS_EXPLORE_RESULT_SCOUT");
        ui::setPhrase(m_mainWidget, "label_content_1", landscape.ShortDescription);
        ui::setPhrase(m_mainWidget, "panel_item/label_content_1_0", landscape.LandSpaceName);
        ui::setPhrase(m_mainWidget, "panel_item/label_content_1", "TIP_EXPLORE_MSG_SCOUT");
        showWinBackground();
    }

    void enlarge() {
        // The panel is shown before the animation starts, so that the enlarging plays on something
        // visible.
        ui::show(m_mainWidget, "panel_newscene");
        PlayAnimWithID(ENLARGING);
    }

    void shrink() {
        PlayAnimWithID(SHRINKING);
        ui::hide(m_mainWidget, "panel_newscene");
    }

    // The hold is handed on to the notice, so the sea is not given back between the two windows.
    // Both landscapeId and hold are members read after CloseMe(), so this object has to outlive
    // that call.
    void confirm() {
        CloseMe();
        UIManager::OpenUI(_UI_NEW_LAND_SPACE, make<UINewLandSpace>(landscapeId, hold));
    }
};

const ButtonTable<UISailScoutResult> UISailScoutResult::buttons = {
    {"button_salvage_yes", &UISailScoutResult::confirm},
    {"button_cornerback", &UISailScoutResult::shrink},
    {LARGE, &UISailScoutResult::shrink},
    {"button_corner", &UISailScoutResult::enlarge},
    {SMALL, &UISailScoutResult::enlarge},
};

// These objects tie each class to its window id. showLandscape() and confirm() open the windows by
// those ids, so an id here and the one passed to OpenUI must stay the same.
const Window<UISailScoutResult> resultWindow(_UI_SAIL_SCOUT_RESULT);
const Window<UINewLandSpace> noticeWindow(_UI_NEW_LAND_SPACE);

}  // namespace

// The id needs a row in SDLandSpcapeDetails: both windows take row() by reference without a check.
// Exploration::showScouting() looks the row up first and reports that nothing was found if there
// is none.
void showLandscape(int landscapeId, const Hold& hold) {
    UIManager::OpenUI(_UI_SAIL_SCOUT_RESULT, make<UISailScoutResult>(landscapeId, hold));
}
