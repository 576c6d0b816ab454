// What ends up in the window's pixels.
#include <SDL_image.h>

#include "engine/files/files.h"
#include "engine/graphics/display.h"
#include "engine/graphics/model.h"
#include "engine/graphics/sheets.h"
#include "engine/graphics/sprite.h"
#include "engine/graphics/textures.h"
#include "engine/graphics/tilemap.h"
#include "engine/scene/camera.h"
#include "engine/text/font.h"
#include "engine/text/label.h"
#include "engine/ui/controls.h"
#include "engine/ui/editbox.h"
#include "support/engine_test.h"

namespace {

constexpr uint32_t BLACK = 0, RED = 0xFF0000, GREEN = 0x00FF00, BLUE = 0x0000FF, WHITE = 0xFFFFFF;
using Quarters = std::array<uint32_t, 4>;  // upper left, upper right, lower left, lower right

class DrawingTest : public EngineTest {
protected:
    DrawingTest() {
        // The kind has to be chosen before the display is opened. The destructor undoes both and
        // empties the sheets, which would otherwise carry over into the next test.
        display().choose(Display::Kind::offScreen);
        display().open("");
    }

    ~DrawingTest() override {
        display().close();
        display().choose(Display::Kind::none);
        sheets().dropAll();
    }

    static constexpr int FIELD = 20;

    static std::vector<uint8_t> field(std::array<uint8_t, 4> rgba) {
        std::vector<uint8_t> pixels;
        for (int i = 0; i < FIELD * FIELD; ++i) pixels.insert(pixels.end(), rgba.begin(), rgba.end());
        return pixels;
    }

    // Red is upper left, green upper right, blue lower left and white lower right, as the
    // texture's rows run downwards. No two quarters are alike, so a turn cannot be mistaken for a
    // mirroring.
    static RefPtr<Texture> fourColours() {
        const auto texture = make<Texture>(Texture::blank(2 * FIELD, 2 * FIELD));
        texture->write({0, 0, FIELD, FIELD}, field({255, 0, 0, 255}));
        texture->write({FIELD, 0, FIELD, FIELD}, field({0, 255, 0, 255}));
        texture->write({0, FIELD, FIELD, FIELD}, field({0, 0, 255, 255}));
        texture->write({FIELD, FIELD, FIELD, FIELD}, field({255, 255, 255, 255}));
        return texture;
    }

    static RefPtr<Sprite> putAround100(Picture picture) {
        const auto sprite = put<Sprite>(picture);
        sprite->setPosition({100, 100});
        return sprite;
    }

    uint32_t pixel(int x, int y) const {
        // The scene counts y from the bottom, the surface counts rows from the top. The index
        // takes rows to follow each other without gaps at four bytes a pixel, and the mask drops
        // the alpha. A shot must have been taken before.
        return static_cast<uint32_t*>(shot->pixels)[(shot->h - 1 - y) * shot->w + x] & WHITE;
    }

    // Takes a new shot on each call. A picture of 40 by 40 around (100, 100) reaches from 80 to
    // 120, so a distance of 10 hits the middle of each quarter.
    Quarters around100(int distance = 10) {
        shot = display().shot();
        const int low = 100 - distance, high = 100 + distance;
        return {pixel(low, high), pixel(high, high), pixel(low, low), pixel(high, low)};
    }

    // Inside and outside its bounds, around (100, 100).
    std::array<std::set<uint32_t>, 2> coloursOf(const Node& node) {
        shot = display().shot();
        std::array<std::set<uint32_t>, 2> colours;
        for (int y = 20; y < 180; ++y) {
            // Half a pixel is added to test its centre. The negation makes index 0 the inside and
            // 1 the outside.
            for (int x = 0; x < 220; ++x)
                colours[!node.bounds().contains({x + 0.5f, y + 0.5f})].insert(pixel(x, y));
        }
        return colours;
    }

