// The handbook, which the city lays over itself: companions, treasure maps, landscapes, relics and the notes
// of the mazes. The first two pages are parts of this screen; landscapes and notes are windows over it.
#include "core/doors/handbook.h"

#include "core/doors/expedition.h"
#include "core/doors/task_tracker.h"
#include "net/requests/companions.h"
#include "net/requests/sailing.h"
#include "ui/common/base_replies.h"
#include "ui/common/looks/tab_colours.h"
#include "ui/framework/lists.h"
#include "ui/framework/window_manager.h"
#include "ui/scenes/scene.h"
#include "ui/screens/handbook/companions_page.h"
#include "ui/screens/handbook/landscapes.h"
#include "ui/screens/handbook/treasure_maps_page.h"
#include "wire/companions.h"
#include "wire/sailing.h"

namespace handbook {

namespace {

// The last word about each counts.
Landscapes foundIn(const wire::GetAllLandscapeResult& reply) {
    // The entries are applied in order: landscape 7 listed as unlocked and later as locked ends up
    // absent. A status that is neither 0 nor 1 leaves the set as it is.
    constexpr int LOCKED = 0, UNLOCKED = 1;
    Landscapes found;
    for (const wire::Landscape& landscape : wire::list(reply.landscapes, reply.n_landscapes)) {
        if (landscape.status == LOCKED) found.erase(landscape.landscape_id);
        if (landscape.status == UNLOCKED) found.insert(landscape.landscape_id);
    }
    return found;
}

// Entering only asks for the companions; the main view opens in initf(), once the reply has come.
// Each page button leads through setMainButtonStage(), which clears what the pages share and sets
// m_nCurPage, and the page then fills its own part. Late landscape replies and the shared unlock
// button are checked against m_nCurPage.
class UIHandBook : public UIBasicLayer {
public:
    UIHandBook() { setName("handbook"); }

    void onEnter() override {
        UIBasicLayer::onEnter();
        use(buttons, ui::baseReplies, replies);
        // The former root has to be read before this screen takes its place, or there would be
        // nothing to give back in onExit().
        formerRoot = NRScene::GetSceneRootRefNode();
        NRScene::SetSceneRootRefNode(this);  // so that its windows lie above it
        askForCompanions();
    }

    void onExit() override {
        // If something else has become the root in the meantime, it stays; only the handbook's own
        // entry is replaced by the former one.
        if (NRScene::GetSceneRootRefNode() == this) NRScene::SetSceneRootRefNode(formerRoot);
        UIBasicLayer::onExit();
    }

private:
    enum class Page { companions, treasureMaps, landscapes, relics, mazeNotes };

    // Indexed by Page, so both lists must keep the same order.
    static constexpr const char* PAGE_BUTTONS[] = {"button_comp", "button_treasuremap", "button_landscape",
        "button_relic", "button_treasuremap_message"};
    static const ButtonTable<UIHandBook> buttons;
    static const ReplyTable<UIHandBook> replies;

    CompanionsPage companions{*this};
    TreasureMapsPage treasureMaps{*this};
    Page m_nCurPage = Page::companions;
    WeakPtr<Node> formerRoot;

    Widget* view() const { return getViewRoot(MAIN_VIEW); }

    void setMainButtonStage(Page page) {
        m_nCurPage = page;
        treasureMaps.leave();
        TAB_CAPTIONS.choose(ui::find(view(), "listview_left_btn"), PAGE_BUTTONS[int(page)]);
        ui::setTouchable(view(), PAGE_BUTTONS[int(page)], true);  // it may have to be asked for again
        // Everything that belongs to a single page is hidden first, and the chosen page shows
        // again what it needs, as flushCompanionInfo() does with button_unlock.
        ui::hide(view(), {"image_titile_bg", "listview_summary", "listview_treasure_map", "button_unlock"});
        ui::show(
            view(), {"panel_left_2", "panel_detail"}, page == Page::companions || page == Page::treasureMaps);
        ui::show(view(), "panel_centent_no", page == Page::relics);
        // appendCells() only adds rows up to a count, so cells of the page before would stay in
        // the list if it were not emptied here.
        if (auto* list = ui::find<List>(view(), "listview_comp")) list->clear();
        // These two pages are windows above the main view and would go on covering it after a
        // change of page. The window of the page being chosen is spared.
        if (page != Page::landscapes) UIManager::CloseCmd(_UI_HANDBOOK_LANSPACE);
        if (page != Page::mazeNotes) UIManager::CloseCmd(_UI_MAZE_HANDBOOK);
    }

