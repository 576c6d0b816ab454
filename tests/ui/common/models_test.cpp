// Ships, captains and dice in 3D, with the client's own model files.
#include "common_view_test.h"
#include "data/legacy/shop_data.h"
#include "data/static/records/characters.h"
#include "data/static/records/ships.h"
#include "engine/core/space.h"
#include "engine/scene/camera.h"
#include "support/test_tables.h"
#include "ui/common/models/character_model.h"
#include "ui/common/models/ship_model.h"
#include "ui/common/players/card.h"
#include "ui/framework/views.h"
#include "wire/ships.h"

namespace {

using enum LAYER_TYPE;

constexpr CharacterEquiment DRESSED = {
    .clothes = 48, .hat = 47, .accessory = 44, .shoes = 45, .weapon = 43, .sex = 1, .icon = 2};

// Gives each test an anchor of 200 by 200 centred on (400, 300), the area where models are placed
// and where drags may begin.
class ModelsTest : public CommonViewTest {
protected:
    const RefPtr<Widget> anchor = put<Widget>();

    ModelsTest() {
        anchor->setSize({200, 200});
        anchor->setAnchor({0.5, 0.5});
        anchor->setPosition({400, 300});
    }

    // The texture path of the last sail's first mesh, which is empty while nothing has dressed it.
    static std::string cloth(const Ship3DModel& ship) { return ship.sails().back()->mesh(0)->texture.path(); }
};

TEST_F(ModelsTest, ABoneNamesItsPart) {
    // A bone's name carries the part, the side and a size in percent: a_sail_M_80 gets a sail at
    // scale 0.8. A size that isn't a number gives scale 0, as for b_flag. Names with no size, an
    // unknown part or a light in the middle stay bare.
    putRow(90, SDShipModel{.id = 90,
                   .high_path = writeFile("hull.c3b", R"({"bones": {"a_sail_M_80": [], "b_flag_M_x": [],
        "c_light_Left_100": [], "d_light_M_100": [], "e_sail_M": [], "f_sailunknown_M_100": [], "root": []}})")});
    const auto ship = Ship3DModel::ofModel(90, SHIP_MODEL_HIGH);
    ASSERT_EQ(ship->sails().size(), 1u);
    EXPECT_FLOAT_EQ(ship->sails()[0]->scale().x, 0.8);
    EXPECT_EQ(ship->find("b_flag")->scale().x, 0);
    EXPECT_EQ(ship->attach("c_light_Left_100")->childCount(), 1);
    for (const char* bare : {"d_light_M_100", "e_sail_M", "f_sailunknown_M_100", "root"})
        EXPECT_EQ(ship->attach(bare)->childCount(), 0) << bare;
    // Only the high path was given, so the low model can't be made, nor can a ship without a row;
    // both give null instead of an empty model.
    EXPECT_FALSE(Ship3DModel::ofModel(90, SHIP_MODEL_LOW) || Ship3DModel::create(999, SHIP_MODEL_HIGH));
}

TEST_F(ModelsTest, SailsWearTheLastShadingOrElseLookSalvaged) {
    // Only ship 7 is in the salvage table. The modification of type 2 is no shading, so ship 7
    // falls back on the salvaged look and ship 8 keeps bare sails.
    putRow(1, SDShipSalvageDecoration{.id = 1, .ship_id = 7});
    const auto salvaged = Ship3DModel::create(7, SHIP_MODEL_HIGH),
               other = Ship3DModel::create(8, SHIP_MODEL_HIGH);
    for (const auto& ship : {salvaged, other})
        ship->changeSkin(record<wire::GetShipModResult>(R"({"mods": [{"type": 2, "id": 3}]})"));
    EXPECT_TRUE(cloth(*salvaged).ends_with("_1001.jpg"));
    EXPECT_EQ(cloth(*other), "");

    // Of several shadings, the last in the list wins.
    salvaged->changeSkin(
        record<wire::GetShipModResult>(R"({"mods": [{"type": 1, "id": 2}, {"type": 1, "id": 3}]})"));
    EXPECT_TRUE(cloth(*salvaged).ends_with("_3.jpg"));
    // An unknown shading falls back on the first texture, but the id asked for is still the one
    // reported.
    salvaged->wearShading(77);
    EXPECT_TRUE(cloth(*salvaged).ends_with("_1.jpg"));
    EXPECT_EQ(salvaged->shadingId(), 77);
}

TEST_F(ModelsTest, EveryShipHasAllItsPartsAndSailsOnItsCarrier) {
    put<ColourLayer>(Colour::rgb(0x2F7396));
    const auto camera = Camera::perspective(60, 16.f / 9, 1, 1000);
    camera->setFlag(2);
    camera->setDepth(2);
    camera->setPosition3({0, 48, 60});
    camera->setRotation3({-38.7f, 0, 0});  // down on the ships
    scene().add(camera);
    for (int id = 1; id <= 8; ++id) {
        const auto ship = Ship3DModel::create(id, SHIP_MODEL_HIGH);
        ASSERT_TRUE(ship) << id;
        // With the real files, every bone must have found its part, in contrast to the made-up
        // names above.
        for (const Model::Bone& bone : ship->bones())
            EXPECT_EQ(ship->attach(bone.name)->childCount(), 1) << bone.name;

        const auto carrier = carryAtSea(Ship3DModel::create(id, SHIP_MODEL_LOW));
        ASSERT_TRUE(carrier && carrier->isPlaying());
        // Lays the ships out in two rows of four: x runs through -33, -11, 11 and 33, and ids
        // above 4 go to the other row. Each is turned 45 degrees further than the one before, to
        // show all sides in the picture.
        carrier->setPosition3({(id - 1) % 4 * 22.f - 33, 0, id > 4 ? 14.f : -14});
        carrier->setRotation3({0, id * 45.f, 0});
        scene().add(carrier);
    }
    shot("ships_at_sea");
    // Loading problems would show up in the log, so no line about a model may be there.
    EXPECT_EQ(logged("Model "), 0);
}

TEST_F(ModelsTest, ACaptainWearsWhatFitsAndNeverTwoWeapons) {
    const auto man = CharacterModel::create(getCharacterModePath(1), DRESSED);
    const auto shows = [&](const char* mesh) { return man->mesh(mesh)->visible; };
    const Node* hand = man->attach("joint_weapon_R_100_1");
    EXPECT_TRUE(shows("man_shirtB_M_100") && shows("man_face_M_100_2") && shows("man_pants_M_100_1"));
    EXPECT_FALSE(shows("man_hair_M_100_1"));

    // The hat is for the other sex and must be refused; gender 0 fits both, so the shoes are worn.
    putRow(90, SDPersonalEquipment{.id = 90, .item_id = 70, .gender = 2, .mesh_item = "man_hat_M_100_1"});
    putRow(91, SDPersonalEquipment{.id = 91, .item_id = 71, .gender = 0, .mesh_item = "man_shoes_M_100_1"});
    // This replaces the whole outfit rather than adding to it: no clothes are named, so the
    // trousers go. The new weapon takes the place of the old one, leaving one child in the hand.
    man->wear({.hat = 70, .shoes = 71, .weapon = 46});
    EXPECT_FALSE(shows("man_hat_M_100_1") || shows("man_pants_M_100_1"));
    EXPECT_TRUE(shows("man_shoes_M_100_1"));
    EXPECT_EQ(hand->childCount(), 1);
    // Item 70 is a hat without a weapon model. The old weapon is taken away all the same, so the
    // hand ends up empty.
    man->addWeapon(70);
    EXPECT_EQ(hand->childCount(), 0);
}

TEST_F(ModelsTest, EveryPortraitHasOneFaceAndOneHairStyle) {
    constexpr int PORTRAITS_OF_A_SEX = 4;
    // Icons 1 to 4 belong to sex 1 and 5 to 8 to sex 2. Odd ones wear the full outfit and even
    // ones nothing, so both sexes are tried dressed and undressed.
    for (int icon = 1; icon <= 2 * PORTRAITS_OF_A_SEX; ++icon) {
        CharacterEquiment dress = icon % 2 ? DRESSED : CharacterEquiment();
        dress.icon = icon;
        dress.sex = icon <= PORTRAITS_OF_A_SEX ? 1 : 2;
        models().openModelLayer();
        models().addCharacter(anchor, captain, dress);
        auto* figure = as<CharacterModel>(models().getCurModel());
        ASSERT_TRUE(figure) << icon;
        for (const char* feature : {"_face_", "_hair_", "_shirt", "_legs"}) {
            // Counts visible meshes by a part of their name; exactly one may match, since two
            // would overlap and none would leave a gap in the body.
            const auto shows = [=](const Model::Mesh& mesh) {
                return mesh.visible && mesh.name.find(feature) != mesh.name.npos;
            };
            EXPECT_EQ(std::ranges::count_if(figure->meshes(), shows), 1) << icon << feature;
        }
        shot("portrait_" + std::to_string(icon));
    }
}

TEST_F(ModelsTest, ShipsShareTheFacesOfTheirFiles) {
    const auto first = Ship3DModel::create(1, SHIP_MODEL_HIGH),
               second = Ship3DModel::create(1, SHIP_MODEL_HIGH);
    EXPECT_EQ(first->mesh(0)->faces, second->mesh(0)->faces);
    EXPECT_EQ(first->sails()[0]->mesh(0)->faces, second->sails()[0]->mesh(0)->faces);
    // The faces come from the same file, but the texture belongs to each ship: dressing one must
    // leave the other's sails bare.
    first->wearShading(2);
    EXPECT_EQ(cloth(*second), "");
}

TEST_F(ModelsTest, ASlotHoldsOneModelWhichADragFromItsAnchorTurns) {
    models().openModelLayer();
    models().addShip(anchor, 1, shipyard);
    // Holding a reference keeps the first model alive after it is replaced, so its missing parent
    // can still be asked for.
    const RefPtr<Node> first = models().getCurModel();
    models().addShip(anchor, 8, shipyard);
    EXPECT_FALSE(first->parent());
    EXPECT_EQ(ui::frontMask(), 4);
    shot("model_shipyard");

    // This drag starts at x = 600, outside the anchor, which ends at 500, so the ship stays at its
    // opening angle of -65. The next one starts at the anchor's centre and turns it to -45.
    dragFrom({600, 300}, {400, 300});
    EXPECT_EQ(models().getCurModel()->rotation3().y, -65);
    dragFrom({400, 300}, {800, 300}, 4);
    EXPECT_EQ(models().getCurModel()->rotation3().y, -45);

    // An unknown ship empties the slot instead of leaving the old model there, and a drag over the
    // empty slot must do no harm.
    models().addShip(anchor, 999, shipyard);
    dragFrom({400, 300}, {800, 300});
    EXPECT_FALSE(models().getCurModel() || models().getModelByType(shipyard));
    models().addCharacter(anchor, captain, DRESSED);
    EXPECT_EQ(models().getCurModel()->tag(), 10086);
    shot("model_captain");
}

TEST_F(ModelsTest, ADieComesToRestWithItsFaceUp) {
    // Where each face points on the unturned die, face 1 first. Opposite faces are 1 and 6, 2 and
    // 4, 3 and 5.
    constexpr Point3 SIDE_OF_FACE[] = {{0, 1, 0}, {0, 0, -1}, {-1, 0, 0}, {0, 0, 1}, {1, 0, 0}, {0, -1, 0}};
    put<ColourLayer>(Colour::rgb(0x2E6B45));
    models().openModelLayer();
    for (int face = 1; face <= 6; ++face) {
        // The first argument runs through 2, 3, 4, 5, 1, 2 and never equals the face, so mixing up
        // the two would fail.
        models().openModelGamble(face % 5 + 1, face % 2, face);
        seconds(1);
        // At rest, the wanted face's direction must point along +z; as its length is 1, a z of 1
        // leaves nothing for x and y.
        EXPECT_NEAR(
            normalised(models().getCurModel()->toWorld3().direction(SIDE_OF_FACE[face - 1])).z, 1, 0.001);
    }
    shot("dice");
}

TEST_F(ModelsTest, AnotherPlayersShipAndFigureShowInTheirViews) {
    showRealTexts();
    // The reply has to be ready before the fleet view asks for it; its shading 2 is what the ship
    // must wear below.
    answers<wire::GetShipModResult>(R"({"mods": [{"type": 1, "id": 2}]})");
    ui::askForPlayerCard(common(), 21, {});
    settle();
    seconds(0.5);
    tap("button_viewfleet");
    seconds(0.5);
    ASSERT_TRUE(as<Ship3DModel>(models().getCurModel()));
    EXPECT_EQ(as<Ship3DModel>(models().getCurModel())->shadingId(), 2);
    shot("model_fleet");
    tap("button_close");
    tap("button_viewequipment");
    seconds(0.5);
    ASSERT_TRUE(as<CharacterModel>(models().getCurModel()));
    EXPECT_TRUE(models().getCurModel()->shown());
    shot("model_equipment");
}

TEST_F(ModelsTest, AnOrnamentHangsAtTheHemAndStrangeFacesGoAgain) {
    const auto man = CharacterModel::create(getCharacterModePath(1), DRESSED);
    const Node* hem = man->attach("joint_hem_LM_100_1");
    ASSERT_TRUE(hem);
    // Neither 0 nor 9999 may leave anything at the hem.
    for (const int item : {0, 9999, 46}) man->addOrnament(item);
    EXPECT_EQ(hem->childCount(), 1) << "only the last has a model";

    // Shows a face that isn't this portrait's, which confirming has to hide again without touching
    // the right face or the clothes.
    man->mesh("man_face_M_100_1")->visible = true;
    man->confirmCharacterFaceAndHair();
    EXPECT_FALSE(man->mesh("man_face_M_100_1")->visible);
    EXPECT_TRUE(man->mesh("man_face_M_100_2")->visible && man->mesh("man_shirtB_M_100")->visible);
}

}  // namespace
