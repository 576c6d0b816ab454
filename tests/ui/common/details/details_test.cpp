/*
 * Opens the detail pop-ups for goods, items, equipment, ships, drawings, skills and costs over a
 * plain screen and checks their texts, colours and buttons. A typical test scripts the server's
 * answers, opens a view and taps widgets by name, with settle, frames or seconds between the steps
 * to let replies and movements arrive. The callbacks append to one string, so a single comparison
 * shows which of them ran and in what order. Touches that the pop-up layer does not know reach the
 * screen below, which writes down their names.
 */
#include "core/doors/details.h"

#include <set>
#include <tuple>

#include "core/doors/session.h"
#include "core/doors/store.h"
#include "core/scene_tags.h"
#include "data/legacy/shop_data.h"
#include "data/models/hero.h"
#include "data/models/ship.h"
#include "data/picture_paths.h"
#include "data/static/records/items.h"
#include "engine/files/json.h"
#include "engine/ui/controls.h"
#include "host/practice/answers.h"
#include "support/screen_test.h"
#include "support/test_tables.h"
#include "ui/common/details/disposal.h"
#include "ui/common/details/drawing.h"
#include "ui/common/details/equipment.h"
#include "ui/common/details/good_info.h"
#include "ui/common/details/item.h"
#include "ui/common/details/legend.h"
#include "ui/common/details/ship.h"
#include "ui/common/details/skill.h"
#include "ui/common/details/sources.h"
#include "ui/common/details/thing_sources.h"
#include "ui/common/notices/costs.h"
#include "ui/common/pop_ups.h"
#include "ui/common/ships/parts.h"
#include "wire/items.h"
#include "wire/shared.h"
#include "wire/ships.h"
#include "wire/skills.h"

namespace {

// Of the stand-in tables.
constexpr int WHEAT = 1, DOLPHIN = 1, MAINSAIL = 5, DEMI_CANNON = 12, OAK_PLANK = 25, SHIP_PLAN = 336,
              BRIGANTINE_DRAWING = 71, FRIGATE = 7;
// The proficiency that the cannon requires, used in the scripted answers.
constexpr int GUNNERY = 4;
constexpr Colour RED = {183, 28, 28, 255}, GREEN = {1, 120, 5, 255};

// The screen under the pop-ups. It gets the touches that they pass on, so an empty list means that
// the pop-ups dealt with them all.
class Harbour : public UIBasicLayer {
public:
    std::vector<std::string> heard;

    void menuCall_func(Widget& touched) override { heard.push_back(touched.name()); }
};

class DetailsTest : public ScreenTest {
protected:
    Harbour& harbour = open<Harbour>();
    std::string reported;

    DetailsTest() {
        showRealTexts();
        owns({.exp = DataUtils::GetLevelExp(12)});
    }

    // More than a getter: it closes the views that are open, and some tests call it just for that.
    // Passing false to openCommonView, or using UICommon::of, leaves them open.
    UICommon& popUps() { return UICommon::openCommonView(harbour); }

    // Needs a pop-up layer that has been opened before, as the pointer is not checked.
    int openViews() { return UICommon::of(harbour)->viewCount(); }

    // Gives a callback that adds its word to reported. It holds the fixture by pointer, so it must
    // not be called after the test.
    UICommon::Answer report(const std::string& what) {
        return [this, what] { reported += what; };
    }

    // A label that is not there gives a default colour instead of a null access.
    static Colour colourOf(std::string_view label) {
        const Text* found = widget<Text>(label);
        return found ? found->colour() : Colour{};
    }

