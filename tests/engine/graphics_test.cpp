// Caches, animations and what is read from files, without a window.
#include <SDL_image.h>

#include "engine/files/files.h"
#include "engine/graphics/animation.h"
#include "engine/graphics/figure.h"
#include "engine/graphics/model.h"
#include "engine/graphics/particles.h"
#include "engine/graphics/sheets.h"
#include "engine/graphics/sprite.h"
#include "engine/graphics/textures.h"
#include "engine/graphics/tilemap.h"
#include "support/engine_test.h"

namespace {

// Sheets are shared between tests, so the destructor empties them; otherwise the frames of one
// test could still answer to their names in the next.
class GraphicsTest : public EngineTest {
protected:
    ~GraphicsTest() override { sheets().dropAll(); }

    static std::string writePicture(const std::string& name) {
        const std::string path = files().writableFolder() + name;
        IMG_SavePNG(Texture::blank(8, 4).get(), path.c_str());
        return path;
    }

    // The red square is 4 wide whatever the width, and tests tell drawings apart by their size.
    static std::string writeDrawing(const std::string& name, int width) {
        return writeFile(name, R"(<svg xmlns="http://www.w3.org/2000/svg" height="4" width=")" +
                                   std::to_string(width) +
                                   R"("><rect width="4" height="4" fill="#f00"/></svg>)");
    }

    static std::string addWaterSheet() {
        const std::string file = writeFile("water.plist", R"({"frames": {"w%02d.png": "0..2 30x20"}})");
        sheets().add(file);
        return file;
    }

