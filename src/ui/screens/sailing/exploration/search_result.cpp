// The entrance of a maze, found by a search or marked on a treasure map, which the player enters or leaves.
// Or a search or scouting that found nothing, with a hint where to try next.
#include "data/models/land_warrior.h"
#include "data/static/records/sailing.h"
#include "net/protocol.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/sailing/exploration/findings.h"
#include "ui/screens/sailing/exploration/result_window.h"

namespace {

constexpr const char *PICTURE = "panel_item/image_bg", *TITLE = "label_result", *TEXT = "label_content_1";

bool followsMap() {
    return exploreModel().treasureMapEntry || exploreModel().isClickPanelTreasureWith;
}

// Its scene file shows no entrance, and the button that confirms.
class UISailSearchResult : public ExploreResultWindow {
    static const ButtonTable<UISailSearchResult> buttons;

    void OnShow() override {
        use(buttons);
        const SailAboutProficiencyModel& model = exploreModel();
        if (followsMap()) return openEnterTreasureView(model.treasureMapId);
        if (model.exploreKind == CONFIRM_INDEX_EXPLORE::scout && !model.hasDiscovery)
            openScoutResultLoseView();
        if (model.exploreKind != CONFIRM_INDEX_EXPLORE::search) return;
        const SDSearchResult* entrance = SDSearchResult::GetElementByIntId(model.entranceId);
        if (!model.hasEntrance || !entrance) return openSearchResultLoseView();
        openSearchResultSuccessView(*entrance);
    }

    void openEnterTreasureView(int id) {
        if (const SDSearchResult* entrance = SDSearchResult::GetElementByIntId(id))
            showEntrance("IDS_TREASUREMAP_ENTRANCE", *entrance);
    }

    void openSearchResultSuccessView(const SDSearchResult& entrance) {
        PlayEffectWithID(FOUND_EFFECT);
        showEntrance("IDS_EXPLORE_RESULT_SEARCH", entrance);
        showWinBackground();
        showGainsSoon();
    }

    void openSearchResultLoseView() { showNothingFound("IDS_EXPLORE_RESULT_SEARCH", 1); }

    void openScoutResultLoseView() { showNothingFound("IDS_EXPLORE_RESULT_SCOUT", 2); }

    void showEntrance(const char* title, const SDSearchResult& entrance) {
        showTitlePlate(true);
        ui::setDict(m_mainWidget, TITLE, title);
        ui::setIcon(m_mainWidget, PICTURE, entrance.treasure_path);
        ui::setDict(m_mainWidget, "image_ss_bg/text_4", entrance.treasure_name);
        ui::setDict(m_mainWidget, TEXT, entrance.treasure_description);
        ui::show(m_mainWidget, {"image_ss_bg", "button_enter", "button_leave"});
        ui::hide(m_mainWidget, "button_search_yes");
    }

    void showNothingFound(const char* title, int pictureRow) {
        const SailAboutProficiencyModel& model = exploreModel();
        audio().vplayButtonEffect(Sound::salvageFailed);
        showTitlePlate(false);
        ui::setDict(m_mainWidget, TITLE, title);
        if (const SDSailResult* row = SDSailResult::GetElementByIntId(pictureRow))
            ui::setIcon(m_mainWidget, PICTURE, row->bg_path);
        ui::setDict(m_mainWidget, TEXT,
            directionHint(guidePlayerPos({model.startX, model.startY}, {model.nearbyX, model.nearbyY})));
    }

    void confirm() {
        exploreModel().treasureMapEntry = exploreModel().isClickPanelTreasureWith = false;
        endExploration();
    }

    void leave() {
        confirm();
        protocol().getAllTreasureMaps(nullptr);
    }

    // The exploration goes on until the expedition's window ends it.
    void enter() {
        CloseMe();
        protocol().getAllTreasureMaps(nullptr);

        const SailAboutProficiencyModel& model = exploreModel();
        LandWarriorData& expedition = LandWarriorData::getInstance();
        expedition.stageId = followsMap() ? model.treasureMapId : model.entranceId;
        if (model.isClickPanelTreasureWith && !model.treasureMapEntry) expedition.extraId = model.mapUnquieId;
        UIManager::PushUI(_UI_LANDWARRIOR_TROOPS);
    }
};

const ButtonTable<UISailSearchResult> UISailSearchResult::buttons = {
    {"button_search_yes", &UISailSearchResult::confirm},
    {"button_leave", &UISailSearchResult::leave},
    {"button_enter", &UISailSearchResult::enter},
};

const Window<UISailSearchResult> window(_UI_SAIL_SEARCH_RESULT);

}  // namespace