    // The record dies here, as one that a reply has lent.
    void showDamagedCannon() {
        auto piece = std::make_unique<wire::EquipmentDefine>(wire::fresh<wire::EquipmentDefine>());
        // 4 of 160 is worn enough for the view to offer a repair. The equipmentId tells the sort
        // of piece, while uniqueId is the one piece that a repair request names.
        piece->equipmentId = DEMI_CANNON, piece->uniqueId = 900, piece->durable = 4, piece->maxDurable = 160;
        // Of the seven bonus values only the first is set, and it is negative.
        piece->attack = 60, piece->speed = -2, piece->optionalId = 337,
        piece->optionalvalue = "-8,0,0,0,0,0,0";
        ui::flushEquipsDetail(popUps(), piece.get(), DEMI_CANNON,
            {.disposal = {report("drop"), report("disassemble")}, .repaired = report("repaired")});
        // Must come before the record ends, yet the callbacks and the repair run after it, so the
        // view can rely only on what it has kept for itself.
        settle();
    }
};

TEST_F(DetailsTest, TheLayerKeepsOrClosesItsViewsAndPassesOnWhatItDoesNotKnow) {
    ui::flushGoodsDetail(popUps(), WHEAT);
    // Passing false keeps the view of the goods, so there are two.
    ui::flushSpecialDetail(UICommon::openCommonView(harbour, false), 10003);
    EXPECT_EQ(openViews(), 2);
    shot("special");
    tap("button_acquisition");
    EXPECT_TRUE(sees("UIItemAcquisitionMethod"));
    tap("button_close_1");

    // A bare layout has no code of its own for its buttons. The tap on one of them therefore goes
    // on to the harbour.
    Widget* view = popUps().showView("common/navrelUI_common_viewgoods.csb");
    ASSERT_TRUE(view);
    EXPECT_EQ(openViews(), 1);
    tap("button_drop");
    EXPECT_EQ(harbour.heard, std::vector<std::string>{"button_drop"});

    // A logout closes everything within the call; no frame needs to pass.
    NREventManager::PushEvent(EVT_LOGOUT);
    EXPECT_EQ(openViews(), 0);
}

TEST_F(DetailsTest, GoodsCanBeDroppedOnlyWhereTheScreenSaysHow) {
    // Without a callback for dropping there is no button for it.
    ui::flushGoodsDetail(popUps(), WHEAT);
    EXPECT_EQ(text("label_item_weight_num"), "1.00");
    EXPECT_FALSE(sees("button_drop"));
    tap("button_acquisition");
    EXPECT_TRUE(sees("UIItemAcquisitionMethod"));
    tap("button_close_1");

    ui::flushGoodsDetail(popUps(), WHEAT, report("drop"));
    shot("goods");
    tap("button_drop");
    EXPECT_EQ(reported, "drop");
    // Dropping also closes the view.
    EXPECT_EQ(openViews(), 0);
}

TEST_F(DetailsTest, TheLegendStandsBesideItsIconAndIsNeverInTheWay) {
    ui::flushItemsDetail(popUps(), SHIP_PLAN);
    EXPECT_EQ(text("image_property_1/label_atk_num"), "+(12)");
    EXPECT_EQ(text("image_property_2/label_atk_num"), "-5");
    // The ways to get the item open over its view, which stays.
    tap("button_bank_info");
    EXPECT_EQ(openViews(), 2);
    tap("button_close");

    tap("image_weight");
    seconds(1);
    shot("item");
    EXPECT_EQ(text("label_attribute_name"), "Weight");
    // The bubble opens to the right of the icon by default.
    EXPECT_GT(widget("panel_attribute")->worldPosition().x, widget("image_weight")->worldPosition().x);
    // A tap on the bubble itself puts it away.
    tap("panel_attribute");
    EXPECT_FALSE(sees("panel_attribute"));

    tap("image_property_2/image_atk");
    EXPECT_EQ(text("label_attribute_name"), "Supplies");
    // Without a tap it goes by itself in this time.
    seconds(3.2);
    EXPECT_FALSE(sees("panel_attribute"));

    // Asks for the left side, and uses the name of a nation as the text.
    ui::explainOnTouch(
        *UICommon::of(harbour), widget("image_item"), legendTag(nationLegend(2), BubbleSide::left));
    tap("image_item");
    EXPECT_EQ(text("label_attribute_name"), tables().m_forces[2].name);
    EXPECT_LT(widget("panel_attribute")->worldPosition().x, widget("image_item")->worldPosition().x);

    // Positions are relative to the parent, so the point near the left edge of the screen is
    // converted first.
    widget("image_item")->setPosition(widget("image_item")->parent()->fromWorld({40, 300}));
    tap("image_item");
    EXPECT_GT(widget("panel_attribute")->worldPosition().x, 40) << "there is no room on the left";
    // Closing the pop-up takes its legend along.
    tap("button_close");
    EXPECT_EQ(openViews(), 0);
    EXPECT_FALSE(sees("panel_attribute"));
}

TEST_F(DetailsTest, TheLegendGoesWithItsPopUpAndItsIcon) {
    ui::flushGoodsDetail(popUps(), WHEAT);
    tap("image_weight");
    UICommon::of(harbour)->closeView();
    EXPECT_FALSE(sees("panel_attribute"));

    // An icon of the screen itself, not of a pop-up, can be explained as well; its tag says what
    // to show.
    const RefPtr<Text> screensIcon = put<Text>("Cargo");
    screensIcon->setTag(legendTag(Legend::weight));
    ui::flushImageDetail(popUps(), *screensIcon);
    EXPECT_TRUE(sees("panel_attribute"));
    // Called for its effect alone: the views close and the legend with them.
    popUps();
    EXPECT_FALSE(sees("panel_attribute"));

    ui::flushImageDetail(popUps(), *screensIcon);
    // Nobody tells the legend that the icon has gone. It finds out as time passes, hence the wait.
    screensIcon->remove();
    seconds(0.2);
    EXPECT_FALSE(sees("panel_attribute"));
}

TEST_F(DetailsTest, AnOwnPieceShowsALoneMalusOnTheFirstLine) {
    showDamagedCannon();
    // The malus must move up to the first line and not leave that one empty for a bonus.
    EXPECT_EQ(text("label_e_property_num_1"), "-8");
    EXPECT_EQ(colourOf("label_e_property_num_1"), RED);
    EXPECT_FALSE(sees("label_e_property_num_2"));
    EXPECT_EQ(text("label_enhancement_num"), "(1/2)");
    EXPECT_FALSE(widget("Node_range/button_range_2")->bright());
    EXPECT_TRUE(widget("Node_range/button_range_3")->bright());
    tap("button_drop_0");
    EXPECT_EQ(reported, "disassemble");
}

TEST_F(DetailsTest, ARepairMakesThePieceWholeOrLeadsToTheStore) {
    const auto& storeVisits = watch(doors::store);
    // The price of the repair, which the view has to ask for before it can offer one.
    answers<wire::GetAllRepairEquipmentNeedResult>(R"({"need_gold": 37})");
    showDamagedCannon();
    shot("equipment");
    tap("button_repair");
    // Lets the price arrive before the repair is confirmed.
    frames(2);
    tap("button_repair_equip_nt");
    seconds(0.5);
    tap("button_confirm_yes");
    // The hero cannot pay 37 gold, so saying yes leads to the store, and no repair is sent.
    EXPECT_EQ(storeVisits.size(), 1u);
    EXPECT_FALSE(sent<wire::RepairAllEquipment>());

    owns({.golds = 100});
    // 100 less the price of 37. The hero's gold is then taken from this reply.
    answers<wire::RepairAllEquipmentResult>(R"({"gold": 63})");
    tap("button_repair_equip_nt");
    ASSERT_TRUE(sent<wire::RepairAllEquipment>());
    // The request names the piece by its uniqueId, although the record it came from no longer
    // exists.
    EXPECT_EQ(sent<wire::RepairAllEquipment>()->equipIds[0], 900);
    EXPECT_EQ(reported, "repaired");
    // The view shows the full durability at once, without being opened again.
    EXPECT_EQ(text("label_ship_durable_num"), "160");
    EXPECT_FALSE(sees("button_repair"));
    EXPECT_EQ(hero().golds(), 63);
}

TEST_F(DetailsTest, ProficiencyIsAskedForExceptWhereTheScreenHasIt) {
    // Opens the cannon's view with this proficiency as the server's answer and gives back the
    // colour of the requirement, red where it is not met.
    const auto showCannonWith = [&](int value) {
        answers<wire::GetProficiencyValuesResult>(R"({"values": [{"proficiencyId": )" +
                                                  std::to_string(GUNNERY) + R"(, "value": )" +
                                                  std::to_string(value) + "}]}");
        ui::flushEquipsDetail(popUps(), nullptr, DEMI_CANNON);
        settle();
        return colourOf("label_require_bluep");
    };
    // The requirement is 2300, and reaching it exactly is enough.
    EXPECT_NE(showCannonWith(2300), RED);
    EXPECT_EQ(showCannonWith(2299), RED);

    // The shipyard is a screen that has the values itself. So nothing is asked, the 9999 offered
    // by the server is never seen, and the count stays at the two requests from before.
    harbour.setTag(layerTag(SCENE_TAG::shipyard));
    EXPECT_EQ(showCannonWith(9999), RED);
    EXPECT_EQ(sentCount<wire::GetProficiencyValues>(), 2);
}

TEST_F(DetailsTest, OnlyADockedShipCanBeGivenUp) {
    auto ship = wire::fresh<wire::ShipDefine>();
    ship.user_define_name = "The Most Worshipful Sea Swallow II";
    ship.cannon_id = ship.armor_id = ship.spinnaker_id = "";
    ship.hp = 2100, ship.hp_max = 3000, ship.current_cargo_size = 1999, ship.cargo_size = 5000;
    ship.crew_num = 80, ship.max_crew_num = 120, ship.supply = 100, ship.max_supply = 300;
    ship.attack = 340, ship.defence = 58, ship.speed = 82, ship.steer_speed = 40;
    // Two groups of seven values, one for each option. The minus is a sign and also the divider:
    // the first group ends with -5, and the next minus begins the second. 12 stands at the third
    // place, for speed, and -5 at the seventh, for supplies.
    ship.optionId1 = SHIP_PLAN, ship.optional_value = "0,0,12,0,0,0,-5-0,0,0,0,0,0,0";
    const Disposal disposal = {report("drop"), report("disassemble")};
    ui::flushShipDetail(popUps(), &ship, FRIGATE, disposal);
    // The ship is not docked yet, so the button is missing even though the screen has said how to
    // drop.
    EXPECT_FALSE(sees("button_drop"));
    // Names are cut after 30 characters.
    EXPECT_EQ(text("label_ship_name"), "The Most Worshipful Sea Swallo...");
    // Weights are kept in hundredths and cut, not rounded: 1999 gives 19.
    EXPECT_EQ(text("label_ship_weight_num_1") + text("label_ship_weight_num_2"), "19/50");
    EXPECT_EQ(colourOf("label_speed_num"), GREEN);
    EXPECT_EQ(colourOf("label_ship_supply_num_2"), RED);

    // Mark-up in a player's name must appear as typed. At 27 characters it is short enough to be
    // shown whole.
    ship.user_define_name = "<html><b>Swallow</b></html>";
    ui::flushShipDetail(popUps(), &ship, FRIGATE);
    EXPECT_EQ(text("label_ship_name"), ship.user_define_name);

    ship.user_define_name = "Sea Swallow";
    // A position of -1 is what makes the ship a docked one.
    ship.position = -1;
    ui::flushShipDetail(popUps(), &ship, FRIGATE, disposal);
    settle();
    shot("ship");
    // Each opens over the ship's view and closes again without taking it along.
    for (const char* button : {"button_ship_parts", "button_ship_Cabins"}) {
        tap(button);
        EXPECT_EQ(openViews(), 2);
        tap("button_close");
    }
    tap("button_drop");
    EXPECT_EQ(reported, "drop");
}

TEST_F(DetailsTest, TheFittingsAreTheItemsOfTheShipsOwnPieces) {
    constexpr int GUN = 901, SAIL = 902, UNKNOWN = 999;
    // A ship lists its pieces by their own ids, and this table turns them into items. 999 is
    // missing from it and must leave its slot empty.
    ShipData::getInstance().equipDetails = {{GUN, DEMI_CANNON}, {SAIL, MAINSAIL}};
    ui::flushShipPartsView(popUps(), {.shipClassId = FRIGATE,
                                         .cannonIds = {GUN, UNKNOWN},
                                         .armorIds = {UNKNOWN},
                                         .spinnakerIds = {SAIL},
                                         .bowIconId = DOLPHIN});
    // Gives an empty string for a slot without a picture, so that two empty slots can be checked
    // in one sum.
    const auto pictureIn = [](const std::string& slot) {
        return sees(slot + "/image_equip") ? widget<Image>(slot + "/image_equip")->picture() : "";
    };
    // Guns are numbered from 1, sails and armour from 0, so this is the first cannon.
    EXPECT_EQ(pictureIn("button_gun_1"), getItemIconPath(DEMI_CANNON));
    EXPECT_EQ(pictureIn("button_sail_0"), getItemIconPath(MAINSAIL));
    // The figurehead is given as an item already and needs no look-up.
    EXPECT_EQ(pictureIn("button_firsthead"), getItemIconPath(DOLPHIN));
    EXPECT_EQ(pictureIn("button_gun_2") + pictureIn("button_armor_0"), "");
}

TEST_F(DetailsTest, ADrawingLeadsToItsProductAndMaterials) {
    DRAWINGSDESIGNINFO design = tables().m_drawingsDesign[BRIGANTINE_DRAWING];
    // Moves the first material to the last place and leaves a gap in front. The materials must
    // keep their places and not close up; the labels count from 1, so the gap is number 1.
    std::swap(design.materials[0], design.materials[4]);
    tables().m_drawingsDesign.put(BRIGANTINE_DRAWING, design);

    ui::flushDrawingDetail(popUps(), BRIGANTINE_DRAWING);
    shot("drawing");
    EXPECT_EQ(text("image_silver/label_clock_num"), "20,000");
    EXPECT_FALSE(sees("label_material_num_4"));
    tap("image_material_bg_3/image_material");
    EXPECT_EQ(text("label_item_name"), tables().m_items[OAK_PLANK].name);
    tap("button_close");
    tap("image_item");
    EXPECT_EQ(text("label_ship_name"), "Brigantine");
    // Closes the views, so that the texts below can only come from the window.
    popUps();

    UIManager::ShowItemInfo(BRIGANTINE_DRAWING, int(ThingKind::drawing));
    settle();
    EXPECT_EQ(text("image_silver/label_clock_num"), "20,000");
    EXPECT_FALSE(sees("label_material_num_1"));
    EXPECT_EQ(text("label_material_num_5"), "x 40");
}

TEST_F(DetailsTest, WindowsShowTheSameWithoutButtonsAndCloseForAnUnknownItem) {
    using enum ThingKind;
    // Each case has the window's name, the kind and id of a thing, and a label with the text it
    // should show.
    for (const auto& [window, kind, itemId, label, shown] : {
             std::tuple("UICommonEquipDetail", shipEquipment, 2, "label_equip_content",
                 "Its ship's guns do 3% more damage."),
             std::tuple("UICommonItemDetail", item, 337, "label_atk_num", "+(15)"),
             std::tuple("UICommonDrawingDetail", drawing, 73, "label_ship_name", "Culverin Plans"),
         }) {
        // The unknown id comes first, while no window is open that could be mistaken for it.
        UIManager::ShowItemInfo(9999, int(kind));
        settle();
        EXPECT_FALSE(sees(window));
        UIManager::ShowItemInfo(itemId, int(kind));
        settle();
        shot(window);
        EXPECT_EQ(text(label), shown);
        EXPECT_FALSE(sees("button_drop"));
        tap("button_close");
        EXPECT_FALSE(sees(window));
    }
}

TEST_F(DetailsTest, SourcesComeFromTheFirstRowThatFits) {
    using enum DetailView::Source;
    // Rows that are already there could fit before the ones below.
    clearRows<SDGetPath>();
    tables().m_items.put(900, {.id = 900, .type = 3, .property4 = 2});
    tables().m_items.put(901, {.id = 901, .type = 6});
    putRow(1, SDGetPath{.item_type = 3, .p4 = 1, .sum_num = 1, .path1_title = "men"});
    // The first row asks for another value of property4, so this one is chosen. It claims 99
    // sources, but no more than eight are given.
    putRow(2, SDGetPath{.item_type = 3, .p4 = 2, .sum_num = 99, .path1_title = "women"});
    // This row fits the special thing 31 but names no number of sources, which gives an empty
    // list.
    putRow(4, SDGetPath{.corresponding_json = 4, .rarity = 31});
    EXPECT_EQ(sourcesOf(items, 900).size(), 8u);
    EXPECT_EQ(sourcesOf(items, 900)[0].title, "women");
    // No row fits type 6; the list then holds a line saying that there is no way.
    EXPECT_EQ(sourcesOf(items, 901)[0].title, "IDS_ITEMS_PATHWAY_NOWAY_TITLE");
    EXPECT_TRUE(sourcesOf(specials, 31).empty());
    // A row for this very item goes before the general rows, even one that fits.
    putRow(9, SDGetSpecialPath{.corresponding_json = 1, .item_id = 900, .sum_num = 1, .path1_title = "own"});
    EXPECT_EQ(sourcesOf(items, 900)[0].title, "own");
}

// Collects all that the practice server sells and the drawings can build, then goes through the
// sources of each item and ship. A source that names one of the three places must be matched by an
// offer there.
TEST_F(DetailsTest, MarketStoreAndShipyardHaveWhatIsSaidToBeHadThere) {
    using enum DetailView::Source;
    const std::string market = "IDS_SOURCE_MARKET", store = "IDS_SOURCE_STORE", yard = "IDS_SOURCE_SHIPYARD";
    std::set<std::tuple<std::string, int, int>> offers;  // where, the kind of thing, its id
    constexpr int SHIP = int(ThingKind::ship), PIECE = int(ThingKind::shipEquipment);
    practice::Answers server;
    const json::Document stalls = json::parse(server.lookUp("$memory.stalls")),
                         shelves = json::parse(server.lookUp("$table.store_offers"));
    // The stalls are grouped by kind, and as a JSON key the kind is text and has to be turned into
    // a number.
    for (const auto& [kind, ids] : stalls.GetObject())
        for (const json::Value& id : ids.GetArray())
            offers.emplace(market, std::stoi(kind.GetString()), id.GetInt());
    for (const json::Value& offer : shelves.GetArray())
        offers.emplace(store, json::getInt(offer, "kind"), json::getInt(offer, "item"));
    // A drawing of type 0 builds a ship, any other a piece of equipment.
    for (const DRAWINGSDESIGNINFO& plan : tables().m_drawingsDesign)
        offers.emplace(yard, plan.type == 0 ? SHIP : PIECE, plan.define_id);

    // Sources that name some other place are passed over, as there is no list to compare them
    // with.
    const auto check = [&](DetailView::Source table, int kind, int id) {
        for (const auto& [place, description] : sourcesOf(table, id))
            if (place == market || place == store || place == yard)
                EXPECT_TRUE(offers.contains({place, kind, id})) << place << " " << kind << "/" << id;
    };
    // The type of an item serves as its kind here, so it has to use the same numbers as the
    // offers.
    for (const ITEM_RES& item : tables().m_items) check(items, item.type, item.id);
    for (const SHIP_RES& ship : tables().m_ships) check(ships, SHIP, ship.id);
}

TEST_F(DetailsTest, TheWaysToAPropAreListed) {
    // A currency without a row of ways opens no window.
    ui::showWaysTo(EarnedCurrency(5));
    settle();
    EXPECT_FALSE(sees("UICommonGetPath"));
    ui::showWaysTo(EarnedCurrency::sailorCoins);
    settle();
    shot("ways");
    EXPECT_EQ(text("listview_1/3/label_title"), "Festivals");
    EXPECT_FALSE(sees("listview_1/4"));
}

TEST_F(DetailsTest, NumbersFarOutOfRangeGiveFourWaysAndNoLegend) {
    SDGetPropsPath lying;
    lying.props_type = 1;
    lying.props_id = 100003;
    // The row claims far more ways than its columns can hold. Four are shown, and nothing is read
    // beyond them.
    lying.path_num = INT32_MAX;
    clearRows<SDGetPropsPath>();
    putRow(1, lying);
    ui::showWaysTo(EarnedCurrency::sailorCoins);
    settle();
    EXPECT_TRUE(sees("listview_1/3"));
    EXPECT_FALSE(sees("listview_1/4"));

    // Nations outside the table, at either end of the range, give the empty legend.
    for (const int nation : {INT32_MIN, 0, INT32_MAX}) EXPECT_EQ(nationLegend(nation), Legend()) << nation;
}

TEST_F(DetailsTest, ASkillShowsItsNextLevelUntilTheLast) {
    // 10 is the highest level, so there is no next one to show a cost for.
    ui::flushSkillView(popUps(), {.id = 1, .level = 10});
    EXPECT_FALSE(sees("label_cost_0_0"));
    // Uses the layer as it is, without closing the view before.
    ui::flushSkillView(*UICommon::of(harbour), {.id = 1, .level = 3});
    shot("skill");
    EXPECT_EQ(text("text_item_skill_lv"), "3/10");
    EXPECT_EQ(text("label_cost_0_0"), "Damage +40.00%");

    // A specialty shows what it requires but has no cost.
    ui::flushSkillView(popUps(), {.id = 2, .skillType = SkillKind::specialty, .ownerId = 1});
    shot("specialty");
    EXPECT_EQ(text("label_require_lv"), "Lv. 1");
    EXPECT_FALSE(sees("label_cost"));
}

TEST_F(DetailsTest, EveryCostQuestionHasOneYesAndOneNo) {
    CostQuestion question = {
        "Repairs", "The shipwright can have the whole fleet seaworthy by the morning.", 1234567};
    // Each mode has its own pair of buttons, and two modes share the one for no.
    for (const auto& [mode, yes, no] : {
             std::tuple(CostMode::cost, "button_s_yes", "button_s_no"),
             std::tuple(CostMode::giveAll, "button_money_takecount", "button_bank_close"),
             std::tuple(CostMode::withdrawAll, "button_s_yes_2", "button_bank_close"),
         }) {
        question.mode = mode;
        // The view is opened anew for each button, since either answer closes it.
        for (const char* button : {yes, no}) {
            ui::flushSilverConfirmView(popUps(), question, report("Y"), report("n"));
            shot("cost_" + std::to_string(int(mode)));
            EXPECT_EQ(text("label_cost_num"), "1,234,567");
            tap(button);
            EXPECT_EQ(openViews(), 0);
        }
    }
    ui::flushNConfirmView(popUps(), question, report("G"));
    shot("cost_gold");
    tap("button_n_yes");
    // Three modes, each answered with yes and then no, and the gold question at the end. No answer
    // was reported twice, and no touch reached the harbour.
    EXPECT_EQ(reported, "YnYnYnG");
    EXPECT_TRUE(harbour.heard.empty());
}

TEST_F(DetailsTest, AThingOfAnyKindFindsItsView) {
    auto detail = wire::fresh<wire::GetItemsDetailInfoResult>();
    detail.itemId = WHEAT;
    // For goods the id comes from the record, and the number at the end does not change it. For a
    // special thing that number is the id, so the next call shows silver and not wheat.
    ui::openGoodInfo(harbour, detail, ThingKind::goods, 2);
    EXPECT_EQ(text("label_item_name"), "Wheat");
    ui::openGoodInfo(harbour, detail, ThingKind::special, 10002);
    EXPECT_EQ(text("label_item_name"), "Silver");

    // Without a record the kind opens a window of its own, which needs time to appear.
    ui::openGoodInfo(harbour, ThingKind::characterEquipment, 43);
    settle();
    EXPECT_EQ(text("UIHumanEquip/label_item_name"), tables().m_items[43].name);

    // Goes past the kinds at both ends and uses an id that no table has. None of these may add a
    // view or close the one that is open.
    for (int kind = -1; kind <= 7; ++kind) {
        ui::openGoodInfo(harbour, ThingKind(kind), 9999);
        EXPECT_EQ(openViews(), 1);
    }
}

}  // namespace