    // The unknown name gives an empty picture, which the animation leaves out: three frames of 0.5
    // make 1.5 seconds, not 2.
    static Animation water() {
        addWaterSheet();
        std::vector<Picture> pictures;
        for (const char* name : {"w00.png", "w01.png", "none", "w02.png"})
            pictures.push_back(sheets().frame(name));
        return {pictures, 0.5};
    }
};

TEST_F(GraphicsTest, MissingAndBrokenFilesAreLoggedOnceAndStopNothing) {
    for (const std::string& file : {std::string("nowhere"), writeFile("broken", "\x89PNG<plist><map {")}) {
        // The second round shows that a failure is logged just once per kind and file. What comes
        // back must still be usable: a sprite of 100x100, an emitter at rest, an empty map, a
        // figure that accepts play. A model is the exception and comes back as nothing.
        for (int round = 0; round < 2; ++round) {
            EXPECT_EQ(put<Sprite>(file)->size(), (Size{100, 100}));
            sheets().add(file);
            EXPECT_FALSE(put<Particles>(file)->isEmitting());
            EXPECT_EQ(put<TileMap>(file)->mapSize(), Size{});
            EXPECT_TRUE(put<Figure>(FigureData::load(file, ""))->play("anything", false));
            EXPECT_FALSE(Model::load(file));
            frames();
        }
        for (const char* kind : {"Picture ", "Sheet ", "Particle file ", "Tile map ", "Figure ", "Model "}) {
            EXPECT_EQ(logged(kind + file), 1) << kind;
        }
    }
}

TEST_F(GraphicsTest, ADrawingStandsInForAMissingPicture) {
    const std::string stem = files().writableFolder() + "flag";
    writeDrawing("flag.svg", 5);
    EXPECT_EQ(Picture(stem + ".jpg").size(), (Size{5, 4}));
    EXPECT_EQ(textures().load(stem + ".png")->colourAt({0.2, 0.5}), Colour::rgb(0xFF0000));
    EXPECT_FALSE(files().exists(stem + ".json"));
    // The real picture wins as soon as it exists: 8 wide instead of 5, though the drawing answered
    // for flag.png before.
    EXPECT_EQ(Picture(writePicture("flag.png")).size(), (Size{8, 4}));
}

TEST_F(GraphicsTest, ADrawingThatClaimsAHugeSizeIsRefused) {
    // The longest side allowed is 8192. 140,000 squared is 19,600,000,000, which does not fit 32
    // bits, so a limit on the product alone could be passed by wrapping round.
    for (const auto& [width, height, isShown] :
        {std::tuple(8192, 1, true), {8193, 1, false}, {1, 8193, false}, {140'000, 140'000, false}}) {
        const std::string size = std::to_string(width) + "' height='" + std::to_string(height);
        const std::string file = writeFile("flag" + std::to_string(width) + ".svg",
            "<svg xmlns='http://www.w3.org/2000/svg' width='" + size + "'><path d='M0 0h9v9z'/></svg>");
        EXPECT_EQ(textures().load(file) != nullptr, isShown) << size;
    }
}

TEST_F(GraphicsTest, ARangeOfFramesIsSharedAmongItsPictures) {
    writeDrawing("a.svg", 5);
    writeDrawing("b.svg", 6);
    // Four frames over two pictures give two each: w00 and w01 show a.svg, w02 and w03 show b.png,
    // for which b.svg stands in.
    sheets().add(
        writeFile("sea.plist", R"({"frames": {"w%02d.png": "0..3 a.svg b.png", "oar.png": "b.svg"}})"));
    std::vector<float> widths;
    for (const Picture& frame : sheets().numberedFrames("w", 4)) widths.push_back(frame.size()->width);
    EXPECT_EQ(widths, (std::vector<float>{5, 5, 6, 6}));
    EXPECT_TRUE(sheets().frame("oar.png").texture());
}

TEST_F(GraphicsTest, AFigureShowsThePicturesOfItsAnimationAndSkin) {
    int width = 0;
    // Widths 1 to 4 identify man1, man2, girl1 and girl2 below.
    for (const char* name : {"man1.svg", "man2.svg", "girl1.svg", "girl2.svg"}) writeDrawing(name, ++width);
    const auto figure = put<Figure>(FigureData::load(
        writeFile("hero.json",
            R"({"animations": {"walk": "1 %s1.svg %s2.svg", "hit": 1}, "skins": ["man", "girl"]})"),
        ""));
    const auto shownAfter = [&](double time) {
        seconds(time);
        return figure->picture().size()->width;
    };
    EXPECT_EQ(shownAfter(0.1), 1);
    figure->play("walk", true);
    // A round of walk lasts 1 second, half a second for each picture. At 0.6 it shows the second,
    // and at 1.1 the loop is back at the first.
    EXPECT_EQ(shownAfter(0.6), 2);
    EXPECT_EQ(shownAfter(0.5), 1);
    figure->setSkin("girl");
    figure->play("walk", false);
    // A single play keeps its last picture after the end. hit names no pictures, and the figure
    // goes back to girl1.
    EXPECT_EQ(shownAfter(2.1), 4);
    figure->play("hit", false);
    EXPECT_EQ(shownAfter(0.6), 3);
}

TEST_F(GraphicsTest, TheCacheDropsOnlyWhatWasLongUnusedAndShownPicturesOutliveIt) {
    const std::string shown = writePicture("shown.png"), idle = writePicture("idle.png");
    const auto sprite = put<Sprite>(shown);
    textures().load(idle);
    // The default age spares idle, which was just loaded; an age of 0 drops it. The sprite's hold
    // on its texture keeps shown in the cache, and keeps the texture alive even after dropAll.
    textures().dropUnused();
    EXPECT_TRUE(textures().find(idle));
    textures().dropUnused(std::chrono::seconds(0));
    EXPECT_FALSE(textures().find(idle));
    EXPECT_EQ(textures().find(shown), sprite->picture().texture());
    textures().dropAll();
    EXPECT_EQ(sprite->picture().texture()->size(), (Size{8, 4}));
}

TEST_F(GraphicsTest, LoadingInTheBackgroundAnswersInOrder) {
    const std::string file = writePicture("sea.png");
    std::vector<std::pair<std::string, bool>> answers;
    const auto note = [&](const std::string& path, Texture* texture) { answers.emplace_back(path, texture); };
    textures().loadLater(file, note);
    textures().loadLater("nowhere.png", note);
    ASSERT_TRUE(eventually([&] { return answers.size() >= 2; }));
    // A picture already in the cache is answered within the call: no frame passes before the
    // comparison.
    textures().loadLater(file, note);
    EXPECT_EQ(answers, (decltype(answers){{file, true}, {"nowhere.png", false}, {file, true}}));
}

TEST_F(GraphicsTest, FramesOnShowOutliveTheirSheetAndAThinnedSheetCanBeAddedAgain) {
    addWaterSheet();
    const auto sprite = put<Sprite>("w01.png");
    sheets().dropUnused();
    EXPECT_TRUE(sheets().frame("w01.png") && !sheets().frame("w00.png"));
    // The sheet has lost w00 by now, so adding it again must not take it for complete.
    const std::string file = addWaterSheet();
    EXPECT_TRUE(sheets().frame("w00.png"));
    sheets().remove(file);
    EXPECT_FALSE(sheets().frame("w01.png"));
    EXPECT_EQ(sprite->picture().size(), (Size{30, 20}));
}

TEST_F(GraphicsTest, AnAnimationShowsItsFramesInTime) {
    // A round of water takes 1.5 seconds, so repeated(2) is then at the start of its second.
    // lasting(0.3) is for the whole round, 0.1 a frame: ten frames on from frame 2 is 12, and 12
    // modulo 3 gives w00. An animation without frames has to end even when endless.
    const struct {
        Animation animation;
        double time;
        std::string shown;
        bool runs;
    } cases[] = {
        {water(), 0.5, "w01.png", true},
        {water(), 1.5, "w02.png", false},
        {water().restoring(), 1.5, "", false},
        {water().repeated(2), 1.5, "w00.png", true},
        {water().lasting(0.3).startingAt(2).endless(), 1, "w00.png", true},
        {Animation().endless(), 0.1, "", false},
    };

    for (const auto& [animation, time, shown, runs] : cases) {
        const auto sprite = put<Sprite>();
        sprite->run(act::play(animation));
        seconds(time);
        EXPECT_EQ(sprite->picture().path(), shown);
        EXPECT_EQ(sprite->size().width, shown.empty() ? 0 : 30);
        EXPECT_EQ(sprite->hasActions(), runs) << shown << " after " << time;
    }
}

TEST_F(GraphicsTest, LoopingSpritesShareAClockThatStandsInAPause) {
    const Animation water({Picture("a.png"), Picture("b.png"), Picture("c.png")}, 0.5);
    const auto early = put<LoopingSprite>(water);
    seconds(2);
    const auto late = put<LoopingSprite>(water.startingAt(1));
    app().pause();
    seconds(0.5);
    // At 2 seconds the clock is four frames on, and 4 modulo 3 is b.png. late is one frame ahead
    // on the same clock, 5 modulo 3, so c.png; with a clock of its own it would show b.png.
    // Running on in the pause would move both by one.
    EXPECT_EQ(early->picture().path() + late->picture().path(), "b.pngc.png");
}

TEST_F(GraphicsTest, AnEmitterStopsByItselfAndStays) {
    const auto smoke = put<Particles>(writeFile("smoke.plist", R"(<plist><dict>
        <key>maxParticles</key><real>20</real><key>particleLifespan</key><real>1</real></dict></plist>)"));
    seconds(3);
    EXPECT_NEAR(smoke->count(), 19, 1);
    // Counts from the start of the emitter, not from this call: it stops at 3.5 seconds, its last
    // particles live one second more, and at 5 seconds none is left.
    smoke->setDuration(3.5);
    seconds(2);
    EXPECT_EQ(smoke->count(), 0);
    EXPECT_TRUE(smoke->onScene());
}

TEST_F(GraphicsTest, TileLayersReadAlikeInEveryEncoding) {
    // 2147483651 is 2147483648 + 3: the highest bit marks a flipped tile in this format and must
    // not become part of the number. The fifth tile of the second text has no place in a 2x2 map
    // and is passed over.
    for (const std::string data : {R"(<data encoding="csv">1,0,
                                      2147483651,4</data>)",
             R"(<data><tile gid="1"/><tile/><tile gid="3"/><tile gid="4"/><tile gid="9"/></data>)",
             R"(<data encoding="base64"> AQAAAAAAAAADAAAABAAAAA== </data>)",
             R"(<data encoding="base64" compression="zlib">eJxjZIAAZiBmAWIAAEgACQ==</data>)"}) {
        const auto map = make<TileMap>(writeFile(
            "map.tmx", R"(<map width="2" height="2" tilewidth="64" tileheight="32"><layer name="wall">)" +
                           data + "</layer></map>"));
        const TileLayer* wall = map->layer("wall");
        ASSERT_TRUE(wall && !map->layer("floor"));
        // Tiles lie row by row, so without a check of the column tile(2, 0) would read the 3 of
        // the next row. Outside the map the answer is 0.
        EXPECT_EQ((std::array{wall->tile(0, 0), wall->tile(1, 0), wall->tile(0, 1), wall->tile(1, 1),
                      wall->tile(2, 0), wall->tile(0, 2), wall->tile(-1, 1)}),
            (std::array{1, 0, 3, 4, 0, 0, 0}))
            << data;
    }
}

TEST_F(GraphicsTest, AFigureIgnoresUnknownNamesAndEndsASinglePlay) {
    const auto figure = put<Figure>(FigureData::load(
        writeFile("hero.json", R"({"animations": {"hit": 0.5}, "slots": {"hand": ["torch"]}})"), ""));
    figure->setAttachment("hand", "torch");
    figure->play("hit", false);
    // Refused names must leave things as they are: the torch stays in the hand and hit goes on
    // playing.
    EXPECT_FALSE(
        figure->setAttachment("hand", "oar") || figure->play("dance", true) || figure->setSkin("red"));
    EXPECT_EQ(figure->slot("hand")->attachment, "torch");
    seconds(0.5);
    ASSERT_TRUE(figure->track());
    // The time stops exactly at the end and the track stays for that frame; the next one removes
    // it.
    EXPECT_EQ(figure->track()->time, figure->track()->endTime);
    frames();
    EXPECT_FALSE(figure->track());
}

TEST_F(GraphicsTest, ModelsOfOneFileChangeApart) {
    const std::string file = writeFile("ship.json",
        R"({"meshes": {"hull": ["box 0,0,0 20,4,2"], "sail": ["box 0,9,0 2,2,2"]}, "bones": {"mast": [1, 2, 3]}})");
    const auto ship = Model::load(file);
    // Hiding and moving touch this model alone. The hull reaches 10, 2, 1 from its middle, so x is
    // 110 after the move, and y is 2 without the hidden sail. A fresh model has the sail, up to 9
    // + 1 = 10.
    ship->mesh("sail")->visible = false;
    ship->setPosition3({100, 0, 0});
    EXPECT_EQ(ship->boundingBox().high, (Point3{110, 2, 1}));
    EXPECT_EQ(Model::load(file)->boundingBox().high.y, 10);
    EXPECT_EQ(ship->attach("mast"), ship->attach("mast"));
    EXPECT_FALSE(ship->attach("keel") || ship->mesh(2));
}

TEST_F(GraphicsTest, AModelFileIsReadOnceWithWhatItIncludesAndItsBonesMove) {
    writeFile(
        "keel.json", R"({"meshes": {"keel": ["mirror face 1,0,0 3,0,0 3,1,0", "tube", "cloth across=0"]}})");
    // This file includes itself, so loading has to notice that or it would go round forever.
    const std::string file = writeFile("boat.json", R"({"includes": ["keel.json", "boat.json"],
        "bones": {"oar": [0, 0, 0]}, "seconds": 1, "moves": {"oar": [[0, 0, 0], [4, 0, 0, 0, 90, 0]]}})");
    // The face lies between x 1 and 3, and its mirror image reaches to -3.
    EXPECT_EQ(Model::load(file)->boundingBox().low.x, -3);
    writeFile("boat.json", "{}");
    // The file is {} by now, yet the oar is there: the model comes from what was read before.
    const auto boat = Model::load(file);
    scene().add(boat);
    boat->playAll(false);
    seconds(0.5);
    // Half way through the second, x is half way from 0 to 4. After 1.1 seconds the oar rests at
    // the last pose, turned by 90, and playing is over.
    EXPECT_NEAR(boat->attach("oar")->position().x, 2, 0.1);
    seconds(0.6);
    EXPECT_EQ(boat->attach("oar")->rotation3().y, 90);
    EXPECT_FALSE(boat->isPlaying());
}

}  // namespace
