/*
 * One window tells how a search ended, and also tells of a scouting that found nothing. The two
 * functions at the end pack the outcome into a variant, and OnShow() picks the view by what the
 * variant holds. An entrance offers to enter or to leave, and the choice goes back to the caller
 * through a callback together with the hold. A failure only has a button to confirm, and calls
 * nobody back.
 */
#include <variant>

#include "data/static/records/sailing.h"
#include "ui/framework/tables.h"
#include "ui/framework/thing_cells.h"
#include "ui/framework/window_manager.h"
#include "ui/screens/sailing/exploration/result_window.h"
#include "ui/screens/sailing/exploration/windows.h"

namespace {

constexpr const char *PICTURE = "panel_item/image_bg", *TITLE = "label_result", *TEXT = "label_content_1";

// What a failure needs for its view: the kind selects title and picture, and the direction becomes
// the hint in the text.
struct NothingFound {
    CONFIRM_INDEX_EXPLORE kind = CONFIRM_INDEX_EXPLORE::search;
    GuideDirection nearby = GuideDirection::none;
};

// Its scene file shows no entrance, and the button that confirms.
class UISailSearchResult : public ExploreResultWindow {
public:
    using Answer = std::function<void(bool enters, const Hold&)>;

    explicit UISailSearchResult(const std::variant<NothingFound, Entrance>& outcome = NothingFound(),
        Answer answered = nullptr, const Hold& hold = nullptr)
        : ExploreResultWindow(hold), outcome(outcome), answered(std::move(answered)) {}

private:
    static const ButtonTable<UISailSearchResult> buttons;
    const std::variant<NothingFound, Entrance> outcome;
    const Answer answered;

    void OnShow() override {
        use(buttons);
        // get_if gives null when the variant holds the other type, so std::get in the second
        // branch finds what it asks for.
        const auto* entrance = std::get_if<Entrance>(&outcome);
        entrance ? openSearchResultSuccessView(*entrance)
                 : openSearchResultLoseView(std::get<NothingFound>(outcome));
    }

    // An entrance marked on the map was known before, so it gets its own title and returns ahead
    // of the effect and the winning background. An emptied one differs only in its text: picture,
    // name and both buttons stay the same.
    void openSearchResultSuccessView(const Entrance& entrance) {
        const SDSearchResult& row = SDSearchResult::row(entrance.mazeId);
        showTitlePlate(true);
        ui::setPhrase(m_mainWidget, TITLE,
            entrance.isMarked ? "IDS_TREASUREMAP_ENTRANCE" : "IDS_EXPLORE_RESULT_SEARCH");
        ui::setIcon(m_mainWidget, PICTURE, row.treasure_path);
        ui::setPhrase(m_mainWidget, "image_ss_bg/text_4", row.treasure_name);
        ui::setPhrase(
            m_mainWidget, TEXT, entrance.isEmptied ? "IDS_ENTRANCE_EMPTIED" : row.treasure_description);
        // The scene file starts out in the state for a failure, so only this view has to swap the
        // buttons. The losing view relies on that and leaves them alone.
        ui::show(m_mainWidget, {"image_ss_bg", "button_enter", "button_leave"});
        ui::hide(m_mainWidget, "button_search_yes");
        if (entrance.isMarked) return;
        PlayEffectWithID(FOUND_EFFECT);
        showWinBackground();
    }

    void openSearchResultLoseView(const NothingFound& nothing) {
        // Whatever is not a search is told as a scouting, in the title and in the picture: row 1
        // of SDSailResult for a search, row 2 otherwise. Without the row, the picture of the scene
        // file stays.
        const bool hasSearched = nothing.kind == CONFIRM_INDEX_EXPLORE::search;
        audio().vplayButtonEffect(Sound::salvageFailed);
        showTitlePlate(false);
        ui::setPhrase(
            m_mainWidget, TITLE, hasSearched ? "IDS_EXPLORE_RESULT_SEARCH" : "IDS_EXPLORE_RESULT_SCOUT");
        if (const SDSailResult* row = SDSailResult::GetElementByIntId(hasSearched ? 1 : 2))
            ui::setIcon(m_mainWidget, PICTURE, row->bg_path);
        ui::setPhrase(m_mainWidget, TEXT, directionHint(nothing.nearby));
    }

    // Closes first, so that whatever the callback opens comes after this window. The callback gets
    // the hold as well and may keep it, which is how the sea stays held on the way into a maze.
    void answer(bool enters) {
        CloseMe();
        if (answered) answered(enters, hold);
    }
};

// The confirming button goes straight to CloseMe(), past answer(), while the other two fix the
// bool that answer() passes on.
const ButtonTable<UISailSearchResult> UISailSearchResult::buttons = {
    {"button_search_yes", &UISailSearchResult::CloseMe},
    {"button_leave", [](UISailSearchResult& window) { window.answer(false); }},
    {"button_enter", [](UISailSearchResult& window) { window.answer(true); }},
};

const Window<UISailSearchResult> window(_UI_SAIL_SEARCH_RESULT);

}  // namespace

void showEntrance(
    const Entrance& entrance, std::function<void(bool enters, const Hold&)> answered, const Hold& hold) {
    UIManager::OpenUI(_UI_SAIL_SEARCH_RESULT, make<UISailSearchResult>(entrance, std::move(answered), hold));
}

void showNothingFound(CONFIRM_INDEX_EXPLORE kind, GuideDirection nearby, const Hold& hold) {
    UIManager::OpenUI(
        _UI_SAIL_SEARCH_RESULT, make<UISailSearchResult>(NothingFound{kind, nearby}, nullptr, hold));
}
