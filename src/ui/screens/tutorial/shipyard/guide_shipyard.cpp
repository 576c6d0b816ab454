// The shipyard of the tutorial, on the real one's views. The newcomer takes the first ship from the dock into
// the fleet and fits it with armour and two cannons (first_ship.h); then the story goes on. The scene owns
// it.
#include "data/models/hero.h"
#include "net/analytics.h"
#include "ui/common/looks/tab_colours.h"
#include "ui/framework/lists.h"
#include "ui/framework/numbers.h"
#include "ui/framework/thing_cells.h"
#include "ui/scenes/places.h"
#include "ui/screens/shipyard/fleet/ship_rows.h"
#include "ui/screens/tutorial/guided_screen.h"
#include "ui/screens/tutorial/progress.h"
#include "ui/screens/tutorial/shipyard/first_ship.h"

// After init the lesson below drives the screen: a step puts the hand on a widget, and the method
// named as its answer prepares what a later step points at. Views are looked up by their file
// names, so a method may ask getViewRoot only for one that has been opened and not yet closed. How
// many pieces are fitted is counted in ship.
class UIGuideShipyard : public GuidedScreen {
public:
    static RefPtr<UIGuideShipyard> createDockLayerGuide() { return make<UIGuideShipyard>(); }

    // The views are laid out before the lesson starts, because its second step puts the hand on
    // row 0 of the dock, and it is initStatic that appends that row.
    bool init() override {
        setName("UIGuideShipyard");
        setUIType(UI_VIEW_TYPE::shipyard);
        NRAnalyster::SendAnalyster(TRACK_ENTERED);
        playAudio();
        initStatic();
        follow(lesson);
        return true;
    }

private:
    static constexpr const char* FRAME = "shipyard/navrelUI_shipyard.csb";
    static constexpr const char* TABS = "shipyard/navrelUI_shipyard_fleet.csb";
    static constexpr const char* FORMATION = "shipyard/navrelUI_shipyard_fleet_formation.csb";
    static constexpr const char* GEAR = "shipyard/navrelUI_shipyard_fleet_gear_guide.csb";
    static constexpr const char* CHOOSER = "shipyard/navrelUI_shipyard_fleet_gear_change.csb";
    static constexpr const char* FIRST_IN_BAG = "panel_items_clone/image_items_1/button_items";
    static constexpr int TRACK_ENTERED = 35, TRACK_SHIP_MOVED = 63, STORY_AFTERWARDS = 3;

    static const Lesson<UIGuideShipyard> lesson;

    FirstShip ship;

    void initStatic() {
        Widget* frame = openView(FRAME);
        ui::hide(frame, "image_bg");
        ui::show(frame, "image_1");
        TAB_CAPTIONS.choose(ui::find(frame, "panel_tabs"), "button_items");
        tutorial::showPurse(frame);
        TAB_CAPTIONS.choose(ui::find(openView(TABS), "listview_two_butter"), "button_formation");

        Widget* formation = openView(FORMATION);
        ship.showCard(appendCard("listview_dock", "button_ship_1"));
        ui::setText(formation, "label_fee_num", ui::perDay(0));
        showShipInFleet(false);
    }

    Widget* appendCard(const char* list, const char* pattern) {
        Widget* formation = getViewRoot(FORMATION);
        return ui::appendRow(ui::find<List>(formation, list), ui::find(formation, pattern));
    }

    // Keeps both halves of the formation in step: with the ship in the fleet, panel_no2 replaces
    // panel_no1, the dock's card is hidden and the arrow turns from 180 degrees to 0.
    void showShipInFleet(bool isInFleet) {
        Widget* formation = getViewRoot(FORMATION);
        ui::show(formation, "panel_no1", !isInFleet);
        ui::show(formation, "panel_no2", isInFleet);
        ui::show(formation, "listview_dock/button_ship_1", !isInFleet);
        if (Widget* arrow = ui::find(formation, "Image_205")) arrow->setRotation(isInFleet ? 0 : 180);
    }

    void selectShip() { ui::show(getViewRoot(FORMATION), "listview_dock/image_selected"); }

    // No card changes lists. The fleet gets a new one made from another pattern, and
    // showShipInFleet then hides the one in the dock.
    void MoveShipToFleet() {
        Widget* card = appendCard("listview_fleet", "button_ship_2");
        ship.showCard(card);
        showCommander(card, hero().heroName, 1, getPlayerIconPath(hero().icon));
        ui::setIcon(card, "image_num", getPositionIconPath(1));
        ui::hide(card, "panel_tastics");
        showShipInFleet(true);
    }

    // The tab bar stays open while the formation closes, so nothing from here on may look for
    // FORMATION's widgets.
    void InitFleetView() {
        closeView(FORMATION);
        TAB_CAPTIONS.choose(ui::find(getViewRoot(TABS), "listview_two_butter"), "button_gear_equip");
        ship.showGear(openView(GEAR));
    }

    void openEquipedView() { ship.showBag(openView(CHOOSER)); }

    void choosePiece() { ship.showChosen(getViewRoot(CHOOSER)); }

    // fitNext comes before showGear, so that the gear view is filled with the new piece counted.
    // The two steps before this one, showBag and showChosen, speak of the next piece and need the
    // count as it was.
    void updateFleetView() {
        closeView(CHOOSER);
        ship.fitNext();
        ship.showGear(getViewRoot(GEAR));
    }

    void leave() {
        closeAllViews();
        tutorial::setMark(tutorial::Mark::shipyard);
    }
};

// Built by a function because the middle steps come from a table: 4 lead to the gear view, 3
// follow for each of the 3 pieces, and 2 leave, 15 in all.
const Lesson<UIGuideShipyard> UIGuideShipyard::lesson = [] {
    using Self = UIGuideShipyard;
    Lesson<Self> steps = {
        {.prompt = Prompt::aide("TIP_NEWGUIDE_SHIPYARD_PARTNER")},
        {.prompt = Prompt::hand({FORMATION, "listview_dock", 0}, 0), .answered = &Self::selectShip},
        {.prompt = Prompt::hand({FORMATION, "button_change"}, 0),
            .answered = &Self::MoveShipToFleet,
            .track = TRACK_SHIP_MOVED},
        {.prompt = Prompt::centredHand({TABS, "button_gear_equip"}, 0), .answered = &Self::InitFleetView},
    };
    // The ship walks through the same table with its own count, so these steps must keep the
    // table's order. For the armour the hand goes to button_armor_1, then to the first thing in
    // the bag, then to button_ok with the piece's 0.3 seconds.
    for (const FirstShip::Fitting& piece : FirstShip::FITTINGS) {
        steps.push_back(
            {.prompt = Prompt::centredHand({GEAR, piece.slot}, 0), .answered = &Self::openEquipedView});
        steps.push_back({.prompt = Prompt::hand({CHOOSER, FIRST_IN_BAG}), .answered = &Self::choosePiece});
        steps.push_back({.prompt = Prompt::hand({CHOOSER, "button_ok"}, piece.handSeconds),
            .answered = &Self::updateFleetView});
    }
    steps.push_back({.prompt = Prompt::hand({FRAME, "button_back"}, 0), .answered = &Self::leave});
    // Step 3 of the novice story ends by changing to the guided city, so no step is needed after
    // it.
    steps.push_back({.prompt = Prompt::story(STORY_AFTERWARDS)});
    return steps;
}();

// The novice story shows this place by its tag once its own step at the shipyard is over.
static const Place guidedShipyard(SCENE_TAG::guidedShipyard, &UIGuideShipyard::createDockLayerGuide);
