// A player in a maze: the real scene with its joystick and HUD. The level is an empty hall, with the hero in
// its middle, and a test puts into it what it needs.
#pragma once
#include "data/models/land_warrior.h"
#include "data/static/records/maze.h"
#include "engine/core/random.h"
#include "game/maze/scene_mgr.h"
#include "support/screen_test.h"
#include "support/test_tables.h"
#include "ui/scenes/scene_manager.h"

class MazeTest : public ScreenTest {
protected:
    using Kind = _E_LW_CHARACTER_TYPE;
    using State = E_CHARACTER_STATE;

    static constexpr int STAGE = 90;
    static constexpr Point START = {4 * 384, 3 * 384};

    // The party has 100 of 200 hit points, a companion, and 40 supplies in a bag for 60.
    MazeTest() {
        seedRandom48(1);
        party().stageId = STAGE;
        party().mapJson = hall(9, 7);
        party().teamHp = 100;
        party().teamMaxHp = 200;
        party().team[1] = std::make_shared<MemberData>(MemberData{.hp = 100, .maxHp = 100, .index = 1});
        party().team[2] =
            std::make_shared<MemberData>(MemberData{.protoId = 1, .hp = 80, .maxHp = 80, .index = 2});
        party().bagCapacity = 60;
        party().bagLoad = party().supplyCount = 40;
        party().supplyIntervalSeconds = 1000;
    }

    static LandWarriorData& party() { return LandWarriorData::getInstance(); }

    static LWEntityCharacter& leader() { return *maze().GetHero(); }

    // One room within walls.
    static std::string hall(int columns, int rows) {
        std::string cells;
        for (int row = 0; row < rows; ++row) {
            cells += row ? ",[0" : "[0";
            for (int column = 2; column < columns; ++column)
                cells += row == 0 || row == rows - 1 ? ",0" : ",2";
            cells += ",0]";
        }
        using std::to_string;
        return R"({"n_cols": )" + to_string(columns) + R"(, "n_rows": )" + to_string(rows) +
               R"(, "cell": [)" + cells + R"(], "room": [null, {"id": 1, "north": 1, "west": 1, "south": )" +
               to_string(rows - 2) + R"(, "east": )" + to_string(columns - 2) + "}]}";
    }

    void enter() {
        NRSceneManager::setNextScene(SCENE_TAG::landWarrior);
        frames(3);
        settle();
        forgetSent();
        forgetEvents();
    }

    // These give the instance id. The place counts from the hero's start.
    static int spawn(Kind kind, int id, Point place) {
        if (kind == Kind::monster || kind == Kind::npc) {
            LWCharacterData character;
            character.charType = kind;
            character.sdDataId = character.waveId = id;
            character.spineResId = 32;
            character.isNeedAI = true;
            character.position = START + place;
            maze().AppendCmd<LWCommandSpawnCharacter>(character);
            maze().ExecCmds();
            return character.aid;
        }
        LWInterElementData element;
        element.eleType = kind;
        element.teId = id;
        element.position = START + place;
        maze().AppendCmd<LWCommandSpawnInterElement>(element);
        maze().ExecCmds();
        return element.aid;
    }

    // And waits until all around have noticed him.
    void putHeroAt(Point place) {
        maze().MoveEntityByPos(leader(), START + place, false);
        frames(14);
        settle();
    }

    static bool within(double time, const std::function<bool()>& condition) {
        for (int frame = 0; frame < time * 60 && !condition(); ++frame) frames();
        return condition();
    }

    static bool comes(std::string_view name, double time = 5) {
        return within(time, [name] { return sees(name); });
    }
};