    void askForCompanions() { request::getCompanionsStatus(wished(this)); }

    // This also receives the status requested after an unlock, and so leads back to the
    // companions' page. The view must be open before the stage is set, because that step looks up
    // its widgets, and the stage clears the list before show() fills it.
    void initf(const wire::GetCompanionsStatusResult& reply) {
        openView(MAIN_VIEW);
        setMainButtonStage(Page::companions);
        ui::setPhrase(view(), "text_title_skill", "TIP_HANDBOOK_COMPANION_TITLE");
        ui::addListViewBar(view(), "listview_comp", "image_pulldown_2");
        companions.show(reply);
    }

    // Without a view there is no way to close it, and the city opens no second one.
    void companionsRefused() {
        // If the main view is already open, a refused refresh leaves the page as it was.
        if (!view()) leave();
    }

    void showTreasureMaps() {
        setMainButtonStage(Page::treasureMaps);
        ui::setPhrase(view(), "text_title_skill", "TIP_HANDBOOK_TREASURE_MAP_TITLE");
        treasureMaps.enter();
    }

    void showLandscapes() {
        setMainButtonStage(Page::landscapes);
        request::GetAllLandscapeInfo(this);
    }

    void landscapesTold(const wire::GetAllLandscapeResult& reply) {
        // The player may have changed the page while the request was under way; the chart would
        // then open over the wrong one.
        if (m_nCurPage != Page::landscapes) return;
        // The window keeps this callback and may outlast the handbook, hence the weak pointer.
        // Closing the chart with its button closes the handbook too.
        openLandscapeAreas(foundIn(reply), [self = WeakPtr(this)] {
            if (self) self->leave();
        });
    }

    void showRelics() {
        setMainButtonStage(Page::relics);
        ui::setPhrase(view(), "label_no_found_1_1", "TIP_HANDBOOK_LANDSPACE");
        ui::setPhrase(view(), "label_no_found_2_1", "TIP_HANDBOOK_TIP_CONTENT");
    }

    void OpenMazeMsgView() {
        setMainButtonStage(Page::mazeNotes);
        UIManager::PushUI(_UI_MAZE_HANDBOOK);
    }

    // Both pages share button_unlock, so the current page decides who answers it. On the other
    // pages it does nothing.
    void unlock() {
        if (m_nCurPage == Page::companions) companions.unlock();
        if (m_nCurPage == Page::treasureMaps) treasureMaps.unlock();
    }

    // No member is used after remove(), as the screen may be gone by then.
    void leave() {
        closeAllViews();
        remove();
        NREventManager::PushEvent(EVT_TASK_TRACKER_SHOW_CHOSEN);
    }
};

const ButtonTable<UIHandBook> UIHandBook::buttons = {
    {"button_close", &UIHandBook::leave},
    {"button_unlock", &UIHandBook::unlock},
    {"button_comp", &UIHandBook::askForCompanions},
    {"button_treasuremap_message", &UIHandBook::OpenMazeMsgView},
    {"button_treasuremap", &UIHandBook::showTreasureMaps},
    {"button_landscape", &UIHandBook::showLandscapes},
    {"button_relic", &UIHandBook::showRelics},
};

const ReplyTable<UIHandBook> UIHandBook::replies = {
    on<wire::GetCompanionsStatusResult>(&UIHandBook::initf, &UIHandBook::companionsRefused),
    on<wire::GetAllLandscapeResult>(&UIHandBook::landscapesTold),
};

const Hang handbookDoor(doors::createHandBook, [] { return RefPtr<Node>(make<UIHandBook>()); });

}  // namespace

}  // namespace handbook