    std::shared_ptr<SDL_Surface> shot;
};

TEST_F(DrawingTest, PicturesAreScaledMirroredAndTurnedAlikeWhenDrawnAnewAndWhenKept) {
    const auto sprite = putAround100(Picture(fourColours()));
    // Nothing changes between the two shots, so the second may come from what was kept of the
    // first and has to look the same.
    const auto expectTwice = [&](Quarters wanted, int distance = 10) {
        EXPECT_EQ(around100(distance), wanted);
        EXPECT_EQ(around100(distance), wanted);
    };
    expectTwice({RED, GREEN, BLUE, WHITE});
    sprite->setMirrored(true);
    expectTwice({GREEN, RED, WHITE, BLUE});
    sprite->setRotation(90);
    // The turn is clockwise: white, until now at the lower left, comes to the upper left.
    expectTwice({WHITE, GREEN, BLUE, RED});
    sprite->setMirrored(false);
    expectTwice({BLUE, RED, WHITE, GREEN});
    sprite->setRotation(0);
    sprite->setScale(25);
    // Scaled by 25, the picture is 1000 wide, so points 30 away from the centre still lie well
    // within their quarters.
    expectTwice({RED, GREEN, BLUE, WHITE}, 30);
    sprite->setScale(1000);
    EXPECT_TRUE(display().shot());
}

TEST_F(DrawingTest, TintLookAndNewPixelsShow) {
    const auto texture = fourColours();
    const auto sprite = putAround100(Picture(texture));
    sprite->setTint(Colour::rgb(RED));
    // A tint multiplies the channels. White turns red, red stays, and green and blue have no red
    // to keep and turn black.
    EXPECT_EQ(around100(), (Quarters{RED, BLACK, BLACK, RED}));
    sprite->setTint({});
    sprite->setLook(Look::grey);
    // Red counts 0.299 in the brightness, and 0.299 times 255 is 76, or 0x4C.
    EXPECT_EQ(around100()[0], 0x4C4C4Cu);

    const auto white = field({255, 255, 255, 255});
    texture->write({0, 0, FIELD, FIELD}, white);
    // The texture is 40 wide, so this field begins just past its right edge. Writing it must leave
    // the picture as it was.
    texture->write({2 * FIELD, FIELD, FIELD, FIELD}, white);  // outside
    EXPECT_EQ(around100()[0], WHITE);
}

TEST_F(DrawingTest, ClipsCutAndAFullScreenCoversOnlyWhatLiesBehindIt) {
    put<ColourLayer>(Colour::rgb(GREEN));
    put<ColourLayer>(Colour::rgb(BLUE));
    const auto clip = put<ClipNode>();
    clip->setSize({100, 100});
    clip->add(make<ColourLayer>(Colour::rgb(RED)));
    // The clip reaches from the corner of the screen to (100, 100), so at a distance of 1 only the
    // lower left point lies within it.
    EXPECT_EQ(around100(1), (Quarters{BLUE, BLUE, RED, BLUE}));

    put<ColourLayer>(Colour{0, 0, 0, 0xC0});
    put<ColourLayer>(Colour::rgb(GREEN), Size{100, 200});
    // An alpha of 0xC0 leaves 63 of the 255 in the blue, which is 0x3F. The green layer is 100
    // wide and covers the left half only.
    EXPECT_EQ(around100(1), (Quarters{GREEN, 0x3F, GREEN, 0x3F}));
}

TEST_F(DrawingTest, ADialogUnderADialogStaysReadableAndAFadeStillEndsInBlack) {
    put<ColourLayer>(Colour::rgb(WHITE));
    put<ColourLayer>(Colour{0, 0, 0, 0xC0});
    put<ColourLayer>(Colour::rgb(BLUE), Size{100, 200});
    put<ColourLayer>(Colour{0, 0, 0, 0xC0});
    const auto [dialog, behind, same, alike] = around100(1);
    // At full strength the second veil would bring the dialog's blue down to 0x3F. More than 0x50
    // shows that it is weaker over a veil that is already there, while the white behind both still
    // gets dark.
    EXPECT_GT(dialog, 0x50u);
    EXPECT_LT(behind, 0x202020u);
    // An almost opaque veil is not to be weakened like that, or a fade would never reach black.
    put<ColourLayer>(Colour{0, 0, 0, 0xFE});
    EXPECT_LE(around100(1)[0], 1u);
}

TEST_F(DrawingTest, NineSlicesKeepTheirCornersAndProgressFillsFromTheLeft) {
    const auto bar = put<ProgressSprite>(Picture(fourColours()));
    bar->setPosition({100, 100});
    // Half of the bar reaches from 80 to 100, so the points at 90 show and those at 110 stay
    // black.
    bar->run(act::percentTo(50, 0.1));
    seconds(0.2);
    EXPECT_EQ(around100(), (Quarters{RED, BLACK, BLUE, BLACK}));

    const std::string file = files().writableFolder() + "bar.png";
    // The whole screen becomes the picture for the slices, so the bar may be removed only after
    // the shot.
    ASSERT_TRUE(display().saveShot(file));
    bar->remove();
    const auto slices = put<Image>(file);
    slices->setAnchor({});
    slices->setSize({400, 300});
    // The lower left corner is 150 by 150 and holds the half bar, which ends at 120. As corners
    // are not stretched, the same points show the same colours although the image has shrunk to
    // 400 by 300.
    slices->setNineSlice(Insets{150, 10, 10, 150});
    EXPECT_EQ(around100(), (Quarters{RED, BLACK, BLUE, BLACK}));
}

TEST_F(DrawingTest, TilesAreMirroredAsTheirHighBitsSay) {
    const auto sprite = put<Sprite>(Picture(fourColours()));
    // With its upper left corner in that of the screen, the picture becomes the first tile of the
    // saved file.
    sprite->setAnchor({0, 1});
    sprite->setY(DESIGN_SIZE.height);
    ASSERT_TRUE(display().saveShot(files().writableFolder() + "tiles.png"));
    sprite->remove();

    // The low bits name tile 1. The highest bit mirrors left and right, the next one top and
    // bottom, and the third swaps the axes. 0xA000'0001 has the first and third, which together
    // make a clockwise quarter turn.
    const std::pair<uint32_t, Quarters> cases[] = {{1, {RED, GREEN, BLUE, WHITE}},
        {0x8000'0001, {GREEN, RED, WHITE, BLUE}}, {0x4000'0001, {BLUE, WHITE, RED, GREEN}},
        {0xA000'0001, {BLUE, RED, WHITE, GREEN}}};
    for (const auto& [tile, expected] : cases) {
        const std::string file = writeFile("map.tmx",
            R"(<map width="1" height="1" tilewidth="40" tileheight="40">
               <tileset><image source="tiles.png"/></tileset><layer><data encoding="csv">)" +
                std::to_string(tile) + "</data></layer></map>");
        // The maps of the earlier cases stay in the scene, and each new one lies on top of them.
        put<TileMap>(file)->setPosition({80, 80});
        EXPECT_EQ(around100(), expected) << tile;
    }
}

TEST_F(DrawingTest, AFrameOnItsSideWithCutEdgesStandsUprightInItsPlace) {
    const auto sprite = putAround100(Picture(fourColours()));
    // The picture is saved lying on its side, as the sheet's rotated frame claims it to be. On a
    // screen 720 high its upper edge at y 120 is row 600, hence the frame {80,600}.
    sprite->setRotation(90);
    ASSERT_TRUE(display().saveShot(files().writableFolder() + "sheet.png"));
    sprite->remove();
    sheets().add(writeFile("sheet.plist", R"(<plist><dict><key>frames</key><dict><key>flag</key><dict>
        <key>frame</key><string>{{80,600},{40,40}}</string><key>rotated</key><true/>
        <key>offset</key><string>{10,-20}</string><key>sourceSize</key><string>{60,80}</string>
        </dict></dict></dict></plist>)"));

    const auto flag = put<Sprite>("flag");
    // The offset of (10, -20) brings the visible part from here to (100, 100). The size still
    // counts the edges that were cut off, so it is 60 by 80 and not 40 by 40.
    flag->setPosition({90, 120});
    EXPECT_EQ(flag->size(), (Size{60, 80}));
    EXPECT_EQ(around100(17), (Quarters{RED, GREEN, BLUE, WHITE}));
}

TEST_F(DrawingTest, TextStaysInsideItsBoxAndHasItsColours) {
    // The narrow width of 60 and the change of script and colour within the line make overflow
    // likely.
    const auto label = put<Label>("<html>Hg<font color='#0000FF'>帆H</font></html>", "", 60);
    label->setColour(Colour::rgb(RED));
    label->setPosition({100, 100});
    const auto [inside, outside] = coloursOf(*label);
    EXPECT_TRUE(inside.contains(RED) && inside.contains(BLUE));
    EXPECT_EQ(outside, std::set{BLACK});
}

TEST_F(DrawingTest, ALongTextStaysInsideItsFieldWhileItIsTypedAndAfterwards) {
    const auto field = put<EditBox>(Size{200, 80});
    field->setPosition({110, 100});
    field->lettering().setColour(Colour::rgb(WHITE));
    for (int i = 0; i < 30; ++i) field->setText(field->text() + "Hold fast. ");
    // The first round looks at the field at rest. open() then starts the typing, so the second
    // round sees it while it is edited.
    for (int i = 0; i < 2; ++i) {
        const auto [inside, outside] = coloursOf(*field);
        EXPECT_TRUE(inside.contains(WHITE));
        EXPECT_EQ(outside, std::set{BLACK});
        field->open();
    }
}

TEST_F(DrawingTest, AWordStandsOnItsLineHoweverHighItsMarksReach) {
    const auto label = put<Label>("", "", 30);
    label->setPosition({100, 100});
    // Gives the lowest row with any ink, counted from the bottom, or 200 if there is none. Equal
    // rows mean that the words stand on the same line.
    const auto lowestInk = [&](std::string_view word) {
        label->setString(word);
        shot = display().shot();
        int row = 0;
        const auto isBlack = [&](int x) { return pixel(x, row) == BLACK; };
        while (row < 200 && std::ranges::all_of(std::views::iota(0, 200), isBlack)) ++row;
        return row;
    };
    // Marks above a letter make the word higher, but must not push the letters down.
    EXPECT_EQ(lowestInk("داً"), lowestInk("دا"));
    EXPECT_EQ(lowestInk("Z\u0302\u0302\u0302"), lowestInk("Z"));
    for (const char* font : {"", SERIF_FONT}) {
        label->setFont(font);
        for (int size = 14; size <= 40; ++size) {
            label->setFontSize(float(size));
            EXPECT_EQ(lowestInk("fit"), lowestInk("fat")) << "f and i join, at size " << size << font;
        }
    }
}

TEST_F(DrawingTest, AllWordsOfATitleStandOnOneLine) {
    const auto label = put<Label>("", SERIF_FONT, 0);
    label->setPosition({100, 100});
    // Searches from the top down. The H is the highest letter in each word, so its top moves if
    // letters or an underscore below the line shift the word.
    const auto highestInk = [&](std::string_view word) {
        label->setString(word);
        shot = display().shot();
        int row = 199;
        const auto isBlack = [&](int x) { return pixel(x, row) == BLACK; };
        while (row > 0 && std::ranges::all_of(std::views::iota(0, 200), isBlack)) --row;
        return row;
    };
    for (int size = 16; size <= 40; ++size) {
        label->setFontSize(float(size));
        EXPECT_EQ(highestInk("Hgp"), highestInk("H")) << "at size " << size;
        EXPECT_EQ(highestInk("Hx_"), highestInk("H")) << "at size " << size;
    }
}

TEST_F(DrawingTest, AMissingBackgroundIsOpaqueAndAnyOtherMissingPictureIsNot) {
    put<ColourLayer>(Colour::rgb(RED));
    const auto sprite = putAround100(Picture("nowhere/sea.png"));
    // The red layer still shines through the small picture, which is therefore not opaque.
    EXPECT_GT(around100()[0], 0x900000u);
    EXPECT_NE(around100()[0], RED);
    // Nothing but the size changes here. Drawn this large, the missing picture counts as a
    // background and hides the red.
    sprite->setScale(40);
    EXPECT_LT(around100()[0], 0x400000u);
}

TEST_F(DrawingTest, AModelDrawsItsPartsWhateverTheirMaskAndNearOnesLast) {
    const std::string file = writeFile("ship.json",
        R"({"meshes": {"hull": ["box 0,0,0 80,80,10"]}, "bones": {"bow": [40, 0, 50], "stern": [-40, 0, -50]}})");
    const auto ship = Model::load(file);
    const auto camera = Camera::flat(1280, 720, 1, 1000);
    camera->setFlag(2);
    scene().add(camera);
    scene().add(ship);
    ship->setPosition({100, 100});
    // Only the ship gets the mask that fits the camera's flag. The parts attached below keep their
    // own and have to be drawn nevertheless.
    ship->setMask(2);
    const Quarters alone = around100();
    EXPECT_NE(alone[0], BLACK);

    for (const char* bone : {"bow", "stern"}) {
        const auto part = Model::load(file);
        part->setTexture("oak.png");
        ship->attach(bone)->add(part);
    }
    const Quarters withParts = around100();
    // The stern's part lies 50 behind the hull and stays hidden at the left. The bow's part lies
    // 50 in front and must cover the hull at the right.
    EXPECT_EQ(withParts[0], alone[0]);
    EXPECT_NE(withParts[1], alone[1]);
}

TEST_F(DrawingTest, AModelThatIsSeldomDrawnAnewGoesAlongAllTheSame) {
    const auto ship = Model::load(writeFile(
        "ship.json", R"({"meshes": {"hull": ["box 0,0,0 80,80,10", "20C040 box 20,20,10 36,36,10"]}})"));
    scene().add(ship);
    ship->redrawEvery(3);
    // The ship still stands at the origin and does not reach the points around 100.
    EXPECT_EQ(around100()[0], BLACK);
    ship->setPosition({100, 100});
    const Quarters moved = around100();
    ship->mesh(0)->visible = false;
    // The hidden mesh still shows, because the model is drawn anew only every third frame and its
    // last picture is used until then.
    EXPECT_EQ(around100(), moved);
    frames(3);
    EXPECT_EQ(around100()[0], BLACK);

    ship->mesh(0)->visible = true;
    ship->redrawEvery(1);
    // With an interval of 1 the change shows in the very next shot.
    EXPECT_EQ(around100(), moved);
    EXPECT_NE(moved[0], BLACK);
    EXPECT_NE(moved[0], moved[1]);
}

// The test runs on SDL's dummy screen, which has 1024 x 768.
TEST_F(DrawingTest, AWindowOpensNoLargerThanTheScreen) {
    // The fixture has already opened the off-screen display, so that one is closed before another
    // kind is chosen.
    display().close();
    display().choose(Display::Kind::window);
    display().open("");
    // The width of 1024 is the limit, and the height follows from the design's 1280 to 720: 1024
    // times 9 / 16 is 576, not the 768 that the screen would allow.
    EXPECT_EQ(display().pixels(), (Size{1024, 576}));
}

}  // namespace
